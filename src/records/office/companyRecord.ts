import { ref } from 'vue'
import { beCurrent } from '@/api/client'
import type { Endpoint } from '@/api/endpoints'
import type { Business, PagedList } from '@/api/types'
import { open, useQuery, type QueryInput } from '@/platform/screens'
import type { Route } from '@/routes'
import type { ContactRow } from '../PhoneList.vue'
import { useLeaveWhenGone, useOfficeRecord } from './record'
import { hold, standsUnder } from './rights'
import { useRecordSteps } from './steps'

/** What matchmaking and installation companies do alike with a record, by the names that their lines have for it. */
interface Line<Row> {
  /** The membership whose store manager has every right. */
  business: Business
  load: (id: unknown) => Promise<Row>
  isDraft: (row: Row) => boolean
  calls: Record<'remove' | 'revive' | 'visit' | 'contacts', Endpoint>
  /** Asked before an invalid record comes back. */
  question: string
  changes: Route
  letters: Route
  /** Which commission notes are the record's. */
  commission: (row: Row | undefined) => QueryInput
}

/** The record of an agent's screen, with what its `OfficeRecord` and `RecordHistory` want to know. */
export function useCompanyRecord<Row extends object>(line: Line<Row>) {
  const { id, type } = useQuery<'id' | 'type'>()
  const scope = ref<number | string | undefined>(type)
  const record = useOfficeRecord(() => line.load(id))
  useLeaveWhenGone(record)

  return {
    id,
    record,
    hold: (row: Row) => hold(row, line.business, standsUnder(scope.value, line.isDraft(row)), undefined),
    steps: useRecordSteps(record, scope, {
      remove: [line.calls.remove, { id }],
      revive: [line.calls.revive, { detail_id: id }],
      question: line.question,
    }),
    /** Whoever may not see the person behind the record can ask for it. */
    gate: {
      title: '客户信息',
      asking: '添加留言信息',
      gap: '请输入内容',
      done: '提交成功',
      request: (content: string) => beCurrent(line.calls.visit, { id, content }),
    },
    links: [
      { text: '动态', open: () => open(line.changes, { id }) },
      { text: '联系记录', contacts: () => beCurrent<PagedList<ContactRow>>(line.calls.contacts, { id, pagenum: 99_999 }) },
      { text: '佣金单', open: () => open('/pages/commissionNote/note', { id, ...line.commission(record.data as Row | undefined) }) },
      { text: '确认书', open: () => open(line.letters, { id }) },
    ],
  }
}
