import { beforeEach, expect, test, vi } from 'vitest'
import { routes } from '@/routes'
import { showDialog } from './dialog'
import { ask } from './notices'
import { back, open, relaunch, startScreens } from './screens'

vi.mock('./history', () => ({ startHistory: () => ({ way: [], follow: () => undefined }) }))
vi.mock('./dialog', () => ({ showDialog: vi.fn() }))

/** The questions that are open, each with its answer. */
let shown: { message?: string; answer: (confirmed: boolean) => void }[]

beforeEach(() => {
  shown = []
  vi.mocked(showDialog).mockImplementation(({ message }) => new Promise((answer) => shown.push({ message: message as string, answer })))
  startScreens(routes, 'pages/home/home')
  relaunch('/pages/home/home')
  open('/pages/house/house')
})

test('a late question waits for the one that is being answered, and is dropped when its screen is left', async () => {
  const first = ask('是否确认删除?')
  const late = ask('你没权限查看，请留言')
  const lost = ask('还有吗?')
  await vi.waitUntil(() => shown.length)
  expect(shown).toHaveLength(1)

  shown[0]!.answer(true)
  expect(await first).toBe(true)
  await vi.waitUntil(() => shown.length === 2)
  expect(shown[1]!.message).toBe('你没权限查看，请留言')

  back()
  shown[1]!.answer(false)
  expect(await Promise.all([late, lost])).toEqual([false, false])
  expect(shown).toHaveLength(2)
})
