import { expect, test } from 'vitest'
import { mainActions, moreActions } from '@/pages/maintenance/parts/actions'
import { recordFilters, type CompanyRecord } from '@/pages/maintenance/parts/records'
import { textQueryOf } from '@/lists/filters'
import { actionsOf } from '@/records/actions'
import type { Held } from '@/records/office/rights'
import { feeText } from '@/utils/text'
import { companyOf, type PublicListing } from './listings'
import { ownActions, ownCard, type OwnListing } from './own'

const passing = '编辑信息 确认书 转为无效'
test.each([
  ['my own', 1, 3, false, `写推荐 打电话 写提醒 删除信息 ${passing} 转移信息 共享信息 取消共享`],
  ['shared with me', 2, 4, false, `写推荐 打电话 写提醒 ${passing} 共享信息 取消共享`],
  ['the company’s', 3, 3, false, `写推荐 打电话 写提醒 删除信息 ${passing} 转移信息 共享信息 取消共享`],
  ['reached from elsewhere', 0, 3, false, '写推荐 打电话'],
  ['reached from elsewhere by the manager', 0, 3, true, `写推荐 打电话 写提醒 删除信息 ${passing} 转移信息 共享信息 取消共享`],
  ['invalid', 5, 6, false, '无效转内网'],
  ['a draft', 4, 5, false, '删除草稿 编辑'],
  ['a draft shared with me', 2, 5, false, '编辑'],
  ['in review', 1, 1, true, '删除信息 编辑信息'],
])('what is offered for a record %s', (_, scope, status, manager, labels) => {
  const record = { status, standing: { scope, manager, own: false } } as Held<CompanyRecord>
  expect([mainActions, moreActions].flatMap((table) => actionsOf(table, record).map(({ label }) => label)).join(' ')).toBe(labels)
})

test.each([
  [0, '待付款', '继续付款 编辑信息 删除信息'],
  [1, '审核中', ''],
  [2, '已驳回', '编辑信息'],
  [3, '展示中', '下架信息'],
  [4, '已下架', '编辑信息 删除信息'],
  [5, '草稿', '编辑信息 删除信息'],
  [6, '无效', '编辑信息 删除信息'],
])('an own publication in state %s', (status, state, labels) => {
  const seen = (is_entrust: number) => {
    const row = { title: '', region: '', service_type: '安装', status, is_entrust } as OwnListing
    return [
      ownCard(row).tags![0],
      actionsOf(ownActions, row)
        .map(({ label }) => label)
        .join(' '),
    ]
  }
  expect(seen(0)).toEqual([state, labels])
  expect(seen(1)).toEqual(['已委托', ''])
})

test('fees lose only their empty cents, and people have no company address', () => {
  expect(['80.00', '80.50', null].map((fees) => feeText({ fees, mesure: '小时' }))).toEqual(['80元/小时', '80.50元/小时', ''])
  expect(feeText({ fees: '70.00', mesure: '最低起步价' })).toBe('70元/最低起步价')
  const listing = { identity: 2, position: '113.3,22.9', shop_name: '快修侠' } as PublicListing
  expect(companyOf(listing)).toBeUndefined()
  expect(companyOf({ ...listing, identity: '1' })?.place).toMatchObject({ position: '113.3,22.9', name: '快修侠' })
})

test('the company’s filters are sent under the names of the service', () => {
  expect(textQueryOf(recordFilters, { fees: ['50', ''], status_copy: '4', sort: 'dynamic_time_desc-1' })).toMatchObject({
    fees_min: '50',
    fees_max: '',
    status_copy: '4',
    dynamic_time_desc: '1',
    dynamic_time_asc: '',
    createtime_asc: '',
    regionalism: '',
  })
})
