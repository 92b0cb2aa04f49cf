import { longText, type FormRow } from '@/forms/rows'
import { open, useScreen } from '@/platform/screens'
import { uniquePhone, type Duplicates } from '@/records/duplicates'
import { OwnershipTab } from '@/records/office/rights'
import type { Route } from '@/routes'
import { RecruitConfigType } from '../dictionaries'
import { dictionaryRow } from '../rows'

// What the forms of job orders and of candidates share

export const notesRow = longText('notes', '备注', { placeholder: '请输入内容' })
export const sourceRows = [
  dictionaryRow(RecruitConfigType.sourceWay, 'source_way', '来源方式', { placeholder: '请选择来源方式' }),
  dictionaryRow(RecruitConfigType.sourceChannel, 'source_channel', '来源渠道', { placeholder: '请选择来源渠道' }),
  dictionaryRow(RecruitConfigType.moreItems, 'more_items', '更多项', { placeholder: '请选择更多项' }),
]

/** A phone row that warns of the first record with the same number. Neither answer changes the form. */
export const phoneRow =
  <Row>(duplicates: Pick<Duplicates<Row>, 'find' | 'card'>) =>
  (field: string, label: string, options: Partial<FormRow> = {}): FormRow =>
    uniquePhone(
      field,
      label,
      { ...duplicates, firstOnly: true, keepsPhone: true },
      { ...options, props: { placeholder: '请输入', max: 11 } },
    )

/** For an edit form that was opened to make its record valid again: what follows the save. Otherwise `undefined`. */
export function useRevalidation(details: Route, done: string) {
  const { screen, query, later, leave } = useScreen()
  if (query.type !== 'wuxiao') return undefined
  // Not `replace`, which would also close the record screen below when its address is the same.
  const showRecord = () => screen.shown && open(details, { id: query.id, type: OwnershipTab.mine }) && leave()
  return { done, after: () => later(showRecord, 2000) }
}
