import { chooseAction } from '@/platform/actionSheet'
import { copyText } from '@/platform/device'
import { show } from '@/platform/notices'
import { useScreen } from '@/platform/screens'
import { onCall } from '@/utils/contact'

/** Offers to copy or call a number; after a call it offers both again. A call about a broker's listing is noted on it. */
export async function phoneSheet(phone: string, houseId?: number | string): Promise<void> {
  const chosen = await chooseAction({ actions: ['复制电话', '拨打电话'] })
  if (chosen === '复制电话') show((await copyText(phone)) ? '已复制电话' : '复制失败，请直接拨打')
  if (chosen !== '拨打电话') return
  await onCall(phone, houseId)
  return phoneSheet(phone, houseId)
}

/** Asks the service for a number and offers it; a second tap meanwhile does nothing. */
export function useContact(number: () => Promise<string>): () => Promise<void> {
  const { screen } = useScreen()
  let busy = false
  return async () => {
    if (busy) return
    busy = true
    try {
      const phone = await number()
      if (screen.shown) await phoneSheet(phone)
    } finally {
      busy = false
    }
  }
}
