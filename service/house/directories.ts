/*
 * Fills tables of companies, brokers and service offices with generated rows, and works out what
 * is told of a community. Companies come first because brokers copy their region, road and store
 * name from them; offices are built from each district and matter. Some rows hold empty strings
 * and some hold null on purpose, so readers of these tables have to cope with both.
 */
import { days, now, Table } from '../records'
import { picture } from '../pictures'
import { Dice } from '../random'
import { dictionary } from './dictionaries'
import { communities, districts, roads } from './places'

/** Who helps with a home: brokers, real-estate companies, and the offices of the service hall. */

export interface Company {
  id: number
  name: string
  region: string
  main_road_name: string | null
  company_images: string | null
  show_phone: string | null
  service_num: number
  createtime: number
}

const brands = '禾岚 安居 家缘 恒信 万房 到家 优居 宜家 诚和 金钥匙 满堂 中原里'.split(' ')

export const companies = new Table<Company>(
  Array.from({ length: 36 }, (_, at) => {
    const dice = new Dice(at + 301)
    const road = roads[(at * 5) % roads.length]!
    // The spread of nulls stands last so that it overrides the values above. The phone gets seven
    // digits after the 8: place 2 gives 020-81146042.
    return {
      name: `${brands[at % brands.length]}房产（${road.name}店）`,
      region: road.district.region,
      main_road_name: road.name,
      company_images: at % 8 === 5 ? '' : picture('office', at),
      show_phone: at % 9 === 4 ? '' : `020-8${String(1_000_000 + at * 73_021).slice(0, 7)}`,
      service_num: dice.roll(20, 900),
      createtime: now() - days(dice.roll(20, 1800)),
      ...(at === 5 && { main_road_name: null, company_images: null, show_phone: null }),
    }
  }),
)

export interface Broker {
  id: number
  avatar: string | null
  nickname: string | null
  name: string
  region: string
  /**
   * Null for the broker at place 3, and also at 5 and 41, who take over the missing road of the
   * company at place 5.
   */
  main_road_name: string | null
  service_num: number
  /**
   * An id from option list 41, 4101 to 4104.
   */
  service_type: number
  /**
   * The company's name, copied; a broker's row holds no company id.
   */
  store_name: string
  mobile: string
  createtime: number
}

const surnames = [...'陈李黄张梁林王刘何罗吴周']
const given = '志明 晓彤 嘉豪 婉婷 俊杰 思敏 文斌 丽华 海涛 静怡'.split(' ')

export const brokers = new Table<Broker>(
  Array.from({ length: 64 }, (_, at) => {
    const dice = new Dice(at + 11)
    // Wraps round: 64 brokers over 36 companies give the first 28 two each and the rest one.
    const company = companies.rows[at % companies.rows.length]!
    const surname = dice.pick(surnames)
    return {
      avatar: at % 7 === 3 ? '' : picture('person', at + 20),
      nickname: surname + dice.pick(given),
      name: dice.pick(['资深经纪人', '置业顾问', '租赁专员']),
      region: company.region,
      main_road_name: at % 6 === 2 ? '' : company.main_road_name,
      service_num: dice.roll(3, 460),
      service_type: dice.pick(dictionary(41)).id,
      store_name: company.name,
      mobile: `136${String(20_000_000 + at * 91_733).slice(0, 8)}`,
      createtime: now() - days(dice.roll(5, 2200)),
      ...(at === 3 && { avatar: null, nickname: null, main_road_name: null }),
    }
  }),
)

export interface Office {
  id: number
  type_id: number
  name: string
  images: string | null
  contact_num: number | null
  region: string
  road_id: number
  address: string | null
  phone: string
  blurb: string | null
  /**
   * The road's coordinates joined by a comma, an empty string, or null.
   */
  position: string | null
}

export const matters = ['不动产登记', '契税缴纳', '公积金提取', '水电燃气过户', '租赁备案'].map((name, at) => ({ id: at + 1, name }))

/**
 * One office for each matter in each district, so the rows run district by district in fives.
 */
export const offices = new Table<Office>(
  districts.flatMap((district, row) =>
    matters.map(({ id, name }, at) => {
      const dice = new Dice(row * 10 + at + 1)
      // Takes the district's first road. A district without roads would make the load fail here.
      const road = roads.find((road) => road.district === district)!
      // In each district the fourth office has nulls and the fifth an empty position.
      return {
        type_id: id,
        name: `${district.name}${name}服务点`,
        images: picture('office', row * 10 + at + 60),
        contact_num: dice.roll(0, 320),
        region: district.region,
        road_id: road.id,
        address: `${road.name}${dice.roll(1, 280)}号政务服务中心${dice.roll(1, 4)}楼`,
        phone: `020-3${String(4_000_000 + row * 51_377 + at * 911).slice(0, 7)}`,
        blurb: `办理${name}及相关咨询。周一至周五 9:00-12:00、14:00-17:00，请携带身份证原件。`,
        position: at === 4 ? '' : road.position.join(','),
        ...(at === 3 && { images: null, contact_num: null, address: null, blurb: null, position: null }),
      }
    }),
  ),
)

/** Nothing is known of this community but its name and region. */
export const thinCommunity = 4

/** What is known of a community beyond its place. */
export function aboutCommunity(id: number) {
  // Returns just these three fields; the others are absent, not null. It comes before the lookup,
  // so nothing is drawn for this id.
  if (id === thinCommunity) return { price: null, rent: null, images: null }
  const dice = new Dice(id * 17)
  // Ids are one-based places in `communities`, and an id beyond the list throws here.
  const { name, years } = communities[id - 1]!
  // Drawn once, so the developer and the property company named after it agree.
  const developer = dice.pick(['珠江地产', '越秀地产', '合景置业', '城建开发'])
  // Amounts are strings with two decimals: a draw of 200 gives a price of 20000.00, and 24 gives a
  // rent of 2.40.
  return {
    price: (dice.roll(140, 620) * 100).toFixed(2),
    rent: (dice.roll(24, 110) / 10).toFixed(2),
    images: id % 9 === 4 ? '' : picture('house', id + 500),
    outdoor_images: id % 3 === 0 ? '' : [1, 2, 3].map((at) => picture('house', id * 10 + at)).join(','),
    property_fees: `${(dice.roll(12, 48) / 10).toFixed(1)}元/㎡/月`,
    build_type: dice.pick(['板楼', '塔楼', '板塔结合']),
    property_company: `${developer}物业`,
    developers: developer,
    blurb: `${name}建于${years}年，人车分流，楼间距宽，步行可达地铁与菜市场，周边学校、医院配套成熟。`,
  }
}
