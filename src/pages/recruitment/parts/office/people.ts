import { api } from '@/api/client'
import type { ColleagueTree } from '@/records/office/colleagues'

/** The people of the agent's recruitment company. */
export const recruiters = (keyword: string): Promise<ColleagueTree> => api.get_whole_company_zpqz({ keyword })
