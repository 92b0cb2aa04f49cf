import type { RecordAction } from '@/records/actions'
import { ListingKind } from '@/records/listings'
import { all, keeps, OwnershipTab, under, type Held } from '@/records/office/rights'
import type { BrokerListing } from './listing'
import { ListingStatus } from './listings'

type Listing = Held<BrokerListing>
/** What the screen itself does. */
export type Step = 'phone' | 'edit' | 'switch' | 'revive'
type Action = RecordAction<Listing, Step>

const { mine, shared, company, invalid } = OwnershipTab

const isInvalid = ({ status }: Listing) => Number(status) === ListingStatus.invalid
const isOpen = (listing: Listing) => !isInvalid(listing)
/** Shops have no screen of their own for drafts: this one goes on with them. */
const isDraft = ({ status, standing }: Listing) => Number(status) === ListingStatus.draft && standing.own
const isKind =
  (...kinds: ListingKind[]) =>
  ({ type }: Listing) =>
    kinds.includes(type)
const inGrabPool = ({ disc_type }: Listing) => Number(disc_type) === 1
const works = all<Listing>(isOpen, under(mine, shared, company))
/** Rentals that a colleague shares are not passed on. */
const passes = (listing: Listing) => works(listing) && (listing.type !== ListingKind.rental || under(mine, company)(listing))

const pass = (label: string, when: Action['when'], query: { yes_no: 1 | 2; set?: 'zhuanyi' }): Action => ({
  label,
  when,
  open: ({ id }) => ['/pages/houseBroker/source/TransferShare', { id, type: 2, ...query }],
})
/** The record for the screens that speak of it; neither its owner nor its door travels in an address. */
const left = ['standing', 'owner', 'detail', 'followup', 'housenotes', 'block', 'unit', 'room_number']
const whole = (record: Listing) => JSON.stringify(record, (field, value: unknown) => (left.includes(field) ? undefined : value))

/** At the foot of every listing. */
export const mainActions: Action[] = [
  {
    label: '写跟进',
    when: isOpen,
    open: (record) => ['/pages/houseBroker/source/VisitRecord', { data: whole(record), type: record.type === ListingKind.rental ? 2 : 1 }],
  },
  { label: '查看电话', when: () => true, step: 'phone' },
]

export const moreActions: Action[] = [
  { label: '写提醒', when: works, open: ({ id }) => ['/pages/houseBroker/source/writeReminder', { id, type: 1 }] },
  {
    label: '匹配客源',
    when: all(works, isKind(ListingKind.sale, ListingKind.rental)),
    open: ({ id }) => ['/pages/houseBroker/source/MyClient', { id }],
  },
  { label: '编辑房源', when: all(works, isKind(ListingKind.sale, ListingKind.rental)), step: 'edit' },
  { label: '编辑店铺', when: (listing) => isKind(ListingKind.shopTransfer)(listing) && (works(listing) || isDraft(listing)), step: 'edit' },
  { label: '看房确认书', when: works, open: (record) => ['/pages/houseBroker/source/RoomConfirm', { data: whole(record) }] },
  { label: '到期提醒', when: all(passes, isKind(ListingKind.rental)), open: ({ id }) => ['/pages/houseBroker/renting/becomeDue', { id }] },
  {
    label: '转为私盘',
    when: (listing) => inGrabPool(listing) && (listing.type !== ListingKind.rental || passes(listing)),
    send: ({ id }) => ['api/fwfwagent/convert_private', { type: 1, detail_id: id }],
    done: '已转为私盘',
  },
  pass('转移房源', all(isOpen, keeps), { yes_no: 2, set: 'zhuanyi' }),
  { label: '租售互转', when: all(isOpen, keeps, isKind(ListingKind.sale, ListingKind.rental)), step: 'switch' },
  pass('共享房源', passes, { yes_no: 2 }),
  pass('取消共享', passes, { yes_no: 1 }),
  { label: '转为无效', when: works, open: ({ id }) => ['/pages/houseBroker/source/change', { id }] },
  { label: '无效房源转内网展示', when: all(isInvalid, under(mine, shared, company, invalid)), step: 'revive' },
]
