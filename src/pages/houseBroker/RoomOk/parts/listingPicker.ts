import type { FilterColumn } from '@/lists/filters'
import { regionColumn } from '@/pages/house/parts/directories'
import { bothWays, factRows, floorRow, ordersOf, propertyTypes, publicFacts, wishRows, type FactChoice } from '@/pages/house/parts/filters'
import { ListingKind } from '@/records/listings'

/** How a listing is looked for when a client's follow-up names one. */

const { rental, shopTransfer } = ListingKind
const everyKind = Object.values(ListingKind)
const shops = [8]

const facts: FactChoice[] = [
  ...publicFacts.filter(([, key]) => !['publish_type', 'pay_type', 'transfer_fee'].includes(key)),
  ['付款方式', 'pay_type', 37, [rental, shopTransfer], shops],
  [
    '转让费',
    'transfer_fee',
    [
      { id: '1', name: '有' },
      { id: '2', name: '无' },
    ],
    everyKind,
    shops,
  ],
  [
    '内外网选择',
    'status_copy',
    [
      { id: '4', name: '内网' },
      { id: '3', name: '外网' },
    ],
    everyKind,
  ],
]

function columns(kind: ListingKind): FilterColumn[] {
  const shop = kind === shopTransfer
  const [price, area, storeys, ...counts] = wishRows(kind)
  const orders = [
    ...bothWays('createtime_order', '创建时间正序', '创建时间倒序'),
    ...ordersOf(kind),
    ...bothWays('genjin_time', '跟进时间正序', '跟进时间倒序'),
  ]
  return [
    regionColumn,
    ...(shop ? [] : [{ kind: 'options', any: '不限', key: 'house_type_id', title: '类型', options: propertyTypes() } as const]),
    {
      kind: 'rows',
      title: '意向',
      rows: [{ ...price!, label: kind === rental ? '租金' : '价格' }, area!, ...(shop ? [] : [storeys!, floorRow, ...counts])],
    },
    { kind: 'rows', title: '筛选', rows: factRows(kind, facts) },
    { kind: 'sort', any: '不限', key: 'sort', title: '排序', options: orders },
  ]
}

export const listingPicker = {
  columns,
  search: (kind: ListingKind): string => (kind === shopTransfer ? '支持标题，房源编号搜索' : '支持标题，小区名称，房源编号搜索'),
}
