/*
 * Builds the sale and the rental entry for a shop. Both share the start values in shop and the
 * rows in trade, and both ask for the floors and for width, height and depth beside the area. The
 * place is chosen with the city rows, so region is the only place field that a full save insists
 * on.
 */
import { HouseConfigType } from '@/api/dictionaries'
import { is_shi } from '@/api/options'
import { choice, empty } from '@/forms/rows'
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
  film,
  floors,
  lease,
  measures,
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
 * room, hall, kitchen and similar fields have no rows on the shop forms, but are still part of the
 * request. is_street starts at '1', so its row is answered from the beginning.
 */
const shop = {
  house_type_id: '8',
  is_street: '1',
  ...empty('position wide high deep shops_type manage_state manage_industry room hall kitchen toilet renovation is_stairs'),
}
const trade = [
  asked(dictionaryRow(HouseConfigType.shopType, 'shops_type', '商铺类型')),
  asked(choice('is_street', '是否临街', is_shi)),
  asked(dictionaryRow(HouseConfigType.tradeState, 'manage_state', '经营状态')),
  asked(dictionaryRow(HouseConfigType.trade, 'manage_industry', '经营行业')),
]

/**
 * is_key is sent without a row here, as dealing does not include one. is_unique likewise stays at
 * '0' unless a stored listing changes it.
 */
export const saleShop = saleEntry({
  what: '二手房商铺',
  record: {
    ...sale,
    ...shop,
    is_unique: '0',
    ...empty('ownership_state reason use_area refer_unit_price ownership_type ownership_age accreditation_state accreditation_age is_key'),
  },
  sections: {
    核心信息: [owners(), city('区域不能为空'), address()],
    基本信息: [...floors(), area('建筑面积'), ...measures()],
    价格: price(),
    标签信息: [
      pool(),
      ...trade,
      asked(dictionaryRow(HouseConfigType.ownershipState, 'ownership_state', '产权情况')),
      must(title('商铺标题')),
      describe('商铺描述'),
      askedImages(),
      certificate('上传房产证'),
      film(),
    ],
    更多信息: [mentality('房主心态'), reason(), ...situation('商铺现状'), ...dealing()],
  },
})

/**
 * is_key keeps the '1' from rental, because shop does not name it, and lease adds the row to
 * change it.
 */
export const rentalShop = rentalEntry({
  what: '租房商铺',
  record: { ...rental, ...shop },
  sections: {
    核心信息: [owners({ pagenum: 1000 }), city('区域不能为空'), address()],
    基本信息: [...floors(), area('建筑面积'), ...measures()],
    价格: rent(),
    标签信息: [pool(), ...trade, must(title('标题')), describe('描述'), askedImages(), film()],
    更多信息: [...lease(), ...situation('商铺现状'), ...utilities()],
  },
})
