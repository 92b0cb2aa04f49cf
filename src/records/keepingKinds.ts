import type { Endpoint } from '@/api/endpoints'
import type { Route } from '@/routes'

/**
 * The kinds of record of the housekeeping line. The service, other screens and the back office count the kinds in
 * ways of their own, and none follows from another: whoever needs a number takes it from here.
 */
export interface KeepingKind {
  name: string
  /** The public list: its screen, its endpoint and its banners. */
  list?: { route: Route; url: Endpoint; banner: number }
  details: { route: Route; url: Endpoint }
  /** Contact logs, bookings, appointments, commission reports. */
  contact?: number
  /** Favourites. */
  favourite?: number
  /** Recommendations of the home tab. */
  home?: number
  /** Publications of customers, and their payments. */
  release?: number
  /** The kind that the consultants' screens are opened with. */
  office?: number
  /** Actions of consultants, and messages. */
  record?: number
  /** A job and the worker who takes it have letters and recommendations in common. */
  letter?: number
}

export const keepingKinds = {
  cleaning: {
    name: '保洁清洗',
    list: { route: '/pages/Housekeeping/release/navtop/clearing', url: 'api/jz/cleanInfoList', banner: 15 },
    details: { route: '/pages/Housekeeping/release/detail/baojie', url: 'api/jz/cleanInfoDetail' },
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
    list: { route: '/pages/Housekeeping/release/navtop/work', url: 'api/jz/jobList', banner: 16 },
    details: { route: '/pages/Housekeeping/release/detail/clearing_details', url: 'api/jz/jobDetail' },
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
    list: { route: '/pages/Housekeeping/release/navtop/user', url: 'api/jz/housekeepingUserList', banner: 17 },
    details: { route: '/pages/Housekeeping/release/detail/user_details', url: 'api/jz/housekeepingUserDetail' },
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
    list: { route: '/pages/Housekeeping/release/navtop/waste', url: 'api/jz/recoveryList', banner: 20 },
    details: { route: '/pages/Housekeeping/release/detail/waste_details', url: 'api/jz/recoveryDetail' },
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
    list: { route: '/pages/Housekeeping/release/navtop/move', url: 'api/jz/moveHouseList', banner: 19 },
    details: { route: '/pages/Housekeeping/release/detail/banjia', url: 'api/jz/moveHouseDetail' },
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
    list: { route: '/pages/Housekeeping/release/navtop/lock', url: 'api/jz/lockList', banner: 18 },
    details: { route: '/pages/Housekeeping/release/detail/lock_details', url: 'api/jz/lockDetail' },
    contact: 5,
    favourite: 8,
    home: 11,
  },
  company: {
    name: '家政公司',
    list: { route: '/pages/Housekeeping/release/navtop/company', url: 'api/jz/jzCompanyList', banner: 10 },
    details: { route: '/pages/Housekeeping/release/detail/company_details', url: 'api/jz/companyDetail' },
    favourite: 4,
  },
  training: {
    name: '服务培训',
    list: { route: '/pages/Housekeeping/release/navtop/services', url: 'api/jz/serviceTrainingList', banner: 11 },
    details: { route: '/pages/Housekeeping/release/detail/peix_details', url: 'api/jz/trainingDetail' },
    favourite: 3,
  },
  nanny: {
    name: '保姆月嫂',
    details: { route: '/pages/Housekeeping/release/detail/baomu_details', url: 'api/jz/nannyDetail' },
    contact: 9,
    favourite: 10,
  },
} satisfies Record<string, KeepingKind>

export type KeepingName = keyof typeof keepingKinds
export const keepingNames = Object.keys(keepingKinds) as KeepingName[]

type Numbering = 'contact' | 'favourite' | 'home' | 'release' | 'office' | 'record' | 'letter'

/** The kind behind a number of one of the countings. */
export const keepingBy = (numbering: Numbering, value: unknown): KeepingName | undefined =>
  keepingNames.find((name) => (keepingKinds[name] as KeepingKind)[numbering] === Number(value))

/** The kind of a favourite; trainings have an older number as well. */
export const favouriteKind = (type: unknown): KeepingName | undefined => (Number(type) === 9 ? 'training' : keepingBy('favourite', type))
