/*
 * Serves the brokers' work on clients: tabs and search, entry and editing, validity, follow-ups,
 * matching with listings, sharing and reports to new-home projects. Calls that take a client's id
 * load it through companyClient, which keeps them inside the caller's company; those that change
 * its validity or open it for editing go through workedClient, which also demands the right to
 * work on it. Lists start from inScope, are filtered and sorted, then cut by paged, and clientRow
 * shapes the rows for the wire.
 */
import { IndustryId } from '@/api/types'
import { contract, pageOf } from '../contract'
import * as wire from '../house/brokerReplies'
import { ids, number, refuse, text, type Caller, type Fields, type Handler, type Handlers } from '../endpoint'
import {
  aboutClient,
  clientDetail,
  clientFollowUps,
  clientRow,
  clients,
  findClients,
  followClient,
  nearFirst,
  saidOfClient,
  suits,
  type Client,
} from '../house/clients'
import { listings } from '../house/listings'
import { brokerRow, note } from '../house/office'
import { aboutListing, tell } from '../messages'
import { demandRight, inScope, isManager, keeperOf, mayWorkOn } from '../office'
import { demand, now, paged } from '../records'
import { byMobile, type User } from '../users'
import { companyListing } from './brokerListings'

/** The clients of the house line: who they are, what suits them, and what brokers do for them. */

const house = IndustryId.house
const invalid = 6

/** A client of the caller's company. */
export function companyClient(id: unknown, { who }: Caller): Client {
  const client = clients.find(id) ?? refuse('客源不存在或已删除')
  // inScope gets a list of one, so an empty answer means that the client lies outside scope 3 for
  // this user.
  return inScope([client], 3, who(), house)[0] ?? refuse('只能查看本公司的客源')
}
/**
 * Seeing a client is not enough for these calls: demandRight must pass as well, and it runs before
 * the caller gets the record to change.
 */
function workedClient(id: unknown, caller: Caller): [Client, User] {
  const client = companyClient(id, caller)
  demandRight(client, caller.who(), house)
  return [client, caller.who()]
}

/**
 * The status in a request does two jobs: inScope reads it as the scope, and this table turns it
 * into the states to show. Tab 4 shows clients in state 5 and tab 5 those in state 6; any other
 * tab falls back to states 3 and 4. A visitor_type of 0 switches that filter off.
 */
const states: Record<number, number[]> = { 4: [5], 5: [invalid] }
const inTab = (fields: Fields, user: User) =>
  inScope(clients.rows, fields.status, user, house).filter(
    ({ status, visitor_type }) =>
      (states[number(fields.status)] ?? [3, 4]).includes(status) &&
      (!number(fields.visitor_type) || visitor_type === number(fields.visitor_type)),
  )

const enter = (visitor_type: 1 | 2): Handler =>
  contract({ reads: wire.clientEntry }, (fields, { who }) => {
    const uid = who().id
    // The fixed values stand after the spread, so nothing in the request can replace the owner,
    // the type or the starting state.
    const client = clients.add({ ...saidOfClient(fields), uid, visitor_type, status: 3, disc_type: 3, createtime: now(), genjin_time: '' })
    return client.id
  })

export const endpoints: Handlers = {
  'api/fwfwagent/get_visitor_list': contract({ reads: wire.clientsQuery, gives: wire.clientPage }, (fields, { who }) => {
    // Paging comes before clientRow, so the conversion runs for the rows of one page and not for
    // the whole tab.
    const page = paged(findClients(inTab(fields, who()), fields), fields)
    return { ...page, data: page.data.map(clientRow) }
  }),
  'api/fwfwagent/get_visitor_detail': contract({ reads: 'id', gives: wire.shownClient }, ({ id }, caller) =>
    clientDetail(companyClient(id, caller)),
  ),
  'api/fwfwagent/get_visitor_message': contract({ reads: 'id', gives: wire.editedClient }, ({ id }, caller) => {
    const [client] = workedClient(id, caller)
    return { ...clientDetail(client), contacts: client.contacts, type: 'edit' }
  }),
  'api/fwfwagent/get_repeat_visitor': contract({ reads: 'phone pagenum', gives: wire.duplicateClients }, (fields, { who }) => {
    // An empty number has to stop here, or it would match contacts saved with an empty phone.
    const phone = text(fields.phone) || refuse('请输入手机号')
    return paged(
      inScope(clients.rows, 3, who(), house)
        .filter(({ contacts }) => contacts.some((contact) => contact.phone === phone))
        .map(clientRow),
      fields,
    )
  }),
  'api/fwfwagent/add_visitor_buy': enter(1),
  'api/fwfwagent/add_visitor_rent': enter(2),
  'api/fwfwagent/visitor_edit': contract({ reads: `id type ${wire.clientEntry}` }, ({ id, ...fields }, caller) => {
    const client = companyClient(id, caller)
    const user = caller.who()
    // Editing is held to the keeper or a manager, a check of its own instead of the demandRight
    // used for changes of state.
    if (keeperOf(client) !== user.id && !isManager(user, house)) refuse('只有负责人或店长可以修改')
    Object.assign(client, saidOfClient(fields))
  }),

  'api/fwfwagent/show_phone_visitor': contract({ reads: 'visitor_id', gives: wire.phoneGate }, ({ visitor_id }, caller) => {
    const client = companyClient(visitor_id, caller)
    // Clients with disc_type 2 show their contacts to the whole company; for others the user must
    // be allowed to work on them. A user without that right gets is_auth false and no data, not a
    // refusal.
    const is_auth = client.disc_type === 2 || mayWorkOn(client, caller.who(), house)
    return { is_auth, data: is_auth ? client.contacts : undefined }
  }),
  'api/fwfwagent/agent_set_visitor_status': contract(
    { reads: 'visitor_id status noavail_cause noavail_notes' },
    ({ visitor_id, status, noavail_cause, noavail_notes }, caller) => {
      const [client] = workedClient(visitor_id, caller)
      if (number(status) !== invalid) refuse('状态不正确')
      if (client.status === invalid) refuse('该客源已经是无效客源')
      // Cause and explanation are checked before the write, so an incomplete request leaves the
      // state alone.
      demand({ noavail_cause, noavail_notes }, { noavail_cause: '请选择原因', noavail_notes: '请填写说明' })
      Object.assign(client, { status: invalid, noavail_cause, noavail_notes })
    },
  ),
  'api/fwfwagent/visitorStatusZ': contract({ reads: 'id' }, ({ id }, caller) => {
    const [client] = workedClient(id, caller)
    if (client.status !== invalid) refuse('该客源不是无效客源')
    // The state from before is not kept, so a client that was 3 when it became invalid comes back
    // as 4.
    Object.assign(client, { status: 4 })
  }),

  // Follow-ups

  'api/fwfwagent/add_followup_visitor': contract(
    { reads: 'house_id visitor_id follow_mode follow_result content notes images' },
    ({ visitor_id, house_id, ...said }, caller) => {
      demand(said, { content: '请填写结果说明' })
      const client = companyClient(visitor_id, caller)
      // The listing is optional. When one is named, it is loaded just for the refusal that
      // companyListing gives outside the company.
      if (text(house_id)) companyListing(house_id, caller)
      const { follow_mode, follow_result, content, notes, images } = said
      followClient(client, caller.who(), {
        house_id: number(house_id),
        follow_mode: text(follow_mode),
        follow_result: text(follow_result),
        content: text(content),
        notes: text(notes),
        images: text(images),
      })
    },
  ),
  'api/fwfwagent/get_all_visitor_followup': contract(
    { reads: `visitor_id ${wire.paging}`, gives: pageOf(wire.clientFollowUp) },
    ({ visitor_id, ...fields }, caller) => {
      const rows = clientFollowUps(companyClient(visitor_id, caller))
      // Here the client is what was followed up, and the listing the other side.
      return paged(
        rows.map((row) => ({ ...row, follow_object_name: row.visitor_name, visitor_name: row.follow_object_name })),
        fields,
      )
    },
  ),

  // What suits whom

  'api/fwfwagent/matching_house': contract(
    { reads: `visitor_id status ${wire.paging}`, gives: wire.matchingListingPage },
    ({ visitor_id, status, ...fields }, caller) => {
      const client = companyClient(visitor_id, caller)
      const rows = inScope(listings.rows, status, caller.who(), house).filter((row) => [3, 4].includes(row.status) && suits(client, row))
      // Sorting has to come before paging, or the near listings would lead within a page but not
      // across pages. The sort works in place, on the new array that filter made, so the table
      // keeps its order. The test for an empty address stops a client without one from counting as
      // near to listings whose road name is empty.
      const page = paged(rows.sort(nearFirst(({ id }) => !!client.address && listings.get(id).road_id_name === client.address)), fields)
      return { ...page, data: page.data.map(brokerRow) }
    },
  ),
  'api/fwfwagent/matching_visitor': contract(
    { reads: `house_id status ${wire.paging}`, gives: wire.matchingClientPage },
    ({ house_id, status, ...fields }, caller) => {
      const listing = companyListing(house_id, caller)
      // Without a status this takes scope 3, and with it the clients in states 3 and 4.
      const rows = inTab({ status: status ?? 3 }, caller.who()).filter((client) => suits(client, listing))
      const page = paged(rows.sort(nearFirst(({ id }) => clients.get(id).address === listing.road_id_name)), fields)
      return { ...page, data: page.data.map(clientRow) }
    },
  ),
  'api/fwfwagent/fwShare': contract({ reads: 'message ids visitor_id' }, ({ message, ids: sent, visitor_id }, caller) => {
    if (!text(message).trim()) refuse('请输入分享留言')
    const client = companyClient(visitor_id, caller)
    const user = caller.who()
    // One id outside the company refuses the whole share, while listings in a state other than 3
    // are dropped silently: of five ids with two in state 4, three go out and the follow-up says
    // 3.
    const rows = ids(sent)
      .map((id) => companyListing(id, caller))
      .filter(({ status }) => status === 3)
    if (!rows.length) refuse('请选择外网展示的房源')
    // Written before a receiver is looked for, so the share is on record even when none of the
    // contacts has an account.
    followClient(client, user, { content: `发送了${rows.length}套房源：${text(message)}` })
    // The first contact whose phone belongs to a user gets the messages, one for each listing;
    // further contacts get none.
    const receiver = client.contacts.map(({ phone }) => byMobile(phone)).find(Boolean)
    if (receiver)
      for (const listing of rows)
        tell(receiver.id, { ...aboutListing(listing), group: 'my', title: text(message), f_user_name: user.nickname })
  }),

  // New-home projects

  'api/fwfwagent/add_reporting': contract(
    { reads: 'house_id visitor_id visitor_name visitor_phone visitor_sex come_time come_num reporting_name reporting_phone notes' },
    ({ house_id, visitor_id, ...report }, caller) => {
      const project = companyListing(house_id, caller)
      if (project.type !== 3) refuse('只有新房可以报备')
      const client = companyClient(text(visitor_id) || refuse('请选择客户'), caller)
      demand(report, {
        visitor_name: '请填写姓名',
        visitor_phone: '请填写手机号',
        visitor_sex: '请选择性别',
        come_num: '请填写到访人数',
        reporting_name: '请填写报备人员姓名',
        reporting_phone: '请填写报备人员电话',
      })
      const user = caller.who()
      note(project, user, `报备了客户${client.title}`)
      // A keeper who reports to their own project needs no message about it.
      if (keeperOf(project) !== user.id)
        tell(keeperOf(project), {
          ...aboutClient(client),
          group: 'team',
          title: `报备到${text(project.rq_name)}`,
          f_user_name: user.nickname,
        })
    },
  ),
}
