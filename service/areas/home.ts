import type { Endpoint } from '../endpoint'
import { shownListing, shownListings } from '../house/listings'
import { districts } from '../house/places'
import { picture, pictures } from '../pictures'
import { Dice } from '../random'
import { inRegion, paged } from '../records'

/** The rows that the home tab recommends. */

const jobTitles = '房产销售 前台文员 外卖骑手 电商客服 仓库管理员 幼儿园老师 短视频剪辑 汽车维修工 收银员 会计'.split(' ')
const jobs = Array.from({ length: 34 }, (_, at) => {
  const dice = new Dice(at + 91)
  const district = dice.pick(districts)
  return {
    id: at + 1,
    title: `${jobTitles[at % jobTitles.length]}（${dice.pick(['包吃住', '双休', '五险一金', '可兼职'])}）`,
    company_images: picture('work', at),
    company_name: `${dice.pick(['广源', '新禾', '宏达', '粤盛', '嘉和'])}${dice.pick(['科技', '贸易', '服务', '餐饮'])}有限公司`,
    store_type: dice.roll(1, 2),
    jobtype_id: jobTitles[at % jobTitles.length]!,
    salary: dice.pick(['4000-6000元', '5000-8000元', '8000-12000元', '不限']),
    education: dice.pick(['不限', '高中', '大专', '本科']),
    experience: dice.pick(['不限', '1-3年', '3-5年']),
    region: district.region,
    address: district.region.split('/').slice(1).join(''),
    select_label: at % 6 === 1 ? 1 : 0,
    weigh: at % 9 === 0 ? 1 : 0,
  }
})

const keeping = Array.from({ length: 36 }, (_, at) => {
  const dice = new Dice(at + 17)
  const industry = 8 + (at % 6)
  const district = dice.pick(districts)
  const base = {
    id: at + 1,
    industry,
    images: industry === 9 || industry === 13 ? '' : pictures(industry === 10 ? 'person' : 'work', at + 40, 2),
    select_label: at % 7 === 1 ? 1 : 0,
    is_topping: at % 11 === 0 ? 1 : 0,
    publisher_phone: `137${String(20_000_000 + at * 3571).slice(0, 8)}`,
    region: district.region,
  }
  const title = `${district.name}${['专业保洁上门', '', '', '开锁换锁24小时', '居民搬家长短途', '旧家电高价回收'][industry - 8]}`
  const service = { title, service_type: dice.pick(['日常保洁', '深度清洁', '家电清洗']), fees: `${dice.roll(8, 30) * 10}.00`, mesure: '次', publish_type: dice.roll(1, 2) }
  switch (industry) {
    case 9:
      return { ...base, service_type: dice.pick(['住家保姆', '钟点工', '月嫂']), sex: '女', jobtime: '8:00-18:00', monthly_holiday: '月休4天', service_skills: '做饭 保洁 带娃', price: '6000元/月', identity: 2 }
    case 10:
      return { ...base, publisher_name: dice.pick(['王阿姨', '李阿姨', '赵阿姨']), age: dice.roll(32, 55), salary: dice.pick(['面议', '6500元', '8000元']), experience: '5年经验', education: '初中', native_place: '湖南省/长沙市', service_skills: '月子餐 育儿 保洁', identity: 1 }
    case 11:
      return { ...base, ...service, service_type: '开锁换锁', company_content: '公安备案，持证上门，价格透明' }
    case 12:
      return { ...base, ...service, service_type: '居民搬家', service_skills: '拆装 打包', che_type: '4.2米货车', mesure: '车' }
    case 13:
      return { ...base, title, service_type: '旧家电 旧家具', price: '价格面议', identity: 2 }
    default:
      return { ...base, ...service, security_deposit_balance: at % 2 ? '500.00' : '0.00' }
  }
})

export const endpoints: Record<string, Endpoint> = {
  'api/fwfwagent/get_home_page_recommend': (fields) => paged(inRegion(shownListings(), fields.region).map(shownListing), fields),
  'api/zpqz/get_home_page_recommend': (fields) => paged(inRegion(jobs, fields.region), fields),
  'api/jz/get_home_page_recommend': (fields) => paged(inRegion(keeping, fields.region), fields),
}
