import { beCurrent } from '@/api/client'
import { useSubmit } from '@/forms/submit'
import { useScreen } from '@/platform/screens'

/** `RevalidationOrder`: brings an invalid record back to the company's lists, and closes its screen. */
export function useRevival(id: number | string, endpoint: string): () => Promise<void> {
  const { later, leave } = useScreen()
  const { submit } = useSubmit()
  return () => submit({ send: () => beCurrent(endpoint, { id }), done: '已转为内网展示', after: () => later(leave, 1000) })
}
