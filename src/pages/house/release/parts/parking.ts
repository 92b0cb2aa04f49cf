import { HouseConfigType } from '@/api/dictionaries'
import { decimal } from '@/forms/rows'
import type { Publication } from './publication'
import { address, area, common, contact, media, price, rent, requiredRow, wording } from './rows'

const parking = { rq_id: '', rq_name: '', parking_type: '', parking_state: '' }
const firstRows = [
  area({ community: true }),
  address(),
  decimal('floorage', '面积', { placeholder: '请输入面积', unit: 'm²', required: '请输入面积' }),
]
const lastRows = [
  requiredRow(HouseConfigType.parkingType, 'parking_type', '车位类型'),
  requiredRow(HouseConfigType.parkingState, 'parking_state', '车位概况'),
  ...contact(),
  ...wording('车位', 'title optional'),
  ...media('请选择图片'),
]

export const saleParking: Publication = {
  kind: 'sale',
  what: '车位',
  record: { ...common, ...parking, price: '' },
  rows: [...firstRows, price(), ...lastRows],
  closesAfter: 1000,
}

export const rentalParking: Publication = {
  kind: 'rental',
  what: '车位',
  record: { ...common, ...parking, rent: '', rent_unit: '' },
  rows: [...firstRows, ...rent(), ...lastRows],
}
