import { listingName, type ListingKind, type Rooms } from '@/records/listings'
import type { Route } from '@/routes'

/** The `type` of a favourite. Its numbers are not those of `ListingKind`. */
export const HouseFavouriteType = { sale: 1, newHome: 2, rental: 3, office: 4, shopTransfer: 5, layout: 6 } as const

export type Text = string | null
export type Value = string | number | null

/** A listing in a public list. Amounts arrive as decimal texts. */
export interface ListingRow extends Rooms {
  id: number
  /** May arrive as text, and not at all in lists of one kind. */
  type: ListingKind
  house_type_id_name?: Text
  rq_name?: Text
  title?: Text
  floorage?: Text
  region?: Text
  address?: Text
  /** URLs joined by commas; the first is the cover. */
  images?: Text
  /** The URL of the video. */
  indoor_images?: Text
  /** In 万. */
  price?: Text
  refer_unit_price?: Text
  rent?: Text
  rent_unit?: Text
  lease_type_name?: Text
  /** Of a new home: its project's layouts and areas. */
  all_house_type_name?: Text
  all_floorage_name?: Text
  point_name?: Text
  publish_type_name?: Text
  show_name?: Text
  contact_name?: Text
  nickname?: Text
  select_label?: Value
  weigh?: Value
}

/** The public details screen of each kind. */
export const publicScreens: Record<ListingKind, Route> = {
  1: '/pages/house/secondHand/details',
  2: '/pages/house/rentHouse/details',
  3: '/pages/house/newHouse/details',
  4: '/pages/house/storeTransfer/details',
}

const namedTypes = ['住宅', '别墅', '公寓', '车位', '厂房', '仓库', '土地', '商铺', '']
/** The name in cards, shares and map labels. A listing of an unknown property type has none. */
export const publicName = (row: ListingRow): string => (namedTypes.includes(row.house_type_id_name ?? '') ? listingName(row) : '')

/** Yuan per square metre, of a price in 万. */
export const getUnitPrice = ({ price, floorage }: { price?: Value; floorage?: Value }): number =>
  Number(price) && Number(floorage) ? Math.round((10_000 * Number(price)) / Number(floorage)) : 0
