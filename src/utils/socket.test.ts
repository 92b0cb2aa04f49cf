import { beforeEach, expect, test, vi } from 'vitest'
import { beCurrent } from '@/api/client'
import { ApiFailure } from '@/api/request'
import { endSession, startSession } from '@/store/session'
import { init } from './socket'

vi.mock('@/api/client', () => ({ beCurrent: vi.fn() }))
const asked = vi.mocked(beCurrent)

let sockets: FakeSocket[]
class FakeSocket {
  close = vi.fn()
  constructor(readonly url: string) {
    sockets.push(this)
  }
}

beforeEach(() => {
  vi.useFakeTimers()
  vi.stubGlobal('WebSocket', FakeSocket)
  sockets = []
  asked.mockReset()
  startSession({ token: 'mine', uid: 7 })
})

test.each([
  ['refused', 1],
  ['offline', 4],
] as const)('an address request that is %s goes out %i times in ten seconds', async (kind, times) => {
  asked.mockRejectedValue(new ApiFailure(kind, ''))
  await init()
  await vi.advanceTimersByTimeAsync(10_000)
  expect(asked).toHaveBeenCalledTimes(times)
})

test("only the page's own host is reached without encryption, and no socket outlives its session", async () => {
  asked.mockResolvedValueOnce(`${location.host}/notices`).mockResolvedValueOnce('push.example:2346')
  await init()
  await init()
  expect(sockets.map(({ url }) => url)).toEqual([`ws://${location.host}/notices`, 'wss://push.example:2346'])
  endSession()
  for (const socket of sockets) expect(socket.close).toHaveBeenCalled()
})
