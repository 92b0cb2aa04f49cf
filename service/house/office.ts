/*
 * Lets a company's brokers enter, edit and read listings, and keeps the follow-ups and the change
 * log that belong to them. Forms are checked by demandFacts and cleaned by said before enter or
 * change stores them, and both leave a line in the log. Replies are built in layers: brokerDetail
 * extends brokerRow, which extends the public form and puts back what that form blanks. Loading
 * the module also changes the shared listings table: the company's rows get inside facts first,
 * then copies in other states and one sparse row of each type are placed among them.
 */
import { IndustryId } from '@/api/types'
import { number, refuse, text, type Fields } from '../endpoint'
import { aboutListing, type News } from '../messages'
import { colleaguesOf, keeperOf, type OfficeRecord } from '../office'
import { pictures } from '../pictures'
import { Dice } from '../random'
import { days, demand, now, Table } from '../records'
import { users, type User } from '../users'
import { dictionary, nameOf } from './dictionaries'
import { inside, listings, shownListing, type Listing } from './listings'
import { communities, districts, roads } from './places'
import { agencyRules, layoutsOf, projectFacts, shownLayout } from './projects'
import { shownTransfer, shopTransfer } from './shopTransfers'

/** The listings of a company as its brokers work on them. */

export interface Owner {
  name: string
  phone: string
}
/**
 * The field is untyped in Listing, hence the cast. A listing without owners gives an empty list,
 * so callers can loop without a test.
 */
export const ownersOf = ({ owner }: Listing): Owner[] => (owner as Owner[] | undefined) ?? []

/** Forms send the owners as JSON. */
export function readOwners(sent: unknown): Owner[] {
  // Takes JSON text from a form as well as the ready array that change passes on from the stored
  // listing. Nothing sent, or an empty string, has length 0 and is refused on the next line.
  const owners = (typeof sent === 'string' && sent ? JSON.parse(sent) : (sent ?? [])) as Owner[]
  if (!owners.length || owners.some(({ name, phone }) => !name || !phone)) refuse('请填写业主姓名和电话')
  // Copies name and phone alone, so any further keys in the sent objects are dropped.
  return owners.map(({ name, phone }) => ({ name: text(name), phone: text(phone) }))
}

// History

/** What was written of a contact about a listing. */
export interface FollowUp {
  id: number
  house_id: number
  /**
   * An empty string when the follow-up names no visitor.
   */
  visitor_id: number | ''
  visitor_name: string
  /**
   * An id from dictionary 50 in the samples; shownFollowUp adds its name. The result below works
   * the same way with dictionary 51.
   */
  follow_mode: string
  follow_result: string
  content: string
  notes: string
  images: string
  /**
   * The nickname at the time of writing, stored as text and not looked up again.
   */
  broker_name: string
  createtime: number
}
/**
 * Table.add puts a new row at the front, which the rows.shift() calls further down rely on. The
 * first rows are therefore the ones written last.
 */
export const followUps = new Table<FollowUp>()

/** Who changed what; 2 the floor price, 3 the price. */
interface Change {
  id: number
  house_id: number
  username: string
  createtime: number
  describe: string
  /**
   * 1 for whatever is not a price. The two price fields below are filled only for 2 and 3.
   */
  type: number
  old_price?: string
  now_price?: string
}
export const changes = new Table<Change>()
/**
 * The price part is spread last so that its type replaces the default 1.
 */
export const note = ({ id }: Listing, user: User, describe: string, price: Partial<Change> = {}): Change =>
  changes.add({ house_id: id, username: user.nickname, createtime: now(), describe, type: 1, ...price })

export function followUp(listing: Listing, user: User, said: Pick<FollowUp, 'content'> & Partial<FollowUp>): FollowUp {
  const createtime = said.createtime ?? now()
  // A follow-up may be dated back, and the later date wins. If the last contact was on day 10, a
  // record for day 7 leaves day 10 in place.
  listing.genjin_time = Math.max(createtime, number(listing.genjin_time))
  const nothing = { visitor_id: '' as const, visitor_name: '', follow_mode: '', follow_result: '', notes: '', images: '' }
  // What was said overrides the blanks, while listing, broker and time come last and cannot be
  // overridden by the caller.
  return followUps.add({ ...nothing, ...said, house_id: listing.id, broker_name: user.nickname, createtime })
}
/**
 * The listing is looked up for each reply, so its present name shows. If it is no longer found,
 * listingName copes with undefined.
 */
export const shownFollowUp = (row: FollowUp) => ({
  ...row,
  follow_object_name: listingName(listings.find(row.house_id)),
  follow_mode_name: nameOf(row.follow_mode),
  follow_result_name: nameOf(row.follow_result),
})

/** How colleagues pass on a kind of record among themselves, ask for it and are reminded of it. */
export interface TeamRecords {
  /**
   * Gives undefined for an unknown id, so callers have to test before they use the record.
   */
  find(id: unknown): OfficeRecord | undefined
  /** What a message shows of it. */
  about(record: OfficeRecord): Pick<News, 'information_type' | 'information_id' | 'datas'>
  /** Writes into the change log, which only listings have. */
  note?(record: OfficeRecord, user: User, describe: string): unknown
}
/** Listings and clients; the clients enter themselves here. */
export const teamRecords: { listing: TeamRecords; client?: TeamRecords } = {
  listing: { find: (id) => listings.find(id), about: aboutListing, note },
}

// Replies

export const listingName = (listing: Listing | undefined): string => text(listing?.rq_name || listing?.title)
/**
 * The position is the disc_type. 0 is not a pool, and brokerRow treats it like a missing value and
 * shows 3.
 */
const pools = ['', '抢盘', '公盘', '私盘']
/**
 * Fields holding dictionary ids, for which brokerDetail adds a name even when they are empty.
 */
const choices = `mentality reason situation source source_type mortgage_status buy_method sell_method more_matters documents supporting
  furniture_appliances ownership_age transfer_supporting noavail_cause`.split(/\s+/)
/** Where these stand in a reply. */
const detail = `${choices.join(' ')} describe floor_price buy_price stairs_number household_number is_key property_images is_foreclosure
  is_possible_eia becomedue_time water electricity natural_gas property_fees`.split(/\s+/)
/** Told only to those who may see the owner. */
const door = 'owner block block_unit unit unit_unit room_number'.split(' ')

/** A listing as the company's brokers see it in lists. */
export function brokerRow(listing: Listing) {
  const isShop = listing.type === shopTransfer
  // Time of the last follow-up. From it comes the count of full days without contact: 2.9 days
  // give 2, and no follow-up gives an empty string instead of a number.
  const since = number(listing.genjin_time)
  // Who takes a record over also takes the place of who entered it.
  const publisher = users.find(keeperOf(listing))
  // Later entries win. Shops have their house type blanked and show the region in place of a road;
  // disc_type and genjin_time, which shownListing blanks, are set again here. The code pads the id
  // to six digits, so 42 becomes FY000042.
  return {
    ...(isShop ? shownTransfer(listing) : shownListing(listing)),
    ...(isShop && { house_type_id: '', house_type_id_name: '', road_id_name: listing.region }),
    ...Object.fromEntries(
      ['transfer_type', 'transfer_industry', 'transfer_state', 'transfer_additional'].map((field) => [
        `${field}_name`,
        nameOf(listing[field]),
      ]),
    ),
    rq_id_name: listing.rq_name,
    code: `FY${String(listing.id).padStart(6, '0')}`,
    disc_type: number(listing.disc_type) || 3,
    disc_type_name: pools[number(listing.disc_type) || 3],
    genjin_time: since || '',
    genjin_time_num: since ? Math.floor((now() - since) / days(1)) : '',
    publisher: publisher?.id,
    publisher_name: publisher?.nickname ?? '',
    avatar_name: publisher?.avatar ?? '',
  }
}

/** All that a broker may know of a listing: to those without the right its owner and door stay unsaid. */
export function brokerDetail(listing: Listing, allowed: boolean) {
  // The inside fields that this listing really has, without the door fields when the right is
  // missing. Testing with "in" matters: a field the listing lacks must not overwrite the default
  // that brokerRow gave, such as pool 3.
  const own = Object.fromEntries(
    inside.filter((field) => field in listing && (allowed || !door.includes(field))).map((field) => [field, listing[field]]),
  )
  const names = Object.fromEntries(choices.map((field) => [`${field}_name`, nameOf(listing[field])]))
  // The source for the detail block below. Its filter cuts off a trailing _name before looking in
  // detail, so mentality_name passes together with mentality. None of the door fields is in that
  // list, and they must stay out, because this filter does not look at the right.
  const facts = { ...listing, ...names } as Fields
  // The inside fields have to follow brokerRow, or its undefined values would win. The follow-ups
  // are cut to the first three rows, which are the last written.
  return {
    ...brokerRow(listing),
    ...own,
    block_unit_name: nameOf(listing.block_unit) || '栋',
    unit_unit_name: nameOf(listing.unit_unit) || '单元',
    noavail_cause_name: names.noavail_cause_name,
    transfer_highlights_name: listing.transfer_highlights,
    transfer_fee_name: listing.transfer_fee,
    ...(listing.type === 3 && {
      newdetail: { ...projectFacts(listing.id, listingName(listing)), ...agencyRules(listing.id) },
      house_typeid_arr_arr: layoutsOf(listing.id).map(shownLayout),
    }),
    housenotes: listing.notes_notes || listing.notes_images ? [{ notes: listing.notes_notes, images: listing.notes_images }] : [],
    followup: followUps.rows
      .filter(({ house_id }) => house_id === listing.id)
      .slice(0, 3)
      .map(shownFollowUp),
    detail: Object.fromEntries(Object.entries(facts).filter(([field]) => detail.includes(field.replace(/_name$/, '')))),
  }
}

// Entering and editing

const amounts = 'price rent floorage floor_price buy_price'.split(' ')
/** What no form decides. */
const settled = 'id house_id type uid keeper shared status createtime contacts weigh select_label genjin_time publish_type'.split(' ')

/**
 * By listing type, the fields a form must fill and the message for each. A type without an entry
 * has no required fields.
 */
const wanted: Record<number, Record<string, string>> = {
  1: { region: '请选择城市', floorage: '请输入面积', price: '请输入售价' },
  2: { region: '请选择城市', floorage: '请输入面积', rent: '请输入租金', rent_unit: '请选择租金单位' },
}

/** Drafts need nothing but their owners. */
function demandFacts(fields: Fields, type: number): void {
  if (!number(fields.draft)) demand(fields, wanted[type] ?? {})
  // Applies to drafts as well. An empty amount counts as 0 and passes, while "12a" becomes NaN and
  // is refused.
  if (amounts.some((field) => Number.isNaN(Number(fields[field] || 0)))) refuse('面积和价格必须是数字')
}

/** What an entry form says of a listing. Names are the service's own: it knows them by their ids. */
function said(fields: Fields) {
  // Dropping every field that ends in _name also drops contact_name, which is why enter reads it
  // from the form itself.
  const own = Object.fromEntries(Object.entries(fields).filter(([field]) => !settled.includes(field) && !field.endsWith('_name')))
  // Names are set only when their id was sent, so an edit that leaves out road_id keeps the stored
  // road. An id that matches nothing clears the name.
  return {
    ...own,
    owner: readOwners(fields.owner),
    ...('house_type_id' in fields && { house_type_id: number(fields.house_type_id) }),
    ...('rq_id' in fields && { rq_name: communities.find(({ id }) => id === number(fields.rq_id))?.name ?? '' }),
    ...('road_id' in fields && { road_id_name: roads.find(({ id }) => id === number(fields.road_id))?.name ?? '' }),
  }
}

export const enter = (fields: Fields, type: number, user: User): Listing => {
  // Runs before anything is stored, so a refused form leaves no row and no log entry.
  demandFacts(fields, type)
  const { region, images, house_type_id } = fields
  // The form's values come first and the service's own after them, so status, publisher and time
  // cannot come from the form. Without a contact in the form, the broker's nickname and mobile
  // stand in.
  const listing = listings.add({
    ...said(fields),
    type,
    uid: user.id,
    status: number(fields.draft) ? 5 : 3,
    region: text(region),
    images: text(images),
    house_type_id: number(house_type_id),
    publish_type: 1,
    contact_name: text(fields.contact_name) || user.nickname,
    contact_phone: text(fields.contact_phone) || user.mobile,
    createtime: now(),
    weigh: 0,
    select_label: 0,
    contacts: [],
  })
  note(listing, user, number(fields.draft) ? '存为草稿' : '录入房源')
  return listing
}

export function change(listing: Listing, fields: Fields, user: User): void {
  // A copy is needed because the assignment below writes into the same object, and the old prices
  // would be lost for the comparison at the end.
  const before = { ...listing }
  // Checks the stored listing with the sent fields laid over it, so a form may send only what
  // changes.
  demandFacts({ ...listing, ...fields }, listing.type)
  // The stored owners serve as default, since readOwners refuses an empty list. A listing without
  // owners can therefore be edited only by a form that brings some.
  Object.assign(listing, said({ owner: listing.owner, ...fields }))
  // Only a draft becomes shown by saving it. A withdrawn or invalid listing keeps its status
  // unless the form makes it a draft.
  if (listing.status === 5 && !number(fields.draft)) listing.status = 3
  else if (number(fields.draft)) listing.status = 5
  note(listing, user, '编辑了房源')
  // Must come after the assignment, since notePrice reads the new value from the listing itself.
  for (const field of ['price', 'rent', 'floor_price']) notePrice(listing, user, field, before[field])
}

export function notePrice(listing: Listing, user: User, field: string, before: unknown): void {
  // Compares numbers, not text, so "200" and "200.00" count as the same price and leave no entry.
  if (number(before) === number(listing[field])) return
  note(listing, user, '修改了价格', { type: field === 'floor_price' ? 2 : 3, old_price: text(before), now_price: text(listing[field]) })
}

// What the company has at the start

const company = colleaguesOf(users.get(3), IndustryId.house)
const people = ['黄先生', '吴女士', '郑先生', '冯女士', '谢先生']
const lines = [
  '业主同意看房，钥匙在店里',
  '业主出差，下周再联系',
  '客户觉得价格偏高，业主可谈',
  '带看后有意向，约二次看房',
  '电话无人接听，已发短信',
]
const pick = (dice: Dice, type: number) => dice.pick(dictionary(type)).id

/**
 * Gives a sample listing its inside facts, perhaps a keeper or a sharer, its first log entry and
 * up to three follow-ups, all chosen from its id.
 */
function work(listing: Listing): void {
  const dice = new Dice(listing.id * 17 + 3)
  // Sales have a price and rentals a rent. From "200.00" come a floor price of "190.00" and a
  // buying price of "140.00"; rentals get no buying price.
  const price = number(listing.price || listing.rent)
  Object.assign(listing, {
    owner: [{ name: dice.pick(people), phone: `136${String(20_000_000 + listing.id * 6131).slice(0, 8)}` }],
    disc_type: dice.pick([3, 3, 3, 2, 1]),
    floor_price: (price * 0.95).toFixed(2),
    buy_price: listing.price ? (price * 0.7).toFixed(2) : '',
    block: String(dice.roll(1, 20)),
    unit: String(dice.roll(1, 4)),
    room_number: `${listing.floor ?? 1}0${dice.roll(1, 6)}`,
    is_key: dice.pick(['0', '1']),
    stairs_number: '2',
    household_number: String(dice.roll(2, 6)),
    mentality: pick(dice, 24),
    reason: pick(dice, 25),
    situation: pick(dice, 26),
    source: pick(dice, 27),
    source_type: pick(dice, 28),
    mortgage_status: pick(dice, 29),
    is_foreclosure: '0',
    buy_method: pick(dice, 30),
    sell_method: pick(dice, 31),
    notes_notes: dice.pick(['', '看房提前一天约', '业主只接受周末看房']),
    notes_images: '',
  })
  if (listing.uid === 3 && listing.id % 5 === 0) listing.keeper = dice.pick(company).id
  // Comes after the keeper is set because keeperOf depends on it: a listing is not shared with
  // user 2 when that user already keeps it.
  if (keeperOf(listing) !== 2 && listing.id % 6 === 1) listing.shared = [2]
  const broker = users.get(keeperOf(listing))
  // Written directly instead of through note, which would stamp the entry with the present and not
  // with the listing's own time.
  changes.add({
    house_id: listing.id,
    username: users.get(listing.uid).nickname,
    createtime: listing.createtime,
    describe: '录入房源',
    type: 1,
  })
  // Counts down so that the oldest is written first: 3 lies 9 to 11 days back, 1 only 3 to 5. The
  // newest thus ends up in front, and ids divisible by four get none.
  for (let left = listing.id % 4; left > 0; left--)
    followUp(listing, broker, {
      content: dice.pick(lines),
      follow_mode: text(pick(dice, 50)),
      follow_result: text(pick(dice, 51)),
      createtime: now() - days(left * 3 + dice.roll(0, 2)),
    })
}

const agents = new Set(company.map(({ id }) => id))
/**
 * The filter makes a separate array, so the rows added and moved below do not disturb the loops
 * over it.
 */
const own = listings.rows.filter(({ uid }) => agents.has(uid))
for (const listing of own) work(listing)

/** Beside those that the public sees: for the company alone, unfinished, and no longer valid. */
const states: Partial<Listing>[] = [
  { status: 4 },
  { status: 5, images: '' },
  { status: 6, noavail_cause: dictionary(49)[1]!.id, noavail_notes: '业主决定自住，暂时不卖' },
]
for (const [at, listing] of own
  .filter(({ type }) => type !== 3)
  .slice(0, 90)
  .entries()) {
  // Each stands right after the listing that it is a copy of, so that a first page has public and internal rows.
  const { price, floor, floor_number, createtime } = listing
  // The copy is older, costs 4% more and lies on another floor within the building: floor 15 of 18
  // gives 21 % 18 = 3, plus 1, so 4.
  const other = {
    createtime: createtime - days(1 + (at % 5)),
    ...(price ? { price: (number(price) * 1.04).toFixed(2) } : {}),
    ...(floor ? { floor: String(1 + ((number(floor) + 6) % number(floor_number))) } : {}),
  }
  // Keeper, sharers and last contact are cleared because work sets them anew from the copy's id.
  // An old genjin_time would otherwise win in followUp, which keeps the later date.
  work(
    listings.add({
      ...listing,
      ...other,
      ...states[at % 3],
      uid: at % 2 ? 2 : 3,
      keeper: undefined,
      shared: undefined,
      genjin_time: '',
      weigh: 0,
      contacts: [],
      images: at % 3 === 1 ? '' : listing.type === 4 ? listing.images : pictures(listing.house_type_id === 8 ? 'shop' : 'house', at + 7, 3),
    }),
  )
  // Takes the copy off the front, where add has put it. This has to happen before the original's
  // position is looked up, or the position would be one too high.
  const copy = listings.rows.shift()!
  listings.rows.splice(listings.rows.indexOf(listing) + 1, 0, copy)
}

// Low on the first page of each kind's list stands a listing of which as little is known as can be.
for (const type of [1, 2, 3, 4]) {
  const thin = listings.add({
    type,
    uid: 3,
    status: 4,
    house_type_id: type === shopTransfer ? 0 : 8,
    title: '待补充资料',
    region: districts[0]!.region,
    images: '',
    publish_type: 1,
    contact_name: '',
    contact_phone: '',
    createtime: now() - days(2),
    weigh: 0,
    select_label: 0,
    contacts: [],
  })
  // The new row is itself first among the matches, so index 9 is the ninth of the others.
  const ninth = listings.rows.filter((row) => row.type === type && row.region === thin.region)[9]!
  // The position is read while the new row is still in front, and the shift then moves all others
  // down by one. If the ninth was at 40, it is now at 39 and the new row lands at 40, right behind
  // it.
  listings.rows.splice(listings.rows.indexOf(ninth), 0, listings.rows.shift()!)
}
