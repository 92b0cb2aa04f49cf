/*
 * Keeps seekers' own resumes and the recruiters' candidates in one table, told apart by type.
 * Samples fill it at load, with a fixed resume for user 1 at the end. Form input passes through
 * resumeFields before it is stored; on the way out shownResume drops the office's fields and adds
 * names to the option ids. foundResumes narrows a set of rows by options, regions, job type, age
 * and experience, and searches by keyword last.
 */
import { number, text, type Fields } from '../endpoint'
import { districts } from '../house/places'
import type { News } from '../messages'
import type { OfficeRecord } from '../office'
import { picture } from '../pictures'
import { Dice } from '../random'
import { days, liesIn, matching, now, search, Table, without } from '../records'
import { users, type User } from '../users'
import { agency } from './companies'
import { asked, jobDictionary, jobName, jobTypes, ofType, typeName } from './dictionaries'

/** A seeker's own resume, or a candidate whom an agency's recruiter keeps. */
export interface Resume extends OfficeRecord {
  /** 1 the seeker's own, of which there is one; 2 a recruiter's candidate. */
  type: number
  name: string
  /**
   * The samples use 1 and 2 here, not the 48 and 49 that a job asks for.
   */
  sex: number
  /** In seconds. */
  birthday: number | string
  /**
   * Stored beside birthday and not worked out from it. The age filter reads this field alone, so a
   * change to one needs a change to the other.
   */
  age: number | string
  height: string
  weight: string
  from_where: string
  /** Where the seeker wants to work. */
  address: string
  education: number | string
  matrimony: number | string
  jobwanted: number | string
  salary: number | string
  /**
   * Plain years, not an option id; experienced translates the ids of a filter into years.
   */
  jobex: number | string
  jobnature: number | string
  jobtime: number | string
  job_time_a: string
  job_time_b: string
  job: number
  jobundergo: string
  eduundergo: string
  describe: string
  phone: string
  /** 1 public, 0 not, 2 invalid. */
  is_open: number
  images: string
  createtime: number
  [field: string]: unknown
}

const homes = [
  '湖南省/长沙市/岳麓区',
  '广西壮族自治区/桂林市/阳朔县',
  '江西省/赣州市/章贡区',
  '四川省/成都市/武侯区',
  '广东省/梅州市/梅县区',
]
const surnames = '陈 李 黄 张 梁 王 林 刘 何 郑 吴 周'.split(' ')
/**
 * Two groups of six, picked by sex - 1. The sample takes its index % 6, so a group of another
 * length needs a new divisor there.
 */
const given = ['志强 俊杰 浩然 建国 子轩 文博', '思敏 晓雯 婉仪 美玲 佳怡 丽华'].map((names) => names.split(' '))
const leaves = jobTypes.filter(({ pid }) => pid > 0)
const agents = users.rows.filter(({ memberships, nickname }) => memberships.length > 0 && nickname).map(({ id }) => id)

/**
 * Even positions are candidates of the agents, odd ones seekers with a uid of their own, 2000 +
 * at, which keeps them at one resume each. The names shift by one after every twelve, as at * 5 %
 * 12 would repeat: position 1 takes surname 5 and given name 1, position 13 takes 6 and 2.
 */
function sample(at: number): Omit<Resume, 'id'> {
  const dice = new Dice(at * 67 + 31)
  const candidate = at % 2 === 0
  // birthday lies age * 365 + 100 days back. The extra 100 days make up for leap days, so that the
  // date agrees with the age: 30 gives 11050 days, about 30.25 years.
  const age = dice.roll(20, 46)
  const sex = at % 2 ? 2 : 1
  const leaf = dice.pick(leaves)
  // Leaves out the last entry, since a resume states a fact and not "不限". That fits the lists used
  // here, which all end with it; another list would lose a real option.
  const choice = (type: number) => dice.pick(jobDictionary(type).slice(0, -1)).id
  return {
    uid: candidate ? agents[(at / 2) % agents.length]! : 2000 + at,
    type: candidate ? 2 : 1,
    name: surnames[(at * 5 + Math.floor(at / 12)) % surnames.length]! + given[sex - 1]![(at + Math.floor(at / 12)) % 6]!,
    sex,
    birthday: now() - days(age * 365 + 100),
    age,
    height: String(dice.roll(155, 182)),
    weight: String(dice.roll(45, 78)),
    from_where: at % 3 ? dice.pick(districts).region : dice.pick(homes),
    address: dice.pick(districts).region,
    education: choice(1),
    matrimony: choice(7),
    jobwanted: choice(4),
    salary: choice(2),
    jobex: dice.roll(0, Math.min(15, age - 19)),
    jobnature: dice.pick([501, 501, 502]),
    jobtime: choice(6),
    job_time_a: at % 4 ? '' : '09:00-12:00',
    job_time_b: at % 4 ? '' : '14:00-18:00',
    job: leaf.id,
    jobundergo: `<p><b>${dice.pick(['广源贸易', '宏达物流', '百味餐饮'])}</b>　${leaf.name}</p><p>负责日常工作与新人带教，多次获评优秀员工。</p>`,
    eduundergo: `<p>${dice.pick(['广州番禺职业技术学院', '佛山职业技术学院', '华南师范大学'])}</p>`,
    describe: '<p>做事踏实，沟通主动，能接受加班。</p>',
    phone: `138${String(40_000_000 + at * 91_193).slice(0, 8)}`,
    is_open: at % 9 === 5 ? 0 : 1,
    images: picture('person', at * 2 + sex - 1),
    createtime: now() - days(at) - at * 377,
  }
}

/** No more than a resume has to say. */
const thin = Object.fromEntries(
  `height weight address education matrimony jobwanted salary jobnature jobtime job_time_a job_time_b jobundergo eduundergo describe images`
    .split(' ')
    .map((field) => [field, null]),
)

/** The last one, with id 1, is the sample user's own. */
export const resumes = new Table<Resume>([
  ...Array.from({ length: 80 }, (_, at) => ({ ...sample(at), ...([7, 14].includes(at) && thin) })),
  {
    ...sample(1),
    uid: 1,
    name: '林晓禾',
    sex: 2,
    birthday: 925_401_600,
    age: 27,
    images: picture('person', 1),
    education: 105,
    jobex: 4,
    from_where: '湖南省/长沙市/岳麓区',
    address: '广东省/广州市/番禺区',
    height: '163',
    weight: '50',
    matrimony: 701,
    jobwanted: 401,
    jobtime: 601,
    jobnature: 501,
    job_time_a: '09:00-12:00',
    job_time_b: '13:30-18:00',
    job: 501,
    salary: 204,
    phone: '13800000001',
    jobundergo: '<p><b>广州星河传媒</b>　2022–2026</p><p>负责本地生活账号的选题、拍摄与投放，粉丝增长 30 万。</p>',
    eduundergo: '<p>湖南师范大学　新闻学</p>',
    describe: '<p>熟悉番禺、天河一带的商家资源，沟通主动，能适应外出拍摄。</p>',
  },
])

/**
 * Gives the first match, or undefined for a user without a resume. Candidates are passed over
 * because their uid is the recruiter's.
 */
export const ownResume = (uid: unknown): Resume | undefined => resumes.rows.find((row) => row.type === 1 && row.uid === number(uid))

/**
 * What is not listed here is shown, so a new field that only the office may see has to be added.
 */
const inside =
  'uid keeper shared callers phone reserve_phone notes note source_way source_channel more_items followup_time noavail_cause noavail_notes'.split(
    ' ',
  )
/** With the names of its choices, and without the number, which is told apart. */
export function shownResume(row: Resume) {
  // job_name and jobname carry the same text. Only a recruiter's candidate has a company, the
  // agency.
  return {
    ...without(row, inside),
    education_name: jobName(1, row.education),
    matrimony_name: jobName(7, row.matrimony),
    jobwanted_name: jobName(4, row.jobwanted),
    salary_name: jobName(2, row.salary),
    jobnature_name: jobName(5, row.jobnature),
    jobtime_name: jobName(6, row.jobtime),
    job_name: typeName(row.job),
    jobname: typeName(row.job),
    company_name: row.type === 2 ? agency.company_name : '',
  }
}

/** Years of experience behind the entries of the option list. */
const years: Record<number, [from: number, to: number]> = {
  301: [0, 0],
  302: [0, 1],
  303: [1, 3],
  304: [3, 5],
  305: [5, 10],
  306: [10, 99],
}
/**
 * One fitting id of the list is enough. Both ends of a range count, so 3 years fit 303 as well as
 * 304. An id without a range, such as the 11 for any, lets every resume through.
 */
const experienced = (row: Resume, wanted: string): boolean =>
  !wanted ||
  wanted
    .split(',')
    .some((id) => !years[number(id)] || (number(row.jobex) >= years[number(id)]![0] && number(row.jobex) <= years[number(id)]![1]))

/** The resumes that an employer's filters leave. */
export function foundResumes(rows: Resume[], fields: Fields): Resume[] {
  // jobex is missing here on purpose: the record holds years and the filter ids, so equal values
  // would mean nothing. experienced deals with it below.
  const wanted = asked(fields, { education: 1, sex: 10, jobnature: 5, jobtime: 6, salary: 2, matrimony: 7, jobwanted: 4 })
  const found = matching(rows, wanted, Object.keys(wanted))
    .filter((row) => liesIn(row.from_where, fields.from_where) && liesIn(row.address, fields.address) && ofType(row.job, fields.job))
    .filter(({ age }) => number(age) >= number(fields.age_min) && number(age) <= (number(fields.age_max) || 99))
    .filter((row) => experienced(row, text(fields.jobex)))
  return search(found, fields.keyword, ['name', 'address', 'from_where'])
}

/**
 * A field that is not given becomes '', unlike in orderFields, so an edit has to pass the whole
 * resume or merge it first, as candidateFields does. is_open, sex and job are set again after the
 * copies to store them as numbers.
 */
const said = `name sex birthday age height weight from_where address education matrimony jobwanted salary jobex jobnature jobtime
  job_time_a job_time_b job jobundergo eduundergo describe phone is_open images`.split(/\s+/)
/** What a seeker may say; the rest of the record is the service's. */
export const resumeFields = (fields: Fields) =>
  ({
    ...Object.fromEntries(said.map((name) => [name, fields[name] ?? ''])),
    is_open: number(fields.is_open),
    sex: number(fields.sex),
    job: number(fields.job),
  }) as Omit<Resume, 'id' | 'uid' | 'type' | 'createtime'>

/**
 * uid, type and createtime come after the form's fields. It adds without looking for an earlier
 * resume, so the caller keeps the rule of one for each seeker, with ownResume.
 */
export const addOwnResume = (user: User, fields: Fields): Resume =>
  resumes.add({ ...resumeFields(fields), uid: user.id, type: 1, createtime: now() })

/** A resume as messages show it. */
export const aboutResume = (resume: Resume): Pick<News, 'information_type' | 'information_id' | 'datas'> => ({
  information_type: 14,
  information_id: resume.id,
  datas: { name: resume.name, title: typeName(resume.job), jobex: number(resume.jobex), age: number(resume.age), images: resume.images },
})
