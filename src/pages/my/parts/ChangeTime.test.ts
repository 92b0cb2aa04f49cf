import { afterEach, expect, test, vi } from 'vitest'
import { place } from '../../../../test/place'
import { housekeeping } from './appointments'
import ChangeTime from './ChangeTime.vue'

afterEach(() => vi.useRealTimers())

test('an overdue visit keeps its hours at each opening', async () => {
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2027, 2, 1, 16, 20) })
  const overdue = { id: 7, time: '2027-03-01', time_a: '09:00', time_b: '10:00' }
  const panel = place(ChangeTime, overdue as never, { line: housekeeping, fields: () => ({}) })
  const open = async (order?: object) => {
    panel.value.value = order as never
    await panel.settled()
    return panel.part('.body')!.textContent
  }
  expect(await open()).toContain('请选择时间')
  expect(await open(overdue)).toContain('09:00-10:00')
  expect(await open({ ...overdue, id: 8, time: '2027-02-28' })).toContain('09:00-10:00')
})
