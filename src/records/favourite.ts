import { ref } from 'vue'
import { api } from '@/api/client'
import type { IndustryId } from '@/api/types'

/** What a record tells of the user's favourite. */
export interface Kept {
  id: number
  is_collection: number
  /** The id of the favourite, by which it is dropped. */
  collection?: number | string
}

interface Shown<Row> {
  data: Row | undefined
  failure: string
  reload: () => Promise<void>
}

/**
 * Keeps a record of the screen as a favourite, or drops it. Locked until the record has been loaded
 * again: only that tells the id of a new favourite.
 */
export function useFavourite<Row extends Kept>(shown: Shown<Row>, industry_id: IndustryId, type?: number) {
  const busy = ref(false)
  let current = true

  async function toggle(): Promise<void> {
    const row = shown.data
    if (busy.value || !row) return
    busy.value = true
    try {
      if (current) {
        const kept = Number(row.is_collection) === 1
        if (kept) await api.del_collection({ id_arr: String(row.collection) })
        else await api.add_collection({ industry_id, detail_id: row.id, type })
        shown.data = { ...row, is_collection: kept ? 0 : 1 }
      }
      await shown.reload()
      current = !shown.failure
    } finally {
      busy.value = false
    }
  }
  return { busy, toggle }
}
