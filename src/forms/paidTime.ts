import { computed, shallowReactive, watchEffect, type ComputedRef } from 'vue'
import { tell } from '@/api/request'
import type { DisplayPlan } from '@/api/types'
import { sameId } from '@/components/options'
import { isEmptyOrZero } from './form'
import type { Gap } from './rows'

export type Id = number | string
export interface Plans {
  displays: DisplayPlan[]
  tops: DisplayPlan[]
  /** False while a line sells none. */
  offered?: boolean
  /** Asks again for what did not come. */
  retry?: () => void
}
/** What a publication says of it. */
export interface Offer {
  is_entrust?: Id
  show_buy_id: Id
  top_buy_id: Id
}

/** What a line sells with a publication: the time that it is shown (1), and that on top of the lists (2). */
export function usePlans(find: (type: 1 | 2) => Promise<DisplayPlan[]>): Plans {
  const plans = shallowReactive<Plans>({ displays: [], tops: [] })
  async function load(): Promise<void> {
    plans.retry = undefined
    try {
      ;[plans.displays, plans.tops] = await Promise.all([find(1), find(2)])
    } catch (cause) {
      plans.retry = load
      tell(cause)
    }
  }
  void load()
  return plans
}

/** Time is for sale, and a company can be chosen, for what is new, isn't shown or is under review. */
export const useForSale = (stored?: { data?: { status: Id } }): ComputedRef<boolean> =>
  computed(() => !stored || [0, 4].includes(Number(stored.data?.status)))

/** The first time on sale is chosen from the start. */
export function usePresetPlan(record: { show_buy_id: Id }, plans: Plans, forSale: ComputedRef<boolean>): void {
  watchEffect(() => {
    const first = plans.displays[0]
    if (first && forSale.value && isEmptyOrZero(record.show_buy_id)) record.show_buy_id = first.id
  })
}

export function timeGap({ show_buy_id, top_buy_id }: Offer, topped: Id): Gap | undefined {
  if (isEmptyOrZero(show_buy_id)) return { field: 'show_buy_id', message: '请选择信息显示时长' }
  return sameId(topped, 1) && isEmptyOrZero(top_buy_id) ? { field: 'top_buy_id', message: '请选择置顶时长' } : undefined
}
