import type { FilterColumn } from '@/lists/filters'
import type { OwnershipTab } from '@/records/office/rights'

/** A list of the recruiters' office: job orders or candidates. */
export interface RecordList<Row extends { id: number }> {
  url: string
  /** The field that says whose records are asked for. */
  scope: 'status' | 'type'
  tabs: readonly { key: OwnershipTab; title: string }[]
  /** The screen of one record. */
  details: string
  /** Only what everybody may see is shared with people outside. */
  isPublic: (row: Row) => boolean
  /** What the card of a share says, opens and shows. */
  shared: { what: string; path: string; picture: (first: Row) => string | undefined }
}

/** `RecordSortFlag`: the order that is wanted has the flag 1. */
export const recordSorts: FilterColumn = {
  kind: 'sort',
  key: 'sort',
  title: '排序',
  options: [
    { id: 'createtime_asc-1', name: '创建时间正序' },
    { id: 'createtime_desc-1', name: '创建时间倒序' },
    { id: 'followup_time_asc-1', name: '跟进时间正序' },
    { id: 'followup_time_desc-1', name: '跟进时间倒序' },
  ],
}
