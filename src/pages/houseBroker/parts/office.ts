import { beCurrent } from '@/api/client'
import { HouseConfigType } from '@/api/dictionaries'
import { dictionary } from '@/pages/house/release/parts/rows'
import type { ColleagueTree, FindColleagues } from '@/records/office/colleagues'

/** What the action screens of listings and clients read. */

/** Everyone in the broker's company. */
export const company: FindColleagues = (keyword) => beCurrent<ColleagueTree>('api/fwfwagent/get_whole_company_fwfw', { keyword })

export const invalidReasons = dictionary(HouseConfigType.invalidReason)
export const followUpModes = dictionary(HouseConfigType.followUpMode)
export const followUpResults = dictionary(HouseConfigType.followUpResult)
