import { HouseConfigType } from '@/api/dictionaries'
import { decimal } from '@/forms/rows'
import type { Publication } from './publication'
import { address, area, common, contact, media, price, rent, requiredRow, wording } from './rows'

const land = { land_type: '', land_state: '' }
const lastRows = [
  requiredRow(HouseConfigType.landType, 'land_type', '土地类型'),
  requiredRow(HouseConfigType.landState, 'land_state', '土地概况'),
  ...contact(),
  ...wording('土地', 'title required'),
  ...media('请选择图片'),
]

export const saleLand: Publication = {
  kind: 'sale',
  what: '土地',
  record: { ...common, ...land, price: '' },
  rows: [
    area(),
    address(),
    decimal('floorage', '建造面积', { placeholder: '请输入面积', unit: 'm²', required: '请输入建造面积' }),
    price(),
    ...lastRows,
  ],
  entrustsAtOnce: true,
}

export const rentalLand: Publication = {
  kind: 'rental',
  what: '土地',
  record: { ...common, ...land, rent: '', rent_unit: '' },
  rows: [
    area(),
    address(),
    decimal('floorage', '面积', { placeholder: '请输入面积', unit: 'm²', required: '请输入面积' }),
    ...rent(),
    ...lastRows,
  ],
}
