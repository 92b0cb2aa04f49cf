import { api } from '@/api/client'
import { HouseConfigType } from '@/api/dictionaries'
import type { Fields } from '@/api/request'
import { prefetched } from '@/components/options'
import { chips, options, range, rows } from '@/lists/columns'
import { queryOf, type Choice, type FilterColumn } from '@/lists/filters'
import { areaSpans } from '@/pages/house/parts/filters'
import { dictionary } from '@/pages/house/release/parts/rows'
import { split } from '@/utils/text'
import { brokerDictionaries, sortColumn, typeColumn } from '../../parts/filters'
import { ClientType } from './clients'

const { buyer, renter } = ClientType
const both = [buyer, renter]

/** The groups of "筛选": field, label, dictionary, and the clients who have it. */
const groups: [key: string, label: string, dictionary: number, types: ClientType[]][] = [
  ['accreditation_state', '产权证况', 2, [buyer]],
  ['sell_method', '买房付款方式', 31, [buyer]],
  ['buy_use_to', '买房用途', 47, [buyer]],
  ['rent_use_to', '租房用途', 48, [renter]],
  ['pay_type', '租房付款方式', 33, [renter]],
  ['mentality', '心态', 24, both],
  ['source', '信息来源', 27, both],
  ['source_type', '来源方式', 28, both],
]

const any = '不限'
const price = range('price', '价格')

/** An operating area is asked for by its id; the broker's own region, with which the client list starts, by its path. */
export const placeAndType = (): FilterColumn[] => [
  options(
    'region',
    '区域',
    prefetched(() => api.house.map_find_house_get_open_agent()),
    { any, nameOf: (path) => split(path, '/').pop() },
  ),
  typeColumn('不限'),
]

/** The other columns of the client list; fetches their options. */
export function clientColumns(type: ClientType): FilterColumn[] {
  const dictionary = brokerDictionaries(type === buyer ? '46,31,47,24,27,28,2' : '48,33,24,27,28')
  const own = groups.filter(([, , , types]) => types.includes(type))
  return [
    rows('意向', [range('area_select', '面积'), price, range('floor', '楼层')]),
    rows(
      '筛选',
      own.map(([key, label, id]) => chips(key, label, dictionary(id), { any, number: true })),
    ),
    sortColumn('createtime_order', 'genjin_time'),
  ]
}

/** Sends the fields of both buyers and renters, unset ones as empty texts. */
export const clientQuery = (columns: FilterColumn[], choice: Choice): Fields => ({
  ...Object.fromEntries(groups.map(([key]) => [key, ''])),
  ...queryOf(columns, choice, ''),
})

// The picker

export const pickerColumns = (): FilterColumn[] => [
  ...placeAndType(),
  rows('价格', [price]),
  rows('筛选', [
    chips('area_select', '面积(单位㎡)', areaSpans, { any }),
    chips('ownership_age', '产权年限', prefetched(dictionary(HouseConfigType.ownershipAge)), { any, number: true }),
    chips('ownership_type', '产权类型', prefetched(dictionary(HouseConfigType.ownershipType)), { any, number: true }),
  ]),
]

/** Fields never chosen are left out; "不限" is sent as the empty text. */
export function pickerQuery(columns: FilterColumn[], choice: Choice): Fields {
  const unlimited = Object.fromEntries(Object.entries(choice).filter(([, value]) => value === ''))
  const { area_select, ...query } = { ...queryOf(columns, choice), ...unlimited } as Fields
  const [area_select_min, area_select_max] = area_select === '' ? ['', ''] : split(area_select as string | undefined, '-').map(Number)
  return { ...query, area_select_min, area_select_max }
}
