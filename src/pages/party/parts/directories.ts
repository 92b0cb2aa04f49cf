import { beCurrent, beCurrents } from '@/api/client'
import type { Endpoint } from '@/api/endpoints'
import type { Option } from '@/api/types'
import type { CardContent } from '@/components/RecordCard.vue'
import { once, type Options } from '@/components/options'
import type { FilterColumn } from '@/lists/filters'
import type { Route } from '@/routes'
import { getPrice, split } from '@/utils/text'

type Amount = string | number

/** Something that a merchant sells at a lower price. The directories call its name and pictures differently. */
export interface OfferRow {
  id: number
  h_name?: string
  a_title?: string
  title?: string
  images?: string[]
  a_images?: string[]
  info?: string
  x_price?: Amount
  y_price?: Amount
}
export const offerName = ({ h_name, a_title, title }: OfferRow): string => h_name ?? a_title ?? title ?? ''

/** An offer on its own screen. */
export interface Offer extends OfferRow {
  time_a?: string
  time_b?: string
  start_time?: string
  end_time?: string
  mobile?: string
  cang_status: number
  /** 0 while the user has not joined. */
  activity_status: number
}

export interface EvaluationRow {
  id?: number
  avatar?: string
  user?: { nickname?: string }
  evaluate_time: number
  evaluate_star_level: number
  evaluate_content: string
  evaluate_img?: string
}

/** A merchant as lists show it; `name` is the `title` in the other directory. */
export interface MerchantRow {
  id: number
  name?: string
  title?: string
  images?: string[] | null
  select_type?: Amount
  p_number?: Amount
  price?: Amount
  can_number?: Amount
  industry?: string
  tag_m?: string
  address?: string
  type?: string
  activity?: string
  mobile?: string
  activity_list?: OfferRow[]
}
export const merchantName = ({ name, title }: MerchantRow): string => name ?? title ?? ''

export interface Merchant extends MerchantRow {
  time_a?: string
  time_b?: string
  position?: string
  company_profile?: string
  main_services?: string
  cang_status: number
  recommend_list?: MerchantRow[]
  evaluate?: { total: number; data: EvaluationRow[] }
}

/** What tells one directory from the other. The parts beside this file draw both. */
export interface Directory {
  name: string
  calls: Record<'list' | 'merchant' | 'offer' | 'favourite' | 'join' | 'called', Endpoint>
  banner: Endpoint
  search: { key: string; hint: string }
  /** What stands beside the list. */
  trades: { key: string; options: Options }
  filters: readonly FilterColumn[]
  /** A region as this list asks for it. */
  region: (path: string) => string
  /** The staff who enter merchants. */
  staff: (region: string) => Promise<string>
  /** Its users evaluate the merchants. */
  rated: boolean
  /** The chosen merchants can be sent to a friend. */
  shared: boolean
  /** An offer's price in yuan. */
  price: (amount: Amount | undefined) => string
  /** Headings and notices, where they differ. */
  words: { about: string; address: string; dropped: string; merchantShare: string; offerShare: string }
  home: Route
  details: Route
  offer: Route
  offerQuery: (merchant: MerchantRow, offer: OfferRow) => Record<string, Amount>
  /** Where that query names the merchant. */
  merchantKey: string
  /** Whose id a favourite goes by that is marked on an offer's screen. */
  keeps: 'offer' | 'merchant'
}

/** Names that filters send as they are. */
const names = (url: Endpoint) => once(async () => (await beCurrents<Option[]>(url)).map(({ name }) => ({ id: name, name })))
const filtersOf = (
  first: [key: string, label: string, url: Endpoint],
  second: [key: string, label: string, url: Endpoint],
): FilterColumn[] => [
  { kind: 'region', key: 'city', title: '区域' },
  {
    kind: 'rows',
    title: '筛选',
    rows: [first, second].map(([key, label, url]) => ({ kind: 'chips', any: '不限', key, label, options: names(url), several: true })),
  },
]

const wholeYuan = (amount: Amount | undefined) => String(Math.trunc(Number(amount) || 0))

export const localLife: Directory = {
  name: '衣食住行',
  calls: {
    list: 'api/ch/eatList',
    merchant: 'api/ch/eatDetail',
    offer: 'api/ch/eatDetailH',
    favourite: 'api/ch/eatCang',
    join: 'api/ch/eatOrder',
    called: 'api/ch/eatMobileAdd',
  },
  banner: 'api/ch/banner',
  search: { key: 'name', hint: '店名称或地点名称' },
  trades: { key: 'industry', options: names('api/ch/eatIndustry') },
  filters: filtersOf(['tag_m', '标签', 'api/ch/eatTag'], ['time', '营业时间', 'api/ch/eatTime']),
  region: (path) => path,
  staff: (region) => beCurrent('api/ch/eatMobile', { region }),
  rated: true,
  shared: false,
  price: getPrice,
  words: {
    about: '商家介绍',
    address: '商家地址',
    dropped: '已取消收藏',
    merchantShare: '[衣食住行商家分享]',
    offerShare: '[衣食住行商家活动分享]',
  },
  home: '/pages/party/party',
  details: '/pages/party/details',
  offer: '/pages/party/activity',
  offerQuery: (merchant, { id }) => ({ id, list_id: merchant.id, name: merchantName(merchant) }),
  merchantKey: 'list_id',
  keeps: 'offer',
}

/** The same merchants, where another one recommends them. */
export const recommended: Directory = { ...localLife, price: wholeYuan, words: { ...localLife.words, merchantShare: '[衣食住行分享]' } }

export const homeBuilding: Directory = {
  name: '建材家居',
  calls: {
    list: 'api/zx/renovationList',
    merchant: 'api/zx/renovationDetail',
    offer: 'api/zx/renovationDetailH',
    favourite: 'api/zx/renovationCang',
    join: 'api/zx/renovationOrder',
    called: 'api/zx/renovationMobileAdd',
  },
  banner: 'api/zx/banner',
  search: { key: 'title', hint: '请输入关键字搜索' },
  trades: { key: 'type', options: names('api/zx/renovationType') },
  filters: filtersOf(['brand', '品牌', 'api/zx/renovationBrand'], ['activity', '活动', 'api/zx/renovationAc']),
  region: (path) => split(path, '/').pop() ?? '',
  staff: () => beCurrents('api/zx/renovationMobile'),
  rated: false,
  shared: true,
  price: wholeYuan,
  words: {
    about: '公司介绍',
    address: '公司地址',
    dropped: '取消成功',
    merchantShare: '[建材家居分享]',
    offerShare: '[建材家居-活动分享]',
  },
  home: '/pages/renovation/renovation',
  details: '/pages/renovation/details',
  offer: '/pages/renovation/activity_detail',
  offerQuery: (merchant, { id }) => ({ id, uid: merchant.id }),
  merchantKey: 'uid',
  keeps: 'merchant',
}

export const shortOfferName = (name: string): string => (name.length > 12 ? `${name.slice(0, 9)}...` : name)

/** The opening hours; one end may be unknown. */
export const hours = ({ time_a, time_b }: { time_a?: string; time_b?: string }): string => [time_a, time_b].filter(Boolean).join('-')

export const merchantCard = (row: MerchantRow): CardContent => ({
  picture: row.images?.[0] ?? null,
  selected: Number(row.select_type) === 1 && '衣食住行', // explains how merchants are chosen
  title: merchantName(row),
  lines: [[row.industry, row.tag_m].filter(Boolean).join('/') || row.type, row.address],
  tags: [row.activity],
  price: row.price ? `￥${row.price}/人` : undefined,
  priceNote: row.can_number === undefined ? undefined : `已有${row.can_number}人报名`,
})
