import type { CardContent } from '@/components/RecordCard.vue'
import { getPrice, plainNumber, split } from '@/utils/text'

/** `ListingKind`: what a listing offers. */
export const ListingKind = { sale: 1, rental: 2, newHome: 3, shopTransfer: 4 } as const
export type ListingKind = (typeof ListingKind)[keyof typeof ListingKind]

/** A listing as lists show it. Amounts arrive as decimal texts. */
export interface ListingRow {
  id: number
  type: ListingKind
  house_type_id_name: string
  rq_name: string
  title: string
  room?: string
  hall?: string
  kitchen?: string
  toilet?: string
  floorage: string
  region: string
  address: string
  images: string
  indoor_images: string
  price?: string
  refer_unit_price?: string
  rent?: string
  rent_unit?: string
  publish_type_name: string
  show_name: string
  select_label: number
  weigh: number
}

/** Homes and parking spaces go by their community, everything else by its own title. */
export const listingName = ({ house_type_id_name: type, rq_name, title }: Pick<ListingRow, 'house_type_id_name' | 'rq_name' | 'title'>): string =>
  ['住宅', '别墅', '公寓', '车位'].includes(type) ? rq_name : ['厂房', '仓库', '土地', '商铺'].includes(type) ? title : ''

export function layoutText(row: Pick<ListingRow, 'room' | 'hall' | 'kitchen' | 'toilet'>): string {
  const counts = [row.room, row.hall, row.kitchen, row.toilet]
  return counts.map((count, at) => (Number(count) ? `${count}${'室厅厨卫'[at]}` : '')).join('')
}

/** Yuan per square metre, of a price in 万. */
export const getUnitPrice = ({ price, floorage }: Pick<ListingRow, 'price' | 'floorage'>): number =>
  Number(price) && Number(floorage) ? Math.round((10_000 * Number(price)) / Number(floorage)) : 0

export const saleCard = (row: ListingRow): CardContent => ({
  picture: row.indoor_images || split(row.images)[0] || null,
  selected: row.select_label === 1 && '房屋',
  top: row.weigh > 0,
  title: `${listingName(row)} ${layoutText(row)}`.trim(),
  lines: [`${plainNumber(row.floorage)}m² 丨 ${row.region}`],
  tags: [row.house_type_id_name, `${row.publish_type_name}:${row.show_name}`],
  price: `${getPrice(row.price)}万`,
})
