import { expect, test, vi } from 'vitest'
import { api } from '@/api/client'
import { actionsOf } from '@/records/actions'
import { visibleChoice } from '@/lists/filters'
import { mainActions, moreActions } from './actions'
import { brokerFilters, sorts } from './filters'
import { brokerFacts, brokerFigures, type BrokerListing } from './listing'
import { brokerCard } from './listings'

const home = {
  id: 7,
  type: 1,
  status: 3,
  disc_type: 3,
  house_type_id: 1,
  house_type_id_name: '住宅',
  rq_name: '丽江花园',
  title: '',
  price: '120.00',
  floorage: '89.50',
  images: '',
  indoor_images: '',
  createtime: 0,
  room: 3,
  hall: 2,
  toilet: 1,
} as unknown as BrokerListing
const rental = { type: 2, rent: '3000.00', rent_unit: '元/月' } as const
const shop = { type: 4, house_type_id: '', house_type_id_name: '', rent: '3000.50', rent_unit: '元/月' } as const

const passing = ['转移房源', '租售互转', '共享房源', '取消共享']
const working = ['写提醒', '匹配客源', '编辑房源', '看房确认书']

test.each<[string, object, object, string[]]>([
  ['own', {}, { scope: 1 }, [...working, ...passing, '转为无效']],
  ['shared with the broker', {}, { scope: 2 }, [...working, '共享房源', '取消共享', '转为无效']],
  ["a colleague's, in the company's list", {}, { scope: 3 }, [...working, '共享房源', '取消共享', '转为无效']],
  ["the broker's, in the company's list", {}, { scope: 3, own: true }, [...working, ...passing, '转为无效']],
  ['opened from elsewhere', { disc_type: 1 }, {}, ['转为私盘']],
  ['seen by the store manager', {}, { manager: true }, [...working, ...passing, '转为无效']],
  ['invalid', { status: 6 }, { scope: 5 }, ['无效房源转内网展示']],
  ['invalid, opened from elsewhere', { status: 6 }, {}, []],
  ['a rental shared with the broker', { ...rental, disc_type: 1 }, { scope: 2 }, [...working, '转为无效']],
  [
    "a colleague's rental",
    { ...rental, disc_type: 1 },
    { scope: 3 },
    [...working, '到期提醒', '转为私盘', '共享房源', '取消共享', '转为无效'],
  ],
  ['an invalid rental in the grab pool', { ...rental, status: 6, disc_type: 1 }, { scope: 1 }, ['无效房源转内网展示']],
  ['a shop', shop, { scope: 1 }, ['写提醒', '编辑店铺', '看房确认书', '转移房源', '共享房源', '取消共享', '转为无效']],
  ["the broker's draft of a shop", { ...shop, status: 5 }, { scope: 4, own: true }, ['编辑店铺']],
])('a listing that is %s offers what its broker may do', (_, changed, standing, offered) => {
  const held = { ...home, ...changed, standing: { scope: 0, manager: false, own: false, ...standing } } as never
  expect(actionsOf(moreActions, held).map(({ label }) => label)).toEqual(offered)
  expect(actionsOf(mainActions, held)).toHaveLength((changed as { status?: number }).status === 6 ? 1 : 2)
})

test('the owner stays out of what other screens are told', () => {
  const held = { ...home, owner: [{ name: '黄先生', phone: '13620000000' }], standing: { scope: 1, manager: false, own: true } }
  for (const action of [...mainActions, ...moreActions])
    if ('open' in action) expect(JSON.stringify(action.open(held))).not.toContain('13620000000')
})

const fact = (record: object, label: string) =>
  brokerFacts({ ...home, ...record } as BrokerListing, () => undefined).find((one) => one.label === label)

test.each([
  [{ house_type_id: 1 }, 35],
  [{ house_type_id: 4 }, 26],
  [{ house_type_id: 5 }, 25],
  [{ house_type_id: 6 }, 23],
  [{ house_type_id: 7 }, 23],
  [{ house_type_id: 8 }, 29],
  [{ ...rental, house_type_id: 2 }, 30],
  [{ ...rental, house_type_id: 4 }, 24],
  [{ ...rental, house_type_id: 5 }, 24],
  [{ ...rental, house_type_id: 6 }, 22],
  [{ ...rental, house_type_id: 7 }, 22],
  [{ ...rental, house_type_id: 8 }, 27],
  [shop, 18],
])('the fact sheet of %o has %i facts, each with a value', (record, count) => {
  const facts = brokerFacts({ ...home, ...record } as BrokerListing)
  expect(new Set(facts.map(({ label }) => label)).size).toBe(count)
  expect(facts.filter(({ value }) => value === undefined || String(value).includes('undefined'))).toEqual([])
})

test.each([
  [{}, '期望售价', '120万'],
  [{ price: '' }, '期望售价', '-万'],
  [{ detail: { buy_price: '123.45' } }, '买进价', '123万'],
  [{ house_type_id: 4, detail: { buy_price: '123.45' } }, '买进价', '123.45万'],
  [{ detail: { stairs_number: 2 } }, '几梯几户', '2梯暂无户'],
  [{}, '几梯几户', '暂无'],
  [{ detail: { floor_price: '2000.50' }, ...rental }, '底价', '2000.50元/月'],
  [{ ...rental, rent: '' }, '期望租金', '-元/月'],
  [{ housenotes: [] }, '备注', '无'],
  [{ house_type_id: 8, wide: '6' }, '宽度', '6米'],
])('a listing with %o says of %s: %s', (record, label, value) => expect(fact(record, label)?.value).toBe(value))

test('a card names the price, the price per metre, and how long nobody cared', () => {
  expect(brokerCard(home)).toMatchObject({
    title: '丽江花园 3室2厅1卫',
    price: '120万',
    priceNote: '13408元/㎡',
    tags: ['私', undefined, '从未跟进'],
  })
  expect(brokerCard({ ...home, ...rental, status: 4, genjin_time: 1, genjin_time_num: 4 })).toMatchObject({
    price: '3000元/月',
    tags: ['私', '内', '4天未跟进'],
  })
  expect(brokerCard({ ...home, type: 3, refer_unit_price: '' })).toMatchObject({ price: '待定' })
  expect(brokerFigures({ ...home, floor: '5' })).toEqual([
    { label: '13407元/㎡', value: '120万' },
    { label: '3室2厅1卫', value: '89.50m²' },
    { label: '', value: '5层' },
  ])
})

test('each kind has its own orders and filters; what a property type hides no longer filters', () => {
  vi.spyOn(api.house, 'get_configtype_v2').mockResolvedValue([])
  expect([1, 2, 3, 4].map((kind) => sorts(kind as 1).length)).toEqual([8, 6, 10, 6])
  const columns = brokerFilters(1, () => '')
  expect(visibleChoice(columns, { region: 'a', house_type_id: '4', renovation: '401', workshop_trait: '901' })).toEqual({
    region: 'a',
    house_type_id: '4',
    workshop_trait: '901',
  })

  const wishes = columns.find(({ title }) => title === '意向')
  const gap = (kind: 2 | 4, choice: Record<string, [string, string]>) => {
    const column = brokerFilters(kind, () => '').find(({ title }) => title === '意向')
    return column?.kind === 'rows' && column.check?.(choice)
  }
  expect(wishes?.kind === 'rows' && wishes.check?.({ floor_number: ['3', ''] })).toBe('请填写起止总楼层')
  expect(gap(2, { price: ['1000', '3000'] })).toBe('请选择租金单位')
  expect(gap(4, { price: ['1000', '3000'] })).toBeFalsy()
})
