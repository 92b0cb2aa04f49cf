import { prefetched } from '@/components/options'
import { decimal, empty, longText, photos, text, type Check, type FormRecord, type FormRow } from '@/forms/rows'
import { birthSeconds } from '@/pages/marriage/parts/birth'
import { constellations, educations, occupations } from '@/pages/marriage/parts/choices'
import {
  age,
  area,
  areaOrAny,
  background,
  birth,
  height,
  incomeInput,
  introduction,
  nickname,
  personRecord,
  pickName,
  required,
  sex,
  vow,
  wishes,
  withRanges,
} from '@/pages/marriage/parts/form'
import { marriageDuplicates, uniquePhone } from '@/records/duplicates'
import { dictionary, MatchConfigType } from './customers'
import { idCardError } from './idCard'

export const customerRecord: FormRecord = {
  ...personRecord,
  ...empty('real_name id_number beborn_time_show photograph source source_type notes'),
  sex: '男',
}

/** The validation errors, in the order in which a new customer is checked. */
const errors = {
  name: '请输入昵称',
  mobile: '请填写手机号',
  real_name: '请输入姓名',
  sex: '请选择性别',
  beborn_time_show: '请选择出生日期',
  height: '请输入身高',
  income: '请填写月收入',
  nation: '请填写民族',
  education: '请选择学历',
  hun: '请选择婚姻情况',
  industry: '请选择行业',
  fang: '请选择买房情况',
  che: '请选择买车情况',
  domicile: '请选择户籍',
  x_address: '请选择现居地',
  d_age_from: '请填写择偶年龄',
  d_height_from: '请填写择偶身高',
  d_income_from: '请填写择偶月收入',
  d_hun: '请选择择偶婚姻状况',
  d_fang: '请选择择偶买房情况',
  d_che: '请选择择偶买车情况',
  d_education: '请选择择偶学历',
  d_industry: '请选择择偶行业',
  d_domicile: '请选择择偶户籍',
  d_address: '请选择择偶现居地',
  images: '请上传图片',
}

const idCard: Check = ({ id_number }) => {
  const message = id_number ? idCardError(String(id_number)) : undefined
  return message ? { field: 'id_number', message } : undefined
}
const newChecks = Object.keys(errors).flatMap((field) => (field === 'real_name' ? [field, idCard] : [field]))
const editChecks = `name mobile real_name sex beborn_time_show height education hun income nation industry fang che domicile x_address
  d_industry d_age_from d_height_from d_income_from d_hun d_fang d_che d_education d_domicile d_address images`.split(/\s+/)

/** A draft needs only a name and a number. An edit doesn't check the identity card. */
export const checksFor = (draft: boolean, isNew: boolean): (string | Check)[] =>
  draft ? ['name', 'mobile'] : isNew ? newChecks : editChecks

/** An edit sends all that the service returned, except `status`. */
export function customerBody(record: FormRecord, draft: boolean, isNew: boolean): FormRecord {
  const born = birthSeconds(record.beborn_time_show)
  const own = isNew
    ? { beborn_time: record.beborn_time_show ? born : undefined }
    : { beborn_time: born, income: Number(record.income) || 0, status: undefined }
  return withRanges({ ...record, images: record.images ?? '', photograph: record.photograph ?? '', ...own, draft: draft ? 1 : '' })
}

/** Calling it requests the option lists. */
export function customerSections(): Record<string, FormRow[]> {
  const lists = { trades: prefetched(occupations), degrees: prefetched(educations) }
  const customer = [
    nickname,
    text('real_name', '真实姓名', { max: 30, placeholder: '请输入真实姓名' }),
    uniquePhone('mobile', '手机号', marriageDuplicates, { props: { max: 11, placeholder: '请输入' } }),
    text('id_number', '身份证号', { max: 18, placeholder: '请输入身份证号' }),
    sex,
    birth('beborn_time_show'),
    { ...age, shown: ({ beborn_time_show }: FormRecord) => !!beborn_time_show },
    height,
    decimal('income', '月收入(元)', incomeInput),
    ...background(lists),
    area('domicile', '户籍'),
    area('x_address', '现居地'),
    pickName('constellation', '星座', constellations),
    vow,
    introduction(50),
    photos('images', '上传图片', { max: 10, toService: 'user' }),
  ]
  const partner = [
    ...wishes(lists, areaOrAny),
    pickName('source', '信息来源', dictionary(MatchConfigType.source)),
    pickName('source_type', '来源方式', dictionary(MatchConfigType.sourceType)),
    longText('notes', '备注'),
    photos('photograph', '照片', { toService: 'filename' }),
  ]
  return { 个人情况: required(customer, errors), 择偶标准: required(partner, errors) }
}
