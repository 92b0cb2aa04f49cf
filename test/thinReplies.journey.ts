import { routes } from '../src/routes'
import { expect, test } from './app'

/** Ids, names, kinds, states and paging: what the service always fills. */
const always = /(^|_)(id|type|status)$|^(uid|name|industry|agent|total|current_page|last_page|token|is_auth)$/

/** A reply in which every other plain value is null. */
function thinned(value: unknown, key = 'id'): unknown {
  if (Array.isArray(value)) return value.map((entry) => thinned(entry))
  if (value && typeof value === 'object')
    return Object.fromEntries(Object.entries(value).map(([name, inner]) => [name, thinned(inner, name)]))
  return always.test(key) ? value : null
}

/** Leads most screens to a sample record. */
const query = 'id=3&ids=1,2,3&type=1&uid=1&sb=3&from=3&detail_id=3&job_id=3&house_id=3&shopId=3'

test.describe('every route stands on replies whose values are null', () => {
  test.describe.configure({ mode: 'parallel' })
  const areaOf = (path: string) => path.split('/')[1]!
  for (const area of new Set(routes.map(({ path }) => areaOf(path)))) {
    test(area, async ({ phone }) => {
      test.slow()
      const { page } = phone
      let waiting = 0
      await page.route('**/api/**', async (route) => {
        waiting++
        const reply = (await (await route.fetch()).json()) as { data: unknown }
        await route.fulfill({ json: { ...reply, data: thinned(reply.data) } })
        waiting--
      })
      /** Until a frame was drawn during which no request was under way. */
      const settled = () =>
        expect
          .poll(() => page.evaluate(() => new Promise((drawn) => requestAnimationFrame(() => setTimeout(drawn, 60)))).then(() => waiting), {
            intervals: [20],
          })
          .toBe(0)

      await phone.open('pages/login/UserPolicy', 'sample-manager')
      for (const { path } of routes.filter(({ path }) => areaOf(path) === area)) {
        await page.evaluate((address) => void (location.hash = address), `#/${path}?${query}`)
        await settled()
        await settled()
        const found = /.*(null|undefined|NaN|Invalid Date|操作失败，请重试).*/.exec(await page.locator('#app').innerText())?.[0]
        expect.soft(found, path).toBeUndefined()
        if (found) await page.goto('about:blank').then(() => phone.open('pages/login/UserPolicy')) // or the next routes would fail for it, too
      }
      await page.unrouteAll({ behavior: 'ignoreErrors' })
    })
  }
})
