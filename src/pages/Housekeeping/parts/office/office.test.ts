import { expect, test } from 'vitest'
import { actionsOf } from '@/records/actions'
import type { Held } from '@/records/office/rights'
import { actionsOn } from './actions'
import { moneyText, type OfficeRow } from './cards'
import type { OfficeName } from './kinds'

const colleague = { scope: 0, manager: false, own: false }
const passing = '转移家政 共享家政 取消共享 转为无效'

test.each<[string, OfficeName, number, object, string, string]>([
  ['a job of the company', 'job', 3, { scope: 3 }, `写提醒 编辑信息 家政确认书 匹配人员 ${passing} 删除信息`, ''],
  ['a demand that was shared', 'moving', 4, { scope: 2 }, `写提醒 编辑信息 家政确认书 ${passing}`, '删除信息'],
  ['a demand from a message', 'cleaning', 3, {}, '', '写提醒 编辑信息 家政确认书 删除信息'],
  ['a demand in review', 'cleaning', 1, { scope: 1 }, '编辑信息 删除信息', '写提醒 家政确认书'],
  ['a colleague’s worker', 'worker', 4, { scope: 3 }, `家政确认书 匹配工作 ${passing}`, '写提醒 编辑信息 删除信息'],
  ['my worker among the company’s', 'worker', 3, { scope: 3, own: true }, `写提醒 编辑信息 家政确认书 匹配工作 ${passing} 删除信息`, ''],
  ['an invalid demand', 'recycling', 6, { scope: 5 }, '无效转内网', ''],
  ['an invalid demand from a message, for the store manager', 'recycling', 6, { manager: true }, '无效转内网', ''],
  ['a draft', 'job', 5, { scope: 4 }, '', ''],
])('%s', (_, kind, status, standing, allowed, refused) => {
  const more = actionsOf(actionsOn(kind).more, { id: 1, status, standing: { ...colleague, ...standing } } as Held<OfficeRow>)
  const labels = (wanted: boolean) =>
    more
      .filter((action) => ('step' in action && action.step === 'refuse') === wanted)
      .map(({ label }) => label)
      .join(' ')
  expect([labels(false), labels(true)]).toEqual([allowed, refused])
})

test.each<[OfficeName, object, string]>([
  ['job', { salary_min: '800.00', salary_max: '900.00' }, '800~900元/月'],
  ['job', { salary_min: '3000.00', salary_max: '' }, ''],
  ['moving', { fees: '850.50', mesure: '小时' }, '850.50元/小时'],
  ['worker', { salary: '面议' }, '面议'],
])('%s %o is paid %s', (kind, row, money) => {
  expect(moneyText(kind, row as OfficeRow)).toBe(money)
})
