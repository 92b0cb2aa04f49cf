import { expect, test } from 'vitest'
import { nextTick, shallowReactive } from 'vue'
import { useSelection } from './selection'

type Row = { id: number; open?: boolean }

test('a row that left the list, or no longer fits, is not sent, nor marked again when it returns', async () => {
  const [a, b]: Row[] = [{ id: 1 }, { id: 2 }]
  const list = shallowReactive({ list: [a!, b!], isRequest: false })
  const selection = useSelection<Row>(list, ({ open = true }) => open)
  const answer = async (rows: Row[]) => {
    Object.assign(list, { list: [], isRequest: true })
    await nextTick()
    expect(selection.ids()).toBe('')
    Object.assign(list, { list: rows, isRequest: false })
    await nextTick()
  }
  selection.choose([a!, b!])
  await answer([b!, { id: 3 }])
  expect(selection.ids()).toBe('2')
  await answer([a!, { id: 2, open: false }])
  expect(selection.ids()).toBe('')
  await answer([a!, b!])
  expect(selection.rows).toEqual([])
})
