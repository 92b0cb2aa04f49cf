import { ref, watch } from 'vue'
import { api } from '@/api/client'
import { useEntrusting } from '@/forms/entrusting'
import { useForm } from '@/forms/form'
import { timeGap, useForSale, usePresetPlan } from '@/forms/paidTime'
import type { Gap } from '@/forms/rows'
import { useSubmit } from '@/forms/submit'
import { emit } from '@/platform/events'
import { show } from '@/platform/notices'
import { useScreen } from '@/platform/screens'
import { useLoaded } from '@/utils/loaded'
import { userRegion } from '@/utils/location'
import { PayBusinessType, usePayment, type PublishReply } from '@/utils/payment'
import { useListingPlans } from '../../parts/plans'
import { ways, type Publication } from './publication'

interface StoredListing {
  id: number
  status: number
  reject?: string
  top_buy_id?: number | string | null
  detail?: { describe?: string | null; furniture_appliances?: string; furniture_appliances_name?: string } | null
}

/** The publishing form at work: adds a listing, or changes the one that the query names. */
export function usePublishing(publication: Publication) {
  const { query, setTitle, later, leave } = useScreen()

  const way = ways[publication.kind]
  const what = publication.what ?? query.name ?? ''
  setTitle(what + way.word)

  const form = useForm({ ...publication, checks: [...publication.rows.map(({ field }) => field), planGap] })
  const { record } = form

  record.house_type_id = query.id ?? ''
  const listing = query.type === 'edit' ? useLoaded(load) : undefined
  if (!listing) record.region = userRegion()

  async function load(): Promise<StoredListing> {
    const stored = await api.house.get_house_detail<StoredListing>({ id: query.order })
    const { describe, ...furniture } = stored.detail ?? {}
    form.fill(stored)
    record.house_id = stored.id
    record.describe = describe ?? ''
    if (publication.kind === 'rental' && furniture.furniture_appliances !== undefined) {
      record.furniture_appliances = furniture.furniture_appliances
      form.names.furniture_appliances_name = furniture.furniture_appliances_name ?? ''
    }
    topped.value = Number(stored.top_buy_id) ? '1' : '0'
    return stored
  }

  const forSale = useForSale(listing)
  const plans = useListingPlans()
  const topped = ref<number | string>('0')
  usePresetPlan(record, plans, forSale)
  function planGap(): Gap | undefined {
    return listing || entrusted() || !plans.offered ? undefined : timeGap(record, topped.value)
  }

  const { entrusted, askingForCompany, ready, withoutCompany: decline } = useEntrusting(form)
  if (publication.entrustsAtOnce) watch(entrusted, (chosen) => (askingForCompany.value = chosen))
  function withoutCompany(): void {
    decline()
    lastTap = 0
  }

  const { busy, submit } = useSubmit()
  const { payPublication } = usePayment()
  const pay = (reply: PublishReply | null) => payPublication(reply, PayBusinessType.house, { kind: 'house', backUrl: way.own })

  let lastTap = 0
  function publish(): void {
    if (Date.now() - lastTap < 2000) return
    lastTap = Date.now()
    void submit({
      check: ready,
      mask: '提交中',
      send: () => api.house[listing ? 'user_edit_house' : way.add]<PublishReply | null>({ ...record }),
      after: (reply) => {
        emit('isGetList', 'house')
        if (listing) changed(reply)
        else published(reply)
      },
    })
  }

  function published(reply: PublishReply | null): void {
    if (pay(reply)) return
    show('发布成功')
    later(leave, publication.closesAfter ?? 3000)
  }

  function changed(reply: PublishReply | null): void {
    show('修改成功')
    later(() => (reply?.order_no && pay(reply)) || leave(), 1000)
  }

  return { what, way, form, listing, forSale, plans, topped, askingForCompany, withoutCompany, busy, publish }
}
