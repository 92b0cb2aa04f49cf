import { api } from '@/api/client'
import type { Option } from '@/api/types'
import { fetchedAtLoad } from '@/components/options'
import { block, decimal, digits, longText, numbers, photos, picker, several, text, unset, video, type FormRow } from '@/forms/rows'
import { listOf } from '@/utils/text'
import AreaRows from '../../parts/AreaRows.vue'
import type { AreaKind } from '../../parts/area'

/** What every publication carries, whatever is for sale or to let. */
export const common = {
  house_type_id: '',
  region: '',
  ...unset('house_id position'),
  road_id: '',
  road_id_name: '',
  address: '',
  floorage: '',
  contact_name: '',
  contact_phone: '',
  title: '',
  describe: '',
  images: '',
  indoor_images: '',
  is_entrust: '0',
  entrust_store_id: '',
  entrust_broker_id: '',
  show_buy_id: '',
  top_buy_id: '',
}

/** 区域, 道路 and, where the listing lies in one, 小区. */
export const area = (kind: AreaKind = {}): FormRow =>
  block('region', AreaRows, {
    fields: [
      'house_id',
      'region',
      'road_id',
      'road_id_name',
      'address',
      'position',
      ...(kind.community ? ['rq_id', 'rq_name'] : []),
      ...(kind.years ? ['construction_time'] : []),
    ],
    props: { ...kind },
    check: ({ region, rq_name }) =>
      !region
        ? { field: 'region', message: '请选择区域' }
        : kind.community && !rq_name
          ? { field: 'rq_name', message: '请选择小区' }
          : undefined,
  })

export const dictionary = (type: number, without?: string, resource?: number) => async (): Promise<Option[]> =>
  listOf(await api.house.get_configtype<Option[] | null>({ type_id: type, resource })).filter(({ name }) => name !== without)

interface ChoiceOptions {
  required?: string
  /** An entry that is for searching only. */
  without?: string
}
/** One entry of a dictionary of the house line. */
export const dictionaryRow = (type: number, field: string, label: string, { without, ...options }: ChoiceOptions = {}): FormRow =>
  picker(field, label, dictionary(type, without), options)
/** Several of them, from a list that is fetched with the form. */
export const severalRow = (type: number, field: string, label: string, resource?: number): FormRow =>
  several(field, label, fetchedAtLoad(dictionary(type, undefined, resource)))

export const has = [
  { text: '无', value: '0' },
  { text: '有', value: '1' },
]
export const units = async (): Promise<Option[]> =>
  listOf(await api.house.visitorUnits<string[] | null>({})).map((name) => ({ id: name, name }))
export const rent = (): FormRow[] => [
  decimal('rent', '租金', { placeholder: '请输入租金', unit: '元', required: '请输入租金' }),
  picker('rent_unit', '租金单位', fetchedAtLoad(units), { returnName: true, required: '请选择租金单位' }),
]
export const price = (): FormRow => decimal('price', '售价', { unit: '万', required: '请输入售价' })

export const yearBuilt = (label: string, options: Partial<FormRow> = {}): FormRow =>
  digits('construction_time', label, { max: 4, placeholder: '请输入建造年代', ...options })

export const contact = (): FormRow[] => [
  text('contact_name', '姓名', { required: '请输入联系人姓名' }),
  digits('contact_phone', '手机号', { max: 11, required: '请输入联系人手机号' }),
]
/** What a home has of each, on one line. */
export const rooms = (): FormRow[] => numbers({ room: '室', hall: '厅', kitchen: '厨', toilet: '卫', balcony: '阳' })
/** 商铺标题 and 商铺描述, by what is offered. The title is asked for where no community names the listing. */
export const wording = (what: string, title: 'title required' | 'title optional'): FormRow[] => [
  text('title', `${what}标题`, { required: title === 'title required' ? `请输入${what}标题` : undefined }),
  longText('describe', `${what}描述`, { required: `请输入${what}描述` }),
]
export const media = (required: string): FormRow[] => [
  photos('images', '图片(最多9张)', { max: 9, required }),
  video('indoor_images', '视频'),
]
