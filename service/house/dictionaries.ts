/*
 * Turns short word lists into numbered options and stored ids back into words. `dictionary`
 * derives each id from the list's number and the word's place, and `nameOf` looks ids up in a map
 * built from all lists on load.
 */
import { refuse } from '../endpoint'

/** The option lists of the house line. */
const lists: Record<number, string> = {
  1: '商品房 经济适用房 房改房 集资房 小产权',
  2: '不限产权 有房产证 有购房合同 证在办理中 无证',
  3: '70年 50年 40年 永久产权',
  4: '毛坯 简装 精装 豪装',
  5: '朝南 朝北 朝东 朝西 南北通透 东南 西南',
  6: '不限年限 满五 满二 未满二',
  7: '行车 货梯 变压器 宿舍 食堂 办公室',
  8: '学校 医院 地铁 公交 超市 公园',
  9: '单层 多层 钢结构 可分租 独门独院',
  10: '货梯 卸货平台 叉车 监控 值班室',
  12: '高台库 平库 冷库 恒温库 可分租',
  13: '地下车位 地面车位 机械车位',
  14: '固定产权 人防车位 租赁车位',
  15: '工业用地 商业用地 住宅用地 农业用地',
  16: '净地 有附属物 可办证 在建',
  17: '临街门面 商场铺位 写字楼底商 社区商铺',
  18: '经营中 空置 装修中',
  19: '餐饮 零售 服装 美容美发 教育 生活服务',
  20: '个人产权 公司产权 集体产权',
  21: '地铁口 学区房 近医院 近公园 近商圈',
  22: '床 衣柜 沙发 空调 冰箱 洗衣机 热水器 电视 宽带',
  24: '急售 诚心出售 观望 不急',
  25: '置换 资金周转 闲置 移民',
  26: '自住 出租中 空置',
  27: '上门 电话 网络 老客户介绍',
  28: '打电话 来店 微信',
  29: '无抵押 有抵押',
  30: '一手购买 二手购买 继承',
  31: '全款 按揭 置换',
  32: '整租 合租 短租',
  33: '押一付一 押一付三 押二付一 半年付 年付',
  34: '随时看房 周末看房 提前预约',
  35: '餐饮店 服装店 便利店 美容店 教育机构',
  36: '餐饮美食 服饰鞋包 百货超市 美容美发 教育培训 生活服务',
  37: '押一付三 押二付三 半年付 年付',
  38: '营业中 停业 新店',
  39: '设备 货品 装修 客源 技术',
  40: '人流量大 近地铁 可明火 外摆区 带停车位',
  41: '二手房 租房 新房 商铺',
  42: '栋 座 号楼',
  43: '单元 梯',
  44: '证件齐全 缺少产证 缺少身份证',
  45: '需清户口 需涂销 需补地价',
  46: '首套 改善 置换',
  47: '自住 投资 学区 养老',
  48: '自住 办公 陪读 员工宿舍',
  49: '已成交 业主不卖 电话无效 重复房源',
  50: '电话 微信 上门 带看',
  51: '有意向 再联系 无意向 已约看',
  52: '看房 委托出售 委托出租',
  53: '满意 一般 不满意',
  54: '佣金 定金 代办费',
  55: '微信 支付宝 现金 转账',
  56: '买卖 租赁 代办',
  57: '录入人 维护人 钥匙人 合作人',
  58: '水电 燃气 排烟 网络 空调',
}

export interface Entry {
  id: number
  name: string
}

/** An entry's id is its type's id and its place, so ids never repeat. Forms start with 栋 and 单元 by their ids. */
const firstIds: Record<number, number> = { 42: 110, 43: 116 }
/**
 * Type 4 gives 401 to 404, type 42 gives 110 to 112. Add new words at the end, since one put in
 * the middle shifts the stored ids after it. List 1 can hold nine words before it runs into 110.
 */
export const dictionary = (type: number): Entry[] =>
  (lists[type] ?? refuse('没有这个选项类型')).split(' ').map((name, at) => ({ id: (firstIds[type] ?? type * 100 + 1) + at, name }))

/**
 * Keyed by number, so `nameOf` converts first: `2101,2103` gives 地铁口,近医院, and unknown ids drop
 * out.
 */
const names = new Map(Object.keys(lists).flatMap((type) => dictionary(Number(type)).map(({ id, name }) => [id, name])))
/** The names of one or several stored ids, joined by commas. */
export const nameOf = (stored: unknown): string =>
  String(stored ?? '')
    .split(',')
    .map((id) => names.get(Number(id)))
    .filter(Boolean)
    .join(',')

/**
 * These ids run from 1 to 8 and are not in the map above, so `nameOf` cannot name them.
 */
export const propertyTypes: Entry[] = ['住宅', '别墅', '公寓', '厂房', '仓库', '车位', '土地', '商铺'].map((name, at) => ({
  id: at + 1,
  name,
}))
/**
 * Stored as words, not ids; `suits` compares them as they stand.
 */
export const rentUnits = ['元/月', '元/年', '元/天', '元/㎡/月']
