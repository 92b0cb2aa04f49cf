import { api } from '@/api/client'
import { tell } from '@/api/request'
import { onForeground } from '@/platform/device'
import { Failure } from '@/platform/failure'
import { whenIdle } from '@/platform/idle'
import { local } from '@/platform/local'
import { storeSystemInfo } from '@/store/session'
import { refreshMemberships, refreshProfile } from '@/utils/login'
import { answerShareMenu } from '@/utils/share'
import { init } from '@/utils/socket'

/** Refreshes the service telephone, profile, user type and socket. A failed call keeps the last value. */
function refresh(): void {
  const keep = <T>(reply: Promise<T>, store: (value: T) => void) => void reply.then(store, () => undefined)

  keep(api.customerDervice(), (phone) => local.set('kftel', phone))
  if (!local.get('user')) return
  keep(refreshProfile(), () => undefined)
  keep(refreshMemberships(), () => undefined)
  void init()
}

export function launch(): void {
  storeSystemInfo(25) // until the home screen has measured it
  answerShareMenu()
  const refreshSoon = () => whenIdle(refresh) // after the requests of the screen in front
  refreshSoon()
  onForeground(refreshSoon)
  // Shows errors that no screen handles.
  window.addEventListener('unhandledrejection', (event) => {
    if (event.reason instanceof Failure) event.preventDefault()
    tell(event.reason)
  })
}
