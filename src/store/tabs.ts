import { computed, markRaw, type Component } from 'vue'
import Briefcase from '~icons/ph/briefcase'
import BriefcaseFill from '~icons/ph/briefcase-fill'
import Chat from '~icons/ph/chat-circle-dots'
import ChatFill from '~icons/ph/chat-circle-dots-fill'
import House from '~icons/ph/house'
import HouseFill from '~icons/ph/house-fill'
import User from '~icons/ph/user'
import UserFill from '~icons/ph/user-fill'
import type { Route } from '@/routes'
import { store } from './session'

export interface TabBarItem {
  text: string
  icon: Component
  selectedIcon: Component
  pagePath: Route
  /** Shows the unread dot. */
  isDot: boolean
}

const item = (text: string, pagePath: Route, icon: Component, selectedIcon: Component) => ({
  text,
  pagePath,
  icon: markRaw(icon),
  selectedIcon: markRaw(selectedIcon),
})

const home = item('首页', '/pages/home/home', House, HouseFill)
const messages = item('消息', '/pages/message/message', Chat, ChatFill)
const workbench = item('工作台', '/pages/staging/staging', Briefcase, BriefcaseFill)
const my = item('我的', '/pages/my/my', User, UserFill)

/** The tabs of the current user type. */
export const tabBarList = computed<TabBarItem[]>(() =>
  (store.type === 'admin' ? [home, messages, workbench, my] : [home, messages, my]).map((tab) => ({
    ...tab,
    isDot: tab === messages && store.msgNum !== 0,
  })),
)
