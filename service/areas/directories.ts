/*
 * Answers the house line's directory requests for brokers, companies, communities and service
 * offices. The list endpoints for brokers, companies and offices work alike: rows are narrowed by
 * region and exact fields, searched by keyword and cut into a page last. Community rows are
 * different, since they are put together for each request from place data, prices and the listings
 * shown at that moment. Asking for an office's phone also raises the contact count on its record.
 */
import { IndustryId } from '@/api/types'
import { contract, pageOf } from '../contract'
import { number, refuse, text, type Fields, type Handlers } from '../endpoint'
import { favouriteOf } from '../favourites'
import { aboutCommunity, brokers, companies, matters, offices, thinCommunity } from '../house/directories'
import { shownListing, shownListings } from '../house/listings'
import { communities } from '../house/places'
import { inRegion, matching, paged, search } from '../records'

/** Rows of a region, which may also be given as the bare name of a district. */
const nearby = <Row extends { region: string }>(rows: Row[], region: unknown): Row[] =>
  text(region).includes('/') || !region ? inRegion(rows, region) : rows.filter((row) => row.region.split('/').includes(text(region)))

/** Rows by how many people they served, and by the days between which they joined. */
function narrowed<Row extends { region: string; service_num: number; createtime: number }>(rows: Row[], fields: Fields): Row[] {
  // A range comes as one text, so `10,50` keeps the counts from 10 to 50, both included. Without a
  // comma, or with nothing after it, `most` is falsy and every row passes.
  const [least, most] = text(fields.service_nums).split(',')
  // Also a pair. The same day given twice covers that whole day, up to 23:59:59 in the server's
  // own time zone. `createtime` counts seconds and `Date.parse` milliseconds, hence the factor
  // 1000 below. An unreadable day gives NaN, and then no row passes.
  const [first, last] = text(fields.createtime).split(',')
  return nearby(rows, fields.region)
    .filter(({ service_num }) => !most || (service_num >= number(least) && service_num <= number(most)))
    .filter(
      ({ createtime }) =>
        !last || (createtime * 1000 >= Date.parse(`${first}T00:00`) && createtime * 1000 <= Date.parse(`${last}T23:59:59`)),
    )
}

/**
 * Compares strictly, so both arguments must already be numbers; `communityRow` counts type 1 as
 * for sale and type 2 as for hire.
 */
const listingsIn = (community: number, type: number) => shownListings().filter((row) => row.rq_id === community && row.type === type)

function communityRow({ id, name, road, position }: (typeof communities)[number]) {
  const { price, rent, images } = aboutCommunity(id)
  const { region } = road.district
  // The thin community goes out with a null road and an empty position, so clients of these rows
  // must cope with both.
  return {
    id,
    name,
    region,
    road_name: id === thinCommunity ? null : road.name,
    images,
    price,
    rent,
    position: id === thinCommunity ? '' : position.join(','),
    sell_count: listingsIn(id, 1).length,
    hire_count: listingsIn(id, 2).length,
  }
}

export const endpoints: Handlers = {
  'api/fwfw/find_broker': contract(
    {
      reads: 'keyword region service_nums createtime service_type page pageNum',
      gives: pageOf('avatar nickname name main_road_name service_num store_name mobile'),
    },
    (fields) =>
      paged(search(matching(narrowed(brokers.rows, fields), fields, ['service_type']), fields.keyword, ['nickname', 'name']), fields),
  ),
  'api/fwfw/helpme_find_house': contract(
    {
      reads: 'keyword region service_nums createtime page pageNum',
      gives: pageOf('id name region main_road_name company_images show_phone'),
    },
    (fields) => paged(search(narrowed(companies.rows, fields), fields.keyword, ['name']), fields),
  ),

  'api/fwfw/get_rq_list': contract(
    {
      reads: 'keyword region price_min price_max page pageNum',
      gives: pageOf('id images name region road_name sell_count hire_count price rent'),
    },
    (fields) => {
      // A maximum of 0 becomes `Infinity`, which leaves the range open at the top.
      const most = number(fields.price_max) || Infinity
      // The rows are built before filtering because the region comes from the road's district and
      // the price from `aboutCommunity`, not from the community itself.
      const rows = search(inRegion(communities.map(communityRow), fields.region), fields.keyword, ['name'])
      return paged(
        rows.filter(({ price }) => number(price) >= number(fields.price_min) && number(price) <= most),
        fields,
      )
    },
  ),
  'api/fwfw/get_rq_detail': contract(
    {
      reads: 'rq_id type pagenum',
      gives: `name price rent region property_fees years build_type property_company developers blurb position images outdoor_images
        house { data { id images select_label weigh house_type_id_name rq_name title room hall kitchen toilet floorage region price rent
        rent_unit refer_unit_price publish_type_name show_name } }`,
    },
    ({ rq_id, type }) => {
      // The lines below use `community` unchecked, so `refuse` must not return.
      const community = communities.find(({ id }) => id === number(rq_id)) ?? refuse('小区不存在或已下线')
      // Without a type, the listings of type 1 are taken.
      const house = paged(listingsIn(community.id, number(type) || 1).map(shownListing), {})
      return { ...communityRow(community), ...aboutCommunity(community.id), years: community.years, house }
    },
  ),

  'api/fwfw/get_service_hall_type': contract({ reads: '', gives: 'id name' }, () => matters),
  'api/fwfw/service_hall_release': contract({ reads: '', gives: 'phone' }, () => ({ phone: '400-820-1234' })),
  'api/fwfw/service_hall_list': contract(
    { reads: 'keyword region road_id type_id page pageNum', gives: pageOf('id images name contact_num region address') },
    (fields) =>
      paged(search(matching(inRegion(offices.rows, fields.region), fields, ['type_id', 'road_id']), fields.keyword, ['name']), fields),
  ),
  'api/fwfw/service_hall_detail': contract(
    { reads: 'hall_id', gives: 'id name images contact_num address type_id_str blurb position is_collection collection' },
    ({ hall_id }, { user }) => {
      const office = offices.get(hall_id)
      const favourite = favouriteOf(user, IndustryId.house, office.id, 4)
      // `matters` is read by position: type 3 takes `matters[2]`. Its ids must therefore run from
      // 1 in order and without gaps.
      return { ...office, type_id_str: matters[office.type_id - 1]!.name, is_collection: favourite ? 1 : 0, collection: favourite?.id }
    },
  ),
  'api/fwfw/service_hall_contactnow': contract({ reads: 'hall_id', gives: 'phone' }, ({ hall_id }) => {
    const office = offices.get(hall_id)
    // The count is converted first, so that a count held as text is added to and not lengthened by
    // a digit.
    office.contact_num = number(office.contact_num) + 1
    return { phone: office.phone }
  }),
}
