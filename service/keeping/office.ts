/*
 * Finds, filters and describes the records that consultants work on, and keeps their history and
 * follow-ups. A request usually turns its number into a kind with `nameBy`, fetches the record
 * through `officeRecord` or `ownRecord`, and answers with `officeRow` or `officeDetail`. The rows
 * are the same objects as in `keeping`, so a change here shows in the marketplace too. `note` and
 * `followUp` write to two tables of this module. On loading, the loop at the end adds office-only
 * copies and a history to the sample rows.
 */
import { IndustryId } from '@/api/types'
import { keepingKinds } from './kinds'
import { number, refuse, text, type Caller, type Fields } from '../endpoint'
import { tell } from '../messages'
import { colleaguesOf, demandRight, inScope, keeperOf } from '../office'
import { picture } from '../pictures'
import { days, now, Table } from '../records'
import { users, type User } from '../users'
import { configTypes, nameOf } from './dictionaries'
import { keeping, type KeepingRecord } from './records'
import { shownRecord } from './shown'

/** A housekeeping company's demands and workers, as its consultants work on them. */

const line = IndustryId.housekeeping

/** What consultants enter and work on. */
const officeNames = ['job', 'cleaning', 'recycling', 'moving', 'worker'] as const
/**
 * Follows from the list above, so adding a kind there also widens the records keyed by it.
 */
export type OfficeName = (typeof officeNames)[number]
/**
 * Searches the five office kinds alone, unlike `keepingBy`. Under `contact`, 5 stands for lock,
 * which the office does not handle, so it is refused like an unknown number.
 */
export const nameBy = (numbering: 'office' | 'record' | 'release' | 'contact', value: unknown): OfficeName =>
  officeNames.find((kind) => keepingKinds[kind][numbering] === number(value)) ?? refuse('信息类型错误')

/** 3 is shown to everybody, 4 to the office only. */
export const RecordStatus = { public: 3, internal: 4, draft: 5, invalid: 6 } as const

/** A record of the caller's company; a draft is its writer's own, unless a customer entrusted it. */
export function officeRecord(kind: OfficeName, id: unknown, { who }: Caller): KeepingRecord {
  const record = keeping[kind].find(id)
  // `inScope` works on lists, so the one record is wrapped and the first survivor taken. `known`
  // is undefined both when the id is not found and when the record lies outside the scope.
  const known = record && inScope([record], 3, who(), line)[0]
  // A draft passes if it is entrusted or the caller is its keeper; other states need the scope
  // alone. All failures give the same message, so a caller does not learn that somebody else's
  // draft exists.
  return known && (known.status !== RecordStatus.draft || known.is_entrust || keeperOf(known) === who().id) ? known : refuse('找不到记录')
}
/** The same for those who are responsible for it, and the store manager. */
export function ownRecord(kind: OfficeName, id: unknown, caller: Caller): KeepingRecord {
  // Comes first, so that the check of rights works on a record that exists and that the caller may
  // see.
  const record = officeRecord(kind, id, caller)
  // The result is not used: a refusal has to leave this function as an exception, or the record
  // would be returned.
  demandRight(record, caller.who(), line)
  return record
}

/** The records of a tab. Drafts are one's own, invalid records the company's. */
export function recordsIn(kind: OfficeName, scope: unknown, user: User): KeepingRecord[] {
  // A scope that converts to 0 falls back to tab 3.
  const tab = number(scope) || 3
  // Tabs 4 and 5 each show one state; any other tab shows public and internal records together.
  const states = { 4: [RecordStatus.draft], 5: [RecordStatus.invalid] }[tab] ?? [RecordStatus.public, RecordStatus.internal]
  // Tab 4 is a state and not a range of people, so it asks `inScope` for range 1. The other tabs
  // pass their own number on. The cast lets `includes` accept any status.
  return inScope(keeping[kind].rows, tab === 4 ? 1 : tab, user, line).filter(({ status }) => (states as number[]).includes(status))
}

// History

interface Change {
  id: number
  kind: OfficeName
  record: number
  nickname: string
  describe: string
  createtime: number
}
/**
 * One table for all kinds. Ids repeat between kinds, so an entry is identified by `kind` and
 * `record` together.
 */
export const changes = new Table<Change>()
/**
 * Besides adding a line of history, this sets the record's `dynamic_time` to the same moment.
 * Passing an older `createtime` therefore moves that time back as well.
 */
export function note(kind: OfficeName, record: KeepingRecord, { nickname }: User, describe: string, createtime = now()): void {
  record.dynamic_time = createtime
  changes.add({ kind, record: record.id, nickname, describe, createtime })
}

interface FollowUp {
  id: number
  /** The kind of the demand; a recommendation of a worker names a job. */
  kind: OfficeName
  /**
   * Holds '' when the demand was not found; `visitor_id` does the same for the worker.
   */
  service_id: number | ''
  visitor_id: number | ''
  [said: string]: unknown
}
const followUps = new Table<FollowUp>()
/**
 * Uses `??`, so an empty title stays empty while a missing or null one gives way to the service
 * type. Sample jobs have no title and appear as, say, 月嫂.
 */
const titleOf = (record: KeepingRecord | undefined) => text(record?.title ?? record?.service_type)

export function followUp(
  kind: Exclude<OfficeName, 'worker'>,
  ids: { service?: unknown; visitor?: unknown },
  said: Fields,
  user: User,
  createtime = now(),
): void {
  // Checked before anything is stored, so a refused follow-up leaves neither a row nor a note.
  if (!text(said.content)) refuse('请填写结果说明')
  // Either side may be undefined. That is not refused: the row then keeps '' as the id, and only
  // the party that was found gets a note.
  const [demand, worker] = [keeping[kind].find(ids.service), keeping.worker.find(ids.visitor)]
  const { follow_mode, follow_result, content, notes, images } = said
  // Names are copied, so the row keeps them as they were even if the records are renamed later.
  followUps.add({
    kind,
    service_id: demand?.id ?? '',
    visitor_id: worker?.id ?? '',
    service_name: titleOf(demand),
    visitor_name: worker?.publisher_name ?? '',
    follow_mode,
    follow_result,
    content,
    notes: text(notes),
    images: text(images),
    broker_name: user.nickname,
    createtime,
  })
  // The wording depends on the other side: with a worker the note names the person recommended,
  // without one it just says that a recommendation was written.
  if (demand) note(kind, demand, user, worker ? `推荐了${worker.publisher_name}` : '写了推荐', createtime)
  if (worker) note('worker', worker, user, demand ? `推荐给${titleOf(demand)}` : '写了推荐', createtime)
}
/**
 * A worker is matched as visitor across all kinds of demand. A demand needs its kind as well as
 * its id, because job 7 and cleaning 7 are different records.
 */
export const followUpsOf = (kind: OfficeName, id: unknown): FollowUp[] =>
  followUps.rows.filter((row) => (kind === 'worker' ? row.visitor_id === number(id) : row.kind === kind && row.service_id === number(id)))

// What replies carry

const list = (addresses: unknown) => text(addresses).split(',').filter(Boolean)

/**
 * The spread comes first, so the fields after it win: both picture fields leave as arrays, and
 * `list` turns an empty string into an empty array instead of ['']. An unknown publisher gives an
 * undefined `publisher_text`.
 */
export function officeRow(kind: OfficeName, record: KeepingRecord) {
  const publisher = users.find(record.uid)?.nickname
  return {
    ...shownRecord(kind, record),
    region: record.region,
    images: list(record.images),
    papers_images: list(record.papers_images),
    publisher: record.uid,
    publisher_text: publisher,
  }
}
export function officeDetail(kind: OfficeName, record: KeepingRecord) {
  // The empty object keeps the destructuring from failing when the publisher is not found.
  const { nickname, avatar } = users.find(record.uid) ?? {}
  return {
    ...officeRow(kind, record),
    nickname,
    avatar,
    followup: followUpsOf(kind, record.id)[0] ?? null,
    noavail_cause_text: nameOf(configTypes[9]!, record.noavail_cause),
  }
}

/** Tells a colleague of a record. */
export function tellOf(kind: OfficeName, record: KeepingRecord, uid: number, group: 'team' | 'my', title: string, from: User): void {
  const { service_skills, content, publisher_name, images } = record
  // The message takes copies of a few fields and the first picture, or '' without pictures, while
  // `aboutRecord` adds the number and id that lead back to the record.
  tell(uid, {
    ...aboutRecord(kind, record),
    datas: { title: titleOf(record), service_skills, content, publisher_name, images: list(images)[0] ?? '' },
    group,
    title,
    f_user_name: from.nickname,
  })
}
/**
 * Uses the `record` numbering, so `nameBy('record', …)` turns the type back into a kind: a
 * cleaning is sent as 8.
 */
export const aboutRecord = (kind: OfficeName, { id }: KeepingRecord) => ({
  information_type: keepingKinds[kind].record,
  information_id: id,
})

// Letters

const terms = (name: string) =>
  `<p><strong>${name}收费标准</strong></p><p>服务完成并经客户确认后付款，收费以本确认书为准，不另收其他费用。</p><p>客户声明：以上信息真实有效，签名后生效。</p>`

/**
 * Each word must equal the `name` of its kind in `keepingKinds`, because `matterOf` searches by
 * that beginning: 搬家服务 is found for moving through 搬家.
 */
export const matters = '家政工作 保洁清洗 物品回收 搬家'
  .split(' ')
  .map((name, at) => ({ id: at + 1, name: `${name}服务`, contnet: terms(name) }))
export const matterOf = (kind: OfficeName) => matters.find(({ name }) => name.startsWith(keepingKinds[kind].name))!
/**
 * Not the ids of `matters`: letter kind 1 is cleaning, while matter 1 is 家政工作.
 */
export const letterKinds: Record<number, Exclude<OfficeName, 'worker'>> = { 1: 'cleaning', 2: 'job', 3: 'recycling', 4: 'moving' }

/** What a letter keeps of its matter and its parties, as they were. */
export function signed(
  kind: OfficeName,
  { name, contnet }: (typeof matters)[number],
  service: KeepingRecord,
  worker: KeepingRecord | undefined,
): Fields {
  // `officeRow` turns the pictures into an array, so the stored comma-joined text is put back. The
  // spread makes a new object, and later assignments to the record's fields do not reach the
  // letter.
  const party = (kind: OfficeName, record: KeepingRecord) => ({ ...officeRow(kind, record), images: record.images })
  // Without a worker the spread adds nothing, so both visitor fields are absent and not merely
  // empty.
  return {
    entrust_id_name: name,
    entrust_id_contnet: contnet,
    service_id: service.id,
    service_id_arr: party(kind, service),
    ...(worker && { visitor_id: worker.id, visitor_id_arr: party('worker', worker) }),
  }
}

// What the office holds at the start

const consultants = colleaguesOf(users.get(3), line)
/**
 * Eleven digits in all: 136 and the first eight of the sum, so 1 gives 13630027113.
 */
const phoneOf = (at: number) => `136${String(30_000_000 + at * 27_113).slice(0, 8)}`
/** Copies of shown records in the states that only the office sees. */
const inside: Partial<KeepingRecord>[] = [
  { status: RecordStatus.internal },
  { status: RecordStatus.internal, uid: 3 },
  { status: RecordStatus.draft },
  { status: RecordStatus.invalid, noavail_cause: 2, noavail_notes: '客户已经找到合适的人' },
  { status: RecordStatus.invalid, uid: 3, noavail_cause: 3, noavail_notes: '号码打不通' },
]

for (const kind of officeNames) {
  // A new array, taken before the copies are added, so the second loop does not meet them. Rows of
  // user 1, the sample owner, are left out.
  const shown = keeping[kind].rows.filter(({ uid }) => uid !== 1)
  for (const [at, state] of inside.entries()) {
    // Picks places 3, 8, 13, 18 and 23, so a kind needs at least 24 rows here. The id is removed
    // because the table gives the copy its own.
    const { id, ...like } = shown[at * 5 + 3]!
    // Gives the copy another surname, phone and code, so it does not look like its source. For a
    // cleaning with id 12 and the second state, the code is JZ81201.
    const person = {
      publisher_name: like.publisher_name.replace(/^./, '邓冯许曾彭'[at]!),
      publisher_phone: phoneOf(id + at),
      code: `JZ${kind.length}${id}0${at}`,
    }
    // The order of the spreads matters: `state` comes after `uid: 2` and can hand the copy to user
    // 3, and the last two fields keep a copy from being on top or labelled even if its source was.
    keeping[kind].add({ ...like, ...person, uid: 2, createtime: now() - days(at * 3 + 4), ...state, is_topping: 0, select_label: 0 })
  }
  for (const [at, record] of shown.entries()) {
    const user = users.get(record.uid)
    // The sparse sample has a null `code`. The `&&` then yields null, which `Object.assign`
    // ignores, so that record stays sparse.
    Object.assign(
      record,
      record.code && {
        source: nameOf(configTypes[1]!, (at % 4) + 1),
        source_type: nameOf(configTypes[2]!, (at % 3) + 1),
        notes: at % 4 ? '' : '约好周末再联系',
        papers_images: kind !== 'job' && at % 3 === 0 ? picture('office', at) : '',
      },
    )
    // One record in five is shared with up to three consultants other than its publisher.
    if (at % 5 === 3)
      record.shared = consultants
        .map(({ id }) => id)
        .filter((id) => id !== record.uid)
        .slice(0, 3)
    // Dated at the record's creation, so the history begins there and `dynamic_time` has a value
    // even without a follow-up.
    note(kind, record, user, '录入了信息', record.createtime)
    const said = {
      follow_mode: nameOf(configTypes[7]!, (at % 3) + 1),
      follow_result: nameOf(configTypes[8]!, (at % 4) + 1),
      content: at % 4 ? '客户觉得合适，等家人商量' : '约了周六上午见面',
    }
    // Every second demand gets a follow-up, and a job also a worker. The remainder by 40 needs at
    // least 40 worker rows; there are 56 samples. The time is an hour after creation but capped at
    // the present, since the first row is created at load time.
    if (kind !== 'worker' && at % 2 === 0)
      followUp(
        kind,
        { service: record.id, visitor: kind === 'job' ? keeping.worker.rows[(at * 3) % 40]!.id : '' },
        said,
        user,
        Math.min(record.createtime + 3600, Math.floor(Date.now() / 1000)),
      )
  }
}
