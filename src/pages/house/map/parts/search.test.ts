import { expect, test } from 'vitest'
import { areaQuery } from '../../parts/filters'
import { mapFilters, MapKind, searchWords } from './search'

const chosen = (query: object) => Object.fromEntries(Object.entries(query).filter(([, value]) => value))

test.each([
  ['an area as its two ends', MapKind.sale, { area_select: '301-99999' }, { area_select_min: '301', area_select_max: '99999' }],
  ['storeys only with both ends', MapKind.sale, { floor: ['2', ''], floor_number: ['2', '5'] }, { floor_number: '2-5' }],
  ['one order', MapKind.sale, { sort: 'priceOrder-asc' }, { priceOrder: 'asc' }],
  ['the order of rentals', MapKind.rental, { sort: 'rentOrder-desc', price: ['', '3000'] }, { rentOrder: 'desc', price_max: '3000' }],
] as const)('asks for %s', (_, kind, choice, query) => {
  expect(chosen(areaQuery(mapFilters(kind, searchWords), choice as never))).toEqual(query)
})

test('an earlier choice never stays behind, and nothing is asked that the map search does not know', () => {
  const query = areaQuery(mapFilters(MapKind.sale, searchWords), {})
  expect(query).toMatchObject({ region: '', house_type_id: '', fwAgeOrder: '', referUnitPriceOrder: '', land_state: '' })
  expect(Object.keys(query)).not.toContain('publish_type')
  expect(mapFilters(MapKind.rental).flatMap((column) => (column.kind === 'rows' ? column.rows.map(({ label }) => label) : []))).toEqual(
    '租金 共几层 所在楼层 室 厅 厨 卫 阳 面积(单位㎡) 是否要求电梯 装修情况 朝向 配套设施'.split(' '),
  )
})
