import type { QueryInput } from '@/platform/screens'
import type { Route } from '@/routes'
import { keepingBy, keepingKinds } from './keepingKinds'
import { ListingKind } from './listings'

/** A screen of the back office, with the query that it wants besides `id`. */
type Office = [route: Route, query: QueryInput]

interface RecordKind {
  /** What everyone sees of a record. */
  details?: Route
  office: Office
}

const demand = ({ details, office }: { details: { route: Route }; office: number }): Required<RecordKind> => ({
  details: details.route,
  office: ['/pages/Housekeeping/broker/details1', { type: 1, uid: office, from: 3 }],
})

/** Where a record of each kind is opened. */
export const recordKinds = {
  sale: { office: ['/pages/houseBroker/source/details', { sb: 3 }] },
  rental: { office: ['/pages/houseBroker/renting/details', { sb: 3 }] },
  newHome: { office: ['/pages/houseBroker/enjoy/details', { sb: 3 }] },
  shopTransfer: { office: ['/pages/houseBroker/source/storeTransferMy', { sb: 3 }] },
  houseClient: { office: ['/pages/houseBroker/visitor/details', { type: 3 }] },
  jobOrder: { office: ['/pages/recruitment/recruitingSpecialist/myDetails', { type: 3 }] },
  resume: { office: ['/pages/recruitment/talentInformation/resumeTale', { type: 3 }] },
  marriage: { details: '/pages/marriage/detail', office: ['/pages/matchmaker/details', { type: 3 }] },
  install: { details: '/pages/install/install_detail', office: ['/pages/maintenance/details', { type: 3 }] },
  cleaning: demand(keepingKinds.cleaning),
  job: demand(keepingKinds.job),
  worker: { details: keepingKinds.worker.details.route, office: ['/pages/Housekeeping/broker/details', { type: 2, from: 3 }] },
  moving: demand(keepingKinds.moving),
  recycling: demand(keepingKinds.recycling),
} satisfies Record<string, RecordKind>

export type RecordKindName = keyof typeof recordKinds

const listingKindOf = (type: unknown) =>
  (Object.keys(ListingKind) as (keyof typeof ListingKind)[]).find((name) => ListingKind[name] === Number(type))

/** The kinds of which messages speak, besides listings (1) and housekeeping records. Some codes have no screen. */
const informationKinds: Record<number, RecordKindName> = { 2: 'jobOrder', 4: 'marriage', 5: 'install', 14: 'resume', 15: 'houseClient' }

/** The back-office screen of the record that a message speaks of; listings are told apart by their `type`. */
export function officeOf(informationType: unknown, type: unknown): Office | undefined {
  const code = Number(informationType)
  const kind = code === 1 ? listingKindOf(type) : (informationKinds[code] ?? (keepingBy('record', code) as RecordKindName | undefined))
  return kind && recordKinds[kind].office
}
