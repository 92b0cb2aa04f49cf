import type { Option } from '@/api/types'
import { dictionaries } from '@/pages/house/parts/dictionaries'
import { propertyTypes } from '@/pages/house/parts/filters'
import type { FilterColumn, FilterRow } from '@/lists/filters'
import { ClientType } from './clients'

const { buyer, renter } = ClientType
const both = [buyer, renter]

/** What can be asked of a client: label, wire field, dictionary, and whose question it is. */
const facts: [label: string, key: string, dictionary: number, types: ClientType[]][] = [
  ['产权证况', 'accreditation_state', 2, [buyer]],
  ['买房付款方式', 'sell_method', 31, [buyer]],
  ['买房用途', 'buy_use_to', 47, [buyer]],
  ['租房用途', 'rent_use_to', 48, [renter]],
  ['租房付款方式', 'pay_type', 33, [renter]],
  ['心态', 'mentality', 24, both],
  ['信息来源', 'source', 27, both],
  ['来源方式', 'source_type', 28, both],
]

const orders: Option<string>[] = [
  { id: 'createtime_order-asc', name: '创建时间正序' },
  { id: 'createtime_order-desc', name: '创建时间倒序' },
  { id: 'genjin_time-asc', name: '跟进时间正序' },
  { id: 'genjin_time-desc', name: '跟进时间倒序' },
]

export function clientFilters(type: ClientType): FilterColumn[] {
  const asked = facts.filter(([, , , types]) => types.includes(type))
  const options = dictionaries(asked.map(([, , dictionary]) => dictionary))
  return [
    { kind: 'region', key: 'region', title: '区域' },
    { kind: 'options', key: 'house_type_id', title: '类型', options: propertyTypes() },
    {
      kind: 'rows',
      title: '意向',
      rows: [
        { kind: 'range', key: 'area_select', label: '面积', unit: 'm²' },
        { kind: 'range', key: 'price', label: type === buyer ? '价格' : '租金', unit: type === buyer ? '万' : '元' },
        { kind: 'range', key: 'floor', label: '楼层', unit: '层' },
      ],
    },
    { kind: 'rows', title: '筛选', rows: asked.map(([label, key, dictionary]): FilterRow => ({ kind: 'chips', key, label, options: options(dictionary) })) },
    { kind: 'sort', key: 'sort', title: '排序', options: orders },
  ]
}
