import { expect, test, vi } from 'vitest'
import { http, NoReply } from './http'
import { saveToAlbum } from './media'

test('a request that the page sent ahead and a download both fail after a minute without a reply', async () => {
  vi.useFakeTimers()
  const never = new Promise<never>(() => undefined)
  vi.stubGlobal('fetch', () => never)
  window.ahead = new Map([['/api/tiles', never]])
  const failed = Promise.all([
    expect(http({ url: '/api/tiles' })).rejects.toThrow(NoReply),
    expect(saveToAlbum('/a.mp4')).rejects.toThrow(),
  ])
  await vi.advanceTimersByTimeAsync(60_000)
  await failed
})
