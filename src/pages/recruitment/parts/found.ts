import { show } from '@/platform/notices'
import { existing } from '@/utils/loaded'

/** Returns the record of a reply. The service answers null for one that doesn't exist: that is a toast and a failed load. */
export function found<Row>(record: Row | null | undefined): Row {
  if (!record) show('找不到记录')
  return existing(record)
}
