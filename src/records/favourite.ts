import { ref } from 'vue'
import { api } from '@/api/client'
import type { IndustryId } from '@/api/types'

/** A record that the user can add to the favourites. */
export interface Favourite {
  id: number
  is_collection: number
  /** The id of the favourite, by which it is removed. */
  collection?: number | string
}

interface Shown<Row> {
  data: Row | undefined
  failure: string
  reload: () => Promise<void>
}

/**
 * Adds the record of a screen to the favourites, or removes it. Locked until the record has been loaded
 * again: only that tells the id of a new favourite.
 */
export function useFavourite<Row extends Favourite>(shown: Shown<Row>, industry_id: IndustryId, type?: number) {
  const busy = ref(false)
  let current = true

  async function toggle(): Promise<void> {
    const row = shown.data
    if (busy.value || !row) return
    busy.value = true
    try {
      if (current) {
        const favourite = Number(row.is_collection) === 1
        if (favourite) await api.del_collection({ id_arr: String(row.collection) })
        else await api.add_collection({ industry_id, detail_id: row.id, type })
        shown.data = { ...row, is_collection: favourite ? 0 : 1 }
      }
      await shown.reload()
      current = !shown.failure
    } finally {
      busy.value = false
    }
  }
  return { busy, toggle }
}
