import type { FilterColumn, FilterRow } from '@/lists/filters'
import { ListingKind } from '@/records/listings'
import type { Route } from '@/routes'
import { regionColumn } from '../../parts/directories'
import { areaRow, factRows, floorRow, ordersOf, propertyTypes, wishRows } from '../../parts/filters'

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

const lists: Partial<Record<MapKind, Route>> = {
  [MapKind.sale]: '/pages/house/secondHand/secondHand',
  [MapKind.rental]: '/pages/house/rentHouse/rentHouse',
  [MapKind.newHome]: '/pages/house/newHouse/newHouse',
}
/** The screen behind the name of a community: its listings, or itself. Shops aren't listed by community. */
export function behindName(
  kind: MapKind,
  { id, name, region }: { id: number | string; name: string; region: string },
): [route: Route, query: Record<string, string | number>] | undefined {
  if (kind === MapKind.community) return ['/pages/house/FindAcommunity/deleit', { id }]
  const list = lists[kind]
  return list ? [list, { keyword: name, region }] : undefined
}

/** What can be asked of a rental here. */
const rentalFacts = ['is_stairs', 'renovation', 'point', 'supporting_fac']

/** What one map calls its own way. */
export interface MapWords {
  /** The title over prices, storeys and rooms. */
  wishes?: string
  /** The first entry of each level of regions. */
  whole?: string[]
  /** Adds what a row says while nothing is chosen in it. */
  row?: (row: FilterRow) => FilterRow
  /** How the service wants the fields of an order written here. */
  sortName?: (field: string) => string
}

/** The words of the map that the home and the lists of the house area open. */
export const searchWords: MapWords = {
  whole: ['全部', '全省', '全市'],
  row: (row) => {
    if (row.kind === 'range') return { ...row, placeholders: [`最低${row.label}`, `最高${row.label}`] }
    if (row.kind === 'number') return { ...row, placeholder: `意向${row.label}` }
    return row.kind === 'chips' ? { ...row, any: '全部' } : row
  },
  sortName: (field) => field.replace(/_(\w)/g, (_, letter: string) => letter.toUpperCase()),
}

/** The columns of the lists, as far as the map search knows them. What homes are asked for would only hide shops and communities. */
export function mapFilters(
  kind: MapKind,
  { wishes = '意向', whole, row = (row) => row, sortName = (field) => field }: MapWords = {},
): FilterColumn[] {
  if (kind === MapKind.shopTransfer || kind === MapKind.community) return [regionColumn]
  const rental = kind === MapKind.rental
  const [price, , storeys, ...counts] = wishRows(kind)
  const facts = factRows(ListingKind.sale).filter(({ key }) => (rental ? rentalFacts.includes(key) : key !== 'publish_type'))
  return [
    { kind: 'region', key: 'region', title: '区域', whole },
    { kind: 'options', any: '不限', key: 'house_type_id', title: '类型', options: propertyTypes() },
    { kind: 'rows', title: wishes, rows: [{ ...price!, label: rental ? '租金' : '价格' }, storeys!, floorRow, ...counts].map(row) },
    { kind: 'rows', title: '筛选', rows: [areaRow, ...facts].map(row) },
    { kind: 'sort', any: '不限', key: 'sort', title: '排序', options: ordersOf(kind).map(({ id, name }) => ({ id: sortName(id), name })) },
  ]
}
