import { days, now, Table } from './records'
import { refuse } from './endpoint'
import { districts } from './house/places'
import { openOrder } from './orders'
import { pictures } from './pictures'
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

const kinds: [number, Record<string, unknown>][] = [
  [1, { title: '日常保洁上门 两小时起', fees: '60.00', mesure: '小时', service_skills: '日常保洁 擦玻璃 厨房去油' }],
  [7, { title: '居民搬家 4.2米厢货', fees: '380.00', mesure: '车', service_skills: '拆装家具 打包 短途长途' }],
  [4, { title: '李阿姨 住家保姆', salary: '6500元/月', service_skills: '做饭 保洁 带娃' }],
  [5, { title: '开锁换锁 公安备案', fees: '99.50', mesure: '次', service_skills: '开锁 换C级锁芯 智能锁安装' }],
  [2, { title: '找钟点工 每周三次', salary_min: '3000.00', salary_max: '5000.00', service_skills: '做饭 打扫' }],
  [8, { title: '旧家电旧家具回收', service_skills: '空调 冰箱 洗衣机' }],
  [9, { title: '王阿姨 金牌月嫂', service_skills: '月子餐 新生儿护理' }],
]
const repairs = [
  { title: '空调安装移机', service_type: '家电安装', fees: '180.00', mesure: '台', service_skills: '挂机 柜机 加氟' },
  { title: '水管漏水维修', service_type: '水电维修', fees: '80.00', mesure: '次', service_skills: '换阀门 疏通 测漏' },
  { title: '吊灯安装 全屋灯具', service_type: '灯具安装', fees: '50.00', mesure: '盏', service_skills: '吸顶灯 吊灯 线路检测' },
]

for (let at = 46; at > 0; at--) {
  const dice = new Dice(at * 7)
  const line = at % 3 === 0 ? 'az' : 'jz'
  const [type, list] = line === 'jz' ? kinds[at % kinds.length]! : [0, repairs[at % repairs.length]!]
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
    list: { ...list, images: pictures('work', at, 2) },
  })
  booking.status = at <= 6 ? Math.floor((at - 1) / 3) : at % 7
  if (booking.status === Status.cancelled && at % 2) booking.is_break = 1 + (at % 4 === 1 ? 1 : 0)
}
