import type { CardContent } from '@/components/RecordCard.vue'
import { beside } from '@/utils/text'
import { dotted } from './jobDetails'
import { openTo, payText, placeText } from './jobs'

/** `ResumeOpenFlag` */
export const ResumeOpenFlag = { private: 0, public: 1, invalid: 2 } as const

/** A resume as lists carry it. */
export interface ResumeRow {
  id: number
  images: string
  name: string
  sex: number | string
  age: number | string
  education_name: string
  jobex: number | string
  address: string
  /** The job sought; details call it `job_name`. */
  jobname?: string
  salary_name: string
  /** 1 the seeker's own, 2 a recruiter's candidate. */
  type: number
  company_name: string
}

/** A resume in full; its number is told apart. */
export interface ResumeDetails extends Omit<ResumeRow, 'jobname'> {
  from_where: string
  height: string
  weight: string
  matrimony_name: string
  jobwanted_name: string
  jobnature_name: string
  jobtime_name: string
  job_time_a: string
  job_time_b: string
  job_name: string
  jobundergo: string | null
  eduundergo: string | null
  describe: string | null
}

export const sexText = (sex: number | string): string => ({ 1: '男', 2: '女' })[Number(sex)] ?? ''

/** 女 · 27岁 · 本科 · 4年 */
export const personText = ({ sex, age, education_name, jobex }: Pick<ResumeRow, 'sex' | 'age' | 'education_name' | 'jobex'>): string =>
  dotted(sexText(sex), age ? `${age}岁` : '', openTo('学历', education_name), String(jobex ?? '') && `${jobex}年`)

export const resumeCard = (row: ResumeRow): CardContent => ({
  picture: row.images || null,
  title: row.name,
  lines: [personText(row), beside(row.jobname && `求职：${row.jobname}`, placeText(row.address))],
  tags: [{ 1: '个人', 2: '经纪人' }[Number(row.type)], row.company_name],
  price: payText(row.salary_name),
})
