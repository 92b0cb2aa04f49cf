/*
 * Builds the handlers for recruitment: job and company pages, news, sign-ups and the employer's
 * own ads. Each handler takes the request's fields plus the caller, and works on the shared job,
 * company and sign-up tables. An ad starts in `publish` with status 0, waits there for its order
 * if it costs money, and then goes through `reviewAd`, which moves it to 1 and later to 3 or 2.
 * Strangers see the details of an ad only at status 3. Loading the module also adds sample ads for
 * user 3, so the imported tables must already hold users, companies and model jobs.
 */
import { IndustryId } from '@/api/types'
import type { DisplayPlan } from '@/api/types'
import { number, refuse, text, type Fields } from '../endpoint'
import { favouriteOf } from '../favourites'
import { agency, companies, companyOf, recruiterOf, register, review, shownCompany } from '../jobs/companies'
import { underContract } from '../jobs/contracts'
import { jobDictionary, jobTypes } from '../jobs/dictionaries'
import { aboutJob, foundJobs, jobs, namesOfJob, publicJobs, publicPage, shownJob, type Job } from '../jobs/jobs'
import { ownResume, shownResume } from '../jobs/resumes'
import { tell } from '../messages'
import { keeperOf } from '../office'
import { openOrder } from '../orders'
import { picture } from '../pictures'
import { days, demand, liesIn, now, paged, search, Table } from '../records'
import { users, type User } from '../users'

// Seekers

/** Who signed up for a job or called about it. */
export const signUps = new Table<{ id: number; job_id: number; uid: number }>()
/**
 * The job id may come straight from a request, so it passes through `number` before the strict
 * comparison with the stored id.
 */
const signUpOf = (job: unknown, user: User) => signUps.rows.find(({ job_id, uid }) => job_id === number(job) && uid === user.id)

/**
 * A repeated sign-up returns quietly before the deadline and the places are looked at, so someone
 * already on the list gets no refusal from a job that has since filled up. Only type 2 has these
 * limits.
 */
function signUp(job: Job, user: User): void {
  if (signUpOf(job.id, user)) return
  if (job.type === 2) {
    // Recruiters may leave both open.
    if (number(job.endtime) && number(job.endtime) < now()) refuse('报名已截止')
    // The new row is not in the table yet, hence `>=`: with `number` 2 and two rows stored, the
    // third person is refused.
    if (number(job.number) && signUps.rows.filter(({ job_id }) => job_id === job.id).length >= number(job.number)) refuse('报名人数已满')
  }
  signUps.add({ job_id: job.id, uid: user.id })
  // Messages open the office's records; employers look into their ads.
  if (job.store_id === agency.id)
    tell(keeperOf(job), {
      ...aboutJob(job),
      group: 'my',
      title: job.type === 2 ? '有人报名了您的职位' : '有人联系了您的职位',
      f_user_name: user.nickname,
    })
}

const articles = [
  '番禺区春季招聘会本周六开场，提供三千个岗位',
  '广州上调最低工资标准，这些待遇同步提高',
  '试用期不签合同怎么办？律师教你三步维权',
  '灵活就业人员参保指南',
  '面试前要准备的五件事',
  '佛山南海制造业缺工调查：技工月薪过万',
]
/**
 * Titles repeat after the last article, so the seventh item carries the first title again. The
 * fifth item has neither a read count nor images, which gives pages the empty case to show. Times
 * are fixed when the module loads and fall with the index, so the newest item comes first.
 */
const news = Array.from({ length: 23 }, (_, at) => ({
  id: at + 1,
  title: articles[at % articles.length]!,
  createtime: now() - days(at * 2) - at * 1977 - 900,
  read_num: at === 4 ? null : 120 + ((at * 379) % 4000),
  images: at === 4 ? null : picture('work', at + 3),
}))
/**
 * `id + 2` equals the `at + 3` of the list, so the article shows the same picture as its row, and
 * the fifth item has one here although its row has none.
 */
const article = (one: (typeof news)[number]) => ({
  ...one,
  content: `<p>${one.title}。记者从人社部门了解到，今年将继续组织线上线下招聘活动，帮助求职者就近就业。</p><img src="${picture('work', one.id + 2)}" style="width:1600px;height:900px"><p>求职者可携带身份证和简历到场，也可在平台提前报名。</p>`,
})

// Employers

const plans = (from: number, prices: Record<number, number>): DisplayPlan[] =>
  Object.entries(prices).map(([day, money], at) => ({ id: from + at, day: Number(day), money: String(money) }))
/**
 * Ids count up from the first argument in ascending order of days, as integer keys are listed that
 * way: here 7, 30 and 90 days become 1, 2 and 3. A new shorter period would therefore shift the
 * ids after it. The ranges starting at 1, 11 and 21 must not overlap.
 */
const displays = plans(1, { 7: 0, 30: 30, 90: 80 })
const tops = plans(11, { 1: 10, 7: 50, 30: 150 })
const labourFee = { id: 21, money: '30' }
const moneyOf = (rows: { id: number; money: string }[], id: unknown) => number(rows.find((row) => row.id === number(id))?.money)

/**
 * Works as a whitelist: a request that sends `status`, `uid` or `weigh` has no effect on the ad,
 * because `adFields` copies these names alone.
 */
const said =
  `title jobtype_id job_info type education salary sex experience age_min age_max jobtime job_start_time job_end_time address number endtime`.split(
    ' ',
  )
/**
 * These are stored as numbers because later code compares strictly, for example `given.type ===
 * 2`; a text '2' would miss the labour fee and the sign-up limits.
 */
const numbers = 'jobtype_id type education salary sex experience jobtime'.split(' ')

/** What an employer may say of a job; the rest is the service's. */
function adFields(fields: Fields): Partial<Job> {
  demand(fields, { title: '请输入标题', jobtype_id: '请选择职位', job_info: '请输入职位详情', address: '请选择工作地址' })
  // Names that were not sent are dropped instead of copied as undefined. A new ad thus keeps its
  // blank defaults and an edited one its former values, while an empty text that was sent does
  // overwrite.
  const given = said
    .filter((name) => fields[name] !== undefined)
    .map((name) => [name, numbers.includes(name) ? number(fields[name]) : fields[name]])
  return Object.fromEntries(given) as Partial<Job>
}

/** Numbers in a description lead seekers past the platform; such an ad comes back. */
function reviewAd(job: Job): void {
  job.status = 1
  // Title and description are tested as one text for a 1 followed by ten digits. Approval leaves
  // `reject` alone, so callers must hand over an ad whose `reject` is already empty.
  review(() =>
    Object.assign(job, /1\d{10}/.test(job.title + job.job_info) ? { status: 2, reject: '职位详情中不能包含联系方式' } : { status: 3 }),
  )
}

function employer(user: User) {
  const company = companyOf(user)
  return company?.status === 3 ? company : refuse('公司审核通过后才能发布职位')
}
function ownJob(id: unknown, user: User): Job {
  const job = jobs.get(id)
  return job.uid === user.id ? job : refuse('只能管理自己发布的职位')
}

/**
 * Company and fields are checked before anything is stored, so a refusal there leaves no half-made
 * ad behind.
 */
function publish(fields: Fields, user: User) {
  const company = employer(user)
  const given = adFields(fields) as Omit<Job, 'id'>
  // Type 2 pays the flat labour fee in place of a display plan, and a top placement is added to
  // either. For type 1 with plan 2 and top 12 that is 30 + 50, charged as '80.00'. Prices come
  // from the lists above, looked up by id.
  const money =
    (given.type === 2 ? moneyOf([labourFee], fields.show_buy_id) : moneyOf(displays, fields.show_buy_id)) + moneyOf(tops, fields.top_buy_id)
  // The order of the spreads matters: blanks come first so that given fields can replace them, and
  // the recruiter's data and the service's own fields come last so that they win.
  const job = jobs.add({
    jobnature: '',
    job_time_a: '',
    job_time_b: '',
    job_end_time: '',
    number: '',
    endtime: '',
    ...given,
    ...recruiterOf(company),
    uid: user.id,
    store_id: company.id,
    status: 0,
    reject: '',
    select_label: 0,
    weigh: 0,
    seeme_num: 0,
    createtime: now(),
  })
  // Runs at once for a free ad and otherwise as the order's callback, so neither the top weight
  // nor the review starts before payment.
  const paid = () => {
    job.weigh = number(fields.top_buy_id) ? 1 : 0
    reviewAd(job)
  }
  if (!money) {
    paid()
    return { is_pay: 0, add: job.id }
  }
  const { order_no } = openOrder({ uid: user.id, title: '招聘信息发布', money: money.toFixed(2), subject: `job/${job.id}`, paid })
  job.order_no = order_no
  return { is_pay: 1, add: job.id, order_no, pay_money: money.toFixed(2) }
}

// The sample manager's ads: one or more in every state
for (const [at, status] of [3, 3, 3, 3, 1, 4, 2, 5, 0].entries()) {
  // Leaving out user 3 keeps the samples already added from becoming models and shifting the
  // positions. The last round, `at` 8, takes position 16, so at least seventeen fitting type 1
  // jobs are needed.
  const model = jobs.rows.filter((job) => job.type === (at % 3 === 1 ? 2 : 1) && job.store_id > 1 && job.uid !== 3)[at * 2]!
  const company = companyOf(users.get(3))!
  const own = {
    ...model,
    uid: 3,
    store_id: company.id,
    status,
    weigh: 0,
    reject: status === 2 ? '职位详情中不能包含联系方式' : '',
    createtime: now() - days(at),
  }
  const job = jobs.add({ ...own, ...recruiterOf(company) })
  // Only the unpaid sample gets an order here; paying it leads into the same review as a published
  // ad.
  if (status === 0)
    job.order_no = openOrder({
      uid: 3,
      title: '招聘信息发布',
      money: '30.00',
      subject: `job/${job.id}`,
      paid: () => reviewAd(job),
    }).order_no
  if (status === 3) signUps.add({ job_id: job.id, uid: 1 })
}

// Companies

const openJobs = (store: number) => publicJobs().filter(({ store_id }) => store_id === store)
/**
 * `jobname` names the distinct types among the first four open jobs, while `jobnum` counts all of
 * them: types A, A, B, A and B give two names and the number 5.
 */
function companyRow(id: number) {
  const open = openJobs(id)
  const { company_name: name, ...company } = shownCompany(companies.get(id))
  const { company_images, ctd_name, company_type } = company
  return {
    id,
    name,
    company_images,
    ctd_name,
    company_type,
    jobname: [...new Set(open.slice(0, 4).map((job) => namesOfJob(job).jobtype_name))].join('、'),
    jobnum: open.length,
  }
}

export const endpoints = underContract({
  'api/zpqz/get_configtype': ({ type_id }) => jobDictionary(number(type_id)),
  'api/zpqz/get_jobtype': ({ pid }) => (pid === undefined ? jobTypes : jobTypes.filter((type) => type.pid === number(pid))),
  'api/zpqz/get_news': (fields) =>
    fields.id === undefined
      ? paged(news, fields)
      : article(news.find(({ id }) => id === number(fields.id)) ?? refuse('新闻不存在或已删除')),

  'api/zpqz/get_recommend_list': (fields) =>
    publicPage(
      publicJobs().filter((job) => job.type === number(fields.type) && liesIn(job.address, fields.region)),
      fields,
    ),
  'api/zpqz/get_job': (fields) =>
    publicPage(
      foundJobs(
        publicJobs().filter(({ type }) => type === number(fields.type)),
        fields,
      ),
      fields,
    ),
  /** Ordinary jobs outside the seeker's own city. The list starts with the seeker's region as `address`, which narrows nothing. */
  'api/zpqz/get_job_w': (fields) => {
    // Keeps the first two levels of the region, so '广东省/广州市/番禺区' excludes all of '广东省/广州市'.
    // Without a region the city is empty and nothing is excluded.
    const city = text(fields.region).split('/').slice(0, 2).join('/')
    return publicPage(
      foundJobs(
        publicJobs().filter((job) => job.type === 1 && !(city && liesIn(job.address, city))),
        fields.address === fields.region ? { ...fields, address: '' } : fields,
      ),
      fields,
    )
  },
  'api/zpqz/get_job_detail': ({ id }, { user }) => {
    const job = jobs.find(id)
    // The owner may open an ad in any state, gets its order number, and does not raise the view
    // count.
    const own = job !== undefined && job.uid === user?.id
    if (!job || (job.status !== 3 && !own)) return null
    if (!own) job.seeme_num++
    const favourite = favouriteOf(user, IndustryId.recruitment, job.id)
    return { ...shownJob(job), ...(own && { order_no: job.order_no }), is_collection: favourite ? 1 : 0, collection: favourite?.id }
  },
  'api/zpqz/contact_now': ({ job_id }, { who }) => who() && jobs.get(job_id).recruit_phone,
  'api/zpqz/is_sign_up': ({ job_id }, { user }) => (user && signUpOf(job_id, user) ? 1 : 0),
  'api/zpqz/signup_contact': ({ id }, { who }) => signUp(jobs.get(id), who()),

  'api/zpqz/get_store': (fields) => {
    const region = text(fields.position) || fields.address
    const rows = companies.rows.filter(({ status, company_address }) => status === 3 && liesIn(company_address, region))
    // The search runs on the stored companies before they become rows, because `companyRow`
    // renames `company_name` to `name`.
    return paged(
      search(rows, fields.keyword, ['company_name', 'company_type']).map(({ id }) => companyRow(id)),
      fields,
    )
  },
  'api/zpqz/get_store_detail': ({ store_id }) => {
    const company = companies.find(store_id)
    if (company?.status !== 3) return null
    // The list stops at 30 jobs, though `jobnum` from `companyRow` still counts every open one.
    const jobarr = openJobs(company.id)
      .slice(0, 30)
      .map((job) => ({ id: job.id, ...namesOfJob(job) }))
    return {
      ...companyRow(company.id),
      company_brief: company.company_brief,
      company_address: company.company_address.replaceAll('/', '') + company.address_detail,
      jobarr,
    }
  },

  'api/zpqz/uid_is_store': (_, { who }) => {
    const company = companyOf(who())
    return company ? shownCompany(company) : 0
  },
  'api/zpqz/add_store': (fields, { who }) => register(who(), { ...fields, store_id: undefined }).id,
  'api/zpqz/edit_store': (fields, { who }) => register(who(), fields).id,

  'api/zpqz/get_publishjob_config': ({ type }) => (number(type) === 1 ? displays : tops),
  'api/zpqz/user_add_job': (fields, { who }) => publish(fields, who()),
  'api/zpqz/user_edit_job': (fields, { who }) => {
    const job = ownJob(fields.job_id, who())
    if (job.status !== 2) refuse('只有被驳回的职位可以修改')
    // The ad is changed in place before `reviewAd` starts, so the review reads the new text; a
    // rejected ad goes from 2 to 1 and then to 3 or back to 2.
    reviewAd(Object.assign(job, adFields(fields), { reject: '' }))
  },
  'api/zpqz/user_get_job': (fields, { who }) => {
    // A user without a company matches no ad, as the store id is compared with undefined. Both
    // totals below cover the ads in every state, while the paged list holds only the status asked
    // for.
    const own = jobs.rows.filter(({ uid, store_id }) => uid === who().id && store_id === companyOf(who())?.id)
    const rows = own.filter(({ status }) => status === number(fields.status))
    return {
      hot_job: own.filter(({ status }) => status === 3).length,
      seeme_number: own.reduce((sum, { seeme_num }) => sum + seeme_num, 0),
      job: paged(
        rows.map((job) => ({ ...shownJob(job), user_payrecord: job.order_no ? { order_no: job.order_no } : null })),
        fields,
      ),
    }
  },
  'api/zpqz/user_set_status': ({ job_id, status }, { who }) => {
    const job = ownJob(job_id, who())
    // The single change an employer can make by hand is from 3 to 4; any other pair is refused.
    if (number(status) !== 4 || job.status !== 3) refuse('当前状态不能下架')
    job.status = 4
  },
  'api/zpqz/get_job_detail_share': ({ id }, { who }) => {
    const job = ownJob(id, who())
    return { ...shownJob(job), experience_id: job.experience, age_name: job.age_min ? `${job.age_min}-${text(job.age_max)}岁` : null }
  },
  'api/zpqz/user_show_signup': (fields, { who }) => {
    const { id } = ownJob(fields.job_id, who())
    const people = signUps.rows.filter(({ job_id }) => job_id === id).map(({ uid }) => ownResume(uid))
    // People who signed up without having a résumé are left out, so this list can be shorter than
    // the number of sign-ups.
    return paged(people.filter((resume) => resume !== undefined).map(shownResume), fields)
  },
})
