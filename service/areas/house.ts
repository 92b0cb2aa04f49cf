import { IndustryId } from '@/api/types'
import { ids, number, refuse, text, type Caller, type Handlers } from '../endpoint'
import { favouriteOf } from '../favourites'
import { dictionary, propertyTypes } from '../house/dictionaries'
import { discover } from '../house/discovery'
import { listings, shownListing, shownListings, type Listing } from '../house/listings'
import { layouts, layoutsOf, projectFacts, shownLayout } from '../house/projects'
import { now, paged } from '../records'
import { users } from '../users'

/** The public side of the house line: finding a listing, looking at it, calling its publisher. */

/** A listing that anyone may open; its publisher also while it isn't shown. */
function publicListing(id: unknown, { user }: Caller): Listing {
  const listing = listings.get(id)
  return listing.status === 3 || (user && listing.uid === user.id) ? listing : refuse('房源已下架，看看其他房源吧')
}

/** A listing as the public sees it: its telephone number is asked for apart. */
const publicRow = (listing: Listing) => ({ ...shownListing(listing), contact_phone: undefined })

/** Others like it: the same kind and property type, its own district first. */
function recommended({ id, type, house_type_id, region }: Listing, page: unknown) {
  const alike = shownListings().filter((row) => row.id !== id && row.type === type && row.house_type_id === house_type_id)
  const near = (row: Listing) => Number(row.region === region)
  return paged(
    alike.sort((a, b) => near(b) - near(a)),
    { page, pageNum: 5 },
    publicRow,
  )
}

const favourite = ({ user }: Caller, detail: number, type: number) => {
  const marked = favouriteOf(user, IndustryId.house, detail, type)
  return { is_collection: marked ? 1 : 0, collection: marked?.id ?? '' }
}
/** Favourites have numbers of their own for the kinds of listing. */
const favouriteTypes: Record<number, number> = { 1: 1, 2: 3, 3: 2 }
const layoutFavourite = 6

export const endpoints: Handlers = {
  'api/fwfw/get_house_type': () => propertyTypes,
  'api/fwfw/get_configtype': ({ type_id }) => dictionary(number(type_id)),
  'api/fwfw/get_configtype_v2': ({ type_id }) => ids(type_id).map((id) => ({ id, list: dictionary(id) })),

  'api/fwfw/house_list': (fields) => paged(discover(shownListings(), fields), fields, publicRow),
  'api/fwfw/home_page_list': (fields) =>
    paged(
      discover(
        shownListings().filter(({ type }) => type <= 3),
        fields,
      ),
      fields,
      publicRow,
    ),
  'api/fwfw/house_list_wx': ({ house_ids }) => ({
    data: ids(house_ids)
      .flatMap((id) => shownListings().filter((row) => row.id === id))
      .map(publicRow),
  }),
  'api/fwfw/publisherFwList': ({ house_id, publisher_id, type }) => ({
    data: shownListings()
      .filter((row) => row.id !== number(house_id) && row.uid === number(publisher_id) && row.type === number(type))
      .slice(0, 40)
      .map(publicRow),
  }),

  'api/fwfw/house_detail': ({ id, page }, caller) => {
    const listing = publicListing(id, caller)
    const { describe, ownership_age_name, furniture_appliances_name, ...shown } = publicRow(listing) as Record<string, unknown>
    return {
      ...shown,
      rq_id_name: listing.rq_name,
      publisher: listing.uid,
      store_id: users.find(listing.uid)?.memberships.find(({ id }) => id === IndustryId.house)?.store_id ?? '',
      detail: { describe, ownership_age_name, furniture_appliances_name },
      ...(listing.type === 3 && {
        ownership_age_name,
        newdetail: projectFacts(listing.id, text(listing.rq_name || listing.title)),
        house_typeid_arr_arr: layoutsOf(listing.id).map(shownLayout),
      }),
      ...favourite(caller, listing.id, favouriteTypes[listing.type] ?? 0),
      house_recommend_arr: recommended(listing, page),
    }
  },
  'api/fwfw/housetype_detail': ({ id, page }, caller) => {
    const layout = layouts.find(id) ?? refuse('户型不存在或已删除')
    const project = publicListing(layout.house_id, caller)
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
  'api/fwfw/get_house_phone': ({ house_id }, caller) => {
    const { mobile } = caller.who()
    const listing = publicListing(house_id, caller)
    listing.contacts.unshift({ phone: mobile, createtime: now() })
    return { contact_phone: listing.contact_phone }
  },
}
