/*
 * Picks out the installers that a company keeps and records what its people do with them. A
 * request gets its rows through records, record or ownRecord, which apply scope, store and status;
 * recommend, note and logContact then write to separate tables tied to a row by its id. For a
 * reply, officeDetail joins the row, who entered it and one recommendation. Loading the module
 * fills the tables from the sample rows, so the last loop has to stand below them.
 */
import { IndustryId } from '@/api/types'
import { number, refuse, split, text, type Caller, type Fields } from '../endpoint'
import { tell } from '../messages'
import { demandRight, inScope, keeperOf } from '../office'
import { Dice } from '../random'
import { days, now, Table } from '../records'
import { users, type User } from '../users'
import { dictionaries, enteredBy, installers, officeRow, Status, type Installer } from './listings'

/** The records of an installation company, and what its people did with them. */

export const line = IndustryId.install

/** Tab 4 holds the user's own drafts, 5 what is invalid in the company. */
export function records(scope: unknown, user: User): Installer[] {
  // A scope that comes out as 0 counts as 3.
  const tab = number(scope) || 3
  // Rows still to be paid, in review or rejected fall under no tab.
  const states: number[] = { 4: [Status.draft], 5: [Status.invalid] }[tab] ?? [Status.public, Status.internal]
  // Drafts are looked up in scope 1, as 4 is only a tab; other tabs go to inScope as they are. A
  // store_id of 0, a provider's own offer, drops out.
  return inScope(installers.rows, tab === 4 ? 1 : tab, user, line).filter(({ status, store_id }) => store_id && states.includes(status))
}

/** A record of the caller's company; a draft is its writer's own. */
export function record(id: unknown, { who }: Caller): Installer {
  const known = inScope(
    installers.rows.filter((row) => row.id === number(id) && row.store_id),
    3,
    who(),
    line,
  )[0]
  // Somebody else's draft gets the same answer as an id that does not exist.
  return known && (known.status !== Status.draft || keeperOf(known) === who().id) ? known : refuse('找不到记录')
}
/** The same for those who are responsible for it, and the store manager. */
export function ownRecord(id: unknown, caller: Caller): Installer {
  const row = record(id, caller)
  // The result is not used, so demandRight can stop the caller only by throwing.
  demandRight(row, caller.who(), line)
  return row
}

export const about = (row: Installer) => {
  const { title, fees, mesure, service_type, service_skills, region, regionalism, images } = row
  return {
    information_type: 5,
    information_id: row.id,
    datas: { title, fees, mesure, service_type, service_skills, region, regionalism, images: split(images)[0] ?? '' },
  }
}
export const tellOf = (row: Installer, uid: number, group: 'team' | 'my', title: string, from: User): void =>
  tell(uid, { ...about(row), group, title, f_user_name: from.nickname })

// History

interface Change {
  id: number
  installer: number
  nickname: string
  describe: string
  createtime: number
}
export const changes = new Table<Change>()
export function note(row: Installer, { nickname }: User, describe: string, createtime = now()): void {
  changes.add({ installer: row.id, nickname, describe, createtime })
}

/** Who asked for the number of a provider. */
interface Contact {
  id: number
  installer: number
  nickname: string
  mobile: string
  avatar: string
  /**
   * Local time as text, year to minute: the Swedish format puts the year first, and 16 characters
   * cut off the seconds.
   */
  createtime: string
}
export const contacts = new Table<Contact>()
export const logContact = (row: Installer, user: User | undefined, mobile = user?.mobile ?? '', time = Date.now()): Contact =>
  contacts.add({
    installer: row.id,
    nickname: user?.nickname ?? '',
    avatar: user?.avatar ?? '',
    mobile,
    createtime: new Date(time).toLocaleString('sv-SE').slice(0, 16),
  })

interface Recommendation {
  id: number
  installer: number
  broker_name: string
  createtime: number
  [said: string]: unknown
}
/**
 * Not exported: rows come in through recommend, which also moves dynamic_time and writes the
 * history.
 */
const recommendations = new Table<Recommendation>()

export function recommend(row: Installer, said: Fields, user: User, createtime = now()): void {
  row.dynamic_time = createtime
  // Other keys of the request are dropped here.
  const fields = ['follow_mode', 'follow_result', 'content', 'notes', 'images'].map((name) => [name, text(said[name])])
  recommendations.add({ ...Object.fromEntries(fields), installer: row.id, broker_name: user.nickname, createtime })
  note(row, user, '写了推荐', createtime)
}
/**
 * The title is read at the time of the call, so older recommendations show a changed title too.
 */
export const recommendationsOf = ({ id, title }: Installer) =>
  recommendations.rows.filter(({ installer }) => installer === id).map((row) => ({ ...row, detail_name: title }))

export const officeDetail = (row: Installer) => ({ ...officeRow(row), ...enteredBy(row), followup: recommendationsOf(row)[0] ?? [] })

// Letters

const terms = (name: string, fee: string) => `<p><strong>${name}</strong></p><p>${fee}</p><p>完工后请当场验收。人为损坏不在保修范围内。</p>`

export const matters = [
  { id: 1, name: '上门安装', contnet: terms('上门安装收费标准', '安装费按台计算，辅材按实际用量收取，施工前确认报价。') },
  { id: 2, name: '上门维修', contnet: terms('上门维修收费标准', '检测费 30 元，维修后抵扣。更换配件保修一年。') },
  { id: 3, name: '免费检测', contnet: '' },
]

// What the office knows at the start

for (const row of installers.rows.filter(({ store_id }) => store_id).reverse()) {
  const user = users.find(keeperOf(row))
  if (!user) continue
  note(row, user, '录入了信息', row.createtime)
  // Row 7 goes on to a recommendation, as 7 % 3 is 1; row 5 keeps just its entry note.
  if (row.id % 3 !== 1 || row.status === Status.draft) continue
  const dice = new Dice(row.id * 7)
  const said = {
    follow_mode: dice.pick(dictionaries[7]!).name,
    follow_result: dice.pick(dictionaries[8]!).name,
    content: dice.pick(['客户约了周六上午上门', '报价合适，等客户确认时间', '客户想再比较一下价格']),
  }
  recommend(row, said, user, row.createtime + 7200)
  // Passing undefined lets the user's own mobile step in. days counts in seconds, hence the factor
  // 1000.
  logContact(row, users.get(dice.pick([1, 2, 4, 5])), undefined, Date.now() - days(row.id % 9) * 1000)
}
