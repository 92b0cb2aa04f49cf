/*
 * Builds the sale and the rental entry for a parking space from one set of start values and two
 * common rows. Both forms place the listing with the community block, so 小区, 区域 and 城市 must all be
 * filled before a full save. The rest comes from the shared row builders, with labels worded for
 * parking.
 */
import { HouseConfigType } from '@/api/dictionaries'
import { empty } from '@/forms/rows'
import { dictionaryRow } from '@/pages/house/release/parts/rows'
import { rentalEntry, saleEntry } from './entry'
import {
  address,
  area,
  asked,
  certificate,
  community,
  dealing,
  describe,
  film,
  images,
  lease,
  mentality,
  owners,
  pool,
  price,
  rent,
  rental,
  sale,
  situation,
  title,
  utilities,
} from './rows'

const parking = { house_type_id: '6', ...empty('position parking_type parking_state room hall kitchen toilet is_stairs') }
const state = [
  asked(dictionaryRow(HouseConfigType.parkingType, 'parking_type', '车位类型')),
  asked(dictionaryRow(HouseConfigType.parkingState, 'parking_state', '车位概况')),
]

/**
 * The title row is wrapped in neither must nor asked, unlike the one for land. The first word
 * given to dealing goes into two labels: 车主 makes 车主买入方式 and 车主售出方式.
 */
export const saleParking = saleEntry({
  what: '二手车位',
  record: {
    ...sale,
    ...parking,
    ...empty(
      'ownership_type ownership_age accreditation_state accreditation_age is_unique_housing is_key parking_type_name parking_state_name situation_name',
    ),
  },
  sections: {
    核心信息: [owners(), community(), address()],
    基本信息: [area('面积')],
    价格: price(),
    标签信息: [pool(), ...state, title('车位标题'), describe('车位描述'), images(), certificate('上传车位产权证'), film()],
    更多信息: [mentality('车主心态'), ...situation('车位现状'), ...dealing('车主', '是否法拍车位')],
  },
})

/**
 * The field renovation has no row in this form and is sent with its start value.
 */
export const rentalParking = rentalEntry({
  what: '租房车位',
  record: { ...rental, ...parking, renovation: '' },
  sections: {
    核心信息: [owners({ pagenum: 1000 }), community(), address()],
    基本信息: [area('总面积')],
    价格: rent(),
    标签信息: [pool(), ...state, title('标题'), describe('描述'), images(), film()],
    更多信息: [...lease(), ...situation('车位现状'), ...utilities()],
  },
})
