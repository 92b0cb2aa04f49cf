import { expect, test, vi } from 'vitest'
import { essentialPart, preloadEssentials } from './parts'

test('essential parts are fetched ahead only while the server answers, and each once', async () => {
  const load = vi.fn(async () => 'pad')
  const open = essentialPart(load)
  const ask = vi.spyOn(window, 'fetch').mockRejectedValueOnce(new TypeError('Failed to fetch')).mockResolvedValue(new Response())
  preloadEssentials()
  await vi.waitFor(() => expect(ask).toHaveBeenCalledTimes(1))
  await new Promise((resolve) => setTimeout(resolve))
  expect(load).not.toHaveBeenCalled()
  preloadEssentials()
  await vi.waitFor(() => expect(load).toHaveBeenCalledTimes(1))
  preloadEssentials()
  expect(await open()).toBe('pad')
  await new Promise((resolve) => setTimeout(resolve, 350))
  expect([ask, load].map(({ mock }) => mock.calls.length)).toEqual([2, 1])
})
