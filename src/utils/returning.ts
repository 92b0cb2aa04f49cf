import { onUnmounted, watch } from 'vue'
import { onForeground } from '@/platform/device'
import { onShow, useScreen } from '@/platform/screens'
import { store } from '@/store/session'

/** Like `onShow`, but not the first time. */
export function onReturn(handler: () => unknown): void {
  const { screen } = useScreen()
  let first = screen.shown // a login may cover a screen before it is drawn
  onShow(() => {
    if (!first) void handler()
    first = false
  })
}

/** Runs when a form that was opened here has saved something, once this screen is in front; unless what it loads by itself has cleared the mark. */
export function onOutdated(handler: () => unknown): void {
  const { screen } = useScreen()
  watch(
    () => screen.shown && screen.outdated,
    (outdated) => outdated && void handler(),
  )
}

/** Runs when a visitor has logged in and is back on this screen. */
export function onLogin(handler: () => unknown): void {
  const { screen } = useScreen()
  let seenBy = store.user?.uid
  watch(
    () => screen.shown && store.user?.uid,
    (user) => {
      if (!user) return
      if (seenBy === undefined) void handler()
      seenBy = user
    },
  )
}

/** Runs when the app returns to the foreground while this screen is in front. */
export function onAppReturn(handler: () => unknown): void {
  const { screen } = useScreen()
  onUnmounted(onForeground(() => screen.shown && handler()))
}
