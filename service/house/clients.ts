/*
 * Keeps the clients in a table filled with generated samples, and covers their way through the
 * service: `saidOfClient` checks what a form sends, `findClients` narrows and sorts, `clientRow`
 * and `clientDetail` shape replies, and `suits` pairs a client with a listing. Histories are not
 * stored on the client but in the shared `followUps` table; `followClient` writes there and stamps
 * `genjin_time`. Loading also writes an opening history, which draws on users and listings, so
 * both have to be filled before this module runs.
 */
import { IndustryId } from '@/api/types'
import { number, refuse, text, type Fields } from '../endpoint'
import type { News } from '../messages'
import { colleaguesOf, keeperOf, type OfficeRecord } from '../office'
import { Dice } from '../random'
import { days, inRegion, matching, now, Table } from '../records'
import { users, type User } from '../users'
import { dictionary, nameOf, propertyTypes, rentUnits } from './dictionaries'
import { listings, type Listing } from './listings'
import { followUp, followUps, readOwners, shownFollowUp, teamRecords, type FollowUp, type Owner } from './office'
import { districts, roads } from './places'

/** The people who want to buy or rent, as a company's brokers keep them. */
export interface Client extends OfficeRecord {
  /** 1 buys, 2 rents. */
  visitor_type: number
  /** 3 shown, 4 for the company alone, 5 draft, 6 invalid. */
  status: number
  /** 1 for whoever is first, 2 for all, 3 the keeper's own. */
  disc_type: number
  /** The first contact's name. */
  title: string
  /**
   * Holds at least one entry: `clientRow` reads the first one's phone without a check and would
   * throw on an empty list.
   */
  contacts: Owner[]
  region: string
  /** The wanted road, by name. */
  address: string
  /**
   * A one-based place in `propertyTypes`: 1 is 住宅 and 8 is 商铺.
   */
  house_type_id: number
  createtime: number
  /** The last follow-up. */
  genjin_time: number | ''
  /**
   * Lets the other form fields be stored as sent. They read back as `unknown`, hence the `number`
   * and `text` calls around them.
   */
  [field: string]: unknown
}

const company = colleaguesOf(users.get(3), IndustryId.house)
const names = '陈女士 黄先生 李小姐 梁先生 吴太太 何先生 罗小姐 郑先生 谢女士 林先生 张小姐 曾先生'.split(' ')
/**
 * Draws the id of one option from a numbered list: type 31 gives 3101, 3102 or 3103.
 */
const pick = (dice: Dice, type: number) => dice.pick(dictionary(type)).id

/**
 * Remainders of `at` choose the cases, and `at` also seeds the dice. Where cases collide the
 * earlier test wins: 31 leaves 5 by 13 and 4 by 9, so its status is 6 and not 4.
 */
function sample(at: number): Omit<Client, 'id'> {
  const dice = new Dice(at * 29 + 11)
  const buys = at % 5 < 3
  // False for 3, 10, 17 and so on. Those clients want a factory, warehouse or shop, and get no
  // room counts.
  const home = at % 7 !== 3
  // The first district stands in the list three times, so it is drawn more often than the others.
  const district = dice.pick([districts[0]!, districts[0]!, ...districts])
  const area = home ? dice.roll(5, 11) * 10 : dice.roll(8, 40) * 10
  // Buyers count in 万 and renters in yuan, hence the different factors. The upper end is double:
  // 150 gives 150.00 to 300.00.
  const budget = buys ? dice.roll(12, 50) * 10 : dice.roll(12, 40) * 100
  // Drawn once and used for both the title and the first contact, which have to agree.
  const title = dice.pick(names)
  const uid = at % 3 ? dice.pick(company).id : 2
  // Spreading `false` adds nothing, so a field that does not apply is absent rather than empty. A
  // renter has no `price_min`, and `findClients` then falls back to `rent_min`.
  return {
    uid,
    shared: at % 6 === 1 && uid !== 2 ? [2] : [],
    visitor_type: buys ? 1 : 2,
    status: at % 13 === 5 ? 6 : at % 9 === 4 ? 4 : 3,
    ...(at % 13 === 5 && { noavail_cause: dictionary(49)[2]!.id, noavail_notes: '电话多次无人接听' }),
    disc_type: dice.pick([3, 3, 3, 2, 1]),
    title,
    contacts: [{ name: title, phone: `135${String(30_000_000 + at * 7013).slice(0, 8)}` }],
    region: district.region,
    address: at % 3 ? '' : dice.pick(roads.filter((road) => road.district === district)).name,
    house_type_id: home ? dice.pick([1, 1, 1, 3, 2]) : dice.pick([4, 5, 8]),
    floorage_min: `${area}.00`,
    floorage_max: `${area + 60}.00`,
    ...(buys
      ? {
          price_min: `${budget}.00`,
          price_max: `${budget * 2}.00`,
          sell_method: pick(dice, 31),
          buy_use_to: pick(dice, 47),
          house_age_min: '2',
          house_age_max: '20',
        }
      : {
          rent_min: `${budget}.00`,
          rent_max: `${budget * 2}.00`,
          rent_unit: rentUnits[0],
          pay_type: pick(dice, 33),
          rent_use_to: pick(dice, 48),
          show_house_time: pick(dice, 34),
          rent_age: '2',
        }),
    ...(home && {
      room: String(dice.roll(2, 4)),
      hall: '2',
      kitchen: '1',
      toilet: '1',
      balcony: '1',
      renovation: pick(dice, 4),
      supporting: `${pick(dice, 21)}`,
    }),
    is_first_floor: '0',
    is_attic: '2',
    is_stairs: dice.pick(['0', '1']),
    notes: dice.pick(['周末方便看房', '希望近地铁', '预算可以再谈', '']),
    mentality: pick(dice, 24),
    source: pick(dice, 27),
    source_type: pick(dice, 28),
    notes_notes: dice.pick(['', '客户比较着急，优先安排']),
    notes_images: '',
    createtime: now() - days(at % 40) - at * 811,
    genjin_time: '',
  }
}

/** As little as can be known of a client. */
function thin({ uid, visitor_type, title, contacts, createtime }: Omit<Client, 'id'>): Omit<Client, 'id'> {
  const place = { region: districts[0]!.region, address: '' }
  // With no size or budget stored, `meet` takes those ends as open, so such a client suits a
  // listing of any size or price.
  return { uid, visitor_type, title, contacts, createtime, ...place, status: 3, disc_type: 0, house_type_id: 1, genjin_time: '' }
}

/**
 * Samples count from 1. The second and third rows are thin ones, so replies are also tried with
 * most fields missing.
 */
export const clients = new Table<Client>(
  Array.from({ length: 96 }, (_, at) => ([1, 2].includes(at) ? thin(sample(at + 1)) : sample(at + 1))),
)

// History

/** What was said to or heard from a client; with a listing, it stands in that listing's history as well. */
export function followClient(client: Client, user: User, said: Pick<FollowUp, 'content'> & Partial<FollowUp>): FollowUp {
  // Spread after `said` in both branches, so a caller cannot put the record under another client.
  const of = { visitor_id: client.id, visitor_name: client.title }
  const listing = listings.find(said.house_id)
  // Set before the branch, so the client is stamped whether or not a listing is found.
  client.genjin_time = said.createtime ?? now()
  if (listing) return followUp(listing, user, { ...said, ...of })
  // The blanks come first so that `said` can fill them; the fields after `said` cannot be
  // overridden. An unknown listing ends up here too and is stored with house id 0.
  return followUps.add({
    follow_mode: '',
    follow_result: '',
    notes: '',
    images: '',
    ...said,
    ...of,
    house_id: 0,
    broker_name: user.nickname,
    createtime: client.genjin_time,
  })
}

/**
 * Does not sort: the order is that of `followUps.rows`. A house id of 0 is told as an empty
 * string.
 */
export const clientFollowUps = ({ id }: Client) =>
  followUps.rows
    .filter(({ visitor_id }) => visitor_id === id)
    .map((row) => ({ ...shownFollowUp(row), house_id: row.house_id || '', house_type: listings.find(row.house_id)?.type ?? '' }))

// Replies

const choices =
  `renovation accreditation_state accreditation_age supporting sell_method buy_use_to furniture_appliances pay_type rent_use_to
  show_house_time mentality source source_type more_matters noavail_cause`.split(/\s+/)

/** Told in the details, or to those who may call. */
const hidden = { contacts: undefined, keeper: undefined, shared: undefined, notes_notes: undefined, notes_images: undefined }

/**
 * `hidden` has to follow the client's own fields, or the contacts would stay in the row. The phone
 * keeps its first three and last four digits: 13530007013 becomes 135****7013.
 */
export function clientRow(client: Client) {
  // Counts follow-ups tied to a listing, whatever their mode; those stored with house id 0 are
  // left out.
  const viewings = followUps.rows.filter(({ visitor_id, house_id }) => visitor_id === client.id && house_id)
  // An empty string means never followed and 0 means today. Both are falsy, so the label below
  // tests for the empty string first.
  const since = client.genjin_time && Math.floor((now() - client.genjin_time) / days(1))
  const publisher = users.find(keeperOf(client))
  return {
    ...client,
    ...hidden,
    visitor_phone: client.contacts[0]!.phone.replace(/^(.{3}).*(.{4})$/, '$1****$2'),
    house_type_id_name: propertyTypes[client.house_type_id - 1]?.name ?? '',
    take_look_num: viewings.length,
    followup_time_name: since === '' ? '从未跟进' : since ? `${since}天前跟进` : '今天跟进',
    publisher: publisher?.id,
    publisher_name: publisher?.nickname ?? '',
    avatar_name: publisher?.avatar ?? '',
  }
}

/**
 * Adds a `_name` to each choice, empty where nothing is stored. The contacts stay hidden, and the
 * history stops at three entries.
 */
export const clientDetail = (client: Client) => ({
  ...clientRow(client),
  ...Object.fromEntries(choices.map((field) => [`${field}_name`, nameOf(client[field])])),
  noavail_cause_text: nameOf(client.noavail_cause),
  visitornotes: client.notes_notes || client.notes_images ? [{ notes: client.notes_notes, images: client.notes_images }] : [],
  followup: clientFollowUps(client).slice(0, 3),
})

// Entering and finding

const amounts = 'floorage_min floorage_max price_min price_max rent_min rent_max'.split(' ')
/** Sent by the forms, but not stored. */
const settled = ['draft', 'type']

export function saidOfClient(fields: Fields) {
  // Has to yield at least one contact, because the title is taken from the first without a check.
  const contacts = readOwners(fields.contacts)
  if (!text(fields.region)) refuse('请选择城市')
  if (!number(fields.house_type_id)) refuse('请选择房屋类型')
  // Blank amounts pass as 0, while a value such as `12万` is not a number and is refused.
  if (amounts.some((field) => Number.isNaN(Number(fields[field] || 0)))) refuse('面积和价格必须是数字')
  // Other fields are kept as sent; the checked ones are spread over them in the result.
  const own = Object.fromEntries(Object.entries(fields).filter(([field]) => !settled.includes(field)))
  return {
    ...own,
    contacts,
    title: contacts[0]!.name,
    region: text(fields.region),
    address: text(fields.address),
    house_type_id: number(fields.house_type_id),
  }
}

/** Whether two ranges have something in common; an open end reaches as far as it likes. */
const meet = (min: unknown, max: unknown, from: unknown, to: unknown): boolean =>
  (!number(max) || !number(from) || number(max) >= number(from)) && (!number(min) || !number(to) || number(min) <= number(to))

const wishes = 'house_type_id accreditation_state sell_method buy_use_to rent_use_to pay_type mentality source source_type' as const

export function findClients(rows: Client[], fields: Fields): Client[] {
  const { keyword, region, createtime_order, genjin_time } = fields
  // The region may come as a district's id or as the region itself; what matches no id is used as
  // it stands.
  const area = districts.find(({ id }) => text(id) === text(region))
  // Ranges need only overlap: a client wanting 70 to 130 is found by a search for 100 to 150. An
  // empty keyword is part of any text, so it filters nothing.
  const found = matching(inRegion(rows, area?.region ?? region), fields, wishes.split(' ')).filter(
    (row) =>
      meet(row.floorage_min, row.floorage_max, fields.area_select_min, fields.area_select_max) &&
      [row.title, row.address, row.notes, ...row.contacts.map(({ phone }) => phone)].some((fact) =>
        text(fact).includes(text(keyword).trim()),
      ) &&
      meet(row.price_min || row.rent_min, row.price_max || row.rent_max, fields.price_min, fields.price_max) &&
      meet(row.floor_min, row.floor_max, fields.floor_min, fields.floor_max),
  )
  // A sent `genjin_time` wins over `createtime_order`. With neither, the newest clients come
  // first.
  const [field, direction] = genjin_time ? (['genjin_time', genjin_time] as const) : (['createtime', createtime_order] as const)
  return found.sort((a, b) => (direction === 'asc' ? 1 : -1) * (number(a[field]) - number(b[field])))
}

// Matching

/** A listing suits a client who wants its kind, in its region, of its size and for its price. */
export function suits(client: Client, listing: Listing): boolean {
  const { type, house_type_id, region, floorage } = listing
  const buys = client.visitor_type === 1
  // Kind 3 is compared by its total price, since a client's budget is a total and not a price per
  // square metre.
  const price = buys ? (type === 3 ? listing.refer_total_price : listing.price) : listing.rent
  const [least, most] = buys ? [client.price_min, client.price_max] : [client.rent_min, client.rent_max]
  // The listing's size and price are passed as both ends of a range. A listing without a price
  // therefore has open ends and passes.
  return (
    (buys ? type === 1 || type === 3 : type === 2 && (!client.rent_unit || client.rent_unit === listing.rent_unit)) &&
    house_type_id === client.house_type_id &&
    inRegion([{ region }], client.region).length > 0 &&
    meet(floorage, floorage, client.floorage_min, client.floorage_max) &&
    meet(price, price, least, most)
  )
}
/** The wanted road comes first. */
export const nearFirst = (road: (row: { id: number }) => boolean) => (a: { id: number }, b: { id: number }) =>
  Number(road(b)) - Number(road(a))

// With colleagues

export const aboutClient = ({
  id,
  title,
  visitor_type,
  room,
  hall,
  kitchen,
  toilet,
  balcony,
  region,
  address,
}: Client): Pick<News, 'information_type' | 'information_id' | 'datas'> => ({
  information_type: 15,
  information_id: id,
  datas: { title, visitor_type, room, hall, kitchen, toilet, balcony, region, address },
})
// Runs on load, so importing this module is what makes client records known to the team code.
teamRecords.client = { find: (id) => clients.find(id), about: (record) => aboutClient(clients.get(record.id)) }

const said = ['客户想约周末看房', '预算提高了，可以看大一点的', '暂时观望，下月再联系', '看过两套，觉得采光一般']
for (const client of clients.rows) {
  // Every third client stays without a history and shows 从未跟进.
  if (client.id % 3 === 0) continue
  const dice = new Dice(client.id * 5 + 1)
  // May find nothing; the follow-up is then stored without a listing.
  const listing = listings.rows.find((row) => row.uid !== 1 && row.status === 3 && suits(client, row))
  followClient(client, users.get(keeperOf(client)), {
    content: dice.pick(said),
    house_id: listing?.id,
    follow_mode: text(pick(dice, 50)),
    follow_result: text(pick(dice, 51)),
    createtime: now() - days(dice.roll(0, 20)) - client.id * 61,
  })
}
// The loop adds records client by client, so they need sorting in place; `clientDetail` takes the
// first three as the latest.
followUps.rows.sort((a, b) => b.createtime - a.createtime)
