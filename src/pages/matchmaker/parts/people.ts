import { beCurrent, beCurrents } from '@/api/client'
import type { Option } from '@/api/types'
import { colleagueOptions, type Colleague } from '@/records/office/colleagues'

/** The colleagues who can take a customer over. */
export const receivers = (search: string): Promise<Colleague[] | null> => beCurrent('api/hy/storeList', { search, type: 2 })

/** The colleagues who can be reminded or, with `type` 1, be named in a letter. */
export const matchmakers = async (fields?: { type: 1 }): Promise<Option[]> => colleagueOptions(await beCurrents('api/hy/storeList', fields))
