import { expect, test, vi } from 'vitest'
import { menuQuery, profileFilters } from '@/pages/marriage/parts/filters'
import { withBounds, withRanges } from '@/pages/marriage/parts/form'
import { actionsOf } from '@/records/actions'
import type { Held } from '@/records/office/rights'
import { mainActions, moreActions, topActions } from './actions'
import { customerBody, customerRecord } from './customerForm'
import { recommendationEntry, type Customer, type Recommendation } from './customers'
import { confirmedFields, customerFilters, resetFields, touchedFields } from './filters'
import { idCardError } from './idCard'

vi.mock('@/api/client', () => {
  const none = async () => []
  return { beCurrent: none, beCurrents: none, api: { marriageJob: none, marriageEducation: none } }
})

const icons = '写提醒 删除客源 编辑客源 恋爱确认书'
const refusedIcons = '(写提醒) (删除客源) (编辑客源) (恋爱确认书)'
test.each([
  ['my own', 1, 1, false, `写推荐 打电话 ${icons} 转移客源 转无效 共享客源 取消共享`],
  ['shared with me', 2, 0, false, '写推荐 打电话 写提醒 (删除客源) 编辑客源 恋爱确认书 转无效 共享客源 取消共享'],
  ['reached from elsewhere', 0, 1, false, `写推荐 打电话 ${refusedIcons}`],
  ['reached from elsewhere by the manager', 0, 1, true, `写推荐 打电话 ${icons} 转移客源 转无效 共享客源 取消共享`],
  ['among the invalid, but valid again', 5, 0, false, `写推荐 打电话 ${refusedIcons} 转移客源 转无效`],
  ['invalid', 5, 3, false, '打电话 无效转内网'],
  ['a draft', 4, 2, false, '删除草稿 编辑'],
  ['a draft shared with me', 2, 2, false, '(删除草稿) 编辑'],
])('what is offered, or (refused), for a customer %s', (_, scope, status, manager, labels) => {
  const customer = { status, standing: { scope, manager, own: false } } as Held<Customer>
  const offered = actionsOf([...mainActions, ...topActions, ...moreActions], customer)
  expect(offered.map(({ label, refusal }) => (refusal?.(customer) ? `(${label})` : label)).join(' ')).toBe(labels)
})

test.each([
  ['11010519491231002X', undefined],
  ['11010519491231002x', '身份证号格式不正确'],
  ['110105194912310021', '身份证号校验码不正确'],
  ['110105491231002', '身份证号位数不正确，应为18位'],
])('the identity card %s', (number, error) => expect(idCardError(number)).toBe(error))

test('a recommendation leads from either of its customers to the other', () => {
  const row = { detail_id: 7, detail_name: '周先生', visitor_id: 9, visitor_name: '林小姐' } as Recommendation
  const seen = (id: string, entry = recommendationEntry(row, { id }, ':')) => [entry.heading, entry.link?.name]
  expect(seen('7')).toEqual(['周先生', '林小姐'])
  expect(seen('9')).toEqual(['林小姐', '周先生'])
  expect(recommendationEntry({ ...row, visitor_id: '' }, { id: '7' }, ':').link).toBeUndefined()
})

test('ranges are edited by their bounds, whether they came as lists or texts, and an empty bound is sent as 0', () => {
  const edited = withBounds({ d_age: ['25', '30'], d_height: '160-175', d_income: null })
  expect(edited).toMatchObject({ d_age_from: '25', d_age_to: '30', d_height_to: '175', d_income_from: '' })
  expect(withBounds({ d_income: [0, 10000] })).toMatchObject({ d_income_from: '0', d_income_to: '10000' }) // the number 0 would count as missing
  expect(withRanges({ ...edited, d_height_to: '' })).toEqual({ d_age: '25-30', d_height: '160-0', d_income: '0-0' })
})

test('a new draft is sent without a day of birth, an edit with numbers and without its status', () => {
  const sent = (record: object, isNew: boolean) =>
    JSON.parse(JSON.stringify(customerBody({ ...customerRecord, ...record }, true, isNew))) as object
  expect(sent({}, true)).not.toHaveProperty('beborn_time')
  expect(sent({ income: '8000', beborn_time_show: '1965-03-01' }, true)).toMatchObject({
    income: '8000',
    beborn_time: new Date(1965, 2, 1).getTime() / 1000,
  })
  const edit = sent({ id: 7, status: 2, nation: null }, false)
  expect(edit).toMatchObject({ id: 7, draft: 1, beborn_time: 0, income: 0, nation: null })
  expect(edit).not.toHaveProperty('status')
})

test('a menu of the profile list sets only its own keys', () => {
  const [residence, , , panel] = profileFilters()
  expect(menuQuery(residence!, { x_address: '河南省/郑州市', hun: '未婚' })).toEqual({ x_address: '郑州市' })
  expect(menuQuery(panel!, { height: ['160', ''], hun: '未婚,离异', publish_type: '2' })).toMatchObject({
    height: '160-0',
    income: '',
    hun: '未婚,离异',
    publish_type: 2,
  })
  expect(menuQuery(panel!, { publish_type: '1,2' }).publish_type).toBe('')
})

test('the customer list takes chips at once, ranges on confirming, and all of a panel on a reset', () => {
  const columns = customerFilters()
  const [own, , sort] = columns
  const choice = { hun: '未婚', height: ['160', ''], income: ['0', '0'], sort: 'followup_time_desc-1' } as Parameters<
    typeof touchedFields
  >[1]
  expect(touchedFields(columns, choice)).toEqual({ hun: '未婚' })
  expect(confirmedFields(own!, choice)).toEqual({ height: '160-0', income: '' })
  expect(resetFields(own!)).toMatchObject({ sex: '', height: '', domicile: '' })
  expect(confirmedFields(sort!, choice)).toEqual({ createtime_asc: '', createtime_desc: '', followup_time_asc: '', followup_time_desc: 1 })
})
