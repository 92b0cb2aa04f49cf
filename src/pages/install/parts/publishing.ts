import { beCurrent } from '@/api/client'
import { sameId } from '@/components/options'
import type { Id } from '@/forms/paidTime'
import type { FormRecord } from '@/forms/rows'
import { Failure } from '@/platform/failure'
import type { PublishReply } from '@/utils/payment'
import { noShop } from './form'

/** The form's record as it is saved: without a top plan that isn't wanted, and without the shop of a person. */
export const listingBody = (record: FormRecord): FormRecord => ({
  ...record,
  ...(sameId(record.is_topping, 0) && { top_buy_id: '' }),
  ...(sameId(record.identity, 2) && noShop),
})

/**
 * Returns the function that saves one form's listing. It resolves with the order that is due, if any, and whether
 * anything was sent. A listing is created once: after a cancelled payment an unchanged one pays the same order, a
 * changed one is saved as an edit, or refused if the service didn't name the new listing.
 */
export function listingSaver(): (body: FormRecord) => Promise<{ order?: string; sent: boolean }> {
  let created = false
  let id: unknown
  let unpaid: { order: string; text: string } | undefined

  async function create(body: FormRecord): Promise<string | undefined> {
    const reply = await beCurrent<PublishReply | null>('api/az/installAdd', body)
    created = true
    id = reply?.add
    if (reply?.order_no) return reply.order_no
    if (sameId(reply?.is_pay, 0)) return undefined // free
    throw new Failure('未能获取订单，请到我的发布中查看')
  }

  async function edit(body: FormRecord): Promise<string | undefined> {
    id ??= body.id
    if (!id) throw new Failure('信息已提交，请到我的发布中修改')
    const reply = await beCurrent<PublishReply | null>('api/az/installMyEdit', { ...body, id, identity: String(body.identity) })
    return (Number(reply?.is_pay) && reply?.order_no) || unpaid?.order
  }

  return async (body) => {
    const text = JSON.stringify(body)
    if (unpaid?.text === text) return { order: unpaid.order, sent: false }
    const order = await (body.id || created ? edit(body) : create(body))
    unpaid = order ? { order, text } : undefined
    return { order, sent: true }
  }
}

declare module '@/api/endpoints' {
  interface Replies {
    'api/az/installMyDetail': (FormRecord & { status: Id; identity: Id | null; is_topping: Id | null }) | null
  }
}
