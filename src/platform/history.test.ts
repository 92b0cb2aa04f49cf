import { afterEach, expect, test, vi } from 'vitest'
import { startHistory } from './history'

afterEach(() => vi.useRealTimers())

test.each([
  ['the browser goes forward to what stays open only when the back keys pause', 100, 1, []],
  ['a back key right after that move is one step, though the browser missed it', 350, 1, [[1]]],
  ['a later jump in the history list keeps its length', 2000, 2, [[1]]],
])('%s', async (_, pause, steps, moves) => {
  vi.useFakeTimers()
  history.replaceState(null, '')
  const back = vi.fn()
  const go = vi.spyOn(history, 'go').mockClear()
  const mirror = startHistory({ back, forward: vi.fn(), jump: vi.fn(), bottom: () => true })
  const stack = ['a', 'b', 'c', 'd'].map((address, id) => ({ id, address }))
  const arriveAt = (at: number) => window.dispatchEvent(Object.assign(new Event('popstate'), { state: { at, way: stack } }))
  const keepStack = (ms = 0) => (mirror.follow(stack), vi.advanceTimersByTimeAsync(ms))

  await keepStack()
  arriveAt(2)
  await keepStack(pause)
  expect(go.mock.calls).toEqual(moves)
  arriveAt(1)
  expect(back.mock.calls).toEqual([[1], [steps]])
})
