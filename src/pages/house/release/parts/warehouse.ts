import { HouseConfigType } from '@/api/dictionaries'
import { decimal } from '@/forms/rows'
import type { Publication } from './publication'
import { address, area, common, contact, media, price, rent, severalRow, wording, yearBuilt } from './rows'

const warehouse = { construction_time: '', warehouse_supporting: '', supporting_fac: '', warehouse_trait: '' }
const equipment = [
  severalRow(HouseConfigType.warehouseEquipment, 'warehouse_supporting', '仓库配套', 1),
  severalRow(HouseConfigType.facilities, 'supporting_fac', '配套设施'),
  severalRow(HouseConfigType.warehouseTrait, 'warehouse_trait', '仓库特点'),
]

export const saleWarehouse: Publication = {
  kind: 'sale',
  what: '仓库',
  record: { ...common, ...warehouse, price: '', is_possible_eia: '0' },
  rows: [
    area(),
    address(),
    decimal('floorage', '总面积', { placeholder: '请输入', unit: 'm²', required: '请输入总面积' }),
    yearBuilt({ required: '请输入建造年代' }),
    price(),
    ...equipment,
    ...contact(),
    ...wording('仓库', 'title required'),
    ...media('请选择图片'),
  ],
}

export const rentalWarehouse: Publication = {
  kind: 'rental',
  what: '仓库',
  record: { ...common, ...warehouse, rent: '', rent_unit: '', price: '', workshop_supporting: '', workshop_trait: '' },
  rows: [
    area(),
    address(),
    decimal('floorage', '总面积', { placeholder: '请输入面积', unit: 'm²', required: '请输入总面积' }),
    yearBuilt({ required: '请输入建造年代' }),
    ...rent(),
    ...equipment,
    ...contact(),
    ...wording('仓库', 'title required'),
    ...media('请选择图片'),
  ],
}
