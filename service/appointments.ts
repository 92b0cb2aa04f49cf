import { keepingKinds } from './keeping/kinds'
import { days, now, Table } from './records'
import { refuse } from './endpoint'
import { districts } from './house/places'
import { installers, shownInstaller } from './install/listings'
import { openOrder } from './orders'
import { keeping } from './keeping/records'
import { shownRecord } from './keeping/shown'
import { Dice } from './random'

export const Status = { toPay: 0, toStart: 1, toConfirm: 2, running: 3, toEnd: 4, done: 5, cancelled: 6 } as const

/** A booked visit. It belongs to two people: who booked it, and whose service was booked. */
export interface Appointment {
  id: number
  /** jz housekeeping, az installation. */
  line: 'jz' | 'az'
  /** The booked kind of the housekeeping line. */
  type: number
  customer: number
  provider: number
  status: number
  /** 1 the customer broke the appointment, 2 the provider. */
  is_break: number
  break_notes: string
  day: string
  time_a: string
  time_b: string
  region: string[]
  address: string
  name: string
  mobile: string
  notes: string
  money: string
  /** The booked record, as lists show it. */
  list: Record<string, unknown>
}

export const appointments = new Table<Appointment>()

/** Books a visit, to be paid. */
export function book(booking: Omit<Appointment, 'id' | 'status' | 'is_break' | 'break_notes'>): Appointment {
  return appointments.add({ ...booking, status: Status.toPay, is_break: 0, break_notes: '' })
}

/** The order by which a booking is paid; it opens the way to the visit. */
export function orderOf(booking: Appointment) {
  if (booking.status !== Status.toPay) refuse('订单已支付，请勿重复支付')
  return openOrder({
    uid: booking.customer,
    title: String(booking.list.title ?? '预约服务'),
    money: booking.money,
    subject: `booking/${booking.id}`,
    paid: () => void (booking.status = Status.toStart),
  })
}

const kinds = ['cleaning', 'moving', 'worker', 'lock', 'job', 'recycling', 'nanny'] as const

for (let at = 46; at > 0; at--) {
  const dice = new Dice(at * 7)
  const line = at % 3 === 0 ? 'az' : 'jz'
  const kind = kinds[at % kinds.length]!
  const record = keeping[kind].get(at % 12 || 12)
  const [type, list] =
    line === 'jz' ? [keepingKinds[kind].contact, shownRecord(kind, record)] : [0, shownInstaller(installers.get((at % 12) + 1))]
  // Mostly the ordinary user books with the agent; now and then the other way round.
  const customer = at % 5 === 4 ? 2 : 1
  const hour = dice.roll(8, 17)
  const booking = book({
    line,
    type,
    customer,
    provider: 3 - customer,
    day: new Date((now() + days(dice.roll(2, 9))) * 1000).toISOString().slice(0, 10),
    time_a: `${String(hour).padStart(2, '0')}:00`,
    time_b: `${String(hour + 2).padStart(2, '0')}:00`,
    region: districts[at % districts.length]!.region.split('/'),
    address: `${dice.pick(['市桥路', '天河路', '江南大道', '中山五路'])}${dice.roll(1, 200)}号 ${dice.roll(2, 18)}楼`,
    name: customer === 1 ? '林晓禾' : '陈志远',
    mobile: `1380000000${customer}`,
    notes: dice.pick(['', '', '家里有猫，请轻敲门', '请带鞋套']),
    money: `${dice.roll(3, 20) * 10}.00`,
    list,
  })
  // One order of each line has nothing that an order may lack.
  if (at === 11 || at === 12) Object.assign(booking, { list: {}, region: null, address: null, notes: null })
  booking.status = at <= 6 ? Math.floor((at - 1) / 3) : at % 7
  if (booking.status === Status.cancelled && at % 2) booking.is_break = 1 + (at % 4 === 1 ? 1 : 0)
}
