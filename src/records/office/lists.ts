import type { Endpoint } from '@/api/endpoints'
import type { FilterColumn } from '@/lists/filters'
import type { QueryInput } from '@/platform/screens'
import type { Route } from '@/routes'
import type { OwnershipTab } from './rights'

/** The agents' list of one kind of record. */
export interface RecordList<Row extends { id: number }> {
  url: Endpoint
  /** The field that says whose records are asked for. */
  scope: 'status' | 'type'
  tabs: readonly { key: OwnershipTab; title: string }[]
  /** The screen of one record. */
  details: Route
  /** How that screen is told the tab under which the record was opened; by `type`, unless the line says otherwise. */
  opened?: (tab: OwnershipTab) => QueryInput
  /** Only what everybody may see is shared with people outside. */
  isPublic: (row: Row) => boolean
  /** What the card of a share says, opens and shows. */
  shared: { what: string; path: string; picture: (first: Row) => string | undefined; /** Said of a share of nothing. */ nothing?: string }
}

/** The region column as the agents' lists have it. */
export const officeRegion = (title = '城市', key = 'region'): FilterColumn => ({
  kind: 'region',
  key,
  title,
  whole: ['全部', '全省', '全市'],
})

/** `RecordSortFlag`: the order that is wanted has the flag 1. Lines call their history 跟进 or 推荐, and its time by a name of their own. */
export const recordSorts = (word = '跟进', time = 'followup_time'): FilterColumn => ({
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
