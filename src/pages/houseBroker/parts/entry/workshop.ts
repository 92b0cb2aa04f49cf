import { HouseConfigType } from '@/api/dictionaries'
import { choice, empty } from '@/forms/rows'
import { has, severalRow, yearBuilt } from '@/pages/house/release/parts/rows'
import { rentalEntry, saleEntry } from './entry'
import {
  address,
  area,
  asked,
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

const workshop = {
  house_type_id: '4',
  ...empty('position workshop_supporting supporting_fac workshop_trait room hall kitchen toilet is_stairs'),
}
const equipment = [
  asked(severalRow(HouseConfigType.workshopEquipment, 'workshop_supporting', '厂房配套')),
  asked(severalRow(HouseConfigType.facilities, 'supporting_fac', '配套设施')),
  asked(severalRow(HouseConfigType.workshopTrait, 'workshop_trait', '厂房特点')),
]

export const saleWorkshop = saleEntry({
  what: '二手房厂房',
  record: {
    ...sale,
    ...workshop,
    is_possible_eia: '0',
    ...empty(`use_area ownership_type ownership_age accreditation_state accreditation_age is_unique_housing
      workshop_supporting_name supporting_fac_name workshop_trait_name`),
  },
  sections: {
    核心信息: [owners(), city('区域不能为空'), address()],
    基本信息: [area('总面积'), yearBuilt()],
    价格: price(),
    标签信息: [
      pool(),
      asked(choice('is_possible_eia', '是否可环办', has)),
      ...equipment,
      must(title('房源标题')),
      describe('房源描述'),
      images(),
      certificate('上传房产证'),
      film(),
    ],
    更多信息: [documents(), mentality('房主心态'), ...situation('厂房现状'), ...dealing()],
  },
})

export const rentalWorkshop = rentalEntry({
  what: '租房厂房',
  record: { ...rental, ...workshop, renovation: '' },
  sections: {
    核心信息: [owners(), city('区域不能为空'), address()],
    基本信息: [area('总面积'), yearBuilt()],
    价格: rent(),
    标签信息: [pool(), ...equipment, must(title('标题')), describe('描述'), images(), film()],
    更多信息: [...lease(), ...situation('厂房现状'), ...utilities()],
  },
})
