import { sendRequest, type Fields } from './request'
import type { ReplyEnvelope } from './types'

/** Takes the fields of the request and gives what the reply carries. */
type Call = <T = unknown>(fields?: Fields) => Promise<T>
/** The same, for the callers that read `code` or `msg` of a success. */
type EnvelopeCall = <T = unknown>(fields?: Fields) => Promise<ReplyEnvelope<T>>

const envelope =
  (url: string): EnvelopeCall =>
  <T>(data?: Fields) =>
    sendRequest<T>({ url, method: 'POST', data })

const call =
  (url: string, method = 'POST'): Call =>
  async <T>(data?: Fields) =>
    (await sendRequest<T>({ url, method, data })).data

/** Calls whose path is a folder and their own name. */
function named<Name extends string>(folder: string, names: readonly Name[]): Record<Name, Call> {
  return Object.fromEntries(names.map((name) => [name, call(folder + name)])) as Record<Name, Call>
}

/** POSTs to any endpoint that has no name here. */
export const beCurrent = <T = unknown>(url: string, fields?: Fields): Promise<T> => call(url)<T>(fields)
/** GETs from any endpoint that has no name here. */
export const beCurrents = <T = unknown>(url: string, fields?: Fields): Promise<T> => call(url, 'GET')<T>(fields)

/** The house line: public listings, dictionaries, roads and communities, map search. */
const house = {
  ...named('api/fwfw/', [
    'get_configtype',
    'get_configtype_v2',
    'get_house_type',
    'store_transfer_add',
    'service_hall_detail',
    'service_hall_contactnow',
    'get_publish_config',
    'get_rq_detail',
    'add_selling_house',
    'house_list_wx',
    'map_find_house_get_open_agent',
    'road_get_all_rq',
    'add_rent_house',
    'service_hall_release',
    'get_service_hall_type',
    'store_transfer_set_my_del',
    'map_find_house_get_message',
    'store_transfer_get_my_edit',
    'map_find_house_get_message_all',
    'get_house_phone',
    'get_house_phone_show',
    'user_del_house',
    'get_house_detail',
    'user_edit_house',
    'store_transfer_get_my_detail',
  ]),
  ...named('api/fwfwagent/', ['obtainUserAddress', 'visitorUnits', 'get_all_road_agent', 'add_commission_q']),
  fw_share: call('api/fwfwagent/fwShare'),
  publisher_fwList: call('api/fwfw/publisherFwList'),
}

/** The recruitment line. */
const recruit = named('api/zpqz/', [
  // Job board for job seekers
  'get_recommend_list',
  'get_news',
  'get_jobtype',
  'get_configtype',
  'get_job',
  'get_job_w',
  'get_job_detail_share',
  'get_job_detail',
  'contact_now',
  'is_sign_up',
  'signup_contact',
  // Employers, their company and job ads
  'get_store',
  'add_store',
  'uid_is_store',
  'edit_store',
  'get_store_detail',
  'user_add_job',
  'user_get_job',
  'user_edit_job',
  'user_set_status',
  'user_show_signup',
  'get_publishjob_config',
  // Resumes and the talent market
  'get_my_resume',
  'add_resume',
  'edit_resume',
  'get_resume',
  'get_resume_detail',
  'get_showphone_config',
  'get_showphone_number',
  'show_phone',
  // The recruiter's job orders
  'agent_get_job',
  'agent_add_job',
  'agent_edit_job',
  'agent_edit_job_effective',
  'agent_get_job_detail',
  'agent_set_status',
  'get_job_notes',
  'add_job_notes',
  'get_recruit_message',
  'agent_show_contact',
  'add_visit',
  'get_repeat_job',
  'get_my_recruit',
  'follow_matching_customer',
  'get_job_wx',
  // The recruiter's candidates
  'agent_get_resume',
  'agent_add_resume',
  'agent_edit_resume',
  'agent_edit_resume_effective',
  'agent_get_resume_detail',
  'agent_set_resume_status',
  'get_resume_notes',
  'add_resume_notes',
  'agent_now_contact',
  'agent_call_resume',
  'get_repeat_resum',
  'get_my_customer',
  'get_resume_wx',
  // Actions on job orders and candidates alike
  'add_remind',
  'share_list',
  'rightoff_share',
  'get_whole_company_zpqz',
  'get_yes_no_company_zpqz',
  'shift_job_resume',
  'storeshare_job_resume',
  'cancel_storeshare_job_resume',
  'add_followup',
  'add_followup_resume',
  'get_followup_list',
  'get_followup_list_resume',
  'del_followup',
  'del_followup_resume',
  // Work confirmations and the recruitment commission note
  'get_admin_store_config',
  'add_jobconfirm',
  'add_jobconfirm_resume',
  'add_commission',
  'get_draw_config',
])

export const api = {
  // Account and messages
  get_agent_info: call('api/my/get_agent_info'),
  add_collection: call('api/MY/add_collection'),
  get_user_images: call('api/my/get_user_images'),
  del_collection: call('api/my/del_collection'),
  edit_avatar: call('api/my/edit_avatar'),
  edit_nickname: call('api/my/edit_nickname'),
  get_consumption_list: call('api/users/myUserConsumptionList'),
  get_myUserCollectFang_list: call('api/users/myUserCollectFang'),
  get_myUserCollectCh_list: call('api/users/myUserCollectCh'),
  get_myUserCollectZpqz_list: call('api/users/myUserCollectZpqz'),
  get_myUserCollectJz_list: call('api/users/myUserCollectJz'),
  get_myUserCollectChDel_list: call('api/users/myUserCollectChDel'),
  login_bangPhone: envelope('api/login/bangPhone'),
  loginPassword: envelope('api/login/loginPassword'),
  passwordEdit: envelope('api/login/passwordEdit'),
  msgSystem: envelope('api/Messages/msgSystem'),
  msgBroker: envelope('api/Messages/msgBroker'),
  userInvite: envelope('api/users/userInvite'),
  get_promotion_list: envelope('api/my/get_promotion_list'),
  inviteImg: envelope('api/users/inviteImg'),
  login: call('api/login/login'),

  // General settings
  get_industry_copy: call('api/index/get_industry_copy'),
  get_config: call('api/index/get_config'),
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
