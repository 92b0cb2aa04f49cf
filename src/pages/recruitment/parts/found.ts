import { Failure } from '@/platform/failure'
import { show } from '@/platform/notices'

/** Returns the record of a reply. The service answers null for one that doesn't exist: that is a toast and a failed load. */
export function found<Row>(record: Row | null | undefined): Row {
  if (record) return record
  show('找不到记录')
  throw new Failure('找不到记录')
}
