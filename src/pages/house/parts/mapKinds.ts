/** The counted kinds on a map; sent as `type`. */
export const MapKind = { sale: 1, rental: 2, newHome: 3, shopTransfer: 5, community: 6 } as const

export const kindTabs: { key: number; title: string }[] = [
  { key: MapKind.sale, title: '二手房' },
  { key: MapKind.newHome, title: '新房' },
  { key: MapKind.rental, title: '租房' },
]
