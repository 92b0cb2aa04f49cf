import { HouseConfigType } from '@/api/dictionaries'
import { decimal, place } from '@/forms/rows'
import type { Publication } from './publication'
import { area, common, contact, dictionaryRow, media, price, rent, wording } from './rows'

const parking = { rq_id: '', rq_name: '', parking_type: '', parking_state: '' }

export const saleParking: Publication = {
  kind: 'sale',
  what: '车位',
  record: { ...common, ...parking, price: '' },
  rows: [
    area({ community: true }),
    place('address', '详细地址', { placeholder: '请输入' }),
    decimal('floorage', '面积', { placeholder: '请输入面积', unit: 'm²', required: '请输入面积' }),
    price(),
    dictionaryRow(HouseConfigType.parkingType, 'parking_type', '车位类型', { required: '请选择车位类型' }),
    dictionaryRow(HouseConfigType.parkingState, 'parking_state', '车位概况', { required: '请选择车位概况' }),
    ...contact(),
    ...wording('车位', 'title optional'),
    ...media('请选择图片'),
  ],
  closesAfter: 1000,
}

export const rentalParking: Publication = {
  kind: 'rental',
  what: '车位',
  record: { ...common, ...parking, rent: '', rent_unit: '' },
  rows: [
    area({ community: true }),
    place('address', '详细地址', { placeholder: '请输入' }),
    decimal('floorage', '面积', { placeholder: '请输入面积', unit: 'm²', required: '请输入面积' }),
    ...rent(),
    dictionaryRow(HouseConfigType.parkingType, 'parking_type', '车位类型', { required: '请选择车位类型' }),
    dictionaryRow(HouseConfigType.parkingState, 'parking_state', '车位概况', { required: '请选择车位概况' }),
    ...contact(),
    ...wording('车位', 'title optional'),
    ...media('请选择图片'),
  ],
}
