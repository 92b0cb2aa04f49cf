import type { CardContent } from '@/components/RecordCard.vue'
import { asSent, beside } from '@/utils/text'

export const JobKind = { ordinary: 1, labour: 2 } as const
export type JobKind = (typeof JobKind)[keyof typeof JobKind]

/** An agency's order in state 5 is a draft; only such orders can be invalid. */
export const JobStatus = { unpaid: 0, reviewed: 1, rejected: 2, recruiting: 3, withdrawn: 4, ended: 5, invalid: 6 } as const
export const jobStatusNames: Record<number, string> = { 0: '待支付', 1: '审核中', 2: '已驳回', 3: '招聘中', 4: '已下架', 5: '已结束' }

/** Text fields of a reply, any of which may be null. */
export type Texts<Field extends string> = Record<Field, string | null>
/** The same for numbers, which the service sometimes sends as text. */
export type Numbers<Field extends string> = Record<Field, number | string | null>

export const isLabour = ({ type }: { type?: unknown }): boolean => Number(type) === JobKind.labour

export const inState =
  (...states: number[]) =>
  ({ status }: { status: number | string }): boolean =>
    states.includes(Number(status))

export const kinds = [
  { id: JobKind.ordinary, name: '普通工作' },
  { id: JobKind.labour, name: '劳务市场' },
]
export const kindText = (type: unknown): string => (Number(type) === JobKind.ordinary ? '普通工作' : '劳务市场')

/** The footer of a complete list. */
export const endLine = '没有更多了'

/** A row of the public lists. Its option fields hold names, not ids. */
export interface JobRow
  extends
    Texts<'title' | 'company_images' | 'company_name' | 'jobtype_id' | 'salary' | 'education' | 'experience' | 'address'>,
    Numbers<'select_label' | 'weigh'> {
  id: number
  /** 1 an agency, 2 an employer. */
  store_type: number
}

/** Lets a line break behind the dot between two facts, not before it. */
export const keepDots = (facts: string): string => facts.replace(/ · /g, '\u00a0· ').replace(/(\S)·(?=\S)/g, '$1\u2060·\u200b')

type Name = string | null | undefined
/** Completes the catch-all option as rows do: 学历不限. */
const openTo = (what: string, name: Name): string => (name === '不限' ? what + name : asSent(name))
/** Completes it as details do: 不限学历. */
export const anyOf = (what: string, name: Name): string => (name === '不限' ? name + what : asSent(name))
export const payText = (name: Name, negotiable = '面议'): string => (name === '不限' ? negotiable : asSent(name))

export const demandsText = (education: Name, experience: Name): string => beside(openTo('学历', education), openTo('经验', experience))

export const badgesOf = ({ select_label, weigh }: Numbers<'select_label' | 'weigh'>): Pick<CardContent, 'selected' | 'top'> => ({
  selected: Number(select_label) > 0 && '招聘求职',
  top: Number(weigh) > 0 && 'title',
})

export const jobCard = (row: JobRow): CardContent => ({
  ...badgesOf(row),
  picture: row.company_images,
  title: row.title,
  lines: [row.jobtype_id, demandsText(row.education, row.experience), row.address],
  lineAside: payText(row.salary),
  tags: [{ 1: '经纪人', 2: '个人' }[Number(row.store_type)], row.company_name],
})

/** On the area's home screen, where the badge lies on the picture. */
export const recommendedCard = (row: JobRow): CardContent => ({ ...jobCard(row), top: Number(row.weigh) > 0 })

export const localCard = (row: JobRow): CardContent => jobCard({ ...row, address: null })

/** On labour rows a tap on "甄选" opens the job. */
export const labourCard = (row: JobRow): CardContent => ({
  ...localCard({ ...row, jobtype_id: anyOf('职位', row.jobtype_id) }),
  picture: row.company_images || undefined,
  selected: Number(row.select_label) > 0,
})
