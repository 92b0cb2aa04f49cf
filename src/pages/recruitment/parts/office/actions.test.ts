import { expect, test } from 'vitest'
import { actionsOf, type RecordAction } from '@/records/actions'
import type { Held } from '@/records/office/rights'
import { candidateMain, candidateMore, orderMain, orderMore, type Step } from './actions'
import type { Candidate } from './candidates'
import type { Order } from './orders'

const offered = <Row>(record: Row, ...tables: RecordAction<Row, Step>[][]) =>
  tables.flatMap((table) => actionsOf(table, record).map(({ label }) => label)).join(' ')
const standing = { manager: false, own: false }

test.each([
  ['shared with me', 2, 3, '写跟进 查看电话 写提醒 编辑信息 工作确认书 共享工作 取消共享 转为无效'],
  ['my own, internal', 1, 4, '写跟进 查看电话 写提醒 编辑信息 工作确认书 转移工作 共享工作 取消共享 转为无效'],
  ['invalid, among the company’s', 3, 6, '写跟进 查看电话 编辑信息 转为有效'],
  ['invalid, among the invalid', 5, 6, '写跟进 查看电话 转为有效'],
  ['a draft', 1, 5, '修改'],
])('a job order %s', (_, scope, status, labels) => {
  expect(offered({ status, standing: { ...standing, scope } } as Held<Order>, orderMain, orderMore)).toBe(labels)
})

const theirs = { ...standing, scope: 0 }
const entered = { ...standing, own: true, scope: 1 }
test.each([
  ['of a colleague, from elsewhere', { type: 2, is_open: 1, standing: theirs }, '写跟进 立即联系'],
  ['who entered the resume alone, from elsewhere', { type: 1, is_open: 1, standing: theirs }, '写跟进 立即联系 匹配工作'],
  [
    'that I entered',
    { type: 2, is_open: 0, standing: entered },
    '写跟进 立即联系 匹配工作 编辑信息 简历确认书 转移客源 共享客源 取消共享客源 转为无效',
  ],
  ['of a colleague, among the invalid', { type: 2, is_open: 2, standing: { ...standing, scope: 4 } }, '立即联系'],
  ['invalid, for the store manager', { type: 2, is_open: 2, standing: { ...theirs, manager: true } }, '立即联系 转为有效'],
])('a candidate %s', (_, record, labels) => {
  expect(offered(record as Held<Candidate>, candidateMain, candidateMore)).toBe(labels)
})
