import { api } from '@/api/client'
import { HouseConfigType } from '@/api/dictionaries'
import type { Fields } from '@/api/request'
import { prefetched } from '@/components/options'
import { queryOf, type Choice, type FilterColumn, type FilterRow } from '@/lists/filters'
import { dictionary } from '@/pages/house/release/parts/rows'
import { split } from '@/utils/text'
import { brokerDictionaries, sortColumn, typeColumn } from '../../parts/filters'
import { ClientType } from './clients'

const { buyer, renter } = ClientType
const both = [buyer, renter]

/** The groups of "筛选": label, field, dictionary, and the clients who have it. */
const groups: [label: string, key: string, dictionary: number, types: ClientType[]][] = [
  ['产权证况', 'accreditation_state', 2, [buyer]],
  ['买房付款方式', 'sell_method', 31, [buyer]],
  ['买房用途', 'buy_use_to', 47, [buyer]],
  ['租房用途', 'rent_use_to', 48, [renter]],
  ['租房付款方式', 'pay_type', 33, [renter]],
  ['心态', 'mentality', 24, both],
  ['信息来源', 'source', 27, both],
  ['来源方式', 'source_type', 28, both],
]

const chips = { kind: 'chips', any: '不限', number: true } as const
const price: FilterRow = { kind: 'range', key: 'price', label: '价格' }

/** An operating area is asked for by its id; the broker's own region, with which the client list starts, by its path. */
export const placeAndType = (): FilterColumn[] => [
  {
    kind: 'options',
    any: '不限',
    key: 'region',
    title: '区域',
    options: prefetched(() => api.house.map_find_house_get_open_agent()),
    nameOf: (path) => split(path, '/').pop(),
  },
  typeColumn('不限'),
]

/** The other columns of the client list; fetches their options. */
export function clientColumns(type: ClientType): FilterColumn[] {
  const options = brokerDictionaries(type === buyer ? '46,31,47,24,27,28,2' : '48,33,24,27,28')
  const own = groups.filter(([, , , types]) => types.includes(type))
  return [
    {
      kind: 'rows',
      title: '意向',
      rows: [{ kind: 'range', key: 'area_select', label: '面积' }, price, { kind: 'range', key: 'floor', label: '楼层' }],
    },
    { kind: 'rows', title: '筛选', rows: own.map(([label, key, id]) => ({ ...chips, key, label, options: options(id) })) },
    sortColumn('createtime_order', 'genjin_time'),
  ]
}

/** Sends the fields of both buyers and renters, unset ones as empty texts. */
export const clientQuery = (columns: FilterColumn[], choice: Choice): Fields => ({
  ...Object.fromEntries(groups.map(([, key]) => [key, ''])),
  ...queryOf(columns, choice, ''),
})

// The picker

const areas = [
  { id: '0-50', name: '50以下' },
  ...['50-100', '101-150', '151-200', '201-250', '251-300'].map((id) => ({ id, name: id })),
  { id: '301-99999', name: '300以上' },
]

export const pickerColumns = (): FilterColumn[] => [
  ...placeAndType(),
  { kind: 'rows', title: '价格', rows: [price] },
  {
    kind: 'rows',
    title: '筛选',
    rows: [
      { kind: 'chips', any: '不限', key: 'area_select', label: '面积(单位㎡)', options: areas },
      { ...chips, key: 'ownership_age', label: '产权年限', options: prefetched(dictionary(HouseConfigType.ownershipAge)) },
      { ...chips, key: 'ownership_type', label: '产权类型', options: prefetched(dictionary(HouseConfigType.ownershipType)) },
    ],
  },
]

/** What was never chosen is left out; "不限" is sent as the empty text. */
export function pickerQuery(columns: FilterColumn[], choice: Choice): Fields {
  const unlimited = Object.fromEntries(Object.entries(choice).filter(([, value]) => value === ''))
  const { area_select, ...query } = { ...queryOf(columns, choice), ...unlimited } as Fields
  const [area_select_min, area_select_max] = area_select === '' ? ['', ''] : split(area_select as string | undefined, '-').map(Number)
  return { ...query, area_select_min, area_select_max }
}
