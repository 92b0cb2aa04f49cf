import { beCurrent } from '@/api/client'
import type { EndpointFor } from '@/api/endpoints'
import { listOf } from '@/utils/text'
import type { Colleague, ColleagueTree } from '../office/colleagues'

/** Holds only `name`, the key of the split row, when nobody was picked. */
export type PickedColleague = Partial<Colleague> & { name?: string }

export const firstGroupOf = async (url: EndpointFor<ColleagueTree>): Promise<Colleague[]> =>
  listOf(listOf(await beCurrent<ColleagueTree>(url))[0]?.childrenList)
