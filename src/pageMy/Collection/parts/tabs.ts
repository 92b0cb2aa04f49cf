import type { Endpoint } from '@/api/endpoints'
import type { CardContent } from '@/components/RecordCard.vue'
import { publicScreens } from '@/pages/house/parts/listings'
import { keepingKinds, keptKind } from '@/records/keepingKinds'
import { layoutText } from '@/records/listings'
import type { Route } from '@/routes'
import { feeUnit, getPrice, split } from '@/utils/text'

type Amount = string | number

/** A favourite as a card shows it. */
export interface FavouriteCard extends CardContent {
  /** Of five stars. */
  rating?: number
  /** The number behind the telephone button; without the key there is no button. */
  phone?: string
}

/** One business line among the favourites. */
export interface FavouriteTab<Row = FavouriteRow> {
  name: string
  /** Where there is more to keep. */
  home: Route
  url: Endpoint
  /** Kinds to choose from; the first is chosen at the start. */
  chips?: readonly { text: string; type: number }[]
  /** What is sent when there are no chips; nothing where the line knows no kinds. */
  type?: number
  /** `FavouriteDeleteType` */
  removal: number
  card(row: Row, chip: number): FavouriteCard
  /** The record behind the favourite; without an id it has been deleted, without a route it can't be opened. */
  details(row: Row): { id: number | undefined; route: Route | undefined }
}

/** `id` is the favourite's own; the record's id has another name in every line. */
export interface FavouriteRow {
  id: number
}

const numbered = (names: string, from: number) => names.split(' ').map((text, at) => ({ text, type: from + at }))
const title = (...texts: (string | undefined)[]): string => texts.find(Boolean) ?? '信息已删除'
const first = (images: string | undefined): string | null => split(images)[0] ?? null
const joined = (separator: string, ...texts: (string | undefined)[]): string => texts.filter(Boolean).join(separator)

interface HouseRow extends FavouriteRow {
  detail_id?: number
  /** The kind of listing, numbered otherwise than the chips. */
  type?: number
  images?: string
  select_label?: number
  weigh?: number
  house_type_id_name?: string
  rq_name?: string
  title?: string
  room?: string
  hall?: string
  kitchen?: string
  toilet?: string
  region?: string
  price?: Amount
  rent?: Amount
  rent_unit?: string
  refer_total_price?: Amount
}

const rent = ({ rent, rent_unit }: HouseRow) => `${getPrice(rent)}${rent_unit ?? ''}`
const prices: Record<number, (row: HouseRow) => string> = {
  1: ({ price }) => `${getPrice(price)}万`,
  2: rent,
  3: ({ refer_total_price }) => `${getPrice(refer_total_price)}万`,
  4: rent,
}
/** Offices of the service hall stand among the listings, as kind 5. */
const houseScreens: Record<number, Route> = { ...publicScreens, 5: '/pages/house/ServiceHall/deleit' }

const houses: FavouriteTab<HouseRow> = {
  name: '房源',
  home: '/pages/house/house',
  url: 'api/users/myUserCollectFang',
  chips: [...numbered('全部 二手房 新房 租房', 0), { text: '店铺转让', type: 5 }],
  removal: 2,
  card: (row) => ({
    picture: first(row.images),
    selected: Number(row.select_label) === 1 && '房屋',
    top: Number(row.weigh) > 0,
    title: title(row.rq_name, row.title),
    lines: [layoutText(row), row.region],
    tags: [row.detail_id ? row.house_type_id_name || '店铺' : ''],
    price: prices[row.type ?? 0]?.(row),
  }),
  details: ({ detail_id, type }) => ({ id: type ? detail_id : undefined, route: houseScreens[type ?? 0] }),
}

interface MerchantRow extends FavouriteRow {
  list_id?: number
  images?: string[]
  select_type?: number
  name?: string
  p_number?: Amount
  price?: Amount
  can_number?: Amount
  industry?: string
  tag_m?: string
  address?: string
}

const merchants: FavouriteTab<MerchantRow> = {
  name: '衣食住行',
  home: '/pages/party/party',
  url: 'api/users/myUserCollectCh',
  removal: 1,
  card: (row) => ({
    picture: row.images?.[0] ?? null,
    selected: Number(row.select_type) === 1 && '衣食住行',
    title: title(row.name),
    rating: row.list_id ? Number(row.p_number) || 0 : undefined,
    lines: [joined('/', row.industry, row.tag_m), row.address],
    tags: [row.list_id ? `已有${row.can_number ?? 0}人报名` : ''],
    price: row.price ? `￥${row.price}/人` : '',
  }),
  details: ({ list_id }) => ({ id: list_id, route: '/pages/party/details' }),
}

interface JobRow extends FavouriteRow {
  detail_id?: number
  images?: string
  title?: string
  show_up?: string
  show_up_a?: string
  show_center?: string
  show_down?: string
}

const jobs: FavouriteTab<JobRow> = {
  name: '招聘求职',
  home: '/pages/recruitment/recruitment',
  url: 'api/users/myUserCollectZpqz',
  chips: numbered('全部 普通工作 劳务市场', 0),
  removal: 2,
  card: (row) => ({
    picture: row.images ?? null,
    title: title(row.title, row.show_up),
    lines: [row.title && row.show_up, row.show_center, row.show_down],
    price: row.show_up_a,
  }),
  details: ({ detail_id }) => ({ id: detail_id, route: '/pages/recruitment/careerDetails' }),
}

interface KeepingRow extends FavouriteRow {
  xinxi_id?: number
  /** `FavouriteType` */
  type?: number
  images?: string[]
  title?: string
  service_type?: string
  service_skills?: string
  /** Jobs name two, joined by a hyphen. */
  fees?: string
  mesure?: string
  publish_type?: Amount
  publisher_phone?: string
}

/** Jobs offer from one wage to another, companies a price without a unit of time. */
function fee({ fees, mesure }: KeepingRow, chip: number): string {
  const unit = mesure ?? ''
  if (chip === 5) return [...new Set(split(fees, '-').filter(Boolean).map(getPrice))].join(' - ') + (unit && `/${unit}`)
  if (chip !== 1 && !fees) return ''
  return getPrice(fees) + (chip === 4 ? unit : feeUnit(mesure))
}

const keeping: FavouriteTab<KeepingRow> = {
  name: '家政服务',
  home: '/pages/Housekeeping/Housekeeping',
  url: 'api/users/myUserCollectJz',
  chips: numbered('保洁清洗 搬家 服务培训 家政公司 家政工作', 1),
  removal: 4,
  card: (row, chip) => ({
    picture: row.images?.[0] ?? null,
    title: title(row.title),
    lines: [row.service_type === row.title ? '' : row.service_type, row.service_skills],
    tags: [Number(row.publish_type) ? (Number(row.publish_type) === 1 ? '公司' : '个人') : ''],
    price: row.xinxi_id ? fee(row, chip) : '',
    phone: row.publisher_phone ?? '',
  }),
  details: ({ xinxi_id, type }) => {
    const kind = keptKind(type)
    return { id: xinxi_id, route: kind && keepingKinds[kind].details.route }
  },
}

interface RenovationRow extends FavouriteRow {
  zx_id?: number
  images?: string[]
  select_type?: number
  title?: string
  type?: string
  activity?: string
}

const renovation: FavouriteTab<RenovationRow> = {
  name: '建材家居',
  home: '/pages/renovation/renovation',
  url: 'api/users/myUserCollectZx',
  type: 0,
  removal: 5,
  card: (row) => ({
    picture: row.images?.[0] ?? null,
    title: title(row.title),
    lines: [row.type],
    tags: [Number(row.select_type) === 1 ? '甄选' : ''],
    price: row.activity,
  }),
  details: ({ zx_id }) => ({ id: zx_id, route: '/pages/renovation/details' }),
}

interface InstallRow extends FavouriteRow {
  az_id?: number
  image?: string
  title?: string
  industry?: string
  type?: string
  city?: string[]
  mobile?: string
}

const install: FavouriteTab<InstallRow> = {
  name: '安装维修',
  home: '/pages/install/install',
  url: 'api/users/myUserCollectAz',
  type: 0,
  removal: 3,
  card: (row) => ({
    picture: first(row.image),
    title: title(row.title),
    lines: [(row.city ?? []).join('/')],
    tags: [row.industry, row.type],
    phone: row.mobile ?? '',
  }),
  details: ({ az_id }) => ({ id: az_id, route: '/pages/install/install_detail' }),
}

export const favouriteTabs: readonly FavouriteTab[] = [houses, merchants, jobs, keeping, renovation, install]
