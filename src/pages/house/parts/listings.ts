import type { CardContent } from '@/components/RecordCard.vue'
import { open } from '@/platform/screens'
import { layoutText, ListingKind, listingName, type Rooms } from '@/records/listings'
import type { Route } from '@/routes'
import { getPrice, plainNumber, split } from '@/utils/text'

/** `HouseFavouriteType`: how the service numbers what a user keeps; not as listings are numbered. */
export const HouseFavouriteType = { sale: 1, newHome: 2, rental: 3, office: 4, shopTransfer: 5, layout: 6 } as const
export type HouseFavouriteType = (typeof HouseFavouriteType)[keyof typeof HouseFavouriteType]

type Amount = string | number | null | undefined

/** A listing as lists show it. Amounts arrive as decimal texts. */
export interface ListingRow {
  id: number
  type: ListingKind
  house_type_id_name: string
  rq_name: string
  title: string
  room?: string | number
  hall?: string | number
  kitchen?: string | number
  toilet?: string | number
  floorage: string
  region: string
  address: string
  /** Addresses joined by commas; the first is the cover. */
  images: string
  /** The address of the video. */
  indoor_images: string
  /** In 万. */
  price?: string
  refer_unit_price?: string
  rent?: string
  rent_unit?: string
  lease_type_name?: string
  /** Of a new home: its project's layouts and areas. */
  all_house_type_name?: string
  all_floorage_name?: string
  point_name?: string
  publish_type_name: string
  show_name: string
  contact_name?: string
  nickname?: string
  select_label: number
  weigh: number
}

/** Where everyone sees a listing. */
export const publicScreens: Record<ListingKind, Route> = {
  1: '/pages/house/secondHand/details',
  2: '/pages/house/rentHouse/details',
  3: '/pages/house/newHouse/details',
  4: '/pages/house/storeTransfer/details',
}
export const openListing = ({ id, type }: Pick<ListingRow, 'id' | 'type'>) => open(publicScreens[type] ?? publicScreens[2], { id })

// Texts

/** The same with its balconies, as brokers tell it. */
export const wholeLayoutText = (row: Rooms): string => layoutText(row) + (Number(row.balcony) ? `${row.balcony}阳` : '')

/** Yuan per square metre, of a price in 万. */
export const getUnitPrice = ({ price, floorage }: { price?: Amount; floorage?: Amount }): number =>
  Number(price) && Number(floorage) ? Math.round((10_000 * Number(price)) / Number(floorage)) : 0

// Cards

/** What the cards of one place do differently from those of the others. */
interface CardPlace {
  /** The video stands for the pictures, and plays. */
  video?: boolean
  /** How prices are written. */
  amount: (value: Amount) => string
  /** How the area of a rental is written. */
  rentalArea: (value: Amount) => string
  /** The second price of a sale: worked out of price and area, or what the publisher said, if anything. */
  unitPrice: 'worked out' | 'as said'
  leaseType?: false
  /** New homes: the areas of the whole project, or the one of the row. */
  newHomeArea: (row: ListingRow) => string
  /** What stands for the price of a new home that has none. */
  newHomePrice: (price: string | undefined) => string
  /** Who published a new home; sales and rentals always tell. */
  newHomePublisher?: 'show_name' | 'contact_name'
  /** What tells where a sale or a new home lies; a rental always tells its region. */
  where?: 'address'
}

const asSent = (value: Amount) => String(value ?? '')
const perMetre = (price: string) => `${price}元/㎡`
const projectArea = ({ all_floorage_name = '' }: ListingRow) => all_floorage_name
const ownArea = (write: (value: Amount) => string) => (row: ListingRow) => `${write(row.floorage)}m²${row.point_name ?? ''}`

const lists: CardPlace = {
  video: true,
  amount: getPrice,
  rentalArea: asSent,
  unitPrice: 'worked out',
  newHomeArea: (row) => `${projectArea(row)} ${row.point_name ?? ''}`.trim(),
  newHomePrice: (price) => (price ? perMetre(getPrice(price)) : '待定'),
}
const strips: CardPlace = {
  ...lists,
  rentalArea: plainNumber,
  unitPrice: 'as said',
  newHomeArea: projectArea,
  newHomePrice: (price) => (Number(price) ? perMetre(plainNumber(price)) : '待定'),
}
const others: CardPlace = {
  amount: plainNumber,
  rentalArea: plainNumber,
  unitPrice: 'as said',
  newHomeArea: ownArea(plainNumber),
  newHomePrice: (price) => perMetre(plainNumber(price)),
  newHomePublisher: 'contact_name',
}

/** Where listings are shown as cards. */
export const cardPlaces = {
  /** The lists of one kind each. */
  lists,
  /** The home of the house area. */
  areaHome: { ...lists, rentalArea: plainNumber },
  /** Recommendations on a listing's own screen. */
  strips,
  /** The same below a layout of a new home. */
  layout: { ...strips, video: false },
  /** All listings of one publisher. */
  others,
  /** What a broker has sent. */
  shared: {
    ...others,
    amount: getPrice,
    rentalArea: getPrice,
    unitPrice: 'worked out',
    newHomeArea: ownArea(getPrice),
    newHomePrice: (price) => perMetre(getPrice(price)),
    newHomePublisher: 'show_name',
  },
  /** Listings of one community. */
  community: { ...others, leaseType: false },
  /** Behind the markers of the map search. */
  map: { ...others, rentalArea: asSent, newHomePublisher: 'show_name' },
  /** Behind the markers of the other maps. */
  areaMap: { ...lists, video: false, newHomeArea: ownArea(plainNumber), newHomePrice: others.newHomePrice, where: 'address' },
} satisfies Record<string, CardPlace>
export type CardPlaceName = keyof typeof cardPlaces

const facts = (...parts: string[]) => parts.filter(Boolean).join(' 丨 ')

export function listingCard(row: ListingRow, place: CardPlaceName = 'lists'): CardContent {
  const at: CardPlace = cardPlaces[place]
  const where = row[at.where ?? 'region']
  const publisher = (name = '') => row.publish_type_name && `${row.publish_type_name}:${name}`
  const card = {
    picture: (at.video && row.indoor_images) || split(row.images)[0] || null,
    video: (at.video && row.indoor_images) || undefined,
    selected: Number(row.select_label) === 1 && '房屋',
    top: Number(row.weigh) > 0,
  }
  const title = `${listingName(row)} ${layoutText(row)}`.trim()

  switch (row.type) {
    case ListingKind.sale: {
      const said = Number(row.refer_unit_price) ? perMetre(at.amount(row.refer_unit_price)) : undefined
      return {
        ...card,
        title,
        lines: [facts(`${plainNumber(row.floorage)}m²`, where)],
        tags: [row.house_type_id_name, publisher(row.show_name)],
        price: `${at.amount(row.price)}万`,
        priceNote: at.unitPrice === 'worked out' ? perMetre(String(getUnitPrice(row))) : said,
      }
    }
    case ListingKind.newHome:
      return {
        ...card,
        title: `${listingName(row)} ${row.all_house_type_name === '-' ? '' : (row.all_house_type_name ?? '')}`.trim(),
        lines: [facts(`建面 ${at.newHomeArea(row)}`, where)],
        tags: [row.house_type_id_name, at.newHomePublisher && publisher(row[at.newHomePublisher])],
        price: at.newHomePrice(row.refer_unit_price),
      }
    case ListingKind.shopTransfer:
      return {
        ...card,
        title: row.title,
        lines: [`面积 ${getPrice(row.floorage)}m²`],
        tags: [`${row.publish_type_name} ${row.nickname ?? ''}`.trim()],
        price: at.amount(row.rent) + (row.rent_unit ?? ''),
      }
    default:
      return {
        ...card,
        title,
        lines: [facts(at.leaseType === false ? '' : row.lease_type_name || '整租', `${at.rentalArea(row.floorage)}m²`, row.region)],
        tags: [row.house_type_id_name, publisher(row.show_name)],
        price: at.amount(row.rent) + (row.rent_unit ?? ''),
      }
  }
}
