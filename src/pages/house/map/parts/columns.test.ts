import { expect, test, vi } from 'vitest'
import type { FilterColumn } from '@/lists/filters'
import { areaColumns, areaFields, earlyColumns, earlyFields, searchColumns } from './columns'

vi.mock('@/api/client', () => ({ api: { house: new Proxy({}, { get: () => async () => [] }) } }))
vi.mock('@/utils/location', () => ({ regions: async () => [] }))

const rowsShown = (columns: FilterColumn[], house_type_id: string) =>
  columns.flatMap((column) => (column.kind === 'rows' ? column.rows.filter(({ shown }) => !shown || shown({ house_type_id })).length : []))

test.each([
  ['the search map hides nothing', searchColumns, 1, '4', [8, 18]],
  ['shops have the rows of sales', areaColumns, 5, '', [8, 18]],
  ['rentals', areaColumns, 2, '', [8, 13]],
  ['rented homes', areaColumns, 2, '1', [8, 5]],
  ['rented villas', areaColumns, 2, '2', [8, 10]],
  ['rented workshops', areaColumns, 2, '4', [1, 3]],
])('rows of the two panels: %s', (_, columns, kind, type, counts) => expect(rowsShown(columns()(kind), type)).toEqual(counts))

test('the map of shops sends all four orders, and an area span as its two ends', () => {
  expect(areaFields(areaColumns()(2), { sort: 'rent_order-desc', area_select: '301-99999' })).toMatchObject({
    rent_order: 'desc',
    price_order: '',
    area_select_min: '301',
    area_select_max: '99999',
    ownership_age: '',
  })
})

test('on the early maps a typed area wins over the span, bound by bound', () => {
  const fields = earlyFields(earlyColumns(), { region: '2', area_select: '50-100', typed_area: ['70', ''] })
  expect(fields).toMatchObject({ region: '2', road_id: '', area_select_min: '70', area_select_max: '100', floor: '' })
  expect(fields).not.toHaveProperty('typed_area_min')
})
