import { expect, test } from 'vitest'
import { withEnds, withRanges } from '@/pages/marriage/parts/form'
import { profileQuery } from '@/pages/marriage/parts/filters'
import { readOwn } from '@/pages/marriage/parts/own'
import { rangeText } from '@/pages/marriage/parts/profiles'
import { actionsOf } from '@/records/actions'
import type { Held } from '@/records/office/rights'
import { mainActions, moreActions } from './actions'
import { customerBody, customerRecord } from './customerForm'
import { recommendationEntry, type Customer, type Recommendation } from './customers'
import { idCardGap } from './idCard'

const passing = '编辑客源 恋爱确认书'
test.each([
  ['my own', 1, 1, false, `写推荐 打电话 写提醒 删除客源 ${passing} 转移客源 转无效 共享客源 取消共享`],
  ['shared with me', 2, 0, false, `写推荐 打电话 写提醒 ${passing} 转无效 共享客源 取消共享`],
  ['reached from elsewhere', 0, 1, false, '写推荐 打电话'],
  ['reached from elsewhere by the manager', 0, 1, true, `写推荐 打电话 写提醒 删除客源 ${passing} 转移客源 转无效 共享客源 取消共享`],
  ['among the invalid, but valid again', 5, 0, false, '写推荐 打电话 转移客源 转无效'],
  ['invalid', 5, 3, false, '打电话 无效转内网'],
  ['a draft', 4, 2, false, '删除草稿 编辑'],
  ['a draft shared with me', 2, 2, false, '编辑'],
])('what is offered for a customer %s', (_, scope, status, manager, labels) => {
  const customer = { status, standing: { scope, manager, own: false } } as Held<Customer>
  expect([mainActions, moreActions].flatMap((table) => actionsOf(table, customer).map(({ label }) => label)).join(' ')).toBe(labels)
})

test.each([
  ['11010519491231002X', undefined],
  ['11010519491231002x', '身份证号格式不正确'],
  ['110105194912310021', '身份证号校验码不正确'],
  ['110105491231002', '身份证号位数不正确，应为18位'],
])('the identity card %s', (number, gap) => expect(idCardGap(number)).toBe(gap))

test('a recommendation leads from either of its customers to the other', () => {
  const row = {
    detail_id: 7,
    detail_name: '周先生',
    visitor_id: 9,
    visitor_name: '林小姐',
    content: '见面',
    createtime: 0,
  } as Recommendation
  const seen = (id: string, entry = recommendationEntry(id)(row)) => [entry.heading, entry.link?.name]
  expect(seen('7')).toEqual(['周先生', '林小姐'])
  expect(seen('9')).toEqual(['林小姐', '周先生'])
  expect(recommendationEntry('7')({ ...row, visitor_id: '' }).link).toBeUndefined()
})

test('ranges are edited by their ends, and an open end travels as 0', () => {
  const own = readOwn({
    d_age: ['25', '30'],
    d_height: ['160', '175'],
    d_income: null,
    images: ['/a', '/b'],
    beborn_time_text: '2000-03-01 00:00:00',
  } as Parameters<typeof readOwn>[0])
  expect(own).toMatchObject({ images: '/a,/b', beborn_time: new Date(2000, 2, 1).getTime() / 1000 })
  const edited = withEnds(own)
  expect(edited).toMatchObject({ d_age_from: '25', d_age_to: '30', d_income_from: '' })
  const sent = withRanges({ ...edited, d_height_to: '' })
  expect(sent).toMatchObject({ d_age: '25-30', d_height: '160-0', d_income: '0-0' })
  expect(sent).not.toHaveProperty('d_age_from')
  expect(['25-30', '160-0', '0-180', '0-0'].map((range) => rangeText(range, ''))).toEqual(['25-30', '160以上', '180以下', ''])
})

test('a new draft travels without a day of birth, a change with numbers and without its state', () => {
  const sent = (record: object, stored?: object) =>
    JSON.parse(JSON.stringify(customerBody({ ...customerRecord, ...record }, true, stored))) as object
  expect(sent({})).not.toHaveProperty('beborn_time')
  expect(sent({ income: '8000', beborn_time: new Date(2000, 2, 1).getTime() / 1000 })).toMatchObject({
    income: '8000',
    beborn_time_show: '2000-03-01',
  })
  const changed = sent({}, { id: 7, status: 2 })
  expect(changed).toMatchObject({ id: 7, draft: 1, beborn_time: 0, income: 0 })
  expect(changed).not.toHaveProperty('status')
})

test('a search asks for one end of a range, and for a region by its last name', () => {
  expect(profileQuery({ x_address: '河南省/郑州市', height: ['160', ''], hun: '未婚,离异', publish_type: '2' })).toMatchObject({
    x_address: '郑州市',
    domicile: '',
    height: '160-0',
    income: '',
    hun: '未婚,离异',
    publish_type: '2',
    nation: '',
  })
})
