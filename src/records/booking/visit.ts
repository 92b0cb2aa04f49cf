import type { FormRecord, Gap } from '@/forms/rows'
import { dateText, timeText, toSeconds } from '@/utils/dates'

/** Returns the validation error of a visit's hours on a day (in seconds): missing, past, or an end before the start. */
export function hoursGap({ time, span }: FormRecord): Gap | undefined {
  const [from, to] = String(span ?? '').split('-')
  const gap = (message: string) => ({ field: 'span', message })
  if (!from?.trim() || !to?.trim()) return gap('请选择上门时间')
  if (to <= from) return gap('结束时间须晚于开始时间')
  const end = `${dateText(time as number)} ${to}`
  return end < timeText(toSeconds(Date.now())) ? gap('上门时间已过，请重新选择') : undefined
}

/** The visit as bookings carry it. */
export function visitOf({ time, span, ...rest }: FormRecord): FormRecord {
  const [time_a, time_b] = String(span).split('-')
  return { ...rest, time: dateText(time as number), time_a, time_b }
}
