import { api } from '@/api/client'
import type { Option } from '@/api/types'
import { prefetched, type Options } from '@/components/options'
import { queryOf, type Choice, type FilterColumn, type FilterRow } from '@/lists/filters'
import { ListingKind } from '@/records/listings'
import { listOf } from '@/utils/text'
import { homes } from './listings'

/** Several of the brokers' dictionaries in one request; returns the options of one of them by its type. */
export function brokerDictionaries(type_id: string): (type: number) => Options {
  const fetched = prefetched(() => api.house.get_configtype_v2({ type_id, resource: 2 }))
  return (type) => async () => listOf(listOf(await fetched()).find(({ id }) => Number(id) === type)?.list)
}

export const typeColumn = (any: string): FilterColumn => ({
  kind: 'options',
  key: 'house_type_id',
  title: '类型',
  any,
  number: true,
  options: prefetched(() => api.house.get_house_type()),
})

const orders = {
  createtime_order: ['创建时间正序', '创建时间倒序'],
  fw_age_order: ['房龄正序', '房龄倒序'],
  price_order: ['总价格从低到高', '总价格从高到低'],
  refer_unit_price_order: ['单价从低到高', '单价从高到低'],
  genjin_time: ['跟进时间正序', '跟进时间倒序'],
  rent_order: ['租金从低到高', '租金从高到低'],
} as const
type Order = keyof typeof orders

export const sortColumn = (...fields: Order[]): FilterColumn & { kind: 'sort' } => ({
  kind: 'sort',
  key: 'sort',
  title: '排序',
  any: '不限',
  options: fields.flatMap((field) => orders[field].map((name, at) => ({ id: `${field}-${at ? 'desc' : 'asc'}`, name }))),
})
/** Every sort field, empty. */
export const unsorted = Object.fromEntries(Object.keys(orders).map((field) => [field, '']))

/** Fixed options: `{ 是: 1, 否: 0 }`. */
export const fixed = (ids: Record<string, number | string>): Option[] => Object.entries(ids).map(([name, id]) => ({ id, name }))
export const counts = Object.entries({ room: '室', hall: '厅', kitchen: '厨', toilet: '卫', balcony: '阳' })

// The hub

const { sale, rental, newHome, shopTransfer } = ListingKind
const houses = [sale, rental, newHome]
const owned = [sale, newHome]

const yesNo = fixed({ 是: 1, 否: 0 })

/** The blocks of "筛选": title, field, dictionary or fixed options, the kinds of listing and the property types that have it. */
const blocks: [label: string, key: string, options: number | Option[], kinds: ListingKind[], types?: number[]][] = [
  ['产权类型', 'ownership_type', 1, owned, homes],
  ['产权证况', 'accreditation_state', 2, owned, homes],
  ['产权年限', 'ownership_age', 3, owned, homes],
  ['装修情况', 'renovation', 4, houses, homes],
  ['朝向', 'point', 5, houses, homes],
  ['办证年限', 'accreditation_age', 6, owned, homes],
  ['厂房配套', 'workshop_supporting', 7, houses, [4]],
  ['配套设施', 'supporting_fac', 8, [sale], homes],
  ['厂房特点', 'workshop_trait', 9, houses, [4]],
  ['仓库配套', 'warehouse_supporting', 10, houses, [5]],
  ['仓库特点', 'warehouse_trait', 12, houses, [5]],
  ['车位类型', 'parking_type', 13, houses, [6]],
  ['车位概况', 'parking_state', 14, houses, [6]],
  ['土地类型', 'land_type', 15, houses, [7]],
  ['土地概况', 'land_state', 16, houses, [7]],
  ['商铺类型', 'shops_type', 17, houses, [8]],
  ['商铺经营状态', 'manage_state', 18, houses, [8]],
  ['商铺经营行业', 'manage_industry', 19, houses, [8]],
  ['商铺产权情况', 'ownership_state', 20, houses, [8]],
  ['店铺类型', 'transfer_type', 35, [shopTransfer]],
  ['行业', 'transfer_industry', 36, [shopTransfer]],
  ['状态', 'transfer_state', 38, [shopTransfer]],
  ['出租方式', 'lease_type', 32, [rental], homes],
  ['付款方式', 'pay_type', 33, [rental], homes],
  ['付款方式', 'pay_type', 37, [shopTransfer]],
  ['是否要求有电梯', 'is_stairs', yesNo, houses, homes],
  ['是否唯一住房', 'is_unique_housing', yesNo, [sale], homes],
  ['是否有转让费', 'transfer_fee', fixed({ 有: 1, 无: 2 }), [shopTransfer]],
  ['内外网显示', 'status_copy', fixed({ 外网: 3, 内网: 4 }), [...houses, shopTransfer]],
]

const sorts: Record<ListingKind, Order[]> = {
  [sale]: ['createtime_order', 'fw_age_order', 'price_order', 'genjin_time'],
  [rental]: ['createtime_order', 'genjin_time', 'rent_order'],
  [newHome]: ['createtime_order', 'fw_age_order', 'price_order', 'refer_unit_price_order', 'genjin_time'],
  [shopTransfer]: ['createtime_order', 'genjin_time', 'rent_order'],
}

const range = { kind: 'range', between: '-', placeholders: ['请输入', '请输入'] } as const
const storeys = (key: string, label: string): FilterRow => ({
  ...range,
  key,
  label,
  joined: '-',
  digits: true,
  placeholders: [`最低${label}`, `最高${label}`],
})
const rentUnit: FilterRow = {
  kind: 'sheet',
  key: 'rent_unit',
  label: '租金单位',
  placeholder: '选择租金单位',
  options: async () => listOf(await api.house.visitorUnits({})),
}

const wishes = (kind: ListingKind): FilterRow[] => [
  ...(kind === rental || kind === shopTransfer
    ? [{ ...range, key: 'price', label: '租金' }, rentUnit]
    : [{ ...range, key: 'price', label: '价格' }]),
  { ...range, key: 'area_select', label: '面积' },
  storeys('floor_number', '共几层'),
  storeys('floor', '所在楼层'),
  ...counts.map(([key, label]): FilterRow => ({ kind: 'number', digits: true, key, label, placeholder: `意向${label}` })),
]

const ends = (choice: Choice, key: string) => listOf(choice[key] as string[] | undefined).filter(Boolean).length
const gapIn = (kind: ListingKind) => (choice: Choice) =>
  (ends(choice, 'floor_number') === 1 && '请填写起止总楼层') ||
  (ends(choice, 'floor') === 1 && '请填写起止所在楼层') ||
  (kind === rental && ends(choice, 'price') === 2 && !choice.rent_unit && '请选择租金单位')

function roadColumn(): FilterColumn {
  let roads: Option[] = []
  return {
    kind: 'options',
    key: 'road_id',
    title: '区域',
    any: '不限',
    number: true,
    async refusal({ region }) {
      if (!region) return '请先选择城市'
      roads = listOf(await api.house.get_all_road_agent({ region }))
      return !roads.length && '本地区无可选区域'
    },
    options: async () => roads,
  }
}

const only = (choice: Choice, keeps: (key: string) => boolean): Choice =>
  Object.fromEntries(Object.entries(choice).filter(([key]) => keeps(key)))

/** What stays when the kind or the tab changes. */
export const keptChoice = (choice: Choice): Choice => only(choice, (key) => ['region', 'road_id', 'rent_unit'].includes(key))

/** The filters of one hub screen; fetches their options. */
export function hubFilters() {
  const dictionary = brokerDictionaries('1,2,3,4,5,6,7,9,10,12,13,14,15,16,17,18,19,20,21,32,33,37,31,30,26,35,36,38,8')
  const type = typeColumn('全部')
  const road = roadColumn()
  const city: FilterColumn = { kind: 'regionPopup', key: 'region', title: '城市', covers: true, startsEmpty: true }

  const facts = (kind: ListingKind) =>
    blocks
      .filter(([, , , kinds]) => kinds.includes(kind))
      .map(([label, key, options, , types]): FilterRow => ({
        kind: 'chips',
        key,
        label,
        any: '全部',
        staysChosen: true,
        number: true,
        options: typeof options === 'number' ? dictionary(options) : options,
        shown: ({ house_type_id }) => !types || !house_type_id || types.includes(Number(house_type_id)),
      }))

  const columns = (kind: ListingKind): FilterColumn[] => [
    city,
    road,
    ...(kind === shopTransfer ? [] : [type]),
    { kind: 'rows', title: '意向', quiet: true, rows: wishes(kind), check: gapIn(kind) },
    { kind: 'rows', title: '筛选', quiet: true, rows: facts(kind) },
    { ...sortColumn(...sorts[kind]), shows: false, quiet: true, again: 'closes' },
  ]

  /** Clears what conflicts with the column that was just used. */
  function settle(choice: Choice, column: FilterColumn, regionBefore: unknown): Choice {
    if (column === city && String(choice.region ?? '') !== regionBefore) return only(choice, (key) => key !== 'road_id')
    if (column === type && !choice.house_type_id) return only(choice, (key) => !blocks.some((block) => block[1] === key && block[4]))
    return choice
  }

  /** Sends the fields of all kinds, unset ones as empty texts. */
  const query = (choice: Choice) => queryOf(Object.values(ListingKind).flatMap(columns), choice, '')

  return { columns, settle, query }
}
