import { api } from '@/api/client'
import { show } from '@/platform/notices'
import { addressOf } from '@/platform/addresses'
import { useScreen } from '@/platform/screens'
import { phoneSheet, useContact } from '@/records/phone'
import { useShare, type Share } from '@/utils/share'
import type { Text } from './listings'

/** Returns a function that fills the screen's share record once its record has loaded. The path leaves out whose view this is. */
export function useOwnShare(): (card: Partial<Omit<Share, 'path'>>) => void {
  const { screen } = useScreen()
  const share = useShare()
  return (card) => void Object.assign(share, card, { path: `/${addressOf(screen.route.path, { id: screen.query.id })}` })
}

/** Returns the handler of "立即联系", which asks for the phone of a listing and offers to copy or call it. */
export const useHouseContact = (houseId: () => unknown) =>
  useContact(
    async () => {
      const reply = await api.house.get_house_phone<{ contact_phone: Text } | null>({ house_id: houseId() })
      if (!reply?.contact_phone) show('暂无联系方式')
      return reply?.contact_phone ?? undefined
    },
    undefined,
    (phone, call) => phoneSheet(phone, call, { copied: '已复制电话', staysAfterCall: true }),
  )
