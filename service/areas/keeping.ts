/*
 * Builds the table of housekeeping handlers, mostly wrapped in `contract` with the names they read
 * and give. List and detail handlers are generated for each kind from the shared kind and field
 * tables, while contacts and bookings find their kind through the type sent along. A list request
 * is first translated by `reading`, then narrowed by region, by `matches` and by the keyword
 * searches, and paged last. Training sign-ups live in a set in this module, which the details read
 * back, so they last as long as the process.
 */
import { IndustryId } from '@/api/types'
import { keepingBy, keepingKinds, keepingNames, type KeepingKind, type KeepingName } from '../keeping/kinds'
import { addresses, ownAddress, visitOf } from '../addresses'
import { book } from '../appointments'
import { contract, pageOf } from '../contract'
import { ids, number, refuse, text, type Fields, type Handler, type Handlers } from '../endpoint'
import { favouriteOf } from '../favourites'
import { roads } from '../house/places'
import {
  cleaningTypes,
  commitments,
  companyServices,
  configTypes,
  courses,
  educations,
  experiences,
  jobTypes,
  movingCommitments,
  movingSkills,
  movingTypes,
  nameOf,
  recyclingCommitments,
  recyclingTypes,
  salaries,
  vehicles,
  type Branch,
  type Entry,
} from '../keeping/dictionaries'
import { publicDetails, publicLists } from '../keeping/fields'
import { keeping, logContact, shownKeeping, type KeepingRecord } from '../keeping/records'
import { shownRecord } from '../keeping/shown'
import { demand, inRegion, paged, search } from '../records'
import type { User } from '../users'

/** The housekeeping marketplace: public lists and details, contacts, bookings, addresses. */

// Lists

/** Fields that hold texts: every chosen one has to stand in the record. */
const texts =
  'title code service_type service_skills mesure service_time service_commitment che_type experience education salary native_place training_type'.split(
    ' ',
  )
/**
 * Both ends are inclusive, and a missing or empty bound leaves its side open.
 */
const between = (value: unknown, from: unknown, to: unknown) =>
  (!from || number(value) >= number(from)) && (!to || number(value) <= number(to))

/**
 * All conditions must hold together. An empty filter passes by itself, since splitting '' gives
 * one empty text and every text contains that. Several wanted values joined by commas must all
 * occur in the record's field.
 */
export function matches(row: KeepingRecord, fields: Fields): boolean {
  // '100-200' gives both bounds. A lone '500' sets `to` to the same value, which the fees check
  // below reads as 0 to 500. '300-' leaves `to` empty and so has no upper bound.
  const [from, to = from] = text(fields.fees).split('-')
  // Salary and age are compared as overlapping ranges: a record of 4000 to 6000 fits a wish for
  // 5000 to 8000, because 6000 reaches 5000 and 4000 stays under 8000. A record without `age_max`
  // passes any age range. `birthdate` is used as an upper limit on `age`.
  return (
    texts.every((name) =>
      text(fields[name])
        .split(',')
        .every((wanted) => text(row[name]).includes(wanted)),
    ) &&
    (!text(fields.identity) || row.identity === number(fields.identity)) &&
    between(row.fees, from === to ? 0 : from, to) &&
    between(row.fees, fields.fees_min, fields.fees_max) &&
    between(row.low_price, fields.min_low_price, fields.max_low_price) &&
    (!fields.salary_min || number(row.salary_max) >= number(fields.salary_min)) &&
    (!fields.salary_max || number(row.salary_min) <= number(fields.salary_max)) &&
    (!row.age_max ||
      ((!fields.age_min || number(row.age_max) >= number(fields.age_min)) &&
        (!fields.age_max || number(row.age_min) <= number(fields.age_max)))) &&
    (!fields.birthdate || number(row.age) <= number(fields.birthdate))
  )
}

/** Companies and courses are asked for by the ids of what they offer. */
const byId = (fields: Fields, field: string, list: Entry[]): Fields => ({
  ...fields,
  [field]: ids(fields[field])
    .map((id) => nameOf(list, id))
    .join(','),
})
/** Their own lists name the area `agent_id` and may send an outdated `region` beside it; the home sends `region` alone. */
const areaOf = ({ agent_id, region }: Fields) => ({ region: agent_id ?? region })
/**
 * Turns ids into names because `matches` compares texts. The area is spread last so that it
 * replaces the `region` in the copied fields. Kinds without an entry are used as they were sent.
 */
const reading: Partial<Record<KeepingName, (fields: Fields) => Fields>> = {
  company: (fields) => ({ ...byId(fields, 'service_type', companyServices), ...areaOf(fields) }),
  training: (fields) => ({ ...byId(fields, 'training_type', courses), ...areaOf(fields) }),
}

const list =
  (kind: KeepingName): Handler =>
  (asked) => {
    // A request by ids skips the other filters. Rows come back in the order of the ids, and an id
    // without a record drops out instead of leaving a gap.
    if (asked.ids) {
      const rows = ids(asked.ids).flatMap((id) => keeping[kind].find(id) ?? [])
      // The number of rows goes in as `pageNum`, so the request's own paging fields play no part
      // here.
      return paged(
        rows.map((row) => shownRecord(kind, row)),
        { pageNum: rows.length },
      )
    }
    const fields = reading[kind]?.(asked) ?? asked
    const found = inRegion(shownKeeping(kind), fields.region).filter((row) => matches(row, fields))
    // The two searches are nested, so when both `keyword` and `keywords` are sent, a record has to
    // match each of them.
    const rows = search(search(found, fields.keyword, ['code', 'title', 'company_name']), fields.keywords, [
      'title',
      'company_name',
      'code',
    ])
    // Rows are shaped only at this point; filters and searches work on the stored records, whose
    // fields the shown form need not keep.
    return paged(rows, fields, (row) => shownRecord(kind, row))
  }

// Details

/** Who has signed up for which training. */
const students = new Set<string>()
/**
 * The id goes through `number` so that '12' and 12 give one key: user 7 and training 12 make
 * '7/12'. A guest counts as user 0. Sign-up and details must both build their keys here, or
 * `b_status` would not find the entry.
 */
const student = (user: User | undefined, id: unknown) => `${user?.id ?? 0}/${number(id)}`

const details =
  (kind: KeepingName): Handler =>
  ({ id }, { user }) => {
    const record = keeping[kind].find(id)
    // The publisher and anyone with a membership may open a record that is not at status 3; for
    // others it looks the same as a missing one, null.
    const inside = user && (user.id === record?.uid || user.memberships.length > 0)
    if (!record || (record.status !== 3 && !inside)) return null
    return {
      ...shownRecord(kind, record),
      cang_status: favouriteOf(user, IndustryId.housekeeping, id, keepingKinds[kind].favourite) ? 1 : 0,
      ...(kind === 'training' && { b_status: students.has(student(user, id)) ? 1 : 0 }),
    }
  }

// Dictionaries

/** Without a parent the first level; with one its children; with ids joined in a text all of theirs, by parent. */
const branches = (tree: Branch[]): Handler =>
  contract({ reads: 'pid' }, ({ pid }) => {
    const childs = (id: number) => tree.find((branch) => branch.id === id)?.childs ?? []
    const parents = ids(pid)
    // An empty or zero `pid` asks for the first level, which is sent without its children.
    if (!parents.some(Boolean)) return tree.map(({ id, name }) => ({ id, name }))
    // The type of `pid` decides the shape: the number 3 gives a plain list of children, whereas
    // the text '3,5' gives an object with the keys 3 and 5. An unknown parent gets an empty list.
    return typeof pid === 'string' ? Object.fromEntries(parents.map((id) => [id, childs(id)])) : childs(parents[0]!)
  })

/**
 * Serves a fixed list as it stands; the request has no influence on it.
 */
export const options = (entries: Entry[]): Handler => contract({ reads: '', gives: 'id name' }, () => entries)

// Addresses

function entered({ name, mobile, city, address }: Fields) {
  // Picks just four fields, so an `id` or `uid` in the request cannot reach the stored address.
  // Adding sets the owner separately, and editing keeps the one it had.
  const entry = { name: text(name), mobile: text(mobile), city: text(city), address: text(address) }
  demand(entry, { name: '请输入姓名', mobile: '请输入手机号', city: '请选择所在地区', address: '请输入详细地址' })
  return entry
}

/** What a visit costs in advance. */
const price = '50.00'

/**
 * Generated entries come first, so a path written out below would replace a generated one of the
 * same name.
 */
export const endpoints: Handlers = {
  ...Object.fromEntries(
    keepingNames.flatMap((kind) => {
      const { list: public_, details: one }: KeepingKind = keepingKinds[kind]
      const { reads, row } = publicLists[kind]
      const detailsCall = [one, contract({ reads: 'id', gives: publicDetails[kind] }, details(kind))] as const
      // A kind without a list path still gets its details call.
      return public_ ? [detailsCall, [public_, contract({ reads, gives: pageOf(row) }, list(kind))] as const] : [detailsCall]
    }),
  ),

  'api/jz/clearTypeof': branches(cleaningTypes),
  'api/jz/jobType': branches(jobTypes),
  'api/jz/get_configtype': contract({ reads: 'type_id region', gives: 'id name' }, ({ type_id, region }) =>
    number(type_id) === 5
      ? roads.filter(({ district }) => !region || district.region === text(region)).map(({ id, name }) => ({ id, name }))
      : (configTypes[number(type_id)] ?? refuse('没有这个选项类型')),
  ),
  'api/jz/jzclean_info_commitment': options(commitments),
  'api/jz/experience': options(experiences),
  'api/jz/salary': options(salaries),
  'api/jz/education': options(educations),
  'api/jz/serviceTypeList': options(companyServices),
  'api/jz/trainingSkillsList': options(courses),
  'api/jz/movehouseType': options(movingTypes),
  'api/jz/movehouseChe': options(vehicles),
  'api/jz/movehouseTypeJ': options(movingSkills),
  'api/jz/movehouseTypeC': options(movingCommitments),
  'api/jz/recoveryTypeR': options(recyclingTypes),
  'api/jz/recoveryTypeC': options(recyclingCommitments),
  'api/jz/lockPhone': () => '400-820-1234',
  'api/index/get_banner_type_id': () => null,

  /** A call to the publisher is noted on the record. */
  'api/jz/mobileOrders': contract({ reads: 'id type mobile' }, ({ id, type, mobile }, { user }) => {
    // The type is looked up among the kinds' `contact` values, the same way as for a booking, and
    // an unknown one is refused before any record is touched.
    const kind = keepingBy('contact', type) ?? refuse('信息类型错误')
    logContact(keeping[kind].get(id), user, text(mobile))
  }),
  'api/jz/aplc': contract({ reads: 'training_id company_name training_type' }, ({ training_id, training_type }, { who }) => {
    if (!text(training_type)) refuse('请选择您感兴趣的职业')
    const key = student(who(), keeping.training.get(training_id).id)
    // Unlike a job sign-up, a second one for the same training is answered with a refusal, so this
    // check has to come before the key is added.
    if (students.has(key)) refuse('您已报名')
    students.add(key)
  }),

  'api/jz/resercationPrice': contract({ reads: '' }, () => price),
  'api/jz/reservationPay': contract({ reads: 'id type price address_id time time_a time_b notes' }, (fields, { who }) => {
    const customer = who()
    const kind = keepingBy('contact', fields.type) ?? refuse('信息类型错误')
    const record = keeping[kind].get(fields.id)
    // The visit's data is spread first so that the provider, taken from the record, and the fixed
    // price cannot be replaced by it. The `price` in the request is not used for the amount.
    return book({
      ...visitOf(fields, customer),
      line: 'jz',
      type: number(fields.type),
      provider: record.uid,
      money: price,
      list: shownRecord(kind, record),
    }).id
  }),
  'api/jz/userAddressList': contract({ reads: '', gives: 'id name mobile city address' }, (_, { who }) =>
    addresses.rows.filter(({ uid }) => uid === who().id).map((address) => ({ ...address, uid: undefined })),
  ),
  'api/jz/userAddressAdd': contract(
    { reads: 'city name mobile address' },
    (fields, { who }) => void addresses.add({ ...entered(fields), uid: who().id }),
  ),
  'api/jz/userAddressEdit': contract(
    { reads: 'id city name mobile address' },
    (fields, { who }) => void Object.assign(ownAddress(fields.id, who()), entered(fields)),
  ),
  'api/jz/userAddressDel': contract({ reads: 'id' }, ({ id }, { who }) => addresses.remove(ownAddress(id, who()).id)),
}
