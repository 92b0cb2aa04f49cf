import { beCurrent } from '@/api/client'
import type { Endpoint } from '@/api/endpoints'
import { useSubmit } from '@/forms/submit'

/** `RevalidationOrder`: brings an invalid record back to the company's lists, and closes its screen. */
export function useRevival(id: number | string, endpoint: Endpoint): () => Promise<boolean> {
  const { submit } = useSubmit()
  return () => submit({ send: () => beCurrent(endpoint, { id }), done: '已转为内网展示', leavesAfter: 1000 })
}
