/*
 * Holds, for each recruitment path, the field names that a request may bring and a reply promises,
 * and wraps the handlers with them. Short lists of names are joined into longer ones, so one edit
 * near the top reaches several endpoints, at times both requests and replies. The terms are plain
 * text: names parted by white space, a question mark after one that may be absent, braces around
 * the names of nested rows. underContract looks up each handler's terms by path and passes both to
 * contract.
 */
import { contract, pageOf } from '../contract'
import type { Handler, Handlers } from '../endpoint'

/** What the recruitment endpoints read of a request and promise in their replies. */

const publisher = 'company_images company_name company_type publisher_name ctd_id'
/**
 * The base of the short rows for people, from sign-ups to shared resumes. It has no phone, so a
 * name added here shows up in all those lists.
 */
const person = 'id images name age education_name jobex'
/**
 * The row in the agents' candidate lists; agent_get_resume adds more to it.
 */
const shortCandidate = `${person} sex job_name`
/**
 * Has no id of its own: get_store puts one in front, while get_store_detail does without.
 */
const companyRow = 'name company_images ctd_name company_type jobname jobnum'
/**
 * The same fourteen names that register in companies.ts copies, so the two lists have to change
 * together. They serve add_store and edit_store as input and uid_is_store as reply. Only
 * edit_store reads store_id as well; without it, register refuses a user who already has a
 * company.
 */
const company = `show_name show_phone fr_name phone company_name ctd_id company_type company_brief company_address address_detail
  company_images sz_images sf_images images`
/**
 * Shared by the three public job lists and get_job_wx, which adds status and times.
 */
const jobRow = 'id title address company_images company_name store_type select_label weigh jobtype_id salary education experience'
/**
 * Leaves out the id of the other side: a job's detail adds resume_id, a resume's adds job_id.
 */
const followUp = 'id follow_object_name createtime content customer_name notes broker_name images'
/**
 * For the two history lists, which give the choices with their names; the details keep to the
 * shorter list above.
 */
const followUpRow = `${followUp} follow_mode follow_mode_name follow_result follow_result_name`
/**
 * Promised by agent_get_job_detail and agent_get_resume_detail, but not by get_job_detail or
 * get_resume_detail, so office notes belong here and not in the lists those share. The cause comes
 * back as noavail_cause_text, though requests send it as noavail_cause.
 */
const inside = `notes source_way source_channel more_items source_way_name source_channel_name more_items_name
  noavail_cause_text noavail_notes createtime`

/**
 * Used in both directions: the forms of employers and agents send these names, and the job details
 * return them. A name added here widens all of them.
 */
const ad = `type title jobtype_id job_info education salary sex experience age_min age_max jobtime job_start_time job_end_time
  address number endtime`
/**
 * An agent's job has the advertisement plus the recruiter and the office's own remarks. Both edits
 * read job_id, status, age and is_draft besides; is_draft is a separate name from draft in this
 * list.
 */
const order = `${ad} recruit_name recruit_company recruit_phone reserve_phone jobnature job_time_a job_time_b notes source_way
  source_channel more_items images draft`
/**
 * Kept apart from the list below because get_resume_detail promises these without phone or
 * birthday. Moving phone up here would put it into that reply.
 */
const resumeTexts = 'name sex height weight from_where address jobex job_time_a job_time_b jobundergo eduundergo describe images'
/**
 * Adds the contact data and the choices by id. Owners and agents send it, and get_my_resume and
 * agent_get_resume_detail return it.
 */
const resume = `${resumeTexts} birthday phone education matrimony jobwanted salary jobnature jobtime job`
/**
 * One name for each of the seven choices in resume, from education to job. They stand in replies
 * only; a new choice needs its entry here as well.
 */
const resumeNames = 'education_name matrimony_name jobwanted_name salary_name jobnature_name jobtime_name job_name'
/**
 * What agents send. The four names added to resume return to them through the inside list. The age
 * travels separately, as ageOne when adding and as age when editing.
 */
const candidate = `${resume} notes source_way source_channel more_items`

/**
 * Contains page and keyword already, so the job lists add only what is special to them, such as
 * region for get_job_w.
 */
const jobFilters = 'page keyword type address jobtype_id salary education experience sex jobnature jobtime age_min age_max'
/**
 * Unlike the job filters it has no keyword: get_resume and agent_get_resume name it themselves,
 * and share_list goes without.
 */
const resumeFilters = 'page from_where address job jobtime age_min age_max education sex jobex jobnature salary matrimony jobwanted'
/**
 * Each order has a field of its own, with the direction in its name. Only the agents' lists of
 * jobs and resumes read them.
 */
const sorts = 'createtime_asc createtime_desc followup_time_asc followup_time_desc'

/**
 * One object for both endpoints: either may be sent a job and a resume together, and neither
 * declares a reply.
 */
const newFollowUp = { reads: 'job_id resume_id follow_mode follow_result content notes images' }
/**
 * Shared by handing over, sharing and ending a share, so a field added for one is read by all
 * three.
 */
const handOver = { reads: 'type job_resume_id receive_id' }
/**
 * The part common to both confirmations; each puts its own record id and customer id in front.
 */
const letter = `customer_resume_job_id date_time entrust_id admin_storeconfig_id salary staff_id autograph_images autograph_images_a
  images notes content remind_object remind_time`

/**
 * Entries without gives, such as contact_now, declare no reply fields, and an empty reads means
 * that the request brings none. pageOf takes the names of one row and yields text again, which is
 * why user_get_job can set it inside the braces of job. Two endpoints may share one entry object.
 */
const terms: { [Path in keyof Handlers]: Parameters<typeof contract>[0] } = {
  'api/zpqz/get_configtype': { reads: 'type_id', gives: 'id name' },
  'api/zpqz/get_jobtype': { reads: 'pid', gives: 'id pid name' },
  /** A page of articles, or one article. */
  'api/zpqz/get_news': {
    reads: 'page id',
    gives: 'total? current_page? last_page? data? { id title createtime read_num images } title? createtime? read_num? content?',
  },

  // Seekers
  'api/zpqz/get_recommend_list': { reads: 'page keyword type region', gives: pageOf(jobRow) },
  'api/zpqz/get_job': { reads: `${jobFilters} age`, gives: pageOf(jobRow) },
  'api/zpqz/get_job_w': { reads: `${jobFilters} region`, gives: pageOf(jobRow) },
  'api/zpqz/get_job_detail': {
    reads: 'id',
    gives: `id ${ad} ${publisher} status job_time_a job_time_b publisher store_id store_type is_collection collection? order_no?
      jobtype_id_name education_name experience_name salary_name sex_name jobnature_name jobtime_name`,
  },
  'api/zpqz/contact_now': { reads: 'job_id' },
  'api/zpqz/is_sign_up': { reads: 'job_id' },
  'api/zpqz/signup_contact': { reads: 'publisher id store_id type store_type' },
  'api/zpqz/get_store': { reads: 'page keyword position address', gives: pageOf(`id ${companyRow}`) },
  'api/zpqz/get_store_detail': {
    reads: 'store_id store_type',
    gives: `${companyRow} company_brief company_address jobarr { id jobtype_name salary_name experience_name education_name }`,
  },

  // Resumes
  'api/zpqz/get_my_resume': { reads: 'uid', gives: `id uid age is_open ${resume} ${resumeNames}` },
  'api/zpqz/add_resume': { reads: `age is_open ${resume}` },
  'api/zpqz/edit_resume': { reads: `id age is_open ${resume}` },
  'api/zpqz/get_resume': {
    reads: `keyword ${resumeFilters}`,
    gives: pageOf(`${person} sex address jobname salary_name type company_name`),
  },
  'api/zpqz/get_resume_detail': { reads: 'resume_id', gives: `age ${resumeTexts} ${resumeNames}` },
  'api/zpqz/get_showphone_config': { reads: '', gives: 'id number money' },
  'api/zpqz/get_showphone_number': { reads: '' },
  'api/zpqz/show_phone': { reads: 'resume_id' },
  'api/zpqz/show_phone_addOrd': { reads: 'shou_buy_id resume_id', gives: 'is_pay add? order_no pay_money' },

  // Employers
  'api/zpqz/uid_is_store': { reads: '', gives: `id status reject createtime ctd_name ${company}` },
  'api/zpqz/add_store': { reads: company },
  'api/zpqz/edit_store': { reads: `store_id ${company}` },
  'api/zpqz/get_publishjob_config': { reads: 'type', gives: 'id day money' },
  'api/zpqz/user_add_job': { reads: `${ad} show_buy_id top_buy_id`, gives: 'is_pay add order_no? pay_money?' },
  'api/zpqz/user_edit_job': { reads: `job_id ${ad} show_buy_id top_buy_id` },
  'api/zpqz/user_get_job': {
    reads: 'page status',
    gives: `hot_job seeme_number job {
      ${pageOf('id title salary_name jobtype_name status address education_name experience_name seeme_num reject user_payrecord { order_no }')}
    }`,
  },
  'api/zpqz/user_set_status': { reads: 'job_id status' },
  'api/zpqz/get_job_detail_share': {
    reads: 'id',
    gives: `type title address job_info job_start_time job_end_time createtime store_id store_type ${publisher} experience_id
      jobtype_id_name experience_name education_name salary_name sex_name age_name jobtime_name`,
  },
  'api/zpqz/user_show_signup': { reads: 'job_id', gives: pageOf(person) },

  // Job orders
  'api/zpqz/agent_get_job': {
    reads: `status ${jobFilters} ${sorts}`,
    gives: pageOf(`id title type jobtype_name company_images company_name select_label weigh status status_name salary salary_name sex
      education_name experience_name job_start_time address publisher_name recruit_name createtime`),
  },
  'api/zpqz/agent_get_job_detail': {
    reads: 'job_id',
    gives: `id code status ${ad} ${publisher} ${inside} recruit_name recruit_company recruit_phone reserve_phone jobnature jobnature_name
      job_time_a job_time_b images jobtype_id_id education_id salary_id sex_id experience_id jobtime_id age_id
      followup { ${followUp} resume_id }`,
  },
  'api/zpqz/agent_add_job': { reads: order },
  'api/zpqz/agent_edit_job': { reads: `job_id status age is_draft ${order}` },
  'api/zpqz/agent_edit_job_effective': { reads: `job_id status age is_draft ${order}` },
  'api/zpqz/agent_set_status': { reads: 'job_id status noavail_cause noavail_notes' },
  'api/zpqz/get_repeat_job': {
    reads: 'recruit_phone pagenum',
    gives: pageOf('company_images jobtype_name education_name publisher_name createtime salary_name'),
  },
  'api/zpqz/get_recruit_message': { reads: 'job_id', gives: 'recruit_name recruit_company recruit_phone' },
  'api/zpqz/add_visit': { reads: 'job_id message' },
  'api/zpqz/agent_show_contact': { reads: 'job_id', gives: `data { ${person} }` },
  'api/zpqz/add_remind': { reads: 'job_id content remind_object remind_time' },

  // Candidates
  'api/zpqz/agent_get_resume': {
    reads: `type keyword ${resumeFilters} ${sorts} source_way source_channel more_items is_open my_undertake`,
    gives: pageOf(`${shortCandidate} is_open salary_name jobtime_name type followup_time w_show_time createtime`),
  },
  'api/zpqz/follow_matching_customer': { reads: 'page keyword type', gives: pageOf(shortCandidate) },
  'api/zpqz/get_my_customer': { reads: 'page keyword type', gives: pageOf(shortCandidate) },
  'api/zpqz/share_list': { reads: `job_id type ${resumeFilters}`, gives: pageOf(shortCandidate) },
  'api/zpqz/agent_get_resume_detail': {
    reads: 'resume_id',
    gives: `id uid type age is_open reserve_phone broker_name ${resume} ${resumeNames} ${inside} followup { ${followUp} job_id }`,
  },
  'api/zpqz/agent_add_resume': { reads: `ageOne is_open ${candidate}` },
  'api/zpqz/agent_edit_resume': { reads: `id age reserve_phone ${candidate}` },
  'api/zpqz/agent_edit_resume_effective': { reads: `id age reserve_phone ${candidate}` },
  'api/zpqz/agent_set_resume_status': { reads: 'resume_id is_open noavail_cause noavail_notes' },
  'api/zpqz/get_repeat_resum': {
    reads: 'phone pagenum',
    gives: pageOf('images job_name education_name name uid_name createtime salary_name'),
  },
  'api/zpqz/get_resume_notes': { reads: 'resume_id', gives: 'id notes images broker_name notestime' },
  'api/zpqz/add_resume_notes': { reads: 'resume_id notes images' },
  'api/zpqz/agent_now_contact': { reads: 'resume_id' },
  'api/zpqz/agent_call_resume': { reads: 'resume_id' },

  // Both kinds of records
  'api/zpqz/add_followup': newFollowUp,
  'api/zpqz/add_followup_resume': newFollowUp,
  'api/zpqz/get_followup_list': { reads: 'job_id pagenum', gives: pageOf(`${followUpRow} resume_id`) },
  'api/zpqz/get_followup_list_resume': { reads: 'resume_id pagenum', gives: pageOf(`${followUpRow} job_id`) },
  'api/zpqz/get_yes_no_company_zpqz': {
    reads: 'type job_resume_id yes_no keyword',
    gives: 'name childrenList { user_id nickname avatar }',
  },
  'api/zpqz/shift_job_resume': handOver,
  'api/zpqz/storeshare_job_resume': handOver,
  'api/zpqz/cancel_storeshare_job_resume': handOver,
  'api/zpqz/get_admin_store_config': { reads: '', gives: 'id text' },
  'api/zpqz/add_jobconfirm': { reads: `job_id customer_job_id ${letter}` },
  'api/zpqz/add_jobconfirm_resume': { reads: `resume_id customer_resume_id ${letter}` },
  'api/zpqz/get_my_recruit': { reads: '', gives: 'data { id recruit_name recruit_phone }' },
  'api/zpqz/rightoff_share': { reads: 'id_arr job_id message' },
  'api/zpqz/get_job_wx': { reads: 'job_ids', gives: `data { ${jobRow} status createtime w_show_time }` },
  'api/zpqz/get_resume_wx': {
    reads: 'job_ids',
    gives: `data { ${person} sex salary_name jobname type is_open is_open_name createtime w_show_time }`,
  },
}

/** Puts each handler under its endpoint's contract. */
export const underContract = (handlers: Handlers): Handlers =>
  Object.fromEntries(
    (Object.entries(handlers) as [keyof Handlers, Handler][]).map(([path, handler]) => {
      // Only paths that have a handler are looked up; terms without one are passed over.
      const agreed = terms[path]
      // Throws while the handlers are being wrapped, before any of them is returned, so a path
      // missing from the table shows up at once and not at its first request.
      if (!agreed) throw new Error(`${path} has no contract`)
      // The path stays the key, and the result is a new object; the one passed in keeps its bare
      // handlers.
      return [path, contract(agreed, handler)]
    }),
  )
