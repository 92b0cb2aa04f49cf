/*
 * Loads the listing that a visitor opened and connects it to sharing, favourites, contact and the
 * office's offer. The record comes first: once it has arrived, it fills the share card and starts
 * two further requests that the screen does not wait for. The three kinds differ in the entries of
 * `kinds`, whose keys are also sent as the `type` of the publisher's other listings.
 */
import { shallowRef } from 'vue'
import { api, beCurrent } from '@/api/client'
import type { Fields } from '@/api/request'
import { Business, IndustryId } from '@/api/types'
import { show } from '@/platform/notices'
import { open, useQuery } from '@/platform/screens'
import { useFavourite } from '@/records/favourite'
import { listingName } from '@/records/listings'
import { OwnershipTab } from '@/records/office/rights'
import { useOfficeOffer } from '@/records/officeOffer'
import { defaultImg } from '@/settings'
import { existing, useLoaded } from '@/utils/loaded'
import { listOf, split } from '@/utils/text'
import type { PublicListing } from './details'
import { HouseFavouriteType, publicName, type ListingRow } from './listings'
import { useHouseContact, useOwnShare } from './visitor'

/** The differences between the three kinds. */
const kinds = {
  1: { suffix: '[二手房源分享]', favourite: HouseFavouriteType.sale, office: 'sale' },
  2: { suffix: '[租房分享]', favourite: HouseFavouriteType.rental, office: 'rental' },
  3: { suffix: '[新房分享]', favourite: HouseFavouriteType.newHome, office: 'newHome' },
} as const

/**
 * The rows sit under `data`; the optional chaining lets a null reply reach listOf as undefined
 * instead of throwing.
 */
export const listingsOfPublisher = async (fields: Fields): Promise<ListingRow[]> =>
  listOf((await api.house.publisher_fwList<{ data: ListingRow[] } | null>(fields))?.data)

/** The listing that this screen was opened with, and what a visitor can do with it. Each load waits for `first`. */
export function usePublicListing(kind: keyof typeof kinds, first?: () => Promise<unknown>) {
  const { id } = useQuery<'id'>()
  const { suffix, favourite, office } = kinds[kind]
  const share = useOwnShare()
  const offerOffice = useOfficeOffer(Business.house, '经纪人房源管理的', office, OwnershipTab.company)
  /** Up to three more listings of the same publisher. */
  const others = shallowRef<ListingRow[]>([])

  const record = useLoaded(async () => {
    await first?.()
    const listing = existing(await beCurrent('api/fwfw/house_detail', { id, page: 1 }))
    const name = publicName(listing)
    // Spreading an empty name adds no key, so an unnamed listing leaves the share title as it was
    // instead of reducing it to the suffix. The cover is the first image, or the default picture
    // without one.
    share({ ...(name && { title: name + suffix }), imageUrl: split(listing.images)[0] ?? defaultImg })
    // Not awaited, so the record is ready before the others are, and `others` stays empty until
    // then. A listing without a publisher asks for none.
    if (listing.publisher) void loadOthers(listing)
    void offerOffice(listing)
    return listing
  })

  async function loadOthers({ id, publisher }: PublicListing): Promise<void> {
    // `id` is that of the loaded listing, hiding the outer one from the screen's query. Of five
    // rows returned, the first three are kept.
    others.value = (await listingsOfPublisher({ house_id: id, publisher_id: publisher, type: kind })).slice(0, 3)
  }

  return { record, others, favourite: useFavourite(record, IndustryId.house, favourite), contact: useHouseContact(() => id) }
}

/** The props of a listing's address section. */
export const placeOf = (listing: PublicListing) => ({
  position: listing.position,
  name: listingName(listing),
  address: listing.address,
  label: listing.address || publicName(listing),
})

/**
 * An id of 0, '0', null or undefined means that no community is linked, and gives a notice instead
 * of a screen.
 */
export function openCommunity({ rq_id }: PublicListing): void {
  if (Number(rq_id)) open('/pages/house/FindAcommunity/deleit', { id: rq_id })
  else show('当前小区未录入')
}
