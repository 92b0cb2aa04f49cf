import { describe, expect, test } from 'vitest'
import type { Choice } from '@/lists/filters'
import { keepingCard, type KeepingRow } from './cards'
import { keepingDetails, placeOf } from './details'
import type { KeepingName } from '@/records/keepingKinds'
import { keepingLists, listQuery, type ListedKind } from './lists'

describe('a choice of filters becomes the query that its list understands', () => {
  test.each<[ListedKind, Choice, object]>([
    [
      'cleaning',
      { type: '家电清洗/空调清洗', fees: ['50', ''] },
      { service_type: '家电清洗', service_skills: '空调清洗', fees_min: '50', fees_max: '', region: '', mesure: '' },
    ],
    ['cleaning', { type: '家电清洗' }, { service_type: '家电清洗', service_skills: '' }],
    [
      'job',
      { native_place: '湖南省/长沙市', service_skills: '做饭' },
      { native_place: '长沙市', service_type: '', service_skills: '做饭' },
    ],
    ['worker', { native_place: '湖南省/长沙市', birthdate: '45' }, { native_place: '湖南省/长沙市', birthdate: '45' }],
    ['lock', { fees: ['50', ''] }, { fees: '' }],
    ['lock', { fees: ['50', '90'] }, { fees: '50-90' }],
    ['company', { agent_id: '广东省', low_price: ['10', '90'] }, { agent_id: '广东省', min_low_price: '10', max_low_price: '90' }],
  ])('%s %o', (kind, choice, query) => {
    const asked = listQuery(keepingLists[kind], choice)
    expect(asked).toMatchObject(query)
    expect(asked).not.toHaveProperty('type')
  })
})

test.each<[KeepingName, Partial<KeepingRow>, object]>([
  [
    'cleaning',
    { fees: '80.50', mesure: '小时', identity: 1, security_deposit_balance: '500.00' },
    { price: '￥80/小时', tags: ['已缴保证金', '公司'] },
  ],
  ['job', { salary_min: '6000.00', salary_max: '6000.00' }, { price: '6000元/月' }],
  ['job', { salary_min: '6000.00', salary_max: '6500.50' }, { price: '6000~6500.50元/月' }],
  ['worker', { salary: '面议', publisher_name: '王阿姨' }, { price: '面议', title: '王阿姨' }],
  ['worker', { salary: '6000元', native_place: '湖南省/长沙市' }, { price: '6000元/月', lines: ['湖南省人', ''] }],
  ['moving', { region: ['广东省', '广州市', '番禺区'], che_type: '金杯车' }, { lines: ['金杯车', '广州市番禺区'], price: '' }],
])('the card of a record: %s %o', (kind, row, card) => {
  expect(keepingCard(kind, { id: 1, ...row })).toMatchObject(card)
})

const { cleaning, job, lock, nanny, worker } = keepingDetails

test('only companies say where they are, and a card names what it shares', () => {
  const row = { id: 1, position: '113.3,22.9', title: '上门保洁', shop_name: '安心到家', identity: 2 }
  expect(placeOf(cleaning, row)).toBeUndefined()
  expect(placeOf(cleaning, { ...row, identity: 1 })).toMatchObject({ label: '安心到家', name: '上门保洁' })
  expect(placeOf(nanny, row)).toMatchObject({ address: '' })
  expect(cleaning.share(row)).toBe('上门保洁[保洁服务分享]')
  expect(job.share({ id: 1, service_type: '月嫂', service_skills: '月子餐' })).toBe('月嫂-月子餐[家政工作分享]')
  expect([row, { id: 2 }].map(lock.share)).toEqual(['上门保洁', '[开锁换锁分享]'])
})

test('a worker’s phone is shown to the owner alone, and what is unknown is called so', () => {
  const facts = (own: boolean) => worker.sections({ id: 1, publisher_phone: '13700000000', birthdate: 0 }, own)[0]!.facts!
  expect(facts(true)).toContainEqual({ label: '电话', value: '13700000000' })
  expect(new Set(facts(false).map(({ value }) => value))).toEqual(new Set(['', '暂无信息']))
})
