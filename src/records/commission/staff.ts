import { beCurrent } from '@/api/client'
import type { Endpoint } from '@/api/endpoints'
import { listOf } from '@/utils/text'
import type { Colleague, ColleagueTree } from '../office/colleagues'

/** Holds only `name`, the key of the split row, when nobody was picked. */
export type PickedColleague = Partial<Colleague> & { name?: string }

declare module '@/platform/events' {
  interface AppEvents {
    /** The colleague for a row of a commission split was picked. */
    chengjiaodan: PickedColleague
  }
}

export const firstGroupOf = async (url: Endpoint): Promise<Colleague[]> =>
  listOf(listOf(await beCurrent<ColleagueTree>(url))[0]?.childrenList)
