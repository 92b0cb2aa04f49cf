import { HouseConfigType } from '@/api/dictionaries'
import { is_shi } from '@/api/options'
import { choice, decimal, numbers } from '@/forms/rows'
import type { Publication } from './publication'
import { address, area, common, contact, floor, floorNumber, media, price, rent, requiredRow, wording } from './rows'

const shop = {
  rq_id: '',
  floor: '',
  floor_number: '',
  wide: '',
  deep: '',
  high: '',
  shops_type: '',
  is_street: '0',
  manage_state: '',
  manage_industry: '',
  ownership_state: '',
}
const measures = numbers({ wide: '宽度', deep: '进深', high: '层高' }, { unit: '米' })

export const saleShop: Publication = {
  kind: 'sale',
  what: '商铺',
  record: { ...common, ...shop, price: '', refer_unit_price: '' },
  rows: [
    area(),
    address(),
    floorNumber,
    floor,
    decimal('floorage', '建造面积', { placeholder: '请输入面积', unit: 'm²', required: '请选择建造面积' }),
    ...measures,
    price(),
    requiredRow(HouseConfigType.shopType, 'shops_type', '商铺类型'),
    choice('is_street', '是否临街', is_shi, { required: '请选择是否临街' }),
    requiredRow(HouseConfigType.tradeState, 'manage_state', '经营状态'),
    requiredRow(HouseConfigType.trade, 'manage_industry', '经营行业'),
    requiredRow(HouseConfigType.ownershipState, 'ownership_state', '产权情况'),
    ...contact(),
    ...wording('商铺', 'title required'),
    ...media('请选择图片'),
  ],
}

export const rentalShop: Publication = {
  kind: 'rental',
  what: '商铺',
  record: { ...common, ...shop, rent: '', rent_unit: '' },
  rows: [
    area(),
    address(),
    floorNumber,
    floor,
    decimal('floorage', '建筑面积', { placeholder: '请输入面积', unit: 'm²', required: '请选输入面积' }),
    ...measures,
    ...rent(),
    requiredRow(HouseConfigType.shopType, 'shops_type', '商铺类型'),
    // This form sends numbers once the choice was touched.
    choice(
      'is_street',
      '是否临街',
      [
        { text: '否', value: 0 },
        { text: '是', value: 1 },
      ],
      { required: '请选择是否临街' },
    ),
    requiredRow(HouseConfigType.tradeState, 'manage_state', '经营状态'),
    requiredRow(HouseConfigType.trade, 'manage_industry', '经营行业'),
    ...contact(),
    ...wording('商铺', 'title required'),
    ...media('请选择封面图'),
  ],
}
