/*
 * Keeps the recruitment jobs in one table and turns them into what readers get. Samples fill the
 * table when the module loads: every third is an order of the agency, the others are ads of
 * employers. foundJobs narrows a set of rows; publicPage maps its rows through jobRow, searches
 * them by keyword and cuts out a page. The records hold option ids, and namesOfJob and publisherOf
 * look up the names and the company at each showing.
 */
import { number, text, type Fields } from '../endpoint'
import { districts } from '../house/places'
import type { News } from '../messages'
import type { OfficeRecord } from '../office'

import { Dice } from '../random'
import { days, liesIn, matching, now, paged, search, Table, without } from '../records'
import { users } from '../users'
import { agency, companies, publisherName, recruiterOf } from './companies'
import { asked, jobDictionary, jobName, jobTypes, ofType, typeName } from './dictionaries'

/** A job of the line: an employer's ad, or an order that an agency's recruiter entered. */
export interface Job extends OfficeRecord {
  /** 1 an ordinary job, 2 the labour market. */
  type: number
  /** The company that publishes it; the agency for a recruiter's order. */
  store_id: number
  title: string
  jobtype_id: number
  job_info: string
  education: number
  /**
   * A monthly range from 201 on, or a day or hour rate from 1101 on; jobName tells the two lists
   * apart by that number. 0 stands for any.
   */
  salary: number
  sex: number
  /**
   * Any is 11 here, not 0 as in the other lists.
   */
  experience: number
  age_min: number | string
  age_max: number | string
  jobnature: number | string
  jobtime: number
  job_time_a: string
  job_time_b: string
  job_start_time: number | string
  job_end_time: number | string
  address: string
  /** How many people a labour job takes, and until when they sign up. */
  number: number | string
  endtime: number | string
  /** 0 waits for its fee, 1 for its review, 2 rejected, 3 recruiting, 4 taken down, 5 ended (a draft in the office), 6 invalid. */
  status: number
  reject: string
  select_label: number
  /**
   * publicJobs sorts by this alone: a 1 stands above a 0, and equal values keep the table's order.
   */
  weigh: number
  seeme_num: number
  createtime: number
  order_no?: string
  /** Who recruits. An agency keeps that to itself. */
  recruit_name: string
  recruit_company: string
  recruit_phone: string
  [field: string]: unknown
}

const remote = ['广东省/深圳市/南山区', '广东省/东莞市', '湖南省/长沙市/岳麓区', '浙江省/杭州市/余杭区']
const leaves = jobTypes.filter(({ pid }) => pid > 0)
/**
 * Matched by exact name, so renaming one of these in the dictionary's tree drops it here without
 * an error.
 */
const daily = leaves.filter(({ name }) => ['搬运工', '分拣员', '展会临时工', '礼仪', '促销员', '普工', '后厨帮工'].includes(name))
const perks = ['包吃住', '双休', '五险一金', '可兼职', '急招', '近地铁']
/**
 * Read once at load. The list must not be empty: a remainder by 0 is NaN, and the sample orders
 * would have no uid.
 */
const agents = users.rows.filter(({ memberships, nickname }) => memberships.length > 0 && nickname).map(({ id }) => id)
const employers = companies.rows.filter(({ store_type, status }) => store_type === 2 && status === 3)

/**
 * The position decides the kind: 9 is a labour job (9 % 4 = 1) and an agency order (9 % 3 = 0),
 * entered by agents[3 % length] and dated three days and 9 * 613 back, while 10 is an ordinary ad
 * of an employer. createtime falls as the position grows, so the samples start out newest first.
 */
function sample(at: number): Omit<Job, 'id'> {
  const dice = new Dice(at * 29 + 91)
  const labour = at % 4 === 1
  const ordered = at % 3 === 0
  const leaf = dice.pick(labour ? daily : leaves)
  // Picked for orders too: an order is stored under the agency, but its recruiter details come
  // from this employer.
  const employer = employers[(at * 5) % employers.length]!
  const company = ordered ? agency : employer
  const choice = (type: number) => dice.pick(jobDictionary(type)).id
  const youngest = dice.pick([18, 20, 22])
  return {
    uid: ordered ? agents[(at / 3) % agents.length]! : company.uid,
    type: labour ? 2 : 1,
    store_id: company.id,
    title: `${leaf.name}（${labour ? dice.pick(['日结', '包餐', '长期可做']) : dice.pick(perks)}）`,
    jobtype_id: leaf.id,
    job_info: `<p><b>工作内容</b></p><p>负责${leaf.name}相关的日常工作，配合团队完成每日目标。</p><p><b>我们提供</b></p><p>${dice.some(perks, 3).join('、')}，入职有师傅带，每月准时发薪。</p>`,
    education: dice.pick(labour ? [0, 0, 101] : [0, 0, 102, 103, 104, 104, 105]),
    salary: choice(labour ? 11 : 2),
    sex: dice.pick([0, 0, 48, 49]),
    experience: dice.pick([11, 11, 303, 304]),
    age_min: youngest,
    age_max: youngest + dice.pick([17, 22, 27]),
    jobnature: labour ? 502 : 501,
    jobtime: choice(6),
    job_time_a: at % 5 ? '' : '08:30-12:00',
    job_time_b: at % 5 ? '' : '13:30-18:00',
    job_start_time: now() + days(dice.roll(1, 9)),
    job_end_time: labour ? now() + days(dice.roll(12, 40)) : '',
    address: at % 5 === 2 ? dice.pick(remote) : dice.pick(districts).region,
    number: labour ? dice.roll(5, 40) : '',
    endtime: labour ? now() + days(dice.roll(2, 8)) : '',
    status: 3,
    reject: '',
    select_label: at % 6 === 1 ? 1 : 0,
    weigh: at % 37 === 4 ? 1 : 0,
    seeme_num: dice.roll(6, 480),
    createtime: now() - days(Math.floor(at / 3)) - at * 613,
    ...recruiterOf(employer),
  }
}

/** No more than its publisher had to say. */
const thin = Object.fromEntries(
  'education salary sex experience age_min age_max jobnature jobtime job_time_a job_time_b job_end_time number endtime'
    .split(' ')
    .map((field) => [field, null]),
)

/**
 * Samples 11 and 18 have null in the fields of thin. It has to be spread after the sample to win;
 * for the other positions the spread of false adds nothing.
 */
export const jobs = new Table<Job>(Array.from({ length: 150 }, (_, at) => ({ ...sample(at), ...([11, 18].includes(at) && thin) })))

/** Newest first, with the paid ones on top. */
export const publicJobs = (): Job[] => jobs.rows.filter(({ status }) => status === 3).sort((a, b) => b.weigh - a.weigh)

const bound = (value: unknown, otherwise: number) => number(value) || otherwise
/** The jobs that a list's filters leave. */
export function foundJobs(rows: Job[], fields: Fields): Job[] {
  // "20-30" gives both ends. A separate age_min or age_max goes first, even an empty one, because
  // ?? passes over null and undefined only.
  const [youngest, oldest] = text(fields.age).split('-')
  const from = bound(fields.age_min ?? youngest, 0)
  const to = bound(fields.age_max ?? oldest, 99)
  const wanted = asked(fields, { salary: 2, education: 1, experience: 3, sex: 10, jobnature: 5, jobtime: 6 })
  // Ages pass when the two ranges overlap: a job for 18 to 35 stays for 30-40, since 18 <= 40 and
  // 35 >= 30, but goes for 36-40. An age that the job leaves open counts as 0 or 99.
  return matching(rows, wanted, Object.keys(wanted))
    .filter((job) => liesIn(job.address, fields.address) && ofType(job.jobtype_id, fields.jobtype_id))
    .filter((job) => bound(job.age_min, 0) <= to && bound(job.age_max, 99) >= from)
}

/**
 * orderDetail builds its keys as a field's name plus "_name", so the keys here have to keep that
 * pattern.
 */
export const namesOfJob = (job: Job) => ({
  jobtype_name: typeName(job.jobtype_id),
  jobtype_id_name: typeName(job.jobtype_id),
  education_name: jobName(1, job.education),
  salary_name: jobName(2, job.salary),
  experience_name: jobName(3, job.experience),
  sex_name: jobName(10, job.sex),
  jobnature_name: jobName(5, job.jobnature),
  jobtime_name: jobName(6, job.jobtime),
})

/**
 * The company comes from store_id, not from uid: an order shows the agency as its company and the
 * recruiter as its publisher.
 */
function publisherOf(job: Job) {
  const company = companies.get(job.store_id)
  return {
    store_type: company.store_type,
    company_name: company.company_name,
    company_images: company.company_images,
    company_type: company.company_type,
    ctd_id: jobName(9, company.ctd_id),
    publisher: job.uid,
    publisher_name: publisherName(job.uid, company),
  }
}

/** A row of the public lists: names stand where the record has ids. */
export function jobRow(job: Job) {
  // The keys jobtype_id, salary, education and experience carry text in a row. publicPage searches
  // after this step, which is why a keyword can match the name of a job type.
  const { id, title, address, select_label, weigh, type } = job
  const { store_type, company_name, company_images } = publisherOf(job)
  const { jobtype_name, salary_name, education_name, experience_name } = namesOfJob(job)
  const names = { jobtype_id: jobtype_name, salary: salary_name, education: education_name, experience: experience_name }
  return { id, type, title, address, select_label, weigh, store_type, company_name, company_images, ...names }
}

/** The page that a seeker asks for. */
export const publicPage = (rows: Job[], fields: Fields) =>
  paged(search(rows.map(jobRow), fields.keyword, ['title', 'jobtype_id', 'company_name', 'address']), fields)

/**
 * This names what to leave out, so a field newly added to the record is shown to everybody until
 * it is listed here. The split is on any white space because the text runs over two lines.
 */
const inside =
  `uid keeper shared order_no recruit_name recruit_company recruit_phone reserve_phone notes source_way source_channel more_items
  images followup_time noavail_cause noavail_notes`.split(/\s+/)
/** What everybody may know of a job; the number is told apart. */
export const shownJob = (job: Job) => ({
  ...without(job, inside),
  ...namesOfJob(job),
  ...publisherOf(job),
  code: `ZP${String(job.id).padStart(6, '0')}`,
})

/** A job as messages show it. */
export const aboutJob = (job: Job): Pick<News, 'information_type' | 'information_id' | 'datas'> => ({
  information_type: 2,
  information_id: job.id,
  datas: {
    type: job.type,
    title: job.title,
    name: job.recruit_name,
    recruit_company: job.recruit_company,
    images: publisherOf(job).company_images,
  },
})
