import { api } from '@/api/client'
import { HouseConfigType } from '@/api/dictionaries'
import type { Option } from '@/api/types'
import { once } from '@/components/options'
import { dictionaries } from '@/pages/house/parts/dictionaries'
import { areaRow, bothWays, propertyTypes } from '@/pages/house/parts/filters'
import type { FilterColumn, FilterRow } from '@/lists/filters'
import { split } from '@/utils/text'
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

const orders = [...bothWays('createtime_order', '创建时间正序', '创建时间倒序'), ...bothWays('genjin_time', '跟进时间正序', '跟进时间倒序')]

/** An operating area is asked for by its id; the broker's own region, with which a list starts, by its path. */
const placeAndType = (): FilterColumn[] => [
  {
    kind: 'options',
    any: '不限',
    key: 'region',
    title: '区域',
    options: once(() => api.house.map_find_house_get_open_agent<Option[]>()),
    nameOf: (path) => split(path, '/').pop(),
  },
  { kind: 'options', any: '不限', key: 'house_type_id', title: '类型', options: propertyTypes() },
]
const budget = (type: ClientType): FilterRow => ({ kind: 'range', key: 'price', label: '价格', unit: type === buyer ? '万' : '元' })

/** The columns over the company's clients. */
export function clientFilters(type: ClientType): FilterColumn[] {
  const asked = facts.filter(([, , , types]) => types.includes(type))
  const options = dictionaries(
    asked.map(([, , dictionary]) => dictionary),
    2,
  )
  return [
    ...placeAndType(),
    {
      kind: 'rows',
      title: '意向',
      rows: [
        { kind: 'range', key: 'area_select', label: '面积', unit: 'm²' },
        budget(type),
        { kind: 'range', key: 'floor', label: '楼层', unit: '层' },
      ],
    },
    {
      kind: 'rows',
      title: '筛选',
      rows: asked.map(([label, key, dictionary]): FilterRow => ({ kind: 'chips', any: '不限', key, label, options: options(dictionary) })),
    },
    { kind: 'sort', any: '不限', key: 'sort', title: '排序', options: orders },
  ]
}

/** The fewer columns of the picker. Buyers and renters have the same, so a choice holds for both. */
export function pickerFilters(type: ClientType): FilterColumn[] {
  const options = dictionaries([HouseConfigType.ownershipAge, HouseConfigType.ownershipType])
  return [
    ...placeAndType(),
    { kind: 'rows', title: '价格', rows: [budget(type)] },
    {
      kind: 'rows',
      title: '筛选',
      rows: [
        areaRow,
        { kind: 'chips', any: '不限', key: 'ownership_age', label: '产权年限', options: options(3) },
        { kind: 'chips', any: '不限', key: 'ownership_type', label: '产权类型', options: options(1) },
      ],
    },
  ]
}
