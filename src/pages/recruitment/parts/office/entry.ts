import type { Endpoint } from '@/api/endpoints'
import type { Form, FormDescription } from '@/forms/form'
import { longText, type FormRecord, type FormRow } from '@/forms/rows'
import type { Route } from '@/routes'
import { dictionaryRow, RecruitConfigType } from '../dictionaries'

/** What is done with a record by saving its form. */
export type EntryMode = 'add' | 'edit' | 'revive'

/** The form on which recruiters enter a job order or a candidate, and change it. */
export interface RecruiterEntry {
  title: { add: string; edit: string }
  record: FormRecord
  sections: Record<string, FormRow[]>
  /** Keeps what depends on other fields, once the record is there. */
  follow: (form: Pick<Form, 'record' | 'names'>) => void
  /** The stored record under the names of this form. */
  load: (id: string) => Promise<FormRecord>
  endpoints: Record<EntryMode, Endpoint>
  /** The button under a stored record. */
  save: string
  revived: string
  /** The screen of the record. */
  details: Route
  /** What has to be there, and in which order it is asked for. */
  checks: (mode: EntryMode, draft: boolean) => NonNullable<FormDescription<FormRecord>['checks']>
  /** What is sent. */
  body: (record: FormRecord, mode: EntryMode, draft: boolean) => FormRecord
  /** A record that isn't public yet can be kept as a draft. */
  drafts?: (stored: FormRecord | undefined) => boolean
}

/** What the office notes on both kinds of records. */
export const insideRecord = { notes: '', source_way: '', source_channel: '', more_items: '' }
export const notesRow = longText('notes', '备注', { placeholder: '请输入内容' })
export const sourceRows = [
  dictionaryRow(RecruitConfigType.sourceWay, 'source_way', '来源方式', { placeholder: '请选择来源方式' }),
  dictionaryRow(RecruitConfigType.sourceChannel, 'source_channel', '来源渠道', { placeholder: '请选择来源渠道' }),
  dictionaryRow(RecruitConfigType.moreItems, 'more_items', '更多项', { placeholder: '请选择更多项' }),
]

/** Without the fields that the record never had and nobody filled: what an agent may not see stays as it is. */
export const withoutUnknown = (body: FormRecord, stored: FormRecord | undefined): FormRecord =>
  stored
    ? Object.fromEntries(
        Object.entries(body).filter(([field, value]) => value !== '' || (stored[field] !== null && stored[field] !== undefined)),
      )
    : body
