/**
 * What the housekeeping line offers. The service, other screens and the back office count the kinds in
 * ways of their own, and none follows from another: whoever needs a number takes it from here.
 */
export interface KeepingKind {
  name: string
  /** The public list: its screen, its endpoint and its banners. */
  list?: { route: string; url: string; banner: number }
  details: { route: string; url: string }
  /** `ContactType`: contact logs, bookings, appointments, commission reports. */
  contact?: number
  /** `FavouriteType` */
  favourite?: number
  /** `HomeIndustry`: recommendations of the home tab. */
  home?: number
  /** `ReleaseKind`: what customers publish and pay for. */
  release?: number
  /** `BrokerKindParam`: the kind that the consultants' screens are opened with. */
  office?: number
  /** `ServiceRecordType`: actions of consultants, and messages. */
  record?: number
  /** `LetterKind`: a job and the worker who takes it have letters and recommendations in common. */
  letter?: number
}

const details = (screen: string, url: string) => ({ route: `/pages/Housekeeping/release/detail/${screen}`, url: `api/jz/${url}` })
const list = (screen: string, url: string, banner: number) => ({
  route: `/pages/Housekeeping/release/navtop/${screen}`,
  url: `api/jz/${url}`,
  banner,
})

export const keepingKinds = {
  cleaning: {
    name: '保洁清洗',
    list: list('clearing', 'cleanInfoList', 15),
    details: details('baojie', 'cleanInfoDetail'),
    contact: 1,
    favourite: 1,
    home: 8,
    release: 1,
    office: 2,
    record: 8,
    letter: 1,
  },
  /** Somebody looks for a domestic worker. */
  job: {
    name: '家政工作',
    list: list('work', 'jobList', 16),
    details: details('clearing_details', 'jobDetail'),
    contact: 2,
    favourite: 5,
    home: 9,
    release: 5,
    office: 1,
    record: 9,
    letter: 2,
  },
  worker: {
    name: '家政人员',
    list: list('user', 'housekeepingUserList', 17),
    details: details('user_details', 'housekeepingUserDetail'),
    contact: 4,
    favourite: 7,
    home: 10,
    release: 2,
    office: 10,
    record: 10,
    letter: 2,
  },
  recycling: {
    name: '物品回收',
    list: list('waste', 'recoveryList', 20),
    details: details('waste_details', 'recoveryDetail'),
    contact: 8,
    favourite: 6,
    home: 13,
    release: 3,
    office: 4,
    record: 12,
    letter: 3,
  },
  moving: {
    name: '搬家',
    list: list('move', 'moveHouseList', 19),
    details: details('banjia', 'moveHouseDetail'),
    contact: 7,
    favourite: 2,
    home: 12,
    release: 4,
    office: 5,
    record: 11,
    letter: 4,
  },
  lock: {
    name: '开锁换锁',
    list: list('lock', 'lockList', 18),
    details: details('lock_details', 'lockDetail'),
    contact: 5,
    favourite: 8,
    home: 11,
  },
  company: {
    name: '家政公司',
    list: list('company', 'jzCompanyList', 10),
    details: details('company_details', 'companyDetail'),
    favourite: 4,
  },
  training: {
    name: '服务培训',
    list: list('services', 'serviceTrainingList', 11),
    details: details('peix_details', 'trainingDetail'),
    favourite: 3,
  },
  nanny: { name: '保姆月嫂', details: details('baomu_details', 'nannyDetail'), contact: 9, favourite: 10 },
} satisfies Record<string, KeepingKind>

export type KeepingName = keyof typeof keepingKinds
export const keepingNames = Object.keys(keepingKinds) as KeepingName[]

type Numbering = 'contact' | 'favourite' | 'home' | 'release' | 'office' | 'record' | 'letter'

/** The kind behind a number of one of the countings. */
export const keepingBy = (numbering: Numbering, value: unknown): KeepingName | undefined =>
  keepingNames.find((name) => (keepingKinds[name] as KeepingKind)[numbering] === Number(value))

/** The kind of a favourite; trainings have an older number as well. */
export const keptKind = (type: unknown): KeepingName | undefined => (Number(type) === 9 ? 'training' : keepingBy('favourite', type))
