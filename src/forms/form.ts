import { reactive, ref, shallowRef } from 'vue'
import { show } from '@/platform/notices'
import { reveal, useScreen } from '@/platform/screens'
import type { Check, FormRecord, FormRow, Gap } from './rows'

export interface FormDescription<R extends FormRecord> {
  /** The complete body of the request, with the initial values. See `empty` and `unset`. */
  record: R
  rows: readonly FormRow[]
  /** The order of the checks, by field, where it is not the rows' order; a `Check` stands where it belongs. */
  checks?: readonly (string | Check<R>)[]
  /** Tests whether a required value is missing; `isEmpty` by default. A row may have its own test. */
  missing?: (value: unknown) => boolean
}

/** A few rows in a panel, saved by themselves. */
export interface SmallForm<R extends FormRecord> {
  title: string
  edit: FormDescription<R>
  save: (record: R) => Promise<unknown>
  /** The toast for a success. */
  done?: string
  mask?: string
  buttons?: readonly [cancel: string, confirm: string]
}

/** No value, or the empty text. */
export const isEmpty = (value: unknown): boolean => value === undefined || value === null || value === ''
/** For forms on which the number 0 means "not entered". The text "0" is a value. */
export const isEmptyOrZero = (value: unknown): boolean => isEmpty(value) || value === false || value === 0

const flagged = (flag: unknown): boolean => Number(flag) === 1

/** Throws for a row whose field the record lacks, which an edit would show empty, and for a check that names no row. */
function verify<R extends FormRecord>({ record, rows, checks = [] }: FormDescription<R>): void {
  for (const { label, field, fields = [field], tells } of rows) {
    const lacking = !tells && fields.find((name) => !(name in record))
    if (lacking) throw new Error(`The form row "${label}" edits "${lacking}", which has no start value in the record`)
  }
  const unknown = checks.find((check) => typeof check === 'string' && !rows.some(({ field }) => field === check))
  if (unknown) throw new Error(`The form check "${String(unknown)}" names no row`)
}

/** The state of one form on a screen: its record, the shown names of its choices, and its checks. */
export function useForm<R extends FormRecord>(description: FormDescription<R>) {
  verify(description)
  const { record: initial, rows, checks } = description
  const { screen } = useScreen()
  screen.holdsInput = true
  // Each form gets a copy of its own, without the fields that are `undefined`.
  const record = reactive(JSON.parse(JSON.stringify(initial)) as FormRecord) as R
  const names = reactive<Record<string, string>>({})
  /** Which optional fields the service wants filled, by field name. */
  const flags = ref<Record<string, unknown>>({})

  const isMarked = (row: FormRow): boolean => row.marked ?? (row.flag ? flagged(flags.value[row.flag]) : row.required !== undefined)

  function gapOf(row: FormRow): Gap | undefined {
    if ((row.flag && !flagged(flags.value[row.flag])) || (row.shown && !row.shown(record))) return undefined
    if (row.check) return row.check(record)
    const { field, required: message, missing = description.missing ?? isEmpty } = row
    return message !== undefined && missing(record[field]) ? { field, message } : undefined
  }

  /** Returns the first validation error. */
  function gap(order: readonly (string | Check<R> | FormRow)[] = checks ?? rows): Gap | undefined {
    for (const check of order) {
      const row = typeof check === 'string' ? rows.find(({ field }) => field === check) : check
      const found = typeof row === 'function' ? row(record) : row && gapOf(row)
      if (found) return found
    }
    return undefined
  }

  /** Returns true when the checks pass; otherwise shows the first error's toast and scrolls to its row. `order` picks the checks, as for a draft. */
  function complete(order?: readonly (string | Check<R> | FormRow)[], message?: string): boolean {
    const found = gap(order)
    if (!found) return true
    show(message ?? found.message)
    reveal(screen, `[data-field="${found.field}"]`)
    return false
  }

  const checked = shallowRef<readonly FormRow[]>([])
  const complaint = (row: FormRow): string | undefined => (checked.value.includes(row) ? gapOf(row)?.message : undefined)

  /** Like `complete` with one toast for all errors; each failing row shows its own message until it is filled. */
  function completeTogether(some: readonly FormRow[], message: string): boolean {
    checked.value = some
    return complete(some, message)
  }

  function takeNames(stored: object): void {
    for (const [field, value] of Object.entries(stored)) if (field.endsWith('_name') && typeof value === 'string') names[field] = value
  }

  /** Takes the fields of this form from a stored record, as they came, null included; and the captions of its choices. */
  function fill(stored: object | null | undefined): void {
    Object.assign(record, Object.fromEntries(Object.entries(stored ?? {}).filter(([field]) => field in record)))
    takeNames(stored ?? {})
  }

  /** Puts a stored record in the place of the form's own: all its fields go back, and none of the start values. */
  function replaceRecord(stored: object): void {
    for (const field of Object.keys(record)) delete record[field]
    Object.assign(record, stored)
    takeNames(stored)
  }

  return { record, names, rows, flags, isMarked, complaint, gap, complete, completeTogether, fill, replaceRecord }
}

/** A form of any record, as the parts that draw it see it. */
export interface Form {
  record: FormRecord
  names: Record<string, string>
  rows: readonly FormRow[]
  isMarked: (row: FormRow) => boolean
  complaint: (row: FormRow) => string | undefined
}
