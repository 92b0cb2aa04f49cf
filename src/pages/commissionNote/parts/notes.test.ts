import { describe, expect, test, vi } from 'vitest'
import { houseNote } from '@/pages/houseBroker/comNote/parts/noteForm'
import { housekeepingNote } from '@/pages/Jcommission/parts/noteForm'
import type { NoteRecord, Payer } from '@/records/commission/form'
import { cents, moneyText, toCent, total } from '@/records/commission/money'
import { recordQuery, reportQuery } from '@/records/commission/report'
import { drawn, nextRows, settle, shared, sharesGap, type Role, type Shares } from '@/records/commission/shares'

vi.mock('@/records/commission/PayersField.vue', () => ({ default: {} }))
vi.mock('@/records/commission/SharesField.vue', () => ({ default: {} }))

test('amounts are counted to the cent', () => {
  expect(['12', '12.', '0.1', '', '.', '1.234', '-1', undefined].map(cents)).toEqual([1200, 1200, 10, NaN, NaN, NaN, NaN, NaN])
  expect([1.005, 33.335, 1 / 3, 1800.075].map(toCent)).toEqual(['1.01', '33.34', '0.33', '1800.08'])
  expect(total(['0.1', '0.2', '', 'x'])).toBe(30)
  expect([moneyText('33.335'), moneyText(1.005), total(['33.335', 1.005])]).toEqual(['¥33.34', '¥1.01', 3435])
})

describe('the shares of a commission', () => {
  const fixed: Role[] = ['房源方', '客源方'].map((name, at) => ({ id: at + 1, name, fixed: true, needed: true }))
  const free: Role[] = [{ id: 1801, name: '录入人' }]
  const names = (roles: Role[], times: number) => {
    const rows = nextRows(roles, [])
    for (let more = 1; more < times; more++) rows.push(...nextRows(roles, rows))
    return rows.map(({ name, group }) => `${group}${name}`)
  }

  test('whole groups follow each other where every role is fixed, single rows where some are chosen', () => {
    expect(names(fixed, 2)).toEqual(['0房源方', '0客源方', '1房源方', '1客源方'])
    expect(names([...fixed, ...free], 2)).toEqual(['0房源方', '0客源方', '1录入人'])
    expect(names(free, 2)).toEqual(['0录入人', '1录入人'])
  })

  test('the settings pay those who were named, and leave unknown roles to be agreed', () => {
    const shares: Shares = { total: '1000', rows: nextRows([...fixed, { id: 9, name: '合作人', fixed: true }], []) }
    const [seller, buyer, partner] = shares.rows as [Shares['rows'][0], Shares['rows'][0], Shares['rows'][0]]
    seller.broker = 2
    partner.broker = 3
    settle(shares.rows, drawn({ 1: { draw: 300 }, 2: { draw: 200 } }))
    expect([seller, buyer, partner].map(({ amount }) => amount)).toEqual(['300.00', '', ''])
    settle(shares.rows, drawn({ 1: { draw: 300.5 } }), 0)
    expect([seller, buyer, partner].map(({ amount }) => amount)).toEqual(['300.50', '', '0.00'])
    expect(shared(shares)).toBe(30050)
    expect([...drawn([{ name: '成交人', draw: 40 }]), ...drawn([])]).toEqual([['成交人', 40]])
  })

  const named = { broker: 2, amount: '10' }
  test.each([
    ['0', {}, {}, '没有总额'],
    ['100', { label: '房源方客户' }, {}, '请选择房源方客户'],
    ['100', { broker: 2 }, {}, '你有提成未填写'],
    ['100', named, {}, '这行不全'],
    ['100', named, { broker: 2 }, '这行不全'],
    ['100', named, named, undefined],
  ])('of %s, with %o and an added %o, the line says %s', (total, first, added, gap) => {
    const rows = [
      { ...nextRows(fixed, [])[0]!, ...first },
      { ...nextRows(free, [])[0]!, ...added },
    ]
    expect(sharesGap({ total, rows }, { total: '没有总额', added: '这行不全' })).toBe(gap)
  })
})

const payer = (fields: Partial<Payer>): Payer => ({
  side: 1,
  payer: 7,
  payer_name: '陈女士',
  matter: '',
  matter_name: '',
  amount: '500',
  remark: '现金',
  ...fields,
})

test('a sale is sent with its roles by number', () => {
  const { record, sent } = houseNote(() => record)
  const roles: Role[] = [
    ...['房源方', '客源方', '带看人'].map((name, at) => ({ id: at + 1, name, fixed: true })),
    { id: 5701, name: '录入人', fixed: true },
  ]
  const rows = nextRows(roles, []).map((row) => (row.at % 3 ? row : { ...row, broker: 2, nickname: '陈志远', amount: '30.50' }))
  const { payment, draw, ...fields } = sent({
    ...record,
    income_id: 5401,
    payers: [payer({ side: 2, matter: 5601 })],
    shares: { total: '100', rows },
  })
  expect(JSON.parse(String(payment))).toEqual([{ type: 2, detail_id: 7, matter_id: 5601, money: '500', notes: '现金' }])
  const common = { broker_id: 2, nickname: '陈志远', draw: 30.5, money: '100', faIndex: 0, income_id: 5401 }
  expect(JSON.parse(String(draw))).toEqual([
    { type: 1, ...common },
    { type: 4, ...common, add_type_id: 5701, name: '录入人', index: 0 },
  ])
  expect(fields).not.toHaveProperty('payers')
})

test('only a job has two sides that pay', () => {
  let note: NoteRecord
  const about = housekeepingNote(() => note)
  const typeOf = (kind: number) => {
    note = { ...about.record, type: kind, income_id: 12, income_id_name: '服务费', payers: [payer({ side: 2 })] }
    const { basic_information, pay_types, income_id } = about.sent(note)
    expect([pay_types, income_id]).toEqual(['服务费', undefined])
    return (JSON.parse(String(basic_information)) as { type: number }[])[0]!.type
  }
  expect([typeOf(2), typeOf(7)]).toEqual([2, 0])
})

test('reports and records are asked for in the words of their line', () => {
  const range = { key: 5, from: '2026-12-01', to: '2026-12-05' }
  expect(reportQuery('house', range)).toEqual({ time: 5, times: '2026-12-01,2026-12-05' })
  expect(reportQuery('marriage', { ...range, key: 2 })).toEqual({ type: 2 })
  expect(
    [
      { type: '1', itype: '2' },
      { type: '2', uid: '1' },
      { type: '2', uid: '2' },
      { type: '3', uid: '5' },
      { type: '3', uid: '10' },
      { type: '4' },
      { type: '5', sex: '女' },
    ].map((query) => recordQuery({ id: '9', ...query })?.fields),
  ).toEqual([
    { detail_id: '9', inquire_type: '2' },
    { house_detail_id: '9' },
    { visitor_detail_id: '9' },
    { custom_detail_id: '9', type: 7 },
    { custom_detail_id: '9', type: 4 },
    { detail_id: '9', type: 0 },
    { custom_id_woman_id: '9', type: 0 },
  ])
  expect([recordQuery({ type: '2' }), recordQuery({ id: '9', type: '6' })]).toEqual([undefined, undefined])
})
