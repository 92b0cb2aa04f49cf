import { beCurrent } from '@/api/client'
import { local } from '@/platform/local'
import { onCall } from '@/utils/contact'
import { split } from '@/utils/text'
import type { KeepingRow } from './cards'
import { keepingKinds, type KeepingKind, type KeepingName } from '@/records/keepingKinds'

/** Calls whoever offers a record; a company on the first of its numbers. */
export async function dial({ publisher_phone, phone_number_tags }: KeepingRow): Promise<void> {
  const phone = split(phone_number_tags)[0] || publisher_phone
  if (phone) await onCall(phone)
}

/** The same, noted first where the service keeps a log of the kind. */
export async function callPublisher(kind: KeepingName, row: KeepingRow): Promise<void> {
  const { contact }: KeepingKind = keepingKinds[kind]
  if (contact) await beCurrent('api/jz/mobileOrders', { id: row.id, type: contact, mobile: local.get('user')?.phone ?? '' })
  await dial(row)
}
