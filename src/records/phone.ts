import { chooseAction } from '@/platform/actionSheet'
import { copyText } from '@/platform/device'
import { show } from '@/platform/notices'
import { onCall } from '@/utils/contact'

/** Offers to copy or call a number; after a call it offers both again. A call about a broker's listing is noted on it. */
export async function phoneSheet(phone: string, houseId?: number | string): Promise<void> {
  const chosen = await chooseAction({ actions: ['复制电话', '拨打电话'] })
  if (chosen === '复制电话') show((await copyText(phone)) ? '已复制电话' : '复制失败，请直接拨打')
  if (chosen !== '拨打电话') return
  await onCall(phone, houseId)
  return phoneSheet(phone, houseId)
}
