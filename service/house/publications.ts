import type { DisplayPlan } from '@/api/types'
import { number, refuse } from '../endpoint'
import { openOrder } from '../orders'
import type { User } from '../users'
import { listings, type Listing } from './listings'

/** What owners do with their own listings, whatever they offer. */

/** Prices in yuan by the days that they buy. */
const plans = (from: number, prices: Record<number, number>): DisplayPlan[] =>
  Object.entries(prices).map(([day, money], at) => ({ id: from + at, day: Number(day), money: String(money) }))
export const displays = plans(1, { 7: 0, 30: 20, 90: 50, 180: 90 })
export const tops = plans(11, { 1: 10, 7: 50, 30: 150 })
const moneyFor = (plans: DisplayPlan[], id: unknown) => number(plans.find((one) => one.id === number(id))?.money)

/** Shows the listing, or first asks for the fee of its plans. A company takes care of the rest by itself. */
export function publish(listing: Listing, owner: User) {
  const money = number(listing.is_entrust) === 1 ? 0 : moneyFor(displays, listing.show_buy_id) + moneyFor(tops, listing.top_buy_id)
  const show = () => Object.assign(listing, { status: 3, weigh: number(listing.top_buy_id) ? 1 : 0 })
  if (!money) {
    show()
    return { is_pay: 0 }
  }
  return charge(listing, owner, money, show)
}

/** Holds the listing back until its fee is paid. */
export function charge(listing: Listing, owner: User, money: number, paid: () => void) {
  const { order_no } = openOrder({ uid: owner.id, title: '房源信息发布', money: money.toFixed(2), paid, subject: `house/${listing.id}` })
  Object.assign(listing, { status: 0, order_no })
  return { is_pay: 1, add: listing.id, order_no, pay_money: money.toFixed(2) }
}

export function own(id: unknown, owner: User): Listing {
  const listing = listings.get(id)
  return listing.uid === owner.id ? listing : refuse('只能管理自己发布的房源')
}
