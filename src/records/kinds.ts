import type { QueryInput, Target } from '@/platform/addresses'
import type { Route } from '@/routes'
import { keepingBy, keepingKinds } from './keepingKinds'
import { ListingKind } from './listings'

interface RecordKind {
  /** The public screen of a record. */
  details?: Route
  /** Its screen in the back office, with the query that it always wants besides `id`. */
  office: Target
  /** The key under which that screen takes the tab of the list that opened it. Rights depend on it. */
  scopeKey: 'sb' | 'type' | 'from'
}

const demand = ({ details, office }: { details: { route: Route }; office: number }): Required<RecordKind> => ({
  details: details.route,
  office: ['/pages/Housekeeping/broker/details1', { type: 1, uid: office }],
  scopeKey: 'from',
})

/** The screens of a record, by kind. */
export const recordKinds = {
  sale: { office: ['/pages/houseBroker/source/details'], scopeKey: 'sb' },
  rental: { office: ['/pages/houseBroker/renting/details'], scopeKey: 'sb' },
  newHome: { office: ['/pages/houseBroker/enjoy/details'], scopeKey: 'sb' },
  shopTransfer: { office: ['/pages/houseBroker/source/storeTransferMy'], scopeKey: 'sb' },
  houseClient: { office: ['/pages/houseBroker/visitor/details'], scopeKey: 'type' },
  jobOrder: { office: ['/pages/recruitment/recruitingSpecialist/myDetails'], scopeKey: 'type' },
  resume: { office: ['/pages/recruitment/talentInformation/resumeTale'], scopeKey: 'type' },
  marriage: { details: '/pages/marriage/detail', office: ['/pages/matchmaker/details'], scopeKey: 'type' },
  install: { details: '/pages/install/install_detail', office: ['/pages/maintenance/details'], scopeKey: 'type' },
  cleaning: demand(keepingKinds.cleaning),
  job: demand(keepingKinds.job),
  worker: { details: keepingKinds.worker.details.route, office: ['/pages/Housekeeping/broker/details', { type: 2 }], scopeKey: 'from' },
  moving: demand(keepingKinds.moving),
  recycling: demand(keepingKinds.recycling),
} satisfies Record<string, RecordKind>

export type RecordKindName = keyof typeof recordKinds

export const listingKindOf = (type: unknown) =>
  (Object.keys(ListingKind) as (keyof typeof ListingKind)[]).find((name) => ListingKind[name] === Number(type))

/** The kinds of which messages speak, besides listings (1) and housekeeping records. Some codes have no screen. */
const informationKinds: Record<number, RecordKindName> = { 2: 'jobOrder', 4: 'marriage', 5: 'install', 14: 'resume', 15: 'houseClient' }

/** The kind of the record that a message speaks of; listings are told apart by their `type`. */
export function informationKind(informationType: unknown, type?: unknown): RecordKindName | undefined {
  const code = Number(informationType)
  return code === 1 ? listingKindOf(type) : (informationKinds[code] ?? (keepingBy('record', code) as RecordKindName | undefined))
}

/** The back-office screen of a record. It gets a scope only from an opener that has one to pass on. */
export function officeOf(kind: RecordKindName, id: QueryInput[string], scope?: QueryInput[string]): Target {
  const {
    office: [route, query],
    scopeKey,
  }: RecordKind = recordKinds[kind]
  return [route, { id, ...query, [scopeKey]: scope }]
}
