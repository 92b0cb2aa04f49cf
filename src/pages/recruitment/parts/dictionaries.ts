import { api } from '@/api/client'
import type { Option } from '@/api/types'
import { prefetched } from '@/components/options'
import type { TreeOption } from '@/lists/filters'
import { listOf } from '@/utils/text'

/** The `type_id` of each option list of the line. */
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

export type Entries = () => Promise<Option[]>

/** An option list as the service sends it. */
export const entries =
  (type: RecruitConfigType): Entries =>
  async () =>
    listOf(await api.get_configtype({ type_id: type }))

/** A list without its catch-all entry, which can't describe a person. */
export const stated =
  (type: RecruitConfigType): Entries =>
  async () =>
    (await entries(type)()).filter(({ id }) => Number(id) > 0)

/** A list for a filter menu, requested at once. The last entry, which is the catch-all, comes first. */
export const menuOptions = (type: RecruitConfigType): Entries =>
  prefetched(async () => {
    const all = await entries(type)()
    return [...all.slice(-1), ...all.slice(0, -1)]
  })

/** The pay ranges of regular jobs, followed by those of labour jobs without their catch-all. */
export const bothPays =
  (regular: Entries = entries(RecruitConfigType.salary)): Entries =>
  async () => {
    const [monthly, daily] = await Promise.all([regular(), entries(RecruitConfigType.labourSalary)()])
    return [...monthly, ...daily.filter(({ id }) => Number(id) !== 0)]
  }
export const payMenu = (): Entries => prefetched(bothPays(menuOptions(RecruitConfigType.salary)))

// Job types

/** `pid` 0 marks the top level. */
export interface JobType extends Option<number> {
  pid: number
}

declare module '@/api/endpoints' {
  interface Replies {
    'api/zpqz/get_jobtype': JobType[] | null
  }
}

/** Folds the flat list into its two levels. */
export const foldTypes = (all: JobType[]): TreeOption[] =>
  all.filter(({ pid }) => Number(pid) === 0).map((top) => ({ ...top, children: all.filter(({ pid }) => Number(pid) === Number(top.id)) }))

export const jobTypes = async (): Promise<TreeOption[]> => foldTypes(listOf(await api.get_jobtype()))

/** The types whose names contain the words, under their categories. */
export const searchTypes = (tree: TreeOption[], words: string): TreeOption[] =>
  tree
    .map((top) => ({ ...top, children: top.children.filter(({ name }) => name.includes(words)) }))
    .filter(({ children }) => children.length > 0)
