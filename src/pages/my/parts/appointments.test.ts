import { describe, expect, it } from 'vitest'
import { actionsOf } from '@/records/actions'
import {
  appointmentActions,
  breachRequest,
  canChangeTime,
  housekeeping,
  installation,
  stateText,
  type Appointment,
  type Side,
} from './appointments'

const order = (fields: Partial<Appointment> = {}): Appointment => ({ id: 7, status: 1, is_break: 0, list: {}, ...fields })

describe('what each party can do with an appointment', () => {
  // Per state, from "订单待支付" to "订单已取消".
  const table: Record<Side, string[]> = {
    1: ['支付订单', '取消订单 确认开始', '是否违约', '', '确认完成', '', ''],
    2: ['', '是否违约', '服务开始', '服务完成', '', '', ''],
  }
  const labels = (side: Side, row: Appointment) =>
    actionsOf(appointmentActions(side, housekeeping), row)
      .map(({ label }) => label)
      .join(' ')

  it.each([1, 2] as const)('side %i', (side) => {
    expect(table[side].map((_, status) => labels(side, order({ status })))).toEqual(table[side])
    expect(table[side].map((_, status) => labels(side, order({ status, is_break: 2 }))).join('')).toBe('')
  })

  it('names the party and the line in each request', () => {
    const sent = (side: Side) =>
      appointmentActions(side, installation).flatMap((action) => ('send' in action ? [action.send(order())] : []))
    expect(sent(1)).toEqual([
      ['api/az/confirm_start', { id: 7, operator: 1 }],
      ['api/az/confirm_end', { id: 7, operator: '' }],
    ])
    expect(sent(2)).toEqual([
      ['api/az/service_start', { id: 7, operator: 2 }],
      ['api/az/service_end', { id: 7, operator: '' }],
    ])
    const choice = { break_type: 1, break_notes: '没有来' } as const
    expect(breachRequest(1, housekeeping, order(), choice)).toEqual(['api/jz/service_start', { id: 7, operator: 1, ...choice }])
    expect(breachRequest(2, housekeeping, order(), choice)).toEqual(['api/jz/confirm_start', { id: 7, operator: 2, ...choice }])
  })

  it('moves the visit only for the customer, before it starts', () => {
    expect([order(), order({ is_break: undefined }), order({ status: 2 })].map((row) => canChangeTime(1, row))).toEqual([
      true,
      false,
      false,
    ])
    expect(canChangeTime(2, order())).toBe(false)
    expect(stateText(order({ is_break: 2 }))).toBe('违约结束')
  })
})

it.each([
  [housekeeping, 1, { fees: '120.00', mesure: '小时' }, '120元/小时'],
  [housekeeping, 5, { fees: '99.50', mesure: '次' }, '99.50元/次'],
  [housekeeping, 7, { mesure: '车' }, '0元/车'],
  [housekeeping, 2, { salary_min: '3000.00', salary_max: '5000.00' }, '3000-5000/月'],
  [housekeeping, 2, { salary_min: '3000', salary_max: '3000' }, '3000/月'],
  [housekeeping, 4, { salary: '6500元/月' }, '6500元/月'],
  [housekeeping, 9, { fees: '80.00' }, undefined],
  [installation, 0, { fees: '80.00', mesure: '台' }, '￥80.00/台'],
])('%# prices of booked records', ({ price }, type, list, text) => {
  expect(price(order({ type, list }))).toBe(text)
})
