/** Runs the work when the browser is idle, or after `ms` at the latest. */
export function whenIdle(work: () => void, ms = 1000): void {
  if ('requestIdleCallback' in window) requestIdleCallback(work, { timeout: ms })
  else setTimeout(work, Math.min(ms, 300))
}
