import { expect, test } from 'vitest'
import { checkFieldsMatch, mergeObjects } from './requiredFields'

test('reports the required fields that are empty, in the order of the prompts', () => {
  const prompts = { identity: '请选择身份', title: '请输入标题', price: '请输入价格', images: '请选择图片', note: '请输入备注' }
  const rules = mergeObjects(prompts, { note: '0', images: '1', price: 1, title: 0, identity: 1, other: 1 })
  expect(Object.keys(rules)).toEqual(Object.keys(prompts))
  expect(checkFieldsMatch(rules, { identity: null, price: 0, images: '' })).toEqual(['请选择身份', '请选择图片'])
})
