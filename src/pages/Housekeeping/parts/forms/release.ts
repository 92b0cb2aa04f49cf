import { beCurrent } from '@/api/client'
import type { Endpoint } from '@/api/endpoints'
import type { DisplayPlan } from '@/api/types'
import { useEntrusting } from '@/forms/entrusting'
import { isEmptyOrZero } from '@/forms/form'
import { timeGap, useForSale, usePlans, usePresetPlan } from '@/forms/paidTime'
import type { FormRecord, Gap } from '@/forms/rows'
import { useSubmit } from '@/forms/submit'
import { emit } from '@/platform/events'
import { Failure } from '@/platform/failure'
import { pick, useScreen } from '@/platform/screens'
import { useLoaded } from '@/utils/loaded'
import { userRegion } from '@/utils/location'
import { usePayment, type PublishReply } from '@/utils/payment'
import { keepingKinds } from '@/records/keepingKinds'
import { side, useAskedForm, type AskedForm, type FormKind } from './asked'

type Id = number | string

/** What is sent: the fields that the screen itself works with, and those of the kind. */
export type ReleaseRecord = FormRecord & {
  is_entrust?: Id
  show_buy_id: Id
  /** 1 while a place on top is wanted. */
  is_topping: Id
  top_buy_id: Id
}

/** The form on which a customer publishes something, as data. */
export interface Release extends AskedForm<ReleaseRecord> {
  /** Always wanted, and asked for before anything else: field and words. */
  must?: Gap
  /** A company may look after it instead. */
  entrusts?: boolean
  /** The setting that tells how much such a provider deposits. */
  deposit?: 'security_deposit_bjqx' | 'security_deposit_bj'
  /** When a display plan has to be chosen. */
  plans?: 'always' | 'new'
  /** Over the plans, where the kind has words of its own. */
  planLabels?: { display: string; top: string }
  /** Said after publishing and after a change. */
  done?: [published: string, changed: string]
}

export const releaseCalls: Record<FormKind, { add: Endpoint; edit: Endpoint }> = {
  cleaning: { add: 'api/jz/cleanInfoAdd', edit: 'api/jz/cleanInfoEdit' },
  job: { add: 'api/jz/jobAdd', edit: 'api/jz/jobEdit' },
  worker: { add: 'api/jz/housekeepingUser', edit: 'api/jz/housekeepinguserEdit' },
  recycling: { add: 'api/jz/recoveryAdd', edit: 'api/jz/recoveryEdit' },
  moving: { add: 'api/jz/moveHouseAdd', edit: 'api/jz/movehouseEdit' },
}

/** The publishing form at work: adds a publication, or changes the one that the query names. */
export function useRelease(release: Release) {
  const { must } = release
  const { query, later, leave } = useScreen()
  const { name, details, release: kind } = keepingKinds[release.kind]

  const { form, adopt, sections } = useAskedForm(release, side.customer, {
    before: must && [(values) => (isEmptyOrZero(values[must.field]) ? must : undefined)],
    after: [planGap],
  })
  const { record } = form

  const stored = query.id ? useLoaded(load) : undefined
  if (!stored) void presetPlace()

  async function load(): Promise<{ status: number; reject?: string }> {
    const found = await beCurrent<{ id: number; status: number; reject?: string } | null>(details.url, { id: query.id })
    if (!found) throw new Failure('找不到这条信息')
    adopt(found)
    return found
  }

  /** A publication can be offered only where the service is open; its owner comes from anywhere. */
  async function presetPlace(): Promise<void> {
    const here = userRegion()
    if ('native_place' in record) record.native_place = here
    if (!here) return
    const open = await beCurrent<{ region: string }[]>('api/fwfw/get_house_open_region_road')
    if (open.some(({ region }) => region === here)) record.region ||= here
  }

  const forSale = useForSale(stored)
  const plans = usePlans((type) => beCurrent<DisplayPlan[]>('api/jz/getTopOrShowList', { type }))
  usePresetPlan(record, plans, forSale)
  const { entrusted, askingForCompany, ready, withoutCompany } = useEntrusting(form, () => forSale.value)
  function planGap(choice: ReleaseRecord): Gap | undefined {
    const wanted = release.plans === 'always' || (release.plans && !stored)
    return forSale.value && !entrusted() && wanted ? timeGap(choice, choice.is_topping) : undefined
  }

  const call = releaseCalls[release.kind][stored ? 'edit' : 'add']
  /** Whether a place on top is wanted travels as the kind keeps it, as a number or as text. */
  const sent = () => ({ ...record, ...(typeof release.record.is_topping === 'number' && { is_topping: Number(record.is_topping) }) })

  /** The companies' screen sends the form, and closes it when the service agrees. */
  async function chooseCompany(): Promise<void> {
    const outcome = await pick<'refused'>('/pages/Housekeeping/release/make/helpDomestic', { url: call, data: JSON.stringify(sent()) })
    if (outcome === 'refused') withoutCompany()
  }

  const { busy, submit } = useSubmit()
  const { payRelease } = usePayment()
  const publish = () =>
    submit({
      check: ready,
      mask: '提交中',
      send: () => beCurrent<PublishReply | null>(call, sent()),
      done: (release.done ?? ['发布成功', '修改成功'])[stored ? 1 : 0],
      after: (reply) => {
        emit('isGetList', 'housekeeping')
        const backUrl = `/pages/Housekeeping/release/myrelease?type=${kind}`
        if (stored || !payRelease(reply, kind, { kind: 'housekeeping', backUrl })) later(leave, 2000)
      },
    })

  return { name, form, sections, stored, forSale, plans, busy, publish, askingForCompany, withoutCompany, chooseCompany }
}
