import { HouseConfigType } from '@/api/dictionaries'
import { decimal, place } from '@/forms/rows'
import type { Publication } from './publication'
import { area, common, contact, dictionaryRow, media, price, rent, wording } from './rows'

const land = { land_type: '', land_state: '' }

export const saleLand: Publication = {
  kind: 'sale',
  what: '土地',
  record: { ...common, ...land, price: '' },
  rows: [
    area(),
    place('address', '详细地址', { placeholder: '请输入' }),
    decimal('floorage', '建造面积', { placeholder: '请输入面积', unit: 'm²', required: '请输入建造面积' }),
    price(),
    dictionaryRow(HouseConfigType.landType, 'land_type', '土地类型', { required: '请选择土地类型' }),
    dictionaryRow(HouseConfigType.landState, 'land_state', '土地概况', { required: '请选择土地概况' }),
    ...contact(),
    ...wording('土地', 'title required'),
    ...media('请选择图片'),
  ],
  entrustsAtOnce: true,
}

export const rentalLand: Publication = {
  kind: 'rental',
  what: '土地',
  record: { ...common, ...land, rent: '', rent_unit: '' },
  rows: [
    area(),
    place('address', '详细地址', { placeholder: '请输入' }),
    decimal('floorage', '面积', { placeholder: '请输入面积', unit: 'm²', required: '请输入面积' }),
    ...rent(),
    dictionaryRow(HouseConfigType.landType, 'land_type', '土地类型', { required: '请选择土地类型' }),
    dictionaryRow(HouseConfigType.landState, 'land_state', '土地概况', { required: '请选择土地概况' }),
    ...contact(),
    ...wording('土地', 'title required'),
    ...media('请选择图片'),
  ],
}
