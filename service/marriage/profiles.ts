/*
 * Holds the profiles of people who look for a partner, makes the sample ones, and shapes, filters,
 * sorts and enters them. Members' own profiles and those kept by a company share one table and
 * differ by `publish_type`. Rows leave through shownProfile, ownDetail or customerRow, each of
 * which drops the fields that its reader may not have. Form input passes through saidOf, which
 * removes what a form must not decide, before enter fills the gaps and adds the row.
 */
import { ids, number, split, text, type Fields } from '../endpoint'
import { districts } from '../house/places'
import { keeperOf, type OfficeRecord } from '../office'
import { picture } from '../pictures'
import { Dice } from '../random'
import { days, matching, now, search, Table, without } from '../records'
import { users, type User } from '../users'

/**
 * The value 0 is a real status, so compare with these constants and do not test for truth. Only
 * `public` passes isPublic.
 */
export const MatchStatus = { internal: 0, public: 1, draft: 2, invalid: 3 } as const

/** Who looks for a partner, and for whom: published by the member, or kept by a company's matchmakers. */
export interface Profile extends OfficeRecord {
  /** 1 a company's, 2 the member's own. */
  publish_type: number
  /** The user who published it, also when a company looks after it. */
  member: number | ''
  /** The company that looks after it. */
  store_id: number | ''
  status: number
  name: string
  /**
   * The full name. shownProfile, ownDetail and customerRow all leave it out, and other readers see
   * `name`, such as a surname with 先生.
   */
  real_name: string
  sex: string
  mobile: string
  /** In seconds. */
  beborn_time: number
  /**
   * 0 when unknown; shownProfile sends null for it.
   */
  age: number
  images: string
  createtime: number
  /** The last recommendation. */
  followup_time: number
  /**
   * Many form fields have no declared type, so code that uses them passes them through text or
   * number first.
   */
  [field: string]: unknown
}

/**
 * Ids count from 1 in the order of the words, so 高中 is 2 among the educations. A word put in the
 * middle would shift the ids of all that follow; new ones belong at the end.
 */
const named = (names: string) => names.split(' ').map((name, at) => ({ id: at + 1, name }))

export const educations = named('初中 高中 中专 大专 本科 硕士 博士')
export const occupations = named('不限 教育培训 医疗健康 互联网 金融保险 建筑地产 制造业 公务员 餐饮零售 交通物流 自由职业 其他')
export const ageSpans = named('18-25岁 26-30岁 31-35岁 36-40岁 41-50岁 51岁以上')

/** The dictionaries of the line, by `type_id`. */
export const dictionaries: Record<number, ReturnType<typeof named>> = {
  1: named('电话推荐 微信推荐 到店见面 线下活动'),
  2: named('双方有意 男方考虑 女方考虑 不合适'),
  3: named('门店登记 朋友介绍 线上广告 线下活动'),
  4: named('主动上门 电话咨询 微信添加 老客户推荐'),
  6: named('已找到对象 暂不考虑 联系不上 资料不实 重复录入'),
}

const surnames = '陈 李 黄 张 梁 林 何 刘 吴 周 罗 郑 谢 曾'.split(' ')
const stories = [
  '工作稳定，周末喜欢爬山和做饭，想找一个聊得来的人一起生活。',
  '性格开朗，朋友都说我细心。喜欢旅行、看展，也喜欢安静地看书。',
  '在番禺生活多年，和父母关系好，希望对方孝顺、真诚。',
]
const vows = ['愿得一人心，白首不相离', '慢慢来，遇见对的人', '柴米油盐也是浪漫', '一起把日子过好', '']
/** Whom the sample agents keep; the nameless one never entered anybody. */
const matchmakers = users.rows.filter(({ memberships, nickname }) => memberships.length > 0 && nickname).map(({ id }) => id)

/**
 * Makes one sample profile whose traits follow from remainders of `at` and from dice seeded with
 * it. For 7 the seed is 7 * 53 + 17 = 388; 7 is odd, so a man; 7 % 5 = 2, so kept by the company;
 * and 7 % 13 = 7 makes it a draft.
 */
function sample(at: number): Omit<Profile, 'id'> {
  const dice = new Dice(at * 53 + 17)
  const man = at % 2 === 1
  const kept = at % 5 > 1
  const age = dice.roll(23, 46)
  // Two out of three live in the first district, so a search there has plenty to find.
  const living = at % 3 ? districts[0]! : dice.pick(districts)
  const marital = age > 33 ? dice.pick(['离异', '未婚', '离异', '丧偶']) : '未婚'
  const income = dice.roll(5, 28) * 1000
  // Months count from 0 here, and a day up to 28 exists in every month. getTime gives
  // milliseconds, hence the division.
  const birthday = new Date(new Date().getFullYear() - age - 1, dice.roll(0, 11), dice.roll(1, 28)).getTime() / 1000
  // The order of the tests decides where several fit: 59 leaves 7 by 13 and 3 by 4, and becomes a
  // draft, not internal.
  const states =
    at % 17 === 9 ? MatchStatus.invalid : at % 13 === 7 ? MatchStatus.draft : at % 4 === 3 ? MatchStatus.internal : MatchStatus.public
  // Members' own samples are public whatever the remainders say.
  const status = kept ? states : MatchStatus.public
  // Steps of 3 through 14 surnames reach each one once before repeating, and the second term
  // shifts the start after every 14. So 1 gives index 3, 张, and 15 gives (45 + 1) % 14 = 4, 梁.
  const surname = surnames[(at * 3 + Math.floor(at / 14)) % surnames.length]!
  // A kept profile has a matchmaker as `uid` and no member; any other has 3000 + at as both, so
  // ownProfile can find it by that number. Pictures get even numbers for men and odd ones for
  // women.
  return {
    uid: kept ? matchmakers[Math.floor(at / 5) % matchmakers.length]! : 3000 + at,
    shared: kept && at % 7 === 2 ? matchmakers.slice(0, 3) : [],
    publish_type: kept ? 1 : 2,
    member: kept ? '' : 3000 + at,
    store_id: kept ? 1 : '',
    status,
    name: surname + (man ? '先生' : '小姐'),
    real_name: surname + dice.pick(man ? ['志强', '浩然', '子轩', '文博'] : ['思敏', '婉仪', '佳怡', '晓雯']),
    id_number: '',
    sex: man ? '男' : '女',
    mobile: `136${String(50_000_000 + at * 81_173).slice(0, 8)}`,
    beborn_time: birthday,
    age,
    height: String(man ? dice.roll(168, 184) : dice.roll(156, 171)),
    income: `${income}.00`,
    nation: dice.pick(['汉族', '汉族', '汉族', '壮族', '瑶族']),
    education: dice.pick(educations.slice(2, 6)).name,
    hun: marital,
    industry: dice.pick(occupations.slice(1)).name,
    fang: dice.pick(['有', '无']),
    che: dice.pick(['有', '无']),
    domicile: dice.pick(['广东省/梅州市/梅县区', '湖南省/长沙市/岳麓区', '广西壮族自治区/桂林市/阳朔县', living.region]),
    region: living.region,
    x_address: living.region,
    constellation: dice.pick(['白羊座', '巨蟹座', '天秤座', '双鱼座', '']),
    love_text: dice.pick(vows),
    content: dice.pick(stories),
    images:
      at % 11 === 10
        ? ''
        : Array.from({ length: 1 + (at % 3) }, (_, photo) => picture('person', (at + photo) * 2 + Number(!man))).join(','),
    d_age: man ? `${Math.max(20, age - 8)}-${age + 2}` : `${age - 2}-${age + 8}`,
    d_height: man ? '155-170' : '168-185',
    d_income: man ? '3000-20000' : '8000-50000',
    d_hun: marital === '未婚' ? '未婚' : '不限',
    d_fang: dice.pick(['不限', '有']),
    d_che: '不限',
    d_domicile: '广东省',
    d_address: living.region.split('/').slice(0, 2).join('/'),
    d_education: dice.pick(['不限', '大专', '本科']),
    d_industry: '不限',
    source: dice.pick(dictionaries[3]!).name,
    source_type: dice.pick(dictionaries[4]!).name,
    notes: dice.pick(['父母比较着急，可以多推荐几位', '只有周末方便见面', '']),
    photograph: kept && at % 4 === 0 ? picture('person', at * 2 + 6 + Number(!man)) : '',
    ...(status === MatchStatus.invalid && { noavail_cause: '已找到对象', noavail_notes: '自己认识了合适的人' }),
    createtime: now() - days(Math.floor(at / 2)) - at * 611,
    followup_time: 0,
  }
}

/** A profile of which only what every form requires is known. */
const thin = (at: number): Omit<Profile, 'id'> => {
  // Starts from the full sample, so that owner, company and contact fit together, and then keeps
  // just these fields. The table uses it for samples 4 and 5, the first kept by the company and
  // the second a member's own.
  const { uid, shared, publish_type, member, store_id, name, sex, mobile, createtime } = sample(at)
  const known = { uid, shared, publish_type, member, store_id, name, sex, mobile, createtime, x_address: districts[0]!.region }
  return { ...known, status: MatchStatus.public, real_name: '', beborn_time: 0, age: 0, images: '', followup_time: 0 }
}

/** The last one, with id 1, is known to the company's messages and letters. */
export const profiles = new Table<Profile>([
  ...Array.from({ length: 150 }, (_, at) => (at === 3 || at === 4 ? thin : sample)(at + 1)),
  { ...sample(33), name: '周先生', real_name: '周文博', age: 34, hun: '未婚', uid: 3, shared: [2], status: MatchStatus.public },
])

/**
 * Company records have an empty `member`, which equals no user id, so a matchmaker does not get a
 * customer's record here.
 */
export const ownProfile = ({ id }: User): Profile | undefined => profiles.rows.find(({ member }) => member === id)
export const isPublic = ({ status }: Profile): boolean => status === MatchStatus.public

// Replies

const forMatchmakers = ['real_name', 'id_number', 'photograph', 'notes', 'source', 'source_type'] as const
/**
 * `without` removes only what is named, and Profile accepts any further field. A new private field
 * therefore reaches everybody until it is listed here or above.
 */
const internal = ['uid', 'keeper', 'shared', 'member', 'mobile'] as const

/** What everybody may see. */
export const shownProfile = (row: Profile) => ({
  ...without(row, [...internal, ...forMatchmakers]),
  age: row.age || null,
  images_text: split(row.images),
})

/** A member's own profile comes in an encoding of its own. */
export const ownDetail = (row: Profile, { hy_look_num }: User) => ({
  ...without(row, ['uid', 'keeper', 'shared', 'member', ...forMatchmakers]),
  ...Object.fromEntries(['d_age', 'd_height', 'd_income'].map((field) => [field, text(row[field]).split('-')])),
  images: split(row.images),
  beborn_time_text: bornText(row),
  hy_look_num,
})
/**
 * The Swedish locale writes dates as "1990-05-01 00:00:00", in the server's time zone. 0 stands
 * for an unknown birthday and gives an empty text.
 */
const bornText = ({ beborn_time }: Profile) => (beborn_time ? new Date(beborn_time * 1000).toLocaleString('sv-SE') : '')

/**
 * The row for matchmakers' lists. It keeps `notes` and `source`, unlike shownProfile, but drops
 * the full name, papers and mobile. The publisher is looked up by `uid` and may be missing, which
 * leaves both texts empty.
 */
export const customerRow = (row: Profile) => {
  const publisher = users.find(row.uid)
  return {
    ...without(row, ['keeper', 'shared', 'member', 'mobile', 'real_name', 'id_number', 'photograph']),
    images_text: split(row.images),
    beborn_time_text: bornText(row),
    publish_nickname: publisher?.nickname ?? '',
    publish_avatar: publisher?.avatar ?? '',
  }
}

// Finding

/** "160-0" has no upper end. */
const ends = (range: unknown): [number, number] => {
  // Zero, a missing part and text that is no number are all treated as no limit: "160-0" gives 160
  // to Infinity, and an empty text 0 to Infinity.
  const [from, to] = text(range).split('-').map(Number)
  return [from || 0, to || Infinity]
}
/**
 * Both ends count as inside, so 170 lies within "160-170".
 */
const within = (value: unknown, range: unknown): boolean => number(value) >= ends(range)[0] && number(value) <= ends(range)[1]
/**
 * Two ranges meet when each begins no later than the other ends. "25-35" and "30-40" do, as 25 <=
 * 40 and 30 <= 35; "20-24" and "25-30" do not, as 25 > 24.
 */
const overlaps = (one: unknown, other: unknown): boolean => ends(one)[0] <= ends(other)[1] && ends(other)[0] <= ends(one)[1]
/** A region is asked for by its path, or by the name of any of its levels. */
const liesIn = (place: unknown, wanted: unknown): boolean => !text(wanted) || `/${text(place)}/`.includes(`/${text(wanted)}/`)
const inSpan = (age: number, span: string): boolean => {
  // Takes the numbers out of a label: "26-30岁" gives 26 to 30, and "51岁以上" gives only 51 and so
  // has no upper end.
  const [from = 0, to = Infinity] = (span.match(/\d+/g) ?? []).map(Number)
  return age >= from && age <= to
}

/** The profiles that the filters of members and matchmakers leave. */
export function found(rows: Profile[], fields: Fields): Profile[] {
  // For wishes about a partner: a row that left the wish empty or said 不限 suits whatever is asked.
  const open = (field: string) => (row: Profile) => !text(fields[field]) || ['', '不限', text(fields[field])].includes(text(row[field]))
  // The filters are joined by "and". A person's own height and income must lie inside the range
  // asked for, while the `d_` ranges are wishes and need only overlap it. The industry wish may be
  // asked for as several names with commas.
  return matching(rows, fields, ['sex', 'publish_type', 'education', 'hun', 'industry', 'fang', 'che', 'nation', 'constellation'])
    .filter((row) => !text(fields.age) || inSpan(row.age, text(fields.age)))
    .filter((row) => ['height', 'income'].every((field) => within(row[field], fields[field])))
    .filter((row) => ['d_age', 'd_height', 'd_income'].every((field) => overlaps(row[field], fields[field])))
    .filter((row) => ['x_address', 'domicile', 'd_domicile', 'd_address'].every((field) => liesIn(row[field], fields[field])))
    .filter((row) => ['d_education', 'd_hun', 'd_fang', 'd_che'].every((field) => open(field)(row)))
    .filter((row) => !text(fields.d_industry) || [...text(fields.d_industry).split(','), '不限'].includes(text(row.d_industry)))
}
export const searched = (rows: Profile[], words: unknown): Profile[] => search(rows, words, ['name', 'real_name', 'id', 'mobile'])

export function sorted(rows: Profile[], fields: Fields): Profile[] {
  // When several flags are set, the first in this list wins, not the first in the request.
  const flag = ['createtime_asc', 'createtime_desc', 'followup_time_asc', 'followup_time_desc'].find((name) => number(fields[name]) === 1)
  // Without a flag the caller gets the same array back, not a copy.
  if (!flag) return rows
  const field = flag.replace(/_(asc|desc)$/, '') as 'createtime' | 'followup_time'
  // Sorting works in place, so the copy keeps the order of the array that was passed in.
  return [...rows].sort((a, b) => (flag.endsWith('desc') ? -1 : 1) * (a[field] - b[field]))
}

/** Those of a batch share that may be seen, in the order in which they were chosen. */
export const chosen = (wanted: unknown): Profile[] =>
  ids(wanted)
    .flatMap((id) => profiles.find(id) ?? [])
    .filter(isPublic)

// Entering

/** What no form decides. */
const settled =
  `id uid keeper shared publish_type member status store_id is_entrust draft createtime followup_time noavail_cause noavail_notes
  images_text beborn_time_text beborn_time_show beborn_timex publish_nickname publish_avatar followup hy_look_num`.split(/\s+/)

/**
 * Names that are not in `settled` pass through unchecked, so a field that forms must not set has
 * to be added there.
 */
export function saidOf(fields: Fields): Partial<Profile> {
  const said = Object.fromEntries(Object.entries(fields).filter(([name]) => !settled.includes(name)))
  // The first edition of the form sends the day of birth as text, and an untouched age range as the list that it got.
  const born = number(fields.beborn_time) || new Date(`${text(fields.beborn_time)}T00:00`).getTime() / 1000 || 0
  // These three are set even when the form lacks them, so spreading the result over a stored
  // profile replaces its age, birthday and wished age. An unreadable birthday ends as 0, and
  // "25,35" becomes "25-35".
  return { ...said, age: number(fields.age), beborn_time: born, d_age: text(fields.d_age).replace(',', '-') } as Partial<Profile>
}

export const enter = (fields: Partial<Profile>, uid: number): Profile =>
  profiles.add({
    member: '',
    store_id: 1,
    publish_type: 1,
    status: MatchStatus.public,
    real_name: '',
    images: '',
    name: '',
    sex: '',
    mobile: '',
    age: 0,
    beborn_time: 0,
    ...fields,
    uid,
    shared: [],
    createtime: now(),
    followup_time: 0,
  })

/** Whose number a company's profile gives. */
export const matchmakerOf = (row: Profile): User | undefined => users.find(keeperOf(row))
