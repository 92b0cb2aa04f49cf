import type { Endpoint } from '@/api/endpoints'
import type { Fields } from '@/api/request'
import { sameId } from '@/components/options'
import type { ListEndpoint } from '@/lists/pagedList'
import type { RecordAction } from '@/records/actions'
import { asSent, getPrice, listOf, perUnit } from '@/utils/text'

/** A booked visit, as both parties see it. */
export interface Appointment {
  id: number
  type?: number | string | null
  status?: number | string | null
  /** Set when a party broke the appointment, which ended it. */
  is_break?: number | string | null
  time?: string | null
  time_name?: string | null
  time_a?: string | null
  time_b?: string | null
  region?: string[] | null
  region_name?: string[] | null
  address?: string | null
  name?: string | null
  mobile?: string | null
  notes?: string | null
  /** The booked record; an order whose record is gone is not shown. */
  list: BookedRecord | null
}

interface BookedRecord {
  images?: string | null
  title?: string | null
  fees?: string | null
  mesure?: string | null
  salary?: string | null
  salary_min?: string | null
  salary_max?: string | null
  service_skills?: string | null
  service_type?: string | null
}

/** The side that views the order: 1 the customer, 2 the provider. */
export type Side = 1 | 2

/** Actions that the screen itself handles. */
export type Step = 'pay' | 'cancel' | 'breach'

/** The business lines name their calls and some fields differently. */
export interface Line {
  name: string
  /** The endpoints that move an order to its next state. */
  calls: Record<'cancel' | 'confirmStart' | 'confirmEnd' | 'start' | 'end', Endpoint>
  list: ListEndpoint<Appointment>
  changeTime: Endpoint
  badge: (order: Appointment) => string | undefined
  price: (order: Appointment) => string | undefined
  day: (order: Appointment) => string
  region: (order: Appointment) => string
}

const badges: Record<string, string> = { 1: '保洁', 2: '工作', 4: '人员', 5: '换锁', 7: '搬家', 8: '回收' }

function keepingPrice({ type, list }: Appointment): string | undefined {
  const { fees, mesure, salary, salary_min, salary_max } = list ?? {}
  switch (Number(type)) {
    case 1:
    case 5:
    case 7:
      return perUnit(getPrice(fees), mesure, '元')
    case 2:
      return `${[...new Set([getPrice(salary_min), getPrice(salary_max)])].join('-')}/月`
    case 4:
      return asSent(salary)
  }
}

export const housekeeping: Line = {
  name: '家政服务',
  calls: {
    cancel: 'api/jz/cancel_appointment',
    confirmStart: 'api/jz/confirm_start',
    confirmEnd: 'api/jz/confirm_end',
    start: 'api/jz/service_start',
    end: 'api/jz/service_end',
  },
  list: 'api/jz/reservationMy',
  changeTime: 'api/jz/reservationTimeEdit',
  badge: ({ type }) => badges[String(type)],
  price: keepingPrice,
  day: ({ time }) => time ?? '',
  region: ({ region }) => listOf(region).join('·'),
}

export const installation: Line = {
  name: '安装维修',
  calls: {
    cancel: 'api/az/cancel_appointment',
    confirmStart: 'api/az/confirm_start',
    confirmEnd: 'api/az/confirm_end',
    start: 'api/az/service_start',
    end: 'api/az/service_end',
  },
  list: 'api/az/myYuYue',
  changeTime: 'api/az/myYuYueTimeEdit',
  badge: ({ list }) => asSent(list?.service_type),
  price: ({ list }) => perUnit(list?.fees, list?.mesure, '￥'),
  day: ({ time_name }) => time_name ?? '',
  region: ({ region_name }) => listOf(region_name).join('·'),
}

export const lines = [housekeeping, installation]

/** The filter of the lists; its numbers are not the states of an order. */
export const filters = ['全部', '未支付', '进行中', '已完成', '已取消'].map((title, key) => ({ key, title }))

const states = ['订单待支付', '订单待开始', '订单待确认', '订单待完成', '订单待结束', '订单已完成', '订单已取消']
const broken = ({ is_break }: Appointment) => Number(is_break) === 1 || Number(is_break) === 2

export const stateText = (order: Appointment): string => (broken(order) ? '违约结束' : (states[Number(order.status ?? NaN)] ?? ''))

/** The visit can be moved until it starts. */
export const canChangeTime = (side: Side, { status, is_break }: Appointment): boolean =>
  side === 1 && Number(status) === 1 && String(is_break) === '0'

/** Mask and toast of every change of state. */
export const stateChange = { mask: '处理中...', done: '操作成功' }

/** The actions of each side, in the order of the buttons. */
export function appointmentActions(side: Side, { calls }: Line): RecordAction<Appointment, Step>[] {
  const at = (status: number) => (order: Appointment) => !broken(order) && sameId(order.status, status)
  const to =
    (call: Endpoint, operator: number | '') =>
    ({ id }: Appointment): [Endpoint, Fields] => [call, { id, operator }]
  return side === 1
    ? [
        { label: '取消订单', when: at(1), step: 'cancel' },
        { label: '支付订单', when: at(0), step: 'pay' },
        { label: '确认开始', when: at(1), question: '是否确定开始吗?', send: to(calls.confirmStart, 1), ...stateChange },
        { label: '是否违约', when: at(2), step: 'breach' },
        { label: '确认完成', when: at(4), question: '确定服务已完成吗?', send: to(calls.confirmEnd, ''), ...stateChange },
      ]
    : [
        { label: '是否违约', when: at(1), step: 'breach' },
        { label: '服务开始', when: at(2), question: '确定开始服务', send: to(calls.start, 2), ...stateChange },
        { label: '服务完成', when: at(3), question: '确定服务已完成', send: to(calls.end, ''), ...stateChange },
      ]
}

/** The answer to "did the other party break the appointment?": 1 yes, 2 no, the service starts. */
export interface BreachChoice {
  break_type: 1 | 2
  break_notes: string
}

/** The answer is sent with the start request that the other party would have made. */
export const breachRequest = (side: Side, { calls }: Line, { id }: Appointment, choice: BreachChoice): [Endpoint, Fields] => [
  side === 1 ? calls.start : calls.confirmStart,
  { id, operator: side, ...choice },
]
