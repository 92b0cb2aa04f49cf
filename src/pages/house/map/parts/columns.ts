import { api } from '@/api/client'
import type { Fields } from '@/api/request'
import { prefetched, type Options } from '@/components/options'
import { chips, options, range, rows } from '@/lists/columns'
import { queryOf, type Choice, type FilterColumn, type FilterRow } from '@/lists/filters'
import { regions } from '@/utils/location'
import { asSent, split } from '@/utils/text'
import { dictionaries } from '../../parts/dictionaries'
import { regionColumn } from '../../parts/directories'
import { areaSpans, chipRows, factsOf, forHomes, ordersOf, propertyTypes, saleDictionaries, wishRows } from '../../parts/filters'
import { MapKind } from '../../parts/mapKinds'

/** The filter columns of the maps. Each factory requests the options of one screen. */

const { sale, rental } = MapKind
const any = '不限'

/** On which storey a home itself lies. */
const floorRow = range('floor', '所在楼层', { joined: '-', shown: forHomes })

/** The area as one of a few spans. */
const areaRow = chips('area_select', '面积(单位㎡)', areaSpans, { any })
/** The query of columns that may hold that row: its span is chosen as one and sent as two ends. */
function areaQuery(filters: readonly FilterColumn[], choice: Choice): Fields {
  const { area_select = '', ...query } = queryOf(filters, choice, '')
  const [area_select_min = '', area_select_max = ''] = split(String(area_select), '-')
  return { area_select_min, area_select_max, ...query }
}

const facts = factsOf(sale).filter(([key]) => key !== 'publish_type')
const factRows = (dictionary: (type: number) => Options) => [areaRow, ...chipRows(facts, dictionary)]

function wishes(kind: number): FilterRow[] {
  const [price, , storeys, ...counts] = wishRows(kind)
  return [{ ...price!, label: kind === rental ? '租金' : '价格' }, storeys!, floorRow, ...counts]
}

const typeColumn = (types: Options): FilterColumn => options('house_type_id', '类型', types, { any })
const alwaysShown = (row: FilterRow): FilterRow => ({ ...row, shown: undefined })

// The map of sales, rentals and new homes

const camelCase = (id: string) => id.replace(/_(\w)/g, (_, letter: string) => letter.toUpperCase())

function searchRow(row: FilterRow): FilterRow {
  if (row.kind === 'range') return { ...row, placeholders: [`最低${row.label}`, `最高${row.label}`] }
  if (row.kind === 'number') return { ...row, placeholder: `意向${row.label}` }
  return row.kind === 'chips' ? { ...row, any: '全部', staysChosen: true } : row
}

export function searchColumns(): (kind: number) => FilterColumn[] {
  const dictionary = dictionaries(saleDictionaries)
  void prefetched(dictionary(saleDictionaries[0]!)) // one request brings them all
  regions().catch(() => undefined) // the panel reports a failure and tries again
  const types = prefetched(propertyTypes())
  const facts = factRows(dictionary).map(alwaysShown).map(searchRow)
  return (kind) => [
    { kind: 'regionPopup', key: 'region', title: '区域', shows: ({ region }) => split(asSent(region), '/')[2]?.slice(0, 4) },
    typeColumn(types),
    rows('意向', wishes(kind).map(alwaysShown).map(searchRow)),
    rows('筛选', facts),
    {
      kind: 'sort',
      any,
      key: 'sort',
      title: '排序',
      shows: false,
      options: ordersOf(kind).map(({ id, name }) => ({ id: camelCase(id), name })),
    },
  ]
}

/** The fields of one panel; the others stay as they were, or absent. */
export const panelFields = (column: FilterColumn, choice: Choice): Fields =>
  column.title === '筛选' ? areaQuery([column], choice) : queryOf([column], choice, '')

export const noSearchOrder = { fwAgeOrder: '', priceOrder: '', referUnitPriceOrder: '', rentOrder: '' }

// The map of shops and communities

const aboutOwnership = ['ownership_age', 'ownership_type', 'is_unique_housing', 'accreditation_state', 'accreditation_age']

/** Rentals are not asked about ownership, unless they are villas or apartments. */
function rentalRow(row: FilterRow): FilterRow {
  if (!aboutOwnership.includes(row.key)) return row
  return { ...row, shown: ({ house_type_id }) => [2, 3].includes(Number(house_type_id)) }
}

const firstRentalRows = ['area_select', 'is_stairs', 'renovation', 'point', 'supporting_fac']

/** A map that was opened for rentals has five lists while it is `untouched`, until the first tab or choice. */
export function areaColumns(): (kind: number, untouched?: boolean) => FilterColumn[] {
  const types = propertyTypes()
  const facts = factRows(dictionaries(saleDictionaries))
  const rentalRows = (untouched?: boolean) => facts.filter(({ key }) => !untouched || firstRentalRows.includes(key)).map(rentalRow)
  return (kind, untouched) => [
    regionColumn,
    typeColumn(types),
    rows('意向', wishes(kind)),
    rows('筛选', kind === rental ? rentalRows(untouched) : facts),
    { kind: 'sort', any, key: 'sort', title: '排序', options: ordersOf(kind) },
  ]
}

export const areaFields = (columns: FilterColumn[], choice: Choice): Fields => ({
  fw_age_order: '',
  price_order: '',
  refer_unit_price_order: '',
  rent_order: '',
  ...areaQuery(columns, choice),
})

// The early maps

const earlyDictionaries = [16, 15, 14, 13, 12, 10, 9, 8, 7, 6, 2, 5, 4, 1, 3]

export function earlyColumns(): FilterColumn[] {
  const entries = new Map(earlyDictionaries.map((type_id) => [type_id, prefetched(() => api.house.get_configtype({ type_id }))]))
  const types = prefetched(propertyTypes())
  const areas = prefetched(() => api.house.map_find_house_get_open_agent())
  const [price, ...rest] = wishes(MapKind.newHome)
  const typedArea = range('typed_area', '面积', { unit: 'm²' })
  return [
    options('region', '区域', areas, { any }),
    typeColumn(types),
    rows('区间', [price!, typedArea, ...rest].map(alwaysShown)),
    rows('筛选', factRows((type) => entries.get(type)!).map(alwaysShown)),
    { kind: 'sort', key: 'sort', title: '排序', empty: undefined, options: ordersOf(sale) },
  ]
}

/** An operating area's id may carry a road after a "-". A typed area bound wins over that of the chosen span. */
export function earlyFields(columns: FilterColumn[], choice: Choice): Fields {
  const { typed_area_min, typed_area_max, ...fields } = areaQuery(columns, choice)
  const [region = '', road_id = ''] = split(asSent(fields.region), '-')
  return {
    ...fields,
    region,
    road_id,
    area_select_min: typed_area_min || fields.area_select_min,
    area_select_max: typed_area_max || fields.area_select_max,
  }
}
