import type { CardContent } from '@/components/RecordCard.vue'
import { homeCard, keepingCard as cardOf, type KeepingRow as AnyKeepingRow } from '@/pages/Housekeeping/parts/cards'
import { keepingBy, keepingKinds } from '@/records/keepingKinds'
import { listingName } from '@/records/listings'
import type { Route } from '@/routes'
import { getPrice, plainNumber, split } from '@/utils/text'

/** The rows of the three recommendation tabs, as far as their cards read them. */
export interface HouseRow {
  id: number
  type: number
  images: string
  house_type_id_name: string
  rq_name?: string
  title?: string
  room?: number
  hall?: number
  toilet?: number
  floorage: string | number
  price?: string
  rent?: string
  rent_unit?: string
  refer_unit_price?: string
}

/** `industry` tells its kind, and with it what a tap opens. */
export type KeepingRow = AnyKeepingRow & { industry: number }

const houseKinds: Record<number, { label: string; route: Route; price: (row: HouseRow) => string }> = {
  1: { label: '二手房', route: '/pages/house/secondHand/details', price: (row) => `${getPrice(row.price)}万` },
  2: { label: '租房', route: '/pages/house/rentHouse/details', price: (row) => getPrice(row.rent) + (row.rent_unit ?? '') },
  3: { label: '新房', route: '/pages/house/newHouse/details', price: (row) => `${getPrice(row.refer_unit_price)}元/㎡` },
  4: { label: '店铺转让', route: '/pages/house/storeTransfer/details', price: (row) => getPrice(row.rent) + (row.rent_unit ?? '') },
}

export const houseRoute = (row: HouseRow) => houseKinds[row.type]?.route

export function houseCard(row: HouseRow): CardContent {
  const count = (number: number | undefined, unit: string) => (Number(number) ? `${number}${unit}` : '')
  const layout = count(row.room, '室') + count(row.hall, '厅') + count(row.toilet, '卫')
  return {
    picture: split(row.images)[0] ?? null,
    label: houseKinds[row.type]?.label,
    title: listingName(row),
    lines: [`${layout}${Number(row.room) ? '·' : '建面'}${plainNumber(row.floorage)}m²`],
    tags: [row.house_type_id_name],
    price: houseKinds[row.type]?.price(row),
  }
}

const kindOf = ({ industry }: KeepingRow) => keepingBy('home', industry)

const lockFacts = ({ service_type, company_content, fees }: KeepingRow) => ({
  lines: [service_type, company_content].map((fact) => String(fact ?? '')),
  price: fees ? `${Math.trunc(Number(fees))}元` : '',
})

export function keepingRoute(row: KeepingRow): Route | undefined {
  const kind = kindOf(row)
  return kind && keepingKinds[kind].details.route
}

export function keepingCard(row: KeepingRow): CardContent {
  const kind = kindOf(row) ?? 'cleaning'
  if (kind === 'cleaning' || kind === 'moving') return homeCard(kind, row)
  return { ...cardOf(kind, row), ...(kind === 'lock' && lockFacts(row)) }
}
