/*
 * Builds the sample shops of two directories, merchants and suppliers, and the lists of trades,
 * tags, brands and promises. Both go through shop, which derives the common part from an id and a
 * template; each table then adds its own fields. The templates are used in turn, so a trade comes
 * back at regular steps of the id. After both tables are built, one row of each is stripped of its
 * details, so that readers meet the empty cases as well.
 */
import { roads } from '../house/places'
import { Table } from '../records'
import { picture, type PictureKind } from '../pictures'
import { Dice } from '../random'

/** What merchants of both directories have in common. */
export interface Shop {
  id: number
  name: string
  /** The branch of trade. */
  trade: string
  /**
   * May be empty, so code that wants a cover picture needs a fallback.
   */
  images: string[]
  region: string
  address: string
  /**
   * The numbers of the road's position joined by a comma, or null when the shop has told none.
   */
  position: string | null
  mobile: string
  company_profile: string | null
  main_services: string | null
  select_type: number
}

/** A merchant of food, clothing, housing and travel. */
export interface Merchant extends Shop {
  tags: string[]
  price: string | null
  /**
   * The two halves of the hours, such as "10:30" and "21:30"; both are null when unknown.
   */
  time_a: string | null
  time_b: string | null
}

/** A merchant of building materials and furniture. */
export interface Supplier extends Shop {
  brand: string
  /** What the shop promises beside its offers. */
  promise: string
}

const trades: [name: string, trade: string, price: number, hours: string, services: string][] = [
  ['禾香小馆', '美食', 68, '10:30-21:30', '粤式小炒、老火靓汤、家庭聚餐'],
  ['鲜果时光', '生鲜', 35, '08:00-22:00', '当季水果、鲜切果盘、企业下午茶'],
  ['云裳服饰', '服饰', 260, '10:00-22:00', '女装、改衣、私人搭配'],
  ['一间茶铺', '饮品', 18, '09:30-23:30', '鲜奶茶、手打柠檬茶、外送'],
  ['阿婆肠粉', '美食', 15, '06:30-14:00', '石磨肠粉、艇仔粥、豆浆'],
  ['美丽人生', '丽人', 198, '10:00-21:00', '剪发造型、皮肤护理、美甲'],
  ['便民超市', '超市', 45, '00:00-24:00', '日用百货、粮油副食、送货上门'],
  ['晨光书店', '文化', 40, '09:00-21:30', '图书文具、儿童绘本、自习座位'],
  ['好味烘焙', '美食', 32, '07:30-22:00', '现烤面包、生日蛋糕、甜品台'],
  ['花间里', '生活', 99, '09:00-20:00', '鲜花速递、开业花篮、花艺课堂'],
]
/**
 * 美食 occurs three times among the templates, and the Set keeps its first place only. The supplies
 * below have no repeated trade and do without one.
 */
export const merchantTrades = [...new Set(trades.map(([, trade]) => trade))]
export const merchantTags = '老字号 可停车 可外送 亲子友好 学生优惠 有包间'.split(' ')

const supplies: [name: string, trade: string, services: string][] = [
  ['匠心整装', '装修设计', '全屋设计、水电改造、硬装施工'],
  ['瓷都建材', '瓷砖卫浴', '瓷砖、洁具、淋浴房，测量送货'],
  ['木语定制', '全屋定制', '衣柜、橱柜、榻榻米，环保板材'],
  ['光年灯饰', '灯具照明', '客厅主灯、无主灯设计、安装调试'],
  ['安居门窗', '门窗五金', '断桥铝窗、防盗门、智能锁'],
  ['漆彩涂料', '油漆涂料', '内墙漆、艺术漆、旧墙翻新'],
]
export const supplyTrades = supplies.map(([, trade]) => trade)
export const brands = '岭南匠造 青禾家 北木 晴山 石间 暖居'.split(' ')
export const promises = '免费量房 以旧换新 免费安装 满千减百'.split(' ')

/**
 * The common part of a shop, without an id. The template gives name, trade and services, and the
 * id chooses the road, so branches of one name lie on different roads as far as the remainders
 * differ.
 */
function shop(id: number, [name, trade, services]: [string, string, string], kind: PictureKind): Omit<Shop, 'id'> {
  const dice = new Dice(id * 17 + name.length)
  const road = roads[(id * 7) % roads.length]!
  // Id 9 and each 13th after it have no pictures. The others get three numbers ten apart: id 3 has
  // 2, 12 and 22. For merchants that is also the number of templates, so the three belong to the
  // same place in the turn.
  return {
    name: `${name}（${road.name}店）`,
    trade,
    images: id % 13 === 9 ? [] : [0, 10, 20].map((more) => picture(kind, id - 1 + more)),
    region: road.district.region,
    address: `${road.district.name}${road.name}${dice.roll(1, 320)}号`,
    position: road.position.join(','),
    mobile: `020-8${String(2_000_000 + id * 61_027).slice(0, 7)}`,
    company_profile: `${name}在${road.name}开店${dice.roll(2, 19)}年，街坊熟客多。明码标价，不满意当场处理。`,
    main_services: services,
    select_type: id % 4 === 1 ? 1 : 0,
  }
}

/** The first sample has the id 1, like its pictures and its name. */
const numbered = <Row>(count: number, sample: (id: number) => Row): Row[] => Array.from({ length: count }, (_, at) => sample(count - at))

export const merchants = new Table<Merchant>(
  numbered(70, (id) => {
    // Ids count from 1 and the templates from 0: id 1 and id 11 both take the first one.
    const [name, trade, price, hours, services] = trades[(id - 1) % trades.length]!
    const dice = new Dice(id * 29)
    // The cast holds as long as each template writes its hours with exactly one hyphen.
    const [time_a, time_b] = hours.split('-') as [string, string]
    return {
      ...shop(id, [name, trade, services], 'shop'),
      tags: dice.some(merchantTags, 2),
      price: String(price + dice.roll(0, 9)),
      time_a,
      time_b,
    }
  }),
)

export const suppliers = new Table<Supplier>(
  numbered(54, (id) => {
    const dice = new Dice(id * 43)
    return {
      ...shop(id, supplies[(id - 1) % supplies.length]!, 'room'),
      brand: dice.pick(brands),
      promise: id % 3 ? dice.pick(promises) : '',
    }
  }),
)

/** The newest shop but one of each directory has told next to nothing about itself. */
const bare = { images: [], position: null, company_profile: null, main_services: null }
// Changes the stored row in place, leaving name, trade, region, address and mobile. Index 1 is the
// row made from number 69, since numbered counts down from 70.
Object.assign(merchants.rows[1]!, bare, { tags: [], price: null, time_a: null, time_b: null })
Object.assign(suppliers.rows[1]!, bare, { promise: '' })
