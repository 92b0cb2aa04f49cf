import IconBell from '~icons/ph/bell'
import IconLetter from '~icons/ph/file-text'
import IconEdit from '~icons/ph/pencil-simple'
import IconDelete from '~icons/ph/trash'
import type { MenuAction } from '@/records/office/OfficeBar.vue'
import { all, OwnershipTab, refusedUnless, under, type Held } from '@/records/office/rights'
import type { Route } from '@/routes'
import { txt } from '@/utils/text'
import { Status, type CompanyRecord } from './records'

/** The steps that the record's screen handles itself. */
export type Step = 'phone' | 'remove' | 'revive'
type Action = MenuAction<Held<CompanyRecord>, Step>

const { mine, shared, company, drafts, invalid } = OwnershipTab
type State = (record: CompanyRecord) => boolean
export const isDraft: State = ({ status }) => Number(status) === Status.draft
export const isInvalid: State = ({ status }) => Number(status) === Status.invalid
const isOpen: State = ({ status }) => Number(status) === Status.public || Number(status) === Status.internal
const isValid: State = (record) => !isDraft(record) && !isInvalid(record)

const allowed = (state: State, tabs: OwnershipTab[]) => all<Held<CompanyRecord>>(state, under(...tabs))
/** Hidden without the right. */
const cell = (state: State, ...tabs: OwnershipTab[]) => ({ when: allowed(state, tabs), closes: true })
/** Shown to all, and refused without the right. */
const gridEntry = (state: State, ...tabs: OwnershipTab[]) => ({
  when: isValid,
  refusal: refusedUnless(allowed(state, tabs)),
  closes: 'always' as const,
})
const ofDraft = (...tabs: OwnershipTab[]) => ({ when: isDraft, refusal: refusedUnless(under(...tabs)) })
const to = (screen: Route, type?: number): Pick<Extract<Action, { open: unknown }>, 'open'> => ({
  open: ({ id }) => [screen, { id, type }],
})

export const mainActions: Action[] = [
  { label: '删除草稿', ...ofDraft(mine, company, drafts), step: 'remove' },
  { label: '编辑', ...ofDraft(mine, shared, company, drafts), ...to('/pages/maintenance/add_custorm') },
  { label: '写推荐', when: isOpen, ...to('/pages/maintenance/txtj') },
  { label: '打电话', when: isOpen, step: 'phone' },
]
export const topActions: Action[] = [
  { label: '写提醒', icon: IconBell, ...gridEntry(isOpen, mine, shared, company), ...to('/pages/maintenance/remind') },
  { label: '删除信息', icon: IconDelete, ...gridEntry(isValid, mine, company), step: 'remove' },
  { label: '编辑信息', icon: IconEdit, ...gridEntry(isValid, mine, shared, company), ...to('/pages/maintenance/add_custorm') },
  { label: '确认书', icon: IconLetter, ...gridEntry(isOpen, mine, shared, company), ...to('/pages/maintenance/Confirmation') },
]

/** A draft has no menu. */
export const moreActions = (record: CompanyRecord): Action[] | undefined =>
  isDraft(record)
    ? undefined
    : [
        { label: '转为无效', ...cell(isOpen, mine, shared, company, invalid), ...to('/pages/maintenance/change') },
        { label: '无效转内网', ...cell(isInvalid, mine, shared, company, invalid), step: 'revive' },
        { label: '转移信息', ...cell(isOpen, mine, company, invalid), ...to('/pages/maintenance/custom', 1) },
        { label: '共享信息', ...cell(isOpen, mine, shared, company), ...to('/pages/maintenance/custom', 2) },
        { label: '取消共享', ...cell(isOpen, mine, shared, company), ...to('/pages/maintenance/custom', 3) },
        {
          label: txt`保证金 ${record.security_deposit_balance}`.trim(),
          when: () => true,
          open: ({ id }) => ['/pages/my/bondMoney', { type: 4, dataId: id }],
        },
      ]
