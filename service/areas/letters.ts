/*
 * Lists the confirmation letters of five industries through listLetters, and lets house brokers
 * sign one for a viewing. Signing goes from the form checks to sign, which gathers names and terms
 * and passes them to writeLetter. On loading, the loop at the end writes sample letters for all
 * five lines through the same writeLetter and dates them back. The users, clients, listings and
 * records it draws on therefore have to be filled by then.
 */
import { IndustryId } from '@/api/types'
import { contract } from '../contract'
import * as wire from '../house/brokerReplies'
import { number, refuse, text, type Fields, type Handlers } from '../endpoint'
import { clients, suits } from '../house/clients'
import { dictionary, nameOf } from '../house/dictionaries'
import { listings, type Listing } from '../house/listings'
import { brokerDetail } from '../house/office'
import { partyRow } from '../install/listings'
import { records as installations } from '../install/office'
import { letterFacts, orders, OrderStatus, pool } from '../jobs/office'
import { letterKinds, matterOf, recordsIn, signed, type OfficeName } from '../keeping/office'
import { listLetters, writeLetter } from '../letters'
import { customers } from '../marriage/office'
import { customerRow } from '../marriage/profiles'
import { colleaguesOf, keeperOf } from '../office'
import { picture, pictures } from '../pictures'
import { Dice } from '../random'
import { days, demand, now } from '../records'
import { users, type User } from '../users'
import { companyClient } from './brokerClients'
import { companyListing } from './brokerListings'

/** The confirmation letters of all lines, and the one of a viewing. */

const matters = dictionary(52).map(({ id, name }) => ({
  id,
  text: `<p><strong>${name}收费标准</strong></p><p>本次服务不收取看房费。成交后按成交价的1%收取佣金，签约当日支付。</p><p>看房人声明：以上房源由本公司带看，三个月内不与业主私下成交。</p>`,
}))
/**
 * A matter that is not in the list gives an empty text, both in the terms call and in a signed
 * letter.
 */
const termsOf = (matter: unknown) => matters.find(({ id }) => id === number(matter))?.text ?? ''

/** What the list shows of a listing. */
const shown = (listing: Listing) => brokerDetail(listing, true)

const sign = (fields: Fields, listing: Listing, user: User) => {
  // A visitor may have been given by name only. No client is found then, and visitor_id_detail
  // stays empty.
  const client = clients.find(fields.visitor_id)
  // Names and terms are worked out at signing and go in beside the ids in fields. Without a known
  // take_look_id the signing user is named as the one who showed the house.
  return writeLetter(IndustryId.house, user, fields, {
    house_id_detail: shown(listing),
    visitor_id_detail: client && client.contacts[0],
    take_look_id_name: users.find(fields.take_look_id)?.nickname || user.nickname,
    entrust_id_name: nameOf(fields.entrust_id),
    rates_statement: termsOf(fields.entrust_id),
    show_house_address: `${listing.region}${text(listing.address)}`,
    viewing_results_name: nameOf(fields.viewing_results),
  })
}

const period = 'page datetime datetimes keyword'

/**
 * The last argument of listLetters ties a filter in the request to a field of the letter.
 * Recruitment chooses between two fields by type; marriage names both, since a customer may stand
 * on either side.
 */
export const endpoints: Handlers = {
  'api/fwfwagent/get_standards_declarations': contract({ reads: 'config_id', gives: 'text' }, ({ config_id }) => ({
    text: termsOf(config_id),
  })),
  'api/fwfwagent/add_confirm_show_house': contract(
    {
      reads: `datetime entrust_id house_id visitor_id visitor_name visitor_phone autograph_images images current_address
        viewing_results results_description take_look_id`,
    },
    (fields, caller) => {
      demand(fields, {
        datetime: '请选择日期',
        entrust_id: '请选择委托事项',
        house_id: '请选择带看房源',
        autograph_images: '请签名',
        viewing_results: '请选择看房结果',
      })
      // A stored client or a typed name will do, so neither can be among the fields demanded
      // above.
      if (!text(fields.visitor_id) && !text(fields.visitor_name)) refuse('请选择看房人')
      // The result is not used, because sign finds the client itself; the call comes first so that
      // a refusal stops the signing.
      if (text(fields.visitor_id)) companyClient(fields.visitor_id, caller)
      sign(fields, companyListing(fields.house_id, caller), caller.who())
    },
  ),

  'api/fwfwagent/add_confirm_show_house_list': contract(
    { reads: `${period} pageNum house_detail_id`, gives: wire.letterPages.house },
    (fields, { who }) => listLetters(IndustryId.house, fields, who(), { house_detail_id: 'house_id' }),
  ),
  'api/zpqz/add_confirm_show_house_list': contract(
    { reads: `${period} pagenum type detail_id`, gives: wire.letterPages.recruitment },
    (fields, { who }) =>
      listLetters(IndustryId.recruitment, fields, who(), { detail_id: number(fields.type) === 2 ? 'resume_id' : 'job_id' }),
  ),
  'api/jzs/add_confirm_show_house_list': contract(
    { reads: `${period} pagenum type service_detail_id visitor_detail_id`, gives: wire.letterPages.housekeeping },
    (fields, { who }) =>
      listLetters(IndustryId.housekeeping, fields, who(), { service_detail_id: 'service_id', visitor_detail_id: 'visitor_id' }),
  ),
  'api/az/add_confirm_show_house_list': contract(
    { reads: `${period} pagenum detail_id`, gives: wire.letterPages.install },
    (fields, { who }) => listLetters(IndustryId.install, fields, who(), { detail_id: 'detail_id' }),
  ),
  'api/hy/add_confirm_show_house_list': contract(
    { reads: `${period} pagenum detail_id`, gives: wire.letterPages.marriage },
    (fields, { who }) => listLetters(IndustryId.marriage, fields, who(), { detail_id: 'detail_id introducer_id' }),
  ),
}

// What the lists hold at the start

const company = colleaguesOf(users.get(3), IndustryId.house)
const place = { region: '广东省/广州市/番禺区', address: '市桥路18号' }
const terms = '<p>服务完成并经客户确认后付款。</p><p>收费以本确认书为准，不另收其他费用。</p>'

/**
 * Pairs a line with the maker of its letter's facts for round at. Rounds go up to 27, and the
 * install and marriage makers read the id of the row they pick, so 28 installations and 28
 * customers of each sex have to exist.
 */
const samples: [line: IndustryId, sample: (dice: Dice, at: number) => Fields][] = [
  [
    IndustryId.recruitment,
    (dice, at) => ({
      type: (at % 2) + 1,
      date_time: now() - days(at * 3),
      salary: `${dice.roll(5, 9)}000`,
      ...letterFacts(orders().filter(({ status }) => status === OrderStatus.public)[at]!, pool[at]!, {
        staff_id: dice.pick(company).id,
        entrust_id: 1401 + (at % 3),
      }),
    }),
  ],
  [
    IndustryId.housekeeping,
    (_, at) => {
      // The four types take turns: rounds 0 to 3 give 1 to 4, and round 4 starts again at 1.
      const type = (at % 4) + 1
      const kind = letterKinds[type]!
      // The inner kind hides the outer one, so that the same helper can also fetch the worker for
      // a job letter.
      const some = (kind: OfficeName) => recordsIn(kind, 3, users.get(3))[at]!
      return {
        type,
        ...signed(kind, matterOf(kind), some(kind), kind === 'job' ? some('worker') : undefined),
        phone: '13900008888',
        ...place,
      }
    },
  ],
  [
    IndustryId.install,
    (_, at) => {
      const row = installations(3, users.get(3))[at]!
      return {
        detail_id: row.id,
        detail_id_arr: partyRow(row),
        entrust_id_name: '上门安装',
        entrust_id_contnet: terms,
        name: '陈先生',
        phone: '13900007777',
        ...place,
      }
    },
  ],
  [
    IndustryId.marriage,
    (_, at) => {
      const [man, woman] = ['男', '女'].map((wanted) => customers(3, users.get(3)).filter(({ sex }) => sex === wanted)[at]!)
      return {
        detail_id: man!.id,
        detail_id_arr: customerRow(man!),
        introducer_id: woman!.id,
        introducer_id_arr: customerRow(woman!),
        entrust_id_name: '介绍见面',
        entrust_id_contnet: terms,
      }
    },
  ],
]

// Counts down so that the oldest letter is written first and the newest last.
for (let at = 27; at >= 0; at--) {
  // Each round has its own dice, made from at: round 2 gives 41. The draws below share it, so an
  // added draw shifts the later ones of that round but not the next round's.
  const dice = new Dice(at * 19 + 3)
  // Rounds lie three days apart, and at * 997 varies the time of day. Round 2 is dated six days
  // and a further 1994 back, in the unit of now().
  const createtime = now() - days(at * 3) - at * 997
  const signature = {
    autograph_images: picture('signature', at),
    images: pictures('work', at, 2),
    notes: dice.pick(['客户满意', '下周回访', '']),
  }
  // The third letter of every line has lost its parties and all that may be empty.
  if (at === 2)
    for (const line of [IndustryId.house, ...samples.map(([line]) => line)])
      Object.assign(writeLetter(line, users.get(3), { type: 1 }, {}), { createtime })
  for (const [line, sample] of samples) {
    const staff = dice.pick(company)
    // The date is assigned to the letter writeLetter returns, which puts it in the past.
    Object.assign(writeLetter(line, staff, { datetime: createtime, broker_id: staff.id, ...signature }, sample(dice, at)), { createtime })
  }
  const client = clients.rows[at]!
  const listing = listings.rows.find((row) => row.uid !== 1 && row.status === 3 && suits(client, row))
  // Skips only the viewing letter, which is why that part has to stay last in the round.
  if (!listing) continue
  const broker = users.get(keeperOf(client))
  const [entrust_id, viewing_results] = [dictionary(52)[0]!.id, dice.pick(dictionary(53)).id]
  // The viewing is set 3600 before the letter's own date, so that the visit comes before the
  // signature.
  const fields = {
    datetime: createtime - 3600,
    entrust_id,
    house_id: listing.id,
    visitor_id: client.id,
    visitor_name: client.title,
    visitor_phone: client.contacts[0]!.phone,
    viewing_results,
    results_description: '采光不错，价格再谈',
    take_look_id: broker.id,
    ...signature,
  }
  // Calls sign directly, past the endpoint's demands and lookups, so the fields above have to be
  // complete on their own.
  Object.assign(sign(fields, listing, broker), { createtime })
}
