import type { Banner, OssSettings } from '../types'

export interface Index {
  'api/index/get_banner': Banner[]
  'api/index/get_banner_type_id': unknown
  'api/index/get_config': unknown
  'api/index/get_industry_copy': unknown
  'api/index/oss_config': OssSettings
  'api/index/push_problem': unknown
  'api/index/tem_hide': unknown
}
