import { HouseConfigType } from '@/api/dictionaries'
import { is_shi } from '@/api/options'
import { choice, decimal, digits, numbers, place } from '@/forms/rows'
import type { Publication } from './publication'
import { area, common, contact, dictionaryRow, media, price, rent, wording } from './rows'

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
    place('address', '详细地址', { placeholder: '请输入' }),
    digits('floor_number', '共几层', { required: '请输入共几层' }),
    digits('floor', '所在楼层', { required: '请输入所在楼层' }),
    decimal('floorage', '建造面积', { placeholder: '请输入面积', unit: 'm²', required: '请选择建造面积' }),
    ...measures,
    price(),
    dictionaryRow(HouseConfigType.shopType, 'shops_type', '商铺类型', { required: '请选择商铺类型' }),
    choice('is_street', '是否临街', is_shi, { required: '请选择是否临街' }),
    dictionaryRow(HouseConfigType.tradeState, 'manage_state', '经营状态', { required: '请选择经营状态' }),
    dictionaryRow(HouseConfigType.trade, 'manage_industry', '经营行业', { required: '请选择经营行业' }),
    dictionaryRow(HouseConfigType.ownershipState, 'ownership_state', '产权情况', { required: '请选择产权情况' }),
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
    place('address', '详细地址', { placeholder: '请输入' }),
    digits('floor_number', '共几层', { required: '请输入共几层' }),
    digits('floor', '所在楼层', { required: '请输入所在楼层' }),
    decimal('floorage', '建筑面积', { placeholder: '请输入面积', unit: 'm²', required: '请选输入面积' }),
    ...measures,
    ...rent(),
    dictionaryRow(HouseConfigType.shopType, 'shops_type', '商铺类型', { required: '请选择商铺类型' }),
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
    dictionaryRow(HouseConfigType.tradeState, 'manage_state', '经营状态', { required: '请选择经营状态' }),
    dictionaryRow(HouseConfigType.trade, 'manage_industry', '经营行业', { required: '请选择经营行业' }),
    ...contact(),
    ...wording('商铺', 'title required'),
    ...media('请选择封面图'),
  ],
}
