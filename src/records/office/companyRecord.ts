import { ref, watch } from 'vue'
import { beCurrent } from '@/api/client'
import type { Endpoint, EndpointFor } from '@/api/endpoints'
import type { Business, PagedList } from '@/api/types'
import type { Question } from '@/platform/notices'
import type { QueryInput } from '@/platform/addresses'
import { open, useQuery } from '@/platform/screens'
import type { Route } from '@/routes'
import type { ContactEntry, ContactRow } from '../PhoneList.vue'
import { useOfficeRecord } from './record'
import { hold, OwnershipTab } from './rights'
import { useRecordSteps } from './steps'

/** The endpoints and routes of matchmaking and installation companies, whose record screens work alike. */
interface Line<Row> {
  /** The membership whose store manager has every right. */
  business: Business
  load: (id: unknown) => Promise<Row>
  isDraft: (row: Row) => boolean
  calls: Record<'remove' | 'revive' | 'visit', Endpoint> & { contacts: EndpointFor<PagedList<ContactRow>> }
  /** Runs after the record was deleted. */
  removed?: () => unknown
  /** Asked before an invalid record comes back. */
  question: string | Question
  contactEntry: ContactEntry
  changes: Route
  letters: Route
  /** The query for the record's commission notes. */
  commission: (row: Row | undefined) => QueryInput
}

/** The record of an agent's screen, with what its `OfficeRecord`, `PhoneGate` and `RecordHistory` need. */
export function useCompanyRecord<Row extends object>(line: Line<Row>) {
  const { id, type } = useQuery<'id' | 'type'>()
  const scope = ref<number | string | undefined>(type)
  const record = useOfficeRecord(() => line.load(id))

  // The drafts tab grants nothing on a finished record, which would lock out the agent who has just finished it here.
  watch(
    () => record.data && line.isDraft(record.data as Row),
    (isDraft, wasDraft) => {
      if (wasDraft && !isDraft && Number(scope.value) === OwnershipTab.drafts) scope.value = OwnershipTab.mine
    },
  )

  return {
    id,
    record,
    hold: (row: Row) => hold(row, line.business, scope.value, undefined),
    steps: useRecordSteps(record, scope, {
      remove: [line.calls.remove, { id }],
      removed: line.removed,
      revive: [line.calls.revive, { detail_id: id }],
      question: line.question,
    }),
    /** Requests access to the person behind the record. */
    gate: {
      title: '客户信息',
      asking: '添加留言信息',
      gap: '请输入内容',
      done: '提交成功',
      window: 1000,
      request: (content: string) => beCurrent(line.calls.visit, { id, content }),
    },
    links: [
      { text: '动态', open: () => open(line.changes, { id }) },
      {
        text: '联系记录',
        entry: line.contactEntry,
        contacts: () => beCurrent<PagedList<ContactRow>>(line.calls.contacts, { id, pagenum: 99_999 }),
      },
      { text: '佣金单', open: () => open('/pages/commissionNote/note', { id, ...line.commission(record.data as Row | undefined) }) },
      { text: '确认书', open: () => open(line.letters, { id }) },
    ],
  }
}
