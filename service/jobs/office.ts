/*
 * Serves the agency's recruiters: it finds the orders and candidates that a caller may open, shows
 * them with their office details, reads the forms about them and signs letters between the two.
 * order and candidate are two forms of one Kind, whose get refuses a record that is out of the
 * caller's reach. Follow-ups have their own table and stamp the records they name. The loops near
 * the end run once at load and change the sample rows of jobs and resumes in place, so they rely
 * on the constants above them.
 */
import { IndustryId } from '@/api/types'
import { ids, number, refuse, text, type Caller, type Fields } from '../endpoint'
import { writeLetter } from '../letters'
import type { News } from '../messages'
import { inScope, keeperOf, mayWorkOn, remind, type OfficeRecord } from '../office'
import { picture } from '../pictures'
import { days, demand, now, Table } from '../records'
import { users, type User } from '../users'
import { agency, publisherName } from './companies'
import { jobName } from './dictionaries'
import { aboutJob, jobs, namesOfJob, shownJob, type Job } from './jobs'
import { aboutResume, resumeFields, resumes, shownResume, type Resume } from './resumes'

/** An agency's job orders and candidates, as its recruiters work on them. */

const line = IndustryId.recruitment

/** 3 is shown to everybody, 4 to the office only. */
export const OrderStatus = { public: 3, internal: 4, draft: 5, invalid: 6 } as const
/**
 * Filters anew at each call but hands out the table's own objects, so a change to one of them
 * lasts.
 */
export const orders = (): Job[] => jobs.rows.filter(({ store_id }) => store_id === agency.id)

// History

interface FollowUp {
  id: number
  /** A recommendation names both. */
  job_id: number | ''
  resume_id: number | ''
  follow_mode: unknown
  follow_result: unknown
  content: string
  notes: string
  images: string
  /**
   * The nickname as it was at the time of writing; a later change of name does not reach it.
   */
  broker_name: string
  createtime: number
}
export const followUps = new Table<FollowUp>()

/**
 * An id that finds no record is stored as ''. A recommendation finds both records, so both get the
 * new followup_time and the entry turns up in the history of each. The sample data passes its own
 * createtime to date entries back.
 */
export function followUp(user: User, said: Fields, createtime = now()): void {
  const { follow_mode, follow_result } = said
  const [job, resume] = [jobs.find(said.job_id), resumes.find(said.resume_id)]
  for (const record of [job, resume]) if (record) record.followup_time = createtime
  followUps.add({
    job_id: job?.id ?? '',
    resume_id: resume?.id ?? '',
    follow_mode,
    follow_result,
    content: text(said.content),
    notes: text(said.notes),
    images: text(said.images),
    broker_name: user.nickname,
    createtime,
  })
}

/** The follow-ups of a job order or a candidate, latest first; each names the other one. */
export function followUpsOf(kind: 'job' | 'resume', id: number) {
  const ofJob = kind === 'job'
  // The comparison is strict, so id has to be a number. The filter makes a new array, and the sort
  // therefore leaves the table's order alone.
  return followUps.rows
    .filter((row) => (ofJob ? row.job_id : row.resume_id) === id)
    .sort((a, b) => b.createtime - a.createtime)
    .map((row) => {
      const [title, name] = [jobs.find(row.job_id)?.title ?? '', resumes.find(row.resume_id)?.name ?? '']
      // follow_object_name is the record whose history is read and customer_name the other side:
      // an order gets its title and then the candidate's name, a candidate the reverse.
      const names = { follow_object_name: ofJob ? title : name, customer_name: ofJob ? name : title }
      return { ...row, ...names, follow_mode_name: jobName(12, row.follow_mode), follow_result_name: jobName(13, row.follow_result) }
    })
}

// Both kinds of records

interface Kind<Row extends OfficeRecord> {
  kind: 'job' | 'resume'
  get(id: unknown, caller: Caller): Row
  about(row: Row): Pick<News, 'information_type' | 'information_id' | 'datas'>
}

/** An order of the caller's company; a draft is its writer's own. */
export const order: Kind<Job> = {
  kind: 'job',
  // An unknown id, an order outside the caller's scope and somebody else's draft all end in the
  // same refusal, so the answer does not tell them apart.
  get(id, { who }) {
    const job = orders().find((one) => one.id === number(id))
    // inScope works on lists, so the order goes in as a list of one; if it is filtered out, [0]
    // gives undefined.
    const known = job && inScope([job], 3, who(), line)[0]
    return known && (known.status !== OrderStatus.draft || keeperOf(known) === who().id) ? known : refuse('找不到记录')
  },
  about: aboutJob,
}
/** Candidates of the caller's company, and the seekers who show themselves to everybody. */
const inPool = (row: Resume): boolean => row.type === 2 || row.is_open === 1
export const candidate: Kind<Resume> = {
  kind: 'resume',
  get(id, { who }) {
    const resume = resumes.find(id)
    // A seeker's own resume passes by being open and needs no scope. A recruiter's candidate needs
    // the scope whatever its is_open says, so one marked invalid with 2 can still be opened by its
    // office, while a seeker's resume with 0 is refused.
    const known = resume && inPool(resume) && (resume.type === 1 || inScope([resume], 3, who(), line).length > 0)
    return known ? resume : refuse('没有找到记录')
  },
  about: aboutResume,
}
/**
 * 2 is the information_type that aboutJob gives. Every other value, such as the 14 of aboutResume
 * or a missing one, means a candidate.
 */
export const kindOf = (type: unknown): Kind<OfficeRecord> => (number(type) === 2 ? order : candidate) as Kind<OfficeRecord>

/** What the office says of a record besides its facts. */
const inside = (row: Fields) => ({
  notes: row.notes ?? null,
  source_way: row.source_way ?? null,
  source_channel: row.source_channel ?? null,
  more_items: row.more_items ?? null,
  source_way_name: jobName(19, row.source_way),
  source_channel_name: jobName(20, row.source_channel),
  more_items_name: jobName(21, row.more_items),
  noavail_cause_text: jobName(22, row.noavail_cause),
  noavail_notes: text(row.noavail_notes),
})

// Job orders

export const orderRow = (job: Job) => ({
  ...shownJob(job),
  recruit_name: job.recruit_name,
  status_name: job.status === OrderStatus.public ? '外网' : '内网',
  w_show_time: job.w_show_time ?? job.createtime,
})

/** Only those who work on an order learn whom it is for. */
export function orderDetail(job: Job, user: User) {
  const { jobtype_name, ...names } = namesOfJob(job)
  // For each of these the plain key turns into the name and the id moves to a key with "_id": a
  // salary of 203 becomes salary "5000-8000元" and salary_id 203.
  const choices = ['education', 'salary', 'sex', 'experience', 'jobtime'] as const
  const { recruit_company, recruit_phone, reserve_phone = '' } = job
  // The order of the spreads matters: orderRow brings the ids and lacks the office's fields, and
  // the later entries replace the former and add the latter. Whoever may not work on the order
  // gets the contact keys as null, not left out. followup is a list with the latest entry, or an
  // empty one.
  return {
    ...orderRow(job),
    ...Object.fromEntries(
      choices.flatMap((name) => [
        [name, names[`${name}_name`]],
        [`${name}_id`, job[name]],
      ]),
    ),
    ...inside(job),
    jobtype_id: jobtype_name,
    jobtype_id_id: job.jobtype_id,
    images: text(job.images),
    uid: job.uid,
    ...(mayWorkOn(job, user, line)
      ? { recruit_company, recruit_phone, reserve_phone }
      : { recruit_company: null, recruit_phone: null, reserve_phone: null }),
    followup: followUpsOf('job', job.id).slice(0, 1),
  }
}

/**
 * The fields that a form may set. Others, such as status, uid or weigh, are dropped without an
 * error.
 */
const said =
  `type title recruit_name recruit_company recruit_phone reserve_phone jobtype_id job_info education salary sex experience age_min age_max
  jobnature jobtime job_time_a job_time_b job_start_time job_end_time address number endtime notes source_way source_channel more_items images`.split(
    /\s+/,
  )
/**
 * Forms may send these ids as text, while lookups such as the one in orders and ofType compare
 * numbers.
 */
const numbers = 'type jobtype_id education salary sex experience jobtime'.split(' ')

/** What a form says of an order. Drafts need less. */
export function orderFields(fields: Fields, draft: boolean): Partial<Job> {
  demand(fields, { title: '请输入标题', recruit_name: '请输入姓名' })
  if (!draft)
    demand(fields, {
      jobtype_id: '请选择职位',
      job_info: '请输入职位详情',
      job_start_time: '请选择工作开始时间',
      address: '请选择工作地址',
    })
  // A field that is not sent stays out of the result, so spreading it over a stored order keeps
  // the old value. An empty text is kept and clears the field.
  const given = said
    .filter((name) => fields[name] !== undefined)
    .map((name) => [name, numbers.includes(name) ? number(fields[name]) : fields[name]])
  return Object.fromEntries(given) as Partial<Job>
}

/**
 * Later spreads win: first every form field as '', then what was given, then the values that the
 * form has no say in. Without the blanks, fields left out of a draft would be undefined.
 */
export const newOrder = (user: User, fields: Partial<Job>, draft: boolean): Job =>
  jobs.add({
    ...(Object.fromEntries(said.map((name) => [name, ''])) as unknown as Job),
    ...fields,
    uid: user.id,
    store_id: agency.id,
    status: draft ? OrderStatus.draft : OrderStatus.public,
    reject: '',
    select_label: 0,
    weigh: 0,
    seeme_num: 0,
    createtime: now(),
    w_show_time: now(),
  })

// Candidates

const broker = (row: Resume) => (row.type === 2 ? publisherName(keeperOf(row), agency) : '')
/**
 * A seeker's own resume has no broker, so both names are '' there. 0 and 2 in is_open both read as
 * "不公开".
 */
export const candidateRow = (row: Resume) => ({
  ...shownResume(row),
  followup_time: row.followup_time,
  broker_name: broker(row),
  uid_name: broker(row),
  /** The flag comes as text. */
  is_open: String(row.is_open),
  is_open_name: row.is_open === 1 ? '公开' : '不公开',
})

export function candidateDetail(row: Resume, user: User) {
  // The number goes only to those who may work on a recruiter's candidate; for a seeker's own
  // resume it is null for everybody.
  const { phone, reserve_phone = '' } = row
  return {
    ...candidateRow(row),
    ...inside(row),
    images: row.images,
    uid: row.uid,
    ...(row.type === 2 && mayWorkOn(row, user, line) ? { phone, reserve_phone } : { phone: null, reserve_phone: null }),
    followup: followUpsOf('resume', row.id).slice(0, 1),
  }
}

/**
 * resumeFields does not pass these on, so candidateFields adds them itself.
 */
const insideFields = 'reserve_phone notes source_way source_channel more_items'.split(' ')
export function candidateFields(fields: Fields, known?: Resume) {
  // For an edit, the form is laid over the known record before the checks, so a phone that is not
  // sent again still counts. null and undefined keep the old value; '' replaces it and then fails
  // the demand if the field is required.
  const stored = {
    ...known,
    ...Object.fromEntries(Object.entries(fields).filter(([, value]) => value !== undefined && value !== null)),
  } as Fields
  demand(stored, { name: '请输入人才姓名', phone: '请输入人才电话', job: '请选择求职意向' })
  if (!/^1[3-9]\d{9}$/.test(text(stored.phone))) refuse('人才电话格式不正确')
  // ageOne, when sent, goes before age. resumeFields blanks whatever it is not given, which is why
  // it gets the merged record and not the form alone.
  return {
    ...resumeFields({ ...stored, age: fields.ageOne ?? stored.age }),
    ...Object.fromEntries(insideFields.map((name) => [name, stored[name] ?? ''])),
  }
}

// Letters

export const chargingStandard = {
  id: 1,
  text: '<p><b>收费标准</b></p><p>求职方入职满七天后，招聘方按首月工资的 20% 支付服务费；求职方不收取任何费用。</p><p><b>声明</b></p><p>双方确认以上信息真实有效，签名后生效。</p>',
}

/** What the list of letters shows of one. Both records stand in it as they are at the signing. */
export const letterFacts = (job: Job, resume: Resume, { staff_id, entrust_id }: Fields) => ({
  job_id: job.id,
  resume_id: resume.id,
  info_job: { ...job, ...shownJob(job) },
  info_resume: { ...resume },
  info_staff_id: { nickname: users.find(staff_id)?.nickname },
  entrust_id_name: jobName(14, entrust_id),
  admin_storeconfig_id_name: chargingStandard.text,
})

/** A work confirmation between a candidate and a job order, written for one of them: 1 the order, 2 the candidate. */
export function signLetter(type: 1 | 2, fields: Fields, caller: Caller): void {
  demand(fields, {
    date_time: '请选择日期',
    entrust_id: '请选择委托事项',
    customer_resume_job_id: type === 1 ? '请选择求职方' : '请选择招聘方',
    salary: '请填写工资',
    staff_id: '请选择工作人员',
    autograph_images: '请上传签名',
  })
  const user = caller.who()
  const other = fields.customer_resume_job_id
  // customer_resume_job_id holds the other side: with type 1 it is the candidate and job_id the
  // order, with type 2 it is the order and resume_id the candidate. Both gets can refuse, so they
  // come before anything is written.
  const job = order.get(type === 1 ? fields.job_id : other, caller)
  const resume = candidate.get(type === 1 ? other : fields.resume_id, caller)
  writeLetter(
    line,
    user,
    { ...fields, type },
    { ...letterFacts(job, resume, fields), info_record: { nickname: user.nickname }, is_remind: text(fields.content) ? 1 : 0 },
  )
  // The same test sets is_remind above; change both together, or a letter would announce a
  // reminder that does not exist.
  if (text(fields.content))
    remind(fields.remind_time, fields.remind_object, {
      ...aboutJob(job),
      group: 'my',
      title: text(fields.content),
      f_user_name: user.nickname,
    })
}

// What the office holds at the start

const recruiters = users.rows
  .filter(({ memberships }) => memberships.length > 0)
  .map(({ id }) => id)
  .reverse()
/** The agency's candidates. */
export const pool = resumes.rows.filter(({ type }) => type === 2)

// at counts the agency's orders, not their ids. The status lines may hit the same order, and the
// last one wins: 40 is made internal by 40 % 7 = 5 and then a draft by 40 % 11 = 7.
for (const [at, job] of orders().entries()) {
  // The divisors are the lengths of lists 19, 20 and 21. A larger one would give ids without a
  // name.
  Object.assign(job, {
    source_way: 1901 + (at % 4),
    source_channel: 2001 + (at % 4),
    more_items: 2101 + (at % 5),
    w_show_time: job.createtime,
  })
  if (at % 5 === 1)
    Object.assign(job, { notes: '老板要求尽快到岗，面试前先电话确认。', images: [picture('work', at), picture('work', at + 1)].join(',') })
  // Up to three recruiters other than the one who entered the order.
  if (at % 5 === 3) job.shared = recruiters.filter((id) => id !== job.uid).slice(0, 3)
  if (at % 7 === 5) job.status = OrderStatus.internal
  if (at % 11 === 7) job.status = OrderStatus.draft
  if (at % 11 === 9) Object.assign(job, { status: OrderStatus.invalid, noavail_cause: 2201, noavail_notes: '已经招到合适的人' })
  const user = users.find(keeperOf(job))
  // Remainder 0 is a recommendation with a candidate from the pool, 1 and 2 are follow-ups of the
  // order alone, and 3 and 4 get none. Order 10 recommends pool[10 % length] with mode 1203 and
  // result 1303, dated 11 days back.
  if (user && at % 5 < 3)
    followUp(
      user,
      {
        job_id: job.id,
        resume_id: at % 5 ? '' : pool[at % pool.length]!.id,
        follow_mode: 1201 + (at % 4),
        follow_result: 1301 + (at % 4),
        content: at % 5 ? '招聘方这周有空面试' : '推荐了一位合适的人选，招聘方愿意见面',
      },
      now() - days(at + 1),
    )
}
for (const [at, row] of pool.entries()) {
  Object.assign(row, { source_way: 1901 + (at % 4), source_channel: 2001 + (at % 4), notes: at % 3 ? '' : '希望离家近一点' })
  if (at % 5 === 3) row.shared = recruiters.filter((id) => id !== row.uid).slice(0, 3)

  // The candidate stays in the pool, since inPool lets type 2 through without a look at is_open.
  if (at % 9 === 6) Object.assign(row, { is_open: 2, noavail_cause: 2202, noavail_notes: '已入职其他公司' })
}

/** Ids of a batch share, in the order in which they were chosen. */
export const chosen = <Row extends { id: number }>(rows: Row[], wanted: unknown): Row[] =>
  ids(wanted).flatMap((id) => rows.find((row) => row.id === id) ?? [])
