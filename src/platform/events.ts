import { onUnmounted } from 'vue'

/** A record that was changed on another screen. Ids of different kinds collide, so every event names the kind. */
export interface Changed {
  kind: 'listing' | 'client' | 'job' | 'cleaning' | 'recycling' | 'moving' | 'worker'
  id: number | string
}

/** App-wide events: what one screen tells the others. A picker's choice is none; it answers its opener. */
interface AppEvents {
  /** From the forms of brokers and consultants, after a change; their lists fetch the row again. */
  editInfo: Changed
  /** From a broker's record, when its status changed; the lists of listings and clients update or drop the row. */
  editStatus: Changed & { status: number }
  /** From a broker's listing that moved between sale and rental; the hub drops the row. */
  editHouseType: Changed
  /** From a consultant's record that was deleted or marked invalid; the combined list drops the row. */
  delInfo: Changed
  /** A client was deleted; the client list drops the row. No screen of the app deletes clients today. */
  del: number | string
  /** From a matchmaker's customer who was deleted; the customer list drops the row. */
  marriageDeleted: unknown
  /** From the own resume, when it was saved; the talent market loads again. */
  isEdit: void
}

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
