/*
 * Ties each housekeeping kind to its endpoints and to the numbers that stand for it in different
 * families of calls, and turns such numbers back into kinds. The same number means different kinds
 * in different families: 2 is a job under `contact`, moving under `favourite` and cleaning under
 * `office`. A lookup must therefore name its numbering. Text such as '5' is converted first, and a
 * number that no kind holds gives undefined.
 */
import type { Endpoint } from '@/api/endpoints'

/** The kinds of housekeeping records: where they are listed, and their number in each family of calls. */
export type KeepingKind = { name: string; list?: Endpoint; details: Endpoint } & Partial<Record<Numbering, number>>

export const keepingKinds = {
  cleaning: {
    name: '保洁清洗',
    list: 'api/jz/cleanInfoList',
    details: 'api/jz/cleanInfoDetail',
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
    list: 'api/jz/jobList',
    details: 'api/jz/jobDetail',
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
    list: 'api/jz/housekeepingUserList',
    details: 'api/jz/housekeepingUserDetail',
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
    list: 'api/jz/recoveryList',
    details: 'api/jz/recoveryDetail',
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
    list: 'api/jz/moveHouseList',
    details: 'api/jz/moveHouseDetail',
    contact: 7,
    favourite: 2,
    home: 12,
    release: 4,
    office: 5,
    record: 11,
    letter: 4,
  },
  lock: { name: '开锁换锁', list: 'api/jz/lockList', details: 'api/jz/lockDetail', contact: 5, favourite: 8, home: 11 },
  company: { name: '家政公司', list: 'api/jz/jzCompanyList', details: 'api/jz/companyDetail', favourite: 4 },
  training: { name: '服务培训', list: 'api/jz/serviceTrainingList', details: 'api/jz/trainingDetail', favourite: 3 },
  nanny: { name: '保姆月嫂', details: 'api/jz/nannyDetail', contact: 9, favourite: 10 },
} satisfies Record<string, KeepingKind>

/**
 * Taken from the keys above, so a new kind makes each `Record<KeepingName, …>` fail to compile
 * until it has an entry there too.
 */
export type KeepingName = keyof typeof keepingKinds
/**
 * Keeps the order of declaration, which decides when two kinds share a number: `letter` 2 belongs
 * to job and worker, and `keepingBy` returns job.
 */
export const keepingNames = Object.keys(keepingKinds) as KeepingName[]

/**
 * A kind may lack some of these, as `company` has no `contact`; the lookup then compares with
 * undefined and passes over it. No kind holds 9 under `favourite`, which leaves it free for the
 * second number of trainings.
 */
type Numbering = 'contact' | 'favourite' | 'home' | 'release' | 'office' | 'record' | 'letter'

/** The kind behind a number of one of the countings. */
export const keepingBy = (numbering: Numbering, value: unknown): KeepingName | undefined =>
  keepingNames.find((name) => (keepingKinds[name] as KeepingKind)[numbering] === Number(value))

/** The kind of a favourite; trainings have an older number as well. */
export const keptKind = (type: unknown): KeepingName | undefined => (Number(type) === 9 ? 'training' : keepingBy('favourite', type))
