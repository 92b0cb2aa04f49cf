import { expect, test } from 'vitest'
import { keepMemberships, store } from './session'

test.each([
  [null, 'ordinary'],
  ['null', 'ordinary'],
  [[], 'admin'],
  [{}, 'admin'],
  [0, 'admin'],
])('memberships of %j make a user %s, with an empty list', (reply, type) => {
  keepMemberships(reply as never)
  expect(store).toMatchObject({ type, memberships: [] })
})
