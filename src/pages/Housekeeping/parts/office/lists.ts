import type { Option } from '@/api/types'
import type { FilterColumn, FilterRow } from '@/lists/filters'
import { officeRegion, recordSorts, type RecordList } from '@/records/office/lists'
import { OwnershipTab, ownershipTabs } from '@/records/office/rights'
import { branches, byName, chips, home, more, named, type } from '../lists'
import { keepingKinds } from '@/records/keepingKinds'
import { RecordStatus, type OfficeRow } from './cards'
import { officeCalls, recordScreen, type OfficeName } from './kinds'

const [mine, shared, company] = ownershipTabs
const inside = [
  { key: OwnershipTab.drafts, title: '草稿箱' },
  { key: OwnershipTab.invalid, title: '无效的' },
]
/** Consultants look for what the company has; their own records stand first where they keep them current. */
export const companyFirst = [company, mine, shared, ...inside]
export const mineFirst = [mine, shared, company, ...inside]

function list(kind: OfficeName): RecordList<OfficeRow> {
  const [details, query] = recordScreen(kind)
  return {
    url: officeCalls[kind].list,
    scope: 'type',
    tabs: companyFirst,
    details,
    opened: (from) => ({ ...query, from }),
    isPublic: ({ status }) => status === RecordStatus.public,
    shared: {
      what: kind === 'worker' ? '家政人员信息' : '家政信息',
      path: `/pages/commissionNote/shareList1?type=${officeCalls[kind].shared}`,
      picture: ({ images }) => images?.[0],
      nothing: '请选择需要分享的信息',
    },
  }
}
const kinds = Object.keys(officeCalls) as OfficeName[]
export const officeLists = Object.fromEntries(kinds.map((kind) => [kind, list(kind)])) as Record<OfficeName, RecordList<OfficeRow>>

/** The records that the service finds to go with one: workers for a job, jobs for a worker. Nobody's rights come along. */
export const matchLists = {
  worker: {
    ...officeLists.worker,
    url: 'api/jzs/matching_housekeeping_user',
    scope: 'status',
    tabs: ownershipTabs,
    opened: () => ({ type: 6 }),
    isPublic: () => false,
  },
  job: {
    ...officeLists.job,
    url: 'api/jzs/matching_jzjob',
    scope: 'status',
    tabs: ownershipTabs,
    opened: () => ({ type: 1, uid: keepingKinds.job.office }),
    isPublic: () => false,
  },
} satisfies Partial<Record<OfficeName, RecordList<OfficeRow>>>

const sorts = recordSorts('跟进', 'dynamic_time')
const place = officeRegion('区域')
const skill = branches('服务类型', 'api/jz/jobType')
const between = (label: string, key: string, unit: string): FilterRow => ({
  label,
  key,
  kind: 'range',
  unit,
  placeholders: ['请输入', '请输入'],
})
const ages = between('年龄', 'age', '岁')
const work = [chips('工作时间', 'jobtime', byName('api/jz/jobTime')), chips('经验', 'experience', byName('api/jz/experience'))]
const hours = (options = byName('api/jz/get_configtype?type_id=10')) => type('时间', 'service_time', options)

const people = (sexes: Option[]) => {
  const sex = chips('性别', 'sex', sexes)
  const education = byName('api/jz/education')
  return {
    job: [place, home, skill, type('学历', 'education', education), more(ages, between('工资', 'salary', '元'), sex, ...work)],
    worker: [
      place,
      home,
      skill,
      more(ages, sex, chips('学历', 'education', education), ...work, chips('期望薪资', 'salary', byName('api/jz/salary'))),
    ],
  }
}
const recycling = [place, type('类型', 'service_type', byName('api/jz/recoveryTypeR'))]
const moving = [
  place,
  type('类型', 'service_type', byName('api/jz/movehouseType')),
  type('技能', 'service_skills', byName('api/jz/movehouseTypeJ')),
]
const fees = more(between('价格', 'fees', '元'))

export type OfficeFilters = Record<OfficeName, FilterColumn[]>

const { job, worker } = people([
  { id: 0, name: '男' },
  { id: 1, name: '女' },
])
export const officeFilters: OfficeFilters = {
  job: [...job, sorts],
  cleaning: [place, branches('类型', 'api/jz/clearTypeof'), hours(), sorts],
  recycling: [...recycling, hours(), sorts],
  moving: [...moving, hours(), fees, sorts],
  worker: [...worker, sorts],
}

/** The combined list has no order to choose, asks for a sex by its name, and knows other times. */
export const combinedFilters: OfficeFilters = {
  ...people(named('男', '女')),
  cleaning: [place, type('类型', 'service_type', byName('api/jz/clearTypeof')), hours()],
  recycling: [...recycling, hours(byName('api/jz/jobTime'))],
  moving: [...moving, hours(async () => named('周一', '周二', '周三', '周四', '周五', '周六', '周日')), fees],
}
