import { split } from '@/utils/text'

/** `ServiceAddress`: where a booked worker is to come. */
export interface ServiceAddress {
  id: number
  name: string
  mobile: string
  /** Province, city and district, joined by slashes. */
  city: string
  address: string
}

export const addressText = ({ city, address }: ServiceAddress): string => split(city, '/').join('') + address

/** The address that stands chosen after the book was read again: a new one, or still the same, or the first. */
export function chosenAfter(before: readonly ServiceAddress[] | undefined, now: readonly ServiceAddress[], chosen: unknown): number | '' {
  const added = before && now.find(({ id }) => !before.some((old) => old.id === id))
  return (added ?? now.find(({ id }) => id === chosen) ?? now[0])?.id ?? ''
}
