import type { Fields } from '@/api/request'
import type { Option } from '@/api/types'
import { prefetched } from '@/components/options'
import { chips, range, rows } from '@/lists/columns'
import { queryOf, type Choice, type FilterColumn, type FilterRow } from '@/lists/filters'
import { dictionary } from '@/pages/house/release/parts/rows'
import { ListingKind } from '@/records/listings'
import { split } from '@/utils/text'
import { counts, fixed, sortColumn, typeColumn, unsorted } from '../../parts/filters'
import { isHome } from '../../parts/listings'

const { rental, shopTransfer } = ListingKind
const yesNo = fixed({ 是: '1', 否: '0' })

const any = '不限'

/** The groups of "筛选": field, title, and dictionary or fixed options. */
const groups: [key: string, label: string, options: number | Option[]][] = [
  ['ownership_age', '产权年限', 3],
  ['ownership_type', '产权类型', 1],
  ['is_stairs', '是否要求电梯', yesNo],
  ['renovation', '装修情况', 4],
  ['point', '朝向', 5],
  ['is_unique_housing', '是否唯一住房', yesNo],
  ['accreditation_state', '产权证况', 2],
  ['accreditation_age', '办证年限', 6],
  ['workshop_supporting', '厂房配套', 7],
  ['supporting_fac', '配套设施', 8],
  ['workshop_trait', '厂房特点', 9],
  ['warehouse_supporting', '仓库配套', 10],
  ['warehouse_trait', '仓库特点', 12],
  ['parking_type', '车位类型', 13],
  ['parking_state', '车位概况', 14],
  ['land_type', '土地类型', 15],
  ['land_state', '土地概况', 16],
  ['pay_type', '付款方式', 37],
  ['transfer_fee', '转让费', fixed({ 有: '1', 无: '2' })],
  ['status_copy', '内外网选择', fixed({ 内网: '4', 外网: '3' })],
]

const every = groups.map(([, label]) => label)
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

/** The last event: the screen opened, a kind was tapped, or the bar was confirmed. */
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
  const type = typeColumn(any)
  const facts = groups.map(([key, label, from]) =>
    typeof from === 'number' ? chips(key, label, prefetched(dictionary(from)), { any, number: true }) : chips(key, label, from, { any }),
  )

  return (barKind, view) => {
    const shop = barKind === shopTransfer
    const shown = ({ house_type_id }: Choice) => !shop && (!house_type_id || isHome(String(house_type_id)))
    return [
      { kind: 'region', key: 'region', title: '区域' },
      { ...type, shown: () => !shop },
      rows('意向', [
        range('price', barKind === rental ? '租金' : '价格'),
        range('area_select', '面积'),
        range('floor_number', '共几层', { joined: '-', shown }),
        range('floor', '所在楼层', { joined: '-', shown }),
        ...counts.map(([key, label]): FilterRow => ({ kind: 'number', key, label, shown })),
      ]),
      rows(
        '筛选',
        facts.map((row) => ({ ...row, shown: (choice) => shownGroups(view, choice).includes(row.label) })),
      ),
      shop || barKind === rental
        ? sortColumn('createtime_order', 'rent_order', 'genjin_time')
        : sortColumn('createtime_order', 'fw_age_order', 'price_order', 'refer_unit_price_order', 'genjin_time'),
    ]
  }
}

export const pickerQuery = (columns: FilterColumn[], choice: Choice): Fields => ({ ...unsorted, ...queryOf(columns, choice, '') })
