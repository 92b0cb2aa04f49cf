export interface Messages {
  'api/Messages/msgBroker': unknown
  'api/Messages/msgBrokerDetail': unknown
  'api/Messages/msgBrokerDetail2': unknown
  'api/Messages/msgBrokerDetail3': unknown
  'api/Messages/msgSystem': unknown
}
