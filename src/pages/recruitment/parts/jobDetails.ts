import type { Kept } from '@/records/favourite'
import type { Fact } from '@/records/FactGrid.vue'
import { dateText } from '@/utils/dates'
import { JobKind, openTo } from './jobs'

/** A job in full: ids, each with its name. */
export interface JobDetails extends Kept {
  type: number
  status: number
  /** Why an ad was rejected. */
  reject?: string | null
  title: string
  jobtype_id: number
  jobtype_id_name: string
  job_info: string
  education: number
  education_name: string
  experience: number
  experience_name: string
  salary: number
  salary_name: string
  sex: number
  sex_name: string
  age_min?: number | string | null
  age_max?: number | string | null
  /** The ages as the employer's own record tells them. */
  age_name?: string
  jobnature_name?: string
  jobtime: number
  jobtime_name?: string
  job_time_a?: string
  job_time_b?: string
  job_start_time?: number | string
  job_end_time?: number | string
  address: string
  number?: number | string
  endtime?: number | string
  company_images: string
  company_name: string
  company_type: string
  /** The size of the company. */
  ctd_id: string
  publisher: number
  publisher_name: string
  store_id: number
  store_type: number
}

export const jobPay = ({ salary, salary_name }: Pick<JobDetails, 'salary' | 'salary_name'>): string =>
  Number(salary) === 0 ? '薪资面议' : salary_name

/** 18-40岁, or what is known of it. */
export function ageText({ age_min, age_max }: Pick<JobDetails, 'age_min' | 'age_max'>): string {
  const [from, to] = [Number(age_min), Number(age_max)]
  return from && to ? `${from}-${to}岁` : from ? `${from}岁以上` : to ? `${to}岁以下` : '年龄不限'
}

type Seconds = number | string | null | undefined
const day = (seconds: Seconds): string => (Number(seconds) ? dateText(seconds!).replaceAll('-', '/') : '')
/** Only jobs of the labour market end. */
export function workDays({
  type,
  job_start_time,
  job_end_time,
}: {
  type: number
  job_start_time?: Seconds
  job_end_time?: Seconds
}): string {
  const [start, end] = [day(job_start_time), Number(type) === JobKind.labour && day(job_end_time)]
  return [start && `${start}开始工作`, end && `${end}结束工作`].filter(Boolean).join(' - ')
}

/** What belongs together on one line; what is unknown is left out. */
export const dotted = (...parts: (string | undefined)[]): string => parts.filter(Boolean).join(' · ')

/** The two spans of the day in which somebody works, each on its line. */
export const hoursText = ({ job_time_a, job_time_b }: { job_time_a?: string; job_time_b?: string }): string =>
  [job_time_a, job_time_b].filter(Boolean).join('\n')

const wide = (facts: Record<string, string>): Fact[] =>
  Object.entries(facts).flatMap(([label, value]) => (value ? [{ label, value, wide: true }] : []))

function signUpFacts({ type, number, endtime }: JobDetails): Fact[] {
  const facts = [
    { label: '报名人数', value: Number(number) ? `${number}人` : '' },
    { label: '报名截止', value: day(endtime) },
  ]
  return Number(type) === JobKind.labour ? facts.filter(({ value }) => value) : []
}

/** Whom a job is for and when it is done, as seekers read it. */
export const jobFacts = (job: JobDetails): Fact[] => [
  ...wide({
    性别年龄要求: dotted(openTo('性别', job.sex_name), ageText(job)),
    工作性质时间: dotted(openTo('性质', job.jobnature_name), openTo('时间', job.jobtime_name), workDays(job)),
    工作时间段: hoursText(job),
  }),
  ...signUpFacts(job),
]

/** The same for the employer who published it. */
export const adFacts = (job: JobDetails): Fact[] => [
  ...wide({ 性别要求: dotted(job.sex_name, job.age_name), 工作时间: dotted(job.jobtime_name, workDays(job)) }),
  ...signUpFacts(job),
]
