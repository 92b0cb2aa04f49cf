import { beCurrent } from '@/api/client'
import type { Endpoint } from '@/api/endpoints'
import type { Fields } from '@/api/request'
import { useSubmit } from '@/forms/submit'
import { open, type Target } from '@/platform/screens'

/**
 * What can be done with a record, as a line of a table: who may do it and when, what the button says,
 * and what follows. `Step` names what only the screen itself can do, such as paying.
 */
export type RecordAction<Row, Step extends string = never> = { label: string; when: (record: Row) => boolean } & (
  Request<Row> | { open: (record: Row) => Target } | { step: Step }
)

interface Request<Row> {
  /** Asked first; without an agreement nothing is sent. */
  question?: string
  send: (record: Row) => [endpoint: Endpoint, fields: Fields]
  /** Said when the service has agreed. */
  done?: string
  /** What else follows, before the records load again. */
  after?: () => unknown
}

export const actionsOf = <Row, Step extends string>(table: readonly RecordAction<Row, Step>[], record: Row): RecordAction<Row, Step>[] =>
  table.filter(({ when }) => when(record))

/**
 * Runs the actions of a screen's records, one at a time: question, request, toast, and `reload` to show
 * what the service now says. A refusal leaves everything as it was.
 */
export function useActions<Row, Step extends string = never>(reload: () => unknown, steps = {} as Record<Step, (record: Row) => unknown>) {
  const { busy, submit } = useSubmit()

  async function runAction(action: RecordAction<Row, Step>, record: Row): Promise<void> {
    if ('open' in action) open(...action.open(record))
    else if ('step' in action) await steps[action.step](record)
    else await request(action, record)
  }

  const request = ({ question, send, done = '操作成功', after }: Request<Row>, record: Row): Promise<void> => {
    const [endpoint, fields] = send(record)
    return submit({
      question,
      mask: '处理中...',
      send: () => beCurrent(endpoint, fields),
      done,
      after: () => {
        after?.()
        return reload()
      },
      stays: true,
    })
  }

  return { busy, runAction, request }
}
