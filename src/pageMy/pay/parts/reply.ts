import type { PublishReply } from '@/utils/payment'

/** The reply that a form handed over; an address written by hand may hold anything. */
export function readReply(info: string | undefined): PublishReply {
  try {
    return { ...(JSON.parse(info ?? '') as PublishReply) }
  } catch {
    return {}
  }
}
