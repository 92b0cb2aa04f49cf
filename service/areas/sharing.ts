import { ids, type Endpoint } from '../endpoint'
import { picture } from '../pictures'
import { Dice } from '../random'
import { paged } from '../records'

const commitment = { service_time: '8:00-20:00', service_commitment: '不满意免费返工' }
const fee = (dice: Dice, mesure: string) => ({ fees: `${dice.roll(8, 40) * 10}.00`, mesure })

/** The public lists by the ids that an agent shares; every id has a record. */
const shared =
  (picture: (id: number) => string, row: (dice: Dice) => object): Endpoint =>
  (fields) => {
    const rows = ids(fields.ids).map((id) => ({ id, images: picture(id), ...row(new Dice(id * 13 + 5)) }))
    return paged(rows, { pageNum: rows.length })
  }
const work = (id: number) => picture('work', id)
const face = (id: number) => picture('person', id)

export const endpoints: Record<string, Endpoint> = {
  'api/jz/cleanInfoList': shared(work, (dice) => ({
    title: `${dice.pick(['番禺', '天河', '海珠'])}专业保洁上门`,
    service_type: dice.pick(['日常保洁', '深度清洁']),
    service_skills: '擦玻璃 厨房去油',
    ...fee(dice, '次'),
  })),
  'api/jz/jobList': shared(work, (dice) => ({
    service_type: dice.pick(['住家保姆', '钟点工', '月嫂']),
    service_skills: '做饭 保洁 带娃',
    sex: '女',
    monthly_holiday: '月休4天',
    jobtime: '8:00-18:00',
    salary_min: `${dice.roll(40, 60) * 100}.00`,
    salary_max: `${dice.roll(61, 90) * 100}.00`,
  })),
  'api/jz/housekeepingUserList': shared(face, (dice) => ({
    publisher_name: dice.pick(['王阿姨', '李阿姨', '赵阿姨', '周阿姨']),
    service_type: dice.pick(['住家保姆', '月嫂']),
    service_skills: '月子餐 育儿 保洁',
    sex: '女',
    age: dice.roll(32, 55),
    native_place: dice.pick(['湖南省/长沙市/岳麓区', '广西壮族自治区/桂林市/阳朔县']),
    education: '初中',
    experience: '5年经验',
  })),
  'api/jz/moveHouseList': shared(work, (dice) => ({ title: '居民搬家长短途', service_type: '居民搬家', service_skills: '拆装 打包', che_type: '4.2米货车', ...commitment, ...fee(dice, '车') })),
  'api/jz/recoveryList': shared(work, () => ({ title: '旧家电高价回收', service_type: '旧家电 旧家具', ...commitment })),
  'api/hy/marriageList': shared(face, (dice) => ({
    name: dice.pick(['周先生', '林小姐', '陈先生', '何小姐']),
    hun: dice.pick(['未婚', '离异']),
    age: dice.roll(24, 42),
    height: dice.roll(158, 182),
    education: '本科',
    asde: '有房',
    love_text: dice.pick(['愿得一人心', '']),
  })),
  'api/az/installList': shared(work, (dice) => ({ title: '空调安装维修', service_type: '空调', service_skills: '安装 加氟', experience: '8年经验', certificate: '电工证', ...commitment, ...fee(dice, '台') })),
}
