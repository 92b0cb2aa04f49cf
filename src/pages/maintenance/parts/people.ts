import { beCurrent } from '@/api/client'
import type { ColleagueTree } from '@/records/office/colleagues'

/** The agents of the company; the first group holds them. */
export const colleagues = async (keyword = ''): Promise<ColleagueTree> => (await beCurrent<ColleagueTree>('api/az/storeList', { keyword })).slice(0, 1)
