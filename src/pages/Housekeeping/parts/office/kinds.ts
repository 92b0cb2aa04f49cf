import { beCurrent } from '@/api/client'
import type { Option } from '@/api/types'
import type { QueryInput } from '@/platform/screens'
import { useQuery } from '@/platform/screens'
import type { ColleagueTree, FindColleagues } from '@/records/office/colleagues'
import { keepingBy, keepingKinds } from '../kinds'
import type { OfficeRow } from './cards'

/** What consultants work on: what customers want done, and the workers who do it. */
export const demandNames = ['job', 'cleaning', 'recycling', 'moving'] as const
export type DemandName = (typeof demandNames)[number]
export type OfficeName = DemandName | 'worker'

interface OfficeCalls {
  list: string
  details: string
  /** Takes a recommendation; the record is named in this field. */
  followUp: [url: string, field: string]
  /** The form on which the record is edited. */
  form: string
  /** What a shared card opens. */
  shared: string
}
const calls = (name: string, followUp: string, field: string, form: string, shared: string): OfficeCalls => ({
  list: `api/jzs/my${name}List`,
  details: `api/jzs/my${name}Detail`,
  followUp: [`api/jzs/add_followup_${followUp}`, field],
  form: `/pages/Housekeeping/broker/makes/${form}`,
  shared,
})
export const officeCalls: Record<OfficeName, OfficeCalls> = {
  job: calls('Job', 'jzjob', 'jzjob_id', 'work', 'work'),
  cleaning: calls('Clean', 'jz_clean_info', 'detail_id', 'addclearing', 'clearing'),
  recycling: calls('Recovery', 'jz_recovery', 'detail_id', 'addwaste', 'recovery'),
  moving: calls('Movehouse', 'jz_movehouse', 'detail_id', 'addmove', 'move'),
  worker: calls('Housekeeping', 'jzhousekeeping_user', 'jzuser_id', 'addusers', 'user'),
}

/** The screen on which consultants work on a record. `from` is the `OwnershipTab` under which it was found. */
export const recordScreen = (kind: OfficeName, query: QueryInput = {}): [route: string, query: QueryInput] =>
  kind === 'worker'
    ? ['/pages/Housekeeping/broker/details', { type: 2, ...query }]
    : ['/pages/Housekeeping/broker/details1', { type: 1, uid: keepingKinds[kind].office, ...query }]

export const loadRecord = (kind: OfficeName, id: unknown): Promise<OfficeRow> => beCurrent<OfficeRow>(officeCalls[kind].details, { id })

/** The record for which a screen was opened: `type` is a `BrokerKindParam`. */
export function useSubject() {
  const { id = '', type } = useQuery<'id' | 'type'>()
  const kind = (keepingBy('office', type) ?? 'job') as OfficeName
  return { id, kind, about: keepingKinds[kind] }
}

/** The people of the consultant's company. */
export const consultants: FindColleagues = (search) => beCurrent<ColleagueTree>('api/jzs/storeList', { search })

/** The line's dictionary. */
export const config = (type_id: number) => () => beCurrent<Option[]>('api/jz/get_configtype', { type_id })
