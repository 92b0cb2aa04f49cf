import type { CardContent } from '@/components/RecordCard.vue'
import { beside } from '@/utils/text'

/** A company of the directory. */
export interface CompanyRow {
  id: number
  name: string
  company_images: string
  /** Its size. */
  ctd_name: string
  company_type: string
  /** What it is hiring for, and how many jobs that are. */
  jobname: string
  jobnum: number
}

export interface CompanyProfile extends CompanyRow {
  company_brief: string
  company_address: string
  jobarr: { id: number; jobtype_name: string; salary_name: string; experience_name: string; education_name: string }[]
}

export const hiring = ({ jobname, jobnum }: CompanyRow): string => (Number(jobnum) > 0 ? `热招：${jobname}等${jobnum}个职位` : '')
export const companyCard = (row: CompanyRow): CardContent => ({
  picture: row.company_images,
  title: row.name,
  // The number stands apart, where a long line of names doesn't cut it off.
  lines: [beside(row.ctd_name, row.company_type), Number(row.jobnum) > 0 ? `热招：${row.jobname}` : ''],
  tags: [Number(row.jobnum) > 0 ? `等${row.jobnum}个职位` : undefined],
})
