import { onUnmounted } from 'vue'

/**
 * App-wide events: what one screen tells the others. Whoever emits a name declares its payload:
 *
 *     declare module '@/platform/events' { interface AppEvents { isGetList: ListingKind } }
 */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type
export interface AppEvents {}

type Name = keyof AppEvents & string
type Listener = (payload: never) => void

const listeners = new Map<string, Set<Listener>>()

export function emit<N extends Name>(name: N, payload: AppEvents[N]): void {
  for (const listener of [...(listeners.get(name) ?? [])]) listener(payload as never)
}

/** Listens until the calling component is unmounted. */
export function listen<N extends Name>(name: N, listener: (payload: AppEvents[N]) => void): void {
  const all = listeners.get(name) ?? new Set<Listener>()
  listeners.set(name, all.add(listener))
  onUnmounted(() => all.delete(listener))
}
