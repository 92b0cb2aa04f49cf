import { afterEach, expect, test, vi } from 'vitest'
import { startHistory } from './history'

afterEach(() => vi.restoreAllMocks())

const screens = ['a', 'b', 'c', 'd'].map((address, id) => ({ id, address }))

test.each([
  ['the entry below stands for a screen that stays, and the next key is one step', [2, 1], ['2 d', '1 d'], [1, 1]],
  ['the next tap gives each screen its entry again', [2, 'tap', 2], ['2 d', '2 c', '3 d', '2 d'], [1, 1]],
  ['a jump in the history list keeps its length', [1], ['1 d'], [2]],
  ['who goes forward to a screen that stayed opens nothing', [2, 3, 1], ['2 d', '1 d'], [1, 2]],
])('after a back key that only closed a panel, %s', async (_, happens, entries, steps) => {
  history.replaceState(null, '')
  const back = vi.fn(() => (mirror.follow(screens), true))
  const forward = vi.fn()
  const listeners: Record<string, (event: object) => void> = {}
  for (const target of [window, document])
    vi.spyOn(target, 'addEventListener').mockImplementation((kind: string, listener: unknown) =>
      Object.assign(listeners, { [kind]: listener }),
    )
  const mirror = startHistory({ back, forward, jump: vi.fn() })
  mirror.follow(screens)
  await Promise.resolve()

  const written: string[] = []
  for (const method of ['pushState', 'replaceState'] as const)
    vi.spyOn(history, method).mockImplementation(
      ({ at }: { at: number }, _, address) => void written.push(`${at} ${String(address).slice(2)}`),
    )
  for (const what of happens) {
    if (typeof what === 'string') listeners.click!({})
    else listeners.popstate!({ state: { at: what, way: screens.slice(0, what + 1) } })
    await Promise.resolve()
  }
  expect(written).toEqual(entries)
  expect(back.mock.calls.flat()).toEqual(steps)
  expect(forward).not.toHaveBeenCalled()
})
