import { digits, longText, text, type FormRow } from '@/forms/rows'
import { occupations } from './choices'
import { area, asked, background, body, born, personRecord, pictures, sex, vow, wishes } from './form'

export const ownRecord = { ...personRecord, region: '' }

/** What has to be there, in the order in which members are asked for it. */
export const ownGaps = {
  name: '请输入昵称',
  sex: '请选择性别',
  beborn_time: '请选择出生日期',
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

export const ownSections: Record<string, FormRow[]> = {
  个人情况: asked(
    [
      text('name', '昵称', { placeholder: '请输入昵称' }),
      sex,
      ...born,
      ...body,
      ...background(occupations),
      area('domicile', '户籍'),
      area('region', '区域'),
      area('x_address', '现居地'),
      digits('mobile', '手机号', { max: 11 }),
      text('constellation', '星座'),
      vow,
      longText('content', '自我介绍', { max: 200, placeholder: '~简单介绍下自己吧' }),
      pictures({ max: 9 }),
    ],
    ownGaps,
  ),
  择偶标准: asked(wishes(occupations), ownGaps),
}
