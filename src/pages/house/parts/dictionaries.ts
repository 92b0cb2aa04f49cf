import { api } from '@/api/client'
import type { Option } from '@/api/types'
import { once } from '@/components/options'
import { listOf } from '@/utils/text'

/** The choices of several dictionaries, by their type; fetched together when the first of them is shown. `resource` 2 is that of clients. */
export function dictionaries(types: readonly number[], resource = 1): (type: number) => () => Promise<Option[]> {
  const fetched = once(() => api.house.get_configtype_v2({ type_id: types.join(','), resource }))
  return (type) => async () => listOf(listOf(await fetched()).find(({ id }) => Number(id) === type)?.list)
}
