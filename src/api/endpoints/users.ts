export interface Users {
  'api/users/customerDervice': string
  'api/users/inviteImg': unknown
  'api/users/myUserCollectAz': unknown
  'api/users/myUserCollectCh': unknown
  'api/users/myUserCollectChDel': unknown
  'api/users/myUserCollectFang': unknown
  'api/users/myUserCollectJz': unknown
  'api/users/myUserCollectZpqz': unknown
  'api/users/myUserCollectZx': unknown
  'api/users/myUserConsumptionList': unknown
  'api/users/userInvite': unknown
}
