import type { Endpoint } from '../endpoint'
import { byNumber, orders, prepare } from '../orders'

/** Payments of orders that other areas have opened. */
export const endpoints: Record<string, Endpoint> = {
  'api/wxpay/fwPay': ({ order_no }, { who }) => prepare(byNumber(order_no), who()),
  'api/wxpay/installPay': ({ order_no }, { who }) => prepare(byNumber(order_no), who()),
  'api/wxpay/hyUser': ({ id }, { who }) => prepare(orders.find(id), who()),
}
