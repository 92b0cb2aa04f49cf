/*
 * Holds the accounts and their open sessions in memory. A session maps a token to a user's id;
 * startSession creates the entry, byToken follows it back to the user and endSessions removes it.
 * While the module loads, the sample users are put in the table first and then get their fixed
 * tokens, so that order must stay.
 */
import { randomUUID } from 'node:crypto'
import type { AgentMembership } from '@/api/types'
import { refuse } from './endpoint'
import { Table } from './records'
import { picture } from './pictures'

export interface User {
  id: number
  nickname: string
  mobile: string
  password: string
  avatar: string
  unionID: string
  hy_look_num: number
  memberships: AgentMembership[]
  /** Where an agent was when the workbench was last open: latitude, longitude. */
  position?: string
}

/**
 * The position gives the membership id, counted from 1: 招聘求职 is 1 and 婚姻介绍 is 7. Reordering the
 * list changes the ids.
 */
const lines = ['招聘求职', '房屋服务', '家政服务', '建材家居', '安装维修', '衣食住行', '婚姻介绍']
/**
 * Each key must also occur in `lines`, or its id would become 0. Lines without a role here yield
 * no membership.
 */
const roles: Record<string, string> = {
  招聘求职: '招聘专员',
  房屋服务: '房屋经纪人',
  家政服务: '家政顾问',
  安装维修: '安装维修',
  婚姻介绍: '红娘',
}
/**
 * Gives one membership per role; a manager has the same lines, but the title 店长 in all of them and
 * `idea` set to 1.
 */
const memberOf = (manager: boolean): AgentMembership[] =>
  Object.entries(roles).map(([name, role]) => ({
    id: (lines.indexOf(name) + 1) as AgentMembership['id'],
    name,
    agent: manager ? '店长' : role,
    map: true,
    idea: manager ? 1 : 0,
    store_id: 1,
  }))

/**
 * The last two digits of the number choose the avatar, so 13800000008 gets picture 8. The id is
 * left out because the table's rows are given without one.
 */
const person = (nickname: string, mobile: string, memberships: AgentMembership[] = []): Omit<User, 'id'> => ({
  nickname,
  mobile,
  password: '123456',
  avatar: picture('person', Number(mobile.slice(-2))),
  unionID: '',
  hy_look_num: 3,
  memberships,
})

/** Newest first, like every table: the last one has id 1. */
export const users = new Table<User>([
  person('', '13800000008', memberOf(false)),
  person('梁嘉欣', '13800000007', memberOf(false)),
  person('黄俊杰', '13800000006', memberOf(false)),
  person('刘倩', '13800000005', memberOf(false)),
  person('何国强', '13800000004', memberOf(false)),
  person('周敏', '13800000003', memberOf(true)),
  person('陈志远', '13800000002', memberOf(false)),
  { ...person('林晓禾', '13800000001'), unionID: 'unionid-bound' },
])

/** Tokens of open sessions. Those of the sample users never change. */
const sessions = new Map<string, number>()
export const samples = [
  { token: 'sample-user', mobile: '13800000001', about: '普通用户' },
  { token: 'sample-agent', mobile: '13800000002', about: '各业务线经纪人' },
  { token: 'sample-manager', mobile: '13800000003', about: '店长' },
]
// byMobile can be called above its declaration because function declarations are hoisted. Every
// sample needs a user with its number, or reading `id` throws at load.
for (const { token, mobile } of samples) sessions.set(token, byMobile(mobile)!.id)

export function byMobile(mobile: string): User | undefined {
  return users.rows.find((user) => user.mobile === mobile)
}

/**
 * The session stores the id and not the user, so the user is looked up again on each call.
 */
export const byToken = (token: string | undefined): User | undefined => users.find(sessions.get(token ?? ''))

export function endSessions(user: User): void {
  // Tokens that start with `sample-` survive, which keeps the fixed sessions usable. A Map may
  // lose entries while it is being iterated.
  for (const [token, id] of sessions) if (id === user.id && !token.startsWith('sample-')) sessions.delete(token)
}

/** Opens a session: the record that every login answers with. */
export function startSession(user: User) {
  // A sample number gets its fixed token back at each login. Others get a new one each time, and
  // their earlier sessions stay open.
  const token = samples.find((sample) => sample.mobile === user.mobile)?.token ?? randomUUID()
  sessions.set(token, user.id)
  return { token, uid: user.id, phone: user.mobile, nickname: user.nickname, unionID: user.unionID }
}

/** An unknown number registers by logging in. */
export function register(mobile: string, unionID = ''): User {
  if (!/^1\d{10}$/.test(mobile)) refuse('手机号格式不正确')
  // A number ending in 5678 is named 用户5678. Existing numbers are not looked up here, so a caller
  // tries byMobile first.
  return users.add({ ...person(`用户${mobile.slice(-4)}`, mobile), unionID })
}
