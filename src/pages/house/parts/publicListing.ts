import { shallowRef } from 'vue'
import { api, beCurrent } from '@/api/client'
import { Business, IndustryId } from '@/api/types'
import { show } from '@/platform/notices'
import { open, screenAddress, useScreen } from '@/platform/screens'
import { useFavourite } from '@/records/favourite'
import { listingName } from '@/records/listings'
import { OwnershipTab } from '@/records/office/rights'
import { useOfficeOffer } from '@/records/officeOffer'
import { useContact } from '@/records/phone'
import { defaultImg } from '@/settings'
import { useLoaded } from '@/utils/loaded'
import { useShare } from '@/utils/share'
import { split } from '@/utils/text'
import type { PublicListing } from './details'
import { HouseFavouriteType, type ListingRow } from './listings'

/** What differs between the details of the three kinds. */
const kinds = {
  1: { share: '[二手房源分享]', favourite: HouseFavouriteType.sale, office: 'sale', publisher: '/pages/house/secondHand/moreBrokers' },
  2: { share: '[租房分享]', favourite: HouseFavouriteType.rental, office: 'rental', publisher: '/pages/house/rentHouse/moreBrokers' },
  3: { share: '[新房分享]', favourite: HouseFavouriteType.newHome, office: 'newHome', publisher: '/pages/house/newHouse/moreBrokers' },
} as const

/** The listing that this screen was opened with, and what a visitor can do with it. */
export function usePublicListing<Row extends PublicListing>(kind: keyof typeof kinds) {
  const { screen } = useScreen()
  const { id } = screen.query
  const { share: suffix, favourite, office, publisher: allOfPublisher } = kinds[kind]
  const share = useShare()
  const offerOffice = useOfficeOffer(Business.house, '经纪人房源管理的', office, OwnershipTab.company)
  const others = shallowRef<{ rows: ListingRow[]; more?: () => unknown }>({ rows: [] })

  const record = useLoaded(async () => {
    const listing = await beCurrent<Row>('api/fwfw/house_detail', { id, page: 1 })
    const name = listingName(listing)
    Object.assign(share, {
      ...(name && { title: name + suffix }),
      imageUrl: split(listing.images)[0] ?? defaultImg,
      path: `/${screenAddress(screen)}`,
    })
    if (listing.publisher) void ofPublisher(listing)
    void offerOffice(listing)
    return listing
  })

  async function ofPublisher({ id, publisher }: Row): Promise<void> {
    const { data } = await api.house.publisher_fwList<{ data: ListingRow[] }>({ house_id: id, publisher_id: publisher, type: kind })
    others.value = {
      rows: data.slice(0, 3),
      more: data.length > 3 ? () => open(allOfPublisher, { house_id: id, publisher_id: publisher }) : undefined,
    }
  }

  return {
    record,
    /** Up to three more listings of the same publisher, and the way to the rest. */
    others,
    favourite: useFavourite(record, IndustryId.house, favourite),
    contact: useContact(() => housePhone(id)),
  }
}

export async function housePhone(house_id: unknown): Promise<string> {
  const { contact_phone } = await api.house.get_house_phone<{ contact_phone: string }>({ house_id })
  if (!contact_phone) show('暂无联系方式')
  return contact_phone
}

export function openCommunity({ rq_id }: PublicListing): void {
  if (Number(rq_id)) open('/pages/house/FindAcommunity/deleit', { id: rq_id })
  else show('当前小区未录入')
}
