import { demand, Table } from './records'
import { refuse, text, type Fields } from './endpoint'
import type { User } from './users'

/** The address books of the users: where booked people are to come. */
interface Address {
  id: number
  uid: number
  name: string
  mobile: string
  city: string
  address: string
}
export const addresses = new Table<Address>([
  { uid: 1, name: '林晓禾', mobile: '13800000001', city: '广东省/广州市/番禺区', address: '市桥路88号锦绣花园3栋1201' },
  { uid: 1, name: '林妈妈', mobile: '13800000011', city: '广东省/广州市/海珠区', address: '江南大道12号2楼' },
])

export function ownAddress(id: unknown, user: User): Address {
  const address = addresses.get(id)
  return address.uid === user.id ? address : refuse('找不到该地址')
}

/** Who is to be visited, when and where, as every line asks for it. */
export function visitOf(fields: Fields, customer: User) {
  demand(fields, { address_id: '请选择地址', time: '请选择上门日期', time_a: '请选择上门时间', time_b: '请选择上门时间' })
  const { name, mobile, city, address } = ownAddress(fields.address_id, customer)
  const { time, time_a, time_b, notes } = fields
  return {
    customer: customer.id,
    name,
    mobile,
    region: city.split('/'),
    address,
    day: text(time),
    time_a: text(time_a),
    time_b: text(time_b),
    notes: text(notes),
  }
}
