import { h } from 'vue'
import { api } from '@/api/client'
import type { CardContent } from '@/components/RecordCard.vue'
import SexMark from '@/components/SexMark.vue'
import { open, stillInFront } from '@/platform/screens'
import type { Fact } from '@/records/FactGrid.vue'
import { store } from '@/store/session'
import { asSent, beside, joined, split, txt } from '@/utils/text'
import type { Numbers, Texts } from './jobs'

export const ResumeOpenFlag = { private: 0, public: 1, invalid: 2 } as const

/** The fields of a person that every list shows. */
export interface Person extends Texts<'images' | 'name' | 'education_name'>, Numbers<'age' | 'jobex'> {
  id: number
  sex?: number | string | null
}

/** A row of the talent market. */
export interface ResumeRow extends Person, Texts<'address' | 'jobname' | 'salary_name' | 'company_name'> {
  /** 1 the seeker's own, 2 a recruiter's candidate. */
  type: number
}

/** A resume in full, without its phone. */
export interface ResumeDetails
  extends
    Omit<Person, 'id'>,
    Texts<'from_where' | 'address' | 'height' | 'weight' | 'job_time_a' | 'job_time_b' | 'jobundergo' | 'eduundergo' | 'describe'>,
    Texts<'matrimony_name' | 'jobwanted_name' | 'jobnature_name' | 'jobtime_name' | 'job_name' | 'salary_name'> {}

declare module '@/api/endpoints' {
  interface Replies {
    'api/zpqz/get_my_resume': (ResumeDetails & Numbers<'id' | 'is_open'>) | '' | null
  }
}

/** The resume of a user. The service says "none" with null, or with an empty text, list or record. */
export async function resumeOf(uid: number | string = store.user?.uid ?? '') {
  const resume = await api.get_my_resume({ uid })
  return resume && Object.keys(resume).length ? resume : undefined
}

export async function openOwnResume(): Promise<void> {
  const here = stillInFront()
  const resume = await resumeOf()
  if (here()) open('/pages/recruitment/myResume', resume && { type: 'edit', id: store.user?.uid })
}

export const photoOf = ({ images }: Texts<'images'>): string | null => split(images)[0] ?? null
export const ownerKind = (type: unknown): string | undefined => ({ 1: '个人', 2: '经纪人' })[Number(type)]

/** 27岁 · 本科 · 4年 */
export const personText = ({ age, education_name, jobex }: Partial<Person>): string =>
  joined(' · ', txt`${age}岁`, education_name, txt`${jobex}年`)
const withSex = (person: Partial<Person>): string => `${Number(person.sex) === 1 ? '男' : '女'} · ${personText(person)}`

/** A person in a list, with the sign of their sex behind the name. */
export const personCard = (row: Person & { job_name?: string | null }): CardContent => ({
  picture: photoOf(row),
  title: row.name,
  mark: () => h(SexMark, { sex: row.sex }),
  lines: [personText(row), row.job_name],
})

export const resumeCard = (row: ResumeRow): CardContent => ({
  picture: photoOf(row),
  title: row.name,
  aside: asSent(row.salary_name),
  lines: [withSex(row), row.address, beside(row.jobname, row.salary_name)],
  tags: [ownerKind(row.type), row.company_name],
})

/** The lines of a resume that its screens word differently. */
export interface ResumeWords {
  /** Under the name. */
  line: string
  facts: Fact[]
  /** Over the two time spans. */
  times: string
  salary: string
}

/** The talent market's wording: labels and units stay when a value is missing. */
export const marketWords = (resume: Partial<ResumeDetails>): ResumeWords => ({
  line: withSex(resume),
  facts: [
    { label: '来自:', value: resume.from_where, wide: true },
    { label: '期望城市:', value: resume.address, wide: true },
    { label: '身高:', value: txt`${resume.height}cm` },
    { label: '体重:', value: txt`${resume.weight}kg` },
    { label: '婚姻状况:', value: resume.matrimony_name },
  ],
  times: joined('·', resume.jobnature_name, resume.jobtime_name),
  salary: asSent(resume.salary_name),
})
