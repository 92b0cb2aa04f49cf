import { defineConfig } from '@playwright/test'
import type { Engines } from './phone'

/** The main roads through the built app in engines that people still have, and Playwright can't drive. */
export default defineConfig<object, Engines>({
  testMatch: 'roads.ts',
  fullyParallel: true,
  workers: 4,
  timeout: 180_000,
  expect: { timeout: 30_000, toPass: { timeout: 30_000, intervals: [80] } },
  outputDir: process.env.RESULTS ?? '../../test-results',
  reporter: [['list']],
  projects: [
    { name: 'Chromium 80', use: { engine: 'Chromium' } },
    { name: 'WebKit', use: { engine: 'WebKit' } },
  ],
})
