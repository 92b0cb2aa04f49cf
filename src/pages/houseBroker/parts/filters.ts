import { api } from '@/api/client'
import type { Option } from '@/api/types'
import { prefetched, type Options } from '@/components/options'
import { chips, options, range, rows } from '@/lists/columns'
import { queryOf, type Choice, type FilterColumn, type FilterRow } from '@/lists/filters'
import { ListingKind } from '@/records/listings'
import { listOf } from '@/utils/text'
import { homes } from './listings'

/** Several of the brokers' dictionaries in one request; returns the options of one of them by its type. */
export function brokerDictionaries(type_id: string): (type: number) => Options {
  const fetched = prefetched(() => api.house.get_configtype_v2({ type_id, resource: 2 }))
  return (type) => async () => listOf(listOf(await fetched()).find(({ id }) => Number(id) === type)?.list)
}

export const typeColumn = (any: string): FilterColumn =>
  options(
    'house_type_id',
    '类型',
    prefetched(() => api.house.get_house_type()),
    { any, number: true },
  )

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

/** The blocks of "筛选": field, title, dictionary or fixed options, the kinds of listing and the property types that have it. */
const blocks: [key: string, label: string, options: number | Option[], kinds: ListingKind[], types?: number[]][] = [
  ['ownership_type', '产权类型', 1, owned, homes],
  ['accreditation_state', '产权证况', 2, owned, homes],
  ['ownership_age', '产权年限', 3, owned, homes],
  ['renovation', '装修情况', 4, houses, homes],
  ['point', '朝向', 5, houses, homes],
  ['accreditation_age', '办证年限', 6, owned, homes],
  ['workshop_supporting', '厂房配套', 7, houses, [4]],
  ['supporting_fac', '配套设施', 8, [sale], homes],
  ['workshop_trait', '厂房特点', 9, houses, [4]],
  ['warehouse_supporting', '仓库配套', 10, houses, [5]],
  ['warehouse_trait', '仓库特点', 12, houses, [5]],
  ['parking_type', '车位类型', 13, houses, [6]],
  ['parking_state', '车位概况', 14, houses, [6]],
  ['land_type', '土地类型', 15, houses, [7]],
  ['land_state', '土地概况', 16, houses, [7]],
  ['shops_type', '商铺类型', 17, houses, [8]],
  ['manage_state', '商铺经营状态', 18, houses, [8]],
  ['manage_industry', '商铺经营行业', 19, houses, [8]],
  ['ownership_state', '商铺产权情况', 20, houses, [8]],
  ['transfer_type', '店铺类型', 35, [shopTransfer]],
  ['transfer_industry', '行业', 36, [shopTransfer]],
  ['transfer_state', '状态', 38, [shopTransfer]],
  ['lease_type', '出租方式', 32, [rental], homes],
  ['pay_type', '付款方式', 33, [rental], homes],
  ['pay_type', '付款方式', 37, [shopTransfer]],
  ['is_stairs', '是否要求有电梯', yesNo, houses, homes],
  ['is_unique_housing', '是否唯一住房', yesNo, [sale], homes],
  ['transfer_fee', '是否有转让费', fixed({ 有: 1, 无: 2 }), [shopTransfer]],
  ['status_copy', '内外网显示', fixed({ 外网: 3, 内网: 4 }), [...houses, shopTransfer]],
]

const sorts: Record<ListingKind, Order[]> = {
  [sale]: ['createtime_order', 'fw_age_order', 'price_order', 'genjin_time'],
  [rental]: ['createtime_order', 'genjin_time', 'rent_order'],
  [newHome]: ['createtime_order', 'fw_age_order', 'price_order', 'refer_unit_price_order', 'genjin_time'],
  [shopTransfer]: ['createtime_order', 'genjin_time', 'rent_order'],
}

const typed = { between: '-', placeholders: ['请输入', '请输入'] } as const
const storeys = (key: string, label: string): FilterRow =>
  range(key, label, { between: '-', joined: '-', digits: true, placeholders: [`最低${label}`, `最高${label}`] })
const rentUnit: FilterRow = {
  kind: 'sheet',
  key: 'rent_unit',
  label: '租金单位',
  placeholder: '选择租金单位',
  options: async () => listOf(await api.house.visitorUnits({})),
}

const wishes = (kind: ListingKind): FilterRow[] => [
  ...(kind === rental || kind === shopTransfer ? [range('price', '租金', typed), rentUnit] : [range('price', '价格', typed)]),
  range('area_select', '面积', typed),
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
  return options('road_id', '区域', async () => roads, {
    any: '不限',
    number: true,
    async refusal({ region }) {
      if (!region) return '请先选择城市'
      roads = listOf(await api.house.get_all_road_agent({ region }))
      return !roads.length && '本地区无可选区域'
    },
  })
}

const only = (choice: Choice, keeps: (key: string) => boolean): Choice =>
  Object.fromEntries(Object.entries(choice).filter(([key]) => keeps(key)))

/** The part of the choice that outlasts a change of kind or tab. */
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
      .map(([key, label, options, , types]) =>
        chips(key, label, typeof options === 'number' ? dictionary(options) : options, {
          any: '全部',
          staysChosen: true,
          number: true,
          shown: ({ house_type_id }) => !types || !house_type_id || types.includes(Number(house_type_id)),
        }),
      )

  const columns = (kind: ListingKind): FilterColumn[] => [
    city,
    road,
    ...(kind === shopTransfer ? [] : [type]),
    rows('意向', wishes(kind), { quiet: true, check: gapIn(kind) }),
    rows('筛选', facts(kind), { quiet: true }),
    { ...sortColumn(...sorts[kind]), shows: false, quiet: true, again: 'closes' },
  ]

  /** Clears what conflicts with the column that was just used. */
  function settle(choice: Choice, column: FilterColumn, regionBefore: unknown): Choice {
    if (column === city && String(choice.region ?? '') !== regionBefore) return only(choice, (key) => key !== 'road_id')
    if (column === type && !choice.house_type_id) return only(choice, (key) => !blocks.some((block) => block[0] === key && block[4]))
    return choice
  }

  /** Sends the fields of all kinds, unset ones as empty texts. */
  const query = (choice: Choice) => queryOf(Object.values(ListingKind).flatMap(columns), choice, '')

  return { columns, settle, query }
}
