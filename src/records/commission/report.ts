import type { Fields } from '@/api/request'
import { keepingBy, keepingKinds } from '../keepingKinds'
import { lineOf, noteLines, type NoteLineName } from './lines'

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

/** How a line's notes stand in reports and in the lists of records. */
interface ReportLook {
  money: [heading: string, field: string]
  /** The fields by their headings. */
  columns: Record<string, string>
  approved?: string
  /** A tap on the picture shows all of the note's. */
  previews?: boolean
}
const paid = { 付款方式: 'pay_type', 时间: 'createtime' }
export const reportLooks: Record<NoteLineName, ReportLook> = {
  house: {
    money: ['成交交易金额', 'deal_money'],
    columns: {
      房东手机号码: 'house_phone',
      收款方式: 'payment_type_id_name',
      客户手机号: 'visitor_phone',
      客户名字: 'visitor_title',
      收款类别: 'income_id_name',
      收款日期: 'date_time_name',
      项目组: 'from_group_name',
      备注: 'notes',
    },
  },
  recruitment: {
    money: ['成交交易金额', 'salary'],
    columns: {
      招聘人手机号码: 'job_phone',
      求职人手机号码: 'customer_resume_phone',
      收入款项: 'income_id_name',
      收款类别: 'payment_type_id_name',
      收款日期: 'date_time_name',
      备注: 'notes',
    },
  },
  housekeeping: { money: ['交易金额', 'price'], columns: { ...paid, 备注: 'notes', 手机号: 'phone' }, previews: true },
  install: { money: ['成交交易金额', 'price'], columns: { ...paid, 手机号: 'phone', 备注: 'notes' }, previews: true, approved: '审核通过' },
  marriage: {
    money: ['交易金额', 'price'],
    columns: { ...paid, 备注: 'notes', 男方手机号: 'phone_man', 女方手机号: 'phone_woman' },
    previews: true,
  },
}
