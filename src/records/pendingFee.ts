import { show } from '@/platform/notices'
import { open } from '@/platform/screens'
import { PayBusinessType, PayMethod, usePayment, type PaidRecord } from '@/utils/payment'

/** Pays what a stored publication still owes, from its owner's list. The list hears of it by `isGetList`. */
export function usePendingFee(kind: PaidRecord, reload: () => unknown, pay_type: number = PayBusinessType.house) {
  const { payOrder } = usePayment()
  return async (order_no: string | undefined): Promise<void> => {
    if (!order_no) return show('没有待付款的订单，请重新发布')
    const outcome = await payOrder('api/wxpay/fwPay', { order_no, type: PayMethod.wechat, pay_type })
    if (outcome === 'paid') open('/pageMy/pay/pay_success', { kind })
    else if (outcome) {
      show('支付失败')
      await reload()
    }
  }
}
