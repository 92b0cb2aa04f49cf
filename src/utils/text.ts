/** The parts of a text in which records keep a list, such as picture URLs; an empty text has none. */
export const split = (text: string | null | undefined, separator = ','): string[] => (text ? text.split(separator) : [])

/** A price as lists show it: nothing is 0, whole amounts lose their ".00", 120.50 stays. */
export function getPrice(price: string | number | null | undefined): string {
  if (!price || Number(price) === 0) return '0'
  return String(price).replace(/\.00$/, '')
}

/** What a service's price counts by; some only say where their prices begin. */
export const feeUnit = (mesure: unknown): string => (mesure === '最低起步价' ? '起' : mesure ? `/${mesure}` : '')
export const feeText = ({ fees, mesure }: { fees?: unknown; mesure?: unknown } | Record<string, unknown>): string =>
  fees ? `${getPrice(String(fees))}元${feeUnit(mesure)}` : ''

/** A price or measure as a plain number: 120.50 is 120.5, and nothing is 0. */
export const plainNumber = (value: string | number | null | undefined): string => String(Number(value) || 0)

/** Province, city and district as records and filters carry them. */
export const regionPath = (...names: (string | undefined)[]): string => names.filter(Boolean).join('/')

export const isMobile = (text: string): boolean => /^1[3-9]\d{9}$/.test(text)

/** The path that the region levels gave: cut at the first "全部", and empty when that comes first. */
export const toRegionPath = (names: string[]): string => regionPath(...names.slice(0, names.includes('全部') ? names.indexOf('全部') : 3))

/** Facts side by side with a small gap; empty ones are left out. */
export const beside = (...facts: (string | number | null | undefined)[]): string =>
  facts.filter((fact) => fact !== null && fact !== undefined && fact !== '').join('\u2002')

/** A record that the address of a screen carries; one written by hand may hold anything. */
export function readRecord<T extends object>(text: string | undefined): Partial<T> {
  try {
    return { ...(JSON.parse(text ?? '') as T) }
  } catch {
    return {}
  }
}
