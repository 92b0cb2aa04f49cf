import { expect, test } from 'vitest'
import { queryOf, rangeGap, rangeText, visibleChoice, type Choice, type FilterColumn, type FilterRow } from './filters'

const served: FilterRow = { kind: 'range', key: 'served', label: '服务人数', unit: '人', whole: true }
const joined: FilterRow = { kind: 'dates', key: 'joined', label: '入驻时间', whole: true }
const price: FilterRow = { kind: 'range', key: 'price', label: '价格' }

test.each<[FilterRow, Choice[string] | undefined, string | undefined]>([
  [served, undefined, '请输入服务人数最少值'],
  [served, ['10', ''], '请输入服务人数最多值'],
  [served, ['90', '10'], undefined],
  [joined, ['', '5'], '请选择开始时间'],
  [joined, ['5', ''], '请选择结束时间'],
  [joined, ['900', '1000'], undefined],
  [joined, ['1000', '900'], '时间选择有误'],
  [price, ['10', ''], undefined],
])('%o with %o', (row, value, gap) => expect(rangeGap(row, value)).toBe(gap))

test('a column of one complete range shows it in its title', () => {
  expect(rangeText({ rows: [served] }, { served: ['90', '10'] })).toBe('90-10人')
  expect(rangeText({ rows: [price] }, { price: ['10', ''] })).toBe('')
  expect(rangeText({ rows: [served, price] }, { served: ['1', '2'] })).toBe('')
})

test('nobody is filtered by a row that is hidden', () => {
  const columns: FilterColumn[] = [
    { kind: 'options', key: 'type', title: '类型', options: [] },
    { kind: 'rows', title: '意向', rows: [price, { kind: 'number', key: 'room', label: '室', shown: ({ type }) => type === '1' }] },
  ]
  expect(visibleChoice(columns, { type: '8', room: '3', price: ['1', '2'] })).toEqual({ type: '8', price: ['1', '2'] })
})

test('each field travels as its column says, and as its empty value while nothing is chosen', () => {
  const columns: FilterColumn[] = [
    { kind: 'region', key: 'region', title: '区域', empty: undefined },
    { kind: 'options', key: 'type', title: '类型', options: [], number: true, empty: 0 },
    { kind: 'rows', title: '意向', rows: [price, { kind: 'range', key: 'floor', label: '楼层', joined: '-' }] },
    { kind: 'sort', key: 'sort', title: '排序', options: ['age-asc', 'rent-desc'].map((id) => ({ id, name: id })) },
  ]
  expect(queryOf(columns, { price: ['', '200'], floor: ['3', ''] }, null)).toStrictEqual({
    region: undefined,
    type: 0,
    price_min: null,
    price_max: '200',
    floor: null,
    age: null,
    rent: null,
  })
  expect(queryOf(columns, { type: '4', floor: ['3', '10'], sort: 'rent-desc' }, '')).toMatchObject({
    type: 4,
    floor: '3-10',
    age: '',
    rent: 'desc',
  })
})
