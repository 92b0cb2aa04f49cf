import { onUnmounted, ref } from 'vue'
import { api } from '@/api/client'
import { tell } from '@/api/request'
import type { SessionUser } from '@/api/types'
import { local } from '@/platform/local'
import { show } from '@/platform/notices'
import { targetOf } from '@/platform/addresses'
import { backTo, goHome, stackDepth, useScreen } from '@/platform/screens'
import { keepMemberships, keepProfile, startSession, store } from '@/store/session'
import { init } from './socket'

declare module '@/platform/local' {
  interface LocalRecords {
    /** The invitation that brought the user to the login. */
    scene: string
  }
}

/** Reloads the memberships and the user type; a reply that arrives after another login is dropped. */
export async function refreshMemberships(): Promise<void> {
  const { user } = store
  const reply = await api.get_agent_info()
  if (store.user === user) keepMemberships(reply)
}

/** Reloads the profile, likewise. */
export async function refreshProfile(): Promise<void> {
  const { user } = store
  const reply = await api.get_user_images()
  if (store.user === user) keepProfile(reply)
}

/**
 * Completes any kind of login: stores the session, loads the user type, starts the socket and returns to the
 * interrupted screen. Locked from the tap until it fails or the screen is left.
 */
export function useLogin() {
  const { screen, later, replaceWith } = useScreen()
  const busy = ref(false)
  let left = false
  onUnmounted(() => (left = true))

  /**
   * `send` returns the new session and its toast, without a session when the login needs another step. A reply that comes
   * after the user has left, or after another login, is dropped: somebody else may hold the phone by now.
   */
  async function login(send: () => Promise<{ user?: SessionUser; message: string }>, returns = stackDepth() > 2): Promise<void> {
    if (busy.value) return
    busy.value = true
    const before = store.user
    try {
      const { user, message } = await send()
      if (left || store.user !== before) return void (busy.value = false)
      show(message)
      if (!user) return void (busy.value = false)
      startSession(user)
      refreshMemberships().catch(() => undefined)
      void init()
      later(() => goBack(returns), 1500)
    } catch (cause) {
      busy.value = false
      if (!left) tell(cause)
    }
  }

  function goBack(returns: boolean): void {
    if (!screen.shown) return
    const interrupted = returns && local.get('pageUrl')
    if (interrupted && (backTo(interrupted) || reopen(interrupted))) local.remove('pageUrl')
    else goHome()
  }

  /** After a reload nobody knows whether a link had brought the address, so it counts as one. */
  function reopen(address: string): boolean {
    const [route, query] = targetOf(address)
    return replaceWith(route, query, true)
  }

  return { busy, login }
}
