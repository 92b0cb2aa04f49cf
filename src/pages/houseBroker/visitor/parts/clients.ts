import type { CardContent } from '@/components/RecordCard.vue'
import { wholeLayoutText } from '@/pages/house/parts/listings'
import { pick } from '@/platform/screens'
import { exactTimeText } from '@/utils/dates'
import { beside } from '@/utils/text'
import { poolBadge } from '../../parts/listings'

/** `ClientType` */
export const ClientType = { buyer: 1, renter: 2 } as const
export type ClientType = (typeof ClientType)[keyof typeof ClientType]

export type Value = string | number | null | undefined

/** What a client wants, as lists and letters show it. */
export interface ClientRow {
  id: number
  /** The first contact's name. */
  title: string
  visitor_type: ClientType
  status: number
  disc_type: number | string
  visitor_phone?: string
  /** In 万. */
  price_min?: Value
  price_max?: Value
  rent_min?: Value
  rent_max?: Value
  rent_unit?: string
  floorage_min?: Value
  floorage_max?: Value
  region?: string
  address?: string
  house_type_id: number | string
  house_type_id_name?: string
  room?: string
  hall?: string
  kitchen?: string
  toilet?: string
  balcony?: string
  take_look_num?: number
  followup_time_name?: string
  createtime: number
}

declare module '@/platform/events' {
  interface AppEvents {
    /** A client was picked. */
    key: ClientRow
  }
}

/** Lets the broker choose a client for a form. */
export async function pickClient(query: { type?: number | string } = {}) {
  const client = await pick<ClientRow>('/pages/houseBroker/RoomOk/visitor', query)
  return client && { id: client.id, name: client.title }
}

const whole = (value: Value): string => (Number(value) ? String(Math.trunc(Number(value))) : '')
export const rangeText = (min: Value, max: Value, unit = ''): string =>
  whole(min) || whole(max) ? `${whole(min)}-${whole(max)}${unit}` : '不限'

export const isBuyer = ({ visitor_type }: Pick<ClientRow, 'visitor_type'>): boolean => Number(visitor_type) === ClientType.buyer
export const budgetText = (client: ClientRow): string =>
  isBuyer(client) ? rangeText(client.price_min, client.price_max, '万') : rangeText(client.rent_min, client.rent_max, client.rent_unit)
export const areaText = ({ floorage_min, floorage_max }: ClientRow): string => rangeText(floorage_min, floorage_max, 'm²')

/** Only homes have rooms to count. */
export const isHome = (houseType: Value): boolean => [1, 2, 3].includes(Number(houseType))
export const roomsText = (client: ClientRow): string => (isHome(client.house_type_id) ? wholeLayoutText(client) : '')

export const clientCard = (client: ClientRow): CardContent => ({
  title: client.title,
  lines: [
    beside(client.house_type_id_name, roomsText(client), `面积 ${areaText(client)}`),
    beside(client.region || '不限位置', client.address),
    `${exactTimeText(client.createtime).slice(2)}录入`,
  ],
  tags: [poolBadge(client.disc_type), `${client.take_look_num ?? 0}次带看`, client.followup_time_name],
  price: budgetText(client),
})
