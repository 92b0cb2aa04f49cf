import IconRemind from '~icons/ph/bell-ringing'
import IconEdit from '~icons/ph/note-pencil'
import IconLetter from '~icons/ph/signature'
import IconMatch from '~icons/ph/users-three'
import { ListingKind } from '@/records/listings'
import type { MenuAction } from '@/records/office/OfficeBar.vue'
import { all, isResponsible, OwnershipTab, under, type Held } from '@/records/office/rights'
import { forAddress, type BrokerListing, type OfferKind } from './listing'
import { isInvalid, ListingStatus, type Value } from './listings'

// What listings and clients have in common

type Worked = Held<{ id: number; status?: Value; disc_type?: Value }>
const { mine, shared, company, invalid } = OwnershipTab

export const isOpen = (record: { status?: Value }): boolean => !isInvalid(record)
export const works = all<Worked>(isOpen, under(mine, shared, company))
export const handsOver = all<Worked>(isOpen, isResponsible)
export const revives = all<Worked>(isInvalid, under(mine, shared, company, invalid))
export const inGrabPool = ({ disc_type }: Worked): boolean => Number(disc_type) === 1

/** Opens the screen that transfers or shares a listing (`type` 2) or a client (1). */
export const passing =
  (type: 1 | 2) =>
  (label: string, when: (record: Worked) => boolean, query: { yes_no: 1 | 2; set?: 'zhuanyi' }): MenuAction<Worked> => ({
    label,
    when,
    open: ({ id }) => ['/pages/houseBroker/source/TransferShare', { id, type, ...query }],
  })

// Listings

type Listing = Held<BrokerListing>
type Step = 'phone' | 'edit' | 'switch' | 'revive' | 'take'
type Action = MenuAction<Listing, Step>

/** Shops have no screen for drafts: their writer finishes them from this one. */
const isOwnDraft = ({ status, standing }: Listing) => Number(status) === ListingStatus.draft && standing.own
const pass = passing(2)

/** What the cards of the follow-up form and the viewing letter show. */
const onCards = 'id type images title rq_name house_type_id_name region address room hall kitchen toilet floorage price rent rent_unit'

export function listingActions(kind: OfferKind): Record<'main' | 'top' | 'more', Action[]> {
  const rental = kind === ListingKind.rental
  const shop = kind === ListingKind.shopTransfer
  // A rental that a colleague shares isn't passed on or taken.
  const passes = rental ? all<Worked>(isOpen, under(mine, company)) : works
  const data = (record: Listing) => forAddress({ ...record, type: kind }, onCards)
  return {
    main: [
      {
        label: '写跟进',
        when: isOpen,
        open: (record) => ['/pages/houseBroker/source/VisitRecord', { data: data(record), type: rental ? 2 : 1 }],
      },
      { label: '查看电话', when: () => true, step: 'phone' },
    ],
    top: [
      { label: '写提醒', icon: IconRemind, when: works, open: ({ id }) => ['/pages/houseBroker/source/writeReminder', { id, type: 1 }] },
      {
        label: '匹配客源',
        icon: IconMatch,
        when: (record) => !shop && works(record),
        open: ({ id }) => ['/pages/houseBroker/source/MyClient', { id }],
      },
      {
        label: shop ? '编辑店铺' : '编辑房源',
        icon: IconEdit,
        when: (record) => works(record) || (shop && isOwnDraft(record)),
        step: 'edit',
      },
      {
        label: '看房确认书',
        icon: IconLetter,
        when: works,
        open: (record) => ['/pages/houseBroker/source/RoomConfirm', { data: data(record) }],
      },
    ],
    more: [
      { label: '转为无效', closes: true, when: works, open: ({ id }) => ['/pages/houseBroker/source/change', { id }] },
      { label: '无效房源转内网展示', closes: true, when: revives, step: 'revive' },
      { label: '转为私盘', when: (record) => inGrabPool(record) && (!rental || passes(record)), step: 'take' },
      { label: '到期提醒', when: (record) => rental && passes(record), open: ({ id }) => ['/pages/houseBroker/renting/becomeDue', { id }] },
      pass('转移房源', handsOver, { yes_no: 2, set: 'zhuanyi' }),
      { label: '租售互转', when: (record) => !shop && handsOver(record), step: 'switch' },
      pass('共享房源', passes, { yes_no: 2 }),
      pass('取消共享', passes, { yes_no: 1 }),
    ],
  }
}
