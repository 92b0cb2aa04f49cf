/** The option lists of the housekeeping line. Records store the names. */

export interface Entry {
  id: number
  name: string
}
/**
 * Numbers names by their place, so inserting one in the middle shifts the ids of all that follow.
 * A single space is the separator, hence no name may contain one. `entries('a b', 101)` gives ids
 * 101 and 102.
 */
const entries = (names: string, from = 1): Entry[] => names.split(' ').map((name, at) => ({ id: from + at, name }))

export interface Branch extends Entry {
  childs: Entry[]
}
/**
 * Branches count from 1 and their children from 101, 201 and so on, so the second branch's first
 * child gets 201. Child ids stay unique across the tree as long as no branch has more than 100
 * children.
 */
const tree = (branches: Record<string, string>): Branch[] =>
  Object.entries(branches).map(([name, childs], at) => ({ id: at + 1, name, childs: entries(childs, (at + 1) * 100 + 1) }))

export const cleaningTypes = tree({
  日常保洁: '家庭保洁 擦玻璃 厨房去油 卫生间除垢 整理收纳',
  深度清洁: '开荒保洁 除螨消毒 地板打蜡 石材养护',
  家电清洗: '空调清洗 油烟机清洗 洗衣机清洗 冰箱清洗 热水器清洗',
  织物清洗: '沙发清洗 地毯清洗 窗帘清洗 床垫除螨',
})
export const jobTypes = tree({
  住家保姆: '做饭 家务保洁 接送孩子 照顾老人',
  月嫂: '月子餐 新生儿护理 产妇护理 催乳',
  育儿嫂: '辅食制作 早教陪伴 作息训练',
  钟点工: '做晚饭 打扫卫生 洗衣熨烫',
  护工: '医院陪护 居家康复 助浴',
})

/** By their type, as `get_configtype` knows them; 5, the areas of a region, are roads. */
export const configTypes: Record<number, Entry[]> = {
  1: entries('上门 电话 网络 老客户介绍'),
  2: entries('打电话 来店 微信'),
  3: entries('中介费 服务费 免费'),
  4: entries('已成交 跟进中 未成交'),
  6: entries('需开发票 自带工具 需过夜 有宠物'),
  7: entries('电话推荐 微信推荐 到店面谈'),
  8: entries('有意向 再联系 不合适 已签约'),
  9: entries('已成交 不再需要 电话无效 重复信息'),
  10: entries('全天 8:00-12:00 8:00-18:00 14:00-18:00 18:00-22:00 24小时'),
  11: entries('中介费 服务费 定金'),
}

export const commitments = entries('不满意返工 准时到达 自带工具 损坏包赔')
export const experiences = entries('1年以内 1-3年 3-5年 5-10年 10年以上')
export const salaries = entries('3000-5000 5000-7000 7000-9000 9000-12000 面议')
export const educations = entries('不限 初中 高中 大专 本科')
export const companyServices = entries('保洁清洗 保姆月嫂 搬家 开锁换锁 物品回收 家电维修')
export const courses = entries('月嫂培训 育儿嫂培训 家庭保洁 收纳整理 养老护理 小儿推拿')
export const movingTypes = entries('居民搬家 公司搬迁 长途搬家 钢琴搬运')
export const vehicles = entries('小面包车 金杯车 4.2米货车 6.8米货车')
export const movingSkills = entries('拆装家具 打包 空调拆装 吊装')
export const movingCommitments = entries('不中途加价 准时到达 损坏包赔')
export const recyclingTypes = entries('旧家电 旧家具 手机电脑 废纸废铁 空调冰箱')
export const recyclingCommitments = entries('上门估价 当场付款 免费搬运')

/**
 * Ids may arrive as text: '2' finds entry 2. Null and '' become 0 and undefined becomes NaN; these
 * lists start at 1, so such input gives ''.
 */
export const nameOf = (list: Entry[], id: unknown): string => list.find((entry) => entry.id === Number(id))?.name ?? ''
