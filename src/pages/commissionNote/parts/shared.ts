import type { CardContent } from '@/components/RecordCard.vue'
import { keepingCard, type KeepingRow } from '@/pages/Housekeeping/parts/cards'
import type { KeepingName } from '@/pages/Housekeeping/parts/kinds'
import { listingCard, type ServiceListing } from '@/pages/install/parts/listings'
import { profileCard, type MemberProfile } from '@/pages/marriage/parts/profiles'
import { recordKinds } from '@/records/kinds'

/** A shared record, of any kind. */
export type Shared = KeepingRow & ServiceListing & MemberProfile

interface SharedKind {
  url: string
  details: string
  card: (row: Shared) => CardContent
}
const keeping = (kind: KeepingName) => (row: KeepingRow) => keepingCard(kind, row)

/** `ShareLandingType`: the kinds of records that agents share in batches. They look as they do in their lists. */
export const sharedKinds: Partial<Record<string, SharedKind>> = {
  clearing: { url: 'api/jz/cleanInfoList', details: recordKinds.cleaning.details, card: keeping('cleaning') },
  work: { url: 'api/jz/jobList', details: recordKinds.housework.details, card: keeping('job') },
  user: { url: 'api/jz/housekeepingUserList', details: recordKinds.worker.details, card: keeping('worker') },
  move: { url: 'api/jz/moveHouseList', details: recordKinds.moving.details, card: keeping('moving') },
  recovery: { url: 'api/jz/recoveryList', details: recordKinds.recycling.details, card: keeping('recycling') },
  marriage: { url: 'api/hy/marriageList', details: recordKinds.marriage.details, card: profileCard },
  install: { url: 'api/az/installList', details: recordKinds.install.details, card: listingCard },
}
