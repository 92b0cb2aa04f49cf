import { computed } from 'vue'
import { beCurrent } from '@/api/client'
import type { Endpoint, EndpointFor } from '@/api/endpoints'
import type { Fields } from '@/api/request'
import type { FormRecord } from '@/forms/rows'
import { useSubmit } from '@/forms/submit'
import { emit } from '@/platform/events'
import { ticked, type ToastManner } from '@/platform/notices'
import { useScreen } from '@/platform/screens'
import { keepingKinds } from '@/records/keepingKinds'
import { userRegion } from '@/utils/location'
import { joined } from '@/utils/text'
import { asNumbers, useAskedForm, type AskedForm } from './asked'

/** The form on which a consultant enters a record, as data. */
export interface Entry extends AskedForm {
  /** The endpoint of the stored record. */
  load: [url: EndpointFor<FormRecord | null>, fields?: Fields]
  add: Endpoint
  edit: Endpoint
  /** The fields of a loaded record that become numbers. */
  numbers?: string[]
  /** Fields that are null go back as null; otherwise they are left out. */
  keepsNulls?: boolean
  /** The `status` that a change sends, where it isn't the loaded one. */
  status?: (wasDraft: boolean) => { status: number | '' } | false
  /** The toasts for a draft and for a change. */
  done?: { draft?: string; edit?: string }
  /** The look of the toast for a change, where it has no tick and lets touches through. */
  changed?: ToastManner
}

const DRAFT = 5

export function useEntry(entry: Entry) {
  const { id } = useScreen().query
  const { kind, load } = entry

  /** Photos arrive as one text or as a list. */
  function convert(found: FormRecord): FormRecord {
    const photos = ['images', 'papers_images'].filter((field) => field in entry.record)
    return {
      ...found,
      ...asNumbers(found, entry.numbers),
      ...Object.fromEntries(photos.map((field) => [field, joined(',', ...[found[field]].flat())])),
    }
  }
  const find = () => beCurrent<FormRecord | null>(load[0], { id, ...load[1] })
  const { form, sections, loaded } = useAskedForm(entry, { is_auth: 1, stored: id ? { find, convert } : undefined })
  const { record } = form

  const here = userRegion()
  if (!id && here) for (const field of ['region', 'native_place']) if (field in entry.record) record[field] = here

  const isDraft = () => Number(loaded.data?.status) === DRAFT
  const offersDraft = computed(() => !id || isDraft())

  function body(draft: 0 | 1): FormRecord {
    const all = { ...record, ...(id && entry.status?.(isDraft())), ...('draft' in entry.record && { draft }), is_draft: draft }
    return entry.keepsNulls ? all : Object.fromEntries(Object.entries<unknown>(all).filter(([, value]) => value !== null))
  }

  /** Each button has its own window against double taps; the lock holds for both. */
  const buttons = [useSubmit(), useSubmit()] as const
  const busy = computed(() => buttons.some((button) => button.busy.value))
  async function save(draft: 0 | 1): Promise<void> {
    if (busy.value) return
    await buttons[draft].submit({
      adds: !id,
      window: 2000,
      check: () => draft === 1 || form.complete(),
      mask: '提交中',
      send: () => beCurrent(id ? entry.edit : entry.add, body(draft)),
      done: id ? (entry.done?.edit ?? '修改成功') : draft ? (entry.done?.draft ?? '存草稿箱成功') : '发布成功',
      toast: (id && entry.changed) || { ...ticked, blocks: true },
      after: () => id && emit('editInfo', { kind, id }),
      leavesAfter: 2000,
    })
  }

  return { name: keepingKinds[kind].name, action: id ? '修改' : '发布', form, sections, loaded, offersDraft, busy, save }
}
