import { txt } from '@/utils/text'

/** An address for booked visits. */
export interface ServiceAddress {
  id: number
  name: string | null
  mobile: string | null
  /** Province, city and district, joined by slashes. */
  city: string | null
  address: string | null
}

export const addressText = ({ city, address }: ServiceAddress): string => txt`${city}${address}`

/** Which address is chosen after a reload: a newly added one, else the one chosen before, else the first. */
export function chosenAfter(before: readonly ServiceAddress[] | undefined, now: readonly ServiceAddress[], chosen: unknown): number | '' {
  const added = before && now.find(({ id }) => !before.some((old) => old.id === id))
  return (added ?? now.find(({ id }) => id === chosen) ?? now[0])?.id ?? ''
}
