import type { Target } from '@/platform/addresses'
import { open } from '@/platform/screens'
import type { Route } from '@/routes'

/** The owner's offer: 1 sale, anything else rental. */
export const PublicationKind = { sale: 1, rental: 2 } as const
export const isSale = (kind: unknown): boolean => Number(kind) === PublicationKind.sale

/** The publishing form of each property type, for sale and to let. */
const forms: Record<number, [sale: Route, rental: Route]> = {
  1: ['/pages/house/release/secondHandhousing', '/pages/house/release/hirHousinge'],
  2: ['/pages/house/release/secondHandVilla', '/pages/house/release/hirVilla'],
  3: ['/pages/house/release/secondHandhousing', '/pages/house/release/hirHousinge'],
  4: ['/pages/house/release/secondHandWorkshop', '/pages/house/release/hirWorkshop'],
  5: ['/pages/house/release/secondHandWarehouse', '/pages/house/release/hirWarehouse'],
  6: ['/pages/house/release/secondHandLandvehicle', '/pages/house/release/hirLandvehicle'],
  7: ['/pages/house/release/secondHandLand', '/pages/house/release/hirLand'],
  8: ['/pages/house/release/secondHandShops', '/pages/house/release/hirShops'],
}

/** The form for a new publication, or for the stored one that `order` names. An unknown type has no route. */
export const formRoute = (kind: unknown, { id, name }: { id: number; name: string }, order?: number): Target => [
  forms[id]?.[isSale(kind) ? 0 : 1] as Route,
  // 住宅 and 公寓 share a form, which takes its title from `name`.
  { id, ...([1, 3].includes(Number(id)) && { name }), ...(order !== undefined && { order, type: 'edit' }) },
]

/** Opens the choice of property types. */
export const openChooser = (kind: unknown) =>
  open(
    '/pages/house/releaseHouse/hire',
    isSale(kind) ? { name: '我要卖房', type: PublicationKind.sale } : { name: '我要出租', type: PublicationKind.rental },
  )
