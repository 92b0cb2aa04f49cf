import type { Choice, FilterColumn, FilterRow } from '@/lists/filters'
import { choices, jobTypes, RecruitConfigType } from './dictionaries'

/** Ages from an older to a younger one can't be met. */
export const ageGap = ({ age }: Choice): string | undefined => {
  const [from, to] = Array.isArray(age) ? age : []
  return from && to && Number(from) > Number(to) ? '年龄选择有误' : undefined
}

export const chips = (key: string, label: string, type: RecruitConfigType): FilterRow => ({
  kind: 'chips',
  any: '不限',
  key,
  label,
  options: choices(type),
})

/** The columns over the lists of jobs. The labour market pays by the day, and asks for the sex before anything else. */
export function jobFilters(labour = false): FilterColumn[] {
  const sex = choices(RecruitConfigType.sex)
  return [
    { kind: 'tree', any: '不限', all: '全部', key: 'jobtype_id', title: '职位', options: jobTypes },
    {
      kind: 'options',
      any: '不限',
      key: 'salary',
      title: '薪资',
      options: choices(labour ? RecruitConfigType.labourSalary : RecruitConfigType.salary),
    },
    ...(labour ? [{ kind: 'options', any: '不限', key: 'sex', title: '性别', options: sex } as const] : []),
    {
      kind: 'rows',
      title: '筛选',
      check: ageGap,
      rows: [
        chips('education', '学历', RecruitConfigType.education),
        chips('experience', '工作经验', RecruitConfigType.experience),
        ...(labour ? [] : [{ kind: 'chips', any: '不限', key: 'sex', label: '性别', options: sex } as const]),
        chips('jobnature', '工作性质', RecruitConfigType.jobnature),
        chips('jobtime', '工作时间', RecruitConfigType.jobtime),
        { kind: 'range', key: 'age', label: '年龄要求', unit: '岁', ...(labour && { joined: '-' }) },
      ],
    },
  ]
}

/** Who a seeker is, in the panel over lists of resumes; `pays` are the lists of what they may expect. */
export const personRows = (...pays: RecruitConfigType[]): FilterRow[] => [
  { kind: 'range', key: 'age', label: '年龄', unit: '岁' },
  { ...chips('education', '学历', RecruitConfigType.education), several: true } as FilterRow,
  {
    kind: 'chips',
    any: '不限',
    key: 'sex',
    label: '性别',
    options: [
      { id: 1, name: '男' },
      { id: 2, name: '女' },
    ],
  },
  { ...chips('jobex', '工作经验', RecruitConfigType.experience), several: true } as FilterRow,
  chips('jobnature', '工作性质', RecruitConfigType.jobnature),
  { kind: 'chips', any: '不限', key: 'salary', label: '期望薪资', options: choices(...pays) },
  chips('matrimony', '婚姻状态', RecruitConfigType.matrimony),
  chips('jobwanted', '求职状态', RecruitConfigType.jobwanted),
]

/** The columns with which every list of resumes begins. */
export const wishColumns = (): FilterColumn[] => [
  { kind: 'region', key: 'from_where', title: '来自哪里' },
  { kind: 'region', key: 'address', title: '期望城市' },
  { kind: 'tree', any: '不限', all: '全部', key: 'job', title: '求职意向', options: jobTypes },
]

/** The columns over the talent market, and over the candidates to whom orders are sent. */
export const resumeFilters = (...pays: RecruitConfigType[]): FilterColumn[] => [
  ...wishColumns(),
  { kind: 'options', any: '不限', key: 'jobtime', title: '工作时间', options: choices(RecruitConfigType.jobtime) },
  { kind: 'rows', title: '筛选', check: ageGap, rows: personRows(...pays) },
]
