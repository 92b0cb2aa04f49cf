import type { CardContent } from '@/components/RecordCard.vue'
import { layoutText, listingName } from '@/records/listings'
import { ownerActions, stateOf, type Publication } from '@/records/publications'
import { getPrice, plainNumber, split } from '@/utils/text'
import type { ListingRow } from '../../parts/listings'
import { formRoute } from '../../release/parts/forms'

/** `PublicationRow`: a listing as its owner's list shows it. */
export interface OwnListing extends ListingRow, Publication {
  house_type_id: number
  is_entrust: number | string
  order_no?: string
}

/** A rejected one tells its reason instead of its state. */
const state = (row: OwnListing) => (row.status === 2 ? '' : stateOf(row))

const counts = ({ room, hall }: OwnListing) => layoutText({ room, hall })

export const ownCard = (row: OwnListing, sale: boolean): CardContent => ({
  picture: split(row.images)[0] ?? null,
  title: `${row.house_type_id_name} ${listingName(row)}`,
  lines: [[counts(row), row.floorage && `${plainNumber(row.floorage)}m²`].filter(Boolean).join(' 丨 '), row.region],
  tags: [state(row)],
  price: sale ? row.price && `${getPrice(row.price)}万` : row.rent && getPrice(row.rent) + (row.rent_unit ?? ''),
})

export const ownActions = ownerActions<OwnListing>({
  edit: ({ id, type, house_type_id, house_type_id_name }) => formRoute(type, { id: house_type_id, name: house_type_id_name }, id),
  withdraw: ({ id }) => ['api/fwfw/user_set_status', { house_id: id, status: 4 }],
  remove: ({ id }) => ['api/fwfw/user_del_house', { house_id: id }],
})
