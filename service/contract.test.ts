/*
 * Tests that a contract trims a paged reply to the promised fields, in nested records too.
 */
import { expect, test } from 'vitest'
import { contract } from './contract'
import type { Caller } from './endpoint'
import { paged } from './records'

test('an endpoint reads and gives only what is promised', async () => {
  const rows = Array.from({ length: 30 }, (_, id) => ({ id, secret: 1, detail: { describe: '南向', secret: 2 } }))
  const list = contract({ reads: 'page', gives: 'total data { id title rent? detail { describe } }' }, (fields) => paged(rows, fields))
  const reply = (await list({ page: 2, pageNum: 1 }, {} as Caller)) as { data: unknown[] }
  expect(Object.keys(reply)).toEqual(['total', 'data'])
  expect(reply.data).toHaveLength(10)
  // Pages hold 20 rows, so page 2 of 30 starts at id 20. The missing title becomes null, while
  // "rent?" stays absent.
  expect(reply.data[0]).toStrictEqual({ id: 20, title: null, detail: { describe: '南向' } })
})
