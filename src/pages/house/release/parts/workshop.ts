import { HouseConfigType } from '@/api/dictionaries'
import { choice, decimal } from '@/forms/rows'
import type { Publication } from './publication'
import { address, area, common, contact, media, price, rent, severalRow, wording, yearBuilt } from './rows'

const workshop = { construction_time: '', workshop_supporting: '', supporting_fac: '', workshop_trait: '' }
const equipment = [
  severalRow(HouseConfigType.workshopEquipment, 'workshop_supporting', '厂房配套'),
  severalRow(HouseConfigType.facilities, 'supporting_fac', '配套设施'),
  severalRow(HouseConfigType.workshopTrait, 'workshop_trait', '厂房特点'),
]

export const saleWorkshop: Publication = {
  kind: 'sale',
  what: '厂房',
  record: { ...common, ...workshop, price: '', is_possible_eia: '0', warehouse_trait: '' },
  rows: [
    area(),
    address(),
    decimal('floorage', '建筑面积', { placeholder: '请输入', unit: 'm²', required: '请选择建筑面积' }),
    yearBuilt({ required: '请输入建造年代' }),
    price(),
    choice(
      'is_possible_eia',
      '是否可办环评',
      [
        { text: '不可办', value: '0' },
        { text: '可办', value: '1' },
      ],
      { required: '请选择是否可办环评' },
    ),
    ...equipment,
    ...contact(),
    ...wording('厂房', 'title required'),
    ...media('请选择图片'),
  ],
}

export const rentalWorkshop: Publication = {
  kind: 'rental',
  what: '厂房',
  record: { ...common, ...workshop, rent: '', rent_unit: '', price: '' },
  rows: [
    area({ listedRoad: true }),
    address(),
    decimal('floorage', '总面积', { placeholder: '请输入面积', unit: 'm²', required: '请输入总面积' }),
    yearBuilt({ required: '请输入建造年代' }),
    ...rent(),
    ...equipment,
    ...contact(),
    ...wording('厂房', 'title required'),
    ...media('请选择图片'),
  ],
}
