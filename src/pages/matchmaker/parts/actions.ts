import IconBell from '~icons/ph/bell'
import IconLetter from '~icons/ph/file-text'
import IconEdit from '~icons/ph/pencil-simple'
import IconDelete from '~icons/ph/trash'
import type { MenuAction } from '@/records/office/OfficeBar.vue'
import { all, OwnershipTab, refusedUnless, under, type Held } from '@/records/office/rights'
import type { Route } from '@/routes'
import { MatchStatus, type Customer } from './customers'

/** The steps that the record's screen handles itself. */
export type Step = 'phone' | 'edit' | 'remove' | 'revive'
type Action = MenuAction<Held<Customer>, Step>

const { mine, shared, company, drafts, invalid } = OwnershipTab
const inState =
  (...states: number[]) =>
  ({ status }: Pick<Customer, 'status'>) =>
    states.includes(Number(status))
const isOpen = inState(MatchStatus.internal, MatchStatus.public)
export const isDraft = inState(MatchStatus.draft)
export const isInvalid = inState(MatchStatus.invalid)

type State = (customer: Customer) => boolean
/** Hidden without the right. */
const listed = (state: State, ...tabs: OwnershipTab[]) => ({ when: all<Held<Customer>>(state, under(...tabs)) })
/** Shown to all, and refused without the right. */
const guarded = (state: State, ...tabs: OwnershipTab[]) => ({
  when: state,
  refusal: refusedUnless(under(...tabs)),
  closes: 'always' as const,
})
const to = (screen: Route, type?: number): Pick<Extract<Action, { open: unknown }>, 'open'> => ({
  open: ({ id }) => [screen, { id, type }],
})

export const mainActions: Action[] = [
  { label: '删除草稿', ...guarded(isDraft, mine, company, drafts), step: 'remove' },
  { label: '编辑', ...guarded(isDraft, mine, shared, company, drafts), ...to('/pages/matchmaker/add_custorm') },
  { label: '写推荐', when: isOpen, ...to('/pages/matchmaker/Writereminder') },
  { label: '打电话', when: (customer) => !isDraft(customer), step: 'phone' },
]
export const topActions: Action[] = [
  { label: '写提醒', icon: IconBell, ...guarded(isOpen, mine, shared, company), ...to('/pages/matchmaker/remind', 1) },
  { label: '删除客源', icon: IconDelete, ...guarded(isOpen, mine, company), step: 'remove' },
  { label: '编辑客源', icon: IconEdit, ...guarded(isOpen, mine, shared, company), step: 'edit' },
  { label: '恋爱确认书', icon: IconLetter, ...guarded(isOpen, mine, shared, company), ...to('/pages/matchmaker/Confirmation') },
]
export const moreActions: Action[] = [
  { label: '转移客源', ...listed(isOpen, mine, company, invalid), ...to('/pages/matchmaker/visitor', 1) },
  { label: '转无效', ...listed(isOpen, mine, shared, company, invalid), ...to('/pages/matchmaker/change') },
  { label: '无效转内网', ...listed(isInvalid, mine, shared, company, invalid), step: 'revive' },
  { label: '共享客源', ...listed(isOpen, mine, shared, company), ...to('/pages/matchmaker/visitor', 2) },
  { label: '取消共享', ...listed(isOpen, mine, shared, company), ...to('/pages/matchmaker/visitor', 3) },
]
