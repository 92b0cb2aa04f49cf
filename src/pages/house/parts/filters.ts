import { api } from '@/api/client'
import type { Fields } from '@/api/request'
import type { Option } from '@/api/types'
import { once, type Options } from '@/components/options'
import { queryOf, type Choice, type FilterColumn, type FilterRow } from '@/lists/filters'
import { ListingKind } from '@/records/listings'
import { dictionaries } from './dictionaries'
import { regionColumn } from './directories'

const { sale, rental, newHome } = ListingKind
export type HouseKind = typeof sale | typeof rental | typeof newHome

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
 * The rows of "筛选": label, wire field, its dictionary or fixed choices, the kinds of listing that have
 * it, and the property types that it says something about.
 */
type FactChoice = [label: string, key: string, choices: number | Option[], kinds: ListingKind[], types?: number[]]
const publicFacts: FactChoice[] = [
  [
    '房源归属',
    'publish_type',
    [
      { id: '1', name: '经纪人' },
      { id: '2', name: '房东' },
    ],
    [sale, rental],
  ],
  ['产权年限', 'ownership_age', 3, [sale, newHome], homes],
  ['产权类型', 'ownership_type', 1, [sale, newHome], homes],
  ['是否要求电梯', 'is_stairs', yesNo, all, homes],
  ['装修情况', 'renovation', 4, all, homes],
  ['朝向', 'point', 5, all, homes],
  ['是否唯一住房', 'is_unique_housing', yesNo, [sale, rental], homes],
  ['产权证况', 'accreditation_state', 2, [sale, newHome], homes],
  ['办证年限', 'accreditation_age', 6, [sale, newHome], homes],
  ['厂房配套', 'workshop_supporting', 7, all, [4]],
  ['配套设施', 'supporting_fac', 8, all, homes],
  ['厂房特点', 'workshop_trait', 9, all, [4]],
  ['仓库配套', 'warehouse_supporting', 10, all, [5]],
  ['仓库特点', 'warehouse_trait', 12, all, [5]],
  ['车位类型', 'parking_type', 13, all, [6]],
  ['车位概况', 'parking_state', 14, all, [6]],
  ['土地类型', 'land_type', 15, all, [7]],
  ['土地概况', 'land_state', 16, all, [7]],
  ['付款方式', 'pay_type', 33, [rental]],
  ['转让费', 'transfer_fee', feeOrNone, [rental], [8]],
]

/** Shown while no property type is chosen, or one of these. */
const only = (types: number[] | undefined) => (choice: Choice) =>
  !types || !choice.house_type_id || types.includes(Number(choice.house_type_id))

export const forHomes = only(homes)

const counts = { room: '室', hall: '厅', kitchen: '厨', toilet: '卫', balcony: '阳' }

/** The rows of "意向". */
export const wishRows = (kind: number): FilterRow[] => [
  { kind: 'range', key: 'price', label: '价格', unit: kind === sale ? '万' : undefined },
  { kind: 'range', key: 'area_select', label: '面积', unit: 'm²' },
  { kind: 'range', key: 'floor_number', label: '共几层', joined: '-', shown: forHomes },
  ...Object.entries(counts).map(([key, label]): FilterRow => ({ kind: 'number', key, label, shown: forHomes })),
]

/** The rows of "筛选" for these facts; `dictionary` returns the loader of a dictionary's entries. */
export const chipRows = (facts: FactChoice[], dictionary: (type: number) => Options): FilterRow[] =>
  facts.map(([label, key, choices, , types]) => ({
    kind: 'chips',
    any: '不限',
    key,
    label,
    options: typeof choices === 'number' ? dictionary(choices) : choices,
    shown: only(types),
  }))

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
  { kind: 'options', any: '不限', key: 'house_type_id', title: kind === sale ? '房型' : '类型', options: propertyTypes() },
  { kind: 'rows', title: '意向', rows: wishRows(kind) },
  { kind: 'rows', title: '筛选', rows: chipRows(factsOf(kind), dictionaries(kind === rental ? rentalDictionaries : saleDictionaries)) },
  { kind: 'sort', any: '不限', key: 'sort', title: '排序', options: ordersOf(kind) },
]

/** Returns the query builder of one list. The fields of "筛选" are absent until that panel has been confirmed once. */
export function houseQuery(filters: readonly FilterColumn[]): (choice: Choice, used: FilterColumn) => Fields {
  let sent = filters.filter(({ title }) => title !== '筛选')
  return (choice, used) => {
    if (used.title === '筛选') sent = [...filters]
    return queryOf(sent, choice, '')
  }
}
