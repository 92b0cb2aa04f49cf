import { computed, reactive } from 'vue'
import type { AgentMembership, Business, SessionUser, UserProfile } from '@/api/types'
import { system } from '@/platform/device'
import { local } from '@/platform/local'
import { show } from '@/platform/notices'
import { open, screenAddress, topScreen } from '@/platform/screens'

export interface SystemInfo {
  statusBar: number
  navbar: number
  customBar: number
}

declare module '@/platform/local' {
  interface LocalRecords {
    user: SessionUser
    userInfo: UserProfile
    /** 1 an agent, 2 an ordinary user. */
    userType: 1 | 2
    kftel: string
    systemInfo: SystemInfo
    /** The screen to return to after login: route and query, encoded as in an address. */
    pageUrl: string
  }
}

/** What the whole app shares while it runs. */
export const store = reactive({
  type: (Number(local.get('userType')) === 1 ? 'admin' : 'ordinary') as 'admin' | 'ordinary',
  msgNum: 0,
  /** The session in use; changes with every login, logout and expiry. */
  user: local.get('user'),
  profile: local.get('userInfo'),
  memberships: [] as AgentMembership[],
})

export const getadmin = (type: 'admin' | 'ordinary') => (store.type = type)
export const setMsgNum = (count: number) => (store.msgNum = Number(count) || 0)
export const loggedIn = computed(() => store.user !== undefined)

/** Heights that screens with a bar of their own read. */
export function storeSystemInfo(statusBar = system.statusBar()): void {
  local.set('systemInfo', { statusBar, navbar: 44, customBar: statusBar + 44 })
}

export function startSession(user: SessionUser): void {
  local.set('user', user)
  store.user = user
}

/** Forgets all that belongs to the user. */
export function endSession(): void {
  local.clear()
  storeSystemInfo()
  Object.assign(store, { type: 'ordinary', msgNum: 0, user: undefined, profile: undefined, memberships: [] })
}

const loginRoute = '/pages/login/login'
let expiring = false

/**
 * The service no longer knows the session: remembers the screen in front and opens the login.
 * Acts once, and only when the reply speaks of the session that is still in use.
 */
export function expireSession(token: string | undefined, message: string): void {
  const screen = topScreen.value
  if (expiring || token !== local.get('user')?.token || !screen || screen.route.path.startsWith('pages/login/')) return
  expiring = true
  show(message)
  endSession()
  local.set('pageUrl', screenAddress(screen))
  setTimeout(() => {
    expiring = false
    if (`/${topScreen.value?.route.path}` !== loginRoute) open(loginRoute)
  }, 2000)
}

export function keepProfile(profile: UserProfile): void {
  local.set('userInfo', profile)
  store.profile = profile
}

/** The memberships that a reply of `get_agent_info` names; nothing for an ordinary user. */
export function keepMemberships(reply: AgentMembership[] | 'null' | null | undefined): void {
  const agent = reply !== null && reply !== undefined && reply !== 'null'
  store.memberships = agent ? reply : []
  local.set('userType', agent ? 1 : 2)
  getadmin(agent ? 'admin' : 'ordinary')
}

/** `StoreManagerRight`: the user manages the store of the line with this name. */
export const isStoreManager = (line: Business) => store.memberships.some(({ name, agent }) => name === line && agent === '店长')
