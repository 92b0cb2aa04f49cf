import type { CardContent } from '@/components/RecordCard.vue'
import { joined, txt } from '@/utils/text'
import { anyOf, payText, type Numbers, type Texts } from './jobs'

/** `ctd_name` is the company's size; `jobname` names some of its `jobnum` open jobs. */
export type Company = Texts<'name' | 'company_images' | 'ctd_name' | 'company_type' | 'jobname'> & Numbers<'jobnum'>
export type CompanyRow = Company & { id: number }

type OpenJob = Texts<'jobtype_name' | 'salary_name' | 'experience_name' | 'education_name'> & { id: number }
export type CompanyProfile = Company & Texts<'company_brief' | 'company_address'> & { jobarr: OpenJob[] | null }

export const companyKind = ({ ctd_name, company_type }: Company): string => joined(' ', ctd_name, company_type)
export const hiring = ({ jobname, jobnum }: Company): [names: string, count: string] => [txt`热招:${jobname}`, txt`等${jobnum}个职位`]

export const companyCard = (row: CompanyRow): CardContent => ({ picture: row.company_images, title: row.name, lines: [companyKind(row)] })

export const openJobCard = (job: OpenJob): CardContent => ({
  title: job.jobtype_name,
  lines: [joined(' · ', anyOf('经验', job.experience_name), anyOf('学历', job.education_name))],
  price: payText(job.salary_name, '薪资面议'),
})
