import { HouseConfigType } from '@/api/dictionaries'
import { is_shi } from '@/api/options'
import { isEmpty } from '@/forms/form'
import { choice, day, decimal, unset } from '@/forms/rows'
import type { Publication } from './publication'
import {
  address,
  area,
  common,
  contact,
  dictionaryRow,
  floor,
  floorNumber,
  has,
  media,
  price,
  rent,
  requiredRow,
  rooms,
  severalRow,
  wording,
  yearBuilt,
} from './rows'

/** Of the five counts only 室 is required. */
const counts = (required: string) => rooms().map((row) => (row.field === 'room' ? { ...row, required, missing: isEmpty } : row))
const floors = [floor, floorNumber, decimal('floorage', '建筑面积', { placeholder: '请输入面积', unit: 'm²', required: '请选择建筑面积' })]
/** Known only of communities that the service lists. */
const yearOfCommunity = yearBuilt({ shown: ({ rq_id }) => Boolean(rq_id) })
const lift = choice('is_stairs', '有无电梯', has, { required: '请选择有无电梯' })
const onlyHome = choice('is_unique_housing', '是否唯一住房', is_shi, { required: '请选择是否唯一住房' })
const facing = dictionaryRow(HouseConfigType.facing, 'point', '主卧朝向')
const renovation = requiredRow(HouseConfigType.renovation, 'renovation', '装修情况')

const ownership = requiredRow(HouseConfigType.ownershipType, 'ownership_type', '产权类型')
const certificate = [
  requiredRow(HouseConfigType.accreditationState, 'accreditation_state', '产权证况', '不限产权'),
  requiredRow(HouseConfigType.accreditationAge, 'accreditation_age', '办证年限', '不限年限'),
]
/** The first rows of both sale forms. */
const saleBasics = [area({ community: true, years: true }), address(), ...counts('请输入室'), ...floors, yearOfCommunity, price()]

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
    ...saleBasics,
    ownership,
    requiredRow(HouseConfigType.ownershipAge, 'ownership_age', '产权年限'),
    ...certificate,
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
  rows: [area({ community: true }), address('请选择'), ...rentalTerms(), ...wording('房源', 'title optional'), ...media('请选择图片')],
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
    ...saleBasics,
    ownership,
    ...certificate,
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
  rows: [area({ community: true }), address(), ...rentalTerms(), ...wording('别墅', 'title optional'), ...media('请选择图片')],
}

/** The rows that both rental forms share, from the room counts to the contact. */
function rentalTerms() {
  return [
    ...counts('请输入几室'),
    ...floors,
    ...rent(),
    requiredRow(HouseConfigType.leaseType, 'lease_type', '出租方式'),
    requiredRow(HouseConfigType.rentPayment, 'pay_type', '付款方式'),
    requiredRow(HouseConfigType.viewingTime, 'show_house_time', '看房时间'),
    day('check_in_time', '入住时间', { start: 'today', required: '请选择入住时间' }),
    renovation,
    lift,
    severalRow(HouseConfigType.furniture, 'furniture_appliances', '家具家电'),
    facing,
    ...contact(),
  ]
}
