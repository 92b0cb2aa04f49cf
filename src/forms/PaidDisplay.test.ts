import { createApp, h, reactive } from 'vue'
import { expect, test, vi } from 'vitest'
import { Failure } from '@/platform/failure'
import PaidDisplay from './PaidDisplay.vue'
import { timeGap, usePlans, type PlanTerms } from './paidTime'

const displays = [
  { id: 1, day: 15, money: '10' },
  { id: 2, day: 30, money: '20' },
]
const tops = [
  { id: 11, day: 30, money: '50' },
  { id: 12, day: 60, money: '90' },
]

/** Taps one tile after the other and tells what is chosen. */
async function choose(terms: PlanTerms, days: string[], stored = {}) {
  const chosen = reactive<Record<string, unknown>>({ display: 2, top: '', topped: '1', ...stored })
  const root = document.createElement('div')
  const listeners = Object.fromEntries(Object.keys(chosen).map((name) => [`onUpdate:${name}`, (value: unknown) => (chosen[name] = value)]))
  const app = createApp({ render: () => h(PaidDisplay, { ...chosen, ...listeners, displays, tops, terms }) })
  app.mount(root)
  for (const day of days) {
    const tiles = [...root.querySelectorAll<HTMLElement>('button[role=radio]')]
    tiles.find((tile) => tile.textContent?.startsWith(day))!.click()
    await Promise.resolve()
  }
  app.unmount()
  return [chosen.display, chosen.top]
}

test.each<[string, PlanTerms, string[], unknown[]]>([
  ['a longer place on top is refused', { tooLong: '' }, ['60天'], [2, '']],
  ['a shorter display clears the place on top', { clearsLongerTop: true }, ['30天50元', '15天'], [1, '']],
  ['a rule for the tap alone leaves it', { tooLong: '置顶天数有误' }, ['30天50元', '15天'], [1, 11]],
  ['other forms sell any two together', {}, ['60天', '15天'], [1, 12]],
])('%s', async (_, terms, days, chosen) => {
  expect(await choose(terms, days)).toEqual(chosen)
})

test('stored plans that are no longer sold are dropped, and count as none until their price is known', async () => {
  expect(await choose({}, [], { display: 7, top: 11 })).toEqual(['', 11])
  expect(await choose({}, [], { display: 1, top: 99 })).toEqual([1, ''])
  expect(await choose({}, [], { display: 1, top: 0 })).toEqual([1, 0])
  const offer = { show_buy_id: 1, top_buy_id: 11 }
  const missing = (topped: string, ...unpriced: (1 | 2)[]) => timeGap(offer, topped, { unpriced: new Set(unpriced) })?.field
  expect([missing('1'), missing('1', 2), missing('0', 2), missing('0', 1)]).toEqual([undefined, 'top_buy_id', undefined, 'show_buy_id'])
})

test('a refusal of the top plans leaves the display plans, and a retry asks for the top plans alone', async () => {
  const find = vi.fn(async (type: number) => (type === 1 ? displays : tops))
  find.mockResolvedValueOnce(displays).mockRejectedValueOnce(new Failure('服务繁忙'))
  const plans = usePlans(find)
  await vi.waitUntil(() => plans.retry)
  expect([plans.displays, plans.tops]).toEqual([displays, []])
  plans.retry!()
  await vi.waitUntil(() => plans.tops.length)
  expect(find.mock.calls.flat()).toEqual([1, 2, 2])
})
