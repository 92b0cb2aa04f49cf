/**
 * What the phone keeps between two starts. Every module that owns a key declares it here:
 *
 *     declare module '@/platform/local' { interface LocalRecords { user: SessionUser } }
 */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type
export interface LocalRecords {}

type Key = keyof LocalRecords & string

export const local = {
  get<K extends Key>(key: K): LocalRecords[K] | undefined {
    const text = localStorage.getItem(key)
    if (text === null) return undefined
    try {
      return JSON.parse(text) as LocalRecords[K]
    } catch {
      return undefined // written by something else; the next set replaces it
    }
  },
  set<K extends Key>(key: K, value: LocalRecords[K]): void {
    localStorage.setItem(key, JSON.stringify(value))
  },
  remove(key: Key): void {
    localStorage.removeItem(key)
  },
  /** Forgets all that the app stored. What the phone itself remembers, such as a given consent, stays. */
  clear(): void {
    for (const key of Object.keys(localStorage)) if (!key.startsWith(phonePrefix)) localStorage.removeItem(key)
  },
}

const phonePrefix = 'phone:'

/** Answers that belong to the phone, not to a login. */
export const phoneMemory = {
  has: (key: string) => localStorage.getItem(phonePrefix + key) !== null,
  keep: (key: string) => localStorage.setItem(phonePrefix + key, '1'),
}
