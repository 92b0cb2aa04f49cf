import type { Ref } from 'vue'
import { beCurrent } from '@/api/client'
import type { Endpoint } from '@/api/endpoints'
import type { Fields } from '@/api/request'
import { useSubmit } from '@/forms/submit'
import type { Question } from '@/platform/notices'
import { ticked } from '@/platform/notices'
import { OwnershipTab } from './rights'

type Call = [endpoint: Endpoint, fields: Fields]

interface Steps {
  remove: Call
  /** Runs after a deletion, before the screen closes. */
  removed?: () => unknown
  revive: Call
  /** Asked before an invalid record is brought back. */
  question: string | Question
}

/** Deleting a record, and bringing an invalid one back, from its own screen. Whoever brings it back has the rights of its owner. */
export function useRecordSteps(record: { reload: () => Promise<void> }, scope: Ref<unknown>, { remove, removed, revive, question }: Steps) {
  const { submit } = useSubmit()
  return {
    remove: () =>
      submit({
        question: { title: '提示', message: '是否确认删除?' },
        send: () => beCurrent(...remove),
        done: '删除成功',
        toast: ticked,
        after: removed,
        leavesAfter: 2000,
      }),
    revive: () =>
      submit({
        question,
        send: () => beCurrent(...revive),
        done: '操作成功',
        toast: ticked,
        after: () => {
          scope.value = OwnershipTab.mine
          return record.reload()
        },
        stays: true,
      }),
  }
}
