/*
 * Builds the sale and the rental entry for land. Each record spreads the shared start values
 * first, then the land fields, then the form's own extras, so a later spread wins. Both forms show
 * the same two land rows, and the builders from ./entry add the endpoint and limit the rows of
 * every section.
 */
import { HouseConfigType } from '@/api/dictionaries'
import { empty } from '@/forms/rows'
import { dictionaryRow } from '@/pages/house/release/parts/rows'
import { rentalEntry, saleEntry } from './entry'
import {
  address,
  area,
  asked,
  askedImages,
  certificate,
  city,
  dealing,
  describe,
  documents,
  film,
  images,
  lease,
  mentality,
  must,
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

/**
 * The key position matters for an edit: useEntry copies the stored position only into a record
 * that has this key.
 */
const land = { house_type_id: '7', ...empty('position land_type land_state is_stairs') }
const state = [
  asked(dictionaryRow(HouseConfigType.landType, 'land_type', '土地类型')),
  asked(dictionaryRow(HouseConfigType.landState, 'land_state', '土地概况')),
]

export const saleLand = saleEntry({
  what: '二手土地',
  record: { ...sale, ...land, ...empty('accreditation_age is_unique_housing is_key reason land_type_name land_state_name situation_name') },
  sections: {
    核心信息: [owners(), city(), address()],
    基本信息: [area('面积')],
    价格: price(),
    标签信息: [pool(), ...state, must(title('土地标题')), describe('土地描述'), images(), certificate('上传土地证'), film()],
    更多信息: [documents(), mentality('房主心态'), ...situation('土地现状'), ...dealing('业主', '是否法拍土地')],
  },
})

/**
 * The label rows stand under 价格 here, so they are checked between the rent and the lease rows.
 */
export const rentalLand = rentalEntry({
  what: '租房土地',
  record: { ...rental, ...land, ...empty('room hall kitchen toilet renovation') },
  sections: {
    核心信息: [owners({ pagenum: 1000 }), city('区域不能为空'), address()],
    基本信息: [area('总面积')],
    价格: [...rent(), pool(), ...state, must(title('标题')), describe('描述'), askedImages(), film()],
    更多信息: [...lease(), ...situation('土地现状'), ...utilities()],
  },
})
