import type { Fields } from '@/api/request'
import type { Option } from '@/api/types'
import { prefetched } from '@/components/options'
import { queryOf, type Choice, type FilterColumn, type FilterRow } from '@/lists/filters'
import { dictionary } from '@/pages/house/release/parts/rows'
import { ListingKind } from '@/records/listings'
import { split } from '@/utils/text'
import { counts, fixed, sortColumn, typeColumn, unsorted } from '../../parts/filters'
import { isHome } from '../../parts/listings'

const { rental, shopTransfer } = ListingKind
const yesNo = fixed({ 是: '1', 否: '0' })

/** The groups of "筛选": title, field, and dictionary or fixed options. */
const groups: [label: string, key: string, options: number | Option[]][] = [
  ['产权年限', 'ownership_age', 3],
  ['产权类型', 'ownership_type', 1],
  ['是否要求电梯', 'is_stairs', yesNo],
  ['装修情况', 'renovation', 4],
  ['朝向', 'point', 5],
  ['是否唯一住房', 'is_unique_housing', yesNo],
  ['产权证况', 'accreditation_state', 2],
  ['办证年限', 'accreditation_age', 6],
  ['厂房配套', 'workshop_supporting', 7],
  ['配套设施', 'supporting_fac', 8],
  ['厂房特点', 'workshop_trait', 9],
  ['仓库配套', 'warehouse_supporting', 10],
  ['仓库特点', 'warehouse_trait', 12],
  ['车位类型', 'parking_type', 13],
  ['车位概况', 'parking_state', 14],
  ['土地类型', 'land_type', 15],
  ['土地概况', 'land_state', 16],
  ['付款方式', 'pay_type', 37],
  ['转让费', 'transfer_fee', fixed({ 有: '1', 无: '2' })],
  ['内外网选择', 'status_copy', fixed({ 内网: '4', 外网: '3' })],
]

const every = groups.map(([label]) => label)
const some = (labels: string) => split(labels, ' ')
const allBut = (labels: string) => every.filter((label) => !some(labels).includes(label))

const house = some('产权年限 产权类型 是否要求电梯 装修情况 朝向 是否唯一住房 产权证况 办证年限 配套设施 内外网选择')
const rentedHome = some('是否要求电梯 装修情况 朝向 厂房配套 配套设施 内外网选择')
const shops = some('付款方式 转让费 内外网选择')
/** By property type, 0 for none: the groups, and those on the rental tab where they differ. */
const byType: [usual: string[], rented?: string[]][] = [
  [every, rentedHome],
  [house, rentedHome],
  [house, rentedHome],
  [house.filter((label) => label !== '是否唯一住房'), rentedHome],
  [some('厂房配套 配套设施 厂房特点 内外网选择')],
  [some('配套设施 仓库配套 仓库特点 内外网选择')],
  [some('车位类型 车位概况 内外网选择')],
  [some('土地类型 土地概况 内外网选择')],
  [some('转让费 内外网选择'), shops],
]
const byKind: Partial<Record<ListingKind, string[]>> = {
  [rental]: allBut('产权年限 产权类型 是否唯一住房 产权证况 办证年限'),
  [shopTransfer]: shops,
}

/** What happened last: the screen opened, a kind was tapped, or the bar was confirmed. */
export type Stage = 'opened' | 'switched' | 'confirmed'
interface View {
  kind: ListingKind
  stage: Stage
}

function shownGroups({ kind, stage }: View, { house_type_id }: Choice): string[] {
  if (!house_type_id && stage === 'opened') return allBut('付款方式')
  if (!house_type_id && stage === 'switched') return byKind[kind] ?? every
  const [usual, rented = usual] = byType[Number(house_type_id ?? 0)] ?? [every]
  return kind === rental ? rented : usual
}

/** Fetches the options, and returns the function that lays out the bar for a kind. */
export function pickerFilters(): (barKind: ListingKind, view: View) => FilterColumn[] {
  const type = typeColumn('不限')
  const chips = groups.map(([label, key, options]): FilterRow => ({
    kind: 'chips',
    any: '不限',
    key,
    label,
    ...(typeof options === 'number' ? { number: true, options: prefetched(dictionary(options)) } : { options }),
  }))

  return (barKind, view) => {
    const shop = barKind === shopTransfer
    const shown = ({ house_type_id }: Choice) => !shop && (!house_type_id || isHome(String(house_type_id)))
    return [
      { kind: 'region', key: 'region', title: '区域' },
      { ...type, shown: () => !shop },
      {
        kind: 'rows',
        title: '意向',
        rows: [
          { kind: 'range', key: 'price', label: barKind === rental ? '租金' : '价格' },
          { kind: 'range', key: 'area_select', label: '面积' },
          { kind: 'range', key: 'floor_number', label: '共几层', joined: '-', shown },
          { kind: 'range', key: 'floor', label: '所在楼层', joined: '-', shown },
          ...counts.map(([key, label]): FilterRow => ({ kind: 'number', key, label, shown })),
        ],
      },
      {
        kind: 'rows',
        title: '筛选',
        rows: chips.map((row) => ({ ...row, shown: (choice) => shownGroups(view, choice).includes(row.label) })),
      },
      shop || barKind === rental
        ? sortColumn('createtime_order', 'rent_order', 'genjin_time')
        : sortColumn('createtime_order', 'fw_age_order', 'price_order', 'refer_unit_price_order', 'genjin_time'),
    ]
  }
}

export const pickerQuery = (columns: FilterColumn[], choice: Choice): Fields => ({ ...unsorted, ...queryOf(columns, choice, '') })
