import type { DisplayPlan } from '@/api/types'
import { number, refuse } from '../endpoint'
import { openOrder } from '../orders'
import type { User } from '../users'
import { listings, type Listing } from './listings'

/** What owners do with their own listings, whatever they offer. */

export const displays: DisplayPlan[] = [[1, 7, '0.00'], [2, 30, '20.00'], [3, 90, '50.00'], [4, 180, '90.00']].map(plan)
export const tops: DisplayPlan[] = [[11, 1, '10.00'], [12, 7, '50.00'], [13, 30, '150.00']].map(plan)
function plan([id, day, money]: (number | string)[]): DisplayPlan {
  return { id: Number(id), day: Number(day), money: String(money) }
}
const moneyFor = (plans: DisplayPlan[], id: unknown) => number(plans.find((one) => one.id === number(id))?.money)

/** Shows the listing, or first asks for the fee of its plans. A company takes care of the rest by itself. */
export function publish(listing: Listing, owner: User) {
  const money = number(listing.is_entrust) === 1 ? 0 : moneyFor(displays, listing.show_buy_id) + moneyFor(tops, listing.top_buy_id)
  const show = () => Object.assign(listing, { status: 3, weigh: number(listing.top_buy_id) ? 1 : 0 })
  if (!money) {
    show()
    return { is_pay: 0 }
  }
  const { order_no } = openOrder({ uid: owner.id, title: '房源信息发布', money: money.toFixed(2), paid: show, subject: `house/${listing.id}` })
  Object.assign(listing, { status: 0, order_no })
  return { is_pay: 1, add: listing.id, order_no, pay_money: money.toFixed(2) }
}

export function own(id: unknown, owner: User): Listing {
  const listing = listings.get(id)
  return listing.uid === owner.id ? listing : refuse('只能管理自己发布的房源')
}
