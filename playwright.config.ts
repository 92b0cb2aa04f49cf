import { defineConfig } from '@playwright/test'

/** Journeys through the built app; each worker talks to a service of its own. */
export default defineConfig({
  testDir: 'test',
  testMatch: '*.journey.ts',
  workers: process.env.CI ? 4 : 5,
  // A busy machine may miss a moment; such a journey is reported as flaky.
  retries: 1,
  timeout: 30_000,
  expect: { timeout: 7_000 },
  reporter: [['list']],
  use: {
    viewport: { width: 390, height: 844 },
    isMobile: true,
    hasTouch: true,
    locale: 'zh-CN',
    timezoneId: 'Asia/Shanghai',
    trace: 'retain-on-failure',
    launchOptions: { executablePath: process.env.CHROMIUM ?? '/usr/bin/chromium' },
  },
})
