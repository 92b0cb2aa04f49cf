import { ref } from 'vue'
import { beCurrent } from '@/api/client'
import type { Endpoint } from '@/api/endpoints'
import type { Fields } from '@/api/request'
import type { FormRecord } from '@/forms/rows'
import { useSubmit } from '@/forms/submit'
import { Failure } from '@/platform/failure'
import { useScreen } from '@/platform/screens'
import { useLoaded } from '@/utils/loaded'
import { userRegion } from '@/utils/location'
import { keepingKinds } from '@/records/keepingKinds'
import { side, useAskedForm, type AskedForm } from './asked'

/** The form on which a consultant enters a record, as data. */
export interface Entry extends AskedForm {
  /** Where a stored record comes from. */
  load: [url: Endpoint, fields?: Fields]
  add: Endpoint
  edit: Endpoint
  /** What every change says besides the record. */
  changed?: FormRecord
  /** Said after a draft and after a change. */
  done?: { draft?: string; edit?: string }
}

/** A draft lies among the consultants' records until it is published. */
const draftStatus = 5

export function useEntry(entry: Entry) {
  const { query, later, leave } = useScreen()
  const { name } = keepingKinds[entry.kind]
  const { form, adopt, sections } = useAskedForm(entry, side.consultant)
  const { record } = form

  const stored = query.id ? useLoaded(load) : undefined
  const offersDraft = ref(!stored)
  if (!stored)
    for (const field of ['region', 'native_place']) if (form.rows.some((row) => row.field === field)) record[field] = userRegion()

  async function load(): Promise<object> {
    const [url, fields] = entry.load
    const found = await beCurrent<{ status: number } | null>(url, { id: query.id, ...fields })
    if (!found) throw new Failure('找不到这条信息')
    adopt(found)
    offersDraft.value = Number(found.status) === draftStatus
    return found
  }

  const { busy, submit } = useSubmit()
  const save = (draft: 0 | 1) =>
    submit({
      check: () => draft === 1 || form.complete(),
      mask: '提交中',
      send: () =>
        beCurrent(stored ? entry.edit : entry.add, {
          ...record,
          ...(stored && entry.changed),
          ...('draft' in record && { draft }),
          is_draft: draft,
        }),
      done: stored ? (entry.done?.edit ?? '修改成功') : draft ? (entry.done?.draft ?? '存草稿箱成功') : '发布成功',
      after: () => later(leave, 2000),
    })

  return { name, form, sections, stored, offersDraft, busy, save }
}
