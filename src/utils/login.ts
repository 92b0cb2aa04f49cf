import { ref } from 'vue'
import { api } from '@/api/client'
import { tell } from '@/api/request'
import type { AgentMembership, SessionUser, UserProfile } from '@/api/types'
import { local } from '@/platform/local'
import { backTo, goHome, stackDepth, targetOf, useScreen } from '@/platform/screens'
import { keepMemberships, keepProfile, startSession, store } from '@/store/session'
import { init } from './socket'

declare module '@/platform/local' {
  interface LocalRecords {
    /** The invitation by which the user came to the login. */
    scene: string
  }
}

/** Asks what the user is by now; a reply that comes after another login is dropped. */
export async function refreshMemberships(): Promise<void> {
  const { user } = store
  const reply = await api.get_agent_info<AgentMembership[] | null>()
  if (store.user === user) keepMemberships(reply)
}

/** Asks for name, picture and number, likewise. */
export async function refreshProfile(): Promise<void> {
  const { user } = store
  const reply = await api.get_user_images<UserProfile>()
  if (store.user === user) keepProfile(reply)
}

/**
 * Every way of logging in ends here: the session is kept, the app learns what the user is, notices
 * start, and the user is back where the login interrupted. Locked from the tap until it failed or
 * the screen is left.
 */
export function useLogin() {
  const { screen, later, replaceWith } = useScreen()
  const busy = ref(false)

  /** `send` gives the new session, or nothing when the login needs another step. */
  async function login(send: () => Promise<SessionUser | undefined>, returns = stackDepth() > 2): Promise<void> {
    if (busy.value) return
    busy.value = true
    try {
      const user = await send()
      if (!user) return void (busy.value = false)
      startSession(user)
      refreshMemberships().catch(() => undefined)
      void init()
      later(() => goBack(returns), 1500)
    } catch (cause) {
      busy.value = false
      tell(cause)
    }
  }

  function goBack(returns: boolean): void {
    if (!screen.shown) return
    const interrupted = returns && local.get('pageUrl')
    if (interrupted && (backTo(interrupted) || replaceWith(...targetOf(interrupted)))) local.remove('pageUrl')
    else goHome()
  }

  return { busy, login }
}
