import type { Handlers } from '../endpoint'
import { shownListing, shownListings } from '../house/listings'
import { jobRow, publicJobs } from '../jobs/jobs'
import { recommendation, recommendedKeeping } from '../keeping/shown'
import { inRegion, liesIn, paged } from '../records'

/** The rows that the home tab recommends. */

export const endpoints: Handlers = {
  'api/fwfwagent/get_home_page_recommend': (fields) => paged(inRegion(shownListings(), fields.region), fields, shownListing),
  'api/zpqz/get_home_page_recommend': (fields) =>
    paged(
      publicJobs().filter(({ address }) => liesIn(address, fields.region)),
      fields,
      jobRow,
    ),
  'api/jz/get_home_page_recommend': (fields) => paged(inRegion(recommendedKeeping(), fields.region), fields, recommendation),
}
