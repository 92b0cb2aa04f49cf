import { beforeEach, describe, expect, test, vi } from 'vitest'
import { local } from '@/platform/local'
import type { Entry } from '@/platform/history'
import { open, relaunch, screenAddress, stackDepth, startScreens, topScreen } from '@/platform/screens'
import { routes } from '@/routes'
import { endSession, expireSession, keepMemberships, startSession, store } from './session'

const follow = vi.hoisted(() => vi.fn<(stack: Entry[]) => void>())
vi.mock('@/platform/history', () => ({ startHistory: () => ({ way: [], follow }) }))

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

describe('the end of a session', () => {
  const here = { location: { lat: 22.9, lng: 113.3 }, province: '广东省', city: '广州市', district: '番禺区' }
  beforeEach(() => {
    vi.useFakeTimers()
    startScreens(routes, 'pages/home/home')
    relaunch('/pages/home/home')
    startSession({ token: 'mine', uid: 7 })
    local.set('userLocation', here)
    local.set('RoomConfirm', [{ id: 41 }])
    open('/pages/house/house')
    open('/pages/house/secondHand/secondHand')
  })

  test.each([
    ['the same user gets screens and letters back', 7, 'pages/house/secondHand/secondHand', [{ id: 41 }]],
    ['another user gets neither', 8, undefined, undefined],
  ])('by expiry: %s', (_, uid, interrupted, letters) => {
    expireSession('mine', '登录已过期')
    vi.advanceTimersByTime(2000)
    expect([topScreen.value?.route.path, stackDepth()]).toEqual(['pages/login/login', 4])
    expireSession(undefined, '请先登录') // a visitor's request
    startSession({ token: 'fresh', uid })
    expect(local.get('pageUrl')).toBe(interrupted)
    expect(local.get('RoomConfirm')).toEqual(letters)
    expect(local.get('userLocation')).toEqual(here)
    expect(stackDepth()).toBe(uid === 7 ? 4 : 2)
  })

  test('a screen opened between the expiry and the login belongs to the expired user, for the browser, too', () => {
    expireSession('mine', '登录已过期')
    open('/pages/houseBroker/visitor/VisitRecord', { data: '{"id":41}' })
    vi.advanceTimersByTime(2000)
    expect(follow.mock.lastCall![0].map(({ user }) => user)).toEqual([undefined, '7', '7', '7', undefined])
  })

  test('by logout: only the place of the phone stays', () => {
    endSession()
    expect([local.get('userLocation'), local.get('RoomConfirm'), local.get('user')]).toEqual([here, undefined, undefined])
  })

  test('a visitor is asked to log in only where the request was made', () => {
    endSession()
    expireSession(undefined, '请先登录')
    open('/pages/house/newHouse/newHouse')
    vi.advanceTimersByTime(2000)
    expect(screenAddress(topScreen.value!)).toBe('pages/house/newHouse/newHouse')
  })
})
