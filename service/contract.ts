import { Answer, type Handler } from './endpoint'

/** Field names, each with the shape of what it holds; `undefined` where the value is given whole. */
type Shape = Map<string, Shape | undefined>

function shapeOf(words: string[]): Shape {
  const shape: Shape = new Map()
  for (let word = words.shift(); word && word !== '}'; word = words.shift())
    shape.set(word, words[0] === '{' && words.shift() ? shapeOf(words) : undefined)
  return shape
}

function cut(value: unknown, shape: Shape | undefined): unknown {
  if (!shape || value === null || typeof value !== 'object') return value ?? null
  if (Array.isArray(value)) return value.map((row) => cut(row, shape))
  const record = value as Record<string, unknown>
  return Object.fromEntries(
    [...shape].flatMap(([word, inner]) => {
      const name = word.replace(/\?$/, '')
      return name !== word && record[name] === undefined ? [] : [[name, cut(record[name], inner)]]
    }),
  )
}

/**
 * Holds an endpoint to what the real service promises: the handler sees only the request keys in `reads`, and
 * the reply has only the fields in `gives`. Braces name the fields of a nested record or of a list's rows. A field
 * that the handler leaves out goes as null, or is absent where it is marked "?".
 *
 *     contract({ reads: 'type page', gives: 'total data { id title rent? }' }, (fields) => paged(rows, fields))
 *
 * Leave out `reads` for an endpoint that takes a whole record, and `gives` for a reply that is a plain value.
 */
export function contract({ reads, gives }: { reads?: string; gives?: string }, handler: Handler): Handler {
  const keys = reads?.split(/\s+/)
  const shape = gives === undefined ? undefined : shapeOf(gives.match(/[{}]|[^\s{}]+/g) ?? [])
  const held: Handler = async (fields, caller) => {
    const reply = await handler(keys ? Object.fromEntries(Object.entries(fields).filter(([key]) => keys.includes(key))) : fields, caller)
    return reply instanceof Answer ? new Answer(cut(reply.data, shape), reply.msg) : cut(reply, shape)
  }
  return Object.assign(held, { reads: keys })
}

/** The reply of a paged list whose rows have these fields. */
export const pageOf = (row: string): string => `total current_page last_page data { ${row} }`
