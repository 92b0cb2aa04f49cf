/**
 * Persistent storage. Every module that owns a key declares it here:
 *
 *     declare module '@/platform/local' { interface LocalRecords { user: SessionUser } }
 */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type
export interface LocalRecords {}

type Key = keyof LocalRecords & string

/** Holds, for this run, the values that the storage refused because it is full or switched off. */
const memory = new Map<string, string>()

function attempt<T>(work: () => T): T | undefined {
  try {
    return work()
  } catch {
    return undefined
  }
}

const read = (key: string) => memory.get(key) ?? attempt(() => localStorage.getItem(key)) ?? undefined

function remove(key: string): void {
  memory.delete(key)
  attempt(() => localStorage.removeItem(key))
}

function write(key: string, text: string): void {
  remove(key) // or an older value would come back at the next start
  try {
    localStorage.setItem(key, text)
  } catch {
    memory.set(key, text)
  }
}

const phonePrefix = 'phone:'

export const local = {
  /** A value that is no JSON counts as missing. */
  get: <K extends Key>(key: K) => attempt(() => (JSON.parse(read(key) ?? 'null') ?? undefined) as LocalRecords[K] | undefined),
  set: <K extends Key>(key: K, value: LocalRecords[K]): void => write(key, JSON.stringify(value)),
  remove: (key: Key): void => remove(key),
  /** Removes everything but `phoneMemory` and these keys. */
  clear(...kept: Key[]): void {
    const keys = [...memory.keys(), ...(attempt(() => Object.keys(localStorage)) ?? [])]
    keys.filter((key) => !key.startsWith(phonePrefix) && !(kept as string[]).includes(key)).forEach(remove)
  },
}

/** Flags that belong to the phone and outlast a login, such as the privacy consent. */
export const phoneMemory = {
  has: (key: string) => read(phonePrefix + key) !== undefined,
  keep: (key: string) => write(phonePrefix + key, '1'),
}
