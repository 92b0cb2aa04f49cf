import { defineConfig } from '@playwright/test'

/** Journeys through the built app; each worker talks to a service of its own. */
export default defineConfig({
  testDir: 'test',
  testMatch: '*.journey.ts',
  workers: 5,
  timeout: 90_000,
  expect: { timeout: 12_000 },
  outputDir: process.env.RESULTS ?? 'test-results',
  reporter: [['list']],
  use: {
    viewport: { width: 390, height: 844 },
    actionTimeout: 12_000,
    isMobile: true,
    hasTouch: true,
    locale: 'zh-CN',
    timezoneId: 'Asia/Shanghai',
    trace: 'retain-on-failure',
    launchOptions: { executablePath: process.env.CHROMIUM ?? '/usr/bin/chromium' },
  },
})
