/*
 * Builds the home tab's pages of listings, jobs and housekeeping records for a region. Each
 * handler filters by region first and lets `paged` apply the row builder. Jobs are matched by
 * their address, the other two by their region. A housekeeping record without a price shows its
 * salary range instead, such as `5000-6000元/月`, or null when either end is missing.
 */
import { contract, pageOf } from '../contract'
import type { Handler, Handlers } from '../endpoint'
import { shownListing, shownListings } from '../house/listings'
import { jobRow, publicJobs } from '../jobs/jobs'
import type { KeepingRecord } from '../keeping/records'
import { recommendation, recommendedKeeping } from '../keeping/shown'
import { inRegion, liesIn, paged } from '../records'

/**
 * Gives the three endpoints the same request fields and page shape, so that each one states only
 * its row fields and its handler.
 */
const list = (row: string, handler: Handler) => contract({ reads: 'keyword region page pageNum', gives: pageOf(row) }, handler)

/** Jobs and recycling offers come with their price as a ready text. */
const priceOf = ({ price, salary_min, salary_max }: KeepingRecord) =>
  price ?? (salary_min && salary_max ? `${Number(salary_min)}-${Number(salary_max)}元/月` : null)

/** The three recommendation lists of the home tab. */
export const endpoints: Handlers = {
  'api/fwfwagent/get_home_page_recommend': list(
    'id type images house_type_id_name rq_name title room hall toilet floorage price rent rent_unit refer_unit_price',
    (fields) => paged(inRegion(shownListings(), fields.region), fields, shownListing),
  ),
  'api/zpqz/get_home_page_recommend': list(
    'id company_images select_label weigh title jobtype_id salary education experience address store_type company_name',
    (fields) =>
      paged(
        publicJobs().filter(({ address }) => liesIn(address, fields.region)),
        fields,
        jobRow,
      ),
  ),
  'api/jz/get_home_page_recommend': list(
    `id industry images select_label is_topping title service_type service_skills security_deposit_balance che_type company_content fees
    mesure publish_type identity sex jobtime monthly_holiday price publisher_name publisher_phone age salary experience education
    native_place region`,
    (fields) =>
      paged(inRegion(recommendedKeeping(), fields.region), fields, (record) => ({
        ...recommendation(record),
        region: record.region,
        price: priceOf(record),
      })),
  ),
}
