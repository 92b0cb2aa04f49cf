/*
 * Handles what works the same for listings and clients: requests to see a contact, claims,
 * reminders, transfers and shares. asked or passed turns the type number into a kind of record,
 * and found loads the record, checks the company and packs it with the user and a function that
 * informs colleagues. The handlers then let the office functions change the record, and after that
 * send messages and leave a note if the kind has one.
 */
import { IndustryId } from '@/api/types'
import { contract } from '../contract'
import * as wire from '../house/brokerReplies'
import { number, refuse, text, type Caller, type Fields, type Handlers } from '../endpoint'
import { teamRecords, type TeamRecords } from '../house/office'
import { tell } from '../messages'
import { endShare, handOver, inScope, keeperOf, remind, share, shareTree, type OfficeRecord } from '../office'
import type { User } from '../users'

/** What brokers do with listings and clients alike: ask for one, hand it over, share it, remind each other. */

const house = IndustryId.house

interface Found {
  /**
   * The stored record itself goes out here, so a handler that changes it changes what everyone
   * sees.
   */
  record: OfficeRecord
  user: User
  kind: TeamRecords
  /** Tells colleagues of the record. */
  inform: (receivers: number[], title: string) => void
}
function found(kind: TeamRecords | undefined, id: unknown, { who }: Caller): Found {
  const user = who()
  // An undefined kind also ends in this refusal, which is why kind can be used without a check
  // further down.
  const record = kind?.find(id) ?? refuse('记录不存在或已删除')
  if (!inScope([record], 3, user, house).length) refuse('只能操作本公司的信息')
  // The shared part of the message is built once; inform adds the title for the receivers it is
  // given.
  const news = { ...kind!.about(record), group: 'team' as const, f_user_name: user.nickname }
  return { record, user, kind: kind!, inform: (receivers, title) => receivers.forEach((uid) => tell(uid, { ...news, title })) }
}
/** Requests and reminders name a listing 1 and a client 2; transfers and shares the other way round. */
const asked = ({ type, detail_id }: Fields, caller: Caller) =>
  found(number(type) === 2 ? teamRecords.client : teamRecords.listing, detail_id, caller)
/**
 * For type 2, asked takes the client and passed the listing, so a handler must use the one that
 * fits its call. A missing type means a listing in both.
 */
const passed = ({ type, detail_id }: Fields, caller: Caller) =>
  found(number(type) === 1 ? teamRecords.client : teamRecords.listing, detail_id, caller)

export const endpoints: Handlers = {
  'api/fwfwagent/add_visit': contract({ reads: 'detail_id type message' }, (fields, caller) => {
    const { record, inform } = asked(fields, caller)
    inform([keeperOf(record)], `申请查看联系方式：${text(fields.message) || '未填写说明'}`)
  }),
  'api/fwfwagent/convert_private': contract({ reads: 'type detail_id' }, (fields, caller) => {
    const { record, user, kind } = asked(fields, caller)
    const pooled = record as OfficeRecord & { disc_type?: unknown }
    // Only a record with disc_type 1 can be claimed. The claim sets it to 3 together with the new
    // keeper, so a second colleague is refused here.
    if (number(pooled.disc_type) !== 1) refuse('已被其他同事转为私有')
    Object.assign(pooled, { disc_type: 3, keeper: user.id })
    kind.note?.(record, user, '从抢盘转为私有')
  }),
  'api/fwfwagent/add_remind': contract({ reads: 'type detail_id content remind_object remind_time' }, (fields, caller) => {
    const { record, user, kind } = asked(fields, caller)
    remind(fields.remind_time, fields.remind_object, {
      ...kind.about(record),
      group: 'team',
      title: text(fields.content),
      f_user_name: user.nickname,
    })
    kind.note?.(record, user, '写了提醒')
  }),

  'api/fwfwagent/get_yes_no_company_fwfw': contract(
    { reads: 'type detail_id yes_no keyword industry_id', gives: wire.colleagues },
    (fields, caller) => {
      const { record, user } = passed(fields, caller)
      return shareTree(record, fields, user, house)
    },
  ),
  'api/fwfwagent/shift_house_visitor': contract({ reads: 'type detail_id receive_id' }, (fields, caller) => {
    const { record, user, kind, inform } = passed(fields, caller)
    // handOver comes first because it returns the receiver, whom both the message and the note
    // need.
    const receiver = handOver(record, fields.receive_id, user, house)
    inform([receiver.id], '转移给您，请及时跟进')
    kind.note?.(record, user, `转移给${receiver.nickname}`)
  }),
  'api/fwfwagent/share_house_visitor': contract({ reads: 'type detail_id receive_id' }, (fields, caller) => {
    const { record, user, kind, inform } = passed(fields, caller)
    // share returns the ids of those to be told, so the message follows its answer and not the raw
    // receive_id.
    inform(share(record, fields.receive_id, user, house), '共享给您')
    kind.note?.(record, user, '共享给同事')
  }),
  'api/fwfwagent/cancel_share_house_visitor': contract({ reads: 'type detail_id receive_id' }, (fields, caller) => {
    const { record, user, kind } = passed(fields, caller)
    endShare(record, fields.receive_id, user, house)
    kind.note?.(record, user, '取消了共享')
  }),
}
