import { shallowReactive } from 'vue'
import { api } from '@/api/client'
import type { Fields } from '@/api/request'
import type { PagedList } from '@/api/types'
import type { ListingRow } from '../../parts/listings'

/** `MapCommunityListings`; without `id` and `name` when the listings are not those of one community. */
interface Reply {
  id?: number
  name?: string
  /** Where it lies, as it was asked for. */
  region?: string
  price?: string
  rent?: string
  house?: PagedList<ListingRow>
}

/** The listings in the drawer of the map, page by page. */
export function useDrawer() {
  let asked = 0
  let busy = false
  let fields: Fields = {}

  const state = shallowReactive({
    shown: false,
    about: {} as Reply,
    rows: [] as ListingRow[],
    page: 1,
    open,
    next,
    close: () => void (asked++, (state.shown = false)),
  })

  /** Opens when the listings are there; a refused request leaves the drawer closed. */
  async function open(query: Fields): Promise<void> {
    const mine = ++asked
    busy = false
    state.shown = false
    const about = await api.house.map_find_house_get_message<Reply>(query)
    if (mine !== asked || !about?.house) return
    fields = query
    Object.assign(state, { about: { ...about, region: String(query.region ?? '') }, rows: about.house.data ?? [], page: 1, shown: true })
  }

  async function next(): Promise<void> {
    if (busy || state.page >= Number(state.about.house?.last_page ?? 0)) return
    const mine = asked
    busy = true
    try {
      const { house } = await api.house.map_find_house_get_message<Reply>({ ...fields, page: state.page + 1 })
      if (mine === asked) Object.assign(state, { rows: [...state.rows, ...(house?.data ?? [])], page: state.page + 1 })
    } finally {
      if (mine === asked) busy = false
    }
  }
  return state
}
export type Drawer = ReturnType<typeof useDrawer>
