import { onUnmounted } from 'vue'
import { onForeground } from '@/platform/device'
import { onShow, useScreen } from '@/platform/screens'

/** Like `onShow`, but not the first time. */
export function onReturn(handler: () => unknown): void {
  const { screen } = useScreen()
  let first = screen.shown // a login may cover a screen before it is drawn
  onShow(() => {
    if (!first) void handler()
    first = false
  })
}

/** Runs when the app returns to the foreground while this screen is in front. */
export function onAppReturn(handler: () => unknown): void {
  const { screen } = useScreen()
  onUnmounted(onForeground(() => screen.shown && handler()))
}
