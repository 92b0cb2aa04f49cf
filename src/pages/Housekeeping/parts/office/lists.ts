import type { FilterColumn, FilterRow } from '@/lists/filters'
import { recordSorts, type RecordList } from '@/records/office/lists'
import { OwnershipTab, ownershipTabs } from '@/records/office/rights'
import { branches, byName, chips, home, more, range, region, type } from '../lists'
import { keepingKinds } from '../kinds'
import { RecordStatus, type OfficeRow } from './cards'
import { officeCalls, recordScreen, type OfficeName } from './kinds'

const [mine, shared, company] = ownershipTabs
const inside = [{ key: OwnershipTab.drafts, title: '草稿箱' }, { key: OwnershipTab.invalid, title: '无效的' }]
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
    },
  }
}
const kinds = Object.keys(officeCalls) as OfficeName[]
export const officeLists = Object.fromEntries(kinds.map((kind) => [kind, list(kind)])) as Record<OfficeName, RecordList<OfficeRow>>

/** The records that the service finds to go with one: workers for a job, jobs for a worker. Nobody's rights come along. */
export const matchLists = {
  worker: { ...officeLists.worker, url: 'api/jzs/matching_housekeeping_user', scope: 'status', tabs: ownershipTabs, opened: () => ({ type: 6 }), isPublic: () => false },
  job: { ...officeLists.job, url: 'api/jzs/matching_jzjob', scope: 'status', tabs: ownershipTabs, opened: () => ({ type: 1, uid: keepingKinds.job.office }), isPublic: () => false },
} satisfies Partial<Record<OfficeName, RecordList<OfficeRow>>>

const sorts = recordSorts('跟进', 'dynamic_time')
const place = region()
const skill = branches('服务类型', 'jobType')
const ages = range('年龄', 'age', '岁')
const sex = chips('性别', 'sex', [{ id: 0, name: '男' }, { id: 1, name: '女' }])
const work: FilterRow[] = [chips('工作时间', 'jobtime', byName('jobTime')), chips('经验', 'experience', byName('experience'))]
const hours = type('时间', 'service_time', byName('get_configtype?type_id=10'))

export const officeFilters: Record<OfficeName, FilterColumn[]> = {
  job: [place, home, skill, type('学历', 'education', byName('education')), more(ages, range('工资', 'salary', '元'), sex, ...work), sorts],
  cleaning: [place, branches('类型', 'clearTypeof'), hours, sorts],
  recycling: [place, type('类型', 'service_type', byName('recoveryTypeR')), hours, sorts],
  moving: [place, type('类型', 'service_type', byName('movehouseType')), type('技能', 'service_skills', byName('movehouseTypeJ')), hours, more(range('价格', 'fees', '元')), sorts],
  worker: [place, home, skill, more(ages, sex, chips('学历', 'education', byName('education')), ...work, chips('期望薪资', 'salary', byName('salary'))), sorts],
}
