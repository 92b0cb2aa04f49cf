import { asSent as text, beside, joined, perUnit, withUnit, type Sent } from '@/utils/text'

/** A message about a record of the back office, and what it shows of that record. */
export interface BrokerMessage {
  information_type: number
  information_id: number
  title: string | null
  createtime: number | string | null
  f_user_name?: string | null
  datas?: RecordSummary | null
}
export type RecordSummary = Sent<
  | 'type'
  | 'title'
  | 'name'
  | 'images'
  | 'room'
  | 'hall'
  | 'kitchen'
  | 'toilet'
  | 'balcony'
  | 'floorage'
  | 'price'
  | 'refer_total_price'
  | 'rent'
  | 'become_due'
  | 'service_type'
  | 'service_skills'
  | 'fees'
  | 'mesure'
  | 'region'
  | 'regionalism'
  | 'address'
  | 'sex'
  | 'age'
  | 'hun'
  | 'jobex'
  | 'recruit_company'
  | 'visitor_type'
  | 'content'
  | 'publisher_name'
  | 'publisher_phone'
>

/** The lists of the message centre, by the `type` of their screen. */
export const messageGroups = {
  1: { title: '到期提醒', url: 'api/Messages/msgBrokerDetail' },
  2: { title: '团队通知', url: 'api/Messages/msgBrokerDetail2' },
  3: { title: '我的通知', url: 'api/Messages/msgBrokerDetail3' },
} as const
export type MessageGroup = keyof typeof messageGroups

export interface MessageSummary {
  title: string
  lines?: string[]
  price?: string
  /** The record's remaining display time. */
  due?: string
}

/** The summary of a message's record; none for some kinds. */
export function summaryOf({ information_type, datas }: BrokerMessage, group: MessageGroup): MessageSummary | undefined {
  if (!datas) return undefined
  const code = Number(information_type)
  return group === 1 ? expiry(code, datas) : notice(code, datas, group)
}

/** Left out when there are none. */
const some = (count: unknown, unit: string) => (Number(count) > 0 ? `${count}${unit}` : '')

/** Left out when it is missing; 0 stands. */
const sent = (count: unknown, unit: string) => text(count) && text(count) + unit

const service = (d: RecordSummary) => [beside(perUnit(d.fees, d.mesure), d.service_type, d.service_skills), beside(d.region, d.regionalism)]

function expiry(code: number, d: RecordSummary): MessageSummary | undefined {
  const due = Number(d.become_due) > 0 ? `还剩${d.become_due}天到期` : '已到期'
  switch (code) {
    case 1: {
      const total = withUnit(d.refer_total_price, '万')
      const price = { 1: total, 2: withUnit(d.rent, '元'), 3: total }[Number(d.type)]
      return {
        title: text(d.name || d.title),
        lines: [joined('·', sent(d.room, '室') + sent(d.hall, '厅'), withUnit(d.floorage, '㎡'))],
        price,
        due,
      }
    }
    case 2:
    case 4:
    case 14:
    case 15:
      return { title: text(d.name), due }
    case 5:
      return { title: text(d.title), lines: service(d), due }
    case 3:
    case 8:
    case 9:
    case 10:
    case 11:
    case 12:
    case 13:
      return {
        title: text(d.title),
        lines: [`内容：${text(d.content)}`, `联系人：${text(d.publisher_name)}`, `联系电话：${text(d.publisher_phone)}`],
        due,
      }
    default:
      return undefined
  }
}

function notice(code: number, d: RecordSummary, group: MessageGroup): MessageSummary | undefined {
  const title = text(d.title)
  switch (code) {
    case 1: {
      const rented = [2, 4].includes(Number(d.type))
      return {
        title: text(d.name || d.title),
        lines: [beside(some(d.room, '室'), some(d.hall, '厅'), withUnit(d.floorage, '㎡'))],
        price: rented ? withUnit(d.rent, '元') : withUnit(d.price, '万'),
      }
    }
    case 2:
      return { title, lines: [beside(Number(d.type) === 1 ? '普通工作' : '劳务市场', d.name, d.recruit_company)] }
    case 4:
      return { title: text(d.name), lines: [beside(d.sex, withUnit(d.age, '岁'), d.hun)] }
    case 5:
      return { title, lines: service(d) }
    case 8:
    case 10:
      return { title, lines: [text(d.service_skills)] }
    case 9:
      return { title: text(d.service_skills) }
    case 11:
    case 12:
      return title ? { title, lines: [beside(d.service_type, d.service_skills)] } : undefined
    case 14:
      return { title: group === 2 ? text(d.name) : title, lines: [beside(some(d.jobex, '年'), withUnit(d.age, '岁'))] }
    case 15: {
      const rooms = beside(some(d.room, '室'), some(d.hall, '厅'), some(d.kitchen, '厨'), some(d.toilet, '卫'), some(d.balcony, '阳'))
      return { title, lines: [beside(Number(d.visitor_type) === 1 ? '求购' : '求租', rooms, d.region, d.address)] }
    }
    default:
      return undefined
  }
}
