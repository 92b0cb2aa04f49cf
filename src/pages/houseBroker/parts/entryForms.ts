import type { Target } from '@/platform/addresses'
import { ListingKind } from '@/records/listings'
import type { Route } from '@/routes'

/** The entry form of each property type. */
export const entryForms: Record<number, { tile: string; sale: Route; rental: Route; name?: string }> = {
  1: { tile: '普通住宅', sale: '/pages/houseBroker/source/addHouse', rental: '/pages/houseBroker/renting/addHouse', name: '住宅' },
  2: { tile: '别墅复式', sale: '/pages/houseBroker/source/Add/villa', rental: '/pages/houseBroker/renting/Add/villa' },
  3: { tile: '公寓', sale: '/pages/houseBroker/source/addHouse', rental: '/pages/houseBroker/renting/addHouse', name: '公寓' },
  4: { tile: '厂房', sale: '/pages/houseBroker/source/Add/workshop', rental: '/pages/houseBroker/renting/Add/workshop' },
  5: { tile: '仓库', sale: '/pages/houseBroker/source/Add/warehouse', rental: '/pages/houseBroker/renting/Add/warehouse' },
  6: { tile: '车位', sale: '/pages/houseBroker/source/Add/ParkingSpace', rental: '/pages/houseBroker/renting/Add/ParkingSpace' },
  7: { tile: '土地', sale: '/pages/houseBroker/source/Add/land', rental: '/pages/houseBroker/renting/Add/land' },
  8: { tile: '商铺', sale: '/pages/houseBroker/source/Add/shops', rental: '/pages/houseBroker/renting/Add/shops' },
}

/**
 * The form for a new listing, or with `id` for a stored one; `draft` says that a draft's screen lies
 * below, which a save leaves as well.
 */
export function entryRoute(
  kind: number | string,
  houseTypeId: number | string,
  query: { id?: number | string; draft?: 'draft' } = {},
): Target {
  const { sale, rental, name } = entryForms[Number(houseTypeId)]!
  return [Number(kind) === ListingKind.rental ? rental : sale, { ...query, name }]
}
