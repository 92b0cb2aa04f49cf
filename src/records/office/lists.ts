import { shallowReactive } from 'vue'
import type { Fields } from '@/api/request'
import type { Choice, FilterColumn } from '@/lists/filters'
import type { ListEndpoint, PagedListState } from '@/lists/pagedList'
import { useSelection } from '@/lists/selection'
import type { QueryInput } from '@/platform/addresses'
import type { Route } from '@/routes'
import type { Share } from '@/utils/share'
import type { OwnershipTab } from './rights'

/** The agents' list of one kind of record. */
export interface RecordList<Row extends { id: number }> {
  url: ListEndpoint<Row>
  /** The field that says whose records are asked for. */
  scope: 'status' | 'type'
  tabs: readonly { key: OwnershipTab; title: string }[]
  /** The screen of one record. */
  details: Route
  /** The query that passes that screen the tab of the list; `type` by default. */
  opened?: (tab: OwnershipTab) => QueryInput
  /** Only what everybody may see is shared with people outside. */
  isPublic: (row: Row) => boolean
  /** The title, target and picture of a share card. */
  shared: {
    what: string
    path: string
    picture: (first: Row) => string | undefined
    /** Said of a share of nothing. */
    nothing?: string
    /** The screen's own share record, where the card is to become that. */
    storedIn?: Share
  }
}

/** The state of the view: the tab and the filters. */
export interface OfficeView {
  tab: OwnershipTab
  choice: Choice
}

/**
 * The state of an agents' list: its view and the rows marked for a share. `query` turns the view into the
 * request's fields. Nothing is sent before the first `load`, and what a return does is up to the screen.
 */
export function useOfficeList<Row extends { id: number }>(
  { isPublic }: Pick<RecordList<Row>, 'isPublic'>,
  list: PagedListState<Row>,
  start: OfficeView,
  query: (view: OfficeView) => Fields,
) {
  const office = shallowReactive({
    ...start,
    list,
    selection: useSelection(list, isPublic),
    /** Changes the choice without a request. */
    setChoice(choice: Choice): void {
      office.choice = choice
    },
    /** Starts again from page 1, with these parts of the view changed. */
    load(changes: Partial<OfficeView> = {}): Promise<boolean> {
      Object.assign(office, changes)
      return list.getDataList(query(office))
    },
  })
  return office
}

export type OfficeListState<Row extends { id: number }> = ReturnType<typeof useOfficeList<Row>>

/** The chosen order is sent as a flag of 1. Lines call their history 跟进 or 推荐, and its time by a name of their own. */
export const recordSorts = (word = '跟进', time = 'followup_time'): FilterColumn & { kind: 'sort' } => ({
  kind: 'sort',
  any: '不限',
  key: 'sort',
  title: '排序',
  options: [
    { id: 'createtime_asc-1', name: '创建时间正序' },
    { id: 'createtime_desc-1', name: '创建时间倒序' },
    { id: `${time}_asc-1`, name: `${word}时间正序` },
    { id: `${time}_desc-1`, name: `${word}时间倒序` },
  ],
})
