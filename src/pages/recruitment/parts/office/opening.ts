import { patiently } from '@/api/request'
import { stillInFront } from '@/platform/screens'

/** A tap that loads what it opens. Further taps are ignored until the reply, which opens nothing on another screen. */
export function useOpening<T>(load: () => Promise<T>, open: (found: T) => void): () => Promise<void> {
  let busy = false
  return async () => {
    if (busy) return
    busy = true
    const here = stillInFront()
    try {
      const found = await patiently(load)
      if (here()) open(found)
    } finally {
      busy = false
    }
  }
}
