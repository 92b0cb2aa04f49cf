import { shallowRef } from 'vue'
import { packageSettings } from '@/settings'

/** The state of `PermissionTip.vue`. */
export const permissionTip = shallowRef<{ title: string; text: string }>()

/** Runs a request for the position, and explains it for as long as the browser asks the user for permission. */
export async function withLocationTip<T>(request: () => Promise<T>): Promise<T> {
  const hide = () => (permissionTip.value = undefined)
  const status = await navigator.permissions?.query({ name: 'geolocation' }).catch(() => undefined)
  if (status?.state === 'prompt') {
    permissionTip.value = packageSettings.permissionTips.ACCESS_FINE_LOCATION
    status.onchange = hide
  }
  return request().finally(hide)
}
