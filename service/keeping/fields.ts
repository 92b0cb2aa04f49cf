/*
 * Composes whitespace-separated lists of field names, for the public marketplace and for the
 * consultants' office. Small fragments are joined into larger ones: `entered` goes into `record`,
 * which feeds both `published` and `officeRecordFields`, and the latter is the start of
 * `officeDetailFields`. A change to a shared fragment therefore reaches several replies at once.
 * The constants are put together while the module loads, so a fragment has to be declared above
 * the constants that use it.
 */
import type { KeepingName } from './kinds'
import type { OfficeName } from './office'

/** The fields that the housekeeping endpoints read and return, by kind. */

const badges = 'select_label is_topping'
/**
 * Named in the public details and in the office record of cleaning and moving alike.
 */
const deposit = 'security_deposit_balance frozen_security_deposit_balance'
/**
 * Jobs and workers describe their hours with these three fields, while the offers of a service use
 * `service_time`.
 */
const hours = 'jobtime jobtime_a jobtime_b'
/**
 * Cleaning, moving and recycling share this start. Jobs and workers have no title among their
 * entered fields, so they spell out their own lists.
 */
const service = 'title service_type service_time service_commitment'

/** What a customer and a consultant both enter. */
const entered: Record<OfficeName, string> = {
  cleaning: `${service} service_skills fees mesure`,
  moving: `${service} service_skills fees mesure che_type`,
  recycling: service,
  job: `service_type service_skills native_place sex age_min age_max experience education ${hours} salary_min salary_max monthly_holiday
    job_post commitment chinese_zodiac insurance health_certificate`,
  worker: `service_type service_skills native_place sex birthdate age experience education ${hours} salary job_post`,
}
/**
 * The common base of the public details and the office record. A field added to `entered` for one
 * kind appears in `publicDetails`, `officeRecordFields` and `officeDetailFields` of that kind, so
 * put office-only fields into `inside` instead.
 */
const record = (kind: OfficeName) => `id status code region publisher_name publisher_phone content images ${entered[kind]}`

// The marketplace

const paging = 'keyword page pageNum region'
/**
 * Starts the rows of cleaning, recycling, moving and lock. Job and worker rows have no title and
 * therefore list their fields themselves.
 */
const offerRow = `id images title publisher_phone identity ${badges}`
/**
 * Companies and trainings show a logo and a company name where the offers show images and a title.
 */
const firmRow = 'id logo company_name phone_number_tags'

/**
 * `reads` names what a list call takes as its filters, `row` what each listed item carries. The
 * type demands an entry for every kind, so `nanny` has one although `keepingKinds` gives it no
 * `list` endpoint.
 */
export const publicLists: Record<KeepingName, { reads: string; row: string }> = {
  cleaning: {
    reads: `${paging} ids title service_type service_skills fees_min fees_max identity mesure service_time service_commitment`,
    row: `${offerRow} service_type service_skills fees mesure publish_type security_deposit_balance service_time service_commitment`,
  },
  job: {
    reads: `${paging} ids code native_place service_type service_skills age_min age_max salary_min salary_max experience identity`,
    row: `id images publisher_phone identity ${badges} service_type service_skills salary_min salary_max sex jobtime monthly_holiday`,
  },
  worker: {
    reads: `${paging} ids code native_place service_type service_skills birthdate salary experience education identity`,
    row: `id images publisher_phone identity ${badges} service_type service_skills salary publisher_name sex age experience education native_place`,
  },
  recycling: {
    reads: `${paging} ids keywords service_type identity service_time service_commitment`,
    row: `${offerRow} region service_type service_time service_commitment`,
  },
  moving: {
    reads: `${paging} ids keywords service_type che_type fees mesure service_skills service_time service_commitment`,
    row: `${offerRow} region service_type service_skills che_type fees mesure publish_type security_deposit_balance service_time service_commitment`,
  },
  lock: { reads: `${paging} type title fees`, row: `${offerRow} region fees company_content security_deposit_balance` },
  company: { reads: `${paging} type agent_id keywords min_low_price max_low_price service_type`, row: `${firmRow} low_price ${badges}` },
  training: { reads: `${paging} agent_id keywords training_type`, row: `${firmRow} training_type identity` },
  nanny: { reads: paging, row: 'id images title publisher_name' },
}

/**
 * The template runs over two lines, so the result contains a line break and several spaces in a
 * row. Whatever takes it apart has to split on any run of whitespace.
 */
const published = (kind: OfficeName) => `${record(kind)} cang_status identity shop_name shop_address position publisher_text reject
  show_buy_id show_due_time is_topping top_buy_id top_due_time store_id is_entrust? entrust_store_id?`
/**
 * Opening and closing time, shared by the details of cleaning, moving and lock.
 */
const ownHours = 'service_time_begin service_time_end'
/**
 * Companies and trainings are not an `OfficeName`, so they cannot build on `record` and start from
 * this list.
 */
const firm = 'id company_name logo images region service_area_tags introduce_content imp_service_content cang_status'

/**
 * The five office kinds extend `published`; the other four are spelled out because `published`
 * does not accept them. The worker adds `title` here since its entered fields lack one.
 */
export const publicDetails: Record<KeepingName, string> = {
  cleaning: `${published('cleaning')} ${deposit} ${ownHours} company_addr company_name`,
  moving: `${published('moving')} ${deposit} ${ownHours}`,
  recycling: `${published('recycling')} company_addr`,
  job: published('job'),
  worker: `${published('worker')} title`,
  lock: `id title region fees ${ownHours} service_commitment service_city service_skills company_content content images position
    publisher_phone publisher_name cang_status`,
  company: `${firm} low_price service_type phone_number_tags`,
  training: `${firm} training_type b_status`,
  nanny: `id title service_type region salary publisher_name experience ${hours} sex age service_skills content images position
    publisher_phone cang_status`,
}

// The consultants' office

const query = 'search keyword type page pageNum region createtime_asc createtime_desc dynamic_time_asc dynamic_time_desc service_type'
/**
 * Filters about a person, shared by the job and worker lists. The kinds that offer a service start
 * from the plain `query`.
 */
const personQuery = `${query} service_skills native_place education jobtime experience sex age_min age_max`
/**
 * Already holds `service_type`, which is why the rows below add just the remaining fields of their
 * kind.
 */
const officeRow = 'id status images createtime publisher_name publisher_text service_type'

/**
 * A job is searched by a salary range and a worker by one `salary`, which matches how each of them
 * stores its pay in `entered`.
 */
export const officeLists: Record<OfficeName, { reads: string; row: string }> = {
  job: {
    reads: `${personQuery} salary_min salary_max`,
    row: `${officeRow} service_skills age_min age_max ${hours} local_community salary_min salary_max`,
  },
  worker: { reads: `${personQuery} salary`, row: `${officeRow} service_skills local_community education age sex ${hours} salary` },
  cleaning: { reads: `${query} service_skills service_time`, row: `${officeRow} title service_skills service_time fees mesure` },
  recycling: { reads: `${query} service_time`, row: `${officeRow} title service_commitment service_time` },
  moving: {
    reads: `${query} service_skills service_time fees_min fees_max`,
    row: `${officeRow} title service_skills che_type service_commitment service_time fees mesure`,
  },
}

/**
 * Joined into the office fields of jobs and workers, not into those of the three service offers.
 */
const dealing = 'local_community collect_fee transaction_situation'
/**
 * Added to `record` for the office. A worker's `chinese_zodiac`, `insurance` and
 * `health_certificate` stand here, so `publicDetails.worker` does not name them; a job has the
 * same three in `entered`, and its public details do name them.
 */
const inside: Record<OfficeName, string> = {
  job: `${dealing} identity shop_name shop_address`,
  worker: `${dealing} chinese_zodiac insurance health_certificate papers_images shop_name publisher`,
  cleaning: `experience papers_images identity shop_name shop_address ${deposit}`,
  recycling: 'experience papers_images',
  moving: `experience papers_images insurance ${deposit}`,
}
/** The record that an entry form edits. */
export const officeRecordFields = (kind: OfficeName): string =>
  `${record(kind)} regionalism source source_type notes more_matters ${inside[kind]}`

/**
 * Kept apart from the detail fields because they describe another row, the follow-up, and are
 * nested there in braces.
 */
export const followUpFields = 'service_id service_name visitor_id visitor_name content notes broker_name images createtime'
/**
 * Extends the form's fields with what is shown but not edited. `followup` is one nested object,
 * matching `officeDetail`, which returns a single follow-up or null.
 */
export const officeDetailFields = (kind: OfficeName): string =>
  `${officeRecordFields(kind)} createtime nickname avatar noavail_cause_text noavail_notes followup { ${followUpFields} }`
