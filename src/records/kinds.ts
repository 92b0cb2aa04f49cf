import type { QueryInput } from '@/platform/screens'

/** A screen of the back office, with the query that it wants besides `id`. */
type Office = [route: string, query: QueryInput]

interface RecordKind {
  /** What everyone sees of a record. */
  details?: string
  office?: Office
}

const keeping = (screen: string) => `/pages/Housekeeping/release/detail/${screen}`
const demand = (uid: number): Office => ['/pages/Housekeeping/broker/details1', { type: 1, uid, from: 3 }]

/** Where a record of each kind is opened. Agents come with the scope of the whole company (3). */
export const recordKinds = {
  sale: { office: ['/pages/houseBroker/source/details', { sb: 3 }] },
  rental: { office: ['/pages/houseBroker/renting/details', { sb: 3 }] },
  newHome: { office: ['/pages/houseBroker/enjoy/details', { sb: 3 }] },
  shopTransfer: { office: ['/pages/houseBroker/source/storeTransferMy', { sb: 3 }] },
  houseClient: { office: ['/pages/houseBroker/visitor/details', { type: 3 }] },
  job: { office: ['/pages/recruitment/recruitingSpecialist/myDetails', { type: 3 }] },
  resume: { office: ['/pages/recruitment/talentInformation/resumeTale', { type: 3 }] },
  marriage: { details: '/pages/marriage/detail', office: ['/pages/matchmaker/details', { type: 3 }] },
  install: { details: '/pages/install/install_detail', office: ['/pages/maintenance/details', { type: 3 }] },
  cleaning: { details: keeping('baojie'), office: demand(2) },
  housework: { details: keeping('clearing_details'), office: demand(1) },
  worker: { details: keeping('user_details'), office: ['/pages/Housekeeping/broker/details', { type: 2, from: 3 }] },
  moving: { details: keeping('banjia'), office: demand(5) },
  recycling: { details: keeping('waste_details'), office: demand(4) },
} satisfies Record<string, RecordKind>

export type RecordKindName = keyof typeof recordKinds

/** Listings by their `ListingKind`. */
const listingKinds: Record<number, RecordKindName> = { 1: 'sale', 2: 'rental', 3: 'newHome', 4: 'shopTransfer' }

/** `InformationType`: the kinds of which messages speak. Some codes have no screen. */
const informationKinds: Record<number, RecordKindName> = {
  2: 'job',
  4: 'marriage',
  5: 'install',
  8: 'cleaning',
  9: 'housework',
  10: 'worker',
  11: 'moving',
  12: 'recycling',
  14: 'resume',
  15: 'houseClient',
}

const kindOf = (name: RecordKindName | undefined): RecordKind => (name ? recordKinds[name] : {})

/** The back-office screen of the record that a message speaks of; house records are told apart by their `type`. */
export const officeOf = (informationType: unknown, type: unknown) =>
  kindOf(Number(informationType) === 1 ? listingKinds[Number(type)] : informationKinds[Number(informationType)]).office
