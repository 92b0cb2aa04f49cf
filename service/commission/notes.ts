/*
 * Keeps the commission notes of all lines in one table and answers for them: writing, judging,
 * reports, lists and details. What differs between lines sits in `lines`, a table of field names
 * and small functions, so the exported functions take the same steps for each line. `submitNote`
 * splits a form into `said`, `payers` and `shares`, and the later readers find the line's own
 * words in `said`. What a caller can reach depends on their colleagues in the line and on whether
 * they manage it.
 */
import { IndustryId } from '@/api/types'
import { noteLines, NoteStatus, type NoteLineName } from './lines'
import { dateText, timeText } from '@/utils/dates'
import { number, refuse, split, text, type Caller, type Fields } from '../endpoint'
import { clients } from '../house/clients'
import { nameOf } from '../house/dictionaries'
import { listings } from '../house/listings'
import { brokerRow, listingName, ownersOf } from '../house/office'
import { installers, officeRow as installRow } from '../install/listings'
import { jobName } from '../jobs/dictionaries'
import { jobs, shownJob } from '../jobs/jobs'
import { resumes } from '../jobs/resumes'
import { nameBy } from '../keeping/office'
import { keeping } from '../keeping/records'
import { shownRecord } from '../keeping/shown'
import { customerRow, profiles } from '../marriage/profiles'
import { colleaguesOf, isManager } from '../office'
import { demand, now, Table } from '../records'
import { users, type User } from '../users'
import { roleName } from './settings'

/** What agents wrote of their deals. The store manager of the line judges each note once. */
export interface Note {
  id: number
  line: NoteLineName
  /**
   * The author. A note holds no store of its own, so it belongs to whichever store the author is a
   * colleague in.
   */
  uid: number
  status: number
  operate_notes: string
  /**
   * In seconds, like the day of payment inside `said`.
   */
  createtime: number
  /** The fields of the form, in the words of the line. */
  said: Fields
  /**
   * Parsed from the form's JSON, with the keys that the line uses; `shares` likewise.
   */
  payers: Fields[]
  shares: Fields[]
}
export const notes = new Table<Note>()

const { recruitment, house, housekeeping, install, marriage } = IndustryId
const industries: Record<NoteLineName, IndustryId> = { recruitment, house, housekeeping, install, marriage }

export const groups = ['市桥一组', '市桥二组', '大石组'].map((name, at) => ({ id: at + 1, name }))
/**
 * Keeps the first three and last four characters: 13600000101 becomes 136****0101. Text shorter
 * than seven characters doesn't match and comes back unchanged.
 */
const masked = (phone: unknown) => text(phone).replace(/^(.{3}).*(.{4})$/, '$1****$2')
const nameOfUser = (id: unknown) => users.find(id)?.nickname ?? ''

// What each line says in its own way

interface Line {
  /** When the money came in, what the deal was worth, and the two lists. */
  fields: { time: string; money: string; payers: string; shares: string; paid: string }
  /**
   * The messages for the fields that the form must have, handed to `demand` before anything is
   * stored.
   */
  wanted: Record<string, string>
  /** The records that the note names, by the fields that reports ask for. */
  records: (note: Fields) => Record<string, unknown>
  /** In reports. */
  row: (note: Fields) => Fields
  /** In the list of the line. */
  customer: (note: Fields) => Fields
  details: (note: Note) => Fields
}

/**
 * The form's names for the same things in two families of lines. `paid` is the key inside each
 * payer, not a field of the form itself.
 */
const byRole = { payers: 'payment', shares: 'draw', paid: 'money' }
const byName = { time: 'time', money: 'price', payers: 'basic_information', shares: 'commission_information', paid: 'payment_price' }

/**
 * The housekeeping record that a note is about. `type` decides which table is searched, so the
 * same `custom_id` means another record under another type. The result is undefined when the
 * record is gone, and the phone in it is whole, which is why `row` masks it.
 */
const kept = ({ type, custom_id }: Fields) => {
  const kind = nameBy('contact', type)
  const record = keeping[kind].find(custom_id)
  return (
    record && {
      ...shownRecord(kind, record),
      images: split(record.images),
      publisher_name: record.publisher_name,
      publisher_phone: record.publisher_phone,
    }
  )
}
const party = (id: unknown) => {
  const row = profiles.find(id)
  return row && customerRow(row)
}
/**
 * Spreads the note after `said`, so that a form field called `status` or `createtime` can't hide
 * the note's own.
 */
const byNameDetails = ({ id, said, payers, shares, ...note }: Note): Fields => ({
  ...said,
  ...note,
  id,
  nickname: nameOfUser(note.uid),
  code: `YJ${String(id).padStart(6, '0')}`,
  basic_information: payers,
  // A note without a split has the empty text here.
  commission_information: shares.length
    ? shares.map((share) => ({ ...share, commission_user_name: nameOfUser(share.commission_user) }))
    : '',
})
/**
 * Shares come in with `name` as the role and go out with `name` as the colleague. The role's name
 * moves to `type_name`, with the typed-in name and then the store's settings as fallbacks.
 */
const byRoleDetails = (
  { line, said, payers, shares, ...note }: Note,
  optionName: (type: number, id: unknown) => string,
  payerName: (payer: Fields) => unknown,
) => {
  // The option lists for income, payment type and matter, in that order; the three lookups below
  // go by position.
  const config = line === 'house' ? [54, 55, 56] : [15, 16, 17]
  return {
    commission: {
      ...said,
      ...note,
      record_id_name: nameOfUser(note.uid),
      income_id_name: optionName(config[0]!, said.income_id),
      payment_type_id_name: optionName(config[1]!, said.payment_type_id),
    },
    payment: payers.map((payer) => ({ ...payer, name: payerName(payer), matter_id_name: optionName(config[2]!, payer.matter_id) })),
    draw: shares.map((share) => ({
      ...share,
      name: nameOfUser(share.broker_id),
      type_name: share.name || share.add_type_name || roleName(line, share.type),
    })),
  }
}

const lines: Record<NoteLineName, Line> = {
  house: {
    fields: { ...byRole, time: 'date_time', money: 'deal_money' },
    wanted: { date_time: '请选择收款日期', income_id: '请选择收款类别', house_id: '请选择房源', visitor_id: '请选择客源' },
    // The keys are the query fields of the line's report, the values what the note holds.
    // `reported` compares the two.
    records: ({ house_id, visitor_id }) => ({ house_detail_id: house_id, visitor_detail_id: visitor_id }),
    row: ({ house_id, visitor_id, date_time, income_id, payment_type_id, from_group, deal_money }) => {
      const [listing, client] = [listings.find(house_id), clients.find(visitor_id)]
      return {
        house_phone: masked(listing && ownersOf(listing)[0]?.phone),
        visitor_phone: masked(client?.contacts[0]?.phone),
        visitor_title: client?.title ?? '',
        date_time_name: dateText(text(date_time)),
        income_id_name: nameOf(income_id),
        payment_type_id_name: nameOf(payment_type_id),
        from_group_name: groups.find(({ id }) => id === number(from_group))?.name ?? '',
        deal_money,
      }
    },
    customer: ({ visitor_id }) => ({ visitor_name: clients.find(visitor_id)?.title ?? '' }),
    details: (note) => {
      const listing = listings.find(note.said.house_id)
      // A payer of type 1 is the listing's side, another type the client's, and `detail_id` points
      // into the matching table.
      const payer = ({ type, detail_id }: Fields) =>
        number(type) === 1 ? listingName(listings.find(detail_id)) : clients.find(detail_id)?.title
      // Options of the house line are found by id alone, so the type is dropped. `commission` is
      // taken out to gain the client's title, while `payment` and `draw` pass through in `lists`.
      const { commission, ...lists } = byRoleDetails(note, (_, id) => nameOf(id), payer)
      return {
        commission: { ...commission, visitor_id_name: clients.find(note.said.visitor_id)?.title ?? '' },
        house: listing ? brokerRow(listing) : null,
        ...lists,
      }
    },
  },
  recruitment: {
    fields: { ...byRole, time: 'date_time', money: 'salary' },
    wanted: { date_time: '请选择交款日期', income_id: '请选择收入款项', job_id: '请选择招聘方', customer_resume_id: '请选择求职方' },
    // Keyed by the `inquire_type` of the report: 1 asks for the job, 2 for the resume.
    records: ({ job_id, customer_resume_id }) => ({ 1: job_id, 2: customer_resume_id }),
    row: ({ job_id, customer_resume_id, date_time, income_id, payment_type_id, salary }) => ({
      job_phone: masked(jobs.find(job_id)?.recruit_phone),
      customer_resume_phone: masked(resumes.find(customer_resume_id)?.phone),
      date_time_name: dateText(text(date_time)),
      income_id_name: jobName(15, income_id),
      payment_type_id_name: jobName(16, payment_type_id),
      salary,
    }),
    customer: ({ customer_resume_id }) => ({ customer_resume_id_name: resumes.find(customer_resume_id)?.name ?? '' }),
    details: (note) => {
      const job = jobs.find(note.said.job_id)
      const payer = ({ type, customer_id }: Fields) =>
        number(type) === 1 ? jobs.find(customer_id)?.recruit_name : resumes.find(customer_id)?.name
      const { commission, ...lists } = byRoleDetails(note, jobName, payer)
      // Stays undefined when the job can't be found.
      const shown = job && {
        ...shownJob(job),
        images: job.company_images,
        recruit_company: job.recruit_company,
        recruit_name: job.recruit_name,
      }
      return {
        commission: { ...commission, customer_resume_id_name: resumes.find(note.said.customer_resume_id)?.name ?? '' },
        job: shown,
        ...lists,
      }
    },
  },
  housekeeping: {
    fields: byName,
    wanted: {
      time: '请选择收款日期',
      type: '请选择类型',
      custom_id: '请选择服务对象',
      jz_user: '请输入家政服务人员',
      images: '请上传图片',
    },
    // By kind; a note on a job is about the worker who took it, too.
    records: ({ type, custom_id, visitor_id }) => ({ 4: visitor_id, [text(type)]: custom_id }),
    row: (note) => ({ phone: masked(kept(note)?.publisher_phone) }),
    customer: (note) => ({ custom: kept(note)?.publisher_name ?? '' }),
    details: (note) => {
      // `visitor_id` is empty on notes without a worker, so the lookup is skipped for them. Kind 4
      // is the worker table.
      const worker = note.said.visitor_id ? kept({ type: 4, custom_id: note.said.visitor_id }) : undefined
      return {
        ...byNameDetails(note),
        custom: kept(note.said)?.publisher_name ?? '',
        info_custom_arr: kept(note.said) ?? null,
        info_visitor_arr: worker ?? null,
      }
    },
  },
  install: {
    fields: byName,
    wanted: { time: '请选择收款日期', custom_id: '请选择服务对象', jz_user_name: '请输入安装维修服务人员', images: '请上传图片' },
    records: ({ custom_id }) => ({ detail_id: custom_id }),
    row: ({ custom_id }) => ({ phone: masked(installers.find(custom_id)?.publisher_phone) }),
    customer: ({ custom_id }) => ({ custom: installers.find(custom_id)?.publisher_name ?? '' }),
    details: (note) => {
      const record = installers.find(note.said.custom_id)
      const { basic_information, ...details } = byNameDetails(note) as { basic_information: Fields[] }
      // Install payers carry just an id in `payment_user`, so their names are looked up here.
      const named = basic_information.map((payer) => ({ ...payer, payment_user_name: installers.find(payer.payment_user)?.title ?? '' }))
      return { ...details, basic_information: named, custom: record?.publisher_name ?? '', info_arr: record ? installRow(record) : null }
    },
  },
  marriage: {
    fields: byName,
    wanted: { time: '请选择收款日期', custom_id_man: '请选择男方', custom_id_woman: '请选择女方', images: '请上传图片' },
    records: ({ custom_id_man, custom_id_woman }) => ({ custom_id_man_id: custom_id_man, custom_id_woman_id: custom_id_woman }),
    row: ({ custom_id_man, custom_id_woman }) => ({
      phone_man: masked(profiles.find(custom_id_man)?.mobile),
      phone_woman: masked(profiles.find(custom_id_woman)?.mobile),
    }),
    customer: ({ custom_id_man, custom_id_woman }) => ({
      custom_man: profiles.find(custom_id_man)?.name ?? '',
      custom_woman: profiles.find(custom_id_woman)?.name ?? '',
    }),
    // The two parties have fields of their own, and `info_arr` stays null.
    details: (note) => ({
      ...byNameDetails(note),
      info_arr: null,
      info_arr_man: party(note.said.custom_id_man),
      info_arr_woman: party(note.said.custom_id_woman),
    }),
  },
}

// Writing and judging

function read(sent: unknown): Fields[] {
  // A list that is left out or blank counts as empty; text that isn't JSON is refused.
  try {
    return JSON.parse(text(sent) || '[]') as Fields[]
  } catch {
    return refuse('明细格式不正确')
  }
}

/**
 * Checks the form, then stores it as waiting. `createtime` can be passed in so that the samples
 * can lie in the past.
 */
export function submitNote(line: NoteLineName, fields: Fields, user: User, createtime = now()): Note {
  const { fields: names, wanted } = lines[line]
  demand(fields, wanted)
  // Just an empty amount is refused, so "0" passes. The same goes for each payer below, and a note
  // without payers passes too.
  if (text(fields[names.money]) === '') refuse('请输入成交交易金额')
  const payers = read(fields[names.payers])
  if (payers.some((payer) => text(payer[names.paid]) === '')) refuse('实收金额不正确')
  // The lists live on in `payers` and `shares`. Blanking them here keeps their raw JSON out of
  // `said`, which the details spread into the reply.
  const said = { ...fields, [names.payers]: undefined, [names.shares]: undefined }
  return notes.add({
    line,
    uid: user.id,
    status: NoteStatus.waiting,
    operate_notes: '',
    createtime,
    said,
    payers,
    shares: read(fields[names.shares]),
  })
}

/** The store manager sees all notes of the store, the others their own. */
const visible = (line: NoteLineName, user: User): Note[] => {
  // Drops notes whose author is no longer a colleague in this line.
  const store = colleaguesOf(user, industries[line]).map(({ id }) => id)
  const all = isManager(user, industries[line])
  return notes.rows.filter((note) => note.line === line && (all ? store.includes(note.uid) : note.uid === user.id))
}
/**
 * Finds one note for a caller of the same store. An unknown id, another line's note and another
 * store's note get the same refusal. Being a colleague is enough here, so `judge` checks for the
 * manager itself.
 */
function note(line: NoteLineName, id: unknown, { who }: Caller): Note {
  const store = colleaguesOf(who(), industries[line]).map((person) => person.id)
  const found = notes.find(id)
  return found?.line === line && store.includes(found.uid) ? found : refuse('找不到记录')
}

/**
 * Every check comes before the write, so a refused verdict leaves the note waiting. The checks
 * rely on `refuse` not returning.
 */
export function judge(line: NoteLineName, { commission_id, status, operate_notes }: Fields, caller: Caller): void {
  const judged = note(line, commission_id, caller)
  if (!isManager(caller.who(), industries[line])) refuse('只有店长可以审批')
  // Makes a verdict final: once the status is 2 or 3, a second call stops here.
  if (judged.status !== NoteStatus.waiting) refuse('该佣金单已审批')
  if (![2, 3].includes(number(status))) refuse('审批结果不正确')
  // A rejection needs a reason, an approval can go without.
  if (number(status) === NoteStatus.rejected && !text(operate_notes)) refuse('请输入拒绝原因')
  Object.assign(judged, { status: number(status), operate_notes: text(operate_notes) })
}

// Finding

const day = (seconds: number) => dateText(seconds)
const daysAgo = (count: number) => day(now() - count * 86_400)
/**
 * Counts calendar days, not spans of 24 hours: a note from 23:00 reads 昨天 at 01:00 the next
 * morning. Three days back gives 3天前.
 */
function age(seconds: number): string {
  const count = Math.round((Date.parse(day(now())) - Date.parse(day(seconds))) / 86_400_000)
  return ['今天', '昨天'][count] ?? `${count}天前`
}
/** A report's period as its first and last day. Weeks start on Monday. */
function range(period: unknown, days: unknown): [string, string] {
  // Days are compared as text, which works because the year comes first and the parts are padded.
  // The empty text sorts before every day and '9' after, so that pair means all time. Period 2
  // goes back to Monday: on a Wednesday `getDay()` is 3, (3 + 6) % 7 is 2, and the range starts
  // two days ago; on a Sunday it starts six days ago. A number outside 0 to 5 falls back to all
  // time.
  const today = day(now())
  const [from = '', to = ''] = text(days).split(',')
  return (
    (
      [
        ['', '9'],
        [daysAgo(1), daysAgo(1)],
        [daysAgo((new Date().getDay() + 6) % 7), today],
        [`${today.slice(0, 8)}01`, today],
        [daysAgo(6), today],
        [from, to],
      ] as [string, string][]
    )[number(period)] ?? ['', '9']
  )
}

/** The notes of a period, or of one record when the query names it. */
function reported(line: NoteLineName, fields: Fields, user: User): Note[] {
  const { records, fields: names } = lines[line]
  const { inquire_type, time, times, type, ...asked } = fields
  // `type` has two meanings: next to `custom_detail_id` it is the kind of record, otherwise the
  // period. Recruitment sends the kind as `inquire_type`. With kind 2 and `detail_id` 7, the query
  // becomes { 2: 7 } and matches notes whose `customer_resume_id` is 7. Without a kind, the
  // remaining fields are compared by their own names, and blank ones are left out.
  const kind = inquire_type ?? (asked.custom_detail_id && type)
  const record = Object.entries(kind ? { [text(kind)]: asked.detail_id ?? asked.custom_detail_id } : asked).filter(([, id]) => text(id))
  if (record.length) {
    // A query for a record looks through the whole store's notes, also for those who aren't
    // managers, and ignores the period.
    const store = colleaguesOf(user, industries[line]).map(({ id }) => id)
    return notes.rows.filter(
      (one) =>
        one.line === line && store.includes(one.uid) && record.every(([field, id]) => number(records(one.said)[field]) === number(id)),
    )
  }
  // The period is held against the day the money came in, not the day the note was written. Both
  // ends count.
  const [from, to] = range(time ?? type, times)
  return visible(line, user).filter(({ said }) => day(number(said[names.time])) >= from && day(number(said[names.time])) <= to)
}

export function report(line: NoteLineName, fields: Fields, user: User): Fields {
  const { row, fields: names } = lines[line]
  const found = reported(line, fields, user)
  // Adds in whole cents, so that 0.1 and 0.2 make 0.30 without drift. Notes count whatever their
  // status.
  const sum = found.reduce((money, { said }) => money + Math.round(number(said[names.money]) * 100), 0) / 100
  const rows = found.map(({ id, status, createtime, said }) => ({
    id,
    status,
    createtime: timeText(createtime),
    images: said.images,
    notes: said.notes,
    price: said.price,
    pay_type: said.pay_type,
    ...row(said),
  }))
  // The two shapes match `namedReport` and `roleReport` in contracts.ts. The paged one is always a
  // single page with all rows.
  if (!noteLines[line].ranges) return { money: sum.toFixed(2), number: rows.length, list: rows }
  return {
    [line === 'house' ? 'deal_money_all' : 'salary']: sum.toFixed(2),
    all_num: rows.length,
    list: { data: rows, total: rows.length, current_page: 1, last_page: 1 },
  }
}

/**
 * Searches the author's nickname and the customer fields, the same words that the row shows. An
 * empty search matches every note.
 */
export function listed(line: NoteLineName, { searchName }: Fields, user: User) {
  return visible(line, user)
    .map((note) => ({ note, words: { nickname: nameOfUser(note.uid), ...lines[line].customer(note.said) } }))
    .filter(({ words }) => Object.values(words).some((word) => text(word).includes(text(searchName).trim())))
    .map(({ note: { id, status, createtime }, words }) => ({
      id,
      status,
      createtime: timeText(createtime),
      createtime_s: age(createtime),
      ...words,
    }))
}

export const details = (line: NoteLineName, fields: Fields, caller: Caller): Fields =>
  lines[line].details(note(line, fields[noteLines[line].key], caller))
