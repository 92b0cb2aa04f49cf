import type { IndustryId } from '@/api/types'
import { ids, number, refuse, text, type Fields } from './endpoint'
import { tell, type News } from './messages'
import { now, search } from './records'
import { users, type User } from './users'

/** A record that the agents of a company work on together, in any business line. */
export interface OfficeRecord {
  id: number
  /** Who entered it. */
  uid: number
  /** Who is responsible for it, once it was handed over. */
  keeper?: number
  /** The colleagues who work on it as well. */
  shared?: number[]
}

const membership = (user: User | undefined, line: IndustryId) => user?.memberships.find(({ id }) => id === line)
export const isManager = (user: User, line: IndustryId): boolean => membership(user, line)?.agent === '店长'

/** Who receives what is entrusted to a company, and passes it on. */
export const managerOf = (store: number, line: IndustryId): User | undefined =>
  users.rows.find((user) => isManager(user, line) && membership(user, line)?.store_id === store)

/** The people of the user's company in this line, the user included. */
export const colleaguesOf = (user: User, line: IndustryId): User[] => {
  const store = membership(user, line)?.store_id
  return store === undefined ? [] : users.rows.filter((other) => membership(other, line)?.store_id === store).reverse()
}

export const keeperOf = ({ keeper, uid }: OfficeRecord): number => keeper ?? uid
const worksOn = (record: OfficeRecord, { id }: User) => keeperOf(record) === id || !!record.shared?.includes(id)
export const mayWorkOn = (record: OfficeRecord, user: User, line: IndustryId): boolean => worksOn(record, user) || isManager(user, line)

export function demandRight(record: OfficeRecord, user: User, line: IndustryId): void {
  if (!mayWorkOn(record, user, line)) refuse(`这条信息由${users.find(keeperOf(record))?.nickname ?? '同事'}负责，请联系负责人或店长`)
}

/** `OwnershipTab`: the records of the company that the user is responsible for, was given a share in, or all. */
export function inScope<Row extends OfficeRecord>(rows: Row[], scope: unknown, user: User, line: IndustryId): Row[] {
  if (number(scope) === 1) return rows.filter((row) => keeperOf(row) === user.id)
  if (number(scope) === 2) return rows.filter((row) => row.shared?.includes(user.id))
  const company = new Set(colleaguesOf(user, line).map(({ id }) => id))
  return rows.filter((row) => company.has(keeperOf(row)))
}

// Handing over and sharing

export function handOver(record: OfficeRecord, receiver: unknown, user: User, line: IndustryId): User {
  if (keeperOf(record) !== user.id && !isManager(user, line)) refuse('只有负责人或店长可以转移')
  const next = colleaguesOf(user, line).find(({ id }) => id === number(receiver)) ?? refuse('请选择接收人')
  record.keeper = next.id
  record.shared = record.shared?.filter((id) => id !== next.id)
  return next
}

export function share(record: OfficeRecord, receivers: unknown, user: User, line: IndustryId): number[] {
  demandRight(record, user, line)
  const company = colleaguesOf(user, line).map(({ id }) => id)
  const added = ids(receivers).filter((id) => company.includes(id) && id !== keeperOf(record) && !record.shared?.includes(id))
  if (!added.length) refuse('请选择要共享的同事')
  record.shared = [...(record.shared ?? []), ...added]
  return added
}

export function endShare(record: OfficeRecord, receivers: unknown, user: User, line: IndustryId): void {
  demandRight(record, user, line)
  const ended = ids(receivers)
  if (!ended.length) refuse('请选择要取消共享的同事')
  record.shared = record.shared?.filter((id) => !ended.includes(id))
}

/** The people as pickers list them, in the groups of the company. */
export function colleagueTree(people: User[], keyword: unknown) {
  const childrenList = search(people, keyword, ['nickname', 'mobile']).map(({ id, nickname, avatar }) => ({
    user_id: id,
    nickname,
    avatar,
  }))
  const inBranch = ({ user_id }: { user_id: number }) => user_id === 7
  return [
    { id: 1, name: '禾岚市桥店', childrenList: childrenList.filter((person) => !inBranch(person)) },
    { id: 2, name: '禾岚南村店', childrenList: childrenList.filter(inBranch) },
  ].filter((group) => group.childrenList.length)
}

/** Whom a record can be shared with (`yes_no` 2), or with whom it is shared (1). */
export function shareTree(record: OfficeRecord, { yes_no, keyword }: Fields, user: User, line: IndustryId) {
  const isShared = ({ id }: User) => !!record.shared?.includes(id)
  const others = colleaguesOf(user, line).filter(({ id }) => id !== keeperOf(record))
  return colleagueTree(
    others.filter((person) => isShared(person) === (number(yes_no) === 1)),
    keyword,
  )
}

// Reminders

const waiting: { time: number; receivers: number[]; news: News }[] = []

/** Tells people of a record when its time has come. */
export function remind(time: unknown, receivers: unknown, news: News): void {
  if (!ids(receivers).length) refuse('请选择提醒人')
  if (!number(time)) refuse('请选择日期时间')
  if (!text(news.title)) refuse('请填写提醒内容')
  waiting.push({ time: number(time), receivers: ids(receivers), news })
  deliver()
}
function deliver(): void {
  for (const reminder of waiting.filter(({ time }) => time <= now())) {
    waiting.splice(waiting.indexOf(reminder), 1)
    for (const uid of reminder.receivers) tell(uid, reminder.news)
  }
}
setInterval(deliver, 10_000).unref()
