export interface Ch {
  'api/ch/add_evaluate': unknown
  'api/ch/banner': unknown
  'api/ch/eatCang': unknown
  'api/ch/eatDetail': unknown
  'api/ch/eatDetailH': unknown
  'api/ch/eatIndustry': unknown
  'api/ch/eatList': unknown
  'api/ch/eatMobile': unknown
  'api/ch/eatMobileAdd': unknown
  'api/ch/eatOrder': unknown
  'api/ch/eatTag': unknown
  'api/ch/eatTime': unknown
  'api/ch/get_evaluate': unknown
  'api/ch/my_participation_record': unknown
}
