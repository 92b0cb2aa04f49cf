import type { Fields } from '@/api/request'
import type { CardContent } from '@/components/RecordCard.vue'
import { keepingBy, keepingKinds } from '@/pages/Housekeeping/parts/kinds'
import { beside, split } from '@/utils/text'
import { lineOf, noteLines, type NoteLineName } from './lines'
import { moneyText } from './money'

// What is asked for

export const customRange = 5
/** `ReportPeriod` */
export const periods = ['全部', '昨日', '本周', '本月', '近7日', '自定义时间'].map((title, key) => ({ key, title }))

/** Days are texts: 2026-12-26. */
export interface Period {
  key: number
  from: string
  to: string
}
export const anyTime = (): Period => ({ key: 0, from: '', to: '' })

export const periodText = ({ key, from, to }: Period): string => (key === customRange ? `${from} 至 ${to}` : periods[key]!.title)

export const isWhole = ({ key, from, to }: Period): boolean => key !== customRange || (from !== '' && to !== '')
export const reportQuery = (line: NoteLineName, { key, from, to }: Period): Fields =>
  noteLines[line].ranges ? { time: key, times: key === customRange ? `${from},${to}` : '' } : { type: key }

/** `CommissionNoteQuery`: what the screen of a record says of itself. */
export type RecordQuery = Partial<Record<'id' | 'type' | 'uid' | 'itype' | 'sex', string>>

const ofRecord: Record<NoteLineName, (query: RecordQuery) => Fields> = {
  recruitment: ({ id, itype }) => ({ detail_id: id, inquire_type: itype }),
  house: ({ id, uid }) => ({ [Number(uid) === 1 ? 'house_detail_id' : 'visitor_detail_id']: id }),
  housekeeping: ({ id, uid }) => ({ type: keepingKinds[keepingBy('office', uid) as 'job']?.contact, custom_detail_id: id }),
  install: ({ id }) => ({ detail_id: id, type: 0 }),
  marriage: ({ id, sex }) => ({ [sex === '女' ? 'custom_id_woman_id' : 'custom_id_man_id']: id, type: 0 }),
}
/** How the notes of one record are asked for. */
export function recordQuery(query: RecordQuery): { line: NoteLineName; fields: Fields } | undefined {
  const line = lineOf(query.type)
  return line && query.id ? { line, fields: ofRecord[line](query) } : undefined
}

// What comes back

export type ReportRow = { id: number; status: number; images?: string | null } & Record<string, string | number | null | undefined>
type Amount = string | number
interface Reply {
  deal_money_all?: Amount
  salary?: Amount
  money?: Amount
  all_num?: Amount
  number?: Amount
  list?: ReportRow[] | { data: ReportRow[] } | null
}
export const readReport = (reply: Reply) => ({
  money: reply.deal_money_all ?? reply.salary ?? reply.money ?? 0,
  count: reply.all_num ?? reply.number ?? 0,
  rows: (Array.isArray(reply.list) ? reply.list : reply.list?.data) ?? [],
})

const said = (label: string, value: ReportRow[string]): string => (value ? `${label}：${value}` : '')
const people: Record<NoteLineName, (row: ReportRow) => string[]> = {
  house: (row) => [said('房东', row.house_phone), said('客户', row.visitor_title), said('电话', row.visitor_phone), said('项目组', row.from_group_name)],
  recruitment: (row) => [said('招聘人', row.job_phone), said('求职人', row.customer_resume_phone)],
  housekeeping: (row) => [said('客户', row.phone)],
  install: (row) => [said('客户', row.phone)],
  marriage: (row) => [said('男方', row.phone_man), said('女方', row.phone_woman)],
}

/** A note in reports and in the lists of records. */
export const reportCard = (line: NoteLineName, row: ReportRow): CardContent => ({
  picture: split(row.images)[0],
  title: moneyText(row.deal_money ?? row.salary ?? row.price),
  lines: [beside(row.date_time_name ?? row.createtime), ...people[line](row), said('备注', row.notes)],
  tags: [row.income_id_name, row.payment_type_id_name ?? row.pay_type].map((tag) => beside(tag)),
})
