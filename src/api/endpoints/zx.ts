export interface Zx {
  'api/zx/banner': unknown
  'api/zx/renovationAc': unknown
  'api/zx/renovationBrand': unknown
  'api/zx/renovationCang': unknown
  'api/zx/renovationDetail': unknown
  'api/zx/renovationDetailH': unknown
  'api/zx/renovationList': unknown
  'api/zx/renovationListWx': unknown
  'api/zx/renovationMobile': unknown
  'api/zx/renovationMobileAdd': unknown
  'api/zx/renovationOrder': unknown
  'api/zx/renovationType': unknown
}
