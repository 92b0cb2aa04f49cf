import { expect, test } from 'vitest'
import { informationKind, officeOf } from '@/records/kinds'
import { summaryOf, type MessageGroup, type RecordSummary } from './messages'

test.each<[string, MessageGroup, number, RecordSummary, object | undefined]>([
  [
    'a sale listing about to expire shows empty rooms',
    1,
    1,
    { type: 1, name: '锦绣花园', room: 0, hall: 0, floorage: 89, refer_total_price: 268, become_due: '3' },
    { title: '锦绣花园', lines: ['0室0厅·89㎡'], price: '268万', due: '还剩3天到期' },
  ],
  [
    'an expired shop transfer has no price',
    1,
    1,
    { type: 4, title: '旺铺', room: 0, hall: 0, floorage: 40, rent: 900, become_due: 0 },
    { title: '旺铺', lines: ['0室0厅·40㎡'], price: undefined, due: '已到期' },
  ],
  [
    'a notice leaves empty rooms out, and a transfer has its rent',
    2,
    1,
    { type: '4', title: '旺铺', room: 0, hall: 0, floorage: 40, rent: 900 },
    { title: '旺铺', lines: ['40㎡'], price: '900元' },
  ],
  ['a résumé goes by its name in the team', 2, 14, { name: '刘小姐', title: '前台', age: 26 }, { title: '刘小姐', lines: ['26岁'] }],
  [
    'and by its title in my notices',
    3,
    14,
    { name: '刘小姐', title: '前台', jobex: 3, age: 26 },
    { title: '前台', lines: ['3年\u200226岁'] },
  ],
  [
    'values stand as sent',
    2,
    1,
    { type: 1, name: '锦绣花园', floorage: '89.50', price: '120.00' },
    { title: '锦绣花园', lines: ['89.50㎡'], price: '120.00万' },
  ],
  ['a missing value is not 0', 1, 1, { type: 2, floorage: null }, { title: '', lines: [''], price: '', due: '已到期' }],
  ['moving without a title shows nothing', 3, 11, { service_type: '居民搬家' }, undefined],
  ['kinds without a summary', 1, 6, { title: 'x' }, undefined],
])('%s', (_, group, information_type, datas, summary) => {
  expect(summaryOf({ information_type, information_id: 1, title: '', createtime: 0, datas }, group)).toEqual(summary)
})

test('a message leads to the back-office screen of its record', () => {
  expect(officeOf(informationKind(1, '3')!, 7, 3)).toEqual(['/pages/houseBroker/enjoy/details', { id: 7, sb: 3 }])
  expect(officeOf(informationKind('9')!, 7)).toEqual(['/pages/Housekeeping/broker/details1', { id: 7, type: 1, uid: 1 }])
  expect([informationKind(1, 5), informationKind(3, 1), informationKind(13, 1)]).toEqual([undefined, undefined, undefined])
})
