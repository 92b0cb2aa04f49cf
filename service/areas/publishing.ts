/*
 * Lets owners publish, edit, withdraw and delete their own sale and rental listings, and serves
 * the choices that the publishing form needs. Input goes through `said`, which validates it and
 * drops what the service decides, before it reaches a record; `publish` then answers with what is
 * to be paid. Endpoints on a single listing fetch it through `own` with the signed-in user. While
 * loading, the module also rewrites the shared `listings` rows of the sample owner, and those
 * steps depend on their order.
 */
import { contract, pageOf } from '../contract'
import { number, refuse, text, type Fields, type Handler, type Handlers } from '../endpoint'
import { nameOf, propertyTypes, rentUnits } from '../house/dictionaries'
import { listings, shownListing, type Listing } from '../house/listings'
import { communities, districts, roads } from '../house/places'
import { charge, displays, own, publish, tops } from '../house/publications'
import { demand, inRegion, matching, now, paged, search, without } from '../records'
import { users } from '../users'

/** Owners put their own listings on the market. */
const asked = {
  house_type_id: '请选择房屋类型',
  region: '请选择区域',
  floorage: '请输入面积',
  contact_name: '请输入联系人姓名',
  contact_phone: '请输入联系人手机号',
  describe: '请输入描述',
  images: '请上传图片',
}
/**
 * Keyed by listing type: 1 is a sale and needs a price, 2 is a rental and needs a rent with its
 * unit.
 */
const askedByType: Record<number, Record<string, string>> = {
  1: { price: '请输入售价' },
  2: { rent: '请输入租金', rent_unit: '请选择租金单位' },
}
/**
 * Optional as far as this check goes: an empty or absent amount counts as 0, while a text such as
 * "12,5" becomes NaN and is refused.
 */
const amounts = ['floorage', 'price', 'rent', 'wide', 'deep', 'high']
/** What only the service itself says of a listing. */
const settled = [
  'id',
  'house_id',
  'type',
  'uid',
  'status',
  'reject',
  'order_no',
  'publish_type',
  'createtime',
  'weigh',
  'select_label',
  'contacts',
]

/**
 * Validates the fields and returns a cleaned copy, throwing nothing away from the input object
 * itself. It refuses before anything is stored, so callers must run it before they touch a record.
 */
function said(fields: Fields, type: number) {
  demand(fields, { ...asked, ...askedByType[type] })
  if (!propertyTypes.some(({ id }) => id === number(fields.house_type_id))) refuse('房屋类型不存在')
  if (amounts.some((name) => Number.isNaN(Number(fields[name] || 0)))) refuse('面积和价格必须是数字')
  if (number(fields.is_entrust) === 1 && !fields.entrust_store_id) refuse('请选择委托公司')
  const { region, images, house_type_id } = fields
  // A client could otherwise send `status` or `uid` and overwrite them, because callers spread or
  // assign this result onto the listing.
  const own = Object.fromEntries(Object.entries(fields).filter(([name]) => !settled.includes(name)))
  return { ...own, region: text(region), images: text(images), house_type_id: number(house_type_id) }
}

/**
 * Builds the handler for one listing type. The service's own values come after the spread of
 * `said`, and the stored row, not the draft object, goes to `publish`.
 */
const add =
  (type: number): Handler =>
  (fields, { who }) => {
    const owner = who()
    const listing = {
      ...said(fields, type),
      type,
      uid: owner.id,
      status: 1,
      publish_type: 2,
      createtime: now(),
      weigh: 0,
      select_label: 0,
      contacts: [],
    }
    return publish(listings.add(listing), owner)
  }

// The sample owner has publications in every state.
const sampleOwner = users.get(1)
/**
 * The order matters: the position in this list decides which sample gets which state, and the
 * fifth entry supplies the entrusted listing that is looked up further down.
 */
const states: ((listing: Listing) => unknown)[] = [
  (listing) => (listing.status = 3),
  (listing) => (listing.status = 4),
  (listing) => Object.assign(listing, { status: 2, reject: '图片不清晰，请重新上传' }),
  (listing) => (listing.status = 1),
  (listing) => (listing.is_entrust = 1),
  (listing) => publish(Object.assign(listing, { show_buy_id: 2 }), sampleOwner),
]
/**
 * A fixed array of references to the shared rows. Rows added later don't join it, which keeps the
 * positions used below stable.
 */
const samples = listings.rows.filter(({ uid, type }) => uid === sampleOwner.id && type <= 2)
for (const [at, listing] of samples.entries()) {
  // The remainder wraps round the six states, so the sample at position 7 gets the state at
  // position 1, status 4.
  states[at % states.length]!(listing)
  // Position 0 keeps both phones, position 1 only the second, positions 2 and 3 none, and then the
  // pattern repeats.
  listing.contacts = ['13600010002', '13700030004'].slice(at % 4).map((phone) => ({ phone, createtime: now() }))
}

// One company looked after a listing only for a fee, which is still due.
const entrusted = samples.find(({ is_entrust }) => number(is_entrust) === 1)!
// The status becomes 3 in the callback, once the fee of 30 is paid. This runs after the loop
// because `is_entrust` is set there.
charge(entrusted, sampleOwner, 30, () => (entrusted.status = 3))

// One sale and one rental as thin as a listing can be, a few rows down the owner's list.
for (const type of [1, 2]) {
  // These zeros are spread first, so a value named explicitly in the record would win over them.
  const marks = { weigh: 0, select_label: 0, is_entrust: 0 }
  listings.add({
    ...marks,
    type,
    uid: sampleOwner.id,
    status: 2,
    house_type_id: 1,
    region: districts[0]!.region,
    images: '',
    createtime: now(),
    contacts: [],
  })
  // Takes the new row off the front again, which relies on `listings.add` putting new rows first.
  const thin = listings.rows.shift()!
  // Needs at least three samples of each type; with fewer, `indexOf` would give -1 and the thin
  // row would land at the front.
  const third = samples.filter((sample) => sample.type === type)[2]!
  listings.rows.splice(listings.rows.indexOf(third) + 1, 0, thin)
}

const fee = 'is_pay add? order_no? pay_money?'

export const endpoints: Handlers = {
  'api/index/tem_hide': contract({ reads: '', gives: 'show_top' }, () => ({ show_top: true })),
  'api/fwfw/get_publish_config': contract({ reads: 'type', gives: 'id day money' }, ({ type }) => (number(type) === 2 ? tops : displays)),
  'api/fwfwagent/visitorUnits': contract({ reads: '' }, () => rentUnits),
  'api/fwfw/get_house_open_region_road': contract({ reads: 'now_region', gives: 'region children { id name }' }, ({ now_region }) =>
    inRegion(districts, now_region).map((district) => ({
      region: district.region,
      children: roads.filter((road) => road.district === district).map(({ id, name }) => ({ id, name })),
    })),
  ),
  'api/fwfw/road_get_all_rq': contract({ reads: 'road_id', gives: 'id name road_id road_name years position' }, ({ road_id }) =>
    communities
      .filter(({ road }) => road.id === number(road_id))
      .map(({ id, name, road, years, position }) => ({
        id,
        name,
        road_id: road.id,
        road_name: road.name,
        years,
        position: position.join(','),
      })),
  ),

  'api/fwfw/add_selling_house': contract({ gives: fee }, add(1)),
  'api/fwfw/add_rent_house': contract({ gives: fee }, add(2)),
  'api/fwfw/user_edit_house': contract({ gives: fee }, ({ house_id, ...fields }, { who }) => {
    // Editing works on the stored row itself, so `own` has to accept the user before anything is
    // assigned.
    const listing = own(house_id, who())
    // Merging the stored values under the new ones lets a partial edit pass the required-field
    // check. Because `said` drops the settled names, the assignment leaves status, owner and order
    // number alone.
    Object.assign(listing, said({ ...listing, ...fields }, listing.type))
    // A rejected listing goes back to status 1 after an edit. That value isn't in the list below,
    // so it returns null and isn't published again.
    if (listing.status === 2) listing.status = 1
    return [0, 4].includes(listing.status) ? publish(listing, who()) : null
  }),
  'api/fwfw/get_house_detail': contract({ reads: 'id' }, ({ id }, { who }) => {
    // Pulls the two long fields out so that they appear under `detail` and not on the listing
    // itself.
    const { describe, furniture_appliances, ...listing } = own(id, who())
    return {
      ...without(shownListing(listing as Listing), ['show_name', 'nickname', 'publish_type_name', 'house_type_id_name']),
      detail: { describe, furniture_appliances, furniture_appliances_name: nameOf(furniture_appliances) },
    }
  }),

  'api/fwfw/get_my_house_list': contract(
    {
      reads: 'keyword type status page pageNum',
      gives: pageOf(
        'id house_type_id images rq_name title room hall floorage price rent rent_unit region status is_entrust reject order_no',
      ),
    },
    (fields, { who }) => {
      const { id } = who()
      // Code 5 is a tab of the list, not a stored status. It is swapped for a filter on
      // `is_entrust`, or no row would match.
      const entrusted = number(fields.status) === 5
      const rows = matching(
        listings.rows.filter(({ uid, disc_type }) => uid === id && !disc_type), // what a broker entered for the company has a pool
        entrusted ? { type: fields.type, is_entrust: 1 } : fields,
        ['type', 'status', 'is_entrust'],
      )
      // With an ordinary status tab the entrusted listings are left out, since they have their own
      // tab. Without a status both kinds stay in.
      const left = fields.status === undefined || entrusted ? rows : rows.filter(({ is_entrust }) => number(is_entrust) !== 1)
      return paged(search(left, fields.keyword, ['rq_name', 'title']), fields)
    },
  ),
  'api/fwfw/user_set_status': contract({ reads: 'house_id status' }, ({ house_id, status }, { who }) => {
    const listing = own(house_id, who())
    // Only the step from 3 to 4 is open to the owner here; a second withdrawal is refused because
    // the status is already 4.
    if (number(status) !== 4 || listing.status !== 3) refuse('当前状态不能下架')
    listing.status = 4
  }),
  'api/fwfw/user_del_house': contract({ reads: 'house_id' }, ({ house_id }, { who }) => listings.remove(own(house_id, who()).id)),
  'api/fwfw/get_house_phone_show': contract({ reads: 'house_id pagenum', gives: pageOf('phone') }, (fields, { who }) =>
    paged(own(fields.house_id, who()).contacts, fields),
  ),
}
