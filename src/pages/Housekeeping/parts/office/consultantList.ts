import { queryOf, type FilterColumn } from '@/lists/filters'
import { untilOwnPageIsLast, usePagedList } from '@/lists/pagedList'
import { useOfficeList } from '@/records/office/lists'
import { OwnershipTab } from '@/records/office/rights'
import { userRegion } from '@/utils/location'
import { twoLevels } from '../lists'
import type { OfficeRow } from './cards'
import { officeCalls, type OfficeName } from './kinds'
import { officeLists, officeManner } from './lists'

/** The shared props of the demand list's and the worker list's `OfficeList`. */
export const listLook = { search: '请输入姓名/手机号/编号搜索', searchKey: 'search', manner: officeManner }

/** The company's records in the user's own district. Every field of the columns is sent, and no page size. */
export function useConsultantList(kind: OfficeName, columns: () => FilterColumn[]) {
  const list = usePagedList<OfficeRow>(officeCalls[kind].list, { search: '' }, { hasMore: untilOwnPageIsLast, endToast: '没有了' })
  return useOfficeList(officeLists[kind], list, { tab: OwnershipTab.company, choice: { region: userRegion() } }, ({ tab, choice }) => ({
    type: tab,
    ...twoLevels(queryOf(columns(), choice, '')),
  }))
}
