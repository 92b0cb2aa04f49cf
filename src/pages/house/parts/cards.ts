import type { CardContent } from '@/components/RecordCard.vue'
import { layoutText, ListingKind } from '@/records/listings'
import { asSent, getPrice, joined, plainNumber, split, txt, withUnit } from '@/utils/text'
import { getUnitPrice, publicName, type ListingRow, type Value } from './listings'

/** The listing cards of each screen. They differ in how numbers are written and in what decides the card's body. */

const { sale, rental, newHome, shopTransfer } = ListingKind
type Format = (value?: Value) => string
type Body = (row: ListingRow) => CardContent

// Covers

const badges = (row: ListingRow) => ({ selected: Number(row.select_label) === 1 && '房屋', top: Number(row.weigh) > 0 })
const photoCover = (row: ListingRow) => ({ ...badges(row), picture: split(row.images)[0] ?? null })
export const videoCover = (row: ListingRow) => ({ ...photoCover(row), video: split(row.indoor_images)[0] })

// Texts

const facts = (...parts: unknown[]) => joined(' 丨 ', ...parts)
const area = (row: ListingRow, format: Format = plainNumber) => withUnit(format(row.floorage), 'm²')
const leaseType = (row: ListingRow) => row.lease_type_name || '整租'
const perMetre = (price: string | number) => `${price}元/㎡`
const statedUnitPrice = (row: ListingRow, format: Format) => (Number(row.refer_unit_price) ? perMetre(format(row.refer_unit_price)) : '')
const publisher = (row: ListingRow, name = row.show_name) => (row.publish_type_name || name) && txt`${row.publish_type_name}:${name}`

const head = (row: ListingRow) => ({ title: joined(' ', publicName(row), layoutText(row)), tags: [row.house_type_id_name, publisher(row)] })
const projectHead = (row: ListingRow) => ({ title: joined(' ', publicName(row), row.all_house_type_name), tags: [row.house_type_id_name] })

// Bodies

/** With the unit price worked out from price and area. */
const listedSale: Body = (row) => ({
  ...head(row),
  lines: [facts(area(row), row.region)],
  price: `${getPrice(row.price)}万`,
  priceNote: perMetre(getUnitPrice(row)),
})
/** With the unit price that the publisher stated, if any. */
const statedSale =
  (format: Format): Body =>
  (row) => ({ ...listedSale(row), price: `${format(row.price)}万`, priceNote: statedUnitPrice(row, format) })

const rentalBody =
  (rentFormat: Format, areaFormat: Format): Body =>
  (row) => ({
    ...head(row),
    lines: [facts(leaseType(row), area(row, areaFormat), row.region)],
    price: txt`${rentFormat(row.rent)}${row.rent_unit}`,
  })

/** A new home as a whole project. */
const listedProject: Body = (row) => ({
  ...projectHead(row),
  lines: [facts(joined(' ', '建面', row.all_floorage_name, row.point_name), row.region)],
  price: row.refer_unit_price ? perMetre(getPrice(row.refer_unit_price)) : '待定',
})
const recommendedProject: Body = (row) => ({
  ...projectHead(row),
  lines: [facts(joined(' ', '建面', row.all_floorage_name), row.region)],
  price: statedUnitPrice(row, plainNumber) || '待定',
})
const newHomeArea = (row: ListingRow, format?: Format) => txt`建面 ${area(row, format)}${row.point_name}`
/** A new home with the rooms and area of the row itself. */
const newHomeBody =
  (format: Format, areaFormat = format): Body =>
  (row) => ({ ...head(row), lines: [facts(newHomeArea(row, areaFormat), row.region)], price: perMetre(format(row.refer_unit_price)) })

export const rentText = ({ rent, rent_unit }: ListingRow): string => txt`${rent && getPrice(rent)}${rent_unit}`
export const shopBody: Body = (row) => ({
  title: row.title,
  lines: [`面积 ${area(row)}`],
  tags: [row.publish_type_name, row.nickname],
  price: rentText(row),
})

const earlyBody =
  (price: (row: ListingRow) => string): Body =>
  (row) => ({
    title: row.title || publicName(row),
    tags: [row.house_type_id_name],
    lines: [layoutText({ room: row.room, hall: row.hall }), facts(area(row, asSent), row.region)],
    price: price(row),
  })

// Places

interface CardPlace {
  cover: (row: ListingRow) => Partial<CardContent>
  /** Which of the bodies a row gets on a screen of this kind. */
  bodyOf: (row: ListingRow, kind: number) => number | undefined
  bodies: Record<number, Body>
  /** For rows of any other kind, which otherwise show their cover alone. */
  other?: Body
}

const byScreen: CardPlace['bodyOf'] = (_, kind) => kind
const byRow: CardPlace['bodyOf'] = (row) => Number(row.type)
/** Screens of sales take every row for a sale; the others leave rows of another kind bare. */
const ownKindOnly: CardPlace['bodyOf'] = (row, kind) => (kind === sale || Number(row.type) === kind ? kind : undefined)

const places = {
  lists: {
    cover: videoCover,
    bodyOf: ownKindOnly,
    bodies: {
      [sale]: listedSale,
      [rental]: rentalBody(getPrice, asSent),
      // A project without layouts says "-".
      [newHome]: (row) => listedProject(row.all_house_type_name === '-' ? { ...row, all_house_type_name: '' } : row),
    },
  },
  areaHome: {
    cover: videoCover,
    bodyOf: byRow,
    bodies: { [sale]: listedSale, [rental]: rentalBody(getPrice, plainNumber), [newHome]: listedProject },
  },
  /** Under a listing's details. */
  strips: {
    cover: videoCover,
    bodyOf: byScreen,
    bodies: {
      [sale]: (row) => ({ ...statedSale(getPrice)(row), lines: [facts(`${plainNumber(row.floorage)}㎡`, row.region)] }),
      [rental]: (row) => ({
        ...rentalBody(getPrice, plainNumber)(row),
        lines: [facts(`${leaseType(row)} | ${area(row)}`, row.region)],
        priceNote: statedUnitPrice(row, getPrice),
      }),
      [newHome]: recommendedProject,
    },
  },
  /** Under a layout of a new home. */
  layout: {
    cover: (row) => ({ ...badges(row), picture: split(row.images)[0] }),
    bodyOf: byScreen,
    bodies: { [newHome]: recommendedProject },
  },
  /** All listings of one publisher. */
  publisher: {
    cover: photoCover,
    bodyOf: ownKindOnly,
    bodies: {
      [sale]: statedSale(plainNumber),
      [rental]: rentalBody(plainNumber, plainNumber),
      [newHome]: (row) => ({ ...newHomeBody(plainNumber)(row), tags: [row.house_type_id_name, publisher(row, row.contact_name ?? '')] }),
    },
  },
  /** The listings that a broker has sent. */
  shared: {
    cover: photoCover,
    bodyOf: byRow,
    bodies: {
      [sale]: (row) => ({ ...listedSale(row), lines: [facts(area(row, getPrice), row.region)] }),
      [rental]: rentalBody(getPrice, getPrice),
      [newHome]: newHomeBody(getPrice),
      [shopTransfer]: (row) => ({ ...shopBody(row), lines: [`面积 ${area(row, getPrice)}`], price: txt`${row.rent}${row.rent_unit}` }),
    },
  },
  community: {
    cover: photoCover,
    bodyOf: byScreen,
    bodies: {
      [sale]: statedSale(plainNumber),
      [rental]: (row) => ({ ...rentalBody(plainNumber, plainNumber)(row), lines: [facts(area(row), row.region)] }),
    },
  },
  /** The map that the house home and the lists open. */
  searchMap: {
    cover: photoCover,
    bodyOf: byRow,
    bodies: { [sale]: statedSale(plainNumber), [rental]: rentalBody(plainNumber, asSent), [newHome]: newHomeBody(plainNumber, asSent) },
  },
  /** The map of shops and communities. */
  areaMap: {
    cover: photoCover,
    bodyOf: byRow,
    bodies: {
      [sale]: (row) => ({ ...listedSale(row), lines: [facts(area(row), row.address)] }),
      [rental]: rentalBody(getPrice, asSent),
      [newHome]: (row) => ({
        ...newHomeBody(getPrice)(row),
        lines: [facts(newHomeArea(row), row.address)],
        tags: [row.house_type_id_name],
      }),
      [shopTransfer]: (row) => ({ ...shopBody(row), lines: [facts(area(row), row.address)] }),
    },
  },
  earlyMap: {
    cover: (row) => ({ picture: split(row.images)[0] ?? null }),
    bodyOf: byRow,
    bodies: {
      [sale]: earlyBody((row) => `${plainNumber(row.price)}万`),
      [rental]: earlyBody((row) => txt`${plainNumber(row.rent)}${row.rent_unit}`),
      [newHome]: earlyBody((row) => perMetre(plainNumber(row.refer_unit_price))),
    },
    other: earlyBody(() => ''),
  },
} satisfies Record<string, CardPlace>
export type CardPlaceName = keyof typeof places

/** The card of a row at one of the places, on a screen of listings of this kind. */
export function listingCard(row: ListingRow, place: CardPlaceName, kind: number): CardContent {
  const { cover, bodyOf, bodies, other }: CardPlace = places[place]
  const body = bodies[bodyOf(row, kind) ?? 0] ?? other
  return { title: '', ...cover(row), ...body?.(row) }
}
