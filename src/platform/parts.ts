import { Failure } from './failure'
import { liveScreens } from './screens'

let broken = false

/**
 * Loads a part of the app that its start left out. A browser never asks again for a part that once
 * failed, so without a network none is asked for. Where one failed all the same, or a newer app has
 * taken its place, the next try starts the app afresh at the same screen, unless that would lose
 * what was typed.
 */
export async function loadPart<T>(load: () => Promise<T>): Promise<T> {
  if (navigator.onLine) {
    try {
      return await load()
    } catch (cause) {
      console.error(cause)
      if (broken && !liveScreens.value.some(({ keeps }) => keeps)) await startAfresh()
      broken = true
    }
  }
  throw new Failure('网络连接失败，请检查网络后重试')
}

async function startAfresh(): Promise<void> {
  const reply = await fetch(window.location.pathname, { cache: 'no-store' }).catch(() => undefined)
  if (reply?.ok) window.location.reload()
}
