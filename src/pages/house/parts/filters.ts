import { api } from '@/api/client'
import type { Fields } from '@/api/request'
import type { Option } from '@/api/types'
import { once, type Options } from '@/components/options'
import { chips, options, range, rows } from '@/lists/columns'
import { queryOf, type Choice, type FilterColumn, type FilterRow } from '@/lists/filters'
import { ListingKind } from '@/records/listings'
import { dictionaries } from './dictionaries'
import { regionColumn } from './directories'

const { sale, rental, newHome } = ListingKind
export type HouseKind = typeof sale | typeof rental | typeof newHome

const any = '不限'
const all = [sale, newHome, rental]
const homes = [1, 2, 3]
const yesNo: Option[] = [
  { id: '1', name: '是' },
  { id: '0', name: '否' },
]

export const feeOrNone: Option[] = [
  { id: '1', name: '有' },
  { id: '2', name: '无' },
]

/**
 * The rows of "筛选": wire field, label, its dictionary or fixed choices, the kinds of listing that have
 * it, and the property types that it says something about.
 */
type FactChoice = [key: string, label: string, choices: number | Option[], kinds: ListingKind[], types?: number[]]
const publicFacts: FactChoice[] = [
  [
    'publish_type',
    '房源归属',
    [
      { id: '1', name: '经纪人' },
      { id: '2', name: '房东' },
    ],
    [sale, rental],
  ],
  ['ownership_age', '产权年限', 3, [sale, newHome], homes],
  ['ownership_type', '产权类型', 1, [sale, newHome], homes],
  ['is_stairs', '是否要求电梯', yesNo, all, homes],
  ['renovation', '装修情况', 4, all, homes],
  ['point', '朝向', 5, all, homes],
  ['is_unique_housing', '是否唯一住房', yesNo, [sale, rental], homes],
  ['accreditation_state', '产权证况', 2, [sale, newHome], homes],
  ['accreditation_age', '办证年限', 6, [sale, newHome], homes],
  ['workshop_supporting', '厂房配套', 7, all, [4]],
  ['supporting_fac', '配套设施', 8, all, homes],
  ['workshop_trait', '厂房特点', 9, all, [4]],
  ['warehouse_supporting', '仓库配套', 10, all, [5]],
  ['warehouse_trait', '仓库特点', 12, all, [5]],
  ['parking_type', '车位类型', 13, all, [6]],
  ['parking_state', '车位概况', 14, all, [6]],
  ['land_type', '土地类型', 15, all, [7]],
  ['land_state', '土地概况', 16, all, [7]],
  ['pay_type', '付款方式', 33, [rental]],
  ['transfer_fee', '转让费', feeOrNone, [rental], [8]],
]

/** Shown while no property type is chosen, or one of these. */
const only = (types: number[] | undefined) => (choice: Choice) =>
  !types || !choice.house_type_id || types.includes(Number(choice.house_type_id))

export const forHomes = only(homes)

const counts = { room: '室', hall: '厅', kitchen: '厨', toilet: '卫', balcony: '阳' }

/** The rows of "意向". */
export const wishRows = (kind: number): FilterRow[] => [
  range('price', '价格', { unit: kind === sale ? '万' : undefined }),
  range('area_select', '面积', { unit: 'm²' }),
  range('floor_number', '共几层', { joined: '-', shown: forHomes }),
  ...Object.entries(counts).map(([key, label]): FilterRow => ({ kind: 'number', key, label, shown: forHomes })),
]

/** The area in m², as one of a few spans. */
export const areaSpans: Option[] = [
  { id: '0-50', name: '50以下' },
  ...['50-100', '101-150', '151-200', '201-250', '251-300'].map((id) => ({ id, name: id })),
  { id: '301-99999', name: '300以上' },
]

/** The rows of "筛选" for these facts; `dictionary` returns the loader of a dictionary's entries. */
export const chipRows = (facts: FactChoice[], dictionary: (type: number) => Options): FilterRow[] =>
  facts.map(([key, label, choices, , types]) =>
    chips(key, label, typeof choices === 'number' ? dictionary(choices) : choices, { any, shown: only(types) }),
  )

export const factsOf = (kind: ListingKind): FactChoice[] => publicFacts.filter(([, , , kinds]) => kinds.includes(kind))

/** The dictionaries that the public lists and maps request, in the order sent. */
export const saleDictionaries = [16, 15, 14, 13, 12, 10, 9, 8, 7, 6, 5, 4, 3, 2, 1]
const rentalDictionaries = [16, 15, 14, 13, 12, 10, 9, 8, 7, 5, 4, 33]

/** A field to sort by, upwards and downwards. */
const bothWays = (field: string, asc: string, desc: string): Option<string>[] => [
  { id: `${field}-asc`, name: asc },
  { id: `${field}-desc`, name: desc },
]
const orders = [
  ...bothWays('fw_age_order', '房龄正序', '房龄倒序'),
  ...bothWays('price_order', '总价格从低到高', '总价格从高到低'),
  ...bothWays('refer_unit_price_order', '单价从低到高', '单价从高到低'),
]
export const rentOrders = bothWays('rent_order', '租金从低到高', '租金从高到低')
export const ordersOf = (kind: number): Option<string>[] => (kind === rental ? rentOrders : orders)

export const propertyTypes = () => once(() => api.house.get_house_type())

/** The filter columns of a list of sale listings, rentals or new homes. */
export const houseFilters = (kind: HouseKind): FilterColumn[] => [
  regionColumn,
  options('house_type_id', kind === sale ? '房型' : '类型', propertyTypes(), { any }),
  rows('意向', wishRows(kind)),
  rows('筛选', chipRows(factsOf(kind), dictionaries(kind === rental ? rentalDictionaries : saleDictionaries))),
  { kind: 'sort', any, key: 'sort', title: '排序', options: ordersOf(kind) },
]

/** Returns the query builder of one list. The fields of "筛选" are absent until that panel has been confirmed once. */
export function houseQuery(filters: readonly FilterColumn[]): (choice: Choice, used: FilterColumn) => Fields {
  let sent = filters.filter(({ title }) => title !== '筛选')
  return (choice, used) => {
    if (used.title === '筛选') sent = [...filters]
    return queryOf(sent, choice, '')
  }
}
