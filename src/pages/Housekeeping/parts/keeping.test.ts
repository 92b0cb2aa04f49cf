import { describe, expect, test } from 'vitest'
import type { Choice } from '@/lists/filters'
import { actionsOf } from '@/records/actions'
import { homeCard, keepingCard, type KeepingRow, type ListedKind } from './cards'
import { cleaning, company, job, lock, moving, nanny, placeOf, sharePictureOf, worker, type KeepingDetail } from './details'
import { branch, keepingLists, listQuery } from './lists'
import { ownActions } from './own'

describe('a choice of filters becomes the query that its list understands', () => {
  test.each<[ListedKind, Choice, object]>([
    [
      'cleaning',
      { type: branch('织物清洗', ['沙发/地毯']).children[0]!.id as string, fees: ['50', ''], identity: '1' },
      { service_type: '织物清洗', service_skills: '沙发/地毯', identity: 1, fees_min: '50', fees_max: '', region: '', mesure: '' },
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

test.each<[ListedKind, Partial<KeepingRow>, object]>([
  [
    'cleaning',
    { fees: '80.50', mesure: '小时', identity: 1, security_deposit_balance: '500.00' },
    { price: '￥80/小时', tags: ['已缴保证金', '公司'] },
  ],
  ['job', { salary_min: '6000.00', salary_max: '6000.00' }, { price: '6000元/月' }],
  ['job', { salary_min: '6000.00', salary_max: '6500.50' }, { price: '6000~6500.50元/月' }],
  ['worker', { salary: '面议', publisher_name: '王阿姨' }, { price: '面议', title: '王阿姨' }],
  ['worker', { salary: '6000元', native_place: '湖南省/长沙市' }, { price: '6000元/月', lines: ['湖南省人', ''] }],
  ['moving', { region: ['广东省', '广州市', '番禺区'], che_type: '金杯车' }, { lines: ['金杯车', '广州市番禺区'], price: '0元' }],
  ['cleaning', { fees: null, mesure: null }, { price: '' }],
])('the card of a record: %s %o', (kind, row, card) => {
  expect(keepingCard(kind, { id: 1, ...row })).toMatchObject(card)
})

test('the home names the publisher by its own field', () => {
  const row = { id: 1, fees: null, mesure: '小时', identity: 1, publish_type: 2 }
  expect(homeCard('cleaning', row)).toMatchObject({ price: '元/小时', tags: ['', '个人'] })
})

test.each<[string, KeepingDetail, Partial<KeepingRow>]>([
  ['0元/小时', cleaning, { fees: null, mesure: '小时' }],
  ['元/小时', moving, { fees: null, mesure: '小时' }],
  ['元起/次', lock, {}],
  ['元', company, {}],
  ['工资：0元/月', job, { salary_min: null, salary_max: null }],
  ['工资：3000 -  元/月', job, { salary_min: '3000.00', salary_max: null }],
])('the price of a details screen: %s', (price, about, row) => {
  expect(about.price!({ id: 1, ...row })).toBe(price)
})

test('only companies say where they are, and a card names what it shares', () => {
  const row = { id: 1, position: '113.3,22.9', title: '上门保洁', shop_name: '安心到家', identity: 2 }
  expect(placeOf(cleaning, row)).toBeUndefined()
  expect([placeOf(cleaning, { ...row, identity: 1 }), placeOf(nanny, row), placeOf(lock, { id: 2 })]).toEqual([
    cleaning.map,
    nanny.map,
    lock.map,
  ])
  expect([cleaning, company].map((about) => sharePictureOf(about, { id: 1, images: 'a.jpg,b.jpg', logo: null }))).toEqual(['a.jpg', ''])
  expect(cleaning.share(row)).toBe('上门保洁[保洁服务分享]')
  expect(job.share({ id: 1, service_type: '月嫂', service_skills: '月子餐' })).toBe('月嫂-月子餐[家政工作分享]')
  expect([row, { id: 2 }].map(lock.share)).toEqual(['上门保洁', '[开锁换锁分享]'])
})

test('a worker’s phone is shown to the owner alone, and what is unknown is called so', () => {
  const facts = (own: boolean) => worker.sections({ id: 1, publisher_phone: '13700000000', birthdate: 0 }, own)[0]!.facts!
  expect(facts(true)).toContainEqual({ label: '电话：', value: '13700000000' })
  expect(new Set(facts(false).map(({ value }) => value))).toEqual(new Set(['', '暂无信息']))
})

test.each([0, 2, 3, 4, 5])('a release in state %s that a company looks after leaves nothing to its owner, no fee either', (status) => {
  const row = { id: 1, status, is_entrust: 1, images: null, region: null }
  expect(actionsOf(ownActions('cleaning'), row)).toEqual([])
})
