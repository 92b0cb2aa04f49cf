import { show } from '@/platform/notices'
import { open, relaunch, useScreen } from '@/platform/screens'
import type { Route } from '@/routes'
import { endSession, loggedIn } from '@/store/session'

export const logIn = (): boolean => relaunch('/pages/login/login')

/** Opens a screen that only makes sense with a login; without one, the login itself. */
export const openOwn = (route: Route): boolean => (loggedIn.value ? open(route) : logIn())

/** Ends the login on this phone: nothing of it stays, and a new one may begin once the message was read. */
export function useSignOut() {
  const { screen, later } = useScreen()
  return (message: string): void => {
    endSession()
    show(message)
    later(() => screen.shown && logIn(), 1500)
  }
}
