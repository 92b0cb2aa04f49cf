import type { PagedListState } from '@/lists/pagedList'
import { listen } from '@/platform/events'

/** The kinds of agents' records. Numbers of one kind say nothing of another. */
export type OfficeKind = 'listing' | 'client' | 'job' | 'resume' | 'worker' | 'housework' | 'cleaning' | 'moving' | 'recycling' | 'marriage' | 'install'
export interface ChangedRecord {
  of: OfficeKind
  id: number | string
}

declare module '@/platform/events' {
  interface AppEvents {
    /** A record was edited. */
    editInfo: ChangedRecord
    /** It has another state now. */
    editStatus: ChangedRecord & { status: number | string }
    /** It is gone. */
    del: ChangedRecord
  }
}

/** Keeps the loaded rows of an agent's list current while other screens change the records. */
export function followChanges<Row extends { id: number | string; status?: number | string }>(of: OfficeKind, list: PagedListState<Row>, load: (row: Row) => Promise<Row>): void {
  const find = (changed: ChangedRecord) => (changed.of === of ? list.list.find(({ id }) => String(id) === String(changed.id)) : undefined)
  const drop = (gone: Row | undefined) => gone && (list.list = list.list.filter(({ id }) => id !== gone.id))

  listen('editInfo', async (changed) => {
    const row = find(changed)
    if (!row) return
    const current = await load(row)
    // A draft that was completed belongs to another tab now.
    if (current.status !== undefined && String(current.status) !== String(row.status)) return void drop(row)
    list.list = list.list.map((other) => (other.id === row.id ? current : other))
  })
  listen('editStatus', (changed) => {
    const row = find(changed)
    if (row && String(row.status) !== String(changed.status)) drop(row)
  })
  listen('del', (changed) => drop(find(changed)))
}
