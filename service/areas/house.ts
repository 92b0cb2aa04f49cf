import { number, type Endpoint } from '../endpoint'
import { dictionary, propertyTypes } from '../house/dictionaries'
import { shownListing, shownListings } from '../house/listings'
import { inRegion, matching, paged, search } from '../records'

/** The public side of the house line. */
export const endpoints: Record<string, Endpoint> = {
  'api/fwfw/get_house_type': () => propertyTypes,
  'api/fwfw/get_configtype': ({ type_id }) => dictionary(number(type_id)),
  'api/fwfw/house_list': (fields) => {
    const rows = matching(shownListings(), fields, ['type', 'house_type_id', 'room'])
    return paged(search(inRegion(rows, fields.region), fields.keyword, ['rq_name', 'title']).map(shownListing), fields)
  },
}
