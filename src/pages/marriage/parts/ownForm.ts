import IconEdit from '~icons/ph/pencil-simple'
import { prefetched } from '@/components/options'
import { custom, decimal, digits, photos, picker, text, type FormRow } from '@/forms/rows'
import { servedRegions } from '@/forms/servedRegions'
import { ageSpans, educations, maritalStates, occupations, owned, withAny, withoutAny } from './choices'
import {
  age,
  area,
  background,
  birth,
  bounds,
  height,
  heightInput,
  incomeInput,
  introduction,
  nickname,
  pickName,
  required,
  sex,
  vow,
  wishedStanding,
  wishes,
} from './form'
import PlainRegionField from './PlainRegionField.vue'

/** The validation errors, in the order of the checks. */
export const ownErrors = {
  name: '请输入昵称',
  sex: '请选择性别',
  beborn_timex: '请选择出生日期',
  height: '请输入身高',
  age: '请输入年龄',
  income: '请输入月收入',
  nation: '请输入民族',
  education: '请选择学历',
  hun: '请选择婚姻情况',
  industry: '请选择行业',
  fang: '请选择买房情况',
  che: '请选择买车情况',
  domicile: '请选择户籍',
  region: '请选择区域',
  x_address: '请选择现居地',
  mobile: '请输入手机号',
  images: '请选择照片',
  d_age_from: '请选择偶年龄',
  d_height_from: '请输入择偶身高',
  d_income_from: '请输入择偶月收入',
  d_hun: '请选择偶婚姻状况',
  d_fang: '请选择偶买房情况',
  d_che: '请选择偶买车情况',
  d_domicile: '请选择择偶户籍',
  d_address: '请选择择偶现居地',
  d_education: '请选择偶学历',
  d_industry: '请选择偶行业',
}

const ownName: FormRow = { ...nickname, props: { ...nickname.props, icon: IconEdit } }

/** Calling it requests the option lists. */
export function ownSections(): Record<string, FormRow[]> {
  const lists = { trades: prefetched(withoutAny(occupations)), degrees: prefetched(educations) }
  const member = [
    ownName,
    sex,
    birth('beborn_timex'),
    age,
    height,
    decimal('income', '月收入(元)', incomeInput),
    ...background(lists),
    area('domicile', '户籍'),
    area('region', '区域'),
    area('x_address', '现居地'),
    digits('mobile', '手机号', { max: 11 }),
    text('constellation', '星座', { max: 30 }),
    vow,
    introduction(200),
    photos('images', '上传图片', { max: 9, marked: false }),
  ]
  return { 个人情况: required(member, ownErrors), 择偶标准: required(wishes(lists, area), ownErrors) }
}

// The first edition of the form

export const olderErrors = {
  name: '请输入昵称',
  sex: '请选择性别',
  beborn_time: '请选择出生日期',
  height: '请输入身高',
  age: '请输入年龄',
  education: '请选择学历',
  hun: '请选择婚姻情况',
  industry: '请选择行业',
  fang: '请选择买房情况',
  che: '请选择买车情况',
  domicile: '请选择户籍',
  region: '请选择区域',
  x_address: '请选择现居地',
  mobile: '请输入手机号',
  constellation: '请输入星座',
  love_text: '请输入爱情宣言',
  content: '请输入自我介绍',
  images: '请选择照片',
  d_age: '请选择偶标准',
  d_height_from: '请输入择偶身高',
  d_income_from: '请输入择偶月收入',
  d_hun: '请选择偶婚姻状况',
  d_fang: '请选择偶买房情况',
  d_che: '请选择偶买车情况',
  d_domicile: '请选择偶户籍',
  d_address: '请选择偶现居地',
  d_education: '请选择偶学历',
}

const plainRegion = (field: string, label: string): FormRow => custom(field, label, PlainRegionField)

export function olderSections(): Record<string, FormRow[]> {
  const degrees = prefetched(educations)
  const member = [
    ownName,
    sex,
    birth('beborn_time'),
    age,
    text('height', '身高', heightInput),
    pickName('education', '学历', degrees),
    pickName('hun', '婚姻情况', withAny(maritalStates)),
    pickName('industry', '行业', prefetched(occupations)),
    pickName('fang', '买房情况', withAny(owned)),
    pickName('che', '买车情况', withAny(owned)),
    plainRegion('domicile', '户籍'),
    pickName('region', '区域', servedRegions),
    plainRegion('x_address', '现居地'),
    digits('mobile', '手机号', { max: 30 }),
    text('constellation', '星座', { max: 30 }),
    vow,
    introduction(50),
    photos('images', '上传图片', { max: 10, toService: 'user', marked: false }),
  ]
  const partner = [
    picker('d_age', '年龄', prefetched(ageSpans)),
    bounds('d_height', '身高(cm)', 'text'),
    bounds('d_income', '月收入(元)', 'text'),
    ...wishedStanding,
    plainRegion('d_domicile', '户籍'),
    plainRegion('d_address', '现居地'),
    pickName('d_education', '学历', degrees),
  ]
  return { 个人情况: required(member, olderErrors), 择偶标准: required(partner, olderErrors) }
}
