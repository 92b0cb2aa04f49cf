import { expect, test } from 'vitest'
import { sharedKinds, type Shared } from './shared'

test.each<[string, Omit<Shared, 'id'>, string]>([
  ['clearing', { fees: '80.9', mesure: '次' }, '￥80/次'],
  ['move', { fees: null, mesure: '最低起步价' }, '￥/最低起步价'],
  ['work', { salary_min: '3000.00', salary_max: '3000.00' }, '3000元/月'],
  ['work', { salary_min: 3000, salary_max: '3800.50' }, '3000~3800.50元/月'],
  ['work', { salary_min: 3000, salary_max: '' }, ''],
])('the price line of %s %j is "%s"', (type, row, price) => {
  expect(sharedKinds.get(type)!.card({ id: 1, ...row }).price).toBe(price)
})
