/*
 * Holds the rows of every housekeeping kind in memory and fills them with samples while loading.
 * For each row `table` takes the shared fields from `common`, lays the kind's own from `samples`
 * over them and thins out one row per kind. Then some rows are changed in place, so that the
 * sample owner has publications in several states. Other modules read and change these same
 * objects through `keeping`. `shownKeeping` filters before it sorts, so the order of a table
 * itself is not disturbed.
 */
import dayjs from 'dayjs'
import type { KeepingName } from './kinds'
import { districts, roads } from '../house/places'
import type { OfficeRecord } from '../office'
import { picture, pictures } from '../pictures'
import { Dice } from '../random'
import { days, now, Table } from '../records'
import type { User } from '../users'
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
  recyclingCommitments,
  recyclingTypes,
  salaries,
  vehicles,
  type Entry,
} from './dictionaries'

/**
 * A housekeeping record as the service stores it: what a form sends, under the wire's own names, and what
 * the service adds. The marketplace, the owners' publications and the back office work on the same rows.
 */
export interface KeepingRecord extends OfficeRecord {
  /** 0 to pay, 1 in review, 2 rejected, 3 shown, 4 withdrawn, 5 entrusted or a draft, 6 invalid. */
  status: number
  /** The company that looks after it; 0 for what its owner offers alone. */
  store_id: number
  /**
   * Province, city and district with slashes between them; `place` relies on the third part being
   * there.
   */
  region: string
  /** Addresses joined by commas. */
  images: string
  /** 1 a company, 2 a person. */
  identity: number
  publisher_name: string
  publisher_phone: string
  /**
   * In Unix seconds. Sorting and the office's follow-up times calculate with it.
   */
  createtime: number
  /** Placed on top of the lists until `top_due_time`. */
  is_topping: number
  select_label: number
  /**
   * Fields that belong to one kind are not typed, so code that reads them has to convert or cast,
   * as `logContact` does with `contacts`.
   */
  [field: string]: unknown
}

/**
 * Joins the names with commas, the form in which records store several choices. Callers split the
 * text again when they need the first one.
 */
const names = (dice: Dice, list: Entry[], count: number) =>
  dice
    .some(list, count)
    .map(({ name }) => name)
    .join(',')
const name = (dice: Dice, list: Entry[]) => dice.pick(list).name
/**
 * Money is stored as text with two decimals. With a step of 10, a roll of 7 becomes '70.00'.
 */
const amount = (dice: Dice, from: number, to: number, step: number) => (dice.roll(from, to) * step).toFixed(2)
/** Pictures of one scene of work. */
const scenes = (scene: number, at: number, count = 2) =>
  Array.from({ length: count }, (_, next) => picture('work', (at * 4 + next) * 6 + scene)).join(',')

/**
 * Spreading the string gives one surname per character.
 */
const surnames = [...'陈李黄张梁林王刘何罗吴周']
const firms = '安心到家 洁万家 好阿姨 诚信帮 快手侠 康洁 粤家美 邻里帮 阳光管家 金手指'.split(' ')
const homes = '湖南省/长沙市 广西壮族自治区/桂林市 四川省/成都市 江西省/赣州市 广东省/梅州市'.split(' ')

/** What every record carries. Half of them lie where the sample users live. */
function common(at: number, dice: Dice) {
  // Odd rows take the first district; even ones draw from all, and may draw the first as well.
  const district = at % 2 ? districts[0]! : dice.pick(districts)
  // Drawn from the same district, so that region, shop address and position agree. Each district
  // needs at least one road.
  const road = dice.pick(roads.filter((road) => road.district === district))
  // Every third row, from place 1, is a person; such a row gets an empty shop name, address and
  // position.
  const identity = at % 3 === 1 ? 2 : 1
  const surname = dice.pick(surnames)
  // The first test wins. Of eight rows, place 3 goes to user 1, places 2 and 6 to user 3, and the
  // other five to user 2. Code further down relies on user 1 having rows in each kind.
  const owner = at % 8 === 3 ? 1 : at % 4 === 2 ? 3 : 2
  // Rows 2, 15, 28 and so on are on top; the others get 0 as their end time.
  const topped = at % 13 === 2
  // User 1 offers alone and gets store 0. `createtime` falls by a day and 911 seconds per row, so
  // a higher place means an older record.
  return {
    uid: owner,
    status: 3,
    store_id: owner === 1 ? 0 : 1,
    region: district.region,
    code: `JZ${String(20_260_000 + at)}`,
    identity,
    shop_name: identity === 1 ? `${dice.pick(firms)}家政（${road.name}店）` : '',
    shop_address: identity === 1 ? `${district.region.replaceAll('/', '')}${road.name}${dice.roll(1, 280)}号` : '',
    position: identity === 1 ? road.position.join(',') : '',
    publisher_name: surname + dice.pick(['先生', '女士']),
    publisher_phone: `137${String(20_000_000 + at * 35_711).slice(0, 8)}`,
    createtime: now() - days(at) - at * 911,
    show_buy_id: 1,
    show_due_time: now() + days(dice.roll(20, 90)),
    is_topping: topped ? 1 : 0,
    top_due_time: topped ? now() + days(6) : 0,
    select_label: at % 7 === 1 ? 1 : 0,
  }
}
type Common = ReturnType<typeof common>
/**
 * '广东省/广州市/番禺区' would give 番禺区; a region with fewer than three parts would give undefined.
 */
const place = ({ region }: Common) => region.split('/')[2]!
const hours = (dice: Dice) => name(dice, configTypes[10]!)

/**
 * Each function returns what its kind adds to `common`. A field of the same name replaces the
 * shared one, as `publisher_name` does for workers. The return type is just `object`, so the
 * compiler does not catch a misspelt field.
 */
const samples: Record<KeepingName, (at: number, dice: Dice, record: Common) => object> = {
  cleaning: (at, dice, record) => {
    const type = dice.pick(cleaningTypes)
    // Kept in a variable because the title names the first skill; a second draw could name one
    // that the record does not offer.
    const skills = names(dice, type.childs, 3)
    // Types missing from the map of units, here 日常保洁, are charged by the hour. Empty pictures take
    // precedence over the video: row 31 meets both conditions and gets neither pictures nor video.
    return {
      title: `${place(record)}${skills.split(',')[0]} ${dice.pick(['专业上门', '两小时起约', '老师傅带队', '当天可约'])}`,
      service_type: type.name,
      service_skills: skills,
      fees: amount(dice, 4, 26, 10),
      mesure: { 深度清洁: '平方', 家电清洗: '台', 织物清洗: '个' }[type.name] ?? '小时',
      service_time: hours(dice),
      service_time_begin: '08:00',
      service_time_end: '18:00',
      service_commitment: names(dice, commitments, 2),
      content: '自带全套工具和环保清洁剂，做完请您逐项验收，不满意当场返工。',
      images: at % 9 === 4 ? '' : scenes(1, at, 3) + (at % 10 === 1 ? ',/frondend/static/sample/video/1.mp4' : ''),
    }
  },
  job: (at, dice, record) => {
    const type = dice.pick(jobTypes)
    // Counts hundreds: 52 gives a minimum of '5200.00'. The maximum adds 0, 10 or 20 hundreds, so
    // it is never below the minimum but may equal it.
    const from = dice.roll(35, 70)
    return {
      service_type: type.name,
      service_skills: names(dice, type.childs, 3),
      salary_min: `${from * 100}.00`,
      salary_max: `${(from + dice.roll(0, 2) * 10) * 100}.00`,
      jobtime: dice.pick(['住家', '白班', '钟点']),
      jobtime_a: '08:00-12:00',
      jobtime_b: '14:00-18:00',
      sex: dice.pick(['女', '女', '不限']),
      age_min: 30,
      age_max: dice.roll(45, 55),
      education: name(dice, educations),
      chinese_zodiac: '',
      experience: name(dice, experiences),
      monthly_holiday: dice.pick(['月休4天', '月休2天', '单休']),
      native_place: dice.pick(homes),
      job_post: at % 2,
      insurance: (at % 2) + 1,
      health_certificate: 1,
      commitment: '按月结算，不拖欠工资',
      content: `${place(record)}三口之家，家里干净整洁，希望找一位有耐心、爱干净的阿姨长期合作。`,
      images: at % 3 ? scenes(4, at, 1) : '',
    }
  },
  worker: (at, dice) => {
    const type = dice.pick(jobTypes)
    // Drawn once, because the birth date is calculated from it. The 100 extra days outweigh the
    // leap days that 365 a year leaves out: 40 gives 14,700 days, which is more than 40 years and
    // less than 41.
    const age = dice.roll(32, 56)
    // Education skips the first entry, 不限, which suits a demand but says nothing about a person.
    return {
      publisher_name: `${dice.pick(surnames)}阿姨`,
      title: `${type.name}，随时可上岗`,
      service_type: type.name,
      service_skills: names(dice, type.childs, 3),
      age,
      birthdate: now() - days(age * 365 + 100),
      sex: '女',
      salary: name(dice, salaries),
      experience: name(dice, experiences),
      education: name(dice, educations.slice(1)),
      native_place: dice.pick(homes),
      jobtime: dice.pick(['住家', '白班', '钟点']),
      jobtime_a: '08:00-12:00',
      jobtime_b: '14:00-18:00',
      content: '为人和善，手脚勤快，会煲汤，持健康证，上一户做了三年。',
      images: pictures('person', at * 2 + 1, 1),
    }
  },
  recycling: (at, dice, record) => {
    // Two types joined by a comma fill `service_type`, and the title takes the first of them, so
    // both come from the same draw.
    const types = names(dice, recyclingTypes, 2)
    return {
      title: `${place(record)}上门回收${types.split(',')[0]}`,
      service_type: types,
      service_time: hours(dice),
      service_commitment: names(dice, recyclingCommitments, 2),
      content: '旧家电、旧家具、电脑手机均可，拍照估价，当天上门，不乱压价。',
      images: at % 4 === 2 ? '' : picture('recycling', at),
    }
  },
  moving: (at, dice, record) => ({
    title: `${place(record)}${name(dice, movingTypes)} 长短途当天到`,
    service_type: name(dice, movingTypes),
    service_skills: names(dice, movingSkills, 2),
    che_type: name(dice, vehicles),
    fees: amount(dice, 8, 60, 10),
    mesure: dice.pick(['个', '小时']),
    service_time: hours(dice),
    service_time_begin: '07:00',
    service_time_end: '21:00',
    service_commitment: names(dice, movingCommitments, 2),
    content: '师傅两名起，搬运、拆装、打包一次完成，报价后不加价。',
    images: scenes(3, at, 2),
  }),
  // `service_city` drops the province and joins city and district without a slash. `position`
  // replaces the shared one, so a lock record has coordinates even when its publisher is a person
  // without a shop.
  lock: (at, dice, record) => ({
    title: `${place(record)}${dice.pick(['开锁换锁', '智能锁安装', '汽车开锁'])} 15分钟上门`,
    service_skills: '开锁,换C级锁芯,智能锁安装',
    service_city: record.region.split('/').slice(1).join(''),
    service_time_begin: '00:00',
    service_time_end: '24:00',
    service_commitment: '先报价后开锁，打不开不收费',
    company_content: '公安备案，持证上门，价格透明',
    content: '防盗门、保险柜、汽车锁的开启与更换，指纹锁安装和维修。',
    fees: dice.pick(['80.00', '99.50', '120.00', '60.00']),
    position: roads[at % roads.length]!.position.join(','),
    images: scenes(2, at, 2),
  }),
  // The firms repeat after ten rows, told apart by the district in the name. The second phone
  // number is the publisher's own from the shared fields.
  company: (at, dice, record) => ({
    company_name: `${firms[at % firms.length]}家政（${place(record)}店）`,
    logo: scenes(5, at, 1),
    low_price: amount(dice, 3, 12, 10),
    service_type: names(dice, companyServices, 3),
    service_area_tags: '及周边地区',
    phone_number_tags: [`020-8${String(4_000_000 + at * 73_021).slice(0, 7)}`, record.publisher_phone].join(','),
    introduce_content: '<p>本地经营多年的家政公司，员工统一培训、统一着装、持健康证上岗。</p>',
    imp_service_content: `<p>${names(dice, companyServices, 3).replaceAll(',', '、')}</p>`,
    images: pictures('office', at + 5, 2),
  }),
  // `identity` is set to 1 over the shared value, as a school is never a person. Steps of 3
  // through ten firms still reach all of them before repeating.
  training: (at, dice, record) => ({
    company_name: `${firms[(at * 3) % firms.length]}职业培训学校`,
    identity: 1,
    logo: scenes(0, at, 1),
    training_type: names(dice, courses, 3),
    service_area_tags: `${place(record)}校区`,
    phone_number_tags: `020-3${String(6_000_000 + at * 51_377).slice(0, 7)}`,
    introduce_content: '<p>小班教学，理论与实操各半，结业推荐就业。</p>',
    imp_service_content: '<p>考取职业技能证书，一次不过免费重学。</p>',
    images: scenes(0, at + 30, 2),
  }),
  // Takes its skills from the second branch of `jobTypes`, which has to stay 月嫂 to match
  // `service_type`. Salary and age are text here, while a worker's age is a number.
  nanny: (at, dice) => ({
    publisher_name: `${dice.pick(surnames)}阿姨`,
    title: '金牌月嫂 月子餐和新生儿护理',
    service_type: '月嫂',
    service_skills: names(dice, jobTypes[1]!.childs, 3),
    salary: String(dice.roll(8, 15) * 1000),
    experience: name(dice, experiences),
    jobtime: '住家',
    jobtime_a: '08:00',
    jobtime_b: '20:00',
    sex: '女',
    age: String(dice.roll(35, 52)),
    content: '护理过四十多位新生儿，会做三十天不重样的月子餐。',
    images: pictures('person', at * 2 + 41, 1),
  }),
}

/** One sample of each kind, on the first page, has only what no record can lack. */
const THIN = 5
/**
 * Fields outside this list become null in the sparse sample. `code` is one of them, which the
 * office's seeding uses to pass over that row.
 */
const kept = 'uid status store_id region identity publisher_name createtime is_topping select_label title company_name service_type'.split(
  ' ',
)
/**
 * Keeps each key and empties its value, so readers meet null and not a missing field. `images`
 * becomes '' because it is handled as text that can be split.
 */
const thinned = (record: object) => ({
  ...Object.fromEntries(Object.entries<unknown>({ ...record }).map(([field, value]) => [field, kept.includes(field) ? value : null])),
  images: '',
})

const table = (kind: KeepingName, count: number, from: number): Table<KeepingRecord> =>
  new Table(
    Array.from({ length: count }, (_, at) => {
      // Each row has a Dice of its own, so an extra draw in one row does not shift the values of
      // the next. The numbers differ between the rows of a kind: cleaning starts with 5, 22, 39.
      const dice = new Dice(at * 17 + from)
      const record = common(at, dice)
      // The kind's fields come last so that they replace the shared ones.
      const whole = { ...record, ...samples[kind](at, dice, record) }
      // Place 5 is the sixth row. The cast is needed because `samples` promises no more than an
      // object.
      return (at === THIN ? thinned(whole) : whole) as Omit<KeepingRecord, 'id'>
    }),
  )

/** The records of every kind. Each kind counts its ids by itself. */
export const keeping: Record<KeepingName, Table<KeepingRecord>> = {
  cleaning: table('cleaning', 64, 5),
  job: table('job', 56, 11),
  worker: table('worker', 56, 23),
  recycling: table('recycling', 44, 31),
  moving: table('moving', 48, 47),
  lock: table('lock', 32, 53),
  company: table('company', 36, 61),
  training: table('training', 26, 71),
  nanny: table('nanny', 12, 83),
}

// The sample agents' own company, and publications of the sample owner in every state.
keeping.company.get(1).company_name = '禾岚家政（市桥店）'
// These are the five kinds that the office handles. It runs while this module loads, so the states
// are set before the office adds its own samples.
for (const kind of ['cleaning', 'job', 'worker', 'recycling', 'moving'] as const) {
  // Places 3, 11, 19 and so on; with 44 rows or more each kind has at least six, enough for all
  // five states.
  const own = keeping[kind].rows.filter(({ uid }) => uid === 1)
  // The last state hands the record to the company: it moves from store 0 to store 1 and gets a
  // keeper. With `is_entrust` set, its status 5 is not treated as a private draft by
  // `officeRecord`.
  const states = [
    { status: 3 },
    { status: 4 },
    { status: 2, reject: '图片不清晰，请重新上传' },
    { status: 1 },
    { status: 5, is_entrust: 1, entrust_store_id: 1, store_id: 1, keeper: 3 },
  ]
  // Changes the rows in place, starting over after five, so the sixth publication is shown again.
  for (const [at, record] of own.entries()) Object.assign(record, states[at % states.length])
}

/** Notes that somebody called the publisher, or asked for the number. */
export function logContact(record: KeepingRecord, user: User | undefined, mobile: string): void {
  // The time is formatted text here, unlike the record's own `createtime`. Without a user,
  // nickname and avatar are undefined and the number alone identifies the caller.
  const contact = { nickname: user?.nickname, avatar: user?.avatar, mobile, createtime: dayjs().format('YYYY-MM-DD HH:mm:ss') }
  // Puts the latest contact first and builds a new array; a record that nobody has contacted yet
  // has no such field and starts from an empty one.
  record.contacts = [contact, ...((record.contacts as object[] | undefined) ?? [])]
}

/** What the public sees, paid places and the newest first. */
export const shownKeeping = (kind: KeepingName): KeepingRecord[] =>
  keeping[kind].rows.filter(({ status }) => status === 3).sort((a, b) => b.is_topping - a.is_topping || b.createtime - a.createtime)
