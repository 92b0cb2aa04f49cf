import { expect, test } from 'vitest'
import { place } from '../../test/place'
import TimeSlot from './TimeSlot.vue'

test.each([
  ['', undefined, '14:00-15:00'],
  ['12:00-14:00', 16, '16:00-17:00'],
  ['12:30-14:00', 23, '23:30-23:59'],
])('the span "%s" with its start moved to %s becomes %s', async (stored, hour, span) => {
  const { value, tap } = place(TimeSlot, stored)
  await tap('.value-button')
  if (hour) await tap(`.van-picker-column li:nth-child(${hour + 1})`)
  await tap('.van-picker__confirm')
  await tap('.van-picker__confirm')
  expect(value.value).toBe(span)
})
