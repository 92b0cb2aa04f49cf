import { ref, shallowRef } from 'vue'
import { api } from '@/api/client'
import type { Fields } from '@/api/request'
import type { Choice } from '@/lists/filters'
import { useLoaded } from '@/utils/loaded'
import type { HouseKind } from '../../parts/filters'
import { MapKind } from '../../parts/mapKinds'
import { earlyColumns, earlyFields } from './columns'

/** Tabs and filters of the two early maps. A tab reaches the service with the next filter choice. */
export function useEarlySearch() {
  const kind = ref<HouseKind>(MapKind.sale)
  const choice = ref<Choice>({})
  const columns = earlyColumns()
  const query = shallowRef<Fields>({ type: kind.value })
  const tree = useLoaded(() => api.house.map_find_house_get_message_all(query.value))

  function filter(choice: Choice): Promise<void> {
    query.value = { type: kind.value, ...earlyFields(columns, choice) }
    return tree.reload()
  }
  return { kind, choice, columns, query, tree, filter }
}
