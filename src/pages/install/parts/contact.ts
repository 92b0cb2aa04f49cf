import { beCurrent } from '@/api/client'
import { show } from '@/platform/notices'
import { callAtOnce, useContact } from '@/records/phone'
import { store } from '@/store/session'
import { onCall } from '@/utils/contact'

interface Provider {
  id: number | string
  publisher_phone: string | null
}

/** Returns the function that calls a provider. The contact is logged first, unless the user has no number. */
export function useProviderCall(): (provider: Provider) => Promise<void> {
  let tapped: Provider
  async function logged({ id, publisher_phone }: Provider): Promise<string | undefined> {
    if (!publisher_phone) return void show('此商家未预留电话')
    if (store.user?.phone) await beCurrent('api/az/mobileOrders', { id, mobile: store.user.phone })
    return publisher_phone
  }
  const call = useContact(() => logged(tapped), onCall, callAtOnce)

  return (provider) => {
    tapped = provider
    return call()
  }
}
