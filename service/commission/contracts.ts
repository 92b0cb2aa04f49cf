/*
 * Spells out which fields the endpoints of each line read and which shape they give back, as
 * strings of field names with braces around nested ones. House and recruitment are put together by
 * the `role` helpers, the other three lines by the `named` ones, and each line passes in the
 * fields that it alone has. The names have to agree with what notes.ts takes from the form and
 * returns from `report`, `listed` and `details`.
 */
import { pageOf } from '../contract'
import type { NoteLineName } from './lines'

/** What the endpoints of a line read and return. */
interface Contracts {
  settings: string
  submit: string
  report: { reads: string; gives: string }
  /** The customer's fields in a row of the list. */
  customer: string
  details: string
}

/**
 * `total` names the sum that stands beside the count, and `row` adds the line's own columns. The
 * rows sit in `list.data`, the paged shape that `report` returns for lines with `ranges`.
 */
const roleReport = (total: string, row: string) =>
  `${total} all_num list { data { id images status notes income_id_name payment_type_id_name date_time_name ${row} } }`
/**
 * `note` lands inside `commission`. `record` stands beside it, so it has to bring its own name and
 * braces, as `house { ... }` does.
 */
const roleDetails = (note: string, record: string) => `
  commission { record_id_name status date_time operate_notes income_id_name payment_type_id_name notes images createtime ${note} }
  ${record} payment { type name matter_id_name money notes } draw { money type_name name draw }`

/**
 * The two `_information` fields arrive as JSON text, which `submitNote` parses into payers and
 * shares.
 */
const namedNote = 'time pay_types pay_type price images basic_information commission_information notes'
const namedReport = (phones: string) => `money number list { id images status pay_type createtime price notes ${phones} }`
/**
 * `payer` extends each payer, `own` the top level. Install asks for `payment_user_name`, which its
 * details look up; the other two show the `payment_name` that came with the form.
 */
const namedDetails = (payer: string, own: string) => `
  nickname status code operate_notes time pay_type price images notes createtime ${own}
  basic_information { payment_price payment_notes ${payer} }
  commission_information { commission_money type commission_user_name commission_user_price }`

const person = 'id images name hun age height education love_text'
const service = 'id images title publisher_name service_skills'

export const contracts: Record<NoteLineName, Contracts> = {
  house: {
    settings: 'money income_id',
    submit: 'house_id visitor_id date_time income_id payment_type_id deal_money payment draw images from_group notes',
    report: {
      reads: 'time times house_detail_id visitor_detail_id',
      gives: roleReport('deal_money_all', 'house_phone visitor_phone visitor_title deal_money from_group_name'),
    },
    customer: 'visitor_name',
    details: roleDetails(
      'visitor_id visitor_id_name deal_money',
      'house { id type images house_type_id_name rq_name title price rent rent_unit room hall kitchen toilet floorage }',
    ),
  },
  recruitment: {
    settings: 'money',
    submit: `job_id customer_resume_id date_time income_id payment_type_id salary payment draw images job_endtime remind_time notes
      admin_storeconfig_id`,
    report: { reads: 'time times detail_id inquire_type', gives: roleReport('salary', 'job_phone customer_resume_phone salary') },
    customer: 'customer_resume_id_name',
    details: roleDetails(
      'customer_resume_id customer_resume_id_name salary',
      'job? { id images title recruit_company recruit_name address }',
    ),
  },
  housekeeping: {
    settings: 'money income_id',
    submit: `${namedNote} type custom_id visitor_id jz_user`,
    report: { reads: 'type custom_detail_id', gives: namedReport('phone') },
    customer: 'custom',
    details: namedDetails('payment_name', `type custom jz_user pay_types info_custom_arr { ${service} } info_visitor_arr { ${service} }`),
  },
  install: {
    settings: 'money',
    submit: `${namedNote} custom_id jz_user_name jz_company_id`,
    report: { reads: 'type detail_id', gives: namedReport('phone') },
    customer: 'custom',
    details: namedDetails('payment_user_name', 'custom jz_user_name info_arr { id images title service_type service_skills region }'),
  },
  marriage: {
    settings: 'money',
    submit: `${namedNote} custom_id_man custom_id_woman`,
    report: { reads: 'type custom_id_man_id custom_id_woman_id', gives: namedReport('phone_man phone_woman') },
    customer: 'custom_man custom_woman',
    details: namedDetails(
      'type payment_name',
      `info_arr { ${person} sex } custom_id_man info_arr_man { ${person} } custom_id_woman info_arr_woman { ${person} }`,
    ),
  },
}

/**
 * The `customer` fields are the ones that the line's `customer` function returns in notes.ts, so a
 * house row ends in `visitor_name`.
 */
export const listContract = (line: NoteLineName) => ({
  reads: 'keyword searchName page pageNum',
  gives: pageOf(`id nickname createtime createtime_s status ${contracts[line].customer}`),
})
