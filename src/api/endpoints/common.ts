export interface Common {
  'api/common/areaS': unknown
  'api/common/captcha': unknown
  'api/common/hiddens': unknown
  'api/common/uploadCopy': unknown
  'api/common/xieYiS': unknown
}
