import { watch } from 'vue'
import { goHome, onShow, stackDepth, useScreen } from '@/platform/screens'
import { useLoaded } from '@/utils/loaded'
import { refreshMemberships } from '@/utils/login'
import { onReturn } from '@/utils/returning'

/** Reloads the agent's memberships; after a failure the rights stay as they are. */
export const checkManager = (): void => void refreshMemberships().catch(() => undefined)

/** The record of an agent's screen, with the agent's rights. Screens above it change it, so it loads again on every showing. */
export function useOfficeRecord<Row>(load: () => Promise<Row>) {
  const record = useLoaded(load)
  onShow(checkManager)
  onReturn(record.reload)
  return record
}

/** Closes the screen shortly after the service has said that its record no longer exists. */
export function useLeaveWhenGone(record: { failure: string }): void {
  const { later, leave } = useScreen()
  watch(
    () => record.failure,
    (failure) => /找不到记录|没有找到记录/.test(failure) && later(() => (stackDepth() > 1 ? leave() : goHome()), 1500),
  )
}
