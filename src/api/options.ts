/** Fixed choices. Records compare the values with the service's, so each list keeps its value types. */

export const is_shi = [
  { text: '否', value: '0' },
  { text: '是', value: '1' },
]
export const is_you = [
  { text: '无', value: 0 },
  { text: '有', value: 1 },
]
export const is_you2 = [
  { text: '无', value: 2 },
  { text: '有', value: 1 },
]
/** The same as texts, for the transfer fee of a shop. */
export const transferFees = is_you2.map(({ text, value }) => ({ text, value: String(value) }))
export const is_shi_infinite = [
  { text: '不限', value: '0' },
  { text: '否', value: '2' },
  { text: '是', value: '1' },
]
export const identity = [
  { text: '公司', value: '1' },
  { text: '个人', value: '2' },
]

const numbered = (names: string) => names.split(' ').map((name, at) => ({ id: at + 1, name }))

export const nannv = numbered('男 女')
export const xinxi = numbered('公司找客户 客户找公司')
export const fangshi = numbered('打电话 来店')
export const shuxiang = numbered('鼠 牛 虎 兔 龙 蛇 马 羊 猴 鸡 狗 猪')

/** Property types, with the broker's forms for a sale listing. */
export const house_type = [
  { id: 1, name: '普通住宅', image: 'house/broker/zhuzhai' },
  { id: 2, name: '别墅复式', image: 'house/broker/bieshu', link: '/pages/houseBroker/source/Add/villa' },
  { id: 3, name: '公寓', image: 'house/broker/gongyu', link: '/pages/houseBroker/source/addHouse' },
  { id: 4, name: '厂房', image: 'house/broker/changfang', link: '/pages/houseBroker/source/Add/workshop' },
  { id: 5, name: '仓库', image: 'house/broker/cangku', link: '/pages/houseBroker/source/Add/warehouse' },
  { id: 6, name: '车位', image: 'house/broker/chewei', link: '/pages/houseBroker/source/Add/ParkingSpace' },
  { id: 7, name: '土地', image: 'house/broker/tudi', link: '/pages/houseBroker/source/Add/land' },
  { id: 8, name: '商铺', image: 'house/broker/shangpu', link: '/pages/houseBroker/source/Add/shops' },
]

/** Kinds of record that a customer of the housekeeping line can publish. */
export const keeping_type = [
  { id: 1, name: '保洁清洗', image: 'house/broker/zhuzhai', link: '/pages/Housekeeping/release/make/addclearing' },
  { id: 2, name: '家政工作', image: 'house/broker/bieshu', link: '/pages/Housekeeping/release/make/work' },
  { id: 3, name: '家政人员', image: 'house/broker/gongyu', link: '/pages/Housekeeping/release/make/addusers' },
  { id: 5, name: '物品回收', image: 'house/broker/cangku', link: '/pages/Housekeeping/release/make/addwaste' },
  { id: 6, name: '搬家', image: 'house/broker/chewei', link: '/pages/Housekeeping/release/make/addmove' },
] as const

/** Kinds of record that a housekeeping consultant can enter. */
export const keeping_types = [
  { id: 1, name: '保洁清洗', image: 'house/broker/zhuzhai', link: '/pages/Housekeeping/broker/makes/addclearing' },
  { id: 2, name: '家政工作', image: 'house/broker/bieshu', link: '/pages/Housekeeping/broker/makes/work' },
  { id: 5, name: '物品回收', image: 'house/broker/cangku', link: '/pages/Housekeeping/broker/makes/addwaste' },
  { id: 6, name: '搬家', image: 'house/broker/chewei', link: '/pages/Housekeeping/broker/makes/addmove' },
] as const
