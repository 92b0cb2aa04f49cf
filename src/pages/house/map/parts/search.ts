import type { Fields } from '@/api/request'
import type { Option } from '@/api/types'
import { queryOf, type Choice, type FilterColumn, type FilterRow } from '@/lists/filters'
import { split } from '@/utils/text'
import { regionColumn } from '../../parts/directories'
import { factRows, houseFilters, wishRows, type HouseKind } from '../../parts/filters'
import { ListingKind } from '../../parts/listings'

/** `MapSearchKind`: what the counts on the map count. */
export const MapKind = { sale: 1, rental: 2, newHome: 3, shopTransfer: 5, community: 6 } as const
export type MapKind = (typeof MapKind)[keyof typeof MapKind]

const tabs: { kind: MapKind; name: string }[] = [
  { kind: MapKind.shopTransfer, name: '店铺' },
  { kind: MapKind.community, name: '小区' },
  { kind: MapKind.sale, name: '二手房' },
  { kind: MapKind.newHome, name: '新房' },
  { kind: MapKind.rental, name: '租房' },
]
/** Homes of every kind, and what the map was opened for. */
export const tabsFor = (opened: MapKind) => tabs.filter(({ kind }) => kind <= MapKind.newHome || kind === opened)

const lists: Partial<Record<MapKind, string>> = {
  [MapKind.sale]: '/pages/house/secondHand/secondHand',
  [MapKind.rental]: '/pages/house/rentHouse/rentHouse',
  [MapKind.newHome]: '/pages/house/newHouse/newHouse',
}
/** The screen behind the name of a community: its listings, or itself. Shops aren't listed by community. */
export function behindName(kind: MapKind, { id, name, region }: { id: number | string; name: string; region: string }): [route: string, query: Record<string, string | number>] | undefined {
  if (kind === MapKind.community) return ['/pages/house/FindAcommunity/deleit', { id }]
  const list = lists[kind]
  return list ? [list, { keyword: name, region }] : undefined
}

const areas: Option[] = [
  { id: '0-50', name: '50以下' },
  ...['50-100', '101-150', '151-200', '201-250', '251-300'].map((id) => ({ id, name: id })),
  { id: '301-99999', name: '300以上' },
]
/** What can be asked of a rental here. */
const rentalFacts = ['is_stairs', 'renovation', 'point', 'supporting_fac']

/**
 * The columns of the lists, as far as the map search knows them; `sortName` says how it writes the fields of an order.
 * What homes are asked for would only hide shops and communities.
 */
export function mapFilters(kind: MapKind, sortName: (field: string) => string = (field) => field): FilterColumn[] {
  if (kind === MapKind.shopTransfer || kind === MapKind.community) return [regionColumn]
  const rental = kind === MapKind.rental
  const listed: HouseKind = rental ? ListingKind.rental : kind === MapKind.newHome ? ListingKind.newHome : ListingKind.sale
  const [region, type, , , sort] = houseFilters(listed)
  const [price, , storeys, ...counts] = wishRows(listed)
  const facts = factRows(ListingKind.sale).filter(({ key }) => (rental ? rentalFacts.includes(key) : key !== 'publish_type'))
  const floor: FilterRow = { ...(storeys as FilterRow & { kind: 'range' }), key: 'floor', label: '所在楼层' }
  return [
    region!,
    { ...type!, title: '类型' },
    { kind: 'rows', title: '意向', rows: [{ ...price!, label: rental ? '租金' : '价格' }, storeys!, floor, ...counts] },
    { kind: 'rows', title: '筛选', rows: [{ kind: 'chips', key: 'area_select', label: '面积(单位㎡)', options: areas }, ...facts] },
    { ...(sort as FilterColumn & { kind: 'sort' }), options: (sort as FilterColumn & { kind: 'sort' }).options.map(({ id, name }) => ({ id: sortName(id), name })) },
  ]
}

export const camelCase = (field: string) => field.replace(/_(\w)/g, (_, letter: string) => letter.toUpperCase())

/** The chosen filters as the map search asks for them; the area is chosen as one and sent as two ends. */
export function mapQuery(filters: readonly FilterColumn[], choice: Choice): Fields {
  const { area_select = '', ...query } = queryOf(filters, choice)
  const [area_select_min = '', area_select_max = ''] = split(area_select, '-')
  return { ...query, area_select_min, area_select_max }
}
