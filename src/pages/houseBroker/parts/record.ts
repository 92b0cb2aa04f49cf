import { watch } from 'vue'
import { beCurrent } from '@/api/client'
import { useSubmit } from '@/forms/submit'
import { emit } from '@/platform/events'
import { addressOf } from '@/platform/addresses'
import { useScreen } from '@/platform/screens'
import { listingName } from '@/records/listings'
import { checkManager, useChangingRecord } from '@/records/office/record'
import { existing } from '@/utils/loaded'
import { useShare } from '@/utils/share'
import type { BrokerListing } from './listing'
import { coverOf, ListingStatus, type Value } from './listings'

/** The listing of this screen. */
export function useListing<Listing = BrokerListing>() {
  const { query } = useScreen()
  return useChangingRecord(async () =>
    existing(await beCurrent<Listing | null>('api/fwfwagent/get_house_detail_agent', { house_id: query.id })),
  )
}

/** Fills the screen's share card. Its path leaves out the scope, which would give rights to whoever opens it. */
export function useListingShare(record: { data: (Parameters<typeof listingName>[0] & Pick<BrokerListing, 'images'>) | undefined }): void {
  const { screen, query } = useScreen()
  const share = useShare()
  const path = `/${addressOf(screen.route.path, { id: query.id })}`
  watch(
    () => record.data,
    (listing) => listing && Object.assign(share, { title: listingName(listing), imageUrl: coverOf(listing.images) ?? '', path }),
  )
}

const requests = {
  listing: { revive: 'api/fwfwagent/houseStatusZ', type: 1, taken: '已转为私盘' },
  client: { revive: 'api/fwfwagent/visitorStatusZ', type: 2, taken: '已转为私客' },
} as const

/** Bringing an invalid listing or client back, and taking one from the grab pool. */
export function useStateSteps(
  kind: keyof typeof requests,
  record: { data: { status?: Value } | undefined; failure: string; reload: () => Promise<void> },
) {
  const { later, leave } = useScreen()
  const { submit } = useSubmit()
  const { revive, type, taken } = requests[kind]

  async function reportAndLeave(id: number): Promise<void> {
    const reloaded = record.reload()
    later(() => void reloaded.then(() => leave()), 1000)
    await reloaded
    // A failed reload leaves the old record, whose status would keep the row among the invalid ones.
    emit('editStatus', { kind, id, status: record.failure ? ListingStatus.internal : Number(record.data?.status) })
  }
  function refresh(): void {
    void record.reload()
    checkManager()
  }

  return {
    revive: ({ id }: { id: number }) =>
      submit({ send: () => beCurrent(revive, { id }), done: '已转为内网展示', after: () => reportAndLeave(id), withoutPhotos: true }),
    take: ({ id }: { id: number }) =>
      submit({
        send: () => beCurrent('api/fwfwagent/convert_private', { type, detail_id: id }),
        done: taken,
        after: () => later(refresh, 1000),
        stays: true,
        withoutPhotos: true,
      }),
  }
}
