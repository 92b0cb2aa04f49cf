/*
 * Lets brokers enter listings for sale and for rent, and gives the communities to choose from.
 * Both entry calls share add, which fixes the type, 1 or 2, passes the fields to enter and answers
 * with the new id.
 */
import { contract } from '../contract'
import type { Handler, Handlers } from '../endpoint'
import { listingEntry } from '../house/brokerReplies'
import { enter } from '../house/office'
import { communities } from '../house/places'
import { inRegion } from '../records'

/** Brokers enter the listings of their company. */

const add = (type: number): Handler => contract({ reads: listingEntry }, (fields, { who }) => enter(fields, type, who()).id)

/**
 * The community rows are flattened with their road, and carry a region for inRegion to narrow them
 * by, though the promised answer does not name that field.
 */
export const endpoints: Handlers = {
  'api/fwfwagent/add_selling_house_agent': add(1),
  'api/fwfwagent/add_rent_house_agent': add(2),
  'api/fwfw/road_get_all_rqs': contract({ reads: 'region search_name', gives: 'id name road_id road_name years position' }, ({ region }) =>
    inRegion(
      communities.map(({ id, name, years, position, road }) => ({
        id,
        name,
        years,
        position: position.join(','),
        road_id: road.id,
        road_name: road.name,
        region: road.district.region,
      })),
      region,
    ),
  ),
}
