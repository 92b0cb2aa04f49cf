import { open } from '@/platform/screens'
import type { KeepingRow } from './cards'

/** What the booking screen shows of the record, carried in its address. */
export interface Booked {
  id?: number
  images?: string
  title?: string
  publisher_name?: string
}

export function openBooking({ id, images, title, service_type, publisher_name }: KeepingRow, type: number | undefined): void {
  const data = { id, images, title: title || service_type, publisher_name }
  open('/pages/Housekeeping/release/detail/reservation-detail', { data: JSON.stringify(data), type })
}
