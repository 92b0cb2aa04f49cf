import { api } from '@/api/client'
import type { Option } from '@/api/types'
import { byName, fetchedAtLoad } from '@/components/options'
import { isEmpty } from '@/forms/form'
import { block, decimal, digits, longText, numbers, photos, picker, place, several, text, unset, video, type FormRow } from '@/forms/rows'
import { listOf } from '@/utils/text'
import AreaRows from '../../parts/AreaRows.vue'
import type { AreaKind } from '../../parts/area'

/** The fields that all fourteen forms send. */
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

export const address = (placeholder = '请输入'): FormRow => place('address', '详细地址', { placeholder })

export const dictionary = (type: number, without?: string, resource?: number) => async (): Promise<Option[]> =>
  listOf(await api.house.get_configtype({ type_id: type, resource })).filter(({ name }) => name !== without)

interface ChoiceOptions {
  required?: string
  /** The name of an entry to leave out, such as one that only filters use. */
  without?: string
}
/** A picker over a dictionary of the house line, fetched on each tap. */
export const dictionaryRow = (type: number, field: string, label: string, { without, ...options }: ChoiceOptions = {}): FormRow =>
  picker(field, label, dictionary(type, without), options)
/** A `dictionaryRow` that must be filled; its toast is "请选择" and the label. */
export const requiredRow = (type: number, field: string, label: string, without?: string): FormRow =>
  dictionaryRow(type, field, label, { required: `请选择${label}`, without })
/** A multi-select over a dictionary, fetched when the form opens. */
export const severalRow = (type: number, field: string, label: string, resource?: number): FormRow =>
  several(field, label, fetchedAtLoad(dictionary(type, undefined, resource)))

export const has = [
  { text: '无', value: '0' },
  { text: '有', value: '1' },
]
export const units = async (): Promise<Option[]> => byName(listOf(await api.house.visitorUnits({})))
export const rent = (): FormRow[] => [
  decimal('rent', '租金', { placeholder: '请输入租金', unit: '元', required: '请输入租金' }),
  picker('rent_unit', '租金单位', fetchedAtLoad(units), { returnName: true, required: '请选择租金单位' }),
]
export const price = (): FormRow => decimal('price', '售价', { unit: '万', required: '请输入售价' })

export const yearBuilt = (options: Partial<FormRow> = {}): FormRow =>
  digits('construction_time', '建造年代', { max: 4, placeholder: '请输入建造年代', ...options })

export const contact = (): FormRow[] => [
  text('contact_name', '姓名', { required: '请输入联系人姓名' }),
  digits('contact_phone', '手机号', { max: 11, required: '请输入联系人手机号' }),
]
const counted = (field: string, label: string): FormRow => digits(field, label, { required: `请输入${label}`, missing: isEmpty })
export const floor = counted('floor', '所在楼层')
export const floorNumber = counted('floor_number', '共几层')
/** The five room counts, on one line. */
export const rooms = (): FormRow[] => numbers({ room: '室', hall: '厅', kitchen: '厨', toilet: '卫', balcony: '阳' })
/** Title and description, such as 商铺标题 and 商铺描述. Listings outside a community need the title. */
export const wording = (what: string, title: 'title required' | 'title optional'): FormRow[] => [
  text('title', `${what}标题`, { required: title === 'title required' ? `请输入${what}标题` : undefined }),
  longText('describe', `${what}描述`, { required: `请输入${what}描述` }),
]
export const media = (required: string): FormRow[] => [
  photos('images', '图片(最多9张)', { max: 9, required }),
  video('indoor_images', '视频'),
]
