import { expect, test } from 'vitest'
import { clockAhead } from './dates'

test.each([
  ['09:39:59', '09:45'],
  ['09:40:00', '10:00'],
  ['09:59:59', '10:15'],
  ['23:50:00', '23:59'],
])('at %s a reminder is offered %s', (now, offered) => {
  expect(clockAhead(new Date(`2026-12-26T${now}`))).toBe(offered)
})
