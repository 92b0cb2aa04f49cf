import type { Ref } from 'vue'
import { beCurrent } from '@/api/client'
import type { Endpoint } from '@/api/endpoints'
import type { Fields } from '@/api/request'
import { useSubmit } from '@/forms/submit'
import { useScreen } from '@/platform/screens'
import { OwnershipTab } from './rights'

type Call = [endpoint: Endpoint, fields: Fields]

/** Removing a record, and bringing an invalid one back, from its own screen. Whoever brings it back is responsible for it. */
export function useRecordSteps(
  record: { reload: () => Promise<void> },
  scope: Ref<unknown>,
  { remove, revive, question }: { remove: Call; revive: Call; question: string },
) {
  const { later, leave } = useScreen()
  const { submit } = useSubmit()
  return {
    remove: () =>
      submit({ question: '是否确认删除?', send: () => beCurrent(...remove), done: '删除成功', after: () => later(leave, 1000) }),
    revive: () =>
      submit({
        question,
        send: () => beCurrent(...revive),
        done: '操作成功',
        after: () => {
          scope.value = OwnershipTab.mine
          return record.reload()
        },
        stays: true,
      }),
  }
}
