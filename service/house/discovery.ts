import { number, text, type Fields } from '../endpoint'
import { inRegion } from '../records'
import type { Listing } from './listings'
import { communities, type Community } from './places'

/** How the public lists narrow and order listings. */

/** The request keys that the lists and the maps have in common. */
export const listingQuery = `type region house_type_id price_min price_max area_select_min area_select_max floor_number floor room hall
  kitchen toilet balcony ownership_age ownership_type is_stairs renovation point is_unique_housing accreditation_state accreditation_age
  workshop_supporting supporting_fac workshop_trait warehouse_supporting warehouse_trait parking_type parking_state land_type land_state`
export const sortKeys = 'fw_age_order price_order refer_unit_price_order rent_order'

/** The fields of a row in the public lists. */
export const listingRow = `id type house_type_id_name rq_name title room hall kitchen toilet floorage region address images indoor_images
  price refer_unit_price rent rent_unit lease_type_name all_house_type_name all_floorage_name point_name publish_type_name show_name
  contact_name nickname select_label weigh`

const chosen = `house_type_id publish_type is_stairs is_unique_housing room hall kitchen toilet balcony road_id rq_id
  ownership_age ownership_type renovation point accreditation_state accreditation_age workshop_supporting supporting_fac
  workshop_trait warehouse_supporting warehouse_trait parking_type parking_state land_type land_state pay_type transfer_fee
  shops_type manage_state manage_industry ownership_state lease_type transfer_type transfer_industry transfer_state`.split(/\s+/)

const unitPrice = (row: Listing) => number(row.refer_unit_price) || (number(row.price) * 10_000) / (number(row.floorage) || Infinity)
/** What "价格" means for each kind: 万, yuan of rent, or yuan per square metre. */
const price = (row: Listing) => number([2, 4].includes(row.type) ? row.rent : row.type === 3 ? row.refer_unit_price : row.price)

const within = (value: number, from: unknown, to: unknown) => (!text(from) || value >= number(from)) && (!text(to) || value <= number(to))
const ends = (range: unknown) => text(range).split('-') as [string, string?]

/** Shops, land and factories have no community of their own; they are counted, and found, at one of their road or district. */
export function communityOf({ id, rq_id, road_id, region }: Listing): Community | undefined {
  const onRoad = communities.filter(({ road }) => road.id === number(road_id))
  const near = onRoad.length ? onRoad : communities.filter(({ road }) => road.district.region === region)
  return communities.find((community) => community.id === number(rq_id)) ?? near[id % near.length]
}

export function discover(rows: Listing[], fields: Fields): Listing[] {
  // Stored choices are one id or several; any of them will do.
  const meets = (row: Listing, field: string) => !text(fields[field]) || text(row[field]).split(',').includes(text(fields[field]))
  const found = rows.filter(
    (row) =>
      (!number(fields.type) || row.type === number(fields.type)) &&
      chosen.every((field) => meets(row, field)) &&
      within(price(row), fields.price_min, fields.price_max) &&
      within(number(row.floorage), fields.area_select_min, fields.area_select_max) &&
      within(number(row.floor_number), ...ends(fields.floor_number)) &&
      within(number(row.floor), ...ends(fields.floor)),
  )
  const wanted = text(fields.keyword).trim()
  const named = (row: Listing) => [row.rq_name, row.title, row.address, communityOf(row)?.name].some((name) => text(name).includes(wanted))
  return ordered(
    inRegion(found, fields.region).filter((row) => !wanted || named(row)),
    fields,
  )
}

const orders: Record<string, (row: Listing) => number> = {
  fw_age_order: (row) => -number(row.construction_time),
  price_order: (row) => (row.type === 3 ? unitPrice(row) : number(row.price)),
  refer_unit_price_order: unitPrice,
  rent_order: (row) => number(row.rent),
}

function ordered(rows: Listing[], fields: Fields): Listing[] {
  const field = Object.keys(orders).find((name) => text(fields[name]))
  if (!field) return rows
  const sign = fields[field] === 'desc' ? -1 : 1
  return [...rows].sort((a, b) => sign * (orders[field]!(a) - orders[field]!(b)))
}
