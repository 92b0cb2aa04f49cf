/*
 * Turns endpoint paths into typed functions that send a request through sendRequest. Most entries
 * of `api` are made by `call` and resolve with the reply's `data`, while those made by `envelope`
 * keep `code` and `msg` too. The reply types come from `Replies`, looked up by the path itself, so
 * a path that is not declared there does not compile. beCurrent and beCurrents do the same for a
 * path given at the call. Building the objects sends nothing; a request starts when one of the
 * functions is called.
 */
import type { DescribedEndpoint, Endpoint, EndpointFor, Replies, WithQuery } from './endpoints'
import { sendRequest, type Fields } from './request'
import type { ReplyEnvelope } from './types'

/** A setting of the service, such as a fee with its explanation. */
type Setting = Record<'ps' | 'text' | 'value', string | null> & { id: number }
/** The reply depends on what is asked for: the rules for appointments, all settings by name, or one of a business line. */
interface GetConfig {
  /**
   * The compiler takes the first signature that fits, and the last one accepts any strings. This
   * one has to come before it, or the rules for appointments would be typed as a Setting instead
   * of text.
   */
  (of: { industry: 'appointment_rule'; name: '' }): Promise<string | null>
  /**
   * Takes no `name`, since it returns all settings at once. A name may be absent from the record,
   * so readers must handle `undefined` for each one.
   */
  (of: { industry: 'config' }): Promise<Record<string, Setting | undefined>>
  /**
   * The general case for one setting; the result may be null, which the caller has to check before
   * reading `value`.
   */
  (of: { industry: string; name: string }): Promise<Setting | null>
}

/** Sends the fields and resolves with the reply's `data`. The caller names its type only where none is declared. */
type Call<E extends Endpoint> = unknown extends Replies[E]
  ? <T = unknown>(fields?: Fields) => Promise<T>
  : (fields?: Fields) => Promise<Replies[E]>
/** Resolves with the whole envelope, for callers that read `code` or `msg`. */
type EnvelopeCall = <T = unknown>(fields?: Fields) => Promise<ReplyEnvelope<T>>

/**
 * Takes the path first and the fields later, so an entry in `api` is a function already bound to
 * its endpoint. It hands on what sendRequest resolves with, unopened. `T` is the caller's
 * statement about `data`; nothing compares it with the reply at run time.
 */
const envelope =
  (url: Endpoint): EnvelopeCall =>
  <T>(data?: Fields) =>
    sendRequest<T>({ url, method: 'POST', data })

/**
 * Common path of `call`, beCurrent and beCurrents. The inner parentheses make `await` finish
 * before `.data` is read. `code` and `msg` are dropped here, so a caller that must tell outcomes
 * apart by them needs `envelope`. If sendRequest rejects, the rejection reaches the caller
 * unchanged.
 */
const send = async (url: WithQuery<Endpoint>, method: string, data?: Fields): Promise<unknown> =>
  (await sendRequest({ url, method, data })).data

/**
 * `E` is inferred as the exact path, and the cast to `Call<E>` picks the signature from it. Where
 * `Replies` declares a type, the function returns that type; where it says `unknown`, the caller
 * may name one, as in `api.get_banner<Row[]>()` if that reply is undeclared. The cast exists for
 * the compiler alone and checks no data. The method is POST unless given, as for `marriageJob`,
 * which uses GET.
 */
const call = <E extends Endpoint>(url: E, method = 'POST') => ((fields?: Fields) => send(url, method, fields)) as Call<E>

/** Sends a POST request to any endpoint and resolves with the reply's `data`. */
export function beCurrent<E extends DescribedEndpoint>(url: WithQuery<E>, fields?: Fields): Promise<Replies[E]>
/**
 * Serves callers that name the reply type themselves. In `beCurrent<Row[]>(path)` the type
 * argument is not an endpoint, so the signature above does not fit and this one is tried.
 * `EndpointFor<T>` then admits paths without a declared type and those whose declared reply is
 * assignable to `T`; a contradicting path is a compile error.
 */
export function beCurrent<T = unknown>(url: WithQuery<EndpointFor<T>>, fields?: Fields): Promise<T>
/**
 * The implementation's own signature is hidden from callers, who see the two overloads above. The
 * `unknown` it returns therefore never reaches them in place of a declared type.
 */
export function beCurrent(url: WithQuery<Endpoint>, fields?: Fields): Promise<unknown> {
  return send(url, 'POST', fields)
}
/** The same as a GET request. */
export function beCurrents<E extends DescribedEndpoint>(url: E, fields?: Fields): Promise<Replies[E]>
/**
 * Works like the second overload of beCurrent, except that the path must be bare: the `?type_id=`
 * form is not part of these types.
 */
export function beCurrents<T = unknown>(url: EndpointFor<T>, fields?: Fields): Promise<T>
export function beCurrents(url: Endpoint, fields?: Fields): Promise<unknown> {
  // The method is the one difference from beCurrent at run time; unwrapping and failures behave
  // the same.
  return send(url, 'GET', fields)
}

/** The house line: public listings, dictionaries, roads and communities, map search. */
const house = {
  get_configtype: call('api/fwfw/get_configtype'),
  get_configtype_v2: call('api/fwfw/get_configtype_v2'),
  get_house_type: call('api/fwfw/get_house_type'),
  store_transfer_add: call('api/fwfw/store_transfer_add'),
  service_hall_detail: call('api/fwfw/service_hall_detail'),
  service_hall_contactnow: call('api/fwfw/service_hall_contactnow'),
  get_publish_config: call('api/fwfw/get_publish_config'),
  get_rq_detail: call('api/fwfw/get_rq_detail'),
  add_selling_house: call('api/fwfw/add_selling_house'),
  house_list_wx: call('api/fwfw/house_list_wx'),
  map_find_house_get_open_agent: call('api/fwfw/map_find_house_get_open_agent'),
  road_get_all_rq: call('api/fwfw/road_get_all_rq'),
  add_rent_house: call('api/fwfw/add_rent_house'),
  service_hall_release: call('api/fwfw/service_hall_release'),
  get_service_hall_type: call('api/fwfw/get_service_hall_type'),
  map_find_house_get_message: call('api/fwfw/map_find_house_get_message'),
  store_transfer_get_my_edit: call('api/fwfw/store_transfer_get_my_edit'),
  map_find_house_get_message_all: call('api/fwfw/map_find_house_get_message_all'),
  get_house_phone: call('api/fwfw/get_house_phone'),
  get_house_phone_show: call('api/fwfw/get_house_phone_show'),
  get_house_detail: call('api/fwfw/get_house_detail'),
  user_edit_house: call('api/fwfw/user_edit_house'),
  store_transfer_get_my_detail: call('api/fwfw/store_transfer_get_my_detail'),
  obtainUserAddress: call('api/fwfwagent/obtainUserAddress'),
  visitorUnits: call('api/fwfwagent/visitorUnits'),
  get_all_road_agent: call('api/fwfwagent/get_all_road_agent'),
  add_commission_q: call('api/fwfwagent/add_commission_q'),
  fw_share: call('api/fwfwagent/fwShare'),
  publisher_fwList: call('api/fwfw/publisherFwList'),
}

/** The recruitment line. */
const recruit = {
  // Job board for job seekers
  get_news: call('api/zpqz/get_news'),
  get_jobtype: call('api/zpqz/get_jobtype'),
  get_configtype: call('api/zpqz/get_configtype'),
  get_job_detail_share: call('api/zpqz/get_job_detail_share'),
  get_job_detail: call('api/zpqz/get_job_detail'),
  contact_now: call('api/zpqz/contact_now'),
  is_sign_up: call('api/zpqz/is_sign_up'),
  signup_contact: call('api/zpqz/signup_contact'),
  // Employers, their company and job ads
  add_store: call('api/zpqz/add_store'),
  uid_is_store: call('api/zpqz/uid_is_store'),
  edit_store: call('api/zpqz/edit_store'),
  get_store_detail: call('api/zpqz/get_store_detail'),
  user_add_job: call('api/zpqz/user_add_job'),
  user_edit_job: call('api/zpqz/user_edit_job'),
  user_show_signup: call('api/zpqz/user_show_signup'),
  get_publishjob_config: call('api/zpqz/get_publishjob_config'),
  // Resumes and the talent market
  get_my_resume: call('api/zpqz/get_my_resume'),
  add_resume: call('api/zpqz/add_resume'),
  edit_resume: call('api/zpqz/edit_resume'),
  get_resume_detail: call('api/zpqz/get_resume_detail'),
  get_showphone_config: call('api/zpqz/get_showphone_config'),
  get_showphone_number: call('api/zpqz/get_showphone_number'),
  show_phone: call('api/zpqz/show_phone'),
  // The recruiter's job orders
  agent_add_job: call('api/zpqz/agent_add_job'),
  agent_edit_job: call('api/zpqz/agent_edit_job'),
  agent_edit_job_effective: call('api/zpqz/agent_edit_job_effective'),
  agent_get_job_detail: call('api/zpqz/agent_get_job_detail'),
  agent_set_status: call('api/zpqz/agent_set_status'),
  get_recruit_message: call('api/zpqz/get_recruit_message'),
  agent_show_contact: call('api/zpqz/agent_show_contact'),
  add_visit: call('api/zpqz/add_visit'),
  get_repeat_job: call('api/zpqz/get_repeat_job'),
  get_my_recruit: call('api/zpqz/get_my_recruit'),
  // The recruiter's candidates
  agent_add_resume: call('api/zpqz/agent_add_resume'),
  agent_edit_resume: call('api/zpqz/agent_edit_resume'),
  agent_edit_resume_effective: call('api/zpqz/agent_edit_resume_effective'),
  agent_get_resume_detail: call('api/zpqz/agent_get_resume_detail'),
  agent_set_resume_status: call('api/zpqz/agent_set_resume_status'),
  get_resume_notes: call('api/zpqz/get_resume_notes'),
  add_resume_notes: call('api/zpqz/add_resume_notes'),
  agent_now_contact: call('api/zpqz/agent_now_contact'),
  agent_call_resume: call('api/zpqz/agent_call_resume'),
  get_repeat_resum: call('api/zpqz/get_repeat_resum'),
  // Actions on job orders and candidates alike
  add_remind: call('api/zpqz/add_remind'),
  rightoff_share: call('api/zpqz/rightoff_share'),
  get_whole_company_zpqz: call('api/zpqz/get_whole_company_zpqz'),
  get_yes_no_company_zpqz: call('api/zpqz/get_yes_no_company_zpqz'),
  shift_job_resume: call('api/zpqz/shift_job_resume'),
  storeshare_job_resume: call('api/zpqz/storeshare_job_resume'),
  cancel_storeshare_job_resume: call('api/zpqz/cancel_storeshare_job_resume'),
  add_followup: call('api/zpqz/add_followup'),
  add_followup_resume: call('api/zpqz/add_followup_resume'),
  // Work confirmations and the recruitment commission note
  get_admin_store_config: call('api/zpqz/get_admin_store_config'),
}

/**
 * The recruitment functions are spread in flat, while the house line stays under `house`. Both
 * have a `get_configtype`, so `api.get_configtype` asks `zpqz` and `api.house.get_configtype` asks
 * `fwfw`; spreading both would let one replace the other. The spread also follows the account,
 * settings and matchmaking entries, so a recruitment function with one of their names would win. A
 * key need not match its path: `fw_share` calls `fwShare`. `get_config` is cast because its reply
 * depends on the fields, which a single type per path cannot express.
 */
export const api = {
  // Account and messages
  get_agent_info: call('api/my/get_agent_info'),
  add_collection: call('api/MY/add_collection'),
  get_user_images: call('api/my/get_user_images'),
  del_collection: call('api/my/del_collection'),
  edit_avatar: call('api/my/edit_avatar'),
  edit_nickname: call('api/my/edit_nickname'),
  login_bangPhone: envelope('api/login/bangPhone'),
  loginPassword: envelope('api/login/loginPassword'),
  passwordEdit: envelope('api/login/passwordEdit'),
  msgSystem: envelope('api/Messages/msgSystem'),
  msgBroker: envelope('api/Messages/msgBroker'),
  userInvite: envelope('api/users/userInvite'),
  inviteImg: envelope('api/users/inviteImg'),
  login: call('api/login/login'),

  // General settings
  get_industry_copy: call('api/index/get_industry_copy'),
  get_config: call('api/index/get_config') as GetConfig,
  OSS: call('api/index/oss_config'),
  get_banner: call('api/index/get_banner'),
  customerDervice: call('api/users/customerDervice'),

  // Matchmaking
  marriageJob: call('api/hy/marriageJob', 'GET'),
  marriageEducation: call('api/hy/marriageEducation'),
  /** 1 grants the contact, 201 refuses it with a reason in `msg`. */
  marriageIm: envelope('api/hy/marriageIm'),

  ...recruit,
  house,
}
