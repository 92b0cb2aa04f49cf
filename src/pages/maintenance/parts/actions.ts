import type { RecordAction } from '@/records/actions'
import { all, OwnershipTab, under, type Held } from '@/records/office/rights'
import type { Route } from '@/routes'
import { getPrice } from '@/utils/text'
import { Status, type CompanyRecord } from './records'

/** What the record's screen does itself. */
export type Step = 'phone' | 'remove' | 'revive'
type Action = RecordAction<Held<CompanyRecord>, Step>

const { mine, shared, company, drafts, invalid } = OwnershipTab
type State = (record: CompanyRecord) => boolean
const isDraft: State = ({ status }) => status === Status.draft
const isInvalid: State = ({ status }) => status === Status.invalid
const isOpen: State = ({ status }) => status === Status.public || status === Status.internal
const isKept: State = (record) => !isDraft(record) && !isInvalid(record)
const when = (state: State, ...tabs: OwnershipTab[]) => all<Held<CompanyRecord>>(state, under(...tabs))
const to = (screen: Route, type?: number): Pick<Extract<Action, { open: unknown }>, 'open'> => ({
  open: ({ id }) => [screen, { id, type }],
})

export const mainActions: Action[] = [
  { label: '删除草稿', when: when(isDraft, mine, company, drafts), step: 'remove' },
  { label: '编辑', when: when(isDraft, mine, shared, company, drafts), ...to('/pages/maintenance/add_custorm') },
  { label: '写推荐', when: isOpen, ...to('/pages/maintenance/txtj') },
  { label: '打电话', when: isOpen, step: 'phone' },
]
export const moreActions: Action[] = [
  { label: '写提醒', when: when(isOpen, mine, shared, company), ...to('/pages/maintenance/remind') },
  { label: '删除信息', when: when(isKept, mine, company), step: 'remove' },
  { label: '编辑信息', when: when(isKept, mine, shared, company), ...to('/pages/maintenance/add_custorm') },
  { label: '确认书', when: when(isOpen, mine, shared, company), ...to('/pages/maintenance/Confirmation') },
  { label: '转为无效', when: when(isOpen, mine, shared, company, invalid), ...to('/pages/maintenance/change') },
  { label: '无效转内网', when: when(isInvalid, mine, shared, company, invalid), step: 'revive' },
  { label: '转移信息', when: when(isOpen, mine, company, invalid), ...to('/pages/maintenance/custom', 1) },
  { label: '共享信息', when: when(isOpen, mine, shared, company), ...to('/pages/maintenance/custom', 2) },
  { label: '取消共享', when: when(isOpen, mine, shared, company), ...to('/pages/maintenance/custom', 3) },
]

/** Ends the other actions, for every agent, and says how much there is. */
export const deposit = (balance: CompanyRecord['security_deposit_balance']): Action => ({
  label: `保证金 ${getPrice(balance)}元`,
  when: (record) => !isDraft(record),
  open: ({ id }) => ['/pages/my/bondMoney', { type: 4, dataId: id }],
})
