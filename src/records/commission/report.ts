import { beCurrent } from '@/api/client'
import type { Fields } from '@/api/request'
import { asSent, listOf } from '@/utils/text'
import { keepingBy, keepingKinds, type KeepingKind } from '../keepingKinds'
import { DealSide, lineOf, noteLines, type NoteLineName } from './lines'
import { colouredState, plainState, type State } from './status'

export const customRange = 5
export const periods = ['全部', '昨日', '本周', '本月', '近7日', '自定义时间'].map((title, key) => ({ key, title }))

/** The query with which a record's screen opens its list of notes. */
export type RecordQuery = Partial<Record<'id' | 'type' | 'uid' | 'itype' | 'sex', string>>

const ofRecord: Record<NoteLineName, (query: RecordQuery) => Fields | undefined> = {
  recruitment: ({ id, itype }) => ({ detail_id: id, inquire_type: itype }),
  house: ({ id, uid }) => ({ [Number(uid) === DealSide.offer ? 'house_detail_id' : 'visitor_detail_id']: id }),
  housekeeping: ({ id, uid }) => {
    const kind = keepingBy('office', uid)
    return { type: kind && (keepingKinds[kind] as KeepingKind).contact, custom_detail_id: id }
  },
  install: ({ id }) => ({ detail_id: id, type: 0 }),
  // Without a side the service would return the notes of all customers.
  marriage: ({ id, sex }) =>
    sex === '男' ? { type: 0, custom_id_man_id: id } : sex === '女' ? { type: 0, custom_id_woman_id: id } : undefined,
}

/** The request for the notes of one record; none for a query that names no record. */
export function recordQuery(query: RecordQuery): { line: NoteLineName; fields: Fields } | undefined {
  const line = lineOf(query.type)
  const fields = line && query.id ? ofRecord[line](query) : undefined
  return line && fields && { line, fields }
}

export type ReportRow = { id: number; images?: string | null } & Record<string, string | number | null | undefined>

interface ReportLook {
  /** The fields of the two totals. */
  totals: [money: string, count: string]
  /** The headings, with the field under each. */
  columns: Record<string, string>
  state: (status: unknown) => State
  /** A tap on the thumbnail previews the note's pictures. */
  previews?: boolean
}

const byName = { totals: ['money', 'number'], state: plainState, previews: true } satisfies Partial<ReportLook>
const paid = { 付款方式: 'pay_type', 图片: 'images', 时间: 'createtime' }

export const reportLooks: Record<NoteLineName, ReportLook> = {
  house: {
    totals: ['deal_money_all', 'all_num'],
    state: plainState,
    columns: {
      房东手机号码: 'house_phone',
      收款方式: 'payment_type_id_name',
      图片: 'images',
      客户手机号: 'visitor_phone',
      客户名字: 'visitor_title',
      收款类别: 'income_id_name',
      收款日期: 'date_time_name',
      成交交易金额: 'deal_money',
      项目组: 'from_group_name',
      状态: 'status',
      备注: 'notes',
    },
  },
  recruitment: {
    totals: ['salary', 'all_num'],
    state: plainState,
    columns: {
      招聘人手机号码: 'job_phone',
      求职人手机号码: 'customer_resume_phone',
      图片: 'images',
      收入款项: 'income_id_name',
      收款类别: 'payment_type_id_name',
      收款日期: 'date_time_name',
      成交交易金额: 'salary',
      状态: 'status',
      备注: 'notes',
    },
  },
  housekeeping: { ...byName, columns: { ...paid, 交易金额: 'price', 备注: 'notes', 手机号: 'phone', 状态: 'status' } },
  install: { ...byName, state: colouredState, columns: { ...paid, 成交交易金额: 'price', 手机号: 'phone', 备注: 'notes', 状态: 'status' } },
  marriage: {
    ...byName,
    columns: { ...paid, 交易金额: 'price', 备注: 'notes', 男方手机号: 'phone_man', 女方手机号: 'phone_woman', 状态: 'status' },
  },
}

export type ReportReply = { list?: ReportRow[] | { data?: ReportRow[] } | null } & Record<string, unknown>

/** The totals, as the service writes them, and the rows. */
export async function loadReport(line: NoteLineName, fields: Fields) {
  const reply = await beCurrent<ReportReply | null>(noteLines[line].calls.report, fields)
  const [money, count] = reportLooks[line].totals.map((field) => asSent(reply?.[field]))
  const list = reply?.list
  return { money, count, rows: Array.isArray(list) ? list : listOf(list?.data) }
}
