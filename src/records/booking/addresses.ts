import { txt } from '@/utils/text'

/** Where a booked worker is to come. */
export interface ServiceAddress {
  id: number
  name: string | null
  mobile: string | null
  /** Province, city and district, joined by slashes. */
  city: string | null
  address: string | null
}

export const addressText = ({ city, address }: ServiceAddress): string => txt`${city}${address}`

/** The address that stands chosen after the book was read again: a new one, or still the same, or the first. */
export function chosenAfter(before: readonly ServiceAddress[] | undefined, now: readonly ServiceAddress[], chosen: unknown): number | '' {
  const added = before && now.find(({ id }) => !before.some((old) => old.id === id))
  return (added ?? now.find(({ id }) => id === chosen) ?? now[0])?.id ?? ''
}
