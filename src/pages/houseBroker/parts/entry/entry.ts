import { api, beCurrent } from '@/api/client'
import type { Endpoint } from '@/api/endpoints'
import { useForm } from '@/forms/form'
import type { FormRecord, FormRow } from '@/forms/rows'
import { useSubmit } from '@/forms/submit'
import { useScreen } from '@/platform/screens'
import { useLoaded } from '@/utils/loaded'
import type { Owner } from './owners'

/** What is sent: the fields that every form works with, and those of the property type. */
export type EntryRecord = FormRecord & {
  type: number
  house_type_id: number | string
  region: string
  owner: Owner[]
  /** The stored listing, while it is edited. */
  id?: number
}

/** An entry form as data: everything that one of them has for itself. */
export interface Entry {
  /** In the bar, behind 新增 or 编辑. */
  what: string
  /** Where the form serves several property types: their names, by which it is told which. */
  types?: Record<string, number>
  add: Endpoint
  /** What is sent, whole. More travels than is shown. */
  record: EntryRecord
  /** In the order of the screen, which is also the order of the checks. */
  sections: Record<string, readonly FormRow[]>
  /** Whose required fields the service is asked for; those of sales and rentals unless the form says otherwise. */
  flagsOf?: { type?: number }
  /** Asked before anything is sent, drafts included. */
  question?: string
}

/** `get_house_message_agent`: a listing, with most of what only its company knows in `detail`. */
interface StoredListing {
  id: number
  type: number
  position?: string
  detail?: object | null
}

/** The form on which a broker enters a listing, completes a draft or changes what is stored. */
export function useEntry(entry: Entry) {
  const { query, setTitle, later, leave } = useScreen()
  const form = useForm({ record: entry.record, rows: Object.values(entry.sections).flat() })
  const { record } = form

  const name = entry.types && (query.name ?? Object.keys(entry.types)[0]!)
  const title = `${query.id ? '编辑' : '新增'}${entry.what}${name ?? ''}`
  setTitle(title)

  void beCurrent<Record<string, unknown> | null>('api/fwfwagent/getValidataAuthFw', entry.flagsOf ?? { type: 1 }).then(
    (flags) => (form.flags.value = flags ?? {}),
  )

  const stored = query.id ? useLoaded(load) : undefined
  if (!stored) {
    record.house_type_id = entry.types?.[name!] ?? record.house_type_id
    void api.house.obtainUserAddress<string | null>().then((region) => (record.region ||= region ?? ''))
  }

  async function load(): Promise<StoredListing> {
    const listing = await beCurrent<StoredListing>('api/fwfwagent/get_house_message_agent', { house_id: query.id })
    form.fill(listing)
    form.fill(listing.detail ?? {})
    const { id, type, position } = listing
    Object.assign(record, { id, type, ...('position' in record && { position }) })
    if (!record.owner?.length) record.owner = [{ name: '', phone: '' }]
    return listing
  }

  const { busy, submit } = useSubmit()
  const save = (draft: 0 | 1) =>
    submit({
      check: () => form.complete(draft ? ['owner'] : undefined),
      question: entry.question,
      mask: '提交中',
      send: () =>
        beCurrent(stored ? 'api/fwfwagent/house_edit_agent' : entry.add, { ...record, owner: JSON.stringify(record.owner), draft }),
      done: draft ? '已存草稿' : stored ? '修改成功' : '保存成功',
      after: () => later(() => leave(query.draft ? 2 : 1), 1000),
    })

  /** A listing that is no draft becomes one only by the smaller button in the bar. */
  const offersDraft = !stored || !!query.draft

  return { title, form, stored, busy, save, offersDraft }
}
