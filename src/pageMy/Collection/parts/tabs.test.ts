import { expect, test } from 'vitest'
import { cardOf, favouriteTabs } from './tabs'

const tab = (name: string) => favouriteTabs.find((tab) => tab.name === name)!

test.each([
  ['房源', 0, { type: 1, price: '120.50' }, '120.50万'],
  ['房源', 0, { type: 2, rent: '3200.00', rent_unit: '元/月' }, '3200元/月'],
  ['房源', 0, { type: 3, refer_total_price: '120.00', price: '9.00' }, '120万'],
  ['房源', 0, { type: 4, rent: '', rent_unit: '元/月' }, '0元/月'],
  ['家政服务', 1, { type: 5, fees: '120.00', mesure: '次' }, '120/次'],
  ['家政服务', 2, { fees: '', mesure: '车' }, ''],
  ['家政服务', 4, { fees: '99.50', mesure: '元起' }, '99.50元起'],
  ['家政服务', 5, { fees: '300-500', mesure: '月' }, '300 - 500/月'],
  ['家政服务', 5, { fees: '300-300.00', mesure: null }, '300 - 300'],
])('%s, chip %i: the price of %o', (name, chip, row, price) => {
  expect(tab(name).card({ id: 1, ...row }, chip).price).toBe(price)
})

test.each([
  ['房源', { detail_id: 7, type: 2 }, 7, '/pages/house/rentHouse/details'],
  ['房源', { detail_id: 7, type: 3 }, 7, '/pages/house/newHouse/details'],
  ['房源', { type: 1 }, undefined, '/pages/house/secondHand/details'],
  ['房源', { detail_id: 7, type: 5 }, 7, undefined],
  ['家政服务', { xinxi_id: 7, type: 9 }, 7, '/pages/Housekeeping/release/detail/peix_details'],
  ['家政服务', { xinxi_id: 7, type: 10 }, 7, undefined],
])('%s: the record behind %o', (name, row, id, route) => {
  expect(tab(name).details({ id: 1, ...row })).toEqual({ id, route })
})

test('only a favourite without its key is called deleted', () => {
  const rows = [{ id: 1, xinxi_id: 7, title: null }, { id: 2 }]
  expect(rows.map((row) => cardOf(tab('家政服务'), row, 5).title)).toEqual(['', '信息已删除'])
})
