import { ApiFailure, tell } from '@/api/request'
import { sameId } from '@/components/options'
import { listen } from '@/platform/events'
import { local } from '@/platform/local'
import { onShow, open } from '@/platform/screens'
import type { OfficeListState } from '@/records/office/lists'
import { OwnershipTab } from '@/records/office/rights'
import { isDraft, isInvalid } from './actions'
import { customerList, loadCustomer, type CustomerRow } from './customers'

declare module '@/platform/local' {
  interface LocalRecords {
    /** The customer whose row is refreshed when the list is shown again. */
    marriageRefreshId: number
  }
}

/** Returns the function that opens a row. On return only that row is loaded again; one that no longer belongs there leaves the list. */
export function useOpenedRow(office: OfficeListState<CustomerRow>): (row: CustomerRow) => void {
  const { list } = office
  /** The tabs that hold one state only. */
  const belongs = (row: CustomerRow): boolean =>
    office.tab === OwnershipTab.drafts ? isDraft(row) : office.tab !== OwnershipTab.invalid || isInvalid(row)

  function settle(id: unknown, fresh?: CustomerRow): void {
    const isOpened = (row: CustomerRow) => sameId(row.id, id)
    if (fresh && !list.list.some(isOpened)) return
    list.changeRows(isOpened, () => (fresh && belongs(fresh) ? fresh : undefined))
    if (sameId(local.get('marriageRefreshId'), id)) local.remove('marriageRefreshId')
  }

  listen('marriageDeleted', (id) => settle(id))
  onShow(async () => {
    const id = local.get('marriageRefreshId')
    if (!id) return
    try {
      settle(id, await loadCustomer(id))
    } catch (cause) {
      if (cause instanceof ApiFailure && cause.message === '找不到记录') settle(id)
      tell(cause)
    }
  })

  return ({ id }) => {
    local.set('marriageRefreshId', id)
    open(customerList.details, { id, type: office.tab })
  }
}
