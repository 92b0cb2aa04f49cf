import type { Fields } from '@/api/request'
import type { CardContent } from '@/components/RecordCard.vue'
import { queryOf, type Choice, type FilterColumn } from '@/lists/filters'
import type { ListEndpoint } from '@/lists/pagedList'
import { userRegion } from '@/utils/location'
import { RecruitConfigType } from './dictionaries'
import { demandsColumn, jobTypeColumn, labourDemandsColumn, optionColumn, typeTree } from './filters'
import { jobCard, JobKind, labourCard, localCard, type JobRow } from './jobs'

/** One of the three lists in which seekers look for a job. */
export interface JobListing {
  title: string
  url: ListEndpoint<JobRow>
  /** The query before any region or filter. */
  start: Fields
  /** The fields for the region found at the start, or for a picked one. */
  region: (path: string, picked: boolean) => Fields
  /** Milliseconds between finding the region and the first request. */
  wait?: number
  /** A loading page covers the list until the region is found. */
  loadingPage?: boolean
  banners?: number
  columns: () => FilterColumn[]
  /** The fields that change when a column is applied. Those of the other columns stay absent until theirs is. */
  filtered: (column: FilterColumn, choice: Choice) => Fields
  card: (row: JobRow) => CardContent
}

const ordinary = { keyword: '', type: JobKind.ordinary, jobtype_id: '', salary: '', education: '', experience: '' }
const salary = (type: RecruitConfigType) => optionColumn('salary', '薪资', type)
const fieldsOf = (column: FilterColumn, choice: Choice) => queryOf([column], choice, '')

function withAges(column: FilterColumn, choice: Choice): Fields {
  const [age_min = '', age_max = ''] = choice.age ?? []
  return { ...fieldsOf(column, choice), age_min, age_max }
}

export const localJobs: JobListing = {
  title: '本地工作',
  url: 'api/zpqz/get_job',
  start: ordinary,
  region: (address) => ({ address }),
  loadingPage: true,
  banners: 2,
  columns: () => [typeTree('jobtype_id', '职位'), salary(RecruitConfigType.salary), demandsColumn()],
  filtered: (column, choice) => withAges(column, choice.salary === '0' ? { ...choice, salary: '' } : choice),
  card: localCard,
}

export const distantJobs: JobListing = {
  title: '外地工作',
  url: 'api/zpqz/get_job_w',
  start: ordinary,
  region: (address, picked) => (picked ? { address } : { address, region: userRegion() || undefined }),
  loadingPage: true,
  banners: 3,
  columns: () => [jobTypeColumn(), salary(RecruitConfigType.salary), demandsColumn()],
  filtered: withAges,
  card: jobCard,
}

export const labourJobs: JobListing = {
  title: '劳务市场',
  url: 'api/zpqz/get_job',
  start: { keyword: '', type: JobKind.labour },
  region: (address, picked) => ({ address: picked ? address : address || undefined }),
  wait: 1000,
  columns: () => [
    jobTypeColumn(),
    salary(RecruitConfigType.labourSalary),
    optionColumn('sex', '性别', RecruitConfigType.sex),
    labourDemandsColumn(),
  ],
  filtered: fieldsOf,
  card: labourCard,
}
