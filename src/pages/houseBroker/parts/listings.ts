import type { CardContent } from '@/components/RecordCard.vue'
import { getUnitPrice, type ListingRow } from '@/pages/house/parts/listings'
import { layoutText, ListingKind, listingName } from '@/records/listings'
import { OwnershipTab } from '@/records/office/rights'
import type { Route } from '@/routes'
import { timeText } from '@/utils/dates'
import { getPrice, plainNumber, split } from '@/utils/text'

/** `ListingStatus`, as brokers call the states. */
export const statusNames = ['待付款', '审核中', '已驳回', '外网展示', '内网展示', '草稿', '无效']
export const ListingStatus = { public: 3, internal: 4, draft: 5, invalid: 6 } as const

/** `PoolType`: who of the company may work on a record. */
export const poolBadge = (disc_type: number | string | undefined): string => ['', '抢', '公', '私'][Number(disc_type)] ?? ''

/** `BrokerListingRow`: a listing in the lists of its company. */
export interface BrokerListingRow extends ListingRow {
  status: number
  disc_type: number | string
  floor?: string
  floor_number?: string
  road_id_name?: string
  renovation_name?: string
  transfer_type_name?: string
  transfer_industry_name?: string
  /** When somebody last wrote a follow-up, and how many days ago. */
  genjin_time?: number | string
  genjin_time_num?: number | string
  createtime: number
}

export const isPublic = ({ status }: Pick<BrokerListingRow, 'status'>): boolean => Number(status) === ListingStatus.public

declare module '@/platform/events' {
  interface AppEvents {
    /** A listing was picked. */
    fangy: BrokerListingRow
  }
}

export function brokerCard(row: BrokerListingRow): CardContent {
  const newHome = row.type === ListingKind.newHome
  const shop = row.type === ListingKind.shopTransfer
  const known = (value = '') => (value === '-' ? '' : value)
  const road = shop ? split(row.road_id_name, '/').pop() : row.road_id_name
  const area = newHome ? `建面${known(row.all_floorage_name)}` : `${plainNumber(row.floorage)}m²`
  const floor = !newHome && row.floor && `${row.floor}${row.floor_number ? `/${row.floor_number}` : ''}层`
  const fitted = [`${row.renovation_name ?? ''}${row.transfer_type_name ?? ''}`, row.transfer_industry_name].filter(Boolean).join(' ')
  const followed = row.genjin_time ? `${row.genjin_time_num}天未跟进` : '从未跟进'

  return {
    picture: row.indoor_images || split(row.images)[0] || null,
    video: row.indoor_images || undefined,
    label: row.house_type_id_name || undefined,
    title: `${listingName(row)} ${newHome ? known(row.all_house_type_name) : layoutText(row)}`.trim(),
    lines: [
      [area, road].filter(Boolean).join(' 丨 '),
      [fitted, floor].filter(Boolean).join(' 丨 '),
      `录入时间:${timeText(row.createtime)}`,
    ],
    tags: [poolBadge(row.disc_type), row.status === ListingStatus.internal && '内', !newHome && followed].map((tag) => tag || undefined),
    ...priceOf(row),
  }
}

/** What a listing costs, in the words of its kind. */
export function priceOf(row: BrokerListingRow): Pick<CardContent, 'price' | 'priceNote'> {
  if (row.type === ListingKind.newHome)
    return { price: Number(row.refer_unit_price) ? `${Math.floor(Number(row.refer_unit_price))}元/㎡` : '待定' }
  if (row.type === ListingKind.sale) return { price: `${row.price ? getPrice(row.price) : ''}万`, priceNote: `${getUnitPrice(row)}元/㎡` }
  return { price: getPrice(row.rent) + (row.rent_unit ?? '') }
}

const draftScreens: Partial<Record<ListingKind, Route>> = { 1: '/pages/houseBroker/source/draft', 2: '/pages/houseBroker/renting/draft' }
const screens: Record<ListingKind, Route> = {
  1: '/pages/houseBroker/source/details',
  2: '/pages/houseBroker/renting/details',
  3: '/pages/houseBroker/enjoy/details',
  4: '/pages/houseBroker/source/storeTransferMy',
}
/** The screen on which brokers work on a listing; drafts of sales and rentals have one of their own. */
export const brokerScreen = (kind: ListingKind, scope?: OwnershipTab): Route =>
  (scope === OwnershipTab.drafts && draftScreens[kind]) || screens[kind]

const notNewHomes = { kinds: [ListingKind.sale, ListingKind.rental, ListingKind.shopTransfer], refusal: '新房不可选' }
/** `PickerMode`: which kinds of listing a form takes. */
export const pickable: Record<string, { kinds: ListingKind[]; refusal: string }> = {
  confirmation: { kinds: [ListingKind.sale, ListingKind.rental], refusal: '仅可选择二手房或租房' },
  commission: notNewHomes,
  followUp: notNewHomes,
}
