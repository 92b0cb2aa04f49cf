import { beforeEach, expect, test, vi } from 'vitest'
import { api } from '@/api/client'
import { actionsOf } from '@/records/actions'
import { pickerFilters, type Stage } from '../RoomOk/parts/listingPicker'
import { houseLetters, installLetters } from '../RoomOk/parts/letters'
import { listingActions } from './actions'
import { hubFilters } from './filters'
import { draftFacts, listingFacts, listingFigures, type BrokerListing, type OfferKind } from './listing'
import { hubCard, matchingCard } from './listings'

const [sale, rental, shop] = [1, 2, 4] as const
const home = {
  id: 7,
  status: 3,
  disc_type: 3,
  house_type_id: 1,
  house_type_id_name: '住宅',
  rq_name: '丽江花园',
  price: '120.00',
  rent: '3000.00',
  rent_unit: '元/月',
  floorage: '89.50',
  room: 3,
  hall: 2,
  toilet: 1,
}

const working = ['写提醒', '匹配客源', '编辑房源', '看房确认书', '转为无效']
const sharing = ['共享房源', '取消共享']
const everything = [...working, '转移房源', '租售互转', ...sharing]

test.each<[string, OfferKind, object, object, string[]]>([
  ['own', sale, {}, { scope: 1 }, everything],
  ['shared with the broker', sale, {}, { scope: 2 }, [...working, ...sharing]],
  ["a colleague's, in the company's list", sale, {}, { scope: 3 }, [...working, ...sharing]],
  ["the broker's, in the company's list", sale, {}, { scope: 3, own: true }, everything],
  ['opened from elsewhere', sale, { disc_type: 1 }, {}, ['转为私盘']],
  ['seen by the store manager', sale, {}, { manager: true }, everything],
  ['invalid', sale, { status: 6 }, { scope: 5 }, ['无效房源转内网展示']],
  ['invalid, opened from elsewhere', sale, { status: 6 }, {}, []],
  ['a rental shared with the broker', rental, { disc_type: 1 }, { scope: 2 }, working],
  ["a colleague's rental", rental, { disc_type: 1 }, { scope: 3 }, [...working, '转为私盘', '到期提醒', ...sharing]],
  ['an invalid rental in the grab pool', rental, { status: 6, disc_type: 1 }, { scope: 1 }, ['无效房源转内网展示']],
  ['a shop', shop, {}, { scope: 1 }, ['写提醒', '编辑店铺', '看房确认书', '转为无效', '转移房源', ...sharing]],
  ["the broker's draft of a shop", shop, { status: 5 }, { scope: 4, own: true }, ['编辑店铺']],
])('a listing that is %s offers what its broker may do', (_, kind, changed, standing, offered) => {
  const held = { ...home, ...changed, standing: { scope: 0, manager: false, own: false, ...standing } }
  const { main, top, more } = listingActions(kind)
  expect(actionsOf([...top, ...more], held).map(({ label }) => label)).toEqual(offered)
  expect(actionsOf(main, held)).toHaveLength(held.status === 6 ? 1 : 2)
})

test('neither owner nor door travels to other screens', () => {
  const held = { ...home, owner: [{ phone: '13620000000' }], room_number: '1907', standing: { scope: 1, manager: false, own: true } }
  for (const action of Object.values(listingActions(sale)).flat())
    if ('open' in action) expect(JSON.stringify(action.open(held))).not.toMatch(/13620000000|1907/)
})

test.each<[OfferKind, number[]]>([
  [sale, [35, 35, 35, 26, 25, 23, 23, 29, 0]],
  [rental, [30, 30, 30, 24, 24, 22, 22, 27, 0]],
  [shop, Array(9).fill(18)],
])('the fact sheets of kind %i have their lengths by property type, also for an empty record', (kind, counts) => {
  const sheets = counts.map((_, at) => listingFacts({ id: 1, house_type_id: at + 1, rent_unit: null, detail: null }, kind))
  expect(sheets.map((facts) => new Set(facts.map(({ label }) => label)).size)).toEqual(counts)
  expect(JSON.stringify(sheets)).not.toMatch(/null|undefined|NaN/)
})

test.each<[OfferKind, Partial<BrokerListing> & Record<string, unknown>, string, string]>([
  [sale, {}, '期望售价', '120万'],
  [sale, { price: '' }, '期望售价', '-万'],
  [sale, { detail: { buy_price: '123.45' } }, '买进价', '123万'],
  [sale, { house_type_id: 4, detail: { buy_price: '123.45' } }, '买进价', '123.45万'],
  [sale, { detail: { stairs_number: 2 } }, '几梯几户', '2梯暂无户'],
  [sale, { accreditation_age_name: '满五' }, '办证年限', '满五年'],
  [sale, { house_type_id: 4 }, '更多事项', ''],
  [sale, { house_type_id: 5 }, '更多事项', '无'],
  [sale, { housenotes: [] }, '备注', '无'],
  [rental, { detail: { floor_price: '2000.50' } }, '底价', '2000.50元/月'],
  [rental, { rent: '' }, '期望租金', '-元/月'],
  [rental, {}, '到期时间', ''],
  [rental, {}, '入住时间', '暂无'],
  [shop, { transfer_fee_name: 1 }, '转让费', '有'],
  [shop, {}, '房主心态', '无'],
])('kind %i with %o says of %s: %s', (kind, record, label, value) =>
  expect(listingFacts({ ...home, ...record }, kind).find((fact) => fact.label === `${label}：`)?.value).toBe(value),
)

test('a draft begins with its title', () => {
  expect(draftFacts({ id: 1, house_type_id: 6 }, sale)[0]?.label).toBe('标题：')
  expect(draftFacts(home, rental)[0]?.label).toBe('标题：')
})

test('each card reads the fields of its own list', () => {
  const row = { ...home, type: 1 }
  expect(hubCard(row, sale)).toMatchObject({ title: '丽江花园 3室2厅1卫', price: '120万', priceNote: '13408元/㎡' })
  expect(hubCard({ ...row, indoor_images: '/a.mp4,/b.mp4' }, shop)).toMatchObject({ picture: '/a.mp4', video: '/a.mp4' })
  expect(listingFigures(home, sale).at(-1)).toMatchObject({ value: '120万', caption: '13407元/㎡' })

  const matching = matchingCard({ ...row, type: 2, rq_id_name: '祈福新村', genjin_time_num: 4 })
  expect(matching).toMatchObject({ title: '祈福新村', price: '3000.00/元/月', lines: expect.arrayContaining(['4天未跟进']) })

  const [listing] = houseLetters.letter({ house_id_detail: { id: 1, type: 3, price: '88.00', title: '云山府' } }).parties
  expect(listing?.card).toMatchObject({ title: '云山府', price: '88.00万' })
  expect(installLetters.letter({ detail_id: 3, detail_id_arr: null }).parties).toEqual([])
})

beforeEach(() => {
  for (const call of ['get_configtype_v2', 'get_configtype', 'get_house_type'] as const) vi.spyOn(api.house, call).mockResolvedValue([])
})

test("the hub asks for the brokers' dictionaries, checks its ranges, and clears the blocks of a type that is taken back", () => {
  const { columns, settle, query } = hubFilters()
  expect(api.house.get_configtype_v2).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ resource: 2 }))
  const column = (kind: OfferKind, name: string) => columns(kind).find(({ title }) => title === name)!

  expect(column(sale, '意向').check!({ floor_number: ['3', ''] })).toBe('请填写起止总楼层')
  expect(column(rental, '意向').check!({ price: ['1000', '3000'] })).toBe('请选择租金单位')
  expect(column(shop, '意向').check!({ price: ['1000', '3000'] })).toBeFalsy()

  const all = settle({ house_type_id: '', renovation: '401', status_copy: '3' }, column(sale, '类型'), '')
  expect(query({ ...all, is_stairs: '0' })).toMatchObject({
    renovation: '',
    status_copy: 3,
    is_stairs: 0,
    transfer_fee: '',
    rent_order: '',
  })
})

test.each<[OfferKind, Stage, string, string]>([
  [sale, 'confirmed', '4', '厂房配套 配套设施 厂房特点 内外网选择'],
  [rental, 'confirmed', '1', '是否要求电梯 装修情况 朝向 厂房配套 配套设施 内外网选择'],
  [rental, 'confirmed', '8', '付款方式 转让费 内外网选择'],
  [shop, 'switched', '', '付款方式 转让费 内外网选择'],
])('the listing picker on kind %i, %s with type "%s", offers %s', (kind, stage, house_type_id, labels) => {
  const groups = pickerFilters()(kind, { kind, stage }).find(({ title }) => title === '筛选')
  const shown = groups?.kind === 'rows' ? groups.rows.filter((row) => row.shown!({ house_type_id })) : []
  expect(shown.map(({ label }) => label).join(' ')).toBe(labels)
})
