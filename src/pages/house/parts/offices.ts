import { api } from '@/api/client'
import { onCall } from '@/utils/contact'

/** An office that handles matters around a home. */
export interface ServiceHallEntry {
  id: number
  /** One picture. */
  images: string
  name: string
  contact_num: number
  region: string
  address: string
}

/** The service gives the number, and counts who asked. */
export async function callOffice(hall_id: number | string): Promise<void> {
  const { phone } = await api.house.service_hall_contactnow<{ phone: string }>({ hall_id })
  await onCall(phone)
}
