import { beCurrent } from '@/api/client'
import { show } from '@/platform/notices'
import { store } from '@/store/session'
import { onCall } from '@/utils/contact'
import type { ServiceListing } from './listings'

/** Calls a provider. The company's agents see who did; visitors without a number leave none. */
export async function callProvider({ id, publisher_phone }: ServiceListing): Promise<void> {
  if (!publisher_phone) return show('此商家未预留电话')
  if (store.user?.phone) await beCurrent('api/az/mobileOrders', { id, mobile: store.user.phone })
  await onCall(publisher_phone)
}
