import { beCurrent } from '@/api/client'
import { dictionary } from '@/pages/house/release/parts/rows'
import type { ColleagueTree, FindColleagues } from '@/records/office/colleagues'

/** What the action screens of listings and clients read. */

/** Everyone in the broker's company. */
export const company: FindColleagues = (keyword) => beCurrent<ColleagueTree>('api/fwfwagent/get_whole_company_fwfw', { keyword })

export const invalidReasons = dictionary(49)
export const followUpModes = dictionary(50)
export const followUpResults = dictionary(51)
