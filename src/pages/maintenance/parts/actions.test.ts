import { expect, test } from 'vitest'
import { actionsOf } from '@/records/actions'
import type { Held } from '@/records/office/rights'
import { mainActions, moreActions, topActions } from './actions'
import type { CompanyRecord } from './records'

const everything = '写推荐 打电话 写提醒 删除信息 编辑信息 确认书 转为无效 转移信息 共享信息 取消共享 保证金'
test.each([
  ['my own', 1, 3, false, everything],
  ['the company’s', 3, 3, false, everything],
  ['shared with me', 2, 4, false, '写推荐 打电话 写提醒 (删除信息) 编辑信息 确认书 转为无效 共享信息 取消共享 保证金'],
  ['reached from elsewhere', 0, 3, false, '写推荐 打电话 (写提醒) (删除信息) (编辑信息) (确认书) 保证金'],
  ['reached from elsewhere by the manager', 0, 3, true, everything],
  ['invalid', 5, 6, false, '无效转内网 保证金'],
  ['a draft', 4, 5, false, '删除草稿 编辑'],
  ['a draft reached from elsewhere', 0, 5, false, '(删除草稿) (编辑)'],
  ['in review', 1, 1, true, '(写提醒) 删除信息 编辑信息 (确认书) 保证金'],
])('what is offered, or (refused), for a record %s', (_, scope, status, manager, labels) => {
  const record = { status, standing: { scope, manager, own: false } } as Held<CompanyRecord>
  const offered = actionsOf([...mainActions, ...topActions, ...(moreActions(record) ?? [])], record)
  expect(offered.map(({ label, refusal }) => (refusal?.(record) ? `(${label})` : label)).join(' ')).toBe(labels)
})
