import { onShow } from '@/platform/screens'

/** Runs each time the user is back on this screen, where something may have changed meanwhile. */
export function onReturn(handler: () => unknown): void {
  let first = true
  onShow(() => {
    if (!first) void handler()
    first = false
  })
}
