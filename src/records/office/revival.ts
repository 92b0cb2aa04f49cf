import { beCurrent } from '@/api/client'
import type { Endpoint } from '@/api/endpoints'
import { useSubmit } from '@/forms/submit'
import { useScreen } from '@/platform/screens'

/** `RevalidationOrder`: brings an invalid record back to the company's lists, and closes its screen. */
export function useRevival(id: number | string, endpoint: Endpoint): () => Promise<void> {
  const { later, leave } = useScreen()
  const { submit } = useSubmit()
  return () => submit({ send: () => beCurrent(endpoint, { id }), done: '已转为内网展示', after: () => later(leave, 1000) })
}
