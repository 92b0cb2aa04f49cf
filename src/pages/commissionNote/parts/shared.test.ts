import { expect, test } from 'vitest'
import { sharedKinds, type SharedRecordRow } from './shared'

const card = (type: string, row: Partial<SharedRecordRow>) => sharedKinds[type]!.card({ id: 1, ...row })

test.each([
  ['3000.00', '3000.00', '3000元/月'],
  ['3000', '3800.50', '3000~3800.50元/月'],
  ['3000', '', ''],
])('a job that pays %s to %s', (salary_min, salary_max, price) => expect(card('work', { salary_min, salary_max }).price).toBe(price))

test('cards of the other kinds', () => {
  expect(card('clearing', { title: '保洁', fees: '80.9', mesure: '次' }).price).toBe('￥80/次')
  expect(card('user', { publisher_name: '王阿姨', sex: '女', age: 45, native_place: '湖南省/长沙市/岳麓区' }).lines).toEqual(['', '女\u200245岁\u2002湖南省人'])
  expect(card('marriage', { hun: '离异', height: 170 }).lines).toEqual(['已婚\u2002170cm', '爱情宣言： -'])
})
