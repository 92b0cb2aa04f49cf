import type { RecordAction } from '@/records/actions'
import type { QueryInput, Target } from '@/platform/screens'
import { all, keeps, OwnershipTab, under, type Held } from '@/records/office/rights'
import { keepingKinds } from '@/records/keepingKinds'
import type { Route } from '@/routes'
import { isEntrusted, RecordStatus, type OfficeRow } from './cards'
import { officeCalls, type OfficeName } from './kinds'

/** What the record screen does itself. */
export type Step = 'phone' | 'share' | 'remove' | 'revive' | 'refuse'
export type OfficeAction = RecordAction<Held<OfficeRow>, Step>
type When = OfficeAction['when']

const { mine, shared, company, invalid } = OwnershipTab
const inState =
  (...states: number[]): When =>
  ({ status }) =>
    states.includes(Number(status))
const isOpen = inState(RecordStatus.public, RecordStatus.internal)
const isPublic = inState(RecordStatus.public)
const isDraft = inState(RecordStatus.draft)
const isInvalid = inState(RecordStatus.invalid)
const isAtWork: When = (record) => !isDraft(record) && !isInvalid(record)
const when = all<Held<OfficeRow>>

const works = under(mine, shared, company)
const sharesOrKeeps: When = (record) => under(shared)(record) || keeps(record)
/** Demands are the whole company's business; a worker belongs to whoever won the worker over. */
const rights = { demand: { edit: works, remove: under(mine, company) }, worker: { edit: sharesOrKeeps, remove: keeps } }

/** Offered to all who see the record; who lacks the right is told so. */
const guarded = (right: When, action: OfficeAction): OfficeAction[] => [
  { ...action, when: when(isAtWork, right) },
  { label: action.label, when: (record) => isAtWork(record) && !right(record), step: 'refuse' },
]

export function actionsOn(kind: OfficeName): { main: OfficeAction[]; more: OfficeAction[] } {
  const { form } = officeCalls[kind]
  const may = kind === 'worker' ? rights.worker : rights.demand
  const type = keepingKinds[kind].office
  const to =
    (screen: Route, more: QueryInput = {}) =>
    ({ id }: OfficeRow): Target => [screen, { id, type, ...more }]
  const always = () => true
  const opened = when(isOpen, works)
  const matching = { job: '匹配人员', worker: '匹配工作' }[kind as string]

  return {
    main: [
      { label: '删除草稿', when: isDraft, step: 'remove' },
      { label: '编辑', when: isDraft, open: ({ id }) => [form, { id, draft: 'draft' }] },
      { label: '写推荐', when: isAtWork, open: to('/pages/Housekeeping/broker/Writereminder2') },
      { label: '分享', when: kind === 'worker' ? isAtWork : isPublic, step: 'share' },
      { label: '查看电话', when: (record) => !isDraft(record) || isEntrusted(record), step: 'phone' },
    ],
    more: [
      ...guarded(when(isOpen, may.edit), { label: '写提醒', when: always, open: to('/pages/Housekeeping/broker/Writereminder') }),
      ...guarded(may.edit, { label: '编辑信息', when: always, open: ({ id }) => [form, { id }] }),
      ...guarded(opened, { label: '家政确认书', when: always, open: to('/pages/Housekeeping/broker/ConfirmationLetter') }),
      ...(matching
        ? [{ label: matching, when: opened, open: to('/pages/Housekeeping/broker/MyClient', { type: kind === 'job' ? 1 : 2 }) }]
        : []),
      { label: '转移家政', when: (record) => opened(record) || isEntrusted(record), open: to('/pages/Housekeeping/broker/transfer') },
      { label: '共享家政', when: opened, open: to('/pages/Housekeeping/broker/visitors2', { isShare: 2 }) },
      { label: '取消共享', when: opened, open: to('/pages/Housekeeping/broker/visitors2', { isShare: 3 }) },
      { label: '转为无效', when: opened, open: to('/pages/Housekeeping/broker/change') },
      { label: '无效转内网', when: when(isInvalid, under(mine, shared, company, invalid)), step: 'revive' },
      ...guarded(may.remove, { label: '删除信息', when: always, step: 'remove' }),
    ],
  }
}
