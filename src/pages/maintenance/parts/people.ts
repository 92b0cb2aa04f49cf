import { beCurrent, beCurrents } from '@/api/client'
import type { ColleagueTree } from '@/records/office/colleagues'

const url = 'api/az/storeList'

/** The agents of the company; the first group holds them. */
export const colleagues = async (keyword = ''): Promise<ColleagueTree> =>
  (await beCurrents<ColleagueTree>(url, keyword ? { keyword } : {})).slice(0, 1)
/** Who can take a record over. */
export const receivers = async (keyword: string): Promise<ColleagueTree> => (await beCurrent<ColleagueTree>(url, { keyword })).slice(0, 1)
