import IconInvalid from '~icons/ph/prohibit'
import IconRemind from '~icons/ph/alarm'
import IconRevive from '~icons/ph/arrow-counter-clockwise'
import IconMatch from '~icons/ph/briefcase'
import IconEdit from '~icons/ph/pencil-simple'
import IconLetter from '~icons/ph/signature'
import type { QueryInput, Target } from '@/platform/addresses'
import type { MenuAction } from '@/records/office/OfficeBar.vue'
import { all, OwnershipTab, under, type Held } from '@/records/office/rights'
import { inState, JobStatus } from '../jobs'
import { isInvalid, type Candidate } from './candidates'
import type { Order } from './orders'

/** The steps that the record screens handle themselves. */
export type Step = 'phone' | 'invalidate'
/** The buttons of a record's foot, and the icons and rows of its menu "更多". Without rows there is no menu. */
export interface Actions<Row> {
  main: MenuAction<Held<Row>, Step>[]
  top?: MenuAction<Held<Row>, Step>[]
  more?: MenuAction<Held<Row>, Step>[]
}

const { mine, shared, company, invalid } = OwnershipTab
const works = under(mine, shared, company)
const always = () => true

/** Transfers or shares a job order (2) or a candidate (1). */
const pass =
  (type: 1 | 2, query: QueryInput) =>
  ({ id }: { id: number }): Target => ['/pages/recruitment/recruitingSpecialist/TransferShare', { type, id, ...query }]
const transfer = { set: 'zhuanyi' }
const share = { set: 'gongxiang', yes_no: 2 }
const unshare = { set: 'gongxiang', yes_no: 1 }

// Job orders

const whenOrder = all<Held<Order>>
const isOpen = inState(JobStatus.recruiting, JobStatus.withdrawn)
export const isInvalidOrder = inState(JobStatus.invalid)
const editOrder = ({ id }: Order, type?: 'wuxiao'): Target => ['/pages/recruitment/recruitingSpecialist/editJob', { type, id }]

const draftActions: Actions<Order> = { main: [{ label: '修改', when: always, open: (order) => editOrder(order) }] }

const orderActions: Actions<Order> = {
  main: [
    {
      label: '写跟进',
      when: always,
      open: ({ id, recruit_name, title }) => [
        '/pages/recruitment/recruitingSpecialist/recommend/recommend',
        { id, name: recruit_name, title },
      ],
    },
    { label: '查看电话', when: always, step: 'phone' },
  ],
  top: [
    { label: '编辑信息', icon: IconEdit, when: works, open: (order) => editOrder(order) },
    {
      label: '转为有效',
      icon: IconRevive,
      when: whenOrder(isInvalidOrder, under(mine, shared, company, invalid)),
      open: (order) => editOrder(order, 'wuxiao'),
    },
    { label: '转为无效', icon: IconInvalid, when: whenOrder((order) => !isInvalidOrder(order), works), step: 'invalidate' },
    {
      label: '写提醒',
      icon: IconRemind,
      when: whenOrder(isOpen, works),
      open: ({ id }) => ['/pages/recruitment/recruitingSpecialist/writeReminder/writeReminder', { id }],
    },
    {
      label: '工作确认书',
      icon: IconLetter,
      when: whenOrder(isOpen, works),
      open: ({ id, recruit_name }) => [
        '/pages/recruitment/recruitingSpecialist/jobConfirmation/jobConfirmation',
        { id, name: recruit_name, type: 1 },
      ],
    },
  ],
  more: [
    { label: '转移工作', when: whenOrder(isOpen, under(mine)), open: pass(2, transfer) },
    { label: '共享工作', when: whenOrder(isOpen, works), open: pass(2, share) },
    { label: '取消共享', when: whenOrder(isOpen, works), open: pass(2, unshare) },
  ],
}

export const actionsOfOrder = (order?: Order): Actions<Order> => (order && inState(JobStatus.ended)(order) ? draftActions : orderActions)

// Candidates

type Condition = (candidate: Held<Candidate>) => boolean
const either = (conditions: Condition[]) => (candidate: Held<Candidate>) => conditions.some((holds) => holds(candidate))
/** The candidate is valid, and one of the conditions holds. */
const valid = (...conditions: Condition[]) => all<Held<Candidate>>((candidate) => !isInvalid(candidate), either(conditions))

const isOwn: Condition = ({ standing }) => standing.own
const isAgencyOwn: Condition = ({ standing, type }) => standing.own && Number(type) === 2
const isSeekers: Condition = ({ type }) => Number(type) === 1
const isManager = under()
const passedOn = under(shared, company)

export const candidateActions: Actions<Candidate> = {
  main: [
    { label: '写跟进', when: valid(always), open: ({ id, name }) => ['/pages/recruitment/talentInformation/gjListres', { id, name }] },
    { label: '立即联系', when: always, step: 'phone' },
  ],
  top: [
    {
      label: '编辑信息',
      icon: IconEdit,
      when: valid(isOwn, passedOn),
      open: ({ id }) => ['/pages/recruitment/talentInformation/editJeb', { id }],
    },
    {
      label: '转为有效',
      icon: IconRevive,
      when: all<Held<Candidate>>(isInvalid, either([isAgencyOwn, passedOn])),
      open: ({ id }) => ['/pages/recruitment/talentInformation/editJeb', { id, type: 'wuxiao' }],
    },
    { label: '转为无效', icon: IconInvalid, when: valid(isAgencyOwn, passedOn), step: 'invalidate' },
    {
      label: '匹配工作',
      icon: IconMatch,
      when: valid(isOwn, passedOn, isSeekers),
      open: ({ job }) => ['/pages/recruitment/talentInformation/matchingWork', { id: job }],
    },
    {
      label: '简历确认书',
      icon: IconLetter,
      when: valid(works),
      open: ({ id, name }) => ['/pages/recruitment/talentInformation/jobConfirmation/jobConfirmation', { id, name, type: 2 }],
    },
  ],
  more: [
    { label: '转移客源', when: valid(isAgencyOwn, isManager), open: pass(1, transfer) },
    { label: '共享客源', when: valid(works), open: pass(1, { ...share, name: 'gongxiang' }) },
    { label: '取消共享客源', when: valid(works), open: pass(1, { ...unshare, name: 'gongxiang' }) },
  ],
}
