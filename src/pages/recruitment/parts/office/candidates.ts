import type { PagedList } from '@/api/types'
import { api } from '@/api/client'
import { rows } from '@/lists/columns'
import type { CardContent } from '@/components/RecordCard.vue'
import type { Choice, FilterColumn } from '@/lists/filters'
import type { Fact } from '@/records/FactGrid.vue'
import type { RecordList } from '@/records/office/lists'
import { OwnershipTab, ownershipTabs } from '@/records/office/rights'
import { formatTime, timeText } from '@/utils/dates'
import { existing } from '@/utils/loaded'
import { asSent, beside, joined, txt } from '@/utils/text'
import { payMenu, RecruitConfigType } from '../dictionaries'
import { chips, numbered, personRows, resumeQuery, wishColumns } from '../filters'
import { payText, type Numbers, type Texts } from '../jobs'
import { personCard, photoOf, ResumeOpenFlag, type Person, type ResumeDetails, type ResumeWords } from '../resumes'
import { known, sources, type AgencyRecord } from './history'
import { sortColumn } from './orders'

/** A candidate in the lists from which one is picked. */
export type ShortCandidate = Person & Texts<'job_name'>

declare module '@/api/endpoints' {
  interface Replies {
    'api/zpqz/share_list': PagedList<ShortCandidate>
  }
}

/** A candidate in the recruiters' list. */
export interface CandidateRow
  extends
    ShortCandidate,
    Texts<'salary_name' | 'jobtime_name'>,
    Numbers<'is_open' | 'type' | 'followup_time' | 'w_show_time' | 'createtime'> {}

/** The flag may come as text. */
const hasFlag = (flag: number) => (row: Numbers<'is_open'>) => asSent(row.is_open) === String(flag)
export const isPublic = hasFlag(ResumeOpenFlag.public)
export const isPrivate = hasFlag(ResumeOpenFlag.private)
export const isInvalid = hasFlag(ResumeOpenFlag.invalid)

/** A value with a prefix and a suffix, or nothing when it is missing. */
export const worded = (before: string, value: unknown, after = ''): string => asSent(value) && before + asSent(value) + after

export const candidateCard = (row: CandidateRow): CardContent => ({
  ...personCard(row),
  badges: [isPrivate(row) ? '内' : ''],
  lines: [
    beside(worded('', row.age, '岁'), worded('● ', row.education_name)),
    beside(worded('● ', row.jobex, '年经验'), worded('● ', row.jobtime_name)),
    beside(row.job_name, Number(row.type) === 1 ? '个人' : ''),
    Number(row.followup_time) ? `跟进时间:${timeText(row.followup_time)}` : '',
  ],
  entered: Number(row.w_show_time) ? `展示时间:${timeText(row.w_show_time)}` : `发布时间:${timeText(row.createtime)}`,
  price: payText(row.salary_name),
})

/** Candidates have no drafts: their invalid tab has the number that drafts have elsewhere. */
export const invalidTab = OwnershipTab.drafts

export const candidateList: RecordList<CandidateRow> = {
  url: 'api/zpqz/agent_get_resume',
  scope: 'type',
  tabs: [...ownershipTabs, { key: invalidTab, title: '无效的' }],
  details: '/pages/recruitment/talentInformation/resumeTale',
  isPublic,
  shared: { what: '人才信息', path: '/pages/recruitment/talentInformation/shareLook', picture: (row) => photoOf(row) ?? undefined },
}

export const candidateColumns = (): FilterColumn[] => [
  ...wishColumns(''),
  rows('筛选', [
    ...personRows(payMenu()),
    chips('source_way', '来源方式', RecruitConfigType.sourceWay),
    chips('source_channel', '来源渠道', RecruitConfigType.sourceChannel),
    chips('more_items', '更多项', RecruitConfigType.moreItems),
    chips('is_open', '是否公开', numbered('公开 不公开')),
    chips('my_undertake', '我负责的', numbered('我添加的 联系过我的 我联系过的')),
    chips('jobtime', '工作时间', RecruitConfigType.jobtime),
  ]),
  sortColumn,
]

/** Filter fields are absent until a filter is applied, and the sort flags until a sort is chosen. */
export function candidateQuery(columns: FilterColumn[], choice: Choice, filtered: boolean) {
  const sent = columns.filter((column) => column !== sortColumn || 'sort' in choice)
  return filtered ? resumeQuery(sent, choice, undefined) : {}
}

/** A candidate in full. */
export interface Candidate extends AgencyRecord, ResumeDetails, Texts<'broker_name'>, Numbers<'uid' | 'is_open' | 'birthday' | 'job'> {
  /** 1 the seeker's own resume, 2 the agency's. */
  type: number
}

const orNone = (value: unknown, unit = ''): string => worded('', value, unit) || '未填写'

export const candidateWords = (one: Candidate): ResumeWords => ({
  line: joined(' · ', txt`${one.age}岁`, formatTime(one.birthday, 'YYYY/MM/DD'), one.education_name, txt`${one.jobex}年`),
  facts: [
    { label: '来自：', value: orNone(one.from_where), wide: true },
    { label: '期望城市：', value: orNone(one.address), wide: true },
    { label: '身高：', value: orNone(one.height, 'cm') },
    { label: '体重:', value: orNone(one.weight, 'kg') },
    { label: '婚姻状况：', value: orNone(one.matrimony_name) },
  ],
  times: `${orNone(one.jobtime_name)}·${orNone(one.jobnature_name)}`,
  salary: payText(one.salary_name),
})

export const agencyFacts = (one: Candidate): Fact[] =>
  known({ ...sources(one), 备注: one.notes, 经纪人姓名: one.broker_name, 录入时间: timeText(one.createtime) })

export const loadCandidate = async (id: unknown): Promise<Candidate> =>
  existing(await api.agent_get_resume_detail<Candidate | null>({ resume_id: id }))
