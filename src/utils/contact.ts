import { beCurrent } from '@/api/client'
import { copyText, dial } from '@/platform/device'
import { local } from '@/platform/local'
import { previewImages } from '@/platform/media'
import { ask, show } from '@/platform/notices'
import { defaultKftel } from '@/settings'
import { split } from './text'

/** Calls a number; with `houseId`, the call is logged on that listing. */
export async function onCall(phone: string, houseId?: number | string): Promise<void> {
  if (dial(phone) && houseId !== undefined) {
    await beCurrent('api/fwfwagent/phoneLoks', { house_id: houseId, type: 1 })
  }
}

/** Copies a phone number and tells how it went; returns true when it was copied. */
export async function copy(phone: string, done = '复制成功'): Promise<boolean> {
  const copied = await copyText(phone)
  show(copied ? done : '复制失败，请直接拨打')
  return copied
}

/** Previews a record's pictures, or shows "暂无" and the label when there are none. */
export function look_photo(images: string | null | undefined, label: string): void {
  const urls = split(images)
  if (urls.length) void previewImages(urls)
  else show(`暂无${label}`)
}

/** Offers to call the customer service about a payment. */
export async function tipsCall(): Promise<void> {
  if (await ask({ message: '支付有问题,联系客服?' })) dial(local.get('kftel') ?? defaultKftel)
}
