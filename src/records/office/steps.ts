import { beCurrent } from '@/api/client'
import { useSubmit } from '@/forms/submit'
import { useScreen } from '@/platform/screens'

/** Removing a record, and bringing an invalid one back, from its own screen. */
export function useRecordSteps(remove: string, revive: { url: string; question: string; after: () => unknown }) {
  const { query, later, leave } = useScreen()
  const { id } = query
  const { submit } = useSubmit()
  return {
    remove: () => submit({ question: '是否确认删除?', send: () => beCurrent(remove, { id }), done: '删除成功', after: () => later(leave, 1000) }),
    revive: () => submit({ question: revive.question, send: () => beCurrent(revive.url, { detail_id: id }), done: '操作成功', after: revive.after, stays: true }),
  }
}
