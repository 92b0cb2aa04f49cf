/*
 * Checks `discover` against the listings table: filters have to find the same rows as a plain
 * predicate, and sort keys have to order them both ways.
 */
import { expect, test } from 'vitest'
import { discover } from './discovery'
import { listings, type Listing } from './listings'

/**
 * Rows without an address are left out of both the input and the expected count.
 */
const of = (type: number) => listings.rows.filter((row) => row.type === type && row.address)
const number = (row: Listing, field: string) => Number(row[field])

test.each<[number, Record<string, string>, (row: Listing) => boolean]>([
  [1, { price_min: '100', price_max: '300' }, (row) => number(row, 'price') >= 100 && number(row, 'price') <= 300],
  [2, { price_max: '3000' }, (row) => number(row, 'rent') <= 3000],
  [3, { price_min: '30000' }, (row) => number(row, 'refer_unit_price') >= 30_000],
  [1, { area_select_min: '90' }, (row) => number(row, 'floorage') >= 90],
  [
    1,
    { floor_number: '20-25', room: '3' },
    (row) => number(row, 'floor_number') >= 20 && number(row, 'floor_number') <= 25 && row.room === '3',
  ],
  [2, { supporting_fac: '802' }, (row) => String(row.supporting_fac).split(',').includes('802')],
  [2, { house_type_id: '8', transfer_fee: '1' }, (row) => row.house_type_id === 8 && row.transfer_fee === '1'],
  [1, { region: '广东省/广州市', publish_type: '2' }, (row) => row.region.startsWith('广东省/广州市/') && row.publish_type === 2],
])('kind %i narrowed by %j', (type, fields, expected) => {
  const found = discover(of(type), fields)
  // Has to come first in meaning: with no rows found, `every` would pass without testing anything.
  expect(found.length).toBeGreaterThan(0)
  expect(found).toHaveLength(of(type).filter(expected).length)
  expect(found.every(expected)).toBe(true)
})

test.each([
  [1, 'price_order', 'price', 1],
  [2, 'rent_order', 'rent', 1],
  [3, 'refer_unit_price_order', 'refer_unit_price', 1],
  [1, 'fw_age_order', 'construction_time', -1], // the older, the earlier it was built
])('kind %i ordered by %s', (type, order, field, sign) => {
  // The sign turns construction years round, so that ascending age also reads as ascending
  // numbers.
  const values = discover(of(type), { [order]: 'asc' }).map((row) => sign * number(row, field))
  expect(values).toEqual([...values].sort((a, b) => a - b))
  // `reverse` changes `values` in place, so this check has to stay last. Comparing values instead
  // of rows keeps ties from mattering.
  expect(discover(of(type), { [order]: 'desc' }).map((row) => sign * number(row, field))).toEqual(values.reverse())
})
