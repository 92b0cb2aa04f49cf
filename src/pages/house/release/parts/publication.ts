import type { PlanTerms } from '@/forms/paidTime'
import type { FormRecord, FormRow } from '@/forms/rows'
import { EntrustKind } from '../../parts/entrust'

type Id = number | string

/** The body of the request: the fields that the screen itself uses, and those of the property type. */
export type PublicationRecord = FormRecord & {
  house_type_id: Id
  region: string
  describe: string
  is_entrust: Id
  show_buy_id: Id
  top_buy_id: Id
  /** Set while a stored publication is edited. */
  house_id?: number
}

/** The description of one publishing form. */
export interface Publication {
  kind: keyof typeof ways
  /** The property type, in the bar. Left out where the form serves several and is told which. */
  what?: string
  /** The request body with its start values; some fields have no row. */
  record: PublicationRecord
  /** In the order of the screen, which is also the order of the checks. */
  rows: readonly FormRow[]
  /** The rules of the plans, if they differ from a marked heading and a free choice. */
  planTerms?: PlanTerms
  /** The entrust question opens as soon as 是否委托 is set, not only on 发布. */
  entrustsAtOnce?: boolean
  /** Milliseconds between 发布成功 and going back. */
  closesAfter?: number
}

/** The differences between sale and rental, on every form. */
export const ways = {
  sale: { add: 'add_selling_house', word: '出售', entrust: EntrustKind.sale, own: '/pages/house/myRelease/myRelease?type=1' },
  rental: { add: 'add_rent_house', word: '出租', entrust: EntrustKind.rental, own: '/pages/house/myRelease/myRelease?type=2' },
} as const
