import type { QueryInput } from '@/platform/screens'
import { ListingKind } from '../../house/parts/listings'

/** The entry form of each property type; sale and rental forms lie in folders of their own. */
export const entryForms: Record<number, { tile: string; form: string; name?: string }> = {
  1: { tile: '普通住宅', form: 'addHouse', name: '住宅' },
  2: { tile: '别墅复式', form: 'Add/villa' },
  3: { tile: '公寓', form: 'addHouse', name: '公寓' },
  4: { tile: '厂房', form: 'Add/workshop' },
  5: { tile: '仓库', form: 'Add/warehouse' },
  6: { tile: '车位', form: 'Add/ParkingSpace' },
  7: { tile: '土地', form: 'Add/land' },
  8: { tile: '商铺', form: 'Add/shops' },
}

/**
 * The form for a new listing, or with `id` for a stored one; `draft` says that a draft's screen lies
 * below, which a save leaves as well.
 */
export function entryRoute(
  kind: number | string,
  houseTypeId: number | string,
  query: { id?: number | string; draft?: 'draft' } = {},
): [route: string, query: QueryInput] {
  const { form, name } = entryForms[Number(houseTypeId)]!
  return [`/pages/houseBroker/${Number(kind) === ListingKind.rental ? 'renting' : 'source'}/${form}`, { ...query, name }]
}
