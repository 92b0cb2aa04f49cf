import { afterEach, expect, test, vi } from 'vitest'
import { chosenAfter, type ServiceAddress } from './addresses'
import { hoursGap, visitOf } from './visit'

const entry = (id: number): ServiceAddress => ({ id, name: '', mobile: '', city: '', address: '' })
const [one, two, three] = [entry(1), entry(2), entry(3)]

test.each<[string, ServiceAddress[] | undefined, ServiceAddress[], number | '', number | '']>([
  ['the first of the book at the start', undefined, [one, two], '', 1],
  ['the same after another one was edited', [one, two], [one, two], 2, 2],
  ['a new one, wherever it stands', [one, two], [one, two, three], 1, 3],
  ['the first that is left after the chosen one was deleted', [one, two], [two], 1, 2],
  ['none in an empty book', [one], [], 1, ''],
])('the chosen address is %s', (_, before, now, chosen, expected) => {
  expect(chosenAfter(before, now, chosen)).toBe(expected)
})

afterEach(() => vi.useRealTimers())

test('a visit isn’t over yet and ends after it starts', () => {
  vi.useFakeTimers({ now: new Date(2027, 2, 1, 14, 30) })
  const day = (date: number) => new Date(2027, 2, date).getTime() / 1000
  expect(hoursGap({ time: day(1), span: '' })?.message).toBe('请选择上门时间')
  expect(hoursGap({ time: day(1), span: ' - ' })?.message).toBe('请选择上门时间')
  expect(hoursGap({ time: day(1), span: '13:00-14:00' })?.message).toContain('已过')
  expect(hoursGap({ time: day(1), span: '14:00-15:00' })).toBeUndefined()
  expect(hoursGap({ time: day(2), span: '15:00-14:00' })?.message).toContain('晚于')
  expect(hoursGap({ time: day(2), span: '14:00-15:00' })).toBeUndefined()
  expect(visitOf({ time: day(2), span: '14:00-15:00', notes: '' })).toEqual({
    time: '2027-03-02',
    time_a: '14:00',
    time_b: '15:00',
    notes: '',
  })
})
