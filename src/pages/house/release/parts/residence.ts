import { HouseConfigType } from '@/api/dictionaries'
import { is_shi } from '@/api/options'
import { choice, day, decimal, digits, place, unset } from '@/forms/rows'
import type { Publication } from './publication'
import { area, common, contact, severalRow, dictionaryRow, has, media, price, rent, rooms, wording, yearBuilt } from './rows'

/** Only the rooms have to be told. */
const counts = (required: string) => rooms().map((row) => (row.field === 'room' ? { ...row, required } : row))
const floors = [
  digits('floor', '所在楼层', { required: '请输入所在楼层' }),
  digits('floor_number', '共几层', { required: '请输入共几层' }),
  decimal('floorage', '建筑面积', { placeholder: '请输入面积', unit: 'm²', required: '请选择建筑面积' }),
]
/** Known only of communities that the service lists. */
const yearOfCommunity = yearBuilt('建造年代', { shown: ({ rq_id }) => Boolean(rq_id) })
const lift = choice('is_stairs', '有无电梯', has, { required: '请选择有无电梯' })
const onlyHome = choice('is_unique_housing', '是否唯一住房', is_shi, { required: '请选择是否唯一住房' })
const facing = dictionaryRow(HouseConfigType.facing, 'point', '主卧朝向')
const renovation = dictionaryRow(HouseConfigType.renovation, 'renovation', '装修情况', { required: '请选择装修情况' })

const layout = {
  rq_id: '',
  rq_name: '',
  room: '',
  hall: '',
  kitchen: '',
  toilet: '',
  balcony: '',
  floor: '',
  floor_number: '',
  construction_time: '',
  renovation: '',
  is_stairs: '0',
  is_unique_housing: '0',
}
const terms = {
  rent: '',
  rent_unit: '',
  lease_type: '',
  pay_type: '',
  show_house_time: '',
  check_in_time: '',
  furniture_appliances: '',
  point: '',
}

/** 住宅, 公寓 */
export const saleResidence: Publication = {
  kind: 'sale',
  record: {
    ...common,
    ...unset('point'),
    ...layout,
    price: '',
    ownership_type: '',
    ownership_age: '',
    accreditation_state: '',
    accreditation_age: '',
    use_area: '',
    refer_unit_price: '',
    outdoor_images: '',
  },
  rows: [
    area({ community: true, years: true }),
    place('address', '详细地址', { placeholder: '请输入' }),
    ...counts('请输入室'),
    ...floors,
    yearOfCommunity,
    price(),
    dictionaryRow(HouseConfigType.ownershipType, 'ownership_type', '产权类型', { required: '请选择产权类型' }),
    dictionaryRow(HouseConfigType.ownershipAge, 'ownership_age', '产权年限', { required: '请选择产权年限' }),
    dictionaryRow(HouseConfigType.accreditationState, 'accreditation_state', '产权证况', {
      required: '请选择产权证况',
      without: '不限产权',
    }),
    dictionaryRow(HouseConfigType.accreditationAge, 'accreditation_age', '办证年限', { required: '请选择办证年限', without: '不限年限' }),
    renovation,
    lift,
    facing,
    onlyHome,
    ...contact(),
    ...wording('房源', 'title optional'),
    ...media('请选择图片'),
  ],
}

/** 住宅, 公寓 */
export const rentalResidence: Publication = {
  kind: 'rental',
  record: { ...common, ...layout, ...terms, position: '' },
  rows: [
    area({ community: true }),
    place('address', '详细地址', { placeholder: '请选择' }),
    ...rentalTerms(),
    ...wording('房源', 'title optional'),
    ...media('请选择图片'),
  ],
  planTerms: { tooLong: '', clearsLongerTop: true },
}

export const saleVilla: Publication = {
  kind: 'sale',
  what: '别墅',
  record: {
    ...common,
    ...layout,
    ...unset('point'),
    price: '',
    ownership_type: '',
    accreditation_state: '',
    accreditation_age: '',
    refer_unit_price: '',
  },
  rows: [
    area({ community: true, years: true }),
    place('address', '详细地址', { placeholder: '请输入' }),
    ...counts('请输入室'),
    ...floors,
    yearOfCommunity,
    price(),
    dictionaryRow(HouseConfigType.ownershipType, 'ownership_type', '产权类型', { required: '请选择产权类型' }),
    dictionaryRow(HouseConfigType.accreditationState, 'accreditation_state', '产权证况', {
      required: '请选择产权证况',
      without: '不限产权',
    }),
    dictionaryRow(HouseConfigType.accreditationAge, 'accreditation_age', '办证年限', { required: '请选择办证年限', without: '不限年限' }),
    renovation,
    facing,
    lift,
    onlyHome,
    ...contact(),
    ...wording('别墅', 'title optional'),
    ...media('请选择封面图'),
  ],
}

export const rentalVilla: Publication = {
  kind: 'rental',
  what: '别墅',
  record: { ...common, ...layout, ...terms },
  rows: [
    area({ community: true }),
    place('address', '详细地址', { placeholder: '请输入' }),
    ...rentalTerms(),
    ...wording('别墅', 'title optional'),
    ...media('请选择图片'),
  ],
}

/** From the layout to the contact, homes to let are asked the same. */
function rentalTerms() {
  return [
    ...counts('请输入几室'),
    ...floors,
    ...rent(),
    dictionaryRow(HouseConfigType.leaseType, 'lease_type', '出租方式', { required: '请选择出租方式' }),
    dictionaryRow(HouseConfigType.rentPayment, 'pay_type', '付款方式', { required: '请选择付款方式' }),
    dictionaryRow(HouseConfigType.viewingTime, 'show_house_time', '看房时间', { required: '请选择看房时间' }),
    day('check_in_time', '入住时间', { start: 'today', required: '请选择入住时间' }),
    renovation,
    lift,
    severalRow(HouseConfigType.furniture, 'furniture_appliances', '家具家电'),
    facing,
    ...contact(),
  ]
}
