/*
 * Builds the four entries for homes: sale and rental, each once for 住宅 and 公寓 together and once
 * for villas. The start values of a kind of deal sit in one object and its label rows in one
 * array, and the residence and villa forms both use them, so a change there reaches both. The
 * joint forms take their property type from the query, while the villa forms fix it at '2'. The
 * rental residence form also wraps its rows so that their option lists are cached.
 */
import { HouseConfigType } from '@/api/dictionaries'
import { is_shi } from '@/api/options'
import { fetched, fetchedAtLoad, type Options } from '@/components/options'
import { choice, day, decimal, digits, empty, unset, type FormRow } from '@/forms/rows'
import { dictionaryRow, has, severalRow, units, yearBuilt } from '@/pages/house/release/parts/rows'
import { confirmation, rentalEntry, saleEntry } from './entry'
import {
  address,
  area,
  asked,
  certificate,
  community,
  dealing,
  describe,
  doors,
  film,
  floorRegion,
  floors,
  images,
  key,
  layout,
  lease,
  mentality,
  must,
  owners,
  pool,
  price,
  reason,
  rent,
  rental,
  sale,
  situation,
  title,
  utilities,
} from './rows'

/**
 * useEntry looks the query's name up here: 公寓 sets house_type_id to 3. A missing or unknown name
 * finds nothing, and the record keeps its start value '1'.
 */
const types = { 住宅: 1, 公寓: 3 }
/** The words 栋 and 单元. */
const words = { block_unit: 110, unit_unit: 116 }

/**
 * The words must come after sale and before nothing that names them again, because a later spread
 * wins. is_stairs starts answered, so its required row can pass untouched.
 */
const saleHome = {
  ...sale,
  ...words,
  ...empty(`room hall kitchen toilet use_area stairs_number household_number refer_unit_price
    ownership_type ownership_age accreditation_state accreditation_age renovation reason`),
  is_stairs: '1',
  is_unique_housing: '1',
  is_key: '1',
}
const rentalHome = {
  ...rental,
  ...words,
  ...empty('room hall kitchen toilet lease_type pay_type show_house_time check_in_time renovation'),
  is_stairs: '1',
}

/**
 * Each row has its own flag, so the service can require one of the two numbers without the other.
 */
const stairs = [asked(digits('stairs_number', '几梯')), asked(digits('household_number', '几户'))]
const usedArea = decimal('use_area', '使用面积', { unit: 'm²' })
/** Known only of communities that the service lists. */
const yearOfCommunity = yearBuilt({ shown: ({ rq_id }) => Boolean(rq_id) })

/**
 * Used by both sale forms for homes. It has no title row, though the record carries title from the
 * common fields, so title is sent without being asked for here.
 */
const saleLabels: FormRow[] = [
  pool(),
  asked(dictionaryRow(HouseConfigType.ownershipType, 'ownership_type', '产权类型')),
  asked(dictionaryRow(HouseConfigType.ownershipAge, 'ownership_age', '产权年限')),
  asked(dictionaryRow(HouseConfigType.accreditationState, 'accreditation_state', '产权证况', { without: '不限产权' })),
  asked(dictionaryRow(HouseConfigType.accreditationAge, 'accreditation_age', '办证年限', { without: '不限年限' })),
  must(dictionaryRow(HouseConfigType.renovation, 'renovation', '装修情况')),
  asked(dictionaryRow(HouseConfigType.facing, 'point', '主卧朝向')),
  must(choice('is_stairs', '有无电梯', has)),
  asked(choice('is_unique_housing', '是否唯一住房', is_shi)),
  key(),
  asked(severalRow(HouseConfigType.homeEquipment, 'supporting', '配套')),
  asked(severalRow(HouseConfigType.furniture, 'furniture_appliances', '家具家电')),
  describe('房源描述'),
  images(),
  certificate('上传房产证'),
  film(),
]
/**
 * The villa form uses these rows as they are, the residence form through keepingLists. Here
 * is_stairs is optional, while the sale forms require it.
 */
const rentalLabels: FormRow[] = [
  pool(),
  must(dictionaryRow(HouseConfigType.leaseType, 'lease_type', '出租方式')),
  must(dictionaryRow(HouseConfigType.rentPayment, 'pay_type', '付款方式')),
  asked(dictionaryRow(HouseConfigType.viewingTime, 'show_house_time', '看房时间')),
  asked(day('check_in_time', '入住时间', { start: 'today' })),
  must(dictionaryRow(HouseConfigType.renovation, 'renovation', '装修情况')),
  choice('is_stairs', '有无电梯', has),
  asked(severalRow(HouseConfigType.furniture, 'furniture_appliances', '家具家电')),
  asked(dictionaryRow(HouseConfigType.facing, 'point', '主卧朝向')),
  title('房源标题'),
  describe('房源描述'),
  images(),
  film(),
]
/**
 * The flag is named apart from the field: the value goes into supporting, but transfer_supporting
 * decides whether it is required.
 */
const supporting = asked(severalRow(HouseConfigType.homeEquipment, 'supporting', '附带配套'), { flag: 'transfer_supporting' })

/** Pickers that fetch their dictionary at the first tap only. */
const keepingLists = (rows: FormRow[]): FormRow[] =>
  rows.map((row) => {
    // Not every row has props, and not every props object has options, so both may be undefined
    // here.
    const options = row.props?.options as Options | undefined
    // Only options given as a function are wrapped; a plain list or a row without options passes
    // through unchanged. The row and its props are copied rather than changed, because
    // rentalLabels also serves the villa form, which must keep its own loading behaviour. The
    // early setting of the original function is handed on.
    return typeof options === 'function'
      ? { ...row, props: { ...row.props, options: fetched(options, { early: options.early, cached: true }) } }
      : row
  })

/** 住宅, 公寓 */
export const saleResidence = saleEntry({
  what: '二手房',
  types,
  unnamed: '住宅',
  record: { ...saleHome, ...unset('position'), house_type_id: '1', floor_region: '' },
  sections: {
    核心信息: [
      owners({ unmarked: true, pagenum: 1000 }),
      community({ years: true, fields: { search_name: '' } }),
      ...doors(),
      address('请选择地址'),
    ],
    基本信息: [...layout(), floorRegion(), ...floors(), area('建筑面积'), usedArea, yearOfCommunity, ...stairs],
    价格: price(),
    标签信息: saleLabels,
    更多信息: [mentality('房主心态'), reason(), ...situation('房屋现状'), ...dealing()],
  },
  question: confirmation,
})

/**
 * Without a question of its own, a normal save is sent at once and without a mask, unlike in
 * saleResidence. A draft save still asks when the stored listing is published. With
 * alwaysAsksRegion an edit requests the broker's region too, but useEntry writes it into the
 * record only for a new listing.
 */
export const saleVilla = saleEntry({
  what: '二手房别墅',
  alwaysAsksRegion: true,
  record: { ...saleHome, ...unset('position'), house_type_id: '2', ...empty('supporting_name furniture_appliances_name') },
  sections: {
    核心信息: [owners(), community({ years: true }), ...doors(), address('请选择地址')],
    基本信息: [...layout(), ...floors(), ...stairs, area('建筑面积'), usedArea, yearOfCommunity],
    价格: price(),
    标签信息: saleLabels,
    更多信息: [mentality('房主心态'), reason(), ...situation('别墅现状'), ...dealing()],
  },
})

/** 住宅, 公寓 */
export const rentalResidence = rentalEntry({
  what: '租房',
  types,
  record: { ...rentalHome, ...unset('position'), house_type_id: '1', ...empty('floor_region point_name') },
  sections: {
    核心信息: [owners(), community({ early: true }), ...doors(), address('请选择地址')],
    基本信息: [...layout(), floorRegion(), ...floors(), area('建筑面积')],
    价格: rent(fetchedAtLoad(units)),
    标签信息: keepingLists(rentalLabels),
    更多信息: keepingLists([...lease(), ...situation('房屋现状'), supporting, ...utilities()]),
  },
})

/**
 * The ownership and accreditation fields have no rows here and go out with their start values.
 * Confirmation and mask come from rentalEntry.
 */
export const rentalVilla = rentalEntry({
  what: '租房别墅',
  record: { ...rentalHome, house_type_id: '2', ...empty('position ownership_type ownership_age accreditation_state') },
  sections: {
    核心信息: [owners(), community(), ...doors(), address()],
    基本信息: [...layout(), ...floors(), area('建筑面积')],
    价格: rent(),
    标签信息: rentalLabels,
    更多信息: [...lease(), ...situation('别墅现状'), supporting, ...utilities()],
  },
})
