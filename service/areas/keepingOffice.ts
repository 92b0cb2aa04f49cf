/*
 * Answers the consultants' calls on housekeeping records: lists, details, matching, phone
 * requests, status changes, handing over, sharing, reminders, follow-ups and letters. Most calls
 * turn a type number into a kind with nameBy or letterKinds, then fetch the record for the caller
 * through officeRecord, or ownRecord for deleting and changing the status. Only then do they
 * change it. Changes of status, keeper or sharing are followed by a note, and some also tell a
 * colleague through tellOf.
 */
import { IndustryId } from '@/api/types'
import { contract, pageOf } from '../contract'
import { keepingKinds } from '../keeping/kinds'
import { number, refuse, text, type Fields, type Handler, type Handlers } from '../endpoint'
import { configTypes, nameOf } from '../keeping/dictionaries'
import { followUpFields, officeDetailFields, officeLists } from '../keeping/fields'
import {
  aboutRecord,
  changes,
  followUp,
  followUpsOf,
  letterKinds,
  matters,
  nameBy,
  note,
  officeDetail,
  officeRecord,
  officeRow,
  ownRecord,
  RecordStatus,
  recordsIn,
  signed,
  tellOf,
  type OfficeName,
} from '../keeping/office'
import { keeping, logContact, type KeepingRecord } from '../keeping/records'
import { writeLetter } from '../letters'
import { endShare, handOver, keeperOf, mayWorkOn, remind, share, shareTree } from '../office'
import { demand, inRegion, paged, search } from '../records'
import { matches } from './keeping'

/** The consultants' office: demands and workers of the company, and what brings them together. */

const line = IndustryId.housekeeping

// Lists

const sexes: Record<string, string> = { 0: '男', 1: '女' }
function sorted(rows: KeepingRecord[], fields: Fields): KeepingRecord[] {
  // The first of these names set to 1 wins, in this order. With none set, the newest by createtime
  // come first.
  const flag =
    ['createtime_asc', 'createtime_desc', 'dynamic_time_asc', 'dynamic_time_desc'].find((name) => number(fields[name]) === 1) ??
    'createtime_desc'
  const field = flag.replace(/_(asc|desc)$/, '')
  // The rows are copied because sort works in place. For desc the difference is turned round: 100
  // against 200 gives -100, times -1 is 100, so 200 comes first.
  return [...rows].sort((a, b) => (flag.endsWith('desc') ? -1 : 1) * (number(a[field]) - number(b[field])))
}
/**
 * An empty sex or jobtime lets all rows pass. Sex may come as 0 or 1 or as the word itself, and
 * rows marked 不限 fit either. A row without an age is not held back by the limits; age_min 30
 * without age_max means 30 to 99.
 */
const suits = (row: KeepingRecord, { sex, jobtime, age_min, age_max }: Fields) =>
  (!text(sex) || [sexes[text(sex)] ?? sex, '不限'].includes(text(row.sex))) &&
  text(row.jobtime).includes(text(jobtime)) &&
  (!row.age || (number(row.age) >= number(age_min) && number(row.age) <= (number(age_max) || 99)))

const list = (kind: OfficeName): Handler =>
  contract({ reads: officeLists[kind].reads, gives: pageOf(officeLists[kind].row) }, (fields, { who }) => {
    // Filtering, search and sorting all come before paging, so that a page is cut from the
    // finished order.
    const found = inRegion(recordsIn(kind, fields.type, who()), fields.region).filter((row) => matches(row, fields) && suits(row, fields))
    return paged(sorted(search(found, fields.search, ['publisher_name', 'publisher_phone', 'code']), fields), fields, (row) =>
      officeRow(kind, row),
    )
  })
const details = (kind: OfficeName): Handler =>
  contract({ reads: 'id', gives: officeDetailFields(kind) }, ({ id }, caller) => officeDetail(kind, officeRecord(kind, id, caller)))

/** Workers who do what a job asks for, or the jobs that ask for what a worker does. */
const matched = (given: OfficeName, field: string, wanted: OfficeName, line: string): Handler =>
  contract({ reads: `${field} status keyword page pageNum`, gives: pageOf(`id images publisher_name ${line}`) }, (fields, caller) => {
    const { service_type } = officeRecord(given, fields[field], caller)
    // status has the part here that type has in the lists: it tells recordsIn which records to
    // draw from. Of the given record only service_type counts, and it has to be equal.
    const rows = recordsIn(wanted, fields.status, caller.who()).filter((row) => row.service_type === service_type)
    return paged(rows, fields, (row) => officeRow(wanted, row))
  })

const said = 'follow_mode follow_result content notes images'
/**
 * Leaves out workers, because a follow-up from the worker's side is stored under job with the
 * worker as visitor; it has its own handler below.
 */
const followUpOn = (kind: Exclude<OfficeName, 'worker'>): Handler =>
  contract({ reads: `${said} ${kind === 'job' ? 'jzjob_id visitor_id' : 'detail_id'}` }, (fields, caller) => {
    const service = officeRecord(kind, fields.detail_id ?? fields.jzjob_id, caller).id
    // A worker is looked up only if one was sent, so a follow-up may go without. The ids passed on
    // are those of the records found, not the ones in the request.
    followUp(kind, { service, visitor: fields.visitor_id && officeRecord('worker', fields.visitor_id, caller).id }, fields, caller.who())
  })

export const endpoints: Handlers = {
  'api/jzs/myJobList': list('job'),
  'api/jzs/myCleanList': list('cleaning'),
  'api/jzs/myRecoveryList': list('recycling'),
  'api/jzs/myMovehouseList': list('moving'),
  'api/jzs/myHousekeepingList': list('worker'),
  'api/jzs/myJobDetail': details('job'),
  'api/jzs/myCleanDetail': details('cleaning'),
  'api/jzs/myRecoveryDetail': details('recycling'),
  'api/jzs/myMovehouseDetail': details('moving'),
  'api/jzs/myHousekeepingDetail': details('worker'),
  'api/jzs/matching_housekeeping_user': matched('job', 'job_id', 'worker', 'publisher_phone'),
  'api/jzs/matching_jzjob': matched('worker', 'jzuser_id', 'job', 'service_type'),

  // Phones

  'api/jzs/show_phone': contract({ reads: 'detail_id type', gives: 'is_auth' }, ({ detail_id, type }, caller) => ({
    is_auth: mayWorkOn(officeRecord(nameBy('contact', type), detail_id, caller), caller.who(), line),
  })),
  'api/jzs/lookMobile': contract({ reads: 'id type content' }, ({ id, type, content }, caller) => {
    const kind = nameBy('contact', type)
    const record = officeRecord(kind, id, caller)
    // Comes before the logging, so a request without a reason is not recorded and tells nobody.
    demand({ content }, { content: '信息不能为空' })
    // What is logged is the asker's own number, not the one asked for.
    logContact(record, caller.who(), caller.who().mobile)
    tellOf(kind, record, keeperOf(record), 'my', `申请查看电话：${text(content)}`, caller.who())
  }),
  'api/jzs/myJobMobileList': contract(
    { reads: 'id type page pageNum', gives: 'data { avatar nickname createtime mobile }' },
    ({ id, type, ...page }, caller) =>
      paged((officeRecord(nameBy('contact', type), id, caller).contacts as object[] | undefined) ?? [], page),
  ),

  // Actions

  'api/jzs/my_jz_del': contract({ reads: 'id type' }, ({ id, type }, caller) => {
    const kind = nameBy('release', type)
    // An entrusted record gets status 4, in which its customer may publish it again or delete it.
    // Keeper, store and sharing are cleared along with it, so that it leaves the company's hands.
    // Other records are removed for good.
    const record = ownRecord(kind, id, caller)
    // What a customer entrusted is the customer's: it goes back.
    if (number(record.is_entrust) === 1)
      Object.assign(record, { status: 4, is_entrust: 0, entrust_store_id: '', store_id: 0, keeper: undefined, shared: [] })
    else keeping[kind].remove(record.id)
  }),
  'api/jzs/agent_set_jz_status': contract(
    { reads: 'type detail_id noavail_cause noavail_notes' },
    ({ type, detail_id, noavail_cause, noavail_notes }, caller) => {
      const kind = nameBy('record', type)
      const record = ownRecord(kind, detail_id, caller)
      demand({ noavail_cause, noavail_notes }, { noavail_cause: '请选择原因', noavail_notes: '请填写说明' })
      Object.assign(record, { status: RecordStatus.invalid, noavail_cause, noavail_notes })
      // The cause arrives as an id; the note holds its name, so the history can be read without
      // the dictionary.
      note(kind, record, caller.who(), `转为无效：${nameOf(configTypes[9]!, noavail_cause)}`)
    },
  ),
  'api/jzs/agent_set_jz_status_intranet': contract({ reads: 'type detail_id' }, ({ type, detail_id }, caller) => {
    const kind = nameBy('record', type)
    const record = ownRecord(kind, detail_id, caller)
    // This is only the way back from invalid; a draft or a public record is refused. The cause and
    // explanation given earlier stay on the record.
    if (record.status !== RecordStatus.invalid) refuse('这条信息不是无效信息')
    Object.assign(record, { status: RecordStatus.internal })
    note(kind, record, caller.who(), '转为内网')
  }),
  'api/jzs/shift_jz_info': contract({ reads: 'type detail_id receive_id' }, ({ type, detail_id, receive_id }, caller) => {
    const kind = nameBy('record', type)
    const record = officeRecord(kind, detail_id, caller)
    // Has to run first, because it returns the receiver, whose nickname and id the next two lines
    // need.
    const next = handOver(record, receive_id, caller.who(), line)
    note(kind, record, caller.who(), `转移给${next.nickname}`)
    tellOf(kind, record, next.id, 'my', `转移了一条${keepingKinds[kind].name}信息给您`, caller.who())
  }),
  'api/jzs/get_yes_no_company_jzs': contract(
    { reads: 'keyword yes_no jz_id types', gives: 'name childrenList { user_id nickname avatar checkbox? }' },
    (fields, caller) => shareTree(officeRecord(nameBy('record', fields.types), fields.jz_id, caller), fields, caller.who(), line),
  ),
  'api/jzs/add_storeshare': contract({ reads: 'type detail_id receive_id' }, ({ type, detail_id, receive_id }, caller) => {
    const kind = nameBy('record', type)
    const record = officeRecord(kind, detail_id, caller)
    // share gives back the ids of those to tell. Each gets a message, while the history gets one
    // note for the whole sharing.
    for (const uid of share(record, receive_id, caller.who(), line))
      tellOf(kind, record, uid, 'team', `共享了一条${keepingKinds[kind].name}信息`, caller.who())
    note(kind, record, caller.who(), '共享给同事')
  }),
  'api/jzs/cancel_storeshare': contract({ reads: 'type detail_id receive_id' }, ({ type, detail_id, receive_id }, caller) => {
    const kind = nameBy('record', type)
    const record = officeRecord(kind, detail_id, caller)
    endShare(record, receive_id, caller.who(), line)
    note(kind, record, caller.who(), '取消了共享')
  }),
  'api/jzs/add_remind': contract(
    { reads: 'type detail_id content remind_object remind_time' },
    ({ type, detail_id, content, remind_object, remind_time }, caller) => {
      const kind = nameBy('record', type)
      const record = officeRecord(kind, detail_id, caller)
      // What the reminder shows of the record. The service type stands in only for a missing
      // title, not for an empty one, and of images a.jpg,b.jpg only a.jpg is taken.
      const datas = {
        title: record.title ?? record.service_type,
        publisher_name: record.publisher_name,
        images: record.images.split(',')[0],
      }
      // aboutRecord is spread first, so that the values given here replace any of the same name.
      // The title is the text the user typed.
      remind(remind_time, remind_object, {
        ...aboutRecord(kind, record),
        datas,
        group: 'my',
        title: text(content),
        f_user_name: caller.who().nickname,
      })
    },
  ),

  // History

  'api/jzs/add_followup_jzjob': followUpOn('job'),
  'api/jzs/add_followup_jz_clean_info': followUpOn('cleaning'),
  'api/jzs/add_followup_jz_recovery': followUpOn('recycling'),
  'api/jzs/add_followup_jz_movehouse': followUpOn('moving'),
  'api/jzs/add_followup_jzhousekeeping_user': contract({ reads: `${said} jzjob_id jzuser_id` }, (fields, caller) => {
    const visitor = officeRecord('worker', fields.jzuser_id, caller).id
    // Stored under job, like the follow-ups from the job's side. The job may be left out, but the
    // worker is looked up in any case.
    followUp('job', { service: fields.jzjob_id && officeRecord('job', fields.jzjob_id, caller).id, visitor }, fields, caller.who())
  }),
  'api/jzs/get_all_followup': contract(
    { reads: 'type visitor_id service_id page pagenum', gives: `total last_page data { ${followUpFields} follow_mode follow_result }` },
    (fields, caller) => {
      // A visitor_id asks for a worker's history and outweighs type. Without it type picks the
      // kind, and a number letterKinds does not have is refused.
      const kind = text(fields.visitor_id) ? 'worker' : (letterKinds[number(fields.type)] ?? refuse('信息类型错误'))
      return paged(followUpsOf(kind, officeRecord(kind, fields.visitor_id || fields.service_id, caller).id), fields)
    },
  ),
  'api/jzs/get_all_dynamic': contract(
    { reads: 'classify classify_detail_id page pagenum', gives: 'total last_page data { nickname createtime describe }' },
    (fields, caller) => {
      const kind = nameBy('release', fields.classify)
      const { id } = officeRecord(kind, fields.classify_detail_id, caller)
      // An id names a record only within its kind, so both have to match, or changes of another
      // kind's record would slip in.
      return paged(
        changes.rows.filter((change) => change.kind === kind && change.record === id),
        fields,
      )
    },
  ),

  // Letters

  'api/jzs/weiTuos': contract({ reads: '', gives: 'id name contnet' }, (_, { who }) => who() && matters),
  'api/jzs/add_confirm': contract(
    { reads: 'datetime entrust_id region address phone broker_id service_id visitor_id autograph_images images notes type' },
    (fields, caller) => {
      demand(fields, {
        datetime: '请选择日期',
        entrust_id: '请选择委托事项',
        region: '请选择城市',
        address: '请选择地址',
        phone: '请输入电话',
        service_id: '请选择服务',
      })
      const kind = letterKinds[number(fields.type)] ?? refuse('信息类型错误')
      // Only a job letter needs a worker as second party. For the other kinds visitor_id may stay
      // empty, and worker is then undefined.
      if (kind === 'job') demand(fields, { visitor_id: '请选择人员' })
      demand(fields, { autograph_images: '请签名', images: '请上传图片', broker_id: '请选择经纪人' })
      const user = caller.who()
      const service = officeRecord(kind, fields.service_id, caller)
      const worker = text(fields.visitor_id) ? officeRecord('worker', fields.visitor_id, caller) : undefined
      const matter = matters.find(({ id }) => id === number(fields.entrust_id)) ?? refuse('请选择委托事项')
      // Service, worker and matter are all looked up before this, so a refused lookup leaves
      // neither a letter nor a note.
      writeLetter(line, user, fields, signed(kind, matter, service, worker))
      note(kind, service, user, '签署了确认书')
      // The worker's history gets the signing too, so it can be found from either party.
      if (worker) note('worker', worker, user, '签署了确认书')
    },
  ),
}
