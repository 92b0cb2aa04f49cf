import type { CardContent } from '@/components/RecordCard.vue'
import type { ListEndpoint } from '@/lists/pagedList'
import { keepingKinds, favouriteKind } from '@/records/keepingKinds'
import { layoutText } from '@/records/listings'
import type { Route } from '@/routes'
import { asSent, getPrice, joined, listOf, split, txt } from '@/utils/text'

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
  url: ListEndpoint<Row>
  /** Kinds to choose from; the first is chosen at the start. */
  chips?: readonly { text: string; type: number }[]
  /** The `type` of the request without chips; absent in lines without kinds. */
  type?: number
  /** The `type` of a removal. */
  removal: number
  card(row: Row, chip: number): FavouriteCard
  /** The record behind the favourite; without an id it has been deleted, without a route it can't be opened. */
  details(row: Row): { id: number | null | undefined; route: Route | undefined }
}

/** `id` is the favourite's own; the record's id has another name in every line. */
export interface FavouriteRow {
  id: number
}

const numbered = (names: string, from: number) => names.split(' ').map((text, at) => ({ text, type: from + at }))
const first = (images: string | null | undefined): string | null => split(images)[0] ?? null

interface HouseRow extends FavouriteRow {
  detail_id?: number | null
  /** The kind of listing, numbered otherwise than the chips. */
  type?: number | null
  images?: string | null
  select_label?: number | null
  weigh?: number | null
  house_type_id_name?: string | null
  rq_name?: string | null
  title?: string | null
  room?: string | null
  hall?: string | null
  kitchen?: string | null
  toilet?: string | null
  region?: string | null
  price?: Amount | null
  rent?: Amount | null
  rent_unit?: string | null
  refer_total_price?: Amount | null
}

const rent = ({ rent, rent_unit }: HouseRow) => `${getPrice(rent)}${rent_unit ?? ''}`
const prices: Record<number, (row: HouseRow) => string> = {
  1: ({ price }) => `${getPrice(price)}万`,
  2: rent,
  3: ({ refer_total_price }) => `${getPrice(refer_total_price)}万`,
  4: rent,
}
const houseScreens: Record<number, Route> = {
  1: '/pages/house/secondHand/details',
  2: '/pages/house/rentHouse/details',
  3: '/pages/house/newHouse/details',
  4: '/pages/house/storeTransfer/details',
}

const houses: FavouriteTab<HouseRow> = {
  name: '房源',
  url: 'api/users/myUserCollectFang',
  chips: [...numbered('全部 二手房 新房 租房', 0), { text: '店铺转让', type: 5 }],
  removal: 2,
  card: (row) => ({
    picture: first(row.images),
    selected: Number(row.select_label) === 1 && '房屋',
    top: Number(row.weigh) > 0,
    title: asSent(row.rq_name || row.title),
    lines: [layoutText(row), asSent(row.region)],
    label: row.house_type_id_name || '店铺',
    price: prices[row.type ?? 0]?.(row),
  }),
  details: ({ detail_id, type }) => ({ id: type ? detail_id : undefined, route: houseScreens[type ?? 0] }),
}

interface MerchantRow extends FavouriteRow {
  list_id?: number | null
  images?: string[] | null
  select_type?: number | null
  name?: string | null
  p_number?: Amount | null
  price?: Amount | null
  can_number?: Amount | null
  industry?: string | null
  tag_m?: string | null
  address?: string | null
}

/** Only the badge of a house explains itself; the others are plain tags. */
const selection = ({ select_type }: { select_type?: number | null }): string => (Number(select_type) === 1 ? '甄选' : '')

const merchants: FavouriteTab<MerchantRow> = {
  name: '衣食住行',
  url: 'api/users/myUserCollectCh',
  removal: 1,
  card: (row) => ({
    picture: row.images?.[0] ?? null,
    title: asSent(row.name),
    rating: Number(row.p_number) || 0,
    lines: [joined('/', row.industry, row.tag_m), asSent(row.address)],
    tags: [selection(row), `已有${row.can_number ?? 0}人报名`],
    price: row.price ? `￥${row.price}/人` : '',
  }),
  details: ({ list_id }) => ({ id: list_id, route: '/pages/party/details' }),
}

interface JobRow extends FavouriteRow {
  detail_id?: number | null
  images?: string | null
  title?: string | null
  show_up?: string | null
  show_up_a?: string | null
  show_center?: string | null
  show_down?: string | null
}

const jobs: FavouriteTab<JobRow> = {
  name: '招聘求职',
  url: 'api/users/myUserCollectZpqz',
  chips: numbered('全部 普通工作 劳务市场', 0),
  removal: 2,
  card: (row) => ({
    picture: row.images ?? null,
    title: asSent(row.title || row.show_up),
    lines: [row.title && row.show_up, row.show_center, row.show_down].map(asSent),
    lineAside: asSent(row.show_up_a),
  }),
  details: ({ detail_id }) => ({ id: detail_id, route: '/pages/recruitment/careerDetails' }),
}

interface KeepingRow extends FavouriteRow {
  xinxi_id?: number | null
  type?: number | null
  images?: string[] | null
  title?: string | null
  service_type?: string | null
  service_skills?: string | null
  /** Jobs name two, joined by a hyphen. */
  fees?: string | null
  mesure?: string | null
  publish_type?: Amount | null
  publisher_phone?: string | null
}

/** The price line follows the chosen chip: 4 are companies, 5 jobs with their two wages. */
function fee({ fees, mesure }: KeepingRow, chip: number): string {
  if (chip === 5) return joined('/', fees ? split(fees, '-').map(getPrice).join(' - ') : ' - ', mesure)
  if (chip !== 1 && !fees) return ''
  return txt`${getPrice(fees)}${chip === 4 ? '' : '/'}${mesure}`
}

const keeping: FavouriteTab<KeepingRow> = {
  name: '家政服务',
  url: 'api/users/myUserCollectJz',
  chips: numbered('保洁清洗 搬家 服务培训 家政公司 家政工作', 1),
  removal: 4,
  card: (row, chip) => ({
    picture: row.images?.[0] ?? null,
    title: asSent(row.title),
    lines: [row.service_type, row.service_skills].map(asSent),
    tags: [Number(row.publish_type) ? (Number(row.publish_type) === 1 ? '公司' : '个人') : ''],
    price: fee(row, chip),
    phone: row.publisher_phone ?? '',
  }),
  details: ({ xinxi_id, type }) => {
    const kind = Number(type) <= 9 ? favouriteKind(type) : undefined
    return { id: xinxi_id, route: kind && keepingKinds[kind].details.route }
  },
}

interface RenovationRow extends FavouriteRow {
  zx_id?: number | null
  images?: string[] | null
  select_type?: number | null
  title?: string | null
  type?: string | null
  activity?: string | null
}

const renovation: FavouriteTab<RenovationRow> = {
  name: '建材家居',
  url: 'api/users/myUserCollectZx',
  type: 0,
  removal: 5,
  card: (row) => ({
    picture: row.images?.[0] ?? null,
    title: asSent(row.title),
    lines: [asSent(row.type)],
    tags: [selection(row)],
    price: asSent(row.activity),
  }),
  details: ({ zx_id }) => ({ id: zx_id, route: '/pages/renovation/details' }),
}

interface InstallRow extends FavouriteRow {
  az_id?: number | null
  image?: string | null
  title?: string | null
  industry?: string | null
  type?: string | null
  city?: string[] | null
  mobile?: string | null
}

const install: FavouriteTab<InstallRow> = {
  name: '安装维修',
  url: 'api/users/myUserCollectAz',
  type: 0,
  removal: 3,
  card: (row) => ({
    picture: first(row.image),
    title: asSent(row.title),
    lead: [row.industry, row.type],
    place: listOf(row.city).join('/'),
    phone: row.mobile ?? '',
  }),
  details: ({ az_id }) => ({ id: az_id, route: '/pages/install/install_detail' }),
}

export const favouriteTabs: readonly FavouriteTab[] = [houses, merchants, jobs, keeping, renovation, install]

/** A favourite whose record was deleted has neither an id nor a title. */
export function cardOf(tab: FavouriteTab, row: FavouriteRow, chip: number): FavouriteCard {
  const card = tab.card(row, chip)
  return card.title || tab.details(row).id ? card : { picture: null, title: '信息已删除' }
}
