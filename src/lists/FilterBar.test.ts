import { createApp, h, nextTick, ref, shallowReactive } from 'vue'
import { expect, test, vi } from 'vitest'
import FilterBar from './FilterBar.vue'
import type { Choice, FilterColumn, FilterManner, TreeOption } from './filters'
import OptionTree from './OptionTree.vue'

vi.mock('@/platform/screens', () => ({
  holdTaps: () => undefined,
  onBackKey: () => undefined,
  onShow: () => undefined,
  useScreen: () => ({ screen: {} }),
  stillInFront: () => () => true,
  topScreen: {},
}))

const columns: FilterColumn[] = [
  { kind: 'rows', title: '意向', rows: [{ kind: 'chips', key: 'room', label: '室', options: [{ id: 3, name: '三室' }] }] },
  { kind: 'options', title: '排序', key: 'order', options: [{ id: 'asc', name: '正序' }] },
]

/** Taps the named buttons in turn and returns what the bar reported. "/" changes what the list holds. */
async function reports(manner: FilterManner, taps: string): Promise<Choice[]> {
  const subject = ref(0)
  const choice = ref<Choice>({})
  const reported: Choice[] = []
  const root = document.createElement('div')
  const app = createApp({
    render: () =>
      h(FilterBar, {
        columns,
        manner,
        subject: subject.value,
        modelValue: choice.value,
        'onUpdate:modelValue': (next) => (choice.value = next),
        onFilter: (next) => reported.push(next),
      }),
  })
  app.mount(root)
  for (const name of taps.split(' ')) {
    if (name === '/') void (subject.value++, (choice.value = {}))
    else [...root.querySelectorAll('button')].find((button) => button.textContent?.trim() === name)!.click()
    await nextTick()
  }
  app.unmount()
  return reported
}

const room = { room: '3' }
const order = { order: 'asc' }

test.each<[FilterManner, string, Choice[]]>([
  [{}, '意向 三室 排序 正序 意向 确认', [order, order]],
  [{ unconfirmed: 'stay' }, '意向 三室 排序 正序 意向 确认', [order, { ...order, ...room }]],
  [{ unconfirmed: 'count' }, '意向 三室 排序 正序', [{ ...room, ...order }]],
  [{ unconfirmed: 'count' }, '意向 三室 / 排序 正序', [order]],
  [{}, '意向 三室 确认 意向 重置 排序 正序', [room, { ...room, ...order }]],
  [{ reset: 'chooses' }, '意向 三室 确认 意向 重置 排序 正序', [room, order]],
  [{ reset: 'reports' }, '意向 三室 确认 意向 重置', [room, {}]],
  [{ confirmsAll: true }, '排序 正序', []],
  [{ confirmsAll: true }, '排序 正序 确认', [order]],
])('with %j, after %s', async (manner, taps, expected) => expect(await reports(manner, taps)).toEqual(expected))

test('a tree offers its categories as they arrive: first the one that holds the choice, then the one turned to', async () => {
  const category = (name: string): TreeOption => ({ id: name, name, children: [{ id: `${name}1`, name: `${name}1` }] })
  const meanwhile = shallowReactive([category('月嫂')])
  const root = document.createElement('div')
  const options = Object.assign(() => new Promise<TreeOption[]>(() => undefined), { meanwhile })
  const app = createApp(OptionTree, { options, chosen: '保姆1' })
  app.mount(root)
  const entries = () => root.querySelector('.entries')?.getAttribute('aria-label')
  const join = (name: string) => nextTick(() => void meanwhile.push(category(name))).then(() => nextTick())
  const opened = [entries()]
  await join('保姆')
  opened.push(entries())
  root.querySelector<HTMLElement>('[aria-expanded=false]')!.click()
  await join('护工')
  expect([...opened, entries()]).toEqual(['月嫂', '保姆', '月嫂'])
  expect(root.querySelectorAll('[aria-expanded]')).toHaveLength(3)
  app.unmount()
})
