import { shallowReactive } from 'vue'
import { api, beCurrent } from '@/api/client'
import type { DisplayPlan } from '@/api/types'

/** The display plans on sale for a listing, and whether they are offered at present. */
export function useListingPlans() {
  const plans = shallowReactive({ offered: false, displays: [] as DisplayPlan[], tops: [] as DisplayPlan[] })
  void beCurrent<{ show_top?: unknown }>('api/index/tem_hide').then(({ show_top }) => (plans.offered = Boolean(show_top)))
  void api.house.get_publish_config<DisplayPlan[]>({ type: 1 }).then((displays) => (plans.displays = displays))
  void api.house.get_publish_config<DisplayPlan[]>({ type: 2 }).then((tops) => (plans.tops = tops))
  return plans
}
