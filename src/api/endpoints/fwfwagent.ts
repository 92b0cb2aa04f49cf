import type { Option } from '../types'

export interface Fwfwagent {
  'api/fwfwagent/add_commission': unknown
  'api/fwfwagent/add_commission_q': unknown
  'api/fwfwagent/add_confirm_show_house': unknown
  'api/fwfwagent/add_confirm_show_house_list': unknown
  'api/fwfwagent/add_followup_house': unknown
  'api/fwfwagent/add_followup_visitor': unknown
  'api/fwfwagent/add_remind': unknown
  'api/fwfwagent/add_remind_rent_house_due': unknown
  'api/fwfwagent/add_rent_house_agent': unknown
  'api/fwfwagent/add_reporting': unknown
  'api/fwfwagent/add_selling_house_agent': unknown
  'api/fwfwagent/add_visit': unknown
  'api/fwfwagent/add_visitor_buy': unknown
  'api/fwfwagent/add_visitor_rent': unknown
  'api/fwfwagent/agent_set_house_status': unknown
  'api/fwfwagent/agent_set_visitor_status': unknown
  'api/fwfwagent/cancel_share_house_visitor': unknown
  'api/fwfwagent/commission_approve': unknown
  'api/fwfwagent/convert_private': unknown
  'api/fwfwagent/fwShare': unknown
  'api/fwfwagent/getValidataAuthFw': Record<string, unknown> | null
  'api/fwfwagent/get_all_house_followup': unknown
  'api/fwfwagent/get_all_road_agent': Option[]
  'api/fwfwagent/get_all_visitor_followup': unknown
  'api/fwfwagent/get_commission_form': unknown
  'api/fwfwagent/get_commission_form_copy': unknown
  'api/fwfwagent/get_commission_form_detail': unknown
  'api/fwfwagent/get_draw_config': unknown
  'api/fwfwagent/get_home_page_recommend': unknown
  'api/fwfwagent/get_house_detail_agent': unknown
  'api/fwfwagent/get_house_list_agent': unknown
  'api/fwfwagent/get_house_message_agent': unknown
  'api/fwfwagent/get_house_phone_show': unknown
  'api/fwfwagent/get_house_trends': unknown
  'api/fwfwagent/get_repeat_house': unknown
  'api/fwfwagent/get_repeat_visitor': unknown
  'api/fwfwagent/get_standards_declarations': unknown
  'api/fwfwagent/get_store_group': unknown
  'api/fwfwagent/get_visitor_detail': unknown
  'api/fwfwagent/get_visitor_list': unknown
  'api/fwfwagent/get_visitor_message': unknown
  'api/fwfwagent/get_whole_company_fwfw': unknown
  'api/fwfwagent/get_yes_no_company_fwfw': unknown
  'api/fwfwagent/houseStatusZ': unknown
  'api/fwfwagent/house_edit_agent': unknown
  'api/fwfwagent/house_edit_price': unknown
  'api/fwfwagent/house_rent_sale': unknown
  'api/fwfwagent/matching_house': unknown
  'api/fwfwagent/matching_visitor': unknown
  'api/fwfwagent/obtainUserAddress': string | null
  'api/fwfwagent/phoneLoks': unknown
  'api/fwfwagent/share_house_visitor': unknown
  'api/fwfwagent/shift_house_visitor': unknown
  'api/fwfwagent/show_house_number': { is_auth: boolean } | null
  'api/fwfwagent/show_phone_house': unknown
  'api/fwfwagent/show_phone_visitor': unknown
  'api/fwfwagent/store_transfer_add_agent': unknown
  'api/fwfwagent/visitorStatusZ': unknown
  'api/fwfwagent/visitorUnits': string[] | null
  'api/fwfwagent/visitor_edit': unknown
}
