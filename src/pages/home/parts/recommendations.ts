import type { CardContent } from '@/components/RecordCard.vue'
import { homeDetailsOf } from '@/records/kinds'
import { listingName } from '@/pages/house/parts/listings'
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

export interface KeepingRow {
  id: number
  industry: number
  images?: string
  select_label: number
  is_topping: number
  publisher_phone: string
  identity?: string | number
  publish_type?: string | number
  [fact: string]: unknown
}

const houseKinds: Record<number, { label: string; route: string; price: (row: HouseRow) => string }> = {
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

export const keepingRoute = ({ industry }: KeepingRow) => homeDetailsOf(industry)

export function keepingCard(row: KeepingRow): CardContent {
  const fact = (name: string, after = '') => (row[name] ? `${row[name]}${after}` : '')
  const facts = (...names: string[]) => names.map((name) => fact(name)).filter(Boolean).join(' ')
  const publisher = (value: unknown) => (value ? (Number(value) === 1 ? '公司' : '个人') : '')
  const card = {
    picture: split(row.images)[0],
    selected: row.select_label === 1 && '家政服务',
    top: row.is_topping > 0,
    title: fact('title'),
    tags: [publisher(row.identity)],
  }
  const service = [fact('service_type'), Number(row.security_deposit_balance) > 0 ? '已缴保证金' : '', publisher(row.publish_type)]
  const fee = (unit = '') => (row.fees ? `${Math.trunc(Number(row.fees))}元${unit && `/${unit}`}` : '')
  switch (row.industry) {
    case 8:
      return { ...card, tags: service, price: fee(fact('mesure')) }
    case 11:
      return { ...card, tags: service, lines: [fact('company_content')], price: fee() }
    case 12:
      return { ...card, tags: service, lines: [facts('service_skills', 'che_type')], price: fee(fact('mesure')) }
    case 9:
      return {
        ...card,
        title: fact('service_type'),
        lines: [facts('sex', 'jobtime', 'monthly_holiday'), fact('service_skills')],
        price: fact('price'),
      }
    case 10: {
      const from = split(fact('native_place'), '/')[0]
      return {
        ...card,
        title: fact('publisher_name'),
        lines: [[fact('age', '岁'), facts('experience', 'education'), from && `${from}人`].filter(Boolean).join(' '), fact('service_skills')],
        price: row.salary === '面议' ? '面议' : fact('salary', '/月'),
      }
    }
    case 13:
      return { ...card, lines: [fact('service_type'), fact('region')], price: fact('price') }
    default:
      return card
  }
}
