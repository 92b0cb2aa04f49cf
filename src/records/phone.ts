import { chooseAction } from '@/platform/actionSheet'
import { copyText } from '@/platform/device'
import { show } from '@/platform/notices'
import { topScreen, useScreen } from '@/platform/screens'
import { onCall } from '@/utils/contact'

type Call = (phone: string) => Promise<unknown>

/** Offers to copy or call a number; after a call it offers both again, unless the screen is left. `call` may note the call where it belongs. */
export async function phoneSheet(phone: string, call: Call = (phone) => onCall(phone)): Promise<void> {
  const screen = topScreen.value
  const chosen = await chooseAction({ title: phone, actions: ['复制电话', '拨打电话'] })
  if (chosen === '复制电话') show((await copyText(phone)) ? '已复制电话' : '复制失败，请直接拨打')
  if (chosen !== '拨打电话') return
  await call(phone)
  if (topScreen.value === screen) return phoneSheet(phone, call)
}

/** Asks the service for a number and offers it, if there is one; a second tap meanwhile does nothing. */
export function useContact(number: () => Promise<string | undefined>, call: Call = onCall, offer = phoneSheet): () => Promise<void> {
  const { screen } = useScreen()
  let busy = false
  return async () => {
    if (busy) return
    busy = true
    try {
      const phone = await number()
      if (phone && screen.shown) await offer(phone, call)
    } finally {
      busy = false
    }
  }
}
