import { api } from '@/api/client'
import type { CardContent } from '@/components/RecordCard.vue'
import type { Choice, FilterColumn } from '@/lists/filters'
import { previewImages } from '@/platform/media'
import type { Fact } from '@/records/FactGrid.vue'
import { recordSorts, type RecordList } from '@/records/office/lists'
import { OwnershipTab, ownershipTabs } from '@/records/office/rights'
import { dateText, timeText } from '@/utils/dates'
import { beside, split } from '@/utils/text'
import { choices, RecruitConfigType } from '../dictionaries'
import { jobFilters } from '../filters'
import { ageText, dotted, hoursText, workDays } from '../jobDetails'
import { JobKind, JobStatus, openTo, payText, placeText } from '../jobs'
import { insideFacts, type AgencyRecord } from './history'

/** A job order in the recruiters' lists. */
export interface OrderRow {
  id: number
  title: string
  type: number
  jobtype_name: string
  company_images: string
  company_name: string
  select_label: number
  weigh: number
  status: number
  salary: number | string
  salary_name: string
  sex: number | string
  education_name: string
  experience_name: string
  job_start_time: number | string
  address: string
  publisher_name: string
  createtime: number
  recruit_name?: string
}

export const kindText = (type: number | string): string => (Number(type) === JobKind.ordinary ? '普通工作' : '劳务市场')

const demands = (row: OrderRow): string => beside(openTo('学历', row.education_name), openTo('经验', row.experience_name))
const pay = (row: OrderRow): string => (Number(row.salary) ? payText(row.salary_name) : '面议')

export const orderCard = (row: OrderRow, sex = ''): CardContent => ({
  picture: row.company_images || null,
  selected: row.select_label > 0 && '招聘求职',
  top: row.weigh > 0,
  title: row.title,
  lines: [
    beside(row.jobtype_name, kindText(row.type)),
    beside(sex, demands(row)),
    Number(row.job_start_time) ? `${dateText(row.job_start_time)}开始工作` : '',
    row.address && `工作地点:${placeText(row.address)}`,
    beside(row.publisher_name, timeText(row.createtime)),
  ],
  tags: [row.status === JobStatus.withdrawn ? '内' : undefined],
  price: pay(row),
})

/** The same beside a candidate, who wants to know for whom they would work. */
export const matchCard = (row: OrderRow): CardContent => ({
  picture: row.company_images || null,
  title: row.title,
  lines: [row.jobtype_name, demands(row), row.company_name],
  price: pay(row),
})

export const orderList: RecordList<OrderRow> = {
  url: 'api/zpqz/agent_get_job',
  scope: 'status',
  tabs: [...ownershipTabs, { key: OwnershipTab.drafts, title: '草稿箱' }, { key: OwnershipTab.invalid, title: '无效的' }],
  details: '/pages/recruitment/recruitingSpecialist/myDetails',
  isPublic: ({ status }) => status === JobStatus.recruiting,
  shared: { what: '招聘信息', path: '/pages/recruitment/recruitingSpecialist/shareLook', picture: ({ company_images }) => company_images },
}

/** The columns over the job orders. What can be paid depends on the kind of job. */
export function orderFilters(): (choice: Choice) => FilterColumn[] {
  const [jobType, , details] = jobFilters() as [FilterColumn, FilterColumn, FilterColumn]
  const { salary, labourSalary } = RecruitConfigType
  const pays: Record<string, ReturnType<typeof choices>> = {
    1: choices(salary),
    2: choices(labourSalary),
    '': choices(salary, labourSalary),
  }
  const kinds = [JobKind.ordinary, JobKind.labour].map((id) => ({ id, name: kindText(id) }))
  return ({ type = '' }) => [
    { kind: 'region', key: 'address', title: '地区' },
    { kind: 'options', key: 'type', title: '类型', options: kinds, any: '全部' },
    jobType,
    { kind: 'options', any: '不限', key: 'salary', title: '薪资', options: pays[String(type)]! },
    details,
    recordSorts(),
  ]
}
/** A pay range of one kind of job means nothing to the other. */
export const keptWithKind = (next: Choice, before: Choice): Choice => (next.type === before.type ? next : { ...next, salary: '' })

/** A job order as its record screen has it: names stand in the fields of its choices, their ids in fields of their own. */
export interface Order extends AgencyRecord {
  title: string
  type: number
  status: number
  code: string
  jobtype_id: string
  address: string
  experience: string
  education: string
  salary: string
  sex: string
  age_min: number | string | null
  age_max: number | string | null
  jobnature_name: string
  jobtime: string
  job_start_time: number | string | null
  job_end_time: number | string | null
  job_time_a: string
  job_time_b: string
  job_info: string
  images: string | null
  company_images: string
  company_name: string
  company_type: string
  ctd_id: string
  publisher_name: string
  createtime: number
  recruit_name: string
  reserve_phone?: string | null
}

export const orderFigures = ({ salary, experience, education }: Order) => [
  { label: '薪资', value: salary === '不限' ? '薪资面议' : salary },
  { label: '经验', value: openTo('经验', experience) },
  { label: '学历', value: openTo('学历', education) },
]

export const orderFacts = (order: Order): Fact[] => [
  { label: '职位', value: order.jobtype_id },
  { label: '编号', value: order.code },
  { label: '性别年龄要求', value: dotted(openTo('性别', order.sex), ageText(order)) },
  { label: '工作性质', value: order.jobnature_name },
  { label: '工作时间', value: dotted(openTo('时间', order.jobtime), workDays(order)), wide: true },
  ...(hoursText(order) ? [{ label: '工作时间段', value: hoursText(order) }] : []),
  { label: '工作地点', value: placeText(order.address), wide: true },
]

/** What only the office says of an order. */
export const orderInside = (order: Order): Fact[] => [
  ...insideFacts(order),
  ...(order.images ? [{ label: '图片', value: '查看图片', open: () => previewImages(split(order.images)) }] : []),
  { label: '录入时间', value: timeText(order.createtime) },
]

export const loadOrder = (id: unknown): Promise<Order> => api.agent_get_job_detail<Order>({ job_id: id })
