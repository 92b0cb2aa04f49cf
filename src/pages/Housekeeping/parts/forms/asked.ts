import { beCurrent } from '@/api/client'
import type { Endpoint } from '@/api/endpoints'
import { useForm } from '@/forms/form'
import type { Check, FormRecord, FormRow } from '@/forms/rows'
import type { KeepingName } from '@/records/keepingKinds'

/** The kinds that customers publish and consultants enter, each with the call that knows which fields have to be filled. */
const flagCalls = {
  cleaning: 'api/jz/jzcleaninfo_field_auth',
  job: 'api/jz/jzjob_field_auth',
  worker: 'api/jz/jzuser_field_auth',
  recycling: 'api/jz/jzrecovery_field_auth',
  moving: 'api/jz/jzmovehouse_field_auth',
} satisfies Partial<Record<KeepingName, Endpoint>>
export type FormKind = keyof typeof flagCalls

/** A form of the housekeeping line as data. Which fields it asks for is up to the service. */
export interface AskedForm<R extends FormRecord = FormRecord> {
  kind: FormKind
  /** What a new record starts with, under the wire's names. */
  record: R
  /** In the order of the screen. */
  sections: Record<string, readonly FormRow[]>
  /** What is said when a field that the service asks for is empty, in the order in which the user is led through them. */
  prompts: Record<string, string>
}

export const side = { customer: 0, consultant: 1 } as const

/** The state of such a form. What it doesn't show can't be missing, whatever the service asks for. */
export function useAskedForm<R extends FormRecord>(
  { kind, record, sections, prompts }: AskedForm<R>,
  is_auth: (typeof side)[keyof typeof side],
  { before = [], after = [] }: { before?: Check<R>[]; after?: Check<R>[] } = {},
) {
  const drawn = Object.fromEntries(
    Object.entries(sections).map(([title, own]) => [title, own.map((row): FormRow => ({ flag: row.field, ...row }))]),
  )
  const rows = Object.values(drawn).flat()
  const asked = Object.entries(prompts).map(([field, message]): Check<R> => (values) => {
    const row = rows.find((row) => (row.fields ?? [row.field]).includes(field) && (!row.shown || row.shown(values)))
    return row && Number(form.flags.value[field]) === 1 && (values[field] ?? '') === '' ? { field: row.field, message } : undefined
  })
  /** A lowest wage above the highest suits nobody. */
  const bounds = rows
    .filter(({ field }) => field.endsWith('_min'))
    .map((low): Check<R> => {
      const high = rows.find(({ field }) => field === low.field.replace('_min', '_max'))!
      return (values) =>
        Number(values[low.field]) > Number(values[high.field] || Infinity)
          ? { field: low.field, message: `${low.label}不能大于${high.label}` }
          : undefined
    })
  const form = useForm({ record, rows, checks: [...before, ...asked, ...bounds, ...after] })
  void beCurrent<Record<string, unknown> | null>(flagCalls[kind], { is_auth }).then((flags) => (form.flags.value = flags ?? {}))

  /** Takes over a stored record whole, in the types that the form starts with. The service wants all of it back. */
  function adopt(stored: object): void {
    for (const [field, value] of Object.entries(stored)) {
      const start = record[field]
      if (value === null) continue
      ;(form.record as FormRecord)[field] =
        Array.isArray(value) && start !== undefined
          ? value.join(field === 'region' ? '/' : ',')
          : typeof start === 'number'
            ? Number(value)
            : typeof start === 'string' && typeof value === 'number'
              ? String(value)
              : (value as unknown)
    }
  }

  return { form, adopt, sections: drawn }
}
