import { api } from '@/api/client'
import { show } from '@/platform/notices'
import { stillInFront } from '@/platform/screens'
import { onCall } from '@/utils/contact'
import type { Text, Value } from './listings'

/** An entry of the service hall: an office that handles matters around a home. */
export interface Office {
  id: number
  /** One picture. */
  images: Text
  name: Text
  contact_num: Value
  address: Text
}

const asked = new Set<unknown>()

/** The service returns the number, and counts who asked: a second tap meanwhile does nothing. */
export async function callOffice(hall_id: number | string | undefined): Promise<void> {
  if (asked.has(hall_id)) return
  asked.add(hall_id)
  const here = stillInFront()
  try {
    const reply = await api.house.service_hall_contactnow<{ phone: Text } | null>({ hall_id })
    if (!here()) return
    if (reply?.phone) await onCall(reply.phone)
    else show('暂无联系方式')
  } finally {
    asked.delete(hall_id)
  }
}
