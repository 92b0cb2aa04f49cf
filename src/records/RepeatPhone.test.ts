import { defineComponent, h } from 'vue'
import { expect, test, vi } from 'vitest'
import { useSubmit } from '@/forms/submit'
import { place } from '../../test/place'
import type { Duplicates } from './duplicates'
import RepeatPhone from './RepeatPhone.vue'

const known = { id: 7, title: '安心开锁' }
const answer = (...data: (typeof known)[]) => ({ data, total: data.length, current_page: 1, last_page: 1 })

function phoneField(find: Duplicates<typeof known>['find'], start = '', own: Partial<Duplicates<typeof known>> = {}) {
  const duplicates: Duplicates<typeof known> = {
    find,
    total: (count) => `共计：${count}记录`,
    card: ({ title }) => ({ title }),
    open: ({ id }) => ['/pages/maintenance/details', { id }],
    ...own,
  }
  const { part, tap, type, value, settled } = place(RepeatPhone, start, { duplicates })
  return { part, tap, value, settled, type: (text: string) => type('input', text) }
}

test('a typed number that records carry already is kept or taken out, as the agent answers', async () => {
  const find = vi.fn(async () => answer(known))
  const { part, tap, type, value } = phoneField(find, '13900139000')
  expect(find).not.toHaveBeenCalled()
  await type('1380013')
  expect(find).not.toHaveBeenCalled()

  await type('13800138000')
  expect(part('.found')!.textContent).toContain('安心开锁')
  await tap('.answers button:last-child')
  expect(value.value).toBe('13800138000')

  await type('13800138001')
  await tap('.answers button:first-child')
  expect(value.value).toBe('')
})

test('an answer about an earlier number is not shown', async () => {
  let reply!: (found: ReturnType<typeof answer>) => void
  const { part, type, settled } = phoneField(() => new Promise((resolve) => (reply = resolve)))
  await type('13800138000')
  await type('1380013800')
  reply(answer(known))
  await settled()
  expect(part('.found')).toBeNull()
})

test('a line with a pause looks up only the last of quickly typed numbers', async () => {
  const find = vi.fn(async () => answer())
  const { type } = phoneField(find, '', { pause: 50 })
  await Promise.all([type('13800138000'), type('13800138001')])
  await vi.waitFor(() => expect(find.mock.calls).toEqual([['13800138001']]))
})

test('a line may show the first record alone and keep the phone on either answer', async () => {
  const find = async () => answer(known, { id: 8, title: '另一家' })
  const { part, tap, type, value } = phoneField(find, '', { firstOnly: true, keepsPhone: true })
  await type('13800138000')
  expect(part('.found')!.textContent).toBe('安心开锁')
  await tap('.answers button:first-child')
  expect(value.value).toBe('13800138000')
})

test('a save waits for the lookup and its answer: the number goes out only if the agent goes on with it', async () => {
  let reply!: (found: ReturnType<typeof answer>) => void
  const find = () => new Promise<ReturnType<typeof answer>>((resolve) => (reply = resolve))
  const duplicates = { find, card: ({ title }: { title: string }) => ({ title }) } as Duplicates<unknown>
  const sent: string[] = []
  const form = defineComponent({
    props: ['modelValue'],
    emits: ['update:modelValue'],
    setup(props, { emit }) {
      const { busy, submit } = useSubmit()
      const send = async () => sent.push(props.modelValue)
      return () => [
        h(RepeatPhone, { duplicates, modelValue: props.modelValue, 'onUpdate:modelValue': (phone) => emit('update:modelValue', phone) }),
        h('button', { class: 'save', disabled: busy.value, onClick: () => submit({ send, stays: true }) }),
      ]
    },
  })
  const { type, tap, part, settled } = place(form)
  for (const [button, outcome] of [
    ['first', []],
    ['last', ['13800138000']],
  ] as const) {
    await type('input', '13800138000')
    await tap('.save')
    reply(answer(known))
    await settled()
    expect(sent).toEqual([])
    await tap(`.answers button:${button}-child`)
    expect([sent, part<HTMLButtonElement>('.save')!.disabled]).toEqual([outcome, false])
  }
})
