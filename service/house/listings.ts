/*
 * Fills the listings table with 420 made-up rows when the module loads and turns stored rows into
 * what replies carry. Each row is computed from its own number, which seeds the dice and picks the
 * kind, the community and the texts. New homes then get their layouts from their unit price, so
 * the table has to be filled before that loop runs. Replies pass through shownListing, which adds
 * names to dictionary ids and blanks the company's own fields, while shownListings picks and sorts
 * the rows for the public.
 */
import { days, now, Table } from '../records'
import { pictures } from '../pictures'
import { Dice } from '../random'
import { dictionary, nameOf, propertyTypes, rentUnits } from './dictionaries'
import { communities } from './places'
import { layoutSummary, planLayouts } from './projects'

/**
 * A listing as the service stores it: what a form sends, under the wire's own names, and what the
 * service adds. Sale, rental and new home live in one table, told apart by `type`.
 */
export interface Listing {
  id: number
  /** 1 sale, 2 rental, 3 new home, 4 a shop for transfer. */
  type: number
  /** The publisher. */
  uid: number
  /** 0 to pay, 1 in review, 2 rejected, 3 shown, 4 withdrawn, 5 draft, 6 invalid. */
  status: number
  /**
   * The samples use 1 to 3 for homes, 4 workshop, 5 warehouse, 6 parking, 7 land and 8 shop. The
   * number decides which further fields a row has.
   */
  house_type_id: number
  /**
   * Province, city and district joined by slashes, in the same spelling as the districts in
   * places.
   */
  region: string
  createtime: number
  /**
   * Addresses joined by commas, or an empty string where a listing has none.
   */
  images: string
  /**
   * Compared before the time of creation, so a row with 1 stands ahead of newer rows with 0.
   */
  weigh: number
  select_label: number
  /** Calls of interested users: who and when. */
  contacts: { phone: string; nickname?: string; createtime: number }[]
  /** The colleague responsible for it, and those it is shared with. */
  keeper?: number
  shared?: number[]
  /**
   * Whatever depends on the kind of listing. The values are unknown to the compiler, so readers
   * convert them with number, text or nameOf.
   */
  [field: string]: unknown
}

const choice = (dice: Dice, type: number) => dice.pick(dictionary(type)).id
/**
 * The ids end up in one comma-joined string, and shownListing hands that string to nameOf as a
 * whole.
 */
const several = (dice: Dice, type: number) =>
  dice
    .some(dictionary(type), 3)
    .map(({ id }) => id)
    .join(',')

function sample(at: number): Omit<Listing, 'id'> {
  const dice = new Dice(at * 31 + 5)
  // Sevenths are tested first: 21 is odd but becomes a new home, 9 a sale and 10 a rental.
  const type = at % 7 === 0 ? 3 : at % 2 ? 1 : 2
  // Repeated entries serve as weights: five of the thirteen are type 1. New homes draw from 1, 2,
  // 3 and 8 alone.
  const house_type_id = type === 3 ? dice.pick([1, 1, 2, 3, 8]) : dice.pick([1, 1, 1, 1, 1, 2, 3, 3, 4, 5, 6, 7, 8])
  // There are 72 communities and 13 shares no factor with 72, so 72 listings in a row get 72
  // different ones.
  const community = communities[(at * 13) % communities.length]!
  const home = house_type_id <= 3
  const floorage = home ? dice.roll(48, 180) : house_type_id === 6 ? dice.roll(11, 16) : dice.roll(60, 2400)
  // Yuan per square metre. Totals below are divided by 10,000 and so stand in 万: 100 m² at 20,000
  // gives "200.00".
  const unitPrice = dice.roll(14, 52) * 1000
  // Looks up by position, which needs propertyTypes to be ordered by id from 1 without gaps.
  const kind = propertyTypes[house_type_id - 1]!.name
  // Homes and parking spaces are known by their community and, unless they are new homes, keep an
  // empty title. Other kinds get a title made from road and kind.
  const inCommunity = home || house_type_id === 6
  return {
    type,
    uid: at % 9 === 0 ? 1 : at % 3 === 0 ? 2 : 3,
    status: 3,
    house_type_id,
    region: community.road.district.region,
    road_id: community.road.id,
    road_id_name: community.road.name,
    rq_id: inCommunity ? community.id : '',
    rq_name: inCommunity || type === 3 ? community.name : '',
    address: `${community.road.name}${dice.roll(1, 320)}号`,
    position: community.position.join(','),
    title:
      inCommunity && type !== 3 ? '' : type === 3 ? `${community.name}` : `${community.road.name}${kind}${type === 1 ? '出售' : '出租'}`,
    floorage: floorage.toFixed(2),
    construction_time: community.years,
    ...(home && {
      room: String(dice.roll(1, 5)),
      hall: String(dice.roll(1, 2)),
      kitchen: '1',
      toilet: String(dice.roll(1, 3)),
      balcony: String(dice.roll(0, 2)),
      floor: String(dice.roll(1, 18)),
      floor_number: String(dice.roll(18, 33)),
      renovation: choice(dice, 4),
      point: choice(dice, 5),
      is_stairs: dice.pick(['0', '1', '1']),
      furniture_appliances: several(dice, 22),
      supporting_fac: several(dice, 8),
    }),
    ...(house_type_id === 4 && {
      workshop_supporting: several(dice, 7),
      workshop_trait: several(dice, 9),
      supporting_fac: several(dice, 8),
    }),
    ...(house_type_id === 5 && {
      warehouse_supporting: several(dice, 10),
      warehouse_trait: several(dice, 12),
      supporting_fac: several(dice, 8),
    }),
    ...(house_type_id === 6 && { parking_type: choice(dice, 13), parking_state: choice(dice, 14) }),
    ...(house_type_id === 7 && { land_type: choice(dice, 15), land_state: choice(dice, 16) }),
    ...(house_type_id === 8 && {
      floor: '1',
      floor_number: '6',
      wide: '6',
      deep: '12',
      high: '4.5',
      is_street: '1',
      shops_type: choice(dice, 17),
      manage_state: choice(dice, 18),
      manage_industry: choice(dice, 19),
      ownership_state: choice(dice, 20),
    }),
    ...(type === 2
      ? {
          rent: (home ? dice.roll(12, 90) * 100 : dice.roll(10, 200) * 100).toFixed(2),
          rent_unit: rentUnits[0],
          lease_type: choice(dice, 32),
          pay_type: choice(dice, 33),
          show_house_time: choice(dice, 34),
          check_in_time: now() + days(dice.roll(0, 60)),
          ...(house_type_id === 8 && { transfer_fee: at % 4 ? '1' : '2' }),
        }
      : {
          price: ((floorage * unitPrice) / 10_000).toFixed(2),
          refer_unit_price: type === 3 ? unitPrice.toFixed(2) : '',
          ownership_type: choice(dice, 1),
          ownership_age: choice(dice, 3),
          accreditation_state: dice.pick(dictionary(2).slice(1)).id,
          accreditation_age: dice.pick(dictionary(6).slice(1)).id,
          is_unique_housing: dice.pick(['0', '1']),
        }),
    ...(type === 3 && {
      refer_total_price: ((78 * unitPrice) / 10_000).toFixed(2),
      opening_quotation: now() - days(dice.roll(10, 300)),
      delivery: now() + days(dice.roll(200, 700)),
    }),
    describe: `${community.name}${kind}，${community.road.name}旁，交通便利，生活配套齐全，看房方便，欢迎来电。`,
    images: pictures(house_type_id === 8 ? 'shop' : 'house', at, 1) + ',' + pictures('room', at, dice.roll(2, 5)),
    indoor_images: at % 9 === 4 ? '/frondend/static/sample/video/1.mp4' : '',
    contact_name: dice.pick(['王先生', '李女士', '张先生', '刘女士', '陈先生']),
    contact_phone: `139${String(10_000_000 + at * 7919).slice(0, 8)}`,
    publish_type: at % 9 === 0 ? 2 : 1,
    is_entrust: 0,
    show_buy_id: 1,
    top_buy_id: 0,
    createtime: now() - days(at % 60) - at * 977,
    weigh: at % 17 === 1 ? 1 : 0,
    select_label: at % 11 === 2 ? 1 : 0,
    contacts: [],
  }
}

/** A sale, a rental and a new home near the top of their lists say as little as a listing can. */
const thin = [307, 188, 35]
/**
 * Split at white space, so the text must begin and end with a word, or an empty field name would
 * come out.
 */
const unsaid = `rq_id address position images indoor_images room hall kitchen toilet floor floor_number construction_time renovation point
  lease_type pay_type show_house_time check_in_time refer_unit_price refer_total_price opening_quotation delivery describe contact_name`
/**
 * Spread over a finished sample, the nulls replace its values. Region, community name and price
 * are not in the list and stay.
 */
const nothingSaid = Object.fromEntries(unsaid.split(/\s+/).map((field) => [field, null]))

/**
 * The index starts at 0 but samples count from 1, hence at + 1 both for the sample and for the
 * test against thin.
 */
export const listings = new Table<Listing>(
  Array.from({ length: 420 }, (_, at) => ({ ...sample(at + 1), ...(thin.includes(at + 1) && nothingSaid) })),
)
// A new home whose unit price was set to null is passed over, so it ends up without layouts.
for (const { id, type, refer_unit_price } of listings.rows) if (type === 3 && refer_unit_price) planLayouts(id, Number(refer_unit_price))

/** Fields that hold ids of the dictionaries; replies carry their names beside them. */
const chosen = `ownership_type accreditation_state ownership_age renovation point accreditation_age workshop_supporting supporting_fac
  workshop_trait warehouse_supporting warehouse_trait parking_type parking_state land_type land_state shops_type manage_state
  manage_industry ownership_state supporting furniture_appliances lease_type pay_type show_house_time`.split(/\s+/)

/** What the broker's company keeps to itself. */
export const inside =
  `keeper shared owner disc_type floor_price buy_price block block_unit unit unit_unit room_number is_key mentality reason
  situation source source_type mortgage_status buy_method sell_method more_matters documents property_images notes_notes notes_images
  noavail_cause noavail_notes genjin_time draft becomedue_time`.split(/\s+/)
/**
 * The keys are present with undefined on purpose: spread after the listing they overwrite the
 * private values, and JSON leaves such keys out.
 */
const hidden = Object.fromEntries(['contacts', ...inside].map((field) => [field, undefined]))

/** A listing as replies carry it: with the names of its choices. */
export function shownListing(listing: Listing) {
  // A field without a value gets no name beside it, so a reply may lack the key altogether.
  const names = Object.fromEntries(chosen.filter((field) => listing[field]).map((field) => [`${field}_name`, nameOf(listing[field])]))
  // The order of the spreads matters: hidden has to follow the listing, or the private fields
  // would show. A house_type_id of 0 looks up index -1, finds nothing and gives an empty name.
  return {
    ...listing,
    ...names,
    ...hidden,
    house_type_id_name: propertyTypes[Number(listing.house_type_id) - 1]?.name ?? '',
    publish_type_name: Number(listing.publish_type) === 2 ? '房东' : '经纪人',
    show_name: listing.contact_name,
    nickname: listing.contact_name,
    ...(listing.type === 3 && layoutSummary(listing.id)),
  }
}

/** What the public sees, newest and paid ones first. */
export const shownListings = (): Listing[] =>
  listings.rows.filter(({ status }) => status === 3).sort((a, b) => b.weigh - a.weigh || b.createtime - a.createtime)
