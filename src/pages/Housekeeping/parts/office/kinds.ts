import { beCurrent } from '@/api/client'
import type { Endpoint, EndpointFor } from '@/api/endpoints'
import type { Fields } from '@/api/request'
import type { Option, PagedList } from '@/api/types'
import type { QueryInput, Target } from '@/platform/addresses'
import { useQuery } from '@/platform/screens'
import { keepingBy, keepingKinds } from '@/records/keepingKinds'
import type { Route } from '@/routes'
import { existing } from '@/utils/loaded'
import type { OfficeRow } from './cards'

/** The records of consultants: customers' demands, and workers. */
const demandNames = ['job', 'cleaning', 'recycling', 'moving'] as const
export type DemandName = (typeof demandNames)[number]
export type OfficeName = DemandName | 'worker'
export const demandTabs = demandNames.map((key) => ({ key, title: keepingKinds[key].name }))

interface OfficeCalls {
  list: EndpointFor<PagedList<OfficeRow>>
  details: EndpointFor<OfficeRow | null>
  /** Takes a recommendation; the record is named in this field. */
  followUp: [url: Endpoint, field: string]
  /** The form on which the record is edited. */
  form: Route
  /** The target of a shared card. */
  shared: string
}

export const officeCalls: Record<OfficeName, OfficeCalls> = {
  job: {
    list: 'api/jzs/myJobList',
    details: 'api/jzs/myJobDetail',
    followUp: ['api/jzs/add_followup_jzjob', 'jzjob_id'],
    form: '/pages/Housekeeping/broker/makes/work',
    shared: 'work',
  },
  cleaning: {
    list: 'api/jzs/myCleanList',
    details: 'api/jzs/myCleanDetail',
    followUp: ['api/jzs/add_followup_jz_clean_info', 'detail_id'],
    form: '/pages/Housekeeping/broker/makes/addclearing',
    shared: 'clearing',
  },
  recycling: {
    list: 'api/jzs/myRecoveryList',
    details: 'api/jzs/myRecoveryDetail',
    followUp: ['api/jzs/add_followup_jz_recovery', 'detail_id'],
    form: '/pages/Housekeeping/broker/makes/addwaste',
    shared: 'recovery',
  },
  moving: {
    list: 'api/jzs/myMovehouseList',
    details: 'api/jzs/myMovehouseDetail',
    followUp: ['api/jzs/add_followup_jz_movehouse', 'detail_id'],
    form: '/pages/Housekeeping/broker/makes/addmove',
    shared: 'move',
  },
  worker: {
    list: 'api/jzs/myHousekeepingList',
    details: 'api/jzs/myHousekeepingDetail',
    followUp: ['api/jzs/add_followup_jzhousekeeping_user', 'jzuser_id'],
    form: '/pages/Housekeeping/broker/makes/addusers',
    shared: 'user',
  },
}

/** The screen on which consultants work on a record. `from` is the tab under which it was found. */
export const recordScreen = (kind: OfficeName, query: QueryInput = {}): Target =>
  kind === 'worker'
    ? ['/pages/Housekeeping/broker/details', { type: 2, ...query }]
    : ['/pages/Housekeeping/broker/details1', { type: 1, uid: keepingKinds[kind].office, ...query }]

export const loadRecord = async (kind: OfficeName, id: unknown): Promise<OfficeRow> =>
  existing(await beCurrent<OfficeRow | null>(officeCalls[kind].details, { id }))

/** The record for which a screen was opened. */
export function useSubject() {
  const { id = '', type } = useQuery<'id' | 'type'>()
  const kind = (keepingBy('office', type) ?? 'job') as OfficeName
  return { id, kind, about: keepingKinds[kind] }
}

/** The people of the consultant's company. */
export const consultants = (fields: Fields = {}) => beCurrent('api/jzs/storeList', fields)

/** One list of the line's dictionary. */
export const dictionary = (type: number) => () => beCurrent<Option[]>(`api/jz/get_configtype?type_id=${type}`)
