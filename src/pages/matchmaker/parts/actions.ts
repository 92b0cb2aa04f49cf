import { MatchStatus } from '@/pages/marriage/parts/profiles'
import type { RecordAction } from '@/records/actions'
import { all, OwnershipTab, under, type Held } from '@/records/office/rights'
import type { Route } from '@/routes'
import type { Customer } from './customers'

/** What the record's screen does itself. */
export type Step = 'phone' | 'edit' | 'remove' | 'revive'
type Action = RecordAction<Held<Customer>, Step>

const { mine, shared, company, drafts, invalid } = OwnershipTab
const inState =
  (...states: number[]) =>
  ({ status }: Customer) =>
    states.includes(Number(status))
const isOpen = inState(MatchStatus.internal, MatchStatus.public)
const isDraft = inState(MatchStatus.draft)
const when = (state: (customer: Customer) => boolean, ...tabs: OwnershipTab[]) => all<Held<Customer>>(state, under(...tabs))
const to = (screen: Route, type?: number): Pick<Extract<Action, { open: unknown }>, 'open'> => ({
  open: ({ id }) => [screen, { id, type }],
})

export const mainActions: Action[] = [
  { label: '删除草稿', when: when(isDraft, mine, company, drafts), step: 'remove' },
  { label: '编辑', when: when(isDraft, mine, shared, company, drafts), ...to('/pages/matchmaker/add_custorm') },
  { label: '写推荐', when: isOpen, ...to('/pages/matchmaker/Writereminder') },
  { label: '打电话', when: (customer) => !isDraft(customer), step: 'phone' },
]
export const moreActions: Action[] = [
  { label: '写提醒', when: when(isOpen, mine, shared, company), ...to('/pages/matchmaker/remind', 1) },
  { label: '删除客源', when: when(isOpen, mine, company), step: 'remove' },
  { label: '编辑客源', when: when(isOpen, mine, shared, company), step: 'edit' },
  { label: '恋爱确认书', when: when(isOpen, mine, shared, company), ...to('/pages/matchmaker/Confirmation') },
  { label: '转移客源', when: when(isOpen, mine, company, invalid), ...to('/pages/matchmaker/visitor', 1) },
  { label: '转无效', when: when(isOpen, mine, shared, company, invalid), ...to('/pages/matchmaker/change') },
  { label: '无效转内网', when: when(inState(MatchStatus.invalid), mine, shared, company, invalid), step: 'revive' },
  { label: '共享客源', when: when(isOpen, mine, shared, company), ...to('/pages/matchmaker/visitor', 2) },
  { label: '取消共享', when: when(isOpen, mine, shared, company), ...to('/pages/matchmaker/visitor', 3) },
]
