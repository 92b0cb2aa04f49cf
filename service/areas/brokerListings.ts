/*
 * Runs the brokers' work on listings: the filtered list, details and editing, the gate before the
 * owner's phone, follow-ups, and changes of price, kind and state. Calls on a single listing load
 * it through companyListing, or through workedListing where the right to work on it is needed.
 * Changes write straight to the stored record and then leave an entry through note or notePrice.
 * Follow-ups and changes are kept in tables of their own and found again by the listing's id.
 */
import { IndustryId } from '@/api/types'
import { contract, pageOf } from '../contract'
import * as wire from '../house/brokerReplies'
import { number, refuse, text, type Caller, type Fields, type Handlers } from '../endpoint'
import { discover } from '../house/discovery'
import { rentUnits } from '../house/dictionaries'
import { clients, followClient } from '../house/clients'
import { listings, type Listing } from '../house/listings'
import {
  brokerDetail,
  brokerRow,
  change,
  changes,
  enter,
  followUp,
  followUps,
  note,
  notePrice,
  ownersOf,
  shownFollowUp,
} from '../house/office'
import { districts, roads } from '../house/places'
import { aboutListing } from '../messages'
import { demandRight, inScope, isManager, keeperOf, mayWorkOn, remind } from '../office'
import { demand, inRegion, now, paged } from '../records'
import type { User } from '../users'

/** The back office of the house line: the company's listings, and what its brokers do with them. */

const house = IndustryId.house

/** A listing of the caller's company. */
export function companyListing(id: unknown, { who }: Caller): Listing {
  const listing = listings.find(id) ?? refuse('房源不存在或已删除')
  // An empty answer for this list of one means that the listing is outside scope 3 for the user.
  return inScope([listing], 3, who(), house)[0] ?? refuse('只能查看本公司的房源')
}
/** The same, for those who may work on it. */
function workedListing(id: unknown, caller: Caller): [Listing, User] {
  const listing = companyListing(id, caller)
  demandRight(listing, caller.who(), house)
  return [listing, caller.who()]
}
/** Everyone may call the owner of a public listing. */
const seesOwner = (listing: Listing, user: User) => number(listing.disc_type) === 2 || mayWorkOn(listing, user, house)

// The list

const states: Record<number, number> = { 4: 5, 5: 6 }
/**
 * The status picks both the scope for inScope and the states to show: 4 shows drafts in state 5, 5
 * shows invalid listings in state 6, and anything else shows states 3 and 4. status_copy then
 * narrows within that tab, so tab 4 with status_copy 3 comes out empty.
 */
function found(fields: Fields, user: User): Listing[] {
  const { status, status_copy, keyword, createtime_order, genjin_time } = fields
  const wanted = text(keyword).trim()
  const own = inScope(listings.rows, status, user, house).filter(
    (row) =>
      (states[number(status)] ? row.status === states[number(status)] : [3, 4].includes(row.status)) &&
      (!text(status_copy) || row.status === number(status_copy)) &&
      // A draft is its writer's own.
      (row.status !== 5 || keeperOf(row) === user.id) &&
      (!wanted ||
        [row.rq_name, row.title, brokerRow(row).code, ...ownersOf(row).map(({ phone }) => phone)].some((fact) =>
          text(fact).includes(wanted),
        )),
  )
  // The keyword was matched above, against codes and owners' phones too, so it is blanked here to
  // keep discover from searching by it again.
  const rows = discover(own, { ...fields, keyword: '' })
  // An order by creation wins over one by follow-up, and without either the rows stay as discover
  // gave them. For 'desc' the difference is turned round: times 10 and 20 give -1 * (10 - 20) =
  // 10, which puts 20 first. Any other direction sorts upwards.
  const [field, direction] = createtime_order ? ['createtime', createtime_order] : ['genjin_time', genjin_time]
  return direction
    ? [...rows].sort((a, b) => (direction === 'desc' ? -1 : 1) * (number(a[field as string]) - number(b[field as string])))
    : rows
}

/** Fields that the company wants filled: 1 listings and shops, 2 clients. */
const required: Record<number, Record<string, 0 | 1>> = {
  1: { renovation: 1, source: 1, transfer_type: 1, transfer_industry: 1, mentality: 0 },
  2: { source: 1 },
}

const invalid = 6

export const endpoints: Handlers = {
  'api/fwfwagent/get_house_list_agent': contract({ reads: wire.listingsQuery, gives: wire.listingPage }, (fields, { who }) => {
    const page = paged(found(fields, who()), fields)
    return { ...page, data: page.data.map(brokerRow) }
  }),
  'api/fwfwagent/obtainUserAddress': contract({ reads: '' }, (_, { who }) => who() && districts[0]!.region),
  'api/fwfwagent/get_all_road_agent': contract({ reads: 'region', gives: 'id name' }, ({ region }) => {
    const open = inRegion(districts, region)
    // includes compares objects by identity, so roads must point to the very objects in districts
    // and not to copies.
    return roads.filter(({ district }) => open.includes(district)).map(({ id, name }) => ({ id, name }))
  }),
  'api/fwfwagent/getValidataAuthFw': contract({ reads: 'type' }, ({ type }) => required[number(type) || 1]),

  'api/fwfwagent/get_house_detail_agent': contract({ reads: 'house_id', gives: wire.listingDetail }, ({ house_id }, caller) => {
    const listing = companyListing(house_id, caller)
    // The second argument says whether this user may see the owner, by the same rule that the
    // phone gate uses.
    return brokerDetail(listing, seesOwner(listing, caller.who()))
  }),
  'api/fwfwagent/get_house_message_agent': contract({ reads: 'house_id', gives: wire.editedListing }, ({ house_id }, caller) =>
    brokerDetail(workedListing(house_id, caller)[0], true),
  ),
  'api/fwfwagent/house_edit_agent': contract({ reads: `id ${wire.listingEntry}` }, ({ id, ...fields }, caller) => {
    const [listing, user] = workedListing(id, caller)
    change(listing, fields, user)
  }),
  'api/fwfwagent/store_transfer_add_agent': contract({ reads: wire.listingEntry }, (fields, { who }) => {
    // A draft may be saved with gaps; these fields are demanded once the listing is entered for
    // real.
    if (!number(fields.draft))
      demand(fields, { title: '请填写标题', rent: '请填写租金', rent_unit: '请选择租金单位', floorage: '请填写面积' })
    return enter(fields, 4, who()).id
  }),
  'api/fwfwagent/get_repeat_house': contract({ reads: 'phone pagenum', gives: wire.duplicateListings }, (fields, { who }) => {
    const phone = text(fields.phone) || refuse('请输入手机号')
    // A number counts as a duplicate when it is the listing's contact phone or belongs to one of
    // its owners.
    const rows = inScope(listings.rows, 3, who(), house).filter(
      (row) => row.contact_phone === phone || ownersOf(row).some((owner) => owner.phone === phone),
    )
    return paged(rows, fields, brokerRow)
  }),

  // The owner

  'api/fwfwagent/show_phone_house': contract({ reads: 'house_id', gives: wire.phoneGate }, ({ house_id }, caller) => {
    const listing = companyListing(house_id, caller)
    const is_auth = seesOwner(listing, caller.who())
    return { is_auth, data: is_auth ? ownersOf(listing) : undefined }
  }),
  'api/fwfwagent/show_house_number': contract({ reads: 'house_id', gives: 'is_auth' }, ({ house_id }, caller) => ({
    is_auth: seesOwner(companyListing(house_id, caller), caller.who()),
  })),
  'api/fwfwagent/phoneLoks': contract({ reads: 'house_id type' }, ({ house_id, type }, caller) => {
    const listing = companyListing(house_id, caller)
    const { mobile, nickname } = caller.who()
    // New entries go to the front, so get_house_phone_show can page the contacts as they stand,
    // newest first. What is stored is the phone of the colleague who looked or called, not the
    // owner's.
    listing.contacts.unshift({ phone: mobile, nickname, createtime: now() })
    note(listing, caller.who(), number(type) === 1 ? '拨打了业主电话' : '查看了业主信息')
  }),
  'api/fwfwagent/get_house_phone_show': contract(
    { reads: 'house_id pagenum', gives: 'data { phone }' },
    ({ house_id, ...fields }, caller) => paged(companyListing(house_id, caller).contacts, fields),
  ),

  // Follow-ups and changes

  'api/fwfwagent/add_followup_house': contract(
    { reads: 'house_id visitor_id follow_mode follow_result content notes images' },
    ({ house_id, ...said }, caller) => {
      demand(said, { content: '请填写结果说明' })
      const listing = companyListing(house_id, caller)
      const { visitor_id, follow_mode, follow_result, content, notes, images } = said
      const entry = {
        follow_mode: text(follow_mode),
        follow_result: text(follow_result),
        content: text(content),
        notes: text(notes),
        images: text(images),
      }
      const client = clients.find(visitor_id)
      // A follow-up that names a known client is filed through followClient, with the listing's id
      // in it; otherwise it belongs to the listing alone. An unknown client is not refused but
      // takes that second way. The listing gets its note in both cases.
      if (client) followClient(client, caller.who(), { ...entry, house_id: listing.id })
      else followUp(listing, caller.who(), entry)
      note(listing, caller.who(), '写了跟进')
    },
  ),
  'api/fwfwagent/get_all_house_followup': contract(
    { reads: `house_id ${wire.paging}`, gives: pageOf(wire.listingFollowUp) },
    ({ house_id, ...fields }, caller) => {
      // Loading the listing checks the company, and its own id is used below because === would
      // miss if the request sent the id as another type.
      const { id } = companyListing(house_id, caller)
      return paged(followUps.rows.filter((row) => row.house_id === id).map(shownFollowUp), fields)
    },
  ),
  'api/fwfwagent/get_house_trends': contract(
    { reads: `house_id ${wire.paging}`, gives: pageOf(wire.change) },
    ({ house_id, ...fields }, caller) => {
      const { id } = companyListing(house_id, caller)
      return paged(
        changes.rows.filter((row) => row.house_id === id),
        fields,
      )
    },
  ),

  // Price, kind and state

  'api/fwfwagent/house_edit_price': contract({ reads: 'house_id price floor_price' }, ({ house_id, price, floor_price }, caller) => {
    const [listing, user] = workedListing(house_id, caller)
    // The mere presence of floor_price in the request decides, even when it is empty. Otherwise
    // type 1 changes its price and the other types their rent.
    const field = floor_price !== undefined ? 'floor_price' : listing.type === 1 ? 'price' : 'rent'
    const amount = text(floor_price ?? price)
    if (Number.isNaN(Number(amount))) refuse('价格必须是数字')
    // The old amount has to be read before the write, since notePrice is given it to record the
    // change.
    const before = listing[field]
    // '1200' is stored as '1200.00'. An empty amount passes the number check, because Number('')
    // is 0, and stays empty here, so it clears the price instead of setting it to '0.00'.
    listing[field] = amount && Number(amount).toFixed(2)
    notePrice(listing, user, field, before)
  }),
  'api/fwfwagent/house_rent_sale': contract({ reads: wire.switchTerms }, ({ house_id, ...terms }, caller) => {
    const [listing, user] = workedListing(house_id, caller)
    if (listing.type > 2) refuse('只有二手房和租房可以互转')
    // Turning a sale into a rental, or back, asks for more than the right to work on the listing.
    if (keeperOf(listing) !== user.id && !isManager(user, house)) refuse('只有负责人或店长可以租售互转')
    const to = listing.type === 1 ? 2 : 1
    demand(terms, to === 1 ? { price: '请输入售价' } : { rent: '请输入租金', rent_unit: '请选择租金单位' })
    // Terms left blank are taken out, so that they do not wipe what the listing already holds.
    const known = Object.entries(terms).filter(([, value]) => text(value))
    // The last object wins over the terms. A listing of type 1 becomes type 2, takes the new rent
    // and unit, and has its price emptied; the other way round, both rent and unit are emptied. No
    // amount of the old kind is left behind.
    Object.assign(listing, Object.fromEntries(known), {
      type: to,
      [to === 1 ? 'rent' : 'price']: '',
      rent_unit: to === 1 ? '' : (terms.rent_unit ?? rentUnits[0]),
    })
    note(listing, user, to === 1 ? '由出租转为出售' : '由出售转为出租')
  }),
  'api/fwfwagent/agent_set_house_status': contract(
    { reads: 'house_id status noavail_cause noavail_notes' },
    ({ house_id, status, noavail_cause, noavail_notes }, caller) => {
      const [listing, user] = workedListing(house_id, caller)
      if (number(status) !== invalid) refuse('状态不正确')
      if (listing.status === invalid) refuse('该房源已经是无效房源')
      demand({ noavail_cause, noavail_notes }, { noavail_cause: '请选择原因', noavail_notes: '请填写说明' })
      // Comes after demand, so that no listing turns invalid without a cause and an explanation.
      Object.assign(listing, { status: invalid, noavail_cause, noavail_notes })
      note(listing, user, '转为无效房源')
    },
  ),
  'api/fwfwagent/houseStatusZ': contract({ reads: 'id' }, ({ id }, caller) => {
    const [listing, user] = workedListing(id, caller)
    if (listing.status !== invalid) refuse('该房源不是无效房源')
    // It returns at 4, shown inside the company, whatever it was before; state 3, shown outside,
    // is not restored.
    Object.assign(listing, { status: 4 })
    note(listing, user, '无效房源转内网展示')
  }),
  'api/fwfwagent/add_remind_rent_house_due': contract(
    { reads: 'detail_id due_time remind_time notes' },
    ({ detail_id, due_time, remind_time, notes }, caller) => {
      const [listing, user] = workedListing(detail_id, caller)
      demand({ due_time, remind_time, notes }, { due_time: '请添加房屋到期时间', remind_time: '请添加到期提醒时间', notes: '请添加备注' })
      listing.becomedue_time = number(due_time)
      // The reminder goes back to the user who set it, while the due date above stays on the
      // listing itself.
      remind(remind_time, user.id, {
        ...aboutListing(listing),
        group: 'my',
        title: `租约到期提醒：${text(notes)}`,
        f_user_name: user.nickname,
      })
    },
  ),
}
