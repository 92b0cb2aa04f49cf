import { shallowReactive } from 'vue'
import { patiently, tell, tellRefusal } from '@/api/request'
import { Failure, messageOf } from '@/platform/failure'
import { useScreen } from '@/platform/screens'
import { onLogin } from './returning'

/**
 * Loads one record, and keeps its loading state and error message. A `lazy` one waits for its first `reload`.
 * What a visitor has loaded may look different to a user, so it loads again after a login; a form keeps what it holds.
 */
export function useLoaded<T>(load: () => Promise<T>, { lazy = false } = {}) {
  let asked = 0
  const state = shallowReactive({ data: undefined as T | undefined, loading: !lazy, failure: '', reload })

  /** Loads again; the old data stays until the new has arrived. */
  async function reload(): Promise<void> {
    const mine = ++asked
    state.loading = true
    state.failure = ''
    try {
      // A screen that loads again on each return does so after a login, too.
      const data = await patiently(async () => (mine === asked ? load() : undefined))
      if (mine === asked) state.data = data
    } catch (cause) {
      if (mine !== asked) return
      state.failure = messageOf(cause)
      if (state.data !== undefined) tell(cause)
      else tellRefusal(cause, { atFoot: true })
    } finally {
      if (mine === asked) state.loading = false
    }
  }
  const { screen } = useScreen()
  onLogin(() => !screen.isForm && asked && !state.loading && reload())
  if (!lazy) void reload()
  return state
}

/** Returns the record of a reply. The service answers null for one that doesn't exist: that fails the load. */
export function existing<Row>(record: Row | null | undefined): Row {
  if (!record) throw new Failure('找不到记录')
  return record
}
