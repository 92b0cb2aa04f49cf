import { beCurrent, beCurrents } from '@/api/client'
import type { Option } from '@/api/types'
import { colleagueOptions, type ColleagueTree } from '@/records/office/colleagues'
import { listOf } from '@/utils/text'

/** Who can take a record over. */
export const receivers = (keyword: string): Promise<ColleagueTree | null> => beCurrent('api/az/storeList', { keyword })

/** The members of the company's first group. */
export const agents = async (): Promise<Option[]> => colleagueOptions(listOf(await beCurrents('api/az/storeList'))[0]?.childrenList)
