import { local } from '@/platform/local'
import { show, type ToastManner } from '@/platform/notices'
import { open, relaunch, useScreen } from '@/platform/screens'
import type { Route } from '@/routes'
import { endSession, loggedIn } from '@/store/session'

/** Opens the login, which leads home: a screen that an earlier login was to return to is forgotten. */
export function logIn(): boolean {
  local.remove('pageUrl')
  return relaunch('/pages/login/login')
}

/** Opens a screen that only makes sense with a login; without one, the login itself. */
export const openOwn = (route: Route): boolean => (loggedIn.value ? open(route) : logIn())

/** Returns a function that clears the session, shows a toast and opens the login screen 1.5 s later. */
export function useSignOut() {
  const { screen, later } = useScreen()
  return (message: string, manner?: ToastManner): void => {
    endSession()
    show(message, manner)
    later(() => screen.shown && logIn(), 1500)
  }
}
