import type { CardContent } from '@/components/RecordCard.vue'
import type { NoteLineName } from './lines'
import { moneyText } from './money'

/** A note in the list of its line. */
export type NoteRow = { id: number; status: number; nickname?: string; createtime?: string; createtime_s?: string } & Record<
  string,
  unknown
>

const text = (value: unknown): string => String(value ?? '')
const customers: Record<NoteLineName, (row: NoteRow) => string> = {
  house: ({ visitor_name }) => `客户姓名：${text(visitor_name)}`,
  recruitment: ({ customer_resume_id_name }) => `客户姓名：${text(customer_resume_id_name)}`,
  housekeeping: ({ custom }) => `被介绍人：${text(custom)}`,
  install: ({ custom }) => `被介绍人：${text(custom)}`,
  marriage: ({ custom_man, custom_woman }) => `${text(custom_man)} / ${text(custom_woman)}`,
}

export const listCard = (line: NoteLineName, row: NoteRow): CardContent => {
  const money = row.deal_money ?? row.salary ?? row.price
  const by = row.nickname || '-'
  return {
    title: `${by}提交的佣金单`,
    price: money === undefined ? '' : moneyText(money),
    priceNote: `由${by}提交`,
    lines: [`录入日期：${row.createtime ?? ''}`, customers[line](row)],
  }
}
