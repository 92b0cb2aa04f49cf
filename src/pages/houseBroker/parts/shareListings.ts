import { chooseAction } from '@/platform/actionSheet'
import { shareBatch } from '@/records/office/batch'
import { split } from '@/utils/text'
import type { BrokerListingRow } from './listings'

/** `CrmShareCard`: sends listings to a chat as one card, or leaves it to `toClient` to send them to a client. False when neither was wanted. */
export async function shareListings(rows: readonly BrokerListingRow[], toClient: (ids: string) => unknown): Promise<boolean> {
  const ids = rows.map(({ id }) => id).join(',')
  const way = await chooseAction({ title: '分享至', actions: ['微信', '我的客户'] })
  if (way === '我的客户') toClient(ids)
  if (way === '微信') await shareBatch(rows, '房源', '/pages/house/shareLook/shareLook', split(rows[0]?.images)[0])
  return way !== undefined
}
