import type { Favourite } from '@/records/favourite'
import { formatTime } from '@/utils/dates'
import { asSent, joined, txt } from '@/utils/text'
import { anyOf, isLabour, type Numbers, type Texts } from './jobs'

export type Publisher = Texts<'company_images' | 'company_name' | 'publisher_name' | 'ctd_id' | 'company_type'>
export type WorkDays = Numbers<'job_start_time' | 'job_end_time'> & { type: number }

/** The shared fields of a job's public and employer's details. */
export interface Job
  extends
    Publisher,
    WorkDays,
    Texts<'title' | 'jobtype_id_name' | 'job_info' | 'address'>,
    Texts<'education_name' | 'experience_name' | 'salary_name' | 'sex_name' | 'jobtime_name'> {
  store_id: number
  store_type: number
}

export interface JobDetails
  extends Job, Favourite, Texts<'jobnature_name' | 'job_time_a' | 'job_time_b'>, Numbers<'salary' | 'age_min' | 'age_max' | 'publisher'> {
  status: number
}

declare module '@/api/endpoints' {
  interface Replies {
    'api/zpqz/get_job_detail': (JobDetails & { order_no?: string }) | null
  }
}

export interface AdDetails extends Job, Texts<'age_name'>, Numbers<'experience_id' | 'createtime'> {}

/** The top of a job's screen. Each of the three screens words it in its own way. */
export interface JobSummary {
  title: string | null
  kind?: string
  jobType: string | null
  code?: string
  address: string | null
  experience: string
  education: string | null
  salary: string | null
  /** Texts by their headings; `undefined` leaves a heading out. */
  terms: Record<string, string | undefined>
}

const years = (age: unknown): string => (Number(age) ? `${age}岁` : '')
export const ageText = ({ age_min, age_max }: Numbers<'age_min' | 'age_max'>): string => `${years(age_min)}-${years(age_max)}`

/** The option with id 11 is the catch-all, whose name stands alone. */
export const experienceText = (name: string | null, id: unknown): string => (name && Number(id) !== 11 ? `${name}经验` : asSent(name))

const day = (seconds: number | string | null): string => (Number(seconds) ? formatTime(seconds, 'YYYY/MM/DD') : '')
export const startText = (job: WorkDays): string => `${day(job.job_start_time)}开始工作`
/** Only labour jobs have an end. */
export const endText = (job: WorkDays): string => (isLabour(job) ? `-${day(job.job_end_time)}结束工作` : '')

/** The two time spans of a day, each on its own line. */
export const hoursText = ({ job_time_a, job_time_b }: Texts<'job_time_a' | 'job_time_b'>): string => joined('\n', job_time_a, job_time_b)

/** Employers write HTML and recruiters plain text, into the same field. */
export const isHtml = (text: unknown): boolean => /<\/?[a-z][^<>]*>|&(#\d+|[a-z]+);/i.test(asSent(text))

export const jobSummary = (job: JobDetails): JobSummary => ({
  title: job.title,
  jobType: anyOf('职位', job.jobtype_id_name),
  address: job.address,
  experience: anyOf('经验', job.experience_name),
  education: anyOf('学历', job.education_name),
  salary: String(job.salary) === '0' ? '薪资面议' : job.salary_name,
  terms: {
    性别年龄要求: anyOf('性别', job.sex_name) + (Number(job.age_min) && Number(job.age_max) ? '·' : '') + ageText(job),
    工作性质时间: joined('·', anyOf('性质', job.jobnature_name), anyOf('时间', job.jobtime_name), startText(job) + endText(job)),
    工作时间段: hoursText(job) || undefined,
  },
})

export const adSummary = (ad: AdDetails): JobSummary => ({
  title: ad.title,
  jobType: ad.jobtype_id_name,
  address: ad.address,
  experience: experienceText(ad.experience_name, ad.experience_id),
  education: ad.education_name,
  salary: ad.salary_name,
  terms: { 性别要求: joined(' · ', ad.sex_name, ad.age_name), 工作时间: txt`${ad.jobtime_name}·${startText(ad)}${endText(ad)}` },
})
