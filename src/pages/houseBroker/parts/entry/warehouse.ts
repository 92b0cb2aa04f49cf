/*
 * Builds the sale and the rental entry for a warehouse from common start values and three rows for
 * equipment and features. Both forms use the city rows and ask for the year of construction. They
 * differ in layout: the sale form lists its label rows under 价格, the rental form in a section of
 * their own.
 */
import { HouseConfigType } from '@/api/dictionaries'
import { empty } from '@/forms/rows'
import { severalRow, yearBuilt } from '@/pages/house/release/parts/rows'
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
  pools,
  price,
  rent,
  rental,
  sale,
  situation,
  title,
  utilities,
} from './rows'

const warehouse = { house_type_id: '5', ...empty('position warehouse_supporting supporting_fac warehouse_trait room hall kitchen toilet') }
/**
 * Each row depends on the flag with its own field name, and they keep this order on both forms.
 */
const equipment = [
  asked(severalRow(HouseConfigType.warehouseEquipment, 'warehouse_supporting', '仓库配套')),
  asked(severalRow(HouseConfigType.facilities, 'supporting_fac', '配套设施')),
  asked(severalRow(HouseConfigType.warehouseTrait, 'warehouse_trait', '仓库特点')),
]

/**
 * pools is copied before it is reversed, because reverse works in place and would turn the order
 * on every other form; here the choices read 抢盘, 公盘, 私盘. Title and description get messages with
 * 房源, since their labels would otherwise give 仓库标题不能为空 and 仓库描述不能为空.
 */
export const saleWarehouse = saleEntry({
  what: '二手房仓库',
  record: {
    ...sale,
    ...warehouse,
    ...empty(`ownership_type ownership_age accreditation_state accreditation_age is_stairs is_unique_housing reason
      warehouse_supporting_name supporting_fac_name warehouse_trait_name situation_name`),
  },
  sections: {
    核心信息: [owners(), city(), address()],
    基本信息: [area('总面积'), yearBuilt()],
    价格: [
      ...price(),
      pool([...pools].reverse()),
      ...equipment,
      must(title('仓库标题'), '房源标题不能为空'),
      asked(describe('仓库描述'), { message: '房源描述不能为空' }),
      images(),
      certificate('上传房产证'),
      film(),
    ],
    更多信息: [documents(), mentality('房主心态'), ...situation('仓库现状'), ...dealing()],
  },
})

/**
 * Only the wording of the city message changes; the check behind it still looks at region.
 */
export const rentalWarehouse = rentalEntry({
  what: '租房仓库',
  record: { ...rental, ...warehouse, renovation: '' },
  sections: {
    核心信息: [owners(), city('区域不能为空'), address()],
    基本信息: [area('总面积'), yearBuilt()],
    价格: rent(),
    标签信息: [pool(), ...equipment, must(title('标题')), describe('描述'), images(), film()],
    更多信息: [...lease(), ...situation('仓库现状'), ...utilities()],
  },
})
