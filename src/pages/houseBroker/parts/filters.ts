import { api } from '@/api/client'
import type { Option } from '@/api/types'
import { bothWays, countRows, factRows, propertyTypes, yesNo, type FactChoice } from '@/pages/house/parts/filters'
import type { Choice, FilterColumn, FilterRow } from '@/lists/filters'
import { ListingKind } from '@/records/listings'
import { officeRegion } from '@/records/office/lists'

const { sale, rental, newHome, shopTransfer } = ListingKind
const all = [sale, rental, newHome]
const owned = [sale, newHome]
const homes = [1, 2, 3]

/** What brokers can ask of a listing, in the order shown. */
const facts: FactChoice[] = [
  ['产权类型', 'ownership_type', 1, owned, homes],
  ['产权证况', 'accreditation_state', 2, owned, homes],
  ['产权年限', 'ownership_age', 3, owned, homes],
  ['装修情况', 'renovation', 4, all, homes],
  ['朝向', 'point', 5, all, homes],
  ['办证年限', 'accreditation_age', 6, owned, homes],
  ['厂房配套', 'workshop_supporting', 7, all, [4]],
  ['配套设施', 'supporting_fac', 8, [sale], homes],
  ['厂房特点', 'workshop_trait', 9, all, [4]],
  ['仓库配套', 'warehouse_supporting', 10, all, [5]],
  ['仓库特点', 'warehouse_trait', 12, all, [5]],
  ['车位类型', 'parking_type', 13, all, [6]],
  ['车位概况', 'parking_state', 14, all, [6]],
  ['土地类型', 'land_type', 15, all, [7]],
  ['土地概况', 'land_state', 16, all, [7]],
  ['商铺类型', 'shops_type', 17, all, [8]],
  ['商铺经营状态', 'manage_state', 18, all, [8]],
  ['商铺经营行业', 'manage_industry', 19, all, [8]],
  ['商铺产权情况', 'ownership_state', 20, all, [8]],
  ['店铺类型', 'transfer_type', 35, [shopTransfer]],
  ['行业', 'transfer_industry', 36, [shopTransfer]],
  ['状态', 'transfer_state', 38, [shopTransfer]],
  ['出租方式', 'lease_type', 32, [rental], homes],
  ['付款方式', 'pay_type', 33, [rental], homes],
  ['付款方式', 'pay_type', 37, [shopTransfer]],
  ['是否要求有电梯', 'is_stairs', yesNo, all, homes],
  ['是否唯一住房', 'is_unique_housing', yesNo, [sale], homes],
  [
    '是否有转让费',
    'transfer_fee',
    [
      { id: '1', name: '有' },
      { id: '2', name: '无' },
    ],
    [shopTransfer],
  ],
  [
    '内外网显示',
    'status_copy',
    [
      { id: '3', name: '外网' },
      { id: '4', name: '内网' },
    ],
    [...all, shopTransfer],
  ],
]

/** `BrokerListingSort`: the field of each order, its two names, and the kinds that have it. */
const orders: [field: string, names: [asc: string, desc: string], kinds?: ListingKind[]][] = [
  ['createtime_order', ['创建时间正序', '创建时间倒序']],
  ['fw_age_order', ['房龄正序', '房龄倒序'], owned],
  ['price_order', ['总价格从低到高', '总价格从高到低'], owned],
  ['refer_unit_price_order', ['单价从低到高', '单价从高到低'], [newHome]],
  ['genjin_time', ['跟进时间正序', '跟进时间倒序']],
  ['rent_order', ['租金从低到高', '租金从高到低'], [rental, shopTransfer]],
]
export const sorts = (kind: ListingKind): Option<string>[] =>
  orders.filter(([, , kinds]) => !kinds || kinds.includes(kind)).flatMap(([field, [asc, desc]]) => bothWays(field, asc, desc))

const units = async () => (await api.house.visitorUnits<string[]>({})).map((name) => ({ id: name, name }))
const forRent = (kind: ListingKind) => kind === rental || kind === shopTransfer

const typed = ['请输入', '请输入'] as const
const storeys = (key: string, label: string): FilterRow => ({
  kind: 'range',
  key,
  label,
  joined: '-',
  placeholders: [`最低${label}`, `最高${label}`],
})

const wishes = (kind: ListingKind): FilterRow[] => [
  { kind: 'range', key: 'price', label: forRent(kind) ? '租金' : '价格', unit: forRent(kind) ? '元' : '万', placeholders: typed },
  ...(forRent(kind) ? [{ kind: 'chips', any: '不限', key: 'rent_unit', label: '租金单位', options: units } as const] : []),
  { kind: 'range', key: 'area_select', label: '面积', unit: 'm²', placeholders: typed },
  storeys('floor_number', '共几层'),
  storeys('floor', '所在楼层'),
  ...countRows().map((row) => ({ ...row, placeholder: `意向${row.label}` })),
]

const ends = (choice: Choice, key: string) => ((choice[key] as string[] | undefined) ?? []).filter(Boolean).length
const gapIn = (kind: ListingKind) => (choice: Choice) =>
  (ends(choice, 'floor_number') === 1 && '请填写起止总楼层') ||
  (ends(choice, 'floor') === 1 && '请填写起止所在楼层') ||
  (kind === rental && ends(choice, 'price') === 2 && !choice.rent_unit && '请选择租金单位')

/** The columns over the company's listings of one kind. */
export const brokerFilters = (kind: ListingKind, region: () => string): FilterColumn[] => [
  officeRegion(),
  {
    kind: 'options',
    any: '不限',
    key: 'road_id',
    title: '区域',
    options: () => api.house.get_all_road_agent<Option[]>({ region: region() }),
    none: '本地区无可选区域',
    shown: (choice) => !!choice.region,
  },
  ...(kind === shopTransfer
    ? []
    : [{ kind: 'options', key: 'house_type_id', title: '类型', any: '全部', options: propertyTypes() } as const]),
  { kind: 'rows', title: '意向', rows: wishes(kind), check: gapIn(kind) },
  { kind: 'rows', title: '筛选', rows: factRows(kind, facts).map((row) => ({ ...row, any: '全部' })) },
  { kind: 'sort', any: '不限', key: 'sort', title: '排序', options: sorts(kind) },
]

/** What stays when the kind or the tab changes. */
export const keptChoice = ({ region, road_id, rent_unit }: Choice): Choice =>
  Object.fromEntries(
    Object.entries({ region, road_id, rent_unit }).filter(
      (entry): entry is [string, string] => typeof entry[1] === 'string' && entry[1] !== '',
    ),
  )
