import { randomUUID } from 'node:crypto'
import type { WxPayOrderInfo } from '@/platform/wechat'
import { refuse, text } from './endpoint'
import { now, Table } from './records'
import type { User } from './users'

/** What a user owes. It is paid once, however often the payment was tried. */
export interface Order {
  id: number
  order_no: string
  uid: number
  title: string
  /** In yuan, as records carry it: 30.00 */
  money: string
  /** Moves the record that was paid for. */
  paid: () => void
  /** The record that it is for, where callers pay by record: `booking/jz/12`. */
  subject?: string
  paytime: number
  createtime: number
}

export const orders = new Table<Order>()
/** The order behind each prepared payment. */
const prepared = new Map<string, Order>()

/** Opens an order; `order_no` goes into the reply that asks for the fee. A record has one open order at most. */
export function openOrder(order: Pick<Order, 'uid' | 'title' | 'money' | 'paid' | 'subject'>): Order {
  const open = order.subject === undefined ? undefined : orderFor(order.subject)
  if (open && !open.paytime) return Object.assign(open, order)
  return orders.add({ ...order, order_no: `D${now()}${String(orders.rows.length + 1).padStart(5, '0')}`, paytime: 0, createtime: now() })
}

/** The latest order of a record. */
export const orderFor = (subject: string): Order | undefined => orders.rows.find((order) => order.subject === subject)

export const byNumber = (orderNo: unknown): Order | undefined => orders.rows.find((order) => order.order_no === text(orderNo))

/** What WeChat needs for the payment of an order. Refuses a paid one, and anybody else's. */
export function prepare(order: Order | undefined, payer: User): WxPayOrderInfo {
  if (!order || order.uid !== payer.id) refuse('订单不存在')
  if (order.paytime) refuse('订单已支付，请勿重复支付')
  const prepayid = `wx${randomUUID().replaceAll('-', '')}`
  prepared.set(prepayid, order)
  return {
    appid: 'wx-stand-in',
    partnerid: '1900000109',
    prepayid,
    package: 'Sign=WXPay',
    noncestr: prepayid.slice(-16),
    timestamp: String(now()),
    sign: 'stand-in',
  }
}

/** WeChat took the money: the order is done, and what it was for moves on. False when it was done before. */
export function settle(prepayid: string): boolean {
  const order = prepared.get(prepayid)
  if (!order || order.paytime) return false
  order.paytime = now()
  order.paid()
  return true
}
