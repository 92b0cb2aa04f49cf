/*
 * Counts shown listings for the map and lists those of a single community. Both searches go
 * through `found`, which rewrites the map's own field names, region ids and special kinds into
 * what `discover` takes, so the same fields lead to the same listings. The overview then counts
 * per community and adds these counts up for roads and districts.
 */
import { contract } from '../contract'
import { number, text, type Fields, type Handlers } from '../endpoint'
import { communityOf, discover, listingQuery, listingRow, sortKeys } from '../house/discovery'
import { shownListing, shownListings, type Listing } from '../house/listings'
import { communities, districts, roads, type Community } from '../house/places'
import { shopTransfer } from '../house/shopTransfers'
import { liesIn, paged } from '../records'

/** The map search: how many listings lie where, and those of one community. */

const mapQuery = `${listingQuery} ${sortKeys} fwAgeOrder priceOrder referUnitPriceOrder rentOrder road_id`
const areaFields = 'id name position house_num'

/** The early maps name an operating area by its id. */
const regionOf = (region: unknown): string => districts.find(({ id }) => id === number(region))?.region ?? text(region)

/** Kind 5 asks for shops, 6 for communities whatever is offered there. Orders come in either spelling. */
function found({ type, road_id, rq_id, ...fields }: Fields): Listing[] {
  // Turns `priceOrder` into `price_order`; names without capitals stay as they are. `road_id` and
  // `rq_id` were taken out above, since they are applied after `discover`.
  const asked = Object.fromEntries(
    Object.entries(fields).map(([name, value]) => [name.replace(/[A-Z]/g, (letter) => `_${letter.toLowerCase()}`), value]),
  )
  // `??` matters here: kind 6 maps to an empty text, which `||` would replace with the 6 again.
  const kind = { 5: shopTransfer, 6: '' }[text(type)] ?? type
  // `type` and `region` follow the spread so that the translated values win over the raw ones.
  return discover(shownListings(), { ...asked, type: kind, region: regionOf(fields.region) }).filter(
    (listing) =>
      (!text(road_id) || number(listing.road_id) === number(road_id)) && (!text(rq_id) || communityOf(listing)?.id === number(rq_id)),
  )
}

/**
 * No values give `0.00` instead of a division by zero; 1 and 2 give `1.50`.
 */
const mean = (values: number[]) => (values.length ? (values.reduce((sum, value) => sum + value, 0) / values.length).toFixed(2) : '0.00')

export const endpoints: Handlers = {
  'api/fwfw/map_find_house_get_open_agent': contract({ reads: '', gives: 'id name position' }, () =>
    districts.map(({ id, name, position }) => ({ id, name, position: position.join(',') })),
  ),
  'api/fwfw/map_find_house_get_message_all': contract(
    { reads: mapQuery, gives: `${areaFields} region road { ${areaFields} rq { ${areaFields} } }` },
    (fields) => {
      // The keys are the community objects themselves, so `communityOf` has to return the same
      // objects that `communities` holds. Listings without a community gather under undefined,
      // which no node reads, so they are missing from the totals.
      const counts = new Map<Community | undefined, number>()
      for (const listing of found(fields)) counts.set(communityOf(listing), (counts.get(communityOf(listing)) ?? 0) + 1)
      const node = ({ id, name, position }: { id: number; name: string; position: [number, number] }, inside: Community[]) => ({
        id,
        name,
        position: position.join(','),
        house_num: inside.reduce((sum, community) => sum + (counts.get(community) ?? 0), 0),
      })
      return districts
        .filter(({ region }) => liesIn(region, regionOf(fields.region)))
        .map((district) => {
          // Roads and communities are matched to their parents by object identity, not by id.
          const road = roads
            .filter((road) => road.district === district)
            .map((road) => {
              const rq = communities.filter((community) => community.road === road)
              return { ...node(road, rq), rq: rq.map((community) => node(community, [community])) }
            })
          const counted = node(
            district,
            communities.filter(({ road }) => road.district === district),
          )
          // A district without a match still appears, with a count of 0 and null for its roads.
          return { ...counted, region: district.region, road: counted.house_num ? road : null }
        })
    },
  ),
  'api/fwfw/map_find_house_get_message': contract(
    { reads: `${mapQuery} rq_id page pagenum`, gives: `id? name? price? rent? house { total last_page data { ${listingRow} } }` },
    (fields) => {
      const rows = found(fields)
      const community = communities.find(({ id }) => id === number(fields.rq_id))
      // Rows without a value in the column are left out, so they don't pull the mean down. A price
      // of 200 for a floorage of 100 counts as 200 × 10,000 / 100 = 20,000.
      const perMetre = (column: 'price' | 'rent', unit: number) =>
        rows.filter((row) => row[column]).map((row) => (number(row[column]) * unit) / number(row.floorage))
      // The community's own fields are added only if `rq_id` names a known one; the listings are
      // returned either way.
      return {
        ...(community && {
          id: community.id,
          name: community.name,
          price: mean(perMetre('price', 10_000)),
          rent: mean(perMetre('rent', 1)),
        }),
        house: paged(rows.map(shownListing), fields),
      }
    },
  ),
}
