import type { SessionUser } from '../types'

export interface Login {
  'api/login/bangPhone': unknown
  'api/login/get_ws_url': string
  'api/login/login': SessionUser
  'api/login/loginPassword': unknown
  'api/login/passwordEdit': unknown
  'api/login/wxLogin': unknown
}
