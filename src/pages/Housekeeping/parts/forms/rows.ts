import { identity, nannv, shuxiang } from '@/api/options'
import { beCurrent } from '@/api/client'
import { KeepingConfigType } from '@/api/dictionaries'
import type { OptionsEndpoint, WithQuery } from '@/api/endpoints'
import type { Option } from '@/api/types'
import { byName, fetched, type Options } from '@/components/options'
import RegionField from '@/components/RegionField.vue'
import FeeField from '@/forms/fields/FeeField.vue'
import RangeField from '@/forms/fields/RangeField.vue'
import {
  choice,
  custom,
  day,
  digits,
  longText,
  photos,
  picker,
  place,
  region,
  several,
  text,
  timeSlot,
  type FormRecord,
  type FormRow,
  type PhotoOptions,
  type RowOptions,
} from '@/forms/rows'
import { keepingDuplicates, uniquePhone } from '@/records/duplicates'
import { keepingKinds } from '@/records/keepingKinds'
import { listOf } from '@/utils/text'
import { named } from '../lists'
import AreaField from './AreaField.vue'
import type { FormKind } from './asked'
import SkillsField from './SkillsField.vue'

/** The rows that the housekeeping forms are made of. Records store the names of what was chosen. */

type More = Partial<FormRow>

const list = (call: WithQuery<OptionsEndpoint>, without?: string) => async () =>
  listOf(await beCurrent<Option[] | null>(call)).filter(({ name }) => name !== without)
export const one = (field: string, label: string, options: WithQuery<OptionsEndpoint> | Options, more: More = {}): FormRow =>
  picker(field, label, typeof options === 'string' ? list(options) : options, { returnName: true, ...more })
/** Several names of a list that is requested with the form. */
export const many = (field: string, label: string, call: OptionsEndpoint, meanwhile?: Option[]): FormRow =>
  several(field, label, fetched(list(call), { early: true, cached: true, meanwhile }), { returnName: true })
/** One entry of the line's dictionary. */
const dictionaryRow = (type: number, field: string, label: string): FormRow => one(field, label, `api/jz/get_configtype?type_id=${type}`)

// Who and where

export const name = (): FormRow => text('publisher_name', '姓名', { max: 30 })
export const phone = (label = '您的手机号'): FormRow => digits('publisher_phone', label, { max: 11 })
export const newPhone = (kind: FormKind): FormRow =>
  uniquePhone('publisher_phone', '您的手机号', keepingDuplicates(keepingKinds[kind].release), { props: { max: 11, placeholder: '请输入' } })
export const publicCity = (): FormRow => custom('region', '城市', RegionField)
export const home = (): FormRow => region('native_place', '籍贯')
/** 城市 with its 区域, which belongs to the city. */
export const cityAndArea = (label = '城市', defaultRegion?: string[]): FormRow[] => [
  region('region', label, { clears: 'regionalism', defaultRegion }),
  custom('regionalism', '区域', AreaField, { fields: ['regionalism', 'region'] }),
]
/** 区域 out of all that the line knows. */
export const anyArea = (): FormRow => dictionaryRow(KeepingConfigType.area, 'regionalism', '区域')

// What

/** A new type has other skills. */
export const type = (label: string, call: OptionsEndpoint, more: More = {}): FormRow =>
  one('service_type', label, call, { clears: 'service_skills', ...more })
export const skills = (label: string, props: FormRow['props'], more: More = {}): FormRow =>
  custom('service_skills', label, SkillsField, { fields: ['service_type', 'service_skills'], ...more, props })

export const fees = (more: More = {}): FormRow =>
  custom('fees', '收费标准', FeeField, {
    props: { units: byName(['平方', '小时', '个', '台', '最低起步价']) },
    fields: ['fees', 'mesure'],
    ...more,
  })
export const serviceTime = (): FormRow => dictionaryRow(KeepingConfigType.serviceTime, 'service_time', '服务时间')
export const commitments = (call: OptionsEndpoint, meanwhile?: Option[]): FormRow => many('service_commitment', '服务承诺', call, meanwhile)
export const usualCommitments = named('准时达', '破损赔偿', '提供发票', '假日不休', '签订合同')
export const wording = (): FormRow[] => [text('title', '标题', { max: 30 }), longText('content', '详情描述')]

// People and their work

export const sex = (): FormRow => one('sex', '性别', nannv)
export const experience = (label = '经验'): FormRow => one('experience', label, 'api/jz/experience')
export const education = (): FormRow => one('education', '学历', 'api/jz/education')
/** Everybody has some education; only demands are open to any. */
export const ownEducation = (): FormRow => one('education', '学历', list('api/jz/education', '不限'))
export const birthdate = (): FormRow => day('birthdate', '出生日期', { birth: true })
export const salary = (): FormRow => one('salary', '期望薪资', 'api/jz/salary')

function range(label: string, field: string, placeholders: [string, string], props: object = {}): FormRow {
  const [low, high] = [`${field}_min`, `${field}_max`]
  const reversed = { field: low, message: `${placeholders[0]}不能大于${placeholders[1]}` }
  return custom(low, label, RangeField, {
    fields: [low, high],
    flag: `${low}|${high}`,
    check: (values) => (Number(values[low]) > Number(values[high] || Infinity) ? reversed : undefined),
    props: { label, placeholders, between: '至', ...props },
  })
}
export const ages = (): FormRow => range('年龄', 'age', ['最小年龄', '最大年龄'], { mode: 'digits', max: 2 })
export const wages = (): FormRow => range('期望薪资', 'salary', ['最低薪资', '最高薪资'])

export const hours = (placeholder = '请选择时间段'): FormRow[] => [
  one('jobtime', '工作时间', 'api/jz/jobTime'),
  timeSlot('jobtime_a', '工作时间段A', { placeholder }),
  timeSlot('jobtime_b', '工作时间段B', { placeholder }),
]
export const holidays = (): FormRow => one('monthly_holiday', '月休', 'api/jz/monthlyholiday')

/** Asked for, or all the same. */
const wanted = (field: string, label: string, any: number): FormRow =>
  choice(field, label, [
    { text: '不限', value: any },
    { text: '有', value: 1 },
  ])
export const certificate = (): FormRow => wanted('job_post', '岗位证', 0)
export const papers = (): FormRow[] => [
  one('chinese_zodiac', '属相', shuxiang),
  wanted('insurance', '保险', 2),
  wanted('health_certificate', '健康证', 2),
]

// What only the company knows

export const source = (): FormRow[] => [
  dictionaryRow(KeepingConfigType.source, 'source', '信息来源'),
  dictionaryRow(KeepingConfigType.sourceType, 'source_type', '来源方式'),
]
export const dealing = (): FormRow[] => [
  dictionaryRow(KeepingConfigType.fee, 'collect_fee', '收费'),
  dictionaryRow(KeepingConfigType.transaction, 'transaction_situation', '成交情况'),
]
export const notes = (): FormRow[] => [longText('notes', '备注'), dictionaryRow(KeepingConfigType.moreMatters, 'more_matters', '更多事项')]
export const community = (): FormRow => text('local_community', '所在小区')

// What only customers say

/** The shared fields of every publication. */
export const publication = { identity: '2', shop_name: '', shop_address: '', position: '', show_buy_id: '', top_buy_id: '' }
const isCompany = ({ identity }: FormRecord) => String(identity) === '1'
export const publisher = (address: More = {}, company: More & { max?: number } = {}): FormRow[] => [
  choice('identity', '身份', identity, { marked: true }),
  {
    ...place('shop_address', '公司地址', {
      placeholder: '请选择公司地址',
      fields: ['shop_address', 'position', 'shop_name'],
      shown: isCompany,
    }),
    ...address,
  },
  text('shop_name', '公司名称', { shown: isCompany, ...company }),
]

export const pictures = (label = '上传图片', options: RowOptions & PhotoOptions = {}): FormRow => photos('images', label, options)
export const paper = (label: string, options: PhotoOptions): FormRow => photos('papers_images', label, { max: 1, ...options })
