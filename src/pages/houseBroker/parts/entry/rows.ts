/*
 * Holds the start values and the row builders from which the entry forms are put together. A
 * builder makes one row or a short run of rows for fixed record fields, while the caller mostly
 * gives the label, so one field can carry different words on different forms. must and asked wrap
 * a finished row and decide when it has to be filled, always or by a flag of the service. Rows
 * made of several fields, such as the owners and the place, bring their own check, which names the
 * field at fault.
 */
import { HouseConfigType } from '@/api/dictionaries'
import { is_shi } from '@/api/options'
import type { Fields } from '@/api/request'
import type { Option } from '@/api/types'
import { byName, fetchedAtLoad, type Options } from '@/components/options'
import { isEmptyOrZero } from '@/forms/form'
import {
  block,
  choice,
  custom,
  day,
  decimal,
  digits,
  empty,
  longText,
  numbers,
  photos,
  picker,
  place,
  text,
  video,
  type FormRow,
  type Gap,
} from '@/forms/rows'
import { dictionary, dictionaryRow, has, rooms, units } from '@/pages/house/release/parts/rows'
import { findListings, listingDuplicates, type Duplicates } from '@/records/duplicates'
import DoorField from './DoorField.vue'
import { ownerGap, type Owner } from './owners'
import OwnerRows from './OwnerRows.vue'
import PlaceRows from './PlaceRows.vue'

/** The fields that all fourteen forms send. */
const common = {
  owner: [{ name: '', phone: '' }],
  region: '',
  disc_type: '3',
  ...empty(`
    road_id rq_id address block unit room_number balcony floor floor_number floorage construction_time
    point supporting furniture_appliances floor_price title describe images indoor_images
    mentality situation source source_type more_matters notes_notes notes_images`),
}
/**
 * type tells a sale from a rental in the request; when a stored listing is edited, useEntry
 * replaces it with the stored type.
 */
export const sale = {
  ...common,
  type: 1,
  is_foreclosure: '0',
  ...empty('price buy_price mortgage_status buy_method sell_method documents property_images house_type_images outdoor_images'),
}
/**
 * is_key starts at '1' for rentals, whereas sale does not name it, so each sale form sets its own
 * start value.
 */
export const rental = {
  ...common,
  type: 2,
  is_key: '1',
  ...empty('rent rent_unit becomedue_time water electricity natural_gas property_fees'),
}

// When a row has to be filled

/** Required in every save but a draft's. */
export const must = (row: FormRow, message = `${row.label.replace(/^上传/, '')}不能为空`): FormRow => ({ ...row, required: message })
/** Required while the service's flag is set; the flag mostly has the field's name. */
export const asked = (row: FormRow, { message, flag = row.field }: { message?: string; flag?: string } = {}): FormRow => ({
  ...must(row, message),
  flag,
})

// Single rows

export const pools: Option[] = [
  { id: 3, name: '私盘' },
  { id: 2, name: '公盘' },
  { id: 1, name: '抢盘' },
]

/**
 * emptied and pause are handed through to the duplicate lookup and replace its usual values.
 */
interface OwnerOptions extends Pick<Duplicates, 'emptied' | 'pause'> {
  /** The page size of the duplicate lookup. */
  pagenum?: number
  /** Only the first owner carries the red mark. */
  unmarked?: boolean
}
/**
 * The order of the spreads matters: listingDuplicates gives the defaults, find is replaced to
 * apply the page size, and the caller's emptied and pause come last. owners({ pagenum: 1000 })
 * changes the page size alone.
 */
export const owners = ({ pagenum = 100, unmarked, ...lookup }: OwnerOptions = {}): FormRow =>
  custom('owner', '业主', OwnerRows, {
    block: true,
    props: { unmarked, duplicates: { ...listingDuplicates, find: findListings(pagenum), ...lookup } },
    // Reports the first gap only, and the name comes before the phone. With a complete first owner
    // and a second without a phone, the gap is at owner.1.phone. A draft save checks this field
    // too.
    check: ({ owner }) => ownerGap(owner as Owner[]),
  })

/** 城市 alone. */
export const city = (message = '城市不能为空'): FormRow =>
  block('region', PlaceRows, {
    fields: ['region', 'road_id', 'rq_id'],
    named: true,
    // Only region is checked. road_id and rq_id belong to the block, but may stay empty on forms
    // that use city alone.
    check: ({ region }) => (region ? undefined : { field: 'region', message }),
  })
/** 城市, 小区 and 区域. */
export const community = (kind: { years?: boolean; early?: boolean; fields?: Fields } = {}): FormRow =>
  block('region', PlaceRows, {
    fields: ['region', 'road_id', 'rq_id', ...(kind.years ? ['construction_time'] : [])],
    named: true,
    props: { community: true, ...kind },
    // years adds construction_time to the block's fields, but an empty year is no gap in this
    // check.
    check(record): Gap | undefined {
      // Searches from the narrowest place to the widest and stops at the first one missing; an id
      // of zero counts as missing. With only region filled, the answer is rq_id and 小区不能为空, and
      // 区域不能为空 follows once rq_id is set but road_id is not.
      const field = ['rq_id', 'road_id', 'region'].find((field) => isEmptyOrZero(record[field]))
      // The field found is one of the three keys, so the message lookup cannot miss.
      return field ? { field, message: { rq_id: '小区不能为空', road_id: '区域不能为空', region: '城市不能为空' }[field]! } : undefined
    },
  })
/**
 * Wrapped in neither must nor asked here, and the placeholder is the only thing a form can vary.
 */
export const address = (placeholder = '请点击选择地址'): FormRow => place('address', '地址', { placeholder })

/**
 * One row fills two fields: door('block', …) covers block and block_unit, the second for the word
 * chosen from the dictionary. A form with these rows therefore needs both keys in its record, as
 * the homes have.
 */
const door = (field: string, title: string, words: number): FormRow =>
  must(custom(field, title, DoorField, { fields: [field, `${field}_unit`], props: { title, words: fetchedAtLoad(dictionary(words)) } }))
/** From the building to the door. */
export const doors = (): FormRow[] => [
  door('block', '栋座', HouseConfigType.blockWord),
  door('unit', '单元', HouseConfigType.unitWord),
  must(text('room_number', '房号/户', { placeholder: '请输入房号/户' })),
]

/**
 * Of the rows that rooms gives, room is required outright; the others depend on flags with their
 * own field names.
 */
export const layout = (): FormRow[] => rooms().map((row) => (row.field === 'room' ? must(row) : asked(row)))
export const floorRegion = (): FormRow => asked(picker('floor_region', '楼层区域', byName(['低层', '中层', '高层']), { returnName: true }))
/**
 * The floor is required, but the total number of floors is neither required nor tied to a flag.
 */
export const floors = (): FormRow[] => [must(digits('floor', '所在楼层')), digits('floor_number', '共几层')]
/**
 * The field is floorage under every label, and the message follows the label: 总面积 gives 总面积不能为空.
 */
export const area = (label: string): FormRow => must(decimal('floorage', label, { unit: 'm²' }))

export const measures = (): FormRow[] => numbers({ wide: '宽度', high: '层高', deep: '进深' }, { unit: '米' }).map((row) => asked(row))

/**
 * floor_price also appears in rent, there without the unit 万.
 */
export const price = (): FormRow[] => [
  must(decimal('price', '售价', { unit: '万' })),
  asked(decimal('floor_price', '底价', { unit: '万' })),
  asked(decimal('buy_price', '买进价', { unit: '万' })),
]
/**
 * A form can pass its own unit list to change when the units are loaded; rentalResidence does so
 * with fetchedAtLoad.
 */
export const rent = (unitList: Options = units): FormRow[] => [
  must(decimal('rent', '租金')),
  must(picker('rent_unit', '租金单位', unitList, { returnName: true })),
  asked(decimal('floor_price', '底价')),
]

/**
 * Required, yet normally passed untouched, because the records start disc_type at '3', the id of
 * 私盘. options changes the choices or their order.
 */
export const pool = (options = pools): FormRow => must(picker('disc_type', '盘别', options))
/**
 * Left optional so that each form decides: land, shops and warehouses wrap it in must.
 */
export const title = (label: string): FormRow => text('title', label)
export const describe = (label: string): FormRow => asked(longText('describe', label))
/**
 * Optional as it stands. askedImages adds the flag and a message of its own, since the message
 * made from this label would contain (最多9张).
 */
export const images = (): FormRow => photos('images', '上传图片(最多9张)', { max: 9 })
/** Required by its flag, but never marked. */
export const askedImages = (): FormRow => ({ ...asked(images(), { message: '上传图片不能为空' }), marked: false })
/**
 * must drops a leading 上传 from the label for its message, so 上传土地证 gives 土地证不能为空.
 */
export const certificate = (label: string): FormRow => asked(photos('property_images', label, { max: 1 }))
export const film = (): FormRow => asked(video('indoor_images', '上传视频'))

// What only the company knows

export const key = (): FormRow => asked(choice('is_key', '有无钥匙', has))
export const mentality = (label: string): FormRow => asked(dictionaryRow(HouseConfigType.mentality, 'mentality', label))
export const documents = (): FormRow => asked(dictionaryRow(HouseConfigType.documents, 'documents', '证件情况'))
/**
 * reason is not among the start values of sale, so a form that shows this row names the field in
 * its own record.
 */
export const reason = (): FormRow => asked(dictionaryRow(HouseConfigType.saleReason, 'reason', '售房原因'))
/** The property's present use, and the source of the listing. */
export const situation = (label: string): FormRow[] => [
  asked(dictionaryRow(HouseConfigType.situation, 'situation', label)),
  asked(dictionaryRow(HouseConfigType.source, 'source', '信息来源')),
  asked(dictionaryRow(HouseConfigType.sourceType, 'source_type', '来源方式')),
]

/**
 * Closes both dealing and utilities, so a change here reaches sale and rental forms alike. Only
 * more_matters can become required by a flag.
 */
const notes = (): FormRow[] => [
  asked(dictionaryRow(HouseConfigType.moreMatters, 'more_matters', '更多事项')),
  longText('notes_notes', '备注'),
  photos('notes_images', '备注图片(最多9张)', { max: 9 }),
]
/** The owner's purchase and terms of sale, at the end of a sale form. */
export const dealing = (owner = '房东', foreclosure = '是否为法拍房'): FormRow[] => [
  asked(dictionaryRow(HouseConfigType.mortgage, 'mortgage_status', '抵押状态')),
  asked(choice('is_foreclosure', foreclosure, is_shi)),
  asked(dictionaryRow(HouseConfigType.buyMethod, 'buy_method', `${owner}买入方式`)),
  asked(dictionaryRow(HouseConfigType.sellMethod, 'sell_method', `${owner}售出方式`)),
  ...notes(),
]
export const lease = (): FormRow[] => [key(), asked(day('becomedue_time', '到期时间', { start: 'today' })), mentality('心态')]
/** The tenant's costs beside the rent, at the end of a rental form. */
export const utilities = (): FormRow[] => [
  asked(text('water', '水')),
  asked(text('electricity', '电')),
  asked(text('natural_gas', '天然气')),
  asked(text('property_fees', '物业费')),
  ...notes(),
]
