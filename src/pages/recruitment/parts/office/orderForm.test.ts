import { expect, test } from 'vitest'
import { editedCandidate } from './candidateForm'
import { agesFit, editedOrder, orderBody } from './orderForm'

test.each([
  ['', '', '年龄不得小于16岁或大于76岁'],
  ['16', '', undefined],
  ['16', '76', undefined],
  ['18', '77', '年龄不得小于16岁或大于76岁'],
  ['40', '20', '年龄选择有误'],
])('ages from %s to %s', (age_min, age_max, message) => {
  expect(agesFit({ age_min, age_max })?.message).toBe(message)
})

test('only labour jobs carry sign-ups', () => {
  const record = { type: 1, title: '普工', number: 20, endtime: '', job_end_time: 9 }
  expect(orderBody(record)).toEqual({ type: 1, title: '普工', job_end_time: 9 })
  expect(orderBody({ ...record, type: 2 })).toEqual({ ...record, type: 2, endtime: 0 })
})

test('an edited order sends ids for names, and leaves out what the service withheld', () => {
  const stored = { id: 7, type: 1, status: 3, age_id: 2, salary: '不限', salary_id: 0, recruit_phone: null, notes: '急招', images: null }
  const { record, names } = editedOrder(stored)
  expect(orderBody({ ...record, notes: '' })).toStrictEqual({ job_id: 7, type: 1, status: 3, age: 2, salary: 0, notes: '', images: '' })
  expect(names.salary_name).toBe('不限')
})

test('an edited candidate goes back with its nulls and display names, and nothing else of the record', () => {
  const sent = editedCandidate({ weight: null, job_name: '厨师', describe: null, is_open: 1, broker_name: '周敏' })
  const texts = { eduundergo: '', jobundergo: '', describe: '', job_time_a: '', job_time_b: '', images: '' }
  expect(sent).toEqual({ weight: null, job_name: '厨师', ...texts })
})
