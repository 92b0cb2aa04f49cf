import { expect, test } from 'vitest'
import { withoutUnknown } from './entry'
import { agesFit, orderBody } from './orderForm'

test.each([
  ['', '', '年龄不得小于16岁或大于76岁'],
  ['16', '', undefined],
  ['16', '76', undefined],
  ['18', '77', '年龄不得小于16岁或大于76岁'],
  ['40', '20', '年龄选择有误'],
])('ages from %s to %s', (age_min, age_max, message) => {
  expect(agesFit({ age_min, age_max })?.message).toBe(message)
})

test('only labour jobs carry sign-ups, and only stored orders their state', () => {
  const record = { type: 1, title: '普工', number: '20', endtime: '', job_end_time: 9, job_id: 7, status: 5, age: '' }
  expect(orderBody(record, 'add', true)).toEqual({ type: 1, title: '普工', job_end_time: 9, draft: 1 })
  expect(orderBody({ ...record, type: 2 }, 'edit', false)).toEqual({ ...record, type: 2, endtime: 0, draft: 2, is_draft: 2 })
})

test('a colleague who may not see the phone leaves it as it is, and an emptied note is emptied', () => {
  const stored = { recruit_phone: null, notes: '急招', title: '普工' }
  expect(withoutUnknown({ recruit_phone: '', notes: '', title: '普工' }, stored)).toEqual({ notes: '', title: '普工' })
})
