import IconLetter from '~icons/ph/file-text'
import IconReminder from '~icons/ph/bell-ringing'
import IconEdit from '~icons/ph/pencil-simple'
import IconRemove from '~icons/ph/trash'
import type { QueryInput, Target } from '@/platform/addresses'
import { keepingKinds } from '@/records/keepingKinds'
import type { MenuAction } from '@/records/office/OfficeBar.vue'
import { all, isResponsible, OwnershipTab, refusedUnless, under, type Held } from '@/records/office/rights'
import type { Route } from '@/routes'
import { beside } from '@/utils/text'
import { RecordStatus, type OfficeRow } from './cards'
import { officeCalls, type OfficeName } from './kinds'

/** The steps that the record screen handles itself. */
type Step = 'phone' | 'share' | 'remove' | 'revive'
type OfficeAction = MenuAction<Held<OfficeRow>, Step>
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
const opened = when(isOpen, works)
const isSharedOrResponsible: When = (record) => under(shared)(record) || isResponsible(record)
/** Demands are the whole company's business; a worker belongs to whoever entered the record. */
const rights = { demand: { edit: works, remove: under(mine, company) }, worker: { edit: isSharedOrResponsible, remove: isResponsible } }

/** Offered to all who see the record; those without the right are refused. */
const needs = (right: When) => ({ when: isAtWork, refusal: refusedUnless(right) })

/** The `type` of the deposit screen. */
const deposits: Partial<Record<OfficeName, number>> = { cleaning: 1, moving: 2 }
const matchings: Partial<Record<OfficeName, string>> = { job: '匹配人员', worker: '匹配工作' }

/** The actions on a record. `matchingType` goes to the matching screen; `balance` is the record's deposit. */
export function actionsOn(
  kind: OfficeName,
  matchingType?: string | number,
  balance?: string,
): Record<'main' | 'top' | 'more', OfficeAction[]> {
  const { form } = officeCalls[kind]
  const may = kind === 'worker' ? rights.worker : rights.demand
  const to =
    (screen: Route, more: QueryInput = {}) =>
    ({ id }: OfficeRow): Target => [screen, { id, type: keepingKinds[kind].office, ...more }]

  return {
    main: [
      { label: '删除草稿', when: isDraft, step: 'remove' },
      { label: '编辑', when: isDraft, open: ({ id }) => [form, { id, draft: 'draft' }] },
      { label: '写推荐', when: isAtWork, open: to('/pages/Housekeeping/broker/Writereminder2') },
      { label: '分享', when: kind === 'worker' ? isAtWork : isPublic, step: 'share' },
      { label: '查看电话', when: (record) => !isDraft(record), step: 'phone' },
    ],
    top: [
      { label: '写提醒', icon: IconReminder, ...needs(when(isOpen, may.edit)), open: to('/pages/Housekeeping/broker/Writereminder') },
      { label: '删除信息', icon: IconRemove, ...needs(may.remove), step: 'remove', closes: true },
      { label: '编辑信息', icon: IconEdit, ...needs(may.edit), open: ({ id }) => [form, { id }] },
      { label: '家政确认书', icon: IconLetter, ...needs(opened), open: to('/pages/Housekeeping/broker/ConfirmationLetter') },
    ],
    more: [
      {
        label: matchings[kind] ?? '',
        when: when(() => kind in matchings, opened),
        open: to('/pages/Housekeeping/broker/MyClient', { type: matchingType }),
      },
      { label: '无效转内网', when: when(isInvalid, under(mine, shared, company, invalid)), step: 'revive', closes: true },
      { label: '转为无效', when: opened, open: to('/pages/Housekeeping/broker/change') },
      { label: '转移家政', when: opened, open: to('/pages/Housekeeping/broker/transfer') },
      { label: '共享家政', when: opened, open: to('/pages/Housekeeping/broker/visitors2', { isShare: 2 }) },
      { label: '取消共享', when: opened, open: to('/pages/Housekeeping/broker/visitors2', { isShare: 3 }) },
      {
        label: beside('保证金', balance),
        when: () => kind in deposits,
        open: ({ id }) => ['/pages/my/bondMoney', { type: deposits[kind], dataId: id }],
      },
    ],
  }
}
