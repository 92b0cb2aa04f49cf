import { beCurrent } from '@/api/client'
import { byName, namesOf, prefetched, type Options } from '@/components/options'
import FeeField from '@/forms/fields/FeeField.vue'
import { isEmptyOrZero } from '@/forms/form'
import type { Id, Offer } from '@/forms/paidTime'
import {
  choice,
  custom,
  digits,
  empty,
  longText,
  photos,
  picker,
  place,
  region,
  several,
  text,
  type FormRecord,
  type FormRow,
} from '@/forms/rows'
import { any, dictionary, feeUnits, InstallConfigType, skills, trades } from './choices'
import { isCompany } from './listings'

/** The providers' form and the company's both send all of it. */
export const listingRecord: FormRecord & Offer & { identity: Id; is_topping: Id } = {
  ...empty(`region publisher_name publisher_phone service_type service_skills certificate experience service_time fees mesure title content
    service_commitment images shop_name shop_address position entrust_store_id city more_matters`),
  show_buy_id: '',
  top_buy_id: '',
  identity: 1,
  is_topping: '0',
  image: [],
}

/** A person has no shop. */
export const noShop = empty('shop_name shop_address position')

export const oneName = (field: string, label: string, options: Options, required?: string): FormRow =>
  picker(field, label, options, { returnName: true, required })
const names = (field: string, label: string, options: Options, required: string): FormRow =>
  several(field, label, options, { returnName: true, required })

const fee = custom('fees', '收费标准', FeeField, {
  props: { units: feeUnits },
  fields: ['fees', 'mesure'],
  marked: true,
  check({ fees, mesure }) {
    if (isEmptyOrZero(fees)) return { field: 'fees', message: '请选择输入收费标准' }
    return mesure ? undefined : { field: 'fees', message: '请选择收费标准单位' }
  },
})

export const city = region('region', '所在城市', { required: '请选择所在城市' })
export const name = text('publisher_name', '姓名', { required: '请输入姓名' })
export const phoneInput = { max: 11, placeholder: '联系手机号' }
export const pictures = photos('images', '上传图片', { required: '请上传图片' })

/** Calling these two requests the lists of their multi-select rows. */
export const commitment = (): FormRow =>
  names('service_commitment', '服务承诺', prefetched(dictionary(InstallConfigType.commitment)), '请选择服务承诺')

export function offerRows(): FormRow[] {
  const certificates = namesOf(() => beCurrent('api/az/get_configtype', { type_id: InstallConfigType.certificate }))
  return [
    oneName('service_type', '服务类型', [...byName([any]), ...trades], '请选择服务类型'),
    names('service_skills', '服务技能', prefetched(skills), '请选择服务技能'),
    names('certificate', '工种证', prefetched(certificates), '请选择工种证'),
    oneName('experience', '经验', dictionary(InstallConfigType.experience), '请选择经验'),
    oneName('service_time', '服务时间', dictionary(InstallConfigType.serviceTime), '请选择服务时间'),
    fee,
    text('title', '标题', { max: 30, required: '请输入标题' }),
    longText('content', '详情', { required: '请输入详情描述' }),
  ]
}

const identities = [
  { text: '公司', value: 1 },
  { text: '个人', value: 2 },
]

export const publishingRows = (): FormRow[] => [
  city,
  name,
  digits('publisher_phone', '电话', { ...phoneInput, required: '请输入电话' }),
  ...offerRows(),
  choice('identity', '身份', identities, { marked: true }),
  text('shop_name', '店铺名称', { max: 30, shown: isCompany }),
  place('shop_address', '店铺地址', { shown: isCompany }),
  commitment(),
  pictures,
]
