/** The kinds of listing. */
export const ListingKind = { sale: 1, rental: 2, newHome: 3, shopTransfer: 4 } as const
export type ListingKind = (typeof ListingKind)[keyof typeof ListingKind]

type Named = Partial<Record<'house_type_id_name' | 'rq_name' | 'title', string | null>>

/** Homes and parking spaces go by their community, everything else by its own title. */
export const listingName = ({ house_type_id_name, rq_name, title }: Named): string =>
  (['住宅', '别墅', '公寓', '车位'].includes(house_type_id_name ?? '') ? rq_name : title) ?? ''

export type Rooms = Partial<Record<'room' | 'hall' | 'kitchen' | 'toilet' | 'balcony', string | number | null>>

export function layoutText(row: Rooms): string {
  const counts = [row.room, row.hall, row.kitchen, row.toilet]
  return counts.map((count, at) => (Number(count) ? `${count}${'室厅厨卫'[at]}` : '')).join('')
}
