import { open, type QueryInput } from '@/platform/screens'

/** What the owner does with a home: 1 sells it, anything else lets it. */
export const PublicationKind = { sale: 1, rental: 2 } as const
export const isSale = (kind: unknown): boolean => Number(kind) === PublicationKind.sale

/** The publishing form of each property type, for sale and to let. */
const forms: Record<number, [sale: string, rental: string]> = {
  1: ['secondHandhousing', 'hirHousinge'],
  2: ['secondHandVilla', 'hirVilla'],
  3: ['secondHandhousing', 'hirHousinge'],
  4: ['secondHandWorkshop', 'hirWorkshop'],
  5: ['secondHandWarehouse', 'hirWarehouse'],
  6: ['secondHandLandvehicle', 'hirLandvehicle'],
  7: ['secondHandLand', 'hirLand'],
  8: ['secondHandShops', 'hirShops'],
}

/** The form for a new publication, or for the stored one that `order` names. A type that nobody knows yet has none. */
export const formRoute = (
  kind: unknown,
  { id, name }: { id: number; name: string },
  order?: number,
): [route: string, query: QueryInput] => [
  `/pages/house/release/${forms[id]?.[isSale(kind) ? 0 : 1]}`,
  // Two types share a form, which asks for the name.
  { id, ...([1, 3].includes(id) && { name }), ...(order !== undefined && { order, type: 'edit' }) },
]

/** Opens the choice of property types. */
export const openChooser = (kind: unknown) =>
  open(
    '/pages/house/releaseHouse/hire',
    isSale(kind) ? { name: '我要卖房', type: PublicationKind.sale } : { name: '我要出租', type: PublicationKind.rental },
  )
