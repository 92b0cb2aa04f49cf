import { createApp, nextTick } from 'vue'
import { expect, test, vi } from 'vitest'
import { open, startScreens, topScreen } from '@/platform/screens'
import { routes } from '@/routes'
import ScreenView from './ScreenView.vue'

vi.mock('@/platform/history', () => ({ startHistory: () => ({ way: [], follow: () => undefined }) }))

test("a screen that throws shows its bar and a way to retry, not the script's error", async () => {
  vi.stubGlobal('reportError', vi.fn())
  vi.spyOn(console, 'error').mockImplementation(() => undefined)
  startScreens(routes, 'pages/home/home')
  open('/pages/house/release/helpSell')
  const root = document.createElement('div')
  const broken = { setup: () => JSON.parse('{"cut'), render: () => null }
  createApp(ScreenView, { screen: topScreen.value, load: () => broken }).mount(root)
  await nextTick()
  expect(root.querySelector('[aria-label="返回"]')).not.toBeNull()
  expect(root.textContent).toBe('操作失败，请重试重新加载')
})
