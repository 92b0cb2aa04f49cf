import { beCurrent } from '@/api/client'
import type { Option } from '@/api/types'
import type { CardContent } from '@/components/RecordCard.vue'
import { once, type Options } from '@/components/options'
import type { FilterColumn, FilterRow } from '@/lists/filters'
import type { Fact } from '@/records/FactGrid.vue'
import { beside, feeText, feeUnit, getPrice, split } from '@/utils/text'

/** `ServiceListing`: what somebody installs or repairs, where, and for how much. Providers and companies write the same records. */
export interface ServiceListing {
  id: number
  code?: string
  title: string
  /** Some replies carry a list in place of the text joined by commas. */
  images?: string | string[] | null
  region: string
  regionalism?: string
  service_type: string
  service_skills?: string
  certificate?: string
  experience?: string
  service_time?: string
  service_commitment?: string
  fees?: string | null
  mesure?: string
  content?: string
  publisher_name?: string
  publisher_phone?: string | null
  status: number
  security_deposit_balance?: string | number
}
/** What everybody sees of a record. */
export interface PublicListing extends ServiceListing {
  /** 1 a company, 2 a person. */
  identity: number | string
  shop_name?: string
  shop_address?: string
  /** Longitude and latitude, joined by a comma. */
  position?: string
  store_id?: number
  cang_status?: number
}

export const picturesOf = ({ images }: Pick<ServiceListing, 'images'>): string[] => (Array.isArray(images) ? images : split(images))
export const priceText = ({ fees, mesure }: ServiceListing): string => (fees ? `￥${getPrice(fees)}${feeUnit(mesure)}` : '￥')
export const placeText = ({ region, regionalism }: Pick<ServiceListing, 'region' | 'regionalism'>): string =>
  beside(region.replaceAll('/', ''), regionalism)
/** Who does both says 不限; that tells nobody anything. */
export const typeText = (type: string | undefined): string => (type === '不限' ? '安装维修' : (type ?? ''))
const listed = (names: string | undefined) => split(names).join('、')

export const listingCard = (row: ServiceListing): CardContent => ({
  picture: picturesOf(row)[0] ?? null,
  title: row.title,
  lines: [placeText({ region: row.region })],
  tags: [Number(row.security_deposit_balance) > 0 ? '已缴保证金' : '', typeText(row.service_type), ...split(row.service_skills)],
  price: feeText(row),
})

/** What is offered, and where. */
export const offerFacts = ({ service_type, service_skills, region }: ServiceListing): Fact[] => [
  { label: '服务类型', value: service_type },
  { label: '服务技能', value: listed(service_skills), wide: true },
  { label: '所在城市', value: placeText({ region }), wide: true },
]
export const qualifications = (row: ServiceListing): Fact[] => [
  { label: '工种证', value: listed(row.certificate), wide: true },
  { label: '经验', value: row.experience },
  { label: '服务时间', value: row.service_time },
  { label: '服务承诺', value: listed(row.service_commitment), wide: true },
]
export const publicFacts = (row: PublicListing): Fact[] => [
  ...(row.code ? [{ label: '编号', value: row.code }] : []),
  ...offerFacts(row),
  ...qualifications(row),
  ...(companyOf(row)?.facts ?? []),
]

/** Where a company is found; people say no address. */
export function companyOf({ identity, shop_name = '', shop_address = '', position }: PublicListing) {
  if (Number(identity) !== 1) return undefined
  return {
    facts: [
      { label: '公司名称', value: shop_name, wide: true },
      { label: '公司地址', value: shop_address, wide: true },
    ],
    place: { position, name: shop_name || '公司地址', address: shop_address },
  }
}

// Choices. Records keep their names, so names are the ids here.

const named = (ask: () => Promise<Option[]>) => once(async () => (await ask()).map(({ name }) => ({ id: name, name })))
const fixed = (names: string) => names.split(' ').map((name) => ({ id: name, name }))

/** `InstallConfigType` */
const dictionary = (type: number) => named(() => beCurrent(`api/az/get_configtype?type_id=${type}`))
export const certificates = dictionary(1)
export const experiences = dictionary(2)
export const serviceTimes = dictionary(3)
export const areas = dictionary(4)
export const commitments = dictionary(5)
export const matters = dictionary(6)
export const recommendingWays = dictionary(7)
export const recommendingResults = dictionary(8)
export const invalidReasons = dictionary(9)
export const skills = named(() => beCurrent('api/az/installType'))
export const serviceTypes = fixed('不限 安装 维修')
export const feeUnits = fixed('平方 小时 个 台 最低起步价')

// Filters

const chips = (key: string, label: string, options: Options, several?: boolean): FilterRow => ({
  kind: 'chips',
  any: '不限',
  key,
  label,
  options,
  several,
})

/** `any` is the entry for every type. */
export const whatFor = (any: string): FilterColumn[] => [
  { kind: 'options', key: 'service_type', title: '服务类型', options: serviceTypes.slice(1), any },
  { kind: 'rows', title: '服务技能', rows: [chips('service_skills', '服务技能', skills, true)] },
]
export const wishes = (placeholders?: [string, string]): FilterRow[] => [
  chips('certificate', '工种证', certificates),
  chips('experience', '经验', experiences),
  chips('service_time', '服务时间', serviceTimes),
  { kind: 'range', key: 'fees', label: '收费标准', unit: '元', placeholders },
  chips('mesure', '收费单位', feeUnits),
  chips('service_commitment', '服务承诺', commitments, true),
]
export const publicFilters: FilterColumn[] = [
  { kind: 'region', key: 'region', title: '区域' },
  ...whatFor('全部'),
  { kind: 'rows', title: '筛选', rows: wishes() },
]
