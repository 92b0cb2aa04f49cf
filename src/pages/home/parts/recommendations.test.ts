import { expect, test } from 'vitest'
import { recommendationTabs, type Recommendation } from './recommendations'

test.each<[tab: 0 | 1 | 2, row: Omit<Recommendation, 'id'>, card: object]>([
  [
    0,
    {
      type: 2,
      house_type_id_name: '公寓',
      rq_name: '锦绣',
      title: 'x',
      room: 0,
      hall: 1,
      floorage: '89.50',
      rent: '2500.00',
      rent_unit: '元/月',
    },
    { title: '锦绣', lines: ['1厅建面89.5m²'], price: '2500元/月' },
  ],
  [0, { type: 1, house_type_id_name: '写字楼', title: 'x', floorage: null }, { title: '', lines: ['建面m²'], price: '0万' }],
  [
    1,
    { jobtype_id: '不限', salary: '不限', education: '不限', experience: '1年', address: '市桥街1/2号' },
    { lines: ['学历不限 1年', '市桥街1/2号'], price: '面议', priceNote: '不限' },
  ],
  [
    2,
    { industry: 8, fees: null, mesure: '次', publish_type: 1, identity: 2, security_deposit_balance: '500' },
    { price: '元/次', tags: ['已缴保证金', '公司'] },
  ],
  [2, { industry: 11, fees: '80.90', mesure: '次', publish_type: 3 }, { price: '80元', tags: ['', '个人'] }],
  [2, { industry: 9, price: null, identity: 2, security_deposit_balance: 500 }, { price: '', tags: ['个人'] }],
  [2, { industry: 10, native_place: '湖南省/长沙市', salary: '面议', service_type: '保姆' }, { lines: ['湖南省人', ''], price: '面议' }],
  [2, { industry: 13, service_type: '家电', region: '广东省' }, { lines: ['家电', '广东省'] }],
])('tab %i shows %j', (tab, row, card) => {
  expect(recommendationTabs[tab].card({ id: 1, ...row })).toMatchObject(card)
})
