import { onScopeDispose } from 'vue'

/** Returns a function that runs `work` once `ms` have passed without another call. A waiting call ends with its component. */
export function useDebounced<Args extends unknown[]>(work: (...args: Args) => unknown, ms: number): (...args: Args) => void {
  let timer: ReturnType<typeof setTimeout> | undefined
  onScopeDispose(() => clearTimeout(timer))
  return (...args) => {
    clearTimeout(timer)
    timer = setTimeout(() => work(...args), ms)
  }
}
