import { api } from '@/api/client'
import type { Option } from '@/api/types'
import { once } from '@/components/options'
import RangeField from '@/forms/fields/RangeField.vue'
import { custom, picker, record, type FormRow } from '@/forms/rows'
import type { TreeOption } from '@/lists/filters'
import { pick } from '@/platform/screens'

/** `RecruitConfigType`: the option lists of the line. */
export const RecruitConfigType = {
  education: 1,
  salary: 2,
  experience: 3,
  jobwanted: 4,
  jobnature: 5,
  jobtime: 6,
  matrimony: 7,
  companySize: 9,
  sex: 10,
  labourSalary: 11,
  followMode: 12,
  followResult: 13,
  entrusted: 14,
  income: 15,
  payMethod: 16,
  payMatter: 17,
  commissionRole: 18,
  sourceWay: 19,
  sourceChannel: 20,
  moreItems: 21,
  invalidReason: 22,
} as const
export type RecruitConfigType = (typeof RecruitConfigType)[keyof typeof RecruitConfigType]

type Entries = () => Promise<Option[]>

/** A list as forms offer it, with its "不限". */
export const entries =
  (type: RecruitConfigType): Entries =>
  () =>
    api.get_configtype<Option[]>({ type_id: type })

/** A list as resumes offer it: what somebody is can't be "不限". */
export const stated =
  (type: RecruitConfigType): Entries =>
  async () =>
    (await entries(type)()).filter(({ id }) => Number(id) > 0)

const named = (all: Option[]) => all.filter(({ name }) => name !== '不限')
/** A list as filters offer it: they have a "不限" of their own, which asks for nothing. */
export const choices = (...types: RecruitConfigType[]): Entries =>
  once(async () => (await Promise.all(types.map((type) => entries(type)()))).flatMap(named))

/** The pay that a seeker may expect: by the month or by the day, with one "不限". */
export async function expectedPay(): Promise<Option[]> {
  const [monthly, daily] = await Promise.all([entries(RecruitConfigType.salary)(), entries(RecruitConfigType.labourSalary)()])
  return [...monthly, ...daily.filter(({ id }) => Number(id) !== 0)]
}

// Job types

/** `JobTypeNode`: `pid` 0 marks the top level. */
export interface JobType extends Option<number> {
  pid: number
}

/** The flat list as its two levels. */
export const foldTypes = (all: JobType[]): TreeOption[] =>
  all.filter(({ pid }) => pid === 0).map((top) => ({ ...top, children: all.filter(({ pid }) => pid === top.id) }))

export const jobTypes = async (): Promise<TreeOption[]> => foldTypes(await api.get_jobtype<JobType[]>())

/** The types whose names hold the words, under their categories. */
export const searchTypes = (tree: TreeOption[], words: string): TreeOption[] =>
  tree
    .map((top) => ({ ...top, children: top.children.filter(({ name }) => name.includes(words)) }))
    .filter(({ children }) => children.length > 0)

// Rows of forms

/** An option whose id is 0 is a choice like the others. */
export const untouched = (value: unknown): boolean => value === '' || value === null || value === undefined

/** One entry of a dictionary, or of options of its own. */
export const dictionaryRow = (
  from: RecruitConfigType | Entries,
  field: string,
  label: string,
  options: Partial<FormRow> & { placeholder?: string } = {},
): FormRow => picker(field, label, typeof from === 'number' ? entries(from) : from, { missing: untouched, ...options })

declare module '@/platform/events' {
  interface AppEvents {
    /** The job type that was picked. */
    children: JobType
  }
}

/** The job type, chosen on its own screen. */
export const jobType = (field: string, label: string, options: Partial<FormRow> = {}): FormRow =>
  record(field, label, () => pick<JobType>('/pages/recruitment/recruit/PositionName'), options)

/** The type of a job that is offered. */
export const jobName = jobType('jobtype_id', '职位名称', {
  required: '请选择职位',
  below: true,
  props: { placeholder: '请选择职位名称，如“销售专员”' },
})

/** How old people should be for it. */
export const ages = (options: Partial<FormRow> = {}): FormRow =>
  custom('age_min', '年龄要求', RangeField, {
    fields: ['age_min', 'age_max'],
    marked: true,
    below: true,
    props: { label: '年龄', mode: 'digits', max: 2, unit: '岁', placeholders: ['输入最小年龄', '输入最大年龄'] },
    ...options,
  })
