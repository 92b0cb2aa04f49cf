import { expect, test } from 'vitest'
import { actionsOf } from '@/records/actions'
import { ownActions, ownCard, type OwnListing } from './own'

const row = {
  id: 5,
  type: 2,
  house_type_id: 3,
  house_type_id_name: '公寓',
  rq_name: '锦绣花园',
  region: '广东省/广州市/番禺区',
  images: 'a.jpg,b.jpg',
  room: '2',
  hall: '1',
  floorage: '60.50',
  rent: '800.00',
  rent_unit: '元/月',
  status: 3,
  is_entrust: 0,
} as OwnListing
const stateOf = (changed: Partial<OwnListing>) => ownCard({ ...row, ...changed }, false).tags![0]
const offered = (changed: Partial<OwnListing>) =>
  actionsOf(ownActions, { ...row, ...changed })
    .map(({ label }) => label)
    .join(' ')

test.each([
  [0, '待付款', '重新发布 删除信息 继续付款'],
  [1, '审核中', ''],
  [2, '', '重新发布'],
  [3, '展示中', '下架'],
  [4, '已下架', '重新发布 删除信息'],
  [6, '', ''],
])('a publication in state %s says "%s" and offers "%s"', (status, state, actions) => {
  expect([stateOf({ status }), offered({ status })]).toEqual([state, actions])
  expect([stateOf({ status, is_entrust: '1' }), offered({ status, is_entrust: '1' })]).toEqual([status === 2 ? '' : '已委托', ''])
})

test('publishing again opens the form of the type, which learns the name that it shares', () => {
  const again = ownActions.find(({ label }) => label === '重新发布')!
  const route = (changed: Partial<OwnListing>) => 'open' in again && again.open({ ...row, ...changed })
  expect(route({})).toEqual(['/pages/house/release/hirHousinge', { id: 3, name: '公寓', order: 5, type: 'edit' }])
  expect(route({ type: 1, house_type_id: 8 })).toEqual(['/pages/house/release/secondHandShops', { id: 8, order: 5, type: 'edit' }])
})

test('a card leaves out what nobody entered', () => {
  expect(ownCard(row, false)).toMatchObject({ picture: 'a.jpg', lines: ['2室1厅 丨 60.5m²', row.region], price: '800元/月' })
  expect(ownCard({ ...row, room: '', hall: '', rent: '' }, false)).toMatchObject({ lines: ['60.5m²', row.region], price: '' })
})
