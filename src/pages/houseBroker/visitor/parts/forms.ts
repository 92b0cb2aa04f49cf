import { beCurrent } from '@/api/client'
import { HouseConfigType } from '@/api/dictionaries'
import type { Endpoint } from '@/api/endpoints'
import { house_type, is_shi_infinite } from '@/api/options'
import type { Option } from '@/api/types'
import {
  choice,
  custom,
  decimal,
  digits,
  empty,
  longText,
  numbers,
  photos,
  picker,
  region,
  several,
  type FormRecord,
  type FormRow,
} from '@/forms/rows'
import { dictionaryRow } from '@/pages/house/release/parts/rows'
import { entryLine, ownershipTab, roomCounts, type Duplicates, type FoundRow } from '@/records/duplicates'
import { officeOf } from '@/records/kinds'
import { portraitImg } from '@/settings'
import { asSent, joined, plainNumber, txt } from '@/utils/text'
import { ownerGap, type Owner } from '../../parts/entry/owners'
import OwnerRows from '../../parts/entry/OwnerRows.vue'
import { asked, must } from '../../parts/entry/rows'
import { homes } from '../../parts/listings'
import RentField from './RentField.vue'
import RoadField from './RoadField.vue'

/** The lists that the form loads on opening and with each property type. */
export interface Offered {
  units: () => string[]
  supporting: () => Promise<Option[]>
  furniture: () => Promise<Option[]>
}

/** The description of the buyer or the renter form. */
export interface ClientForm {
  /** In the bar, behind 新增 or 编辑. */
  what: string
  add: Endpoint
  /** The request body with its start values; some fields have no row. */
  record: FormRecord & {
    contacts: Owner[]
    region: string
    house_type_id: number | string
    supporting: string
    rent_unit?: string
    id?: number
    type?: unknown
  }
  sections: (offered: Offered) => Record<string, readonly FormRow[]>
}

// Rows

const words = { field: 'contacts', who: '联系人', name: '联系人', phone: '联系电话' }

/** Clients of the company with this phone. Their rows don't tell their kind: the form says how to show their budget. */
const clientDuplicates = (budget: (row: FoundRow) => string): Duplicates<FoundRow> => ({
  find: (phone) => beCurrent('api/fwfwagent/get_repeat_visitor', { phone, pagenum: 100 }),
  pause: 50,
  total: (count) => `共计信息：${count}条`,
  emptied: '请输入手机号',
  card: (row) => ({
    picture: portraitImg,
    title: asSent(row.title),
    price: budget(row),
    lines: [
      joined(' ', roomCounts(row), row.region, `${plainNumber(row.floorage_min)}-${plainNumber(row.floorage_max)}平`),
      entryLine(row.publisher_name, row.createtime),
    ],
  }),
  open: ({ id, publisher }) => officeOf('houseClient', id, ownershipTab(publisher)),
})
export const buyerDuplicates = clientDuplicates((row) => `${plainNumber(row.price_min)}-${plainNumber(row.price_max)}万`)
export const renterDuplicates = clientDuplicates((row) => txt`${row.rent_min}-${row.rent_max}`)

const core = (duplicates: Duplicates<FoundRow>, firstPhone: string): FormRow[] => [
  custom('contacts', '联系人', OwnerRows, {
    block: true,
    props: { words, duplicates, placeholders: { name: '请输入', phone: '请输入手机号', firstPhone } },
    check: ({ contacts }) => ownerGap(contacts as Owner[], words),
  }),
  must(region('region', '城市')),
  asked(custom('address', '区域', RoadField, { fields: ['address', 'region'] })),
]
const propertyType = (label: string): FormRow => must(picker('house_type_id', label, house_type))
const area = [
  asked(decimal('floorage_min', '最小面积', { max: 30, unit: 'm²' })),
  asked(decimal('floorage_max', '最大面积', { unit: 'm²' })),
]

/** Rows that only these property types have. */
const only = (types: number[], ...rows: FormRow[]): FormRow[] =>
  rows.map((row) => ({ ...row, shown: ({ house_type_id }) => types.includes(Number(house_type_id)) }))

const counts = numbers({ room: '室', hall: '厅', kitchen: '厨', toilet: '卫', balcony: '阳' }, { max: 30 }).map((row) => asked(row))
const building = [
  asked(choice('is_first_floor', '一楼是否考虑', is_shi_infinite, { below: true })),
  asked(choice('is_attic', '超值顶楼是否考虑', is_shi_infinite, { below: true })),
  asked(digits('floor_min', '最小楼层')),
  asked(digits('floor_max', '最大楼层')),
  asked(choice('is_stairs', '是否要求电梯', is_shi_infinite, { below: true })),
]
/** A flagged row whose placeholder is 不限. */
const wish = (row: FormRow): FormRow => asked({ ...row, props: { ...row.props, placeholder: '不限' } })
const renovation = wish(dictionaryRow(HouseConfigType.renovation, 'renovation', '装修情况'))
/** Each of these rows has a function of its own, so that none shows the options of another property type. */
const supporting = (offered: Offered): FormRow => wish(several('supporting', '附带配套', () => offered.supporting()))
const industrial = (offered: Offered): FormRow[] => [4, 5].flatMap((type) => only([type], supporting(offered)))
/** The dictionary from which 附带配套 is chosen. */
export const supportingOf = (houseType: number | string): number =>
  ({ 4: HouseConfigType.workshopEquipment, 5: HouseConfigType.warehouseEquipment })[Number(houseType)] ?? HouseConfigType.homeEquipment

const rent = (amount: string, label: string, units: () => string[]): FormRow =>
  asked(custom(amount, label, RentField, { fields: [amount, 'rent_unit'], props: { amount, units } }))

const notes = asked(longText('notes', '备注'))
const more = [
  asked(dictionaryRow(HouseConfigType.mentality, 'mentality', '心态')),
  asked(dictionaryRow(HouseConfigType.source, 'source', '信息来源')),
  asked(dictionaryRow(HouseConfigType.sourceType, 'source_type', '来源方式')),
  asked(dictionaryRow(HouseConfigType.moreMatters, 'more_matters', '更多事项')),
  longText('notes_notes', '经纪人备注'),
  photos('notes_images', '经纪人备注照片(最多9张)', { max: 9 }),
]

// Forms

const common = {
  contacts: [{ name: '', phone: '' }],
  region: '',
  house_type_id: '',
  supporting: '',
  is_first_floor: '0',
  is_attic: '0',
  is_stairs: '0',
  ...empty(`title address floorage_min floorage_max room hall kitchen toilet balcony floor_min floor_max renovation furniture_appliances
    sell_method buy_use_to house_age_min house_age_max buy_type step_ladder situation notes mentality source source_type more_matters notes_notes notes_images
    price_min price_max`),
}

export const buyerForm: ClientForm = {
  what: '求购',
  add: 'api/fwfwagent/add_visitor_buy',
  record: { ...common, ...empty('accreditation_state accreditation_age') },
  sections: (offered) => ({
    核心信息: core(buyerDuplicates, '请输入'),
    基本信息: [
      propertyType('房屋类别'),
      ...area,
      asked(decimal('price_min', '最小价格', { unit: '万' })),
      asked(decimal('price_max', '最大价格', { unit: '万' })),
      ...only(
        homes,
        ...counts,
        ...building,
        dictionaryRow(HouseConfigType.accreditationState, 'accreditation_state', '产权证况', { without: '不限' }),
        dictionaryRow(HouseConfigType.accreditationAge, 'accreditation_age', '办证年限', { without: '不限' }),
        renovation,
        supporting(offered),
      ),
      must(dictionaryRow(HouseConfigType.sellMethod, 'sell_method', '买房付款方式', { without: '不限' })),
      must(dictionaryRow(HouseConfigType.buyPurpose, 'buy_use_to', '买房用途')),
      digits('house_age_min', '最小房龄'),
      digits('house_age_max', '最大房龄'),
      ...industrial(offered),
      notes,
    ],
    更多信息: more,
  }),
}

export const renterForm: ClientForm = {
  what: '求租',
  add: 'api/fwfwagent/add_visitor_rent',
  record: { ...common, ...empty('rent_min rent_max rent_unit pay_type rent_use_to show_house_time rent_age') },
  sections: (offered) => ({
    核心信息: core(renterDuplicates, '请输入手机号'),
    基本信息: [
      propertyType('房屋类型'),
      ...area,
      rent('rent_min', '最小预算租金', offered.units),
      rent('rent_max', '最大预算租金', offered.units),
      wish(dictionaryRow(HouseConfigType.rentPayment, 'pay_type', '租房付款方式')),
      wish(dictionaryRow(HouseConfigType.rentPurpose, 'rent_use_to', '租房用途')),
      wish(dictionaryRow(HouseConfigType.viewingTime, 'show_house_time', '看房时间')),
      asked(digits('rent_age', '租房年限', { max: 30 })),
      ...only(
        homes,
        ...counts,
        ...building,
        renovation,
        supporting(offered),
        wish(several('furniture_appliances', '家具家电', offered.furniture)),
      ),
      ...industrial(offered),
      notes,
    ],
    更多信息: more,
  }),
}
