import { api } from '@/api/client'
import type { CardContent } from '@/components/RecordCard.vue'
import type { FilterColumn, FilterRow } from '@/lists/filters'
import type { Fact } from '@/records/FactGrid.vue'
import { recordSorts, type RecordList } from '@/records/office/lists'
import { OwnershipTab, ownershipTabs } from '@/records/office/rights'
import { dateText, timeText } from '@/utils/dates'
import { split } from '@/utils/text'
import { RecruitConfigType, untouched } from '../dictionaries'
import { ageGap, chips, personRows, wishColumns } from '../filters'
import { dotted } from '../jobDetails'
import { payText, placeText } from '../jobs'
import { personText, ResumeOpenFlag, type ResumeRow } from '../resumes'
import { insideFacts, type AgencyRecord } from './history'

/** A candidate in the recruiters' lists. */
export interface CandidateRow extends ResumeRow {
  is_open: number
  job_name?: string
  jobtime_name?: string
  followup_time?: number | string
  w_show_time?: number | string
  createtime: number
}

const shownTime = ({ w_show_time, createtime }: CandidateRow) =>
  Number(w_show_time) ? `展示时间:${timeText(w_show_time!)}` : `发布时间:${timeText(createtime)}`

export const candidateCard = (row: CandidateRow): CardContent => ({
  picture: split(row.images)[0] ?? null,
  title: row.name,
  lines: [
    personText({ ...row, jobex: '' }),
    dotted(untouched(row.jobex) ? '' : `${row.jobex}年经验`, row.jobtime_name),
    row.job_name,
    Number(row.followup_time) ? `跟进时间:${timeText(row.followup_time!)}` : '',
    row.createtime ? shownTime(row) : '',
  ],
  tags: [Number(row.type) === 1 ? '个人' : undefined, row.is_open === ResumeOpenFlag.private ? '内' : undefined],
  price: payText(row.salary_name),
})

/** The same where one is only chosen. */
export const shortCard = (row: CandidateRow): CardContent => ({
  picture: split(row.images)[0] ?? null,
  title: row.name,
  lines: [personText(row), row.job_name],
})

export const candidateList: RecordList<CandidateRow> = {
  url: 'api/zpqz/agent_get_resume',
  scope: 'type',
  // Candidates have no drafts: the last tab has the number that drafts have elsewhere.
  tabs: [...ownershipTabs, { key: OwnershipTab.drafts, title: '无效的' }],
  details: '/pages/recruitment/talentInformation/resumeTale',
  isPublic: ({ is_open }) => is_open === ResumeOpenFlag.public,
  shared: { what: '人才信息', path: '/pages/recruitment/talentInformation/shareLook', picture: ({ images }) => split(images)[0] },
}

const fixed = (key: string, label: string, names: string): FilterRow => ({
  kind: 'chips',
  any: '不限',
  key,
  label,
  options: names.split(' ').map((name, at) => ({ id: at + 1, name })),
})

const office = (): FilterRow[] => [
  chips('source_way', '来源方式', RecruitConfigType.sourceWay),
  chips('source_channel', '来源渠道', RecruitConfigType.sourceChannel),
  chips('more_items', '更多项', RecruitConfigType.moreItems),
  fixed('is_open', '是否公开', '公开 不公开'),
  fixed('my_undertake', '我负责的', '我添加的 联系过我的 我联系过的'),
  chips('jobtime', '工作时间', RecruitConfigType.jobtime),
]
/** The columns of the talent market, with what only the office knows. */
export const candidateFilters = (): FilterColumn[] => [
  ...wishColumns(),
  {
    kind: 'rows',
    title: '筛选',
    check: ageGap,
    rows: [...personRows(RecruitConfigType.salary, RecruitConfigType.labourSalary), ...office()],
  },
  recordSorts(),
]

/** A candidate as the record screen has it. */
export interface Candidate extends AgencyRecord {
  /** 1 the seeker's own, 2 the agency's. */
  type: number
  is_open: number
  name: string
  sex: number | string
  age: number | string
  birthday: number | string
  images: string
  education_name: string
  jobex: number | string
  from_where: string
  address: string
  height: string
  weight: string
  matrimony_name: string
  jobwanted_name: string
  jobtime_name: string
  jobnature_name: string
  job_time_a: string
  job_time_b: string
  /** The job type that is sought. */
  job: number
  job_name: string
  salary_name: string
  jobundergo: string
  eduundergo: string
  describe: string
  broker_name?: string
  createtime: number
}

const or = (value: string | number | null | undefined, unit = '') => (value ? `${value}${unit}` : '未填写')

export const candidateFacts = (one: Candidate): Fact[] => [
  { label: '出生日期', value: or(untouched(one.birthday) ? '' : dateText(one.birthday).replaceAll('-', '/')) },
  { label: '婚姻状况', value: or(one.matrimony_name) },
  { label: '身高', value: or(one.height, 'cm') },
  { label: '体重', value: or(one.weight, 'kg') },
  { label: '来自', value: or(placeText(one.from_where)) },
  { label: '期望城市', value: or(placeText(one.address)) },
  { label: '工作时间', value: [or(one.jobtime_name), one.job_time_a, one.job_time_b].filter(Boolean).join('\n') },
  { label: '工作性质', value: or(one.jobnature_name) },
]

export const candidateInside = (one: Candidate): Fact[] => [
  ...insideFacts(one),
  ...(one.broker_name ? [{ label: '经纪人姓名', value: one.broker_name }] : []),
  { label: '录入时间', value: timeText(one.createtime) },
]

export const loadCandidate = (id: unknown): Promise<Candidate> => api.agent_get_resume_detail<Candidate>({ resume_id: id })
