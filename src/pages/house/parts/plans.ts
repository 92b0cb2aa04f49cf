import { api, beCurrent } from '@/api/client'
import type { DisplayPlan } from '@/api/types'
import { usePlans } from '@/forms/paidTime'

/** The display plans on sale for a listing, and whether they are offered at present. */
export function useListingPlans() {
  const plans = Object.assign(
    usePlans((type) => api.house.get_publish_config<DisplayPlan[]>({ type })),
    { offered: false },
  )
  void beCurrent<{ show_top?: unknown }>('api/index/tem_hide').then(({ show_top }) => (plans.offered = Boolean(show_top)))
  return plans
}
