import { provide, type InjectionKey } from 'vue'
import { api, beCurrent } from '@/api/client'
import type { Endpoint } from '@/api/endpoints'
import { isEmptyOrZero, useForm } from '@/forms/form'
import { atMost, type FormRecord, type FormRow } from '@/forms/rows'
import { useSubmit } from '@/forms/submit'
import { emit } from '@/platform/events'
import { useScreen } from '@/platform/screens'
import { existing, useLoaded } from '@/utils/loaded'
import { listOf } from '@/utils/text'
import { ListingStatus, type BrokerListingRow } from '../listings'
import type { Owner } from './owners'

/** The body of the request: the fields of every form, and those of the property type. */
export type EntryRecord = FormRecord & {
  type: number
  house_type_id?: number | string
  region: string
  owner: Owner[]
  /** The stored listing, while it is edited. */
  id?: number
}

/** The description of one entry form. */
export interface Entry {
  /** In the bar, behind 新增 or 编辑. */
  what: string
  /** For a form of several property types: their ids by the query's `name`. */
  types?: Record<string, number>
  /** Stands in the title where no name is given. */
  unnamed?: string
  add: Endpoint
  /** The request body with its start values; some fields have no row. */
  record: EntryRecord
  /** In the order of the screen, which is also the order of the checks. */
  sections: Record<string, readonly FormRow[]>
  /** The body of the request for the required-field flags; `{ type: 1 }` by default. */
  flagsOf?: { type?: number }
  /** Asked before anything is sent, drafts included. Only such a form masks its request. */
  question?: string
  /** The broker's region is requested for an edit too, though it changes nothing there. */
  alwaysAsksRegion?: boolean
  /** The broker's region is not requested: the form's region comes with the chosen place. */
  regionless?: boolean
}

export const confirmation = '确认此次操作?'

const limited = ({ sections, ...entry }: Entry): Entry => ({
  ...entry,
  sections: Object.fromEntries(Object.entries(sections).map(([heading, rows]) => [heading, atMost(30, rows)])),
})
/** Adds what all sale forms share. */
export const saleEntry = (own: Omit<Entry, 'add'>): Entry => limited({ add: 'api/fwfwagent/add_selling_house_agent', ...own })
/** Adds what all rental forms share. */
export const rentalEntry = (own: Omit<Entry, 'add'>): Entry =>
  limited({ add: 'api/fwfwagent/add_rent_house_agent', question: confirmation, alwaysAsksRegion: true, ...own })

/** A stored listing, with most of what only its company knows in `detail`. */
interface StoredListing {
  id: number
  status?: number | string | null
  type: number
  position?: string
  detail?: object | null
}

declare module '@/api/endpoints' {
  interface Replies {
    'api/fwfwagent/get_house_message_agent': (StoredListing & BrokerListingRow) | null
  }
}

/** The loading state of a form's required-field flags, for its rows: what failed with the flags is asked for again with them. */
export const entryFlags: InjectionKey<{ data: unknown }> = Symbol('entryFlags')

/** The form on which a broker enters a listing, completes a draft or changes what is stored. */
export function useEntry(entry: Entry) {
  const { query, setTitle } = useScreen()
  const form = useForm({ record: entry.record, rows: Object.values(entry.sections).flat(), missing: isEmptyOrZero })
  const { record } = form

  const name = entry.types && (query.name ?? entry.unnamed)
  const title = `${query.id ? '编辑' : '新增'}${entry.what}${name ?? ''}`
  setTitle(title)

  const flags = useLoaded(loadFlags)
  provide(entryFlags, flags)
  const ownRegion = useLoaded(loadRegion)
  function retry(): void {
    void flags.reload()
    if (ownRegion.failure) void ownRegion.reload()
  }
  const stored = query.id ? useLoaded(load) : undefined
  if (entry.types) record.house_type_id = entry.types[query.name ?? ''] ?? record.house_type_id

  async function loadFlags(): Promise<object> {
    return (form.flags.value = (await beCurrent('api/fwfwagent/getValidataAuthFw', entry.flagsOf ?? { type: 1 })) ?? {})
  }
  async function loadRegion(): Promise<void> {
    if (entry.regionless || (query.id && !entry.alwaysAsksRegion)) return
    const own = await api.house.obtainUserAddress()
    if (!query.id) record.region ||= own ?? '' // the user may have chosen one meanwhile
  }
  async function load(): Promise<StoredListing> {
    const listing = existing(await beCurrent('api/fwfwagent/get_house_message_agent', { house_id: query.id }))
    form.fill(listing)
    form.fill(listing.detail ?? {})
    const { id, type, position } = listing
    Object.assign(record, { id, type, ...('position' in record && { position }) })
    if (!listOf(record.owner).length) record.owner = [{ name: '', phone: '' }]
    return listing
  }

  const offersDraft = !stored || !!query.draft
  const isPublished = () => stored !== undefined && Number(stored.data?.status) !== ListingStatus.draft

  const { busy, submit } = useSubmit()
  const save = (draft: 0 | 1) =>
    submit({
      adds: !stored,
      window: 2000,
      check: () => form.complete(draft ? ['owner'] : undefined),
      // A stray tap on the bar must not turn a published listing into a draft.
      question: entry.question ?? (draft && (!offersDraft || isPublished()) ? confirmation : undefined),
      mask: entry.question && '提交中',
      send: () =>
        beCurrent(stored ? 'api/fwfwagent/house_edit_agent' : entry.add, { ...record, owner: JSON.stringify(record.owner), draft }),
      done: draft ? '已存草稿' : stored ? '修改成功' : '保存成功',
      after: () => record.id && emit('editInfo', { kind: 'listing', id: record.id }),
      leavesAfter: 1000,
      leaves: stored && query.draft ? 2 : 1,
    })

  return { title, form, flags, retry, stored, busy, save, offersDraft }
}
