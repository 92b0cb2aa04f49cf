import { expect, test } from 'vitest'
import { actionsOf } from '@/records/actions'
import { all } from '@/records/publications'
import { ownActions, ownCard, ownState, rejection, type OwnListing } from './own'

const row: OwnListing = {
  id: 5,
  house_type_id: 3,
  rq_name: '锦绣花园',
  title: null,
  region: '广东省/广州市/番禺区',
  images: 'a.jpg,b.jpg',
  room: '2',
  hall: '1',
  floorage: '60.50',
  price: '120.00',
  rent: '800.00',
  rent_unit: '元/月',
  status: 3,
  is_entrust: 0,
  order_no: null,
}
const shown = (changed: Partial<OwnListing>) => [
  ownState({ ...row, ...changed }),
  actionsOf(ownActions('2'), { ...row, ...changed })
    .map(({ label }) => label)
    .join(' '),
]

test.each([
  [0, '待付款', '重新发布 删除信息 继续付款'],
  [1, '审核中', ''],
  [2, '', '重新发布'],
  [3, '展示中', '下架'],
  [4, '已下架', '重新发布 删除信息'],
  [6, '', ''],
])('a publication in state %s says "%s" and offers "%s"', (status, state, actions) => {
  expect(shown({ status })).toEqual([state, actions])
  expect(shown({ status, is_entrust: '1' })).toEqual([status === 2 ? '' : '已委托', status === 0 ? '继续付款' : ''])
})

test('a rejected row says so even without a reason, but not under 已委托', () => {
  expect([all, 2, 5].map((tab) => rejection({ ...row, status: 2, reject: null }, tab))).toEqual(['驳回原因：', '驳回原因：', false])
})

test.each([
  ['2', 3, 'hirHousinge', { name: '公寓' }],
  ['1', 1, 'secondHandhousing', { name: '住宅' }],
  ['1', 8, 'secondHandShops', {}],
])('on the list of kind %s, publishing type %s again opens %s', (kind, house_type_id, form, extra) => {
  const again = ownActions(kind).find(({ label }) => label === '重新发布')!
  expect('open' in again && again.open({ ...row, house_type_id })).toEqual([
    `/pages/house/release/${form}`,
    { id: house_type_id, order: 5, type: 'edit', ...extra },
  ])
})

test.each<[Partial<OwnListing>, boolean, string, string]>([
  [{}, false, '公寓 锦绣花园', '2室1厅丨60.50m²丨800元/月'],
  [{ room: null, hall: '', rq_name: null }, true, '公寓', '丨60.50m²丨120.00万'],
  [{ house_type_id: 4, title: '独院', rent: null }, false, '厂房 独院', '60.50m²丨'],
  [{ house_type_id: 6, floorage: null }, true, '车位 锦绣花园', '120.00万'],
])('a card of %o', (changed, sale, title, facts) => {
  expect(ownCard({ ...row, ...changed }, sale)).toEqual({ picture: 'a.jpg', title, lines: [facts, row.region] })
})
