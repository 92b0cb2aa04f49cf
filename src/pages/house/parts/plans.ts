import { computed, reactive, toRefs } from 'vue'
import { api, beCurrent } from '@/api/client'
import { usePlans, type Plans } from '@/forms/paidTime'
import { useLoaded } from '@/utils/loaded'

/** The plans on sale for a listing, and whether they are offered at present. */
export function useListingPlans(): Plans {
  const switched = useLoaded(() => beCurrent<{ show_top?: unknown } | null>('api/index/tem_hide'))
  const plans = usePlans((type) => api.house.get_publish_config({ type }))
  return reactive({
    ...toRefs(plans),
    offered: computed(() => Boolean(switched.data?.show_top)),
    unknown: computed(() => (switched.failure ? switched : undefined)),
  })
}
