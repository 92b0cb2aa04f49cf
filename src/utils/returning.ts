import { onShow } from '@/platform/screens'

/** Like `onShow`, but not the first time. */
export function onReturn(handler: () => unknown): void {
  let first = true
  onShow(() => {
    if (!first) void handler()
    first = false
  })
}
