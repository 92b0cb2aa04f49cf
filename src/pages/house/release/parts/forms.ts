import { open } from '@/platform/screens'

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

/** Opens the form for a new publication, or for the stored one that `order` names. */
export function openForm(kind: unknown, type: { id: number; name?: string }, order?: number): void {
  const form = forms[type.id]?.[isSale(kind) ? 0 : 1]
  if (form) open(`/pages/house/release/${form}`, { id: type.id, name: type.name, ...(order !== undefined && { order, type: 'edit' }) })
}

/** Opens the choice of property types. */
export const openChooser = (kind: unknown) =>
  open('/pages/house/releaseHouse/hire', isSale(kind) ? { name: '我要卖房', type: PublicationKind.sale } : { name: '我要出租', type: PublicationKind.rental })
