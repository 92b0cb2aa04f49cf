import { expect, test } from 'vitest'
import type { Held } from '@/records/office/rights'
import { actionsOfOrder, candidateActions, type Actions } from './actions'
import type { Candidate } from './candidates'
import type { Order } from './orders'

/** The foot, then the menu's icons and rows. */
const offered = <Row>(record: Held<Row>, { main, top, more }: Actions<Row>) =>
  [main, top, more]
    .flatMap((table) =>
      table
        ? [
            table
              .filter(({ when }) => when(record))
              .map(({ label }) => label)
              .join(' '),
          ]
        : [],
    )
    .join(' | ')
const standing = { manager: false, own: false }

test.each([
  ['shared with me', 2, 3, '写跟进 查看电话 | 编辑信息 转为无效 写提醒 工作确认书 | 共享工作 取消共享'],
  ['my own, internal', 1, 4, '写跟进 查看电话 | 编辑信息 转为无效 写提醒 工作确认书 | 转移工作 共享工作 取消共享'],
  ['invalid, among the company’s', 3, 6, '写跟进 查看电话 | 编辑信息 转为有效 | '],
  ['invalid, among the invalid', 5, 6, '写跟进 查看电话 | 转为有效 | '],
  ['a draft', 1, 5, '修改'],
])('a job order %s', (_, scope, status, labels) => {
  const order = { status, standing: { ...standing, scope } } as Held<Order>
  expect(offered(order, actionsOfOrder(order))).toBe(labels)
})

const theirs = { ...standing, scope: 0 }
const entered = { ...standing, own: true, scope: 1 }
test.each([
  ['of a colleague, from elsewhere', { type: 2, is_open: 1, standing: theirs }, '写跟进 立即联系 |  | '],
  ['who entered the resume alone, from elsewhere', { type: 1, is_open: 1, standing: theirs }, '写跟进 立即联系 | 匹配工作 | '],
  [
    'that I entered',
    { type: 2, is_open: 0, standing: entered },
    '写跟进 立即联系 | 编辑信息 转为无效 匹配工作 简历确认书 | 转移客源 共享客源 取消共享客源',
  ],
  ['of a colleague, among the invalid', { type: 2, is_open: '2', standing: { ...standing, scope: 4 } }, '立即联系 |  | '],
  ['invalid, for the store manager', { type: 2, is_open: 2, standing: { ...theirs, manager: true } }, '立即联系 | 转为有效 | '],
])('a candidate %s', (_, record, labels) => {
  expect(offered(record as Held<Candidate>, candidateActions)).toBe(labels)
})
