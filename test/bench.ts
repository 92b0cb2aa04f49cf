// Measures the built app beside a bare page with the same controls, as a phone on a mobile network meets them.
import { execFileSync } from 'node:child_process'
import { chromium, type CDPSession, type Page } from '@playwright/test'
import { freePort, lengthenListings, Service } from './app'

const slowed = 4
const network = { offline: false, latency: 150, downloadThroughput: 1_600_000 / 8, uploadThroughput: 750_000 / 8 }
const runs = 7

const browser = await chromium.launch({ executablePath: process.env.CHROMIUM ?? '/usr/bin/chromium' })

async function serve(dist: string): Promise<Service> {
  const service = new Service(await freePort(), { DIST: dist })
  await service.start()
  return service
}
execFileSync('node_modules/.bin/vite', ['build', 'test/bare', '--config', 'vite.config.ts', '--logLevel', 'warn'], {
  env: { ...process.env, DIST: `${process.cwd()}/test-results/bare` },
  stdio: 'inherit',
})
const app = await serve(process.env.DIST ?? 'dist')
const bare = await serve('test-results/bare')

async function newPage(): Promise<{ page: Page; devtools: CDPSession }> {
  const context = await browser.newContext({ viewport: { width: 390, height: 844 }, isMobile: true, hasTouch: true })
  // The loader of this script names its functions by a helper that a page lacks.
  await context.addInitScript("localStorage.setItem('phone:privacy', '1'); window.__name = (named) => named")
  const page = await context.newPage()
  const devtools = await context.newCDPSession(page)
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: slowed })
  return { page, devtools }
}

/** Milliseconds until an element with some height is there, as the page itself sees it. */
const untilSeen = (page: Page, selector: string, tap?: string) =>
  page.evaluate(
    ([selector, tap]) =>
      new Promise<number>((resolve) => {
        const from = tap ? performance.now() : 0
        if (tap)
          [...document.querySelectorAll('button')].find((button) => button.textContent?.trim() === tap && button.checkVisibility())!.click()
        const look = () => {
          const seen = [...document.querySelectorAll<HTMLElement>(selector!)].some(({ offsetHeight }) => offsetHeight > 0)
          if (seen) resolve(performance.now() - from)
          else requestAnimationFrame(look)
        }
        look()
      }),
    [selector, tap],
  )

const median = (values: number[]) => [...values].sort((a, b) => a - b)[Math.floor(values.length / 2)]!

interface Figures {
  bytes: number
  home: number
  area: number
  tap: number
}

/** A first visit: nothing is cached, as on the day the app is installed. */
async function visit(service: Service, tapped: { ready?: string; name: string; shows: string }): Promise<Figures> {
  const { page, devtools } = await newPage()
  let bytes = 0
  const wanted = new Set<string>()
  await devtools.send('Network.enable')
  await devtools.send('Network.emulateNetworkConditions', network)
  devtools.on('Network.responseReceived', ({ requestId, type }) => ['Script', 'Stylesheet'].includes(type) && wanted.add(requestId))
  devtools.on('Network.loadingFinished', ({ requestId, encodedDataLength }) => wanted.has(requestId) && (bytes += encodedDataLength))
  await page.goto(service.origin, { waitUntil: 'commit' })
  const home = await untilSeen(page, '.record-card')
  const loaded = bytes
  await page.waitForTimeout(1500)
  const area = tapped.ready ? await untilSeen(page, '[data-route="pages/house/house"] .record-card', tapped.ready) : 0
  if (area) await page.waitForTimeout(1500)
  const tap = await untilSeen(page, tapped.shows, tapped.name)
  await page.context().close()
  return { bytes: loaded, home, area, tap }
}

/** The app and the bare page by turns, so that a busy minute of the machine meets both. */
async function compare(): Promise<[ours: Figures, theirs: Figures]> {
  const ours: Figures[] = []
  const theirs: Figures[] = []
  for (let run = 0; run < runs; run++) {
    ours.push(
      await visit(app, { ready: '房屋服务', name: '二手房', shows: '[data-route="pages/house/secondHand/secondHand"] .record-card' }),
    )
    theirs.push(await visit(bare, { name: '二手房', shows: '.second .record-card' }))
  }
  const medians = (all: Figures[]) => {
    const of = (key: keyof Figures) => median(all.map((figures) => figures[key]))
    return { bytes: of('bytes'), home: of('home'), area: of('area'), tap: of('tap') }
  }
  return [medians(ours), medians(theirs)]
}

/** Memory in MB after opening and leaving screens. */
async function memory(): Promise<{ before: number; after: number }> {
  const { page, devtools } = await newPage()
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: 1 })
  await page.goto(`${app.origin}/#/pages/home/home`)
  await page.locator('.record-card').first().waitFor()
  const used = async () => {
    await page.waitForTimeout(500)
    await devtools.send('HeapProfiler.collectGarbage')
    return (await devtools.send('Runtime.getHeapUsage')).usedSize / 1e6
  }
  // From inside the page: the driver's own search for buttons would grow in the same memory.
  const openAndLeave = (times: number) =>
    page.evaluate(async (times) => {
      const inArea = (selector: string) => document.querySelector<HTMLElement>(`[data-route="pages/house/house"] ${selector}`)
      const until = async (done: () => unknown) => {
        while (!done()) await new Promise(requestAnimationFrame)
      }
      for (let time = 0; time < times; time++) {
        ;[...document.querySelectorAll('button')].find((button) => button.textContent?.trim() === '房屋服务')!.click()
        await until(() => inArea('.record-card')?.offsetHeight)
        inArea('[aria-label="返回"]')!.click()
        await until(() => !inArea('*') && location.hash.includes('home'))
      }
    }, times)
  await openAndLeave(20)
  const before = await used()
  await openAndLeave(200)
  return { before, after: await used() }
}

/** The tasks of 50 ms and more while a list of 2,000 rows is scrolled through. */
async function scrolling(): Promise<number[]> {
  const { page } = await newPage()
  await lengthenListings(page, 2000)
  await page.goto(`${app.origin}/#/pages/house/secondHand/secondHand`)
  await page.locator('.record-card').first().waitFor()
  await page.waitForTimeout(1000)
  return page.evaluate(async () => {
    const long: number[] = []
    new PerformanceObserver((list) => long.push(...list.getEntries().map(({ duration }) => duration))).observe({ type: 'longtask' })
    const screen = document.querySelector('[data-route="pages/house/secondHand/secondHand"]')!
    // As fast as a thumb throws it: 15,000 px a second.
    for (let step = 0; step < 300; step++) {
      screen.scrollBy(0, 250)
      await new Promise(requestAnimationFrame)
    }
    await new Promise((resolve) => setTimeout(resolve, 300))
    return long
  })
}

/** The usual and the longest time between two frames while a map of 3,000 communities is dragged. */
async function dragging(): Promise<{ usual: number; longest: number }> {
  const { page } = await newPage()
  await page.route('**/api/fwfw/map_find_house_get_message_all', async (route) => {
    const reply = await route.fetch()
    const body = (await reply.json()) as { data: { road: { rq: object[] }[] }[] }
    const [lng, lat] = [113.32, 23.05] // where the map opens
    const spread = (at: number, step: number) => ((at * step) % 600) / 10_000 - 0.03
    body.data[0]!.road[0]!.rq = Array.from({ length: 3000 }, (_, at) => ({
      id: at + 1,
      name: `小区${at}`,
      position: `${lng + spread(at, 7)},${lat + spread(at, 131)}`,
      house_num: 3,
    }))
    await route.fulfill({ json: body })
  })
  await page.goto(`${app.origin}/#/pages/house/map/maps2?type=1`)
  await page.locator('.spot').first().waitFor()
  for (let step = 0; step < 5; step++) {
    await page.getByRole('button', { name: '放大' }).click()
    await page.waitForTimeout(600)
  }
  await page.evaluate(() => {
    const frames: number[] = ((window as unknown as { frames: number[] }).frames = [])
    let last = performance.now()
    const next = (now: number) => {
      frames.push(now - last)
      last = now
      requestAnimationFrame(next)
    }
    requestAnimationFrame(next)
  })
  await page.mouse.move(200, 500)
  await page.mouse.down()
  for (let step = 0; step < 60; step++) await page.mouse.move(200 - step * 2, 500 - step * 3)
  await page.mouse.up()
  const frames = await page.evaluate(() => (window as unknown as { frames: number[] }).frames)
  return { usual: median(frames), longest: Math.max(...frames) }
}

try {
  const [ours, theirs] = await compare()
  const heap = await memory()
  const long = await scrolling()
  const map = await dragging()

  const row = (label: string, value: string, other = '', ratio = '', aim = '') =>
    console.log([label.padEnd(44), value.padStart(10), other.padStart(10), ratio.padStart(7), aim].join('  '))
  const times = (a: number, b: number) => (a / b).toFixed(2)
  console.log(`\nCPU slowed ${slowed}x, ${network.latency} ms of latency at 1.6 Mbit/s, median of ${runs} first visits\n`)
  row('', 'app', 'bare page', 'ratio', 'aim')
  row(
    'script and style until the home tab stands',
    `${(ours.bytes / 1000).toFixed(1)} kB`,
    `${(theirs.bytes / 1000).toFixed(1)} kB`,
    times(ours.bytes, theirs.bytes),
    '85 kB',
  )
  row(
    'until the home tab shows its content',
    `${ours.home.toFixed(0)} ms`,
    `${theirs.home.toFixed(0)} ms`,
    times(ours.home, theirs.home),
    'ratio 1.2',
  )
  row(
    "from a tap to the next screen's content",
    `${ours.tap.toFixed(0)} ms`,
    `${theirs.tap.toFixed(0)} ms`,
    times(ours.tap, theirs.tap),
    'ratio 1.2',
  )
  row('first tap into an area', `${ours.area.toFixed(0)} ms`, `${theirs.tap.toFixed(0)} ms`, times(ours.area, theirs.tap), 'ratio 2.5')
  row(
    'memory after 200 screens opened and left',
    `${heap.after.toFixed(1)} MB`,
    `${heap.before.toFixed(1)} MB`,
    times(heap.after, heap.before),
    'ratio 1.1',
  )
  row(
    'longest task scrolling 2,000 rows',
    `${long.length ? Math.max(...long).toFixed(0) : 'under 50'} ms`,
    '',
    '',
    `50 ms (${long.length} over it)`,
  )
  row('frames while dragging 3,000 communities', `${map.usual.toFixed(0)} ms`, '', '', `longest ${map.longest.toFixed(0)} ms`)
} finally {
  await browser.close()
  await Promise.all([app.stop(), bare.stop()])
}
