import { shallowReactive } from 'vue'
import { api } from '@/api/client'
import { patiently, type Fields } from '@/api/request'
import type { PagedList } from '@/api/types'
import { listOf } from '@/utils/text'
import type { ListingRow, Text } from '../../parts/listings'

interface CommunityListings {
  id?: number | null
  name?: Text
  price?: Text
  rent?: Text
  house?: Pick<PagedList<ListingRow>, 'data' | 'total' | 'last_page'> | null
}

export const listingsAt = (query: Fields) => patiently(() => api.house.map_find_house_get_message<CommunityListings | null>(query))

/** The listings in the drawer of a map. Replies that arrive after it was closed or opened anew are dropped. */
export function useDrawer() {
  let opened = 0
  let paging = false

  const state = shallowReactive({
    shown: false,
    /** The reply for a community; undefined while the drawer lists a whole region. */
    community: undefined as CommunityListings | undefined,
    /** The request of the last page that came. */
    query: {} as Fields,
    rows: [] as ListingRow[],
    openRegion,
    openCommunity,
    nextPage,
    close,
  })

  function close(): number {
    state.shown = paging = false
    return ++opened
  }

  /** One page without a header. */
  async function openRegion(query: Fields): Promise<void> {
    const mine = close()
    const rows = (await listingsAt(query))?.house?.data
    if (mine === opened && rows) Object.assign(state, { community: undefined, query, rows: listOf(rows), shown: true })
  }

  async function openCommunity(fields: Fields): Promise<void> {
    const mine = close()
    const query = { ...fields, pagenum: 10, page: 1 }
    const community = (await listingsAt(query)) ?? {}
    if (mine === opened) Object.assign(state, { community, query, rows: listOf(community.house?.data), shown: true })
  }

  async function nextPage(): Promise<void> {
    const mine = opened
    const page = Number(state.query.page) + 1
    if (paging || !(page <= Number(state.community?.house?.last_page))) return
    paging = true
    try {
      const query = { ...state.query, page }
      const rows = listOf((await listingsAt(query))?.house?.data)
      // One published meanwhile has moved the others on to the next page.
      const isNew = ({ id }: ListingRow) => !state.rows.some((listed) => listed.id === id)
      if (mine === opened) Object.assign(state, { query, rows: [...state.rows, ...rows.filter(isNew)] })
    } finally {
      if (mine === opened) paging = false
    }
  }

  return state
}
export type Drawer = ReturnType<typeof useDrawer>
