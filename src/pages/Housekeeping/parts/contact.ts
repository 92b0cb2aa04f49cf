import { beCurrent } from '@/api/client'
import { local } from '@/platform/local'
import { useScreen } from '@/platform/screens'
import { keepingKinds, type KeepingKind, type KeepingName } from '@/records/keepingKinds'
import { callAtOnce, useContact } from '@/records/phone'
import { onCall } from '@/utils/contact'
import { split } from '@/utils/text'
import type { KeepingRow } from './cards'

/** The number of whoever offers a record; of a company, the first of its numbers. */
export const phoneOf = ({ publisher_phone, phone_number_tags }: KeepingRow): string | undefined =>
  split(phone_number_tags)[0] || publisher_phone || undefined

/** Returns the action that calls the publisher, `pause` milliseconds after the contact was logged. Companies and schools have no log. */
export function useCallPublisher(kind: KeepingName, record: () => KeepingRow, pause = 0): () => Promise<void> {
  const { contact: type }: KeepingKind = keepingKinds[kind]
  const { later } = useScreen()

  async function loggedNumber(): Promise<string | undefined> {
    const row = record()
    if (type) await beCurrent('api/jz/mobileOrders', { id: row.id, type, mobile: local.get('user')?.phone ?? '' })
    if (pause) await new Promise<void>((resume) => later(resume, pause))
    return phoneOf(row)
  }
  return useContact(loggedNumber, onCall, callAtOnce)
}
