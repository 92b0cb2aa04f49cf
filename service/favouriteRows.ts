import { IndustryId } from '@/api/types'
import type { Favourite } from './favourites'
import { listings, shownListing } from './house/listings'
import { districts } from './house/places'
import { layouts } from './house/projects'
import { pictures } from './pictures'
import { Dice } from './random'

type Row = Record<string, unknown>

/** The kept layout of a new home leads to its project. */
function house({ detail_id, type }: Favourite): Row | undefined {
  const listing = listings.find(type === 6 ? layouts.find(detail_id)?.house_id : detail_id)
  return listing && { ...shownListing(listing), detail_id: listing.id, refer_total_price: listing.price }
}

// The other lines: a few believable records of each

const place = (dice: Dice) => dice.pick(districts)
const mobile = (id: number) => `137${String(20_000_000 + id * 35_711).slice(0, 8)}`

function merchant({ detail_id: id }: Favourite): Row {
  const dice = new Dice(id * 7 + 61)
  const { name, region } = place(dice)
  const [industry, tag_m, title] = dice.pick([['美食', '粤菜', '得闲饮茶'], ['美食', '火锅', '蜀香火锅'], ['酒店', '商务', '云来酒店'], ['出行', '租车', '顺途租车']] as const)
  return { list_id: id, images: pictures('shop', id, 2).split(','), select_type: id % 4 === 1 ? 1 : 0, name: `${title}（${name}店）`, p_number: dice.roll(35, 50) / 10, price: dice.roll(4, 30) * 10, can_number: dice.roll(3, 90), industry, tag_m, address: region.replaceAll('/', '') }
}

function job({ detail_id: id }: Favourite): Row {
  const dice = new Dice(id * 11 + 5)
  const daily = jobKind(id) === 2
  const title = daily ? dice.pick(['搬运日结', '展会临时工', '分拣夜班']) : dice.pick(['新媒体运营', '前台文员', '仓库管理员', '幼儿园老师'])
  const show_up_a = daily ? `${dice.roll(18, 32) * 10}元/天` : `${dice.roll(4, 6)}000-${dice.roll(7, 12)}000元`
  return { detail_id: id, images: pictures('work', id, 1), title, show_up: dice.pick(['学历不限 经验不限', '大专 1-3年']), show_up_a, show_center: `${dice.pick(['新禾', '宏达', '粤盛'])}服务有限公司`, show_down: place(dice).region.replaceAll('/', '') }
}
/** 1 ordinary jobs, 2 the labour market. */
export const jobKind = (id: number): number => (id % 4 === 2 ? 2 : 1)

const services: [title: string, service_type: string, service_skills: string, fees: string, mesure: string][] = [
  ['日常保洁上门', '日常保洁', '擦窗 除尘 厨卫', '120.00', '次'],
  ['居民搬家长短途', '居民搬家', '拆装 打包', '380.00', '车'],
  ['月嫂岗前培训', '月嫂培训', '包考证 包推荐', '1980.00', '期'],
  ['安心家政服务公司', '保洁 月嫂 搬家', '', '', ''],
  ['招住家阿姨', '住家保姆', '做饭 带娃', '6000-8000', '月'],
  ['旧家电高价回收', '旧家电', '', '', ''],
  ['王阿姨 10年经验', '月嫂', '月子餐 育儿', '8000.00', '月'],
  ['开锁换锁24小时', '开锁换锁', '', '80.00', '次'],
]
function keeping({ detail_id: id, type }: Favourite): Row | undefined {
  const [title, service_type, service_skills, fees, mesure] = services[type - 1] ?? []
  const shown = { title: `${place(new Dice(id + 17)).name}${title}`, service_type, service_skills, fees, mesure }
  return title ? { ...shown, xinxi_id: id, type, images: pictures('work', id + 40, 2).split(','), publish_type: (id % 2) + 1, publisher_phone: mobile(id) } : undefined
}

function renovation({ detail_id: id }: Favourite): Row {
  const dice = new Dice(id * 5 + 3)
  const [title, type] = dice.pick([['匠心整装', '装修设计'], ['瓷都建材城', '瓷砖卫浴'], ['木语全屋定制', '家具定制']] as const)
  return { zx_id: id, images: pictures('shop', id + 30, 2).split(','), select_type: id % 3 === 1 ? 1 : 0, title: `${title}（${place(dice).name}店）`, type, activity: id % 2 ? '到店送全屋量房设计' : '' }
}

function install({ detail_id: id }: Favourite): Row {
  const dice = new Dice(id * 3 + 29)
  const [title, industry, type] = dice.pick([['空调安装加氟', '家电', '安装'], ['水管漏水检修', '水电', '维修'], ['灯具开关安装', '水电', '安装']] as const)
  return { az_id: id, image: pictures('work', id + 70, 2), title, industry, type, city: place(dice).region.split('/'), mobile: id % 5 ? mobile(id) : '' }
}

/** What the lists of favourites show of a record; nothing once the record is gone. */
export const rowOf: Partial<Record<IndustryId, (favourite: Favourite) => Row | undefined>> = {
  [IndustryId.house]: house,
  [IndustryId.merchants]: merchant,
  [IndustryId.recruitment]: job,
  [IndustryId.housekeeping]: keeping,
  [IndustryId.renovation]: renovation,
  [IndustryId.install]: install,
}
