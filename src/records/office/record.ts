import { onShow } from '@/platform/screens'
import { useLoaded } from '@/utils/loaded'
import { refreshMemberships } from '@/utils/login'

/** The record of an agent's screen, with the agent's rights. Screens above it change it, so it loads again on every showing. */
export function useOfficeRecord<Row>(load: () => Promise<Row>) {
  const record = useLoaded(load)
  let first = true
  onShow(() => {
    void refreshMemberships().catch(() => undefined) // without an answer the rights stay as they are
    if (!first) void record.reload()
    first = false
  })
  return record
}
