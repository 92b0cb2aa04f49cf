/*
 * Spells out, as space-separated strings, the keys that brokers' requests carry and the fields
 * their replies hold. Small fragments are spliced into larger lists, so a word added to a shared
 * fragment reaches each list built from it, requests and replies alike. Braces open a nested
 * record and a trailing `?` marks a field that may be absent. The strings are put together once,
 * when the module loads, so a fragment has to be declared above the first list that uses it.
 */
import { pageOf } from '../contract'
import { listingQuery, sortKeys } from './discovery'

/** The request keys and reply fields of the brokers' endpoints. */

/** The request keys of a standard paged list. */
export const paging = 'keyword page pageNum'
const rooms = 'room hall kitchen toilet'
/**
 * Suffixes each run of non-space characters, so `point renovation` gives `point_name
 * renovation_name` and line breaks survive. Give it flat lists: a brace would become `{_name`.
 */
const names = (fields: string) => fields.replace(/\S+/g, '$&_name')
/**
 * Works on flat lists as `names` does. It has to run last, because a suffix added after it would
 * give `point?_name`.
 */
const optional = (fields: string) => fields.replace(/\S+/g, '$&?')

// Listings

export const listingsQuery = `${paging} status status_copy road_id createtime_order genjin_time ${listingQuery} ${sortKeys} shops_type
  manage_state manage_industry ownership_state pay_type lease_type transfer_type transfer_industry transfer_state transfer_fee`

/**
 * Common to the hub and the matching page. A word added here also reaches `editedListing`, through
 * `hubRow`.
 */
const listed = `id type status disc_type house_type_id_name title floorage floor floor_number road_id_name renovation_name genjin_time_num
  price rent rent_unit refer_unit_price images createtime`
/**
 * Kept as a string apart from its page, because `editedListing` repeats it outside a page.
 */
const hubRow = `${listed} ${rooms} rq_name region address transfer_type_name transfer_industry_name genjin_time all_house_type_name
  all_floorage_name indoor_images`
export const listingPage = pageOf(hubRow)
/**
 * Takes `room` and `hall` alone where the hub takes all four room counts, and adds the plain
 * `house_type_id` beside its name.
 */
export const matchingListingPage = pageOf(`${listed} room hall rq_id_name house_type_id`)

/**
 * The common part of both histories. Each side puts the other party in front: a listing's history
 * names the visitor, a client's names the house and its type.
 */
const followUp = 'follow_object_name createtime visitor_name content notes broker_name images'
export const listingFollowUp = `id visitor_id ${followUp}`
export const clientFollowUp = `house_id house_type ${followUp}`
export const change = 'username createtime describe type old_price now_price'

/**
 * Spliced into the end of `listingDetail`. Its two nested groups carry a `?`, but the flat fields
 * before them do not.
 */
const project = `refer_unit_price refer_total_price all_house_type_name all_floorage_name contact_name contact_phone ownership_age_name
  opening_quotation delivery
  house_typeid_arr_arr? { id images room hall toilet floorage point_name is_forsale reference_price }
  newdetail? { cooperate_status_name house_head contact_person reporting_validity reporting_time reporting_phone reporting_rule
    come_protection commission signatory head commission_illustrate reporting_illustrate come_illustrate preferential developer
    property_company property_fees plot_ratio greening_rate block_num household_num parking_space_num info }`

/**
 * Most choices are told by name alone: `renovation` appears here just as `renovation_name`.
 * `house_type_id` and, inside `detail`, `reason` and `documents` come both plain and named.
 */
export const listingDetail = `id code house_type_id title rq_name status disc_type publisher images indoor_images price rent rent_unit floorage
  floor floor_number ${rooms} balcony block unit room_number region address floor_region use_area is_stairs is_unique_housing
  construction_time wide deep high is_street check_in_time createtime noavail_notes
  ${names(`house_type_id disc_type publisher avatar point block_unit unit_unit road_id ownership_type accreditation_age accreditation_state
    renovation workshop_supporting workshop_trait warehouse_supporting warehouse_trait supporting_fac parking_type parking_state land_type
    land_state shops_type manage_state manage_industry ownership_state noavail_cause lease_type pay_type show_house_time transfer_industry
    transfer_type transfer_state transfer_additional transfer_highlights transfer_fee`)}
  followup? { ${listingFollowUp} }
  housenotes? { notes images }
  detail? { floor_price buy_price stairs_number household_number is_key describe reason is_foreclosure property_images is_possible_eia
    documents becomedue_time water electricity natural_gas property_fees
    ${names(`ownership_age supporting furniture_appliances mentality reason situation source source_type mortgage_status buy_method
      sell_method more_matters documents transfer_supporting`)} }
  ${project}`

/** The fields of the entry forms. The edit load has the inner ones in its `detail`, and a name beside each choice. */
const entryValues = `position block unit room_number balcony floor_region use_area construction_time is_stairs is_unique_housing is_unique
  is_street wide high deep check_in_time house_type_images outdoor_images notes_notes notes_images contact_name contact_phone state
  house_type_id block_unit unit_unit transfer_highlights transfer_fee`
/**
 * Separate from `entryValues` because the edit load doubles these: `renovation` becomes
 * `renovation? renovation_name?`. A choice put among the values would lose its name there.
 */
const entryChoices = `rq_id road_id point ownership_type ownership_age accreditation_state accreditation_age renovation lease_type pay_type
  show_house_time workshop_supporting workshop_trait warehouse_supporting warehouse_trait supporting_fac parking_type parking_state land_type
  land_state shops_type manage_state manage_industry ownership_state transfer_type transfer_industry transfer_state transfer_additional`
/**
 * Sent flat in `listingEntry` but nested under `detail` in `editedListing`. Moving a word between
 * this list and `entryValues` leaves the request alone and changes where the edit load holds it.
 */
const innerValues = `floor_price buy_price stairs_number household_number is_key describe is_foreclosure property_images is_possible_eia
  becomedue_time water electricity natural_gas property_fees`
/**
 * Doubled like `entryChoices`, but inside `detail`.
 */
const innerChoices = `supporting furniture_appliances mentality reason situation source source_type mortgage_status buy_method sell_method
  more_matters documents transfer_supporting`
/**
 * Keeps the ids and appends the names: `point renovation` gives `point renovation point_name
 * renovation_name`.
 */
const withNames = (choices: string) => `${choices} ${names(choices)}`

/**
 * Built from the same four groups as `editedListing`, so a form field added to one of them can be
 * both sent and loaded again.
 */
export const listingEntry = `draft owner type title region address disc_type price rent rent_unit refer_unit_price floorage floor floor_number
  ${rooms} images indoor_images ${entryValues} ${entryChoices} ${innerValues} ${innerChoices}`
/** Fills an entry form, and replaces the listing's row in the hub. */
export const editedListing = `${optional(`${entryValues} ${withNames(entryChoices)}`)} ${hubRow} disc_type_name owner { name phone }
  detail { ${optional(`${innerValues} ${withNames(innerChoices)}`)} }`

/**
 * One flat list that mixes outer fields such as `rent` with ones the edit load nests, such as
 * `buy_price`. It is written out by hand, so additions to the entry groups do not reach it.
 */
export const switchTerms = `house_id becomedue_time rent rent_unit lease_type pay_type check_in_time show_house_time price buy_price
  mortgage_status is_foreclosure buy_method sell_method construction_time ownership_type accreditation_state accreditation_age
  is_unique_housing stairs_number household_number ownership_age outdoor_images house_type_images property_images use_area reason
  is_possible_eia documents ownership_state water electricity`

export const duplicateListings = `data { id type publisher publisher_name createtime images house_type_id_name rq_id_name title price rent
  rent_unit ${rooms} region floorage }`
/**
 * `data` may be missing while `is_auth` may not, so a reply can withhold the name and phone and
 * still say where the caller stands.
 */
export const phoneGate = 'is_auth data? { name phone }'
export const colleagues = 'name childrenList { user_id nickname avatar }'

// Clients

export const clientsQuery = `${paging} status visitor_type region road_id house_type_id area_select_min area_select_max price_min price_max
  floor_min floor_max accreditation_state sell_method buy_use_to rent_use_to pay_type mentality source source_type ownership_age
  ownership_type createtime_order genjin_time`

/**
 * Holds both price and rent because one list serves buyers and renters; the sample clients fill
 * just one of the two pairs.
 */
const ranges = 'price_min price_max rent_min rent_max floorage_min floorage_max'
/**
 * The base of both client pages and, through `entered`, of the shown and the edited client.
 */
const wishes = `id title disc_type visitor_type ${ranges} rent_unit address house_type_id ${rooms} balcony createtime`
const activity = 'take_look_num followup_time_name'
/**
 * The phone here is the one `clientRow` masks. The matching page leaves it out, together with
 * status and region.
 */
export const clientPage = pageOf(`${wishes} ${activity} status region visitor_phone?`)
export const matchingClientPage = pageOf(`${wishes} ${activity}`)
export const duplicateClients = `data { id publisher publisher_name createtime title ${ranges} ${rooms} region }`

/**
 * `entered` takes these as names and `editedClient` adds the plain ids, so a shown client has
 * `renovation_name` and an edited one has `renovation` too.
 */
const choices = `renovation accreditation_state accreditation_age supporting sell_method buy_use_to furniture_appliances pay_type rent_use_to
  show_house_time mentality source source_type more_matters`
/**
 * `visitornotes` is the nested form of `notes_notes` and `notes_images`, which `clientEntry` sends
 * flat.
 */
const entered = `${wishes} region notes floor_min floor_max is_first_floor is_attic is_stairs house_age_min house_age_max rent_age
  house_type_id_name ${names(choices)} visitornotes { notes images }`
export const shownClient = `${entered} status publisher publisher_name avatar_name noavail_cause_text noavail_notes followup { ${clientFollowUp} }`
/**
 * `clientRow` blanks `contacts`, so for this shape they have to be taken from the client itself.
 */
export const editedClient = `${entered} ${choices} buy_type step_ladder situation type contacts { name phone }`

/**
 * `title` is accepted, but `saidOfClient` replaces it with the first contact's name; `draft` is
 * accepted and not stored with the client.
 */
export const clientEntry = `draft title contacts region address house_type_id ${ranges} rent_unit ${rooms} balcony floor_min floor_max
  is_first_floor is_attic is_stairs house_age_min house_age_max rent_age ${choices} buy_type step_ladder situation notes notes_notes
  notes_images`

// Letters

const letter = (fields: string) => pageOf(`createtime entrust_id_name autograph_images images ${fields}`)
/**
 * An `_arr` field holds the record behind the id named before it, here just a nickname.
 */
const noted = 'datetime notes entrust_id_contnet broker_id broker_id_arr { nickname } add_id add_id_arr { nickname }'
/**
 * Describes both parties of a housekeeping letter. The visitor adds one age and salary, the
 * service adds ranges of them.
 */
const worker = 'id images publisher_name service_type service_skills local_community jobtime jobtime_a jobtime_b'
/**
 * Has its own braces, unlike the fragments above, so it goes straight after a field name.
 */
const member = '{ id images name sex hun age height education asde }'

/**
 * Keyed by kind of letter. Each entry passes through `letter`, which puts the common fields in
 * front and wraps the whole as a page.
 */
export const letterPages = {
  house: letter(`datetime take_look_id_name visitor_id visitor_id_detail { name phone } visitor_name visitor_phone show_house_address
    rates_statement viewing_results_name results_description
    house_id_detail { id type images house_type_id_name rq_id_name title price rent rent_unit block block_unit_name unit unit_unit_name
      room_number ${rooms} floorage }`),
  recruitment: letter(`date_time notes is_remind salary admin_storeconfig_id_name autograph_images_a info_staff_id { nickname }
    info_record { nickname } info_resume { id images name age jobex education address }
    info_job { id company_images title recruit_company recruit_name type jobtype_id salary age_min age_max sex experience education }`),
  housekeeping: letter(`${noted} type phone region address visitor_id visitor_id_arr { ${worker} age salary } service_id
    service_id_arr { ${worker} identity age_min age_max salary_min salary_max experience education title fees mesure service_time
      service_commitment }`),
  install: letter(`${noted} name phone region address detail_id
    detail_id_arr { id images title region regionalism service_type service_skills fees mesure }`),
  marriage: letter(`${noted} detail_id detail_id_arr ${member} introducer_id introducer_id_arr ${member}`),
}
