import type { DisplayPlan, Option } from '../types'

export interface Fwfw {
  'api/fwfw/add_rent_house': unknown
  'api/fwfw/add_selling_house': unknown
  'api/fwfw/find_broker': unknown
  'api/fwfw/get_configtype': Option[]
  'api/fwfw/get_configtype_v2': { id: number; list: Option[] | null }[] | null
  'api/fwfw/get_house_detail': unknown
  'api/fwfw/get_house_open_region_road': { region: string; children: Option[] | null }[] | null
  'api/fwfw/get_house_phone': unknown
  'api/fwfw/get_house_phone_show': unknown
  'api/fwfw/get_house_type': Option<number>[]
  'api/fwfw/get_my_house_list': unknown
  'api/fwfw/get_publish_config': DisplayPlan[]
  'api/fwfw/get_rq_detail': unknown
  'api/fwfw/get_rq_list': unknown
  'api/fwfw/get_service_hall_type': unknown
  'api/fwfw/helpme_find_house': unknown
  'api/fwfw/home_page_list': unknown
  'api/fwfw/house_detail': unknown
  'api/fwfw/house_list': unknown
  'api/fwfw/house_list_wx': unknown
  'api/fwfw/housetype_detail': unknown
  'api/fwfw/map_find_house_get_message': unknown
  'api/fwfw/map_find_house_get_message_all': unknown
  'api/fwfw/map_find_house_get_open_agent': Option[]
  'api/fwfw/publisherFwList': unknown
  'api/fwfw/road_get_all_rq': unknown
  'api/fwfw/road_get_all_rqs': unknown
  'api/fwfw/service_hall_contactnow': unknown
  'api/fwfw/service_hall_detail': unknown
  'api/fwfw/service_hall_list': unknown
  'api/fwfw/service_hall_release': unknown
  'api/fwfw/store_transfer_add': unknown
  'api/fwfw/store_transfer_get_my_detail': unknown
  'api/fwfw/store_transfer_get_my_edit': unknown
  'api/fwfw/store_transfer_get_my_list': unknown
  'api/fwfw/store_transfer_list': unknown
  'api/fwfw/store_transfer_set_my_del': unknown
  'api/fwfw/store_transfer_set_my_status': unknown
  'api/fwfw/user_del_house': unknown
  'api/fwfw/user_edit_house': unknown
  'api/fwfw/user_set_status': unknown
}
