import { api } from '@/api/client'
import type { Business } from '@/api/types'
import { local } from '@/platform/local'
import { ask } from '@/platform/notices'
import type { Query } from '@/platform/addresses'
import { open, stackDepth, useScreen } from '@/platform/screens'
import { officeOf } from './kinds'
import type { OwnershipTab } from './office/rights'

declare module '@/platform/local' {
  interface LocalRecords {
    /** The screen by which a shared card brought the user into the app. */
    fromWxInData: { path: string; query: Query }
  }
}

/**
 * Brokers who come in through a card of their own store's record may prefer its back-office screen, which `office` names.
 * Call it in the screen's setup; call the function it returns once the record has loaded.
 */
export function useOfficeOffer(
  line: Business,
  office: string,
  kind: 'sale' | 'rental' | 'newHome' | 'job' | 'worker' | 'recycling' | 'marriage' | 'install',
  /** The scope with which that screen opens, if any. */
  scope?: OwnershipTab,
) {
  const { screen } = useScreen()
  const path = screen.route.path

  // Only a card, or an address by hand, opens a record's screen without another one below it.
  if (stackDepth() === 1 && local.get('user')) local.set('fromWxInData', { path, query: screen.query })

  return async (record: { id: number; store_id?: number | string }): Promise<void> => {
    // The service would answer a visitor with 401, which opens the login screen.
    if (!local.get('user')) return
    const memberships = await api.get_agent_info()
    const member = Array.isArray(memberships) && memberships.find(({ name }) => name === line)
    if (!member || !screen.shown || Number(member.store_id) !== Number(record.store_id)) return
    const entry = local.get('fromWxInData')
    if (entry?.path !== path || Number(entry.query?.id) !== Number(record.id)) return
    const confirmed = await ask({ message: `你当前身份是经纪人，是否要跳转到${office}详情页?` })
    local.remove('fromWxInData')
    if (confirmed) open(...officeOf(kind, record.id, scope))
  }
}
