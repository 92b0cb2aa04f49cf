/*
 * Serves recruiters who manage job orders and candidates. Staff lists start from `inScope`, which
 * narrows the rows by user and requested scope, and then pass through status filters, search,
 * sorting and paging. Endpoints for a single record load it through `order.get` or `candidate.get`
 * with the caller, check further rights where a step demands them, and then change the stored row
 * in place. Steps that involve a colleague change the record first and send the message
 * afterwards. `kindOf` lets the same code serve both kinds of record.
 */
import { IndustryId } from '@/api/types'
import { ids, number, refuse, text, type Fields, type Handler } from '../endpoint'
import { underContract } from '../jobs/contracts'
import { foundJobs, jobRow, jobs, type Job } from '../jobs/jobs'
import * as office from '../jobs/office'
import { candidate, kindOf, order, orders, OrderStatus } from '../jobs/office'
import { foundResumes, ownResume, resumes, shownResume, type Resume } from '../jobs/resumes'
import { tell } from '../messages'
import { demandRight, endShare, handOver, inScope, keeperOf, mayWorkOn, remind, share, shareTree } from '../office'
import { demand, now, paged, search } from '../records'
import type { User } from '../users'
import { signUps } from './jobs'

/** The recruiters' office: job orders, candidates, and what brings them together. */

const line = IndustryId.recruitment

/**
 * Sorts by the first flag in the list that equals 1, so ascending creation time wins if several
 * are sent. Without a flag the given order stays; otherwise the result is a copy, which keeps the
 * stored rows in place.
 */
function sorted<Row extends { createtime: number; [field: string]: unknown }>(rows: Row[], fields: Fields): Row[] {
  const flag = ['createtime_asc', 'createtime_desc', 'followup_time_asc', 'followup_time_desc'].find((name) => number(fields[name]) === 1)
  if (!flag) return rows
  // Turns a flag into its field, for example "followup_time_desc" into "followup_time".
  const field = flag.replace(/_(asc|desc)$/, '')
  // With "desc" the difference is multiplied by -1: times 100 and 200 give -100, turned into 100,
  // so 200 comes first.
  return [...rows].sort((a, b) => (flag.endsWith('desc') ? -1 : 1) * (number(a[field]) - number(b[field])))
}

// Job orders

const states: Record<number, number[]> = { 4: [OrderStatus.draft], 5: [OrderStatus.invalid] }
/**
 * The requested status does two jobs: it is the scope for `inScope` and the key into `states`.
 * Drafts (4) are looked up in scope 1 and then narrowed to status draft, while 5 is passed on
 * unchanged and narrowed to invalid orders.
 */
function foundOrders(fields: Fields, user: User): Job[] {
  const scope = number(fields.status)
  const rows = inScope(orders(), scope === 4 ? 1 : scope, user, line)
    .filter(({ status }) => (states[scope] ?? [OrderStatus.public, OrderStatus.internal]).includes(status))
    .filter(({ type }) => !number(fields.type) || type === number(fields.type))
  return sorted(search(foundJobs(rows, fields), fields.keyword, ['title', 'recruit_name', 'recruit_company', 'address']), fields)
}

// Candidates

/** Whom the recruiter entered, who called about an own order, and whom the recruiter called. */
const undertaken: Record<number, (row: Resume, user: User) => boolean> = {
  1: ({ uid }, { id }) => uid === id,
  // Holds for job seekers' own resumes (type 1) whose owner signed up for an order that this
  // recruiter keeps. In `foundCandidates` such resumes appear in scope 3 only, so this choice
  // finds nothing in the other scopes.
  2: ({ type, uid }, { id }) => type === 1 && signUps.rows.some((row) => row.uid === uid && keeperOf(jobs.get(row.job_id)) === id),
  // `callers` is absent until the first call is recorded, hence the array check.
  3: ({ callers }, { id }) => Array.isArray(callers) && callers.includes(id),
}
/**
 * Scope 4 means invalid candidates. The stages that follow only narrow the rows, except that scope
 * 3 first adds resumes from the public market.
 */
function foundCandidates(fields: Fields, user: User): Resume[] {
  // A missing or zero type falls back to scope 1.
  const scope = number(fields.type) || 1
  const { is_open, my_undertake } = fields
  // Only type 2 rows, those entered by recruiters, are subject to `inScope`; scope 4 borrows the
  // reach of scope 3.
  const own = inScope(
    resumes.rows.filter(({ type }) => type === 2),
    scope === 4 ? 3 : scope,
    user,
    line,
  )
  // Scope 3 adds public job seekers' resumes. The next filter keeps `is_open` 2 in scope 4 and out
  // of every other scope. The `is_open` field then reads 1 as public and any other non-zero number
  // as 0, so it empties the list if combined with scope 4. An unknown `my_undertake` filters
  // nothing.
  const rows = (scope === 3 ? resumes.rows.filter((row) => own.includes(row) || (row.type === 1 && row.is_open === 1)) : own)
    .filter((row) => (scope === 4) === (row.is_open === 2))
    .filter((row) => !number(is_open) || row.is_open === (number(is_open) === 1 ? 1 : 0))
    .filter((row) => undertaken[number(my_undertake)]?.(row, user) ?? true)
    .filter((row) =>
      ['source_way', 'source_channel', 'more_items'].every((name) => !number(fields[name]) || number(row[name]) === number(fields[name])),
    )
  return sorted(foundResumes(rows, fields), fields)
}
const candidatePage: Handler = (fields, { who }) => {
  // Paging comes before the rows are shaped, so `candidateRow` runs only for the page that is
  // sent.
  const page = paged(foundCandidates(fields, who()), fields)
  return { ...page, data: page.data.map(office.candidateRow) }
}

/** A candidate whom the company keeps itself. */
function keptCandidate(id: unknown, caller: Parameters<Handler>[1]): Resume {
  // Loading the row checks nothing about its type, so job seekers' own resumes (type 1) are turned
  // away separately: their owners edit them.
  const resume = candidate.get(id, caller)
  return resume.type === 2 ? resume : refuse('这是求职者自己的简历，不能修改')
}
/**
 * Returns the stored row, which lets the caller go on to change its state.
 */
function editCandidate({ id, ...fields }: Fields, caller: Parameters<Handler>[1]): Resume {
  const resume = keptCandidate(id, caller)
  // `is_open` is put back last, so an edit can't change whether the candidate is valid, whatever
  // `candidateFields` yields.
  Object.assign(resume, office.candidateFields(fields, resume), { is_open: resume.is_open })
  return resume
}

export const endpoints = underContract({
  'api/zpqz/agent_get_job': (fields, { who }) => {
    const page = paged(foundOrders(fields, who()), fields)
    return { ...page, data: page.data.map(office.orderRow) }
  },
  'api/zpqz/agent_get_job_detail': ({ job_id }, caller) => office.orderDetail(order.get(job_id, caller), caller.who()),
  'api/zpqz/agent_add_job': (fields, { who }) => {
    // A draft may lack the company name but still needs a phone number.
    const draft = number(fields.draft) === 1
    demand(fields, { recruit_phone: '请输入手机号', ...(!draft && { recruit_company: '请输入公司名称' }) })
    office.newOrder(who(), office.orderFields(fields, draft), draft)
  },
  'api/zpqz/agent_edit_job': (fields, caller) => {
    const job = order.get(fields.job_id, caller)
    const draft = number(fields.draft) === 1
    Object.assign(job, office.orderFields(fields, draft))
    // Saving a draft as final publishes it and starts its display time. An order that is already
    // public keeps both status and time.
    if (job.status === OrderStatus.draft && !draft) Object.assign(job, { status: OrderStatus.public, w_show_time: now() })
  },
  'api/zpqz/agent_edit_job_effective': (fields, caller) => {
    const job = order.get(fields.job_id, caller)
    // Reviving is reserved for invalid orders, so this can't be used to turn a public order or a
    // draft into an internal one.
    if (job.status !== OrderStatus.invalid) refuse('该招聘信息不是无效信息')
    Object.assign(job, office.orderFields(fields, false), { status: OrderStatus.internal })
  },
  'api/zpqz/agent_set_status': ({ job_id, status, noavail_cause, noavail_notes }, caller) => {
    const job = order.get(job_id, caller)
    // Being able to load an order isn't enough to retire it; the right is demanded separately,
    // before any input is looked at.
    demandRight(job, caller.who(), line)
    // The only status that can be set here is invalid. The way back goes through the effective
    // edit, which ends at internal.
    if (number(status) !== OrderStatus.invalid) refuse('状态不正确')
    demand({ noavail_cause, noavail_notes }, { noavail_cause: '请选择原因', noavail_notes: '请填写备注' })
    Object.assign(job, { status: OrderStatus.invalid, noavail_cause, noavail_notes })
  },
  'api/zpqz/get_repeat_job': (fields, { who }) => {
    // An empty number is refused, since comparing with it could match orders that have no reserve
    // phone.
    const phone = text(fields.recruit_phone) || refuse('请输入手机号')
    // Looks in scope 3, and a match on either the main or the reserve phone counts as a repeat.
    return paged(
      inScope(orders(), 3, who(), line)
        .filter((job) => job.recruit_phone === phone || job.reserve_phone === phone)
        .map(office.orderRow),
      fields,
    )
  },
  'api/zpqz/get_recruit_message': ({ job_id }, caller) => {
    const job = order.get(job_id, caller)
    // The contact details are released only to someone who may work on the order; others can use
    // `add_visit` to ask its keeper.
    if (!mayWorkOn(job, caller.who(), line)) refuse('暂无查看该信息权限')
    return { recruit_name: job.recruit_name, recruit_company: job.recruit_company, recruit_phone: job.recruit_phone }
  },
  'api/zpqz/add_visit': ({ job_id, message }, caller) => {
    const job = order.get(job_id, caller)
    demand({ message }, { message: '请输入访问信息' })
    // Only sends the request to the keeper. It grants nothing and leaves the order unchanged.
    tell(keeperOf(job), {
      ...order.about(job),
      group: 'my',
      title: `申请查看招聘方信息：${text(message)}`,
      f_user_name: caller.who().nickname,
    })
  },
  /** Who signed up or called, by their resumes. */
  'api/zpqz/agent_show_contact': ({ job_id }, caller) => {
    const { id } = order.get(job_id, caller)
    // People without a resume of their own vanish here, because `flatMap` drops the empty array.
    // With three sign-ups and one person lacking a resume, two rows come back.
    const people = signUps.rows.filter((row) => row.job_id === id).flatMap(({ uid }) => ownResume(uid) ?? [])
    return { data: people.map(shownResume) }
  },
  'api/zpqz/add_remind': ({ job_id, content, remind_object, remind_time }, caller) =>
    remind(remind_time, remind_object, {
      ...order.about(order.get(job_id, caller)),
      group: 'my',
      title: text(content),
      f_user_name: caller.who().nickname,
    }),

  'api/zpqz/agent_get_resume': candidatePage,
  'api/zpqz/follow_matching_customer': candidatePage,
  'api/zpqz/get_my_customer': candidatePage,
  'api/zpqz/share_list': candidatePage,
  'api/zpqz/agent_get_resume_detail': ({ resume_id }, caller) => office.candidateDetail(candidate.get(resume_id, caller), caller.who()),
  'api/zpqz/agent_add_resume': (fields, { who }) => {
    // The fixed values follow the spread, so the input can't choose the owner, type or creation
    // time.
    resumes.add({ ...office.candidateFields(fields), is_open: 1, uid: who().id, type: 2, createtime: now() })
  },
  'api/zpqz/agent_edit_resume': (fields, caller) => void editCandidate(fields, caller),
  'api/zpqz/agent_edit_resume_effective': (fields, caller) => {
    // The state is checked before the edit, because `editCandidate` would otherwise already have
    // changed the row when the refusal comes.
    if (keptCandidate(fields.id, caller).is_open !== 2) refuse('该人才不是无效人才')
    // A revived candidate returns as 0, not as the public value 1 that a new one gets.
    editCandidate(fields, caller).is_open = 0
  },
  'api/zpqz/agent_set_resume_status': ({ resume_id, noavail_cause, noavail_notes }, caller) => {
    const resume = keptCandidate(resume_id, caller)
    demandRight(resume, caller.who(), line)
    demand({ noavail_cause, noavail_notes }, { noavail_cause: '请选择原因', noavail_notes: '请填写备注' })
    // Value 2 marks the candidate invalid, which moves it to scope 4 and opens the way for the
    // effective edit.
    Object.assign(resume, { is_open: 2, noavail_cause, noavail_notes })
  },
  'api/zpqz/get_repeat_resum': (fields, { who }) => {
    const phone = text(fields.phone) || refuse('请输入手机号')
    // Compares with candidates entered by recruiters only, so a job seeker's own resume with the
    // same phone isn't reported as a repeat.
    const known = inScope(
      resumes.rows.filter(({ type }) => type === 2),
      3,
      who(),
      line,
    )
    return paged(known.filter((row) => row.phone === phone || row.reserve_phone === phone).map(office.candidateRow), fields)
  },
  'api/zpqz/get_resume_notes': ({ resume_id }, caller) => candidate.get(resume_id, caller).note ?? null,
  'api/zpqz/add_resume_notes': ({ resume_id, notes, images }, caller) => {
    const resume = candidate.get(resume_id, caller)
    // One note per resume: a new one replaces the last, whoever wrote it, and carries the resume's
    // id as its own.
    resume.note = { id: resume.id, notes: text(notes), images: text(images), broker_name: caller.who().nickname, notestime: now() }
  },
  'api/zpqz/agent_now_contact': ({ resume_id }, caller) => {
    const resume = candidate.get(resume_id, caller)
    // Paid numbers belong to the market, where `show_phone` counts views. This stops a recruiter
    // from reading them here without using one up.
    if (resume.type === 1) refuse('求职者自己的简历，请在人才市场查看电话')
    demandRight(resume, caller.who(), line)
    return resume.phone
  },
  'api/zpqz/agent_call_resume': ({ resume_id }, caller) => {
    const resume = candidate.get(resume_id, caller)
    resume.callers = [caller.who().id, ...((resume.callers as number[] | undefined) ?? [])]
  },

  'api/zpqz/add_followup': (fields, caller) => {
    demand(fields, { content: '请输入结果说明' })
    // The id is taken from the order that was found, after the spread, so the follow-up lands on
    // the record the caller could load.
    office.followUp(caller.who(), { ...fields, job_id: order.get(fields.job_id, caller).id })
  },
  'api/zpqz/add_followup_resume': (fields, caller) => {
    demand(fields, { content: '请输入结果说明' })
    office.followUp(caller.who(), { ...fields, resume_id: candidate.get(fields.resume_id, caller).id })
  },
  'api/zpqz/get_followup_list': (fields, caller) => paged(office.followUpsOf('job', order.get(fields.job_id, caller).id), fields),
  'api/zpqz/get_followup_list_resume': (fields, caller) =>
    paged(office.followUpsOf('resume', candidate.get(fields.resume_id, caller).id), fields),

  // Colleagues: type 2 speaks of a job order, 1 of a candidate

  'api/zpqz/get_yes_no_company_zpqz': (fields, caller) =>
    shareTree(kindOf(fields.type).get(fields.job_resume_id, caller), fields, caller.who(), line),
  'api/zpqz/shift_job_resume': ({ type, job_resume_id, receive_id }, caller) => {
    const { kind, get, about } = kindOf(type)
    const record = get(job_resume_id, caller)
    // Handing over comes first and yields the receiver, so a refusal there sends no message.
    const next = handOver(record, receive_id, caller.who(), line)
    tell(next.id, {
      ...about(record),
      group: 'my',
      title: kind === 'job' ? '转移了一条招聘信息给您' : '转移了一位人才给您',
      f_user_name: caller.who().nickname,
    })
  },
  'api/zpqz/storeshare_job_resume': ({ type, job_resume_id, receive_id }, caller) => {
    const { kind, get, about } = kindOf(type)
    const record = get(job_resume_id, caller)
    // `share` returns the users to notify, and each of them gets a separate message.
    for (const uid of share(record, receive_id, caller.who(), line))
      tell(uid, {
        ...about(record),
        group: 'team',
        title: kind === 'job' ? '共享了一条招聘信息' : '共享了一位人才',
        f_user_name: caller.who().nickname,
      })
  },
  'api/zpqz/cancel_storeshare_job_resume': ({ type, job_resume_id, receive_id }, caller) => {
    endShare(kindOf(type).get(job_resume_id, caller), receive_id, caller.who(), line)
  },

  // Letters and their pickers

  'api/zpqz/get_admin_store_config': (_, { who }) => who() && office.chargingStandard,
  'api/zpqz/add_jobconfirm': (fields, caller) => office.signLetter(1, fields, caller),
  'api/zpqz/add_jobconfirm_resume': (fields, caller) => office.signLetter(2, fields, caller),
  'api/zpqz/get_my_recruit': (_, { who }) => ({
    data: foundOrders({ status: 1 }, who()).map(({ id, recruit_name, recruit_phone }) => ({ id, recruit_name, recruit_phone })),
  }),

  // Sharing with people outside

  'api/zpqz/rightoff_share': ({ id_arr, job_id, message }, caller) => {
    demand({ id_arr, message }, { id_arr: '请选择人员', message: '请输入留言' })
    // Writes one follow-up for each pair: two people and three orders give six. Without any order
    // ids the inner loop doesn't run and nothing is recorded.
    for (const resume_id of ids(id_arr))
      for (const job of ids(job_id))
        office.followUp(caller.who(), { job_id: order.get(job, caller).id, resume_id, content: `推送职位：${text(message)}` })
  },
  'api/zpqz/get_job_wx': ({ job_ids }) => ({
    data: office
      .chosen(jobs.rows, job_ids)
      .filter(({ status }) => status === OrderStatus.public)
      .map((job) => ({ ...jobRow(job), status: job.status, createtime: job.createtime, w_show_time: job.w_show_time ?? job.createtime })),
  }),
  'api/zpqz/get_resume_wx': ({ job_ids }) => ({
    data: office
      .chosen(resumes.rows, job_ids)
      .filter(({ is_open }) => is_open === 1)
      .map(office.candidateRow),
  }),
})
