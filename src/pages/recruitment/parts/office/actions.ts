import type { Target } from '@/platform/screens'
import type { RecordAction } from '@/records/actions'
import { all, OwnershipTab, under, type Held } from '@/records/office/rights'
import { JobStatus } from '../jobs'
import { ResumeOpenFlag } from '../resumes'
import type { Candidate } from './candidates'
import type { Order } from './orders'

/** What the record screens do themselves. */
export type Step = 'phone' | 'invalidate'
type OrderAction = RecordAction<Held<Order>, Step>
type CandidateAction = RecordAction<Held<Candidate>, Step>

const { mine, shared, company, invalid } = OwnershipTab
const works = under(mine, shared, company)

/** Handing over, sharing and taking back, of job orders (2) and candidates (1). */
const pass = (type: 1 | 2, id: number, query: { set: 'zhuanyi' } | { set: 'gongxiang'; yes_no: 1 | 2 }): Target => [
  '/pages/recruitment/recruitingSpecialist/TransferShare',
  { type, id, ...query },
]

// Job orders

const inState =
  (...states: number[]) =>
  ({ status }: Order) =>
    states.includes(Number(status))
const isOpen = inState(JobStatus.recruiting, JobStatus.withdrawn)
const isDraft = inState(JobStatus.ended)
const isInvalid = inState(JobStatus.invalid)
const whenOrder = all<Held<Order>>

export const orderMain: OrderAction[] = [
  { label: '修改', when: isDraft, open: ({ id }) => ['/pages/recruitment/recruitingSpecialist/editJob', { id }] },
  {
    label: '写跟进',
    when: (order) => !isDraft(order),
    open: ({ id, recruit_name, title }) => [
      '/pages/recruitment/recruitingSpecialist/recommend/recommend',
      { id, name: recruit_name, title },
    ],
  },
  { label: '查看电话', when: (order) => !isDraft(order), step: 'phone' },
]

/** A draft has nothing but its main action. */
export const orderMore: OrderAction[] = (
  [
    {
      label: '写提醒',
      when: whenOrder(isOpen, works),
      open: ({ id }) => ['/pages/recruitment/recruitingSpecialist/writeReminder/writeReminder', { id }],
    },
    { label: '编辑信息', when: works, open: ({ id }) => ['/pages/recruitment/recruitingSpecialist/editJob', { id }] },
    {
      label: '工作确认书',
      when: whenOrder(isOpen, works),
      open: ({ id, recruit_name }) => [
        '/pages/recruitment/recruitingSpecialist/jobConfirmation/jobConfirmation',
        { id, name: recruit_name, type: 1 },
      ],
    },
    { label: '转移工作', when: whenOrder(isOpen, under(mine)), open: ({ id }) => pass(2, id, { set: 'zhuanyi' }) },
    { label: '共享工作', when: whenOrder(isOpen, works), open: ({ id }) => pass(2, id, { set: 'gongxiang', yes_no: 2 }) },
    { label: '取消共享', when: whenOrder(isOpen, works), open: ({ id }) => pass(2, id, { set: 'gongxiang', yes_no: 1 }) },
    { label: '转为无效', when: whenOrder((order) => !isInvalid(order), works), step: 'invalidate' },
    {
      label: '转为有效',
      when: whenOrder(isInvalid, under(mine, shared, company, invalid)),
      open: ({ id }) => ['/pages/recruitment/recruitingSpecialist/editJob', { type: 'wuxiao', id }],
    },
  ] satisfies OrderAction[]
).map((action) => ({ ...action, when: (order) => !isDraft(order) && action.when(order) }))

// Candidates

const isValid = ({ is_open }: Candidate) => Number(is_open) !== ResumeOpenFlag.invalid
const isOwn = ({ standing }: Held<Candidate>) => standing.own
const isSeekers = ({ type }: Candidate) => Number(type) === 1
const any =
  (...conditions: CandidateAction['when'][]): CandidateAction['when'] =>
  (record) =>
    conditions.some((holds) => holds(record))
/** Entered by the agent for the agency. */
const isAgentsOwn = (record: Held<Candidate>) => isOwn(record) && !isSeekers(record)
const passedOn = under(shared, company)
const whenCandidate = all<Held<Candidate>>

export const candidateMain: CandidateAction[] = [
  { label: '写跟进', when: isValid, open: ({ id, name }) => ['/pages/recruitment/talentInformation/gjListres', { id, name }] },
  { label: '立即联系', when: () => true, step: 'phone' },
]

export const candidateMore: CandidateAction[] = [
  {
    label: '匹配工作',
    when: whenCandidate(isValid, any(isOwn, passedOn, isSeekers)),
    open: ({ job }) => ['/pages/recruitment/talentInformation/matchingWork', { id: job }],
  },
  {
    label: '编辑信息',
    when: whenCandidate(isValid, any(isOwn, passedOn)),
    open: ({ id }) => ['/pages/recruitment/talentInformation/editJeb', { id }],
  },
  {
    label: '简历确认书',
    when: whenCandidate(isValid, works),
    open: ({ id, name }) => ['/pages/recruitment/talentInformation/jobConfirmation/jobConfirmation', { id, name, type: 2 }],
  },
  { label: '转移客源', when: whenCandidate(isValid, any(isAgentsOwn, under())), open: ({ id }) => pass(1, id, { set: 'zhuanyi' }) },
  { label: '共享客源', when: whenCandidate(isValid, works), open: ({ id }) => pass(1, id, { set: 'gongxiang', yes_no: 2 }) },
  { label: '取消共享客源', when: whenCandidate(isValid, works), open: ({ id }) => pass(1, id, { set: 'gongxiang', yes_no: 1 }) },
  { label: '转为无效', when: whenCandidate(isValid, any(isAgentsOwn, passedOn)), step: 'invalidate' },
  {
    label: '转为有效',
    when: whenCandidate((record) => !isValid(record), any(isAgentsOwn, passedOn)),
    open: ({ id }) => ['/pages/recruitment/talentInformation/editJeb', { id, type: 'wuxiao' }],
  },
]
