export interface Tongj {
  'api/Tongj/tongJiZong': unknown
}
