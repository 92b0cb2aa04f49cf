/*
 * Holds what users paid in the app, written through one helper and filled with sample entries for
 * user 1 when the module loads.
 */
import { timeText } from '@/utils/dates'
import { days, now, Table } from './records'

/** What users spent in the app. Whoever takes a payment notes it here. */
export const consumption = new Table<{ id: number; uid: number; title: string; price: string; createtime: string }>()

export function noteSpending(uid: number, title: string, price: number | string, at = now()): void {
  consumption.add({ uid, title, price: Number(price).toFixed(2), createtime: timeText(at) })
}

const fees: [string, number][] = [
  ['二手房展示 30 天', 30],
  ['保洁服务预约', 120],
  ['房源置顶 7 天', 58],
  ['查看简历电话', 20],
  ['空调清洗预约', 160],
  ['搬家服务预约', 380],
]
// Counts down so that the oldest goes in first: at 23 lies 255 days back, at 0 two days.
for (let at = 23; at >= 0; at--) noteSpending(1, ...fees[at % fees.length]!, now() - days(at * 11 + 2) - at * 3571)
