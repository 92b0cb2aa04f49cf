import type { CardContent } from '@/components/RecordCard.vue'
import type { ListEndpoint } from '@/lists/pagedList'
import { keepingBy, keepingKinds, type KeepingName } from '@/records/keepingKinds'
import type { Route } from '@/routes'
import { asSent, beside, getPrice, joined, perUnit, split, txt, wholePart, withUnit, type Sent } from '@/utils/text'

type HouseRow = Sent<
  | 'type'
  | 'images'
  | 'house_type_id_name'
  | 'rq_name'
  | 'title'
  | 'room'
  | 'hall'
  | 'toilet'
  | 'floorage'
  | 'price'
  | 'rent'
  | 'rent_unit'
  | 'refer_unit_price'
>
type JobRow = Sent<
  | 'company_images'
  | 'select_label'
  | 'weigh'
  | 'title'
  | 'jobtype_id'
  | 'salary'
  | 'education'
  | 'experience'
  | 'address'
  | 'store_type'
  | 'company_name'
>
type KeepingRow = Sent<
  | 'industry'
  | 'images'
  | 'select_label'
  | 'is_topping'
  | 'title'
  | 'service_type'
  | 'service_skills'
  | 'security_deposit_balance'
  | 'che_type'
  | 'company_content'
  | 'fees'
  | 'mesure'
  | 'publish_type'
  | 'identity'
  | 'sex'
  | 'jobtime'
  | 'monthly_holiday'
  | 'price'
  | 'publisher_name'
  | 'publisher_phone'
  | 'age'
  | 'salary'
  | 'experience'
  | 'education'
  | 'native_place'
  | 'region'
>
export type Recommendation = { id: number } & HouseRow & JobRow & KeepingRow

export interface RecommendationTab {
  label: string
  url: ListEndpoint<Recommendation>
  card: (row: Recommendation) => CardContent
  route: (row: Recommendation) => Route | undefined
  /** The number behind the card's phone icon; undefined for a card without one. */
  phone?: (row: Recommendation) => string | undefined
}

const cover = ({ images }: Sent<'images'>) => split(asSent(images))[0] ?? null

// Houses

const rent = (row: HouseRow) => txt`${getPrice(row.rent)}${row.rent_unit}`
const houseKinds: Partial<Record<number, { label: string; route: Route; price: (row: HouseRow) => string }>> = {
  1: { label: '二手房', route: '/pages/house/secondHand/details', price: (row) => `${getPrice(row.price)}万` },
  2: { label: '租房', route: '/pages/house/rentHouse/details', price: rent },
  3: { label: '新房', route: '/pages/house/newHouse/details', price: (row) => `${getPrice(row.refer_unit_price)}元/㎡` },
  4: { label: '店铺转让', route: '/pages/house/storeTransfer/details', price: rent },
}

function houseTitle({ house_type_id_name, rq_name, title }: HouseRow): string {
  const among = (names: string) => names.split(' ').includes(asSent(house_type_id_name))
  return asSent(among('住宅 别墅 公寓 车位') ? rq_name : among('厂房 仓库 土地 商铺') ? title : '')
}

function houseCard(row: HouseRow): CardContent {
  const kind = houseKinds[Number(row.type)]
  const layout = withUnit(Number(row.room), '室') + withUnit(Number(row.hall), '厅') + withUnit(Number(row.toilet), '卫')
  return {
    picture: cover(row),
    label: kind?.label,
    title: houseTitle(row),
    lines: [txt`${layout}${Number(row.room) ? '·' : '建面'}${parseFloat(asSent(row.floorage))}m²`],
    tags: [asSent(row.house_type_id_name)],
    price: kind?.price(row),
  }
}

// Jobs

const unlimited = (what: string, value: JobRow['education']) => (value === '不限' ? what + value : value)

const jobCard = (row: JobRow): CardContent => ({
  picture: asSent(row.company_images),
  selected: Number(row.select_label) > 0 && '招聘求职',
  top: Number(row.weigh) > 0,
  title: asSent(row.title),
  lines: [joined(' ', unlimited('学历', row.education), unlimited('经验', row.experience)), asSent(row.address)],
  tags: [['', '经纪人', '个人'][Number(row.store_type)], asSent(row.company_name)],
  price: row.salary === '不限' ? '面议' : asSent(row.salary),
  priceNote: asSent(row.jobtype_id),
})

// Housekeeping

const publisher = (code: KeepingRow['identity']) => (!code ? '' : Number(code) === 1 ? '公司' : '个人')

const service = (row: KeepingRow, line: string, unit?: KeepingRow['mesure']): CardContent => ({
  title: asSent(row.title),
  lines: [asSent(row.service_type), line],
  tags: [Number(row.security_deposit_balance) > 0 ? '已缴保证金' : '', publisher(row.publish_type)],
  price: perUnit(wholePart(row.fees), unit, '元'),
})

const keepingCards: Partial<Record<KeepingName, (row: KeepingRow) => CardContent>> = {
  cleaning: (row) => service(row, '', row.mesure),
  lock: (row) => service(row, asSent(row.company_content)),
  moving: (row) => service(row, joined(' ', row.service_skills, row.che_type), row.mesure),
  job: (row) => ({
    title: asSent(row.service_type),
    lines: [beside(row.sex, row.jobtime, row.monthly_holiday), asSent(row.service_skills)],
    tags: [publisher(row.identity)],
    price: asSent(row.price),
  }),
  worker: (row) => ({
    title: beside(row.publisher_name, withUnit(row.age, '岁')),
    lines: [beside(row.experience, row.education, withUnit(asSent(row.native_place).split('/')[0], '人')), asSent(row.service_skills)],
    tags: [publisher(row.identity)],
    price: row.salary === '面议' ? row.salary : withUnit(row.salary, '/月'),
  }),
  recycling: (row) => ({
    title: asSent(row.title),
    lines: [asSent(row.service_type), asSent(row.region)],
    tags: [publisher(row.identity)],
    price: asSent(row.price),
  }),
}

const kindOf = ({ industry }: KeepingRow) => keepingBy('home', industry)

function keepingCard(row: KeepingRow): CardContent {
  const kind = kindOf(row)
  return {
    title: '',
    ...(kind && keepingCards[kind]?.(row)),
    picture: cover(row),
    selected: Number(row.select_label) === 1 && '家政服务',
    top: Number(row.is_topping) > 0,
  }
}

export const recommendationTabs: readonly [RecommendationTab, RecommendationTab, RecommendationTab] = [
  { label: '精选房源', url: 'api/fwfwagent/get_home_page_recommend', card: houseCard, route: (row) => houseKinds[Number(row.type)]?.route },
  { label: '推荐工作', url: 'api/zpqz/get_home_page_recommend', card: jobCard, route: () => '/pages/recruitment/careerDetails' },
  {
    label: '家政服务',
    url: 'api/jz/get_home_page_recommend',
    card: keepingCard,
    route(row) {
      const kind = kindOf(row)
      return kind && keepingKinds[kind].details.route
    },
    phone: (row) => kindOf(row) && asSent(row.publisher_phone),
  },
]
