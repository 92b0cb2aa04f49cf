import { ref, shallowRef, watch } from 'vue'
import type { Option } from '@/api/types'
import { tell } from '@/api/request'
import { listOf } from '@/utils/text'

/** Options as a list, or as the call that fetches them each time they are shown. */
export type Options = readonly Option[] | (() => Promise<readonly Option[]>)

/** The options of one picker. They are its own: a late reply never fills another one. */
export function useOptions(source: () => Options) {
  const options = shallowRef<readonly Option[]>([])
  const loading = ref(false)
  /** Asks again for options that did not come. */
  const retry = shallowRef<() => void>()

  async function load(): Promise<void> {
    const given = source()
    if (typeof given !== 'function') return void (options.value = given)
    loading.value = options.value.length === 0
    retry.value = undefined
    try {
      const fetched = listOf(await given())
      if (given === source()) options.value = fetched
    } catch (cause) {
      if (!options.value.length) retry.value = load
      tell(cause)
    } finally {
      loading.value = false
    }
  }
  watch(
    source,
    () => {
      options.value = []
      if (typeof source() !== 'function') void load()
    },
    { immediate: true },
  )

  return { options, loading, retry, load }
}

export const sameId = (a: unknown, b: unknown): boolean => String(a) === String(b)

/** Asks until there was an answer, and keeps it. */
export function once<T>(ask: () => Promise<T>): () => Promise<T> {
  let asked: Promise<T> | undefined
  return () => {
    asked ??= ask().catch((cause) => {
      asked = undefined
      throw cause
    })
    return asked
  }
}
