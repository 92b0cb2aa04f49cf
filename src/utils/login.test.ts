import { createApp } from 'vue'
import { expect, test, vi } from 'vitest'
import type { SessionUser } from '@/api/types'
import { notices } from '@/platform/notices'
import { open, relaunch, screenKey, startScreens, topScreen } from '@/platform/screens'
import { routes } from '@/routes'
import { startSession, store } from '@/store/session'
import { useLogin } from './login'

vi.mock('@/platform/history', () => ({ startHistory: () => ({ way: [], follow: () => undefined }) }))
vi.mock('@/api/client', () => ({ api: { get_agent_info: async () => null }, beCurrent: async () => '' }))

const [slow, quick] = [
  { token: 'a', uid: 1 },
  { token: 'b', uid: 2 },
]

test.each([
  ['another user has logged in', () => startSession(quick), quick],
  ['the login was left', (leave: () => void) => leave(), undefined],
  ['nothing else happened', () => undefined, slow],
] as const)('a login whose reply comes after %s', async (_, meanwhile, user) => {
  store.user = undefined
  notices.toast = ''
  startScreens(routes, 'pages/home/home')
  relaunch('/pages/home/home')
  open('/pages/login/login')
  let login!: ReturnType<typeof useLogin>['login']
  const app = createApp({ setup: () => (({ login } = useLogin()), () => null) })
  app.provide(screenKey, topScreen.value!)
  app.mount(document.createElement('div'))

  let reply!: (session: { user: SessionUser; message: string }) => void
  const done = login(() => new Promise((resolve) => (reply = resolve)))
  meanwhile(() => app.unmount())
  reply({ user: slow, message: '登录成功' })
  await done
  expect([store.user, notices.toast]).toEqual([user, user === slow ? '登录成功' : ''])
})
