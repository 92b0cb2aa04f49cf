import { HouseConfigType } from '@/api/dictionaries'
import { is_shi } from '@/api/options'
import type { FormDescription } from '@/forms/form'
import { choice, day, decimal, digits, photos, picker, type FormRow } from '@/forms/rows'
import { dictionaryRow, has, units, yearBuilt } from '@/pages/house/release/parts/rows'
import { homes } from './listings'

/** The body of a switch between sale and rental. Terms without a row are sent with these start values. */
const terms = {
  becomedue_time: '',
  rent: '',
  rent_unit: '',
  lease_type: '',
  pay_type: '',
  check_in_time: '',
  show_house_time: '',
  price: '',
  buy_price: '',
  mortgage_status: '',
  is_foreclosure: '0',
  buy_method: '',
  sell_method: '',
  construction_time: '',
  ownership_type: '',
  accreditation_state: '',
  accreditation_age: '',
  is_unique_housing: '0',
  stairs_number: '',
  household_number: '',
  ownership_age: '',
  outdoor_images: '',
  house_type_images: '',
  property_images: '',
  use_area: '',
  reason: '',
  is_possible_eia: '0',
  documents: '',
  ownership_state: '',
  water: '',
  electricity: '',
}

/** A row, and the property types (1 住宅 to 8 商铺) for which it is asked; without any, for all. */
type Term = [row: FormRow, types?: number[]]

const rentalTerms: Term[] = [
  [day('becomedue_time', '选择到期时间', { start: 'today' })],
  [decimal('rent', '租金', { required: '请输入租金' })],
  [picker('rent_unit', '租金单位', units, { returnName: true, required: '请选择租金单位' })],
  [dictionaryRow(HouseConfigType.leaseType, 'lease_type', '出租方式'), homes],
  [dictionaryRow(HouseConfigType.rentPayment, 'pay_type', '付款方式'), homes],
  [dictionaryRow(HouseConfigType.viewingTime, 'show_house_time', '看房时间'), homes],
  [day('check_in_time', '入住时间', { start: 'today' }), homes],
]

const saleTerms: Term[] = [
  [decimal('price', '售价', { unit: '万', required: '请输入售价' })],
  [decimal('buy_price', '买进价', { unit: '万' })],
  [decimal('use_area', '使用面积', { unit: 'm²' }), homes],
  [dictionaryRow(HouseConfigType.mortgage, 'mortgage_status', '抵押状态')],
  [choice('is_foreclosure', '是否为法拍房', is_shi)],
  [dictionaryRow(HouseConfigType.buyMethod, 'buy_method', '房东买入方式')],
  [dictionaryRow(HouseConfigType.sellMethod, 'sell_method', '房东售出方式')],
  [yearBuilt(), homes],
  [dictionaryRow(HouseConfigType.ownershipType, 'ownership_type', '产权类型'), homes],
  [dictionaryRow(HouseConfigType.accreditationState, 'accreditation_state', '产权证况'), homes],
  [dictionaryRow(HouseConfigType.accreditationAge, 'accreditation_age', '办证年限'), homes],
  [choice('is_unique_housing', '是否唯一住房', is_shi), homes],
  [digits('stairs_number', '几梯'), homes],
  [digits('household_number', '几户'), homes],
  [dictionaryRow(HouseConfigType.ownershipAge, 'ownership_age', '产权年限'), homes],
  [photos('outdoor_images', '室外图(最多9张)', { max: 9 }), homes],
  [photos('house_type_images', '户型图(最多9张)', { max: 9 }), homes],
  [photos('property_images', '产权图', { max: 1 }), homes],
  [dictionaryRow(HouseConfigType.saleReason, 'reason', '售房原因'), [...homes, 8]],
  [choice('is_possible_eia', '是否可办环评', has), [4]],
  [dictionaryRow(HouseConfigType.documents, 'documents', '证件情况'), [4, 5, 6, 7]],
  [dictionaryRow(HouseConfigType.ownershipState, 'ownership_state', '产权情况'), [8]],
]

/** The terms that a listing of this property type needs in its new kind. */
export const termsFor = (to: 'rental' | 'sale', houseTypeId?: number | string | null): FormDescription<typeof terms> => ({
  record: terms,
  rows: (to === 'rental' ? rentalTerms : saleTerms)
    .filter(([, types]) => !types || types.includes(Number(houseTypeId)))
    .map(([row]) => row),
})
