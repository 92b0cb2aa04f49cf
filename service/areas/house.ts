/*
 * Serves listings to the public: search pages, details, similar offers and the publisher's phone.
 * Lists start from the shown listings and usually pass through `discover`, while a single listing
 * is opened through `publicListing`, which decides who may see it. `details` builds the reply for
 * ordinary listings and for projects alike, and the endpoint picks the contract by the listing's
 * type beforehand. Asking for a phone number leaves a contact on the listing.
 */
import { IndustryId } from '@/api/types'
import { contract, pageOf } from '../contract'
import { ids, number, refuse, text, type Caller, type Fields, type Handlers } from '../endpoint'
import { favouriteOf } from '../favourites'
import { dictionary, propertyTypes } from '../house/dictionaries'
import { discover, listingQuery, listingRow, sortKeys } from '../house/discovery'
import { listings, shownListing, shownListings, type Listing } from '../house/listings'
import { layouts, layoutsOf, projectFacts, shownLayout } from '../house/projects'
import { now, paged } from '../records'
import { users } from '../users'

/** The public side of the house line: finding a listing, looking at it, calling its publisher. */

/** A listing that anyone may open; its publisher also while it isn't shown. */
function publicListing(id: unknown, { user }: Caller): Listing {
  const listing = listings.get(id)
  // `user` is tested first because a visitor may not be signed in.
  return listing.status === 3 || (user && listing.uid === user.id) ? listing : refuse('房源已下架，看看其他房源吧')
}

/** Others like it: the same kind and property type, its own district first. */
function recommended({ id, type, house_type_id, region }: Listing, page: unknown) {
  // `filter` returns a new array, so the sort below can work in place without disturbing the shown
  // listings.
  const alike = shownListings().filter((row) => row.id !== id && row.type === type && row.house_type_id === house_type_id)
  // Yields 1 for the very same region text and 0 otherwise. Sorting is stable, so within both
  // groups the earlier order stays.
  const near = (row: Listing) => Number(row.region === region)
  // Only the page comes from the request; the 5 is fixed.
  return paged(
    alike.sort((a, b) => near(b) - near(a)),
    { page, pageNum: 5 },
    shownListing,
  )
}

/**
 * Tells whether the caller keeps this record. `type` must be the favourite's number and not the
 * listing's, so callers translate it through the table below.
 */
const favourite = ({ user }: Caller, detail: number, type: number) => {
  const marked = favouriteOf(user, IndustryId.house, detail, type)
  return { is_collection: marked ? 1 : 0, collection: marked?.id ?? '' }
}
/** Favourites have numbers of their own for the kinds of listing. */
const favouriteTypes: Record<number, number> = { 1: 1, 2: 3, 3: 2 }
/**
 * Layouts are kept under the same industry as listings. A number of their own keeps a layout apart
 * from a listing that has the same id.
 */
const layoutFavourite = 6

/**
 * Answers both detail contracts. For a listing of type 3 it adds the project facts and the
 * layouts; for others the spread of `false` adds nothing.
 */
function details({ id, page }: Fields, caller: Caller) {
  // Runs first, so a listing the caller may not see is refused before anything of it is read.
  const listing = publicListing(id, caller)
  const shown: Fields = shownListing(listing)
  // The order matters, because later keys replace those of `shown`. `order_no` thus becomes
  // undefined for everyone but the publisher, even if the spread brought one along.
  return {
    ...shown,
    rq_id_name: listing.rq_name,
    publisher: listing.uid,
    store_id: users.find(listing.uid)?.memberships.find(({ id }) => id === IndustryId.house)?.store_id ?? '',
    detail: shown.describe === null ? null : shown,
    order_no: listing.uid === caller.user?.id ? listing.order_no : undefined,
    ...(listing.type === 3 && {
      newdetail: shown.describe === null ? null : projectFacts(listing.id, text(listing.rq_name || listing.title)),
      house_typeid_arr_arr: layoutsOf(listing.id).map(shownLayout),
    }),
    ...favourite(caller, listing.id, favouriteTypes[listing.type] ?? 0),
    house_recommend_arr: recommended(listing, page),
  }
}

/**
 * Shared by both detail contracts, so a field added here shows up in the replies for listings and
 * for projects.
 */
const anyListing = `id title rq_id rq_name rq_id_name house_type_id_name address position images indoor_images refer_unit_price
  renovation_name publisher store_id is_collection collection order_no?`
const projectCard =
  'id images select_label weigh house_type_id_name rq_name title all_house_type_name all_floorage_name region refer_unit_price'
/**
 * Describes a layout in three places: within a project, as the head of its own page and among its
 * neighbours there.
 */
const layoutCard = 'id images room hall toilet floorage point_name is_forsale reference_price'

const listingDetails = contract(
  {
    reads: 'id page',
    gives: `${anyListing} type status house_type_id price floorage room hall kitchen toilet floor floor_number construction_time
      ownership_type_name accreditation_state_name accreditation_age_name point_name is_stairs is_unique_housing workshop_supporting_name
      supporting_fac_name workshop_trait_name warehouse_supporting_name warehouse_trait_name parking_type_name parking_state_name
      land_type_name land_state_name shops_type_name manage_state_name manage_industry_name wide deep high is_street rent rent_unit
      lease_type_name pay_type_name show_house_time check_in_time publish_type_name contact_name order_no?
      detail { describe ownership_age_name furniture_appliances_name } house_recommend_arr { ${pageOf(listingRow)} }`,
  },
  details,
)
/**
 * Uses the same handler as `listingDetails` and differs only in the fields it promises, chiefly
 * `newdetail` and the layouts that `details` adds for type 3.
 */
const projectDetails = contract(
  {
    reads: 'id page',
    gives: `${anyListing} region refer_total_price all_house_type_name all_floorage_name opening_quotation delivery ownership_age_name
      newdetail { preferential developer property_company property_fees plot_ratio greening_rate block_num household_num parking_space_num info }
      house_typeid_arr_arr { ${layoutCard} } house_recommend_arr { ${pageOf(`${projectCard} indoor_images`)} }`,
  },
  details,
)

/**
 * `house_detail` looks the type up with `find` before choosing a contract. An id that matches
 * nothing goes to `listingDetails`, and `publicListing` deals with it there.
 */
export const endpoints: Handlers = {
  'api/fwfw/get_house_type': contract({ reads: '', gives: 'id name' }, () => propertyTypes),
  'api/fwfw/get_configtype': contract({ reads: 'type_id resource', gives: 'id name' }, ({ type_id }) => dictionary(number(type_id))),
  'api/fwfw/get_configtype_v2': contract({ reads: 'type_id resource', gives: 'id list { id name }' }, ({ type_id }) =>
    ids(type_id).map((id) => ({ id, list: dictionary(id) })),
  ),

  'api/fwfw/house_list': contract(
    { reads: `${listingQuery} ${sortKeys} keyword publish_type transfer_fee pay_type page pageNum`, gives: pageOf(listingRow) },
    (fields) => paged(discover(shownListings(), fields), fields, shownListing),
  ),
  'api/fwfw/home_page_list': contract({ reads: 'keyword region type page pageNum', gives: pageOf(listingRow) }, (fields) => {
    // Kinds above 3 are dropped before `discover` runs, so a request for one of them can't bring
    // it back.
    const homes = shownListings().filter(({ type }) => type <= 3)
    return paged(discover(homes, fields), fields, shownListing)
  }),
  'api/fwfw/house_list_wx': contract({ reads: 'house_ids', gives: `data { ${listingRow} }` }, ({ house_ids }) => ({
    data: ids(house_ids)
      .flatMap((id) => shownListings().filter((row) => row.id === id))
      .map(shownListing),
  })),
  'api/fwfw/publisherFwList': contract(
    { reads: 'house_id publisher_id type', gives: `data { ${listingRow} }` },
    ({ house_id, publisher_id, type }) => ({
      data: shownListings()
        .filter((row) => row.id !== number(house_id) && row.uid === number(publisher_id) && row.type === number(type))
        .slice(0, 40)
        .map(shownListing),
    }),
  ),

  'api/fwfw/house_detail': (fields, caller) => (listings.find(fields.id)?.type === 3 ? projectDetails : listingDetails)(fields, caller),
  'api/fwfw/housetype_detail': contract(
    {
      reads: 'id page',
      gives: `${layoutCard} house_id rq_name region road_name property_type refer_unit_price kitchen balcony is_collection collection
        housetypearr { ${layoutCard} } house_recommend_arr { ${pageOf(projectCard)} }`,
    },
    ({ id, page }, caller) => {
      const layout = layouts.find(id) ?? refuse('户型不存在或已删除')
      // A layout is only as visible as its project: once the project is hidden, nobody but its
      // publisher can open the layout.
      const project = publicListing(layout.house_id, caller)
      // `propertyTypes` is read by position, so type 1 is the first entry and the order of that
      // list must follow the ids.
      return {
        ...shownLayout(layout),
        rq_name: project.rq_name,
        region: project.region,
        road_name: project.road_id_name,
        property_type: propertyTypes[project.house_type_id - 1]?.name,
        refer_unit_price: project.refer_unit_price,
        housetypearr: layoutsOf(project.id)
          .filter((other) => other.id !== layout.id)
          .map(shownLayout),
        ...favourite(caller, layout.id, layoutFavourite),
        house_recommend_arr: recommended(project, page),
      }
    },
  ),
  'api/fwfw/get_house_phone': contract({ reads: 'house_id', gives: 'contact_phone' }, ({ house_id }, caller) => {
    // `who()` comes first because the contact needs the caller's own number.
    const { mobile } = caller.who()
    const listing = publicListing(house_id, caller)
    // Stands after `publicListing`, so a refused request leaves no contact. The newest contact
    // comes first, and a repeated request adds another one.
    listing.contacts.unshift({ phone: mobile, createtime: now() })
    return { contact_phone: listing.contact_phone }
  }),
}
