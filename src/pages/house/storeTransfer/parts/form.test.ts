import { expect, test } from 'vitest'
import { outgoing, transferRecord } from './form'

const record = { ...transferRecord, entrust_store_id: 7, entrust_broker_id: 8, show_buy_id: 2, top_buy_id: 11 }
const noCompany = { entrust_store_id: '', entrust_broker_id: '' }
const noPlans = { show_buy_id: '', top_buy_id: '' }

test.each([
  ['its owner looks after it', '0', false, noCompany],
  ['no plans were on offer', '0', true, { ...noCompany, ...noPlans }],
  ['a company looks after it', 1, false, noPlans],
])('what a shop sends when %s', (_, is_entrust, plansHidden, changed) => {
  expect(outgoing({ ...record, is_entrust }, plansHidden)).toEqual({ ...record, is_entrust, ...changed })
})
