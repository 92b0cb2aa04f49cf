import { number, refuse, text, type Fields } from '../endpoint'
import type { Entry } from '../house/dictionaries'

/** The option lists of the recruitment line; the last "不限" stands for any. */
const lists: Record<number, string> = {
  1: '初中及以下 高中 中专 大专 本科 硕士及以上 不限',
  2: '3000元以下 3000-5000元 5000-8000元 8000-12000元 12000-20000元 20000元以上 不限',
  3: '应届生 1年以内 1-3年 3-5年 5-10年 10年以上 不限',
  4: '随时到岗 月内到岗 在职看机会 暂不考虑 不限',
  5: '全职 兼职 实习 不限',
  6: '白班 晚班 两班倒 周末班 弹性工作 不限',
  7: '未婚 已婚 离异 不限',
  9: '20人以下 20-99人 100-499人 500-999人 1000人以上',
  10: '男 女 不限',
  11: '100-150元/天 150-200元/天 200-300元/天 300元以上/天 20-30元/小时 不限',
  12: '电话 微信 上门 面谈',
  13: '有意向 再联系 无意向 已约面试',
  14: '代招员工 代找工作 劳务派遣',
  15: '服务费 定金 培训费',
  16: '微信 支付宝 现金 转账',
  17: '招聘服务 求职服务',
  18: '录入人 维护人 推荐人 合作人',
  19: '上门 电话 网络 老客户介绍',
  20: '门店 招聘会 朋友圈 短视频',
  21: '包吃 包住 五险一金 双休 年终奖',
  22: '已招满 已入职 电话无效 重复信息',
}

/** Ids that stand for any: 0, and 11 among the experiences. */
const anyOf = (type: number): number => (type === 3 ? 11 : 0)

/** The sexes that a job asks for are 48 and 49; the other entries' ids name their list, so that they never repeat. */
const idOf = (type: number, name: string, at: number): number =>
  name === '不限' ? anyOf(type) : type === 10 ? at + 48 : type * 100 + at + 1

export const jobDictionary = (type: number): Entry[] =>
  (lists[type] ?? refuse('没有这个选项类型')).split(' ').map((name, at) => ({ id: idOf(type, name, at), name }))

/** The names of one or several stored ids of a list, joined by commas. Pay ranges lie in two lists. */
export const jobName = (type: number, stored: unknown): string =>
  text(stored)
    .split(',')
    .filter(Boolean)
    .map((id) => jobDictionary(type === 2 && number(id) > 1100 ? 11 : type).find((entry) => entry.id === number(id))?.name)
    .filter(Boolean)
    .join(',')

/** What a query asks of these lists; "any" asks nothing. */
export const asked = (fields: Fields, columns: Record<string, number>): Fields =>
  Object.fromEntries(
    Object.entries(columns).map(([column, type]) => [column, number(fields[column]) === anyOf(type) ? '' : fields[column]]),
  )

const tree: Record<string, string> = {
  销售: '房产销售 电话销售 门店导购 销售经理',
  行政财务: '前台文员 行政专员 人事专员 会计 出纳',
  餐饮: '厨师 餐厅服务员 收银员 后厨帮工',
  物流仓储: '外卖骑手 快递员 仓库管理员 货车司机 分拣员',
  新媒体电商: '新媒体运营 短视频剪辑 主播 电商客服 平面设计',
  教育培训: '幼儿园老师 家教 培训讲师',
  技工普工: '汽车维修工 电工 焊工 普工 搬运工',
  活动会展: '展会临时工 礼仪 促销员',
  其他: '',
}

export interface JobType extends Entry {
  pid: number
}
export const jobTypes: JobType[] = Object.entries(tree).flatMap(([name, children], at) => {
  const id = (at + 1) * 100
  return [
    { id, pid: 0, name },
    ...children
      .split(' ')
      .filter(Boolean)
      .map((child, index) => ({ id: id + index + 1, pid: id, name: child })),
  ]
})
export const typeName = (id: unknown): string => jobTypes.find((type) => type.id === number(id))?.name ?? ''
/** A type of the top level stands for all below it. */
export const ofType = (id: unknown, wanted: unknown): boolean =>
  !number(wanted) ||
  number(wanted) < 0 ||
  number(id) === number(wanted) ||
  jobTypes.find((type) => type.id === number(id))?.pid === number(wanted)
