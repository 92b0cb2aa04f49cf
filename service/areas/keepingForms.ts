/*
 * Handles the forms for cleaning, job, worker, recycling and moving records, plus their option
 * lists, the owner's own publications and the nanny calls. Customers and consultants both go
 * through fresh for the defaults and read for what was sent. A customer's record then goes to
 * publish, which hands it to a company, shows it at once, or opens an order whose payment shows
 * it. A consultant's record goes in as a draft or as internal. The records live in the shared
 * keeping tables, and loading this module already changes some of their rows.
 */
import type { Endpoint } from '@/api/endpoints'
import { keepingKinds } from '../keeping/kinds'
import { IndustryId } from '@/api/types'
import { contract, pageOf } from '../contract'
import { ids, number, refuse, text, type Caller, type Fields, type Handler, type Handlers } from '../endpoint'
import { districts, roads } from '../house/places'
import { displays, tops } from '../house/publications'
import { jobTypes } from '../keeping/dictionaries'
import { officeRecordFields } from '../keeping/fields'
import { nameBy, note, officeRecord, ownRecord, RecordStatus, tellOf, type OfficeName } from '../keeping/office'
import { keeping, type KeepingRecord } from '../keeping/records'
import { shownRecord } from '../keeping/shown'
import { colleaguesOf, managerOf } from '../office'
import { openOrder } from '../orders'
import { days, demand, inRegion, now, paged, search } from '../records'
import { users, type User } from '../users'
import { options } from './keeping'

/** Customers publish, and consultants enter, what the marketplace shows. */

const line = IndustryId.housekeeping

/** The fields that have to be filled, by kind. */
const wanted: Record<OfficeName, string> = {
  cleaning: 'region publisher_name publisher_phone service_type service_skills fees mesure title content',
  job: 'region publisher_name publisher_phone service_type service_skills salary_min salary_max content',
  worker: 'region publisher_name publisher_phone sex birthdate service_type service_skills experience salary',
  recycling: 'region publisher_name publisher_phone service_type service_time title',
  moving: 'region publisher_name publisher_phone service_type che_type fees mesure title',
}
const flags =
  (kind: OfficeName): Handler =>
  ({ is_auth }) =>
    Object.fromEntries([...wanted[kind].split(' '), ...(number(is_auth) ? ['source'] : [])].map((field) => [field, 1]))

/** What people say of a record; all else only the service does. */
const said =
  `publisher_name publisher_phone region regionalism native_place local_community title content service_type service_skills service_time service_commitment commitment
  che_type fees mesure sex birthdate age_min age_max experience education jobtime jobtime_a jobtime_b salary salary_min salary_max monthly_holiday job_post chinese_zodiac
  insurance health_certificate source source_type collect_fee transaction_situation notes more_matters images papers_images identity shop_name shop_address position
  show_buy_id top_buy_id`.split(/\s+/)

/**
 * Picks out of a request what may go into a record. Fields not named in said, such as uid, status
 * or store_id, are dropped. A field that was not sent is left out rather than blanked, so
 * assigning the result over an old record keeps its other values.
 */
function read(kind: OfficeName, fields: Fields, draft = false): Partial<KeepingRecord> {
  // A draft may be incomplete. Any other save has to send all wanted fields again, even those an
  // edit leaves as they were.
  if (!draft) demand(fields, Object.fromEntries(wanted[kind].split(' ').map((field) => [field, '请填写完整信息'])))
  // Whole years of 365.25 days: a birthdate 11000 days back gives 30.1, so 30. Without a birthdate
  // the value is falsy and the spread below adds no age.
  const age = number(fields.birthdate) && Math.floor((now() - number(fields.birthdate)) / days(365.25))
  return {
    ...Object.fromEntries(said.filter((field) => fields[field] !== undefined).map((field) => [field, fields[field]])),
    ...(fields.identity !== undefined && { identity: number(fields.identity) }),
    ...(age && { age }),
  }
}

/**
 * Has to be spread before read's result, so that what was sent replaces the defaults; uid and
 * status are not among read's fields and stand.
 */
const fresh = (kind: OfficeName, uid: number) => ({
  uid,
  status: RecordStatus.public,
  store_id: 0,
  region: '',
  images: '',
  identity: 1,
  publisher_name: '',
  publisher_phone: '',
  is_topping: 0,
  select_label: 0,
  code: `JZ${keepingKinds[kind].release}${now()}`,
  createtime: now(),
})

// Customers

function own(kind: OfficeName, id: unknown, { who }: Caller): KeepingRecord {
  const record = keeping[kind].get(id)
  // The test is on uid, which entrusting leaves alone, so customers still reach a record they
  // handed to a company.
  return record.uid === who().id ? record : refuse('只能管理自己发布的信息')
}

const planOf = (plans: typeof displays, id: unknown) => plans.find((plan) => plan.id === number(id))

/** Shows a record, or first asks for the fee of its plans. What is entrusted lies among the drafts of the company's manager. */
function publish(kind: OfficeName, record: KeepingRecord, owner: User, { is_entrust, entrust_store_id, store_id, is_topping }: Fields) {
  if (number(is_entrust) === 1) {
    // The consultants' company screen names it `store_id`.
    const company = number(entrust_store_id) || number(store_id) || refuse('请选择委托公司')
    // If the company has no manager for this line, the record still goes to it as a draft, but
    // without a keeper, and nobody is told.
    const manager = managerOf(company, line)
    Object.assign(record, { status: RecordStatus.draft, is_entrust: 1, entrust_store_id: company, store_id: company, keeper: manager?.id })
    if (manager) tellOf(kind, record, manager.id, 'my', `委托了一条${keepingKinds[kind].name}信息`, owner)
    return { is_pay: 0, add: record.id }
  }
  const display = planOf(displays, record.show_buy_id)
  const top = number(is_topping) === 1 ? planOf(tops, record.top_buy_id) : undefined
  // Counted from the moment show runs, not from the order: a 30-day plan paid two days late still
  // shows for 30 days.
  const until = (plan: typeof display) => (plan ? now() + days(plan.day) : 0)
  // Runs at once when nothing is owed, otherwise as the order's paid callback. The plans are fixed
  // when publish is called, so a later change of show_buy_id does not alter what this order gives.
  const show = () =>
    void Object.assign(record, {
      status: RecordStatus.public,
      show_due_time: until(display),
      is_topping: top ? 1 : 0,
      top_due_time: until(top),
    })
  const money = number(display?.money) + number(top?.money)
  // Cleared before the fee is settled, so that an unpaid record is not held at the top; show sets
  // it again.
  record.is_topping = 0
  if (!money) {
    show()
    return { is_pay: 0, add: record.id }
  }
  record.status = 0
  openOrder({
    uid: owner.id,
    title: `${keepingKinds[kind].name} 信息展示`,
    money: money.toFixed(2),
    paid: show,
    subject: `release/${keepingKinds[kind].release}/${record.id}`,
  })
  return { is_pay: 1, add: record.id }
}

/**
 * read runs before the record is added, so a form refused for missing fields stores nothing. The
 * adding comes before publish, which needs the id for the order and the reply.
 */
const add =
  (kind: OfficeName): Handler =>
  (fields, { who }) =>
    publish(kind, keeping[kind].add({ ...fresh(kind, who().id), ...read(kind, fields) }), who(), fields)
const edit =
  (kind: OfficeName): Handler =>
  (fields, caller) => {
    const record = own(kind, fields.id, caller)
    Object.assign(record, read(kind, fields))
    // read leaves status alone, so this is still the one from before the edit. Moving 2 to 1 also
    // keeps the record out of the publish below, so a correction asks for no new fee.
    if (record.status === 2) {
      // Somebody looks at what was corrected.
      Object.assign(record, { status: 1, reject: '' })
      // After 2000 ms the record is shown, but only if nothing else has changed its status
      // meanwhile. unref lets the process end without waiting for the timer.
      setTimeout(() => record.status === 1 && (record.status = RecordStatus.public), 2000).unref()
    }
    // 0 is waiting for payment and 4 is taken down; both go through publish again with what was
    // just sent.
    if ([0, 4].includes(record.status)) publish(kind, record, caller.who(), fields)
  }

/** One more of the sample owner's publications of each kind waits for its fee; of some kinds, so does an entrusted one. */
for (const kind of ['cleaning', 'job', 'worker', 'recycling', 'moving'] as const) {
  // Skips the first five rows of user 1 and takes the sixth and seventh. With fewer rows one or
  // both are undefined, hence the checks below.
  const [unpaid, entrusted] = keeping[kind].rows.filter(({ uid }) => uid === 1).slice(5)
  for (const record of [unpaid, entrusted]) if (record) publish(kind, Object.assign(record, { show_buy_id: 2 }), users.get(1), {})
  // Set by hand after publish, because passing is_entrust to it would make a draft and return
  // before the fee.
  if (entrusted) Object.assign(entrusted, { is_entrust: 1, entrust_store_id: 1, store_id: 1, keeper: 3 })
}

// Consultants

/** A draft stays with its writer; all else is for the company until it is shown outside. */
const enter =
  (kind: OfficeName): Handler =>
  (fields, { who }) => {
    const draft = number(fields.is_draft) === 1
    // The membership is found by industry, and its store_id later replaces the 0 from fresh. A
    // user without one is refused before anything is stored.
    const { store_id } = who().memberships.find(({ id }) => id === line) ?? refuse('您不是家政顾问')
    const record = keeping[kind].add({
      ...fresh(kind, who().id),
      ...read(kind, fields, draft),
      store_id,
      status: draft ? RecordStatus.draft : RecordStatus.internal,
    })
    note(kind, record, who(), draft ? '存了草稿' : '录入了信息')
  }
const change =
  (kind: OfficeName): Handler =>
  (fields, caller) => {
    const record = ownRecord(kind, fields.id, caller)
    const draft = number(fields.is_draft) === 1
    Object.assign(record, read(kind, fields, draft))
    // Saving without is_draft turns a draft into an internal record. Otherwise the status changes
    // only when internal is asked for, so editing a public record leaves it public.
    if (draft) record.status = RecordStatus.draft
    else if (record.status === RecordStatus.draft || number(fields.status) === RecordStatus.internal) record.status = RecordStatus.internal
    note(kind, record, caller.who(), '修改了信息')
  }

/**
 * flags, add and edit are the customers' calls, enter and change the consultants'. The paths are
 * written out because they follow no common pattern: a job is entered under jz, a worker under
 * jzs.
 */
const forms: Record<OfficeName, Record<'flags' | 'add' | 'edit' | 'enter' | 'change', Endpoint>> = {
  cleaning: {
    flags: 'api/jz/jzcleaninfo_field_auth',
    add: 'api/jz/cleanInfoAdd',
    edit: 'api/jz/cleanInfoEdit',
    enter: 'api/jz/cleanInfoAddS',
    change: 'api/jzs/myCleanEdit',
  },
  job: {
    flags: 'api/jz/jzjob_field_auth',
    add: 'api/jz/jobAdd',
    edit: 'api/jz/jobEdit',
    enter: 'api/jz/jobAddS',
    change: 'api/jzs/myJobEdit',
  },
  worker: {
    flags: 'api/jz/jzuser_field_auth',
    add: 'api/jz/housekeepingUser',
    edit: 'api/jz/housekeepinguserEdit',
    enter: 'api/jzs/myHousekeepingAdd',
    change: 'api/jzs/myHousekeepingEdit',
  },
  recycling: {
    flags: 'api/jz/jzrecovery_field_auth',
    add: 'api/jz/recoveryAdd',
    edit: 'api/jz/recoveryEdit',
    enter: 'api/jzs/recoveryAddS',
    change: 'api/jzs/myRecoveryEdit',
  },
  moving: {
    flags: 'api/jz/jzmovehouse_field_auth',
    add: 'api/jz/moveHouseAdd',
    edit: 'api/jz/movehouseEdit',
    enter: 'api/jzs/moveHouseAddS',
    change: 'api/jzs/myMovehouseEdit',
  },
}

/**
 * Ids count from 1 in the order of the words, so 住家 is 1 and 夜班 is 4. A word put in between shifts
 * the ids after it.
 */
const named = (names: string) => options(names.split(' ').map((name, at) => ({ id: at + 1, name })))
const nanny = (fields: Fields): Partial<KeepingRecord> =>
  Object.fromEntries(Object.entries(fields).filter(([field]) => !['id', 'uid', 'status'].includes(field)))

export const endpoints: Handlers = {
  ...Object.fromEntries(
    (Object.keys(forms) as OfficeName[]).flatMap((kind) => [
      [forms[kind].flags, contract({ reads: 'is_auth' }, flags(kind))],
      [forms[kind].add, contract({ gives: 'is_pay add' }, add(kind))],
      [forms[kind].edit, edit(kind)],
      [forms[kind].enter, enter(kind)],
      [forms[kind].change, change(kind)],
    ]),
  ),

  'api/jz/getTopOrShowList': contract({ reads: 'type', gives: 'id day money' }, ({ type }) => (number(type) === 2 ? tops : displays)),
  'api/jz/jobTime': named('住家 白班 钟点 夜班'),
  'api/jz/monthlyholiday': named('月休4天 月休2天 单休 双休'),
  'api/jz/jzjob_commitment': named('按月结算 包食宿 节假日三薪 不拖欠工资'),

  // The owner's publications

  'api/jz/releaseMy': contract(
    {
      reads: 'page pageNum type status',
      gives: 'total data { id images title service_type service_skills fees mesure salary salary_min salary_max region status is_entrust }',
    },
    (fields, { who }) => {
      const { id } = who()
      const kind = nameBy('release', fields.type)
      const isEntrusted = (row: KeepingRecord) => number(row.is_entrust) === 1
      const status = text(fields.status)
      // 5 is not compared with the stored status but asks for entrusted records, whatever their
      // status. Other values leave those out, so a record is not listed twice, and an empty status
      // gives all of the owner's.
      const rows = keeping[kind].rows.filter(
        (row) => row.uid === id && (!status || (status === '5' ? isEntrusted(row) : row.status === number(status) && !isEntrusted(row))),
      )
      return paged(
        rows.map((row) => ({ ...shownRecord(kind, row), images: row.images.split(',').filter(Boolean) })),
        fields,
      )
    },
  ),
  'api/jz/my_release_sold_out': contract({ reads: 'id type' }, ({ id, type }, caller) => {
    const record = own(nameBy('release', type), id, caller)
    // Only 3 can be taken down. It becomes 4, from which edit publishes again and my_release_del
    // may remove it.
    if (record.status !== 3) refuse('当前状态不能下架')
    record.status = 4
  }),
  'api/jz/my_release_del': contract({ reads: 'id type' }, ({ id, type }, caller) => {
    const kind = nameBy('release', type)
    const record = own(kind, id, caller)
    if (![0, 4].includes(record.status)) refuse('请先下架')
    keeping[kind].remove(record.id)
  }),
  'api/jz/cleanAddGetStore': contract(
    { reads: 'keyword region page pageNum', gives: pageOf('id name company_images region main_road main_road_name') },
    (fields) => {
      const found = search(inRegion(keeping.company.rows, ''), fields.keyword, ['company_name']).filter(({ region }) =>
        region.includes(text(fields.region)),
      )
      return paged(found.reverse(), fields, ({ id, company_name, logo, region }) => {
        // The id picks the road, so a company keeps the same one from call to call: id 7 with 3
        // roads gives 7 % 3 = 1, the second. With no road in the region the index is NaN and road
        // is undefined.
        const near = roads.filter(({ district }) => district.region === region)
        const road = near[id % near.length]?.name
        return { id, name: company_name, company_images: logo, region, main_road: road, main_road_name: road }
      })
    },
  ),

  // What consultants load and compare

  'api/jzs/my_jz_info': (fields, caller) => {
    const kind = nameBy('record', fields.type)
    const stored: Handler = ({ id }) => officeRecord(kind, id, caller)
    return contract({ reads: 'id', gives: officeRecordFields(kind) }, stored)(fields, caller)
  },
  'api/jzs/get_repeat_jz': contract(
    {
      reads: 'phone type pagenum',
      gives: `data { id images title fees mesure service_type service_skills salary salary_min salary_max service_time service_commitment che_type
        jobtime jobtime_a jobtime_b publisher_name createtime }`,
    },
    ({ phone, type, ...page }, { who }) => {
      const kind = nameBy('release', type)
      const company = colleaguesOf(who(), line).map(({ id }) => id)
      // A repeat is a record of the same kind with exactly this phone, entered by a colleague;
      // drafts do not count.
      const found = keeping[kind].rows.filter(
        (row) => row.publisher_phone === text(phone) && company.includes(row.uid) && row.status !== RecordStatus.draft,
      )
      return paged(found, page)
    },
  ),

  // Nannies

  'api/jz/housekeepingType': contract({ reads: 'pid', gives: 'id name' }, ({ pid }) =>
    ids(pid).some(Boolean) ? (jobTypes.find(({ id }) => id === number(pid))?.childs ?? []) : jobTypes.map(({ id, name }) => ({ id, name })),
  ),
  'api/jz/regionList': contract({ reads: '', gives: 'region' }, () => districts.map(({ region }, at) => ({ id: at + 1, region }))),
  'api/jzs/myNannyDetailCopy': contract(
    {
      reads: 'id',
      gives: `id publisher_name publisher_phone native_place region service_type service_skills experience sex age education jobtime jobtime_a
        jobtime_b salary job_post insure health_certificate xinxi_type lai_type content shuxiang notes z_image images show_buy_id`,
    },
    ({ id }, { who }) => who() && keeping.nanny.get(id),
  ),
  'api/jz/nannyAddS': (fields, { who }) => void keeping.nanny.add({ ...fresh('worker', who().id), ...nanny(fields) }),
  'api/jzs/myNannyEdit': ({ id, ...fields }, { who }) => void (who() && keeping.nanny.edit(id, nanny(fields))),
}
