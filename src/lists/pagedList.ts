import { shallowReactive } from 'vue'
import { beCurrent } from '@/api/client'
import type { Endpoint } from '@/api/endpoints'
import type { Fields } from '@/api/request'
import type { PagedList } from '@/api/types'
import { show } from '@/platform/notices'
import { onPullDown, onReachBottom } from '@/platform/screens'

export interface PagedListOptions {
  pageNum?: number
  /** Whether more rows follow; the service's page numbers tell, unless a list knows better. */
  hasMore?: (reply: PagedList<unknown>, loaded: number) => boolean
  /** Finds the page in replies that wrap it. */
  pageOf?: (reply: never) => PagedList<unknown>
  /** Only this list pages on when several stand on one screen. */
  active?: () => boolean
}

const morePages = ({ last_page, current_page }: PagedList<unknown>) => Number(last_page) > Number(current_page)
/** For endpoints that tell only how many rows there are. */
export const untilTotal = ({ total }: PagedList<unknown>, loaded: number): boolean => loaded < Number(total)

/** One list of the service, page by page. Nothing is asked for before `getDataList`. */
export function createPagedList<Row>(
  url: Endpoint,
  dataForm: Fields = {},
  { pageNum = 10, hasMore = morePages, pageOf }: PagedListOptions = {},
) {
  /** Replies to a query before the last restart are dropped. */
  let restarts = 0
  let asking = false

  const state = shallowReactive({
    /** The endpoint; set it and restart to show other rows. */
    url,
    /** The query. Every field goes into every request. */
    dataForm: { keyword: '', ...dataForm } as Fields,
    list: [] as Row[],
    total: 0,
    page: 1,
    /** "loading": more pages follow. "nomore": the list is complete. */
    status: 'loadmore' as 'loadmore' | 'loading' | 'nomore',
    /** Waiting for rows. True from the start, so that a new screen shows its placeholders. */
    isRequest: true,
    /** Why the last page did not come; `query` asks for it again. */
    failure: '',
    query,
    getDataList,
    refresh,
  })

  async function ask(page: number, size: number) {
    const answer = await beCurrent<PagedList<Row>>(state.url, { ...state.dataForm, page, pageNum: size })
    const reply = pageOf ? (pageOf(answer as never) as PagedList<Row>) : answer
    return { reply, rows: reply?.data ?? [] }
  }

  /** Fetches the next page; true when rows were added. */
  async function query(): Promise<boolean> {
    if (asking || state.status === 'nomore' || !state.url) return false
    const mine = restarts
    asking = true
    state.isRequest = true
    state.failure = ''
    try {
      const { reply, rows } = await ask(state.page, pageNum)
      if (mine !== restarts) return false
      state.list = state.page === 1 ? rows : [...state.list, ...rows]
      state.total = Number(reply?.total ?? state.list.length)
      const more = reply && rows.length > 0 && hasMore(reply, state.list.length)
      state.status = more ? 'loading' : 'nomore'
      if (more) state.page++
      return rows.length > 0
    } catch (cause) {
      if (mine === restarts) state.failure = cause instanceof Error ? cause.message : String(cause)
      return false
    } finally {
      if (mine === restarts) {
        asking = false
        state.isRequest = false
      }
    }
  }

  /** Starts again from page 1, with these fields changed; the two texts announce the total between them. */
  async function getDataList(changed: Fields = {}, prefix = '', suffix = ''): Promise<void> {
    const mine = ++restarts
    asking = false
    Object.assign(state, { dataForm: { ...state.dataForm, ...changed }, status: 'loadmore', page: 1, list: [] })
    await query()
    if (mine === restarts && !state.failure && prefix && suffix) show(prefix + state.total + suffix, 1500)
  }

  /** Asks anew for what is loaded, such as after a record was changed. The rows stay, and with them the place in the list, until the new ones are there. */
  async function refresh(): Promise<void> {
    if (!state.list.length || state.failure) return getDataList()
    const mine = ++restarts
    asking = true
    state.isRequest = false
    try {
      const { reply, rows } = await ask(1, Math.ceil(state.list.length / pageNum) * pageNum)
      if (mine !== restarts) return
      const more = rows.length > 0 && hasMore(reply, rows.length)
      Object.assign(state, {
        list: rows,
        total: Number(reply?.total ?? rows.length),
        status: more ? 'loading' : 'nomore',
        page: Math.floor(rows.length / pageNum) + 1,
      })
    } finally {
      if (mine === restarts) asking = false
    }
  }

  return state
}

export type PagedListState<Row> = ReturnType<typeof createPagedList<Row>>

/** A paged list that follows its screen: the bottom brings the next page, a pull starts again. */
export function usePagedList<Row>(url: Endpoint, dataForm?: Fields, options: PagedListOptions = {}): PagedListState<Row> {
  const list = createPagedList<Row>(url, dataForm, options)
  const active = options.active ?? (() => true)
  onReachBottom(() => active() && !list.failure && list.query())
  onPullDown(() => active() && list.getDataList())
  return list
}
