import { expect, test } from 'vitest'
import type { Held } from '@/records/office/rights'
import { actionsOn } from './actions'
import { listCard, type OfficeRow } from './cards'
import { demandPrice, workerAge } from './facts'
import type { OfficeName } from './kinds'

const colleague = { scope: 0, manager: false, own: false }
const grid = '写提醒 删除信息 编辑信息 家政确认书'
const passing = '转为无效 转移家政 共享家政 取消共享'

test.each<[string, OfficeName, number, object, string, string]>([
  ['a job of the company', 'job', 3, { scope: 3 }, `${grid} 匹配人员 ${passing}`, ''],
  ['a demand that was shared', 'moving', 4, { scope: 2 }, `写提醒 编辑信息 家政确认书 ${passing} 保证金`, '删除信息'],
  ['a demand from a message', 'cleaning', 3, {}, '保证金', grid],
  ['a demand in review', 'recycling', 1, { scope: 1 }, '删除信息 编辑信息', '写提醒 家政确认书'],
  ['a colleague’s worker', 'worker', 4, { scope: 3 }, `家政确认书 匹配工作 ${passing}`, '写提醒 删除信息 编辑信息'],
  ['my worker among the company’s', 'worker', 3, { scope: 3, own: true }, `${grid} 匹配工作 ${passing}`, ''],
  ['an invalid demand', 'recycling', 6, { scope: 5 }, '无效转内网', ''],
  ['an invalid demand from a message, for the store manager', 'recycling', 6, { manager: true }, '无效转内网', ''],
  ['a draft that a customer entrusted', 'job', 5, { scope: 4 }, '', ''],
])('%s', (_, kind, status, standing, allowed, refused) => {
  const record: Held<OfficeRow> = { id: 1, status, is_entrust: 1, standing: { ...colleague, ...standing } }
  const { top, more } = actionsOn(kind)
  const labels = (wanted: boolean) =>
    [...top, ...more]
      .filter(({ when, refusal }) => when(record) && !!refusal?.(record) === wanted)
      .map(({ label }) => label)
      .join(' ')
  expect([labels(false), labels(true)]).toEqual([allowed, refused])
})

test.each<[OfficeName, object, inList: string, onScreen?: string]>([
  ['job', { salary_min: '800.00', salary_max: '900.00' }, '800~900元/月', '工资:800-900元/月'],
  ['job', { salary_min: '800.00', salary_max: '800.00' }, '800 元/月', '工资:800元/月'],
  ['job', { salary_min: '3000.00', salary_max: null }, '', ''],
  ['moving', { fees: '850.50', mesure: '最低起步价' }, '850.50元/最低起步价', '850.50元/最低起步价'],
  ['cleaning', { fees: null, mesure: '小时' }, '元/小时', '元/小时'],
  ['worker', { salary: '面议' }, '面议'],
])('%s %o is paid %s', (kind, facts, inList, onScreen) => {
  const row = { id: 1, ...facts }
  expect([listCard(kind, row).price, kind === 'worker' ? undefined : demandPrice(kind, row)]).toEqual([inList, onScreen])
})

test('a worker’s age counts years of 365.25 days', () => {
  const day = 86_400
  expect([3652, 3653].map((days) => workerAge({ id: 1, birthdate: day }, (days + 1) * day * 1000))).toEqual(['9岁', '10岁'])
})
