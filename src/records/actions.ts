import { beCurrent } from '@/api/client'
import type { Endpoint } from '@/api/endpoints'
import type { Fields } from '@/api/request'
import { useSubmit, type Manner } from '@/forms/submit'
import { show } from '@/platform/notices'
import type { Target } from '@/platform/addresses'
import { open } from '@/platform/screens'

/**
 * An action on a record, as a line of a table: its condition, the label of its button,
 * and what follows. `Step` names what only the screen itself can do, such as paying.
 */
export type RecordAction<Row, Step extends string = never> = {
  label: string
  /** Whether it is offered. */
  when: (record: Row) => boolean
  /** Returns the toast for an action that is offered, but not allowed. */
  refusal?: (record: Row) => string | false | undefined
} & (Request<Row> | { open: (record: Row) => Target } | { step: Step })

interface Request<Row> extends Manner {
  send: (record: Row) => [endpoint: Endpoint, fields: Fields]
  /** Runs after the request, before the records load again. */
  after?: () => unknown
}

export const actionsOf = <Row, Step extends string>(table: readonly RecordAction<Row, Step>[], record: Row): RecordAction<Row, Step>[] =>
  table.filter(({ when }) => when(record))

/**
 * Runs the actions of a screen's records, one at a time for each record: question, request, toast, and `reload` to show
 * what the service now says. A refusal leaves everything as it was.
 */
export function useActions<Row extends object, Step extends string = never>(
  reload: () => unknown,
  steps = {} as Record<Step, (record: Row) => unknown>,
) {
  const { lock } = useSubmit()
  const locks = new Map<unknown, ReturnType<typeof lock>>()
  function lockOf(record: Row) {
    const { id } = record as { id?: unknown }
    const own = locks.get(id) ?? lock()
    locks.set(id, own)
    return own
  }

  async function runAction(action: RecordAction<Row, Step>, record: Row): Promise<void> {
    const refusal = action.refusal?.(record)
    if (refusal) show(refusal)
    else if ('open' in action) open(...action.open(record))
    else if ('step' in action) await steps[action.step](record)
    else await request(action, record)
  }

  const request = ({ send, after, ...manner }: Request<Row>, record: Row): Promise<boolean> => {
    const [endpoint, fields] = send(record)
    return lockOf(record).submit({
      ...manner,
      withoutPhotos: true,
      send: () => beCurrent(endpoint, fields),
      after: () => {
        after?.()
        return reload()
      },
      stays: true,
    })
  }

  return { runAction, request }
}
