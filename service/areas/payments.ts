/*
 * Endpoints that turn something payable into an order and pass it to `prepare` together with the
 * signed-in user. Orders are found by number, by id or by a subject string, while a deposit opens
 * its own order on the spot. The subject ties an order to what it pays for, so the code that opens
 * an order and the code that looks it up must spell it alike.
 */
import { contract } from '../contract'
import { credit, depositAmounts, depositOf } from '../deposits'
import { number, refuse, text, type Handlers } from '../endpoint'
import { byNumber, openOrder, orderFor, orders, prepare } from '../orders'

/** Payments of orders, whoever opened them. */

const releaseOrder = ({ id, type }: Record<string, unknown>) => orderFor(`release/${text(type)}/${text(id)}`)
// The subject equals what `releaseOrder` builds for type 1 and id 1, so that request finds this
// order.
openOrder({ uid: 1, title: '日常保洁上门 展示30天', money: '30.00', subject: 'release/1/1', paid: () => undefined })

export const endpoints: Handlers = {
  'api/wxpay/fwPay': contract({ reads: 'order_no type pay_type' }, ({ order_no }, { who }) => prepare(byNumber(order_no), who())),
  'api/wxpay/installPay': contract({ reads: 'order_no type' }, ({ order_no }, { who }) => prepare(byNumber(order_no), who())),
  'api/wxpay/hyUser': contract({ reads: 'id type' }, ({ id }, { who }) => prepare(orders.find(id), who())),

  'api/jz/releasePay': contract({ reads: 'id type pay_type' }, (fields, { who }) => prepare(releaseOrder(fields), who())),
  'api/jz/releasePayS': contract({ reads: 'id type pay_type', gives: 'title price' }, (fields) => {
    const { title, money } = releaseOrder(fields) ?? refuse('订单不存在')
    return { title, price: money }
  }),

  'api/wxpay/security_deposit_pay': contract({ reads: 'id type pay_type' }, ({ id, type }, { who }) => {
    const user = who()
    const money = depositAmounts[number(type)] ?? refuse('保证金类型错误')
    if (!number(id)) refuse('找不到记录')
    const subject = `deposit/${text(type)}/${text(id)}`
    // The deposit is credited in `paid`, not here, so an order that is opened but left unpaid adds
    // nothing.
    return prepare(openOrder({ uid: user.id, title: '服务保证金', money, subject, paid: () => credit(number(type), id) }), user)
  }),
  'api/jzs/lock_auth': contract({ reads: '' }, (_, { who }) =>
    who().memberships.length ? { id: who().id, ...depositOf(3, who().id) } : null,
  ),
}
