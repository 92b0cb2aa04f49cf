import { beCurrent } from '@/api/client'
import type { Endpoint } from '@/api/endpoints'
import { patiently, tell } from '@/api/request'
import { isEmpty, useForm } from '@/forms/form'
import type { Check, FormRecord, FormRow } from '@/forms/rows'
import { Failure } from '@/platform/failure'
import type { KeepingName } from '@/records/keepingKinds'
import { useLoaded } from '@/utils/loaded'
import { provideSkills, type SkillTree } from './skills'

/** The kinds that customers publish and consultants enter, each with the call that knows which fields have to be filled. */
const flagCalls = {
  cleaning: 'api/jz/jzcleaninfo_field_auth',
  job: 'api/jz/jzjob_field_auth',
  worker: 'api/jz/jzuser_field_auth',
  recycling: 'api/jz/jzrecovery_field_auth',
  moving: 'api/jz/jzmovehouse_field_auth',
} satisfies Partial<Record<KeepingName, Endpoint>>
export type FormKind = keyof typeof flagCalls

/** A form of the housekeeping line as data. The service decides which fields are required. */
export interface AskedForm<R extends FormRecord = FormRecord> {
  kind: FormKind
  /** The initial values of a new record. */
  record: R
  /** In the order of the screen. */
  sections: Record<string, readonly FormRow[]>
  /** The validation error of each field that the service may require, in the order of the checks. */
  prompts: Record<string, string>
  /** Tests whether a required value is missing; `isEmpty` by default. */
  missing?: (value: unknown) => boolean
  /** The marks of the company's rows come from a second request, without `is_auth`. */
  companyFlags?: boolean
  /** The options of the skill picker. */
  skillTree?: SkillTree
  /** An edit requests the tree once its record has loaded, instead of at the start or besides that. */
  skillsOnEdit?: 'afterRecord' | 'twice'
}

type Flags = Record<string, unknown>

interface Use<R extends FormRecord> {
  /** 0 on the customers' forms, 1 on the consultants'. */
  is_auth: 0 | 1
  /** Loads the record that is edited, and converts it to what the form holds. */
  stored?: { find: () => Promise<FormRecord | null>; convert: (found: FormRecord) => FormRecord }
  /** Whether the screen offers a field that has no row. */
  offers?: (field: string) => boolean
  before?: Check<R>[]
  after?: Check<R>[]
}

/**
 * The state of such a form. `loaded` holds the flags and the edited record: nothing can be saved without them.
 * A field that the screen doesn't offer is never required, or the form could not be saved at all.
 */
export function useAskedForm<R extends FormRecord>(
  description: AskedForm<R>,
  { is_auth, stored, offers, before = [], after = [] }: Use<R>,
) {
  const { kind, record, prompts, missing = isEmpty, skillTree, skillsOnEdit } = description
  const sections = Object.fromEntries(
    Object.entries(description.sections).map(([title, own]) => [title, own.map((row): FormRow => ({ flag: row.field, ...row }))]),
  )
  const rows = Object.values(sections).flat()
  const isFlagged = (field: string) => Number(form.flags.value[field]) === 1

  const asked = Object.entries(prompts).map(([field, message]): Check<R> => (values) => {
    const row = rows.find((row) => (row.fields ?? [row.field]).includes(field) && (!row.shown || row.shown(values)))
    return (row || offers?.(field)) && isFlagged(field) && missing(values[field]) ? { field: row?.field ?? field, message } : undefined
  })
  const form = useForm({ record, rows, checks: [...before, ...asked, ...rows.flatMap(({ check }) => check ?? []), ...after] })

  async function companyFlags(): Promise<Flags> {
    const all = await patiently(() => beCurrent<Flags | null>(flagCalls[kind]))
    return { shop_address: all?.shop_address, shop_name: all?.shop_name }
  }
  async function loadFlags(): Promise<void> {
    const [flags, company] = await Promise.all([
      beCurrent<Flags | null>(flagCalls[kind], { is_auth }),
      description.companyFlags && companyFlags().catch(tell), // the form works without these marks
    ])
    form.flags.value = { ...flags, ...company }
    // A range is marked when either end is required.
    for (const { flag = '' } of rows) if (flag.split('|').some(isFlagged)) form.flags.value[flag] = 1
  }

  const skills = skillTree && provideSkills(skillTree, { lazy: !!stored && skillsOnEdit === 'afterRecord' })

  const loaded = useLoaded(async (): Promise<FormRecord> => {
    const [found] = await Promise.all([stored?.find(), loadFlags()])
    if (!stored) return {}
    if (!found) throw new Failure('找不到这条信息')
    form.replaceRecord(stored.convert(found))
    if (skillsOnEdit) void skills?.reload()
    return found
  })

  return { form, sections, loaded, isFlagged }
}

/** These fields of a loaded record as numbers, as far as they have a value. */
export const asNumbers = (found: FormRecord, fields: readonly string[] = []): FormRecord =>
  Object.fromEntries(fields.filter((field) => !isEmpty(found[field])).map((field) => [field, Number(found[field])]))
