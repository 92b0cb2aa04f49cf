/*
 * Drives booked visits through one sequence of states for two lines, jz and az, which share one
 * table of appointments. The function line builds the same handlers for both and takes the
 * endpoint names, the shape of the rows and the renamed fields as arguments. A visit goes from
 * toStart through toConfirm, running and toEnd to done, or ends as cancelled. These steps pass
 * through own, which compares party and state before anything is written, so a step repeated or
 * taken too early is refused.
 */
import type { Endpoint } from '@/api/endpoints'
import { appointments, orderOf, Status, type Appointment } from '../appointments'
import { contract } from '../contract'
import { demand, paged } from '../records'
import { number, refuse, text, type Fields, type Handler, type Handlers } from '../endpoint'
import { prepare } from '../orders'
import type { User } from '../users'

/** Booked visits of housekeeping and installation, from payment to their end, for both parties. */

const customer = 1
/**
 * Requests send these same numbers as operator and type, and 3 minus one side gives the other, so
 * they cannot be renumbered freely.
 */
const provider = 2

/** The caller's own order in the state that the action needs. */
function own({ id }: Fields, user: User, side: number, status: number): Appointment {
  const order = appointments.get(id)
  // The side may come straight from the request and proves nothing by itself: it picks which
  // party's id must equal the caller's. Any number but 1 is checked as the provider.
  if (order[side === customer ? 'customer' : 'provider'] !== user.id) refuse('没有权限操作该订单')
  if (order.status !== status || order.is_break) refuse('订单状态已变化，请刷新后重试')
  return order
}

/** The states behind the filter of the lists: 1 to pay, 2 on the way, 3 done, 4 called off. */
const filters: Record<string, (status: number) => boolean> = {
  1: (status) => status === Status.toPay,
  // Relies on the order of the Status numbers: the steps under way must lie between toPay and
  // done.
  2: (status) => status > Status.toPay && status < Status.done,
  3: (status) => status === Status.done,
  4: (status) => status === Status.cancelled,
}

/** Both parties can start a visit; the one who waits can also say that the other broke the appointment. */
const start = (from: number, to: number, judge: number): Handler =>
  contract({ reads: 'id operator break_type break_notes' }, (fields, { who }) => {
    const order = own(fields, who(), number(fields.operator), from)
    const broken = number(fields.operator) === judge && number(fields.break_type) === 1
    // Stays ahead of the writes below, so that a report without a reason leaves the visit as it
    // was.
    if (broken) demand(fields, { break_notes: '请输入违约原因' })
    order.break_notes = broken ? text(fields.break_notes) : ''
    // Names the side that broke the appointment, the one opposite the judge: in confirmStart the
    // judge is the provider, so 3 - 2 = 1, the customer; in start it is the customer, so 3 - 1 =
    // 2.
    order.is_break = broken ? 3 - judge : 0
    order.status = broken ? Status.cancelled : to
  })

/**
 * The side is fixed in the table of steps, so the operator in the request does not decide who may
 * act.
 */
const move = (side: number, from: number, to: number): Handler =>
  contract({ reads: 'id operator' }, (fields, { who }) => void (own(fields, who(), side, from).status = to))

/** The same life in both lines; they differ in names. */
const line = (
  name: Appointment['line'],
  { list, time, pay, ...steps }: Record<'list' | 'time' | 'pay' | 'cancel' | 'confirmStart' | 'start' | 'end' | 'confirmEnd', Endpoint>,
  show: (order: Appointment) => object,
  { page, row }: { page: string; row: string },
): Record<string, Handler> => ({
  [list]: contract(
    { reads: 'page pageNum type status', gives: `${page} data { id status is_break time_a time_b address name mobile notes ${row} }` },
    (fields, { who }) => {
      const side = number(fields.type) === provider ? 'provider' : 'customer'
      const matches = filters[text(fields.status)] ?? (() => true)
      const rows = appointments.rows.filter((order) => order.line === name && order[side] === who().id && matches(order.status))
      return paged(
        rows.map((order) => ({ ...order, ...show(order) })),
        fields,
      )
    },
  ),
  [time]: contract({ reads: 'id time time_a time_b' }, (fields, { who }) => {
    demand(fields, { time: '请选择日期', time_a: '请选择时间', time_b: '请选择时间' })
    // Either party may move the date until the visit starts. A caller who is not the customer is
    // taken for the provider, and own then refuses whoever is neither.
    const order = own(fields, who(), appointments.get(fields.id).customer === who().id ? customer : provider, Status.toStart)
    Object.assign(order, { day: text(fields.time), time_a: text(fields.time_a), time_b: text(fields.time_b) })
  }),
  [pay]: contract({ reads: 'id type pay_type' }, ({ id }, { who }) => prepare(orderOf(appointments.get(id)), who())),
  [steps.cancel]: move(customer, Status.toStart, Status.cancelled),
  [steps.confirmStart]: start(Status.toStart, Status.toConfirm, provider),
  [steps.start]: start(Status.toConfirm, Status.running, customer),
  [steps.end]: move(provider, Status.running, Status.toEnd),
  [steps.confirmEnd]: move(customer, Status.toEnd, Status.done),
})

export const endpoints: Handlers = {
  ...line(
    'jz',
    {
      cancel: 'api/jz/cancel_appointment',
      confirmStart: 'api/jz/confirm_start',
      confirmEnd: 'api/jz/confirm_end',
      start: 'api/jz/service_start',
      end: 'api/jz/service_end',
      list: 'api/jz/reservationMy',
      time: 'api/jz/reservationTimeEdit',
      pay: 'api/jz/YuYuePay',
    },
    ({ day }) => ({ time: day }),
    { page: 'total last_page', row: 'type time region list { images title fees mesure salary salary_min salary_max service_skills }' },
  ),
  ...line(
    'az',
    {
      cancel: 'api/az/cancel_appointment',
      confirmStart: 'api/az/confirm_start',
      confirmEnd: 'api/az/confirm_end',
      start: 'api/az/service_start',
      end: 'api/az/service_end',
      list: 'api/az/myYuYue',
      time: 'api/az/myYuYueTimeEdit',
      pay: 'api/wxpay/installYuYue',
    },
    ({ day, region }) => ({ time_name: day, region_name: region }),
    { page: 'last_page', row: 'time_name region_name list { images title fees mesure service_skills service_type }' },
  ),
}
