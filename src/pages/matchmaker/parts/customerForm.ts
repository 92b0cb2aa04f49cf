import { longText, photos, text, type Check, type FormRecord, type FormRow } from '@/forms/rows'
import { constellations, occupations, orAny } from '@/pages/marriage/parts/choices'
import {
  area,
  asked,
  background,
  birthText,
  body,
  born,
  personRecord,
  pickName,
  pictures,
  sex,
  vow,
  wishes,
  withRanges,
} from '@/pages/marriage/parts/form'
import { marriageDuplicates, uniquePhone } from '@/records/duplicates'
import { dictionary, MatchConfigType } from './customers'
import { idCardGap } from './idCard'

export const customerRecord = {
  ...personRecord,
  sex: '男',
  real_name: '',
  id_number: '',
  photograph: '',
  source: '',
  source_type: '',
  notes: '',
}

/** What has to be there, in the order in which matchmakers are asked for it of a new customer. */
const gaps = {
  name: '请输入昵称',
  mobile: '请填写手机号',
  real_name: '请输入姓名',
  sex: '请选择性别',
  beborn_time: '请选择出生日期',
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
  const message = id_number ? idCardGap(String(id_number)) : undefined
  return message ? { field: 'id_number', message } : undefined
}
const newChecks = Object.keys(gaps).flatMap((field) => (field === 'real_name' ? [field, idCard] : [field]))
/** Cards entered long ago may have numbers that nobody can check any more. */
const editChecks = [
  'name',
  'mobile',
  'real_name',
  'sex',
  'beborn_time',
  'height',
  'education',
  'hun',
  'income',
  'nation',
  'industry',
  'fang',
  'che',
  'domicile',
  'x_address',
  'd_industry',
  'd_age_from',
  'd_height_from',
  'd_income_from',
  'd_hun',
  'd_fang',
  'd_che',
  'd_education',
  'd_domicile',
  'd_address',
  'images',
]
/** A draft needs a name and a number. */
export const checksFor = (draft: boolean, isNew: boolean): (string | Check)[] =>
  draft ? ['name', 'mobile'] : isNew ? newChecks : editChecks

/** What is saved. A change goes with all that the service gave, but for the state, which is the service's affair. */
export function customerBody(record: FormRecord, draft: boolean, stored?: object): FormRecord {
  const { beborn_time, income } = record
  const numbers = stored ? { beborn_time: beborn_time || 0, income: Number(income) || 0 } : { beborn_time: beborn_time || undefined }
  return withRanges({ ...stored, status: undefined, ...record, ...numbers, beborn_time_show: birthText(record), draft: draft ? 1 : '' })
}

export const customerSections: Record<string, FormRow[]> = {
  个人情况: asked(
    [
      text('name', '昵称', { placeholder: '请输入昵称' }),
      text('real_name', '真实姓名', { placeholder: '请输入真实姓名' }),
      uniquePhone('mobile', '手机号', marriageDuplicates),
      text('id_number', '身份证号', { max: 18, placeholder: '请输入身份证号' }),
      sex,
      ...born.map((row): FormRow => (row.field === 'age' ? { ...row, shown: ({ beborn_time }) => !!beborn_time } : row)),
      ...body,
      ...background(orAny(occupations)),
      area('domicile', '户籍'),
      area('x_address', '现居地'),
      pickName('constellation', '星座', constellations),
      vow,
      longText('content', '自我介绍', { max: 50, placeholder: '~简单介绍下自己吧' }),
      pictures({ max: 10, toService: 'user' }),
    ],
    gaps,
  ),
  择偶标准: asked(wishes(orAny(occupations), true), gaps),
  内部信息: [
    pickName('source', '信息来源', dictionary(MatchConfigType.source)),
    pickName('source_type', '来源方式', dictionary(MatchConfigType.sourceType)),
    longText('notes', '备注'),
    photos('photograph', '照片', { max: 99, toService: 'filename' }),
  ],
}
