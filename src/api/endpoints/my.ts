import type { AgentMembership, UserProfile } from '../types'

export interface My {
  'api/MY/add_collection': unknown
  'api/my/add_retransmission_num': unknown
  'api/my/del_collection': unknown
  'api/my/edit_avatar': unknown
  'api/my/edit_nickname': unknown
  'api/my/get_agent_info': AgentMembership[] | null
  'api/my/get_position': unknown
  'api/my/get_promotion_list': unknown
  'api/my/get_user_images': UserProfile
  'api/my/up_position': unknown
}
