import { depositOf } from '../deposits'
import { ids, number, split, text, type Fields } from '../endpoint'
import { districts, roads } from '../house/places'
import { keeperOf, type OfficeRecord } from '../office'
import { picture } from '../pictures'
import { Dice } from '../random'
import { days, inRegion, matching, now, search, Table, without } from '../records'
import { users } from '../users'

/** What somebody installs or repairs: published by the provider, or kept by a company. */
export interface Installer extends OfficeRecord {
  /** 1 a company's, 2 the provider's own. */
  publish_type: number
  /** The company that keeps it; 0 for what a provider offers alone. */
  store_id: number
  status: number
  title: string
  /** Addresses joined by commas. */
  images: string
  region: string
  service_type: string
  publisher_name: string
  publisher_phone: string
  fees: string
  createtime: number
  /** When the company last did something about it. */
  dynamic_time: number
  is_entrust: number
  /** 1 while it stands on top of the lists. */
  is_topping: number
  [field: string]: unknown
}

/** 3 is shown to everybody. 4 is withdrawn by its owner, or for the company alone. */
export const Status = { toPay: 0, review: 1, rejected: 2, public: 3, internal: 4, draft: 5, invalid: 6 } as const

const named = (names: string) => names.split(' ').map((name, at) => ({ id: at + 1, name }))
export const skills = named('空调安装 空调加氟 热水器安装 灯具安装 卫浴安装 水管维修 电路维修 家电维修 家具安装 门窗维修 管道疏通 防水补漏')
/** The dictionaries of the line, by `type_id`. */
export const dictionaries: Record<number, ReturnType<typeof named>> = {
  1: named('电工证 制冷证 焊工证 高空作业证 管道工证'),
  2: named('1年以内 1-3年 3-5年 5-10年 10年以上'),
  3: named('全天 8:00-12:00 8:00-18:00 14:00-22:00 24小时'),
  4: named('市桥 大石 南村 洛浦 钟村 石碁 沙湾 天河 海珠 越秀'),
  5: named('不满意返工 准时上门 损坏包赔 保修一年 明码标价'),
  6: named('需开发票 自带工具 可夜间上门 需自备材料'),
  7: named('电话推荐 微信推荐 到店面谈'),
  8: named('有意向 再联系 已预约 不合适'),
  9: named('不再接单 电话无效 重复信息 投诉较多'),
}

const offers = [
  ['空调安装移机', '安装', '空调安装,空调加氟', '制冷证,高空作业证', '台', 120],
  ['水管漏水检修', '维修', '水管维修,管道疏通', '管道工证', '小时', 80],
  ['灯具开关安装', '安装', '灯具安装,电路维修', '电工证', '个', 50],
  ['洗衣机、热水器安装检修', '不限', '热水器安装,家电维修', '电工证', '台', 150],
  ['卫浴洁具安装', '安装', '卫浴安装,防水补漏', '管道工证', '个', 90],
  ['全屋电路检修', '维修', '电路维修', '电工证,高空作业证', '小时', 100],
  ['屋面外墙防水', '维修', '防水补漏', '高空作业证', '平方', 45],
  ['家具拆装', '安装', '家具安装,门窗维修', '焊工证', '最低起步价', 60],
] as const
const staff = users.rows.filter(({ memberships, nickname }) => memberships.length > 0 && nickname).map(({ id }) => id)
const firms = '匠心 顺达 快修侠 老师傅 安心 粤佳 邻里'.split(' ')
const surnames = '陈 李 黄 张 梁 林 何 刘 吴 周 罗 郑'.split(' ')

const count = 120
/** The first ones are public: favourites, messages and letters know them by their numbers. */
function sample(id: number): Omit<Installer, 'id'> {
  const dice = new Dice(id * 41 + 9)
  const [title, service_type, service_skills, certificate, mesure, fee] = offers[(id - 1) % offers.length]!
  const kept = id % 4 !== 0
  const own = id % 12 === 4
  const uid = own ? 1 : kept ? staff[id % staff.length]! : 4000 + id
  const district = id % 3 === 0 ? dice.pick(districts) : districts[0]!
  const road = dice.pick(roads.filter((road) => road.district === district))
  const identity = id % 5 === 2 ? 2 : 1
  const shop = identity === 1
  const inside = { 1: Status.internal, 5: Status.draft, 7: Status.internal, 9: Status.invalid }[id % 11] ?? Status.public
  const status = id < 15 || own || !kept ? Status.public : inside
  const pick = (type: number, from = dictionaries[type]!) => dice.pick(from).name
  return {
    uid,
    shared: kept && id % 6 === 1 ? [2, 4].filter((colleague) => colleague !== uid) : [],
    publish_type: kept ? 1 : 2,
    store_id: kept ? 1 : 0,
    status,
    code: `AZ${String(20_260_000 + id)}`,
    title: `${title} ${dice.pick(['当天上门', '老师傅带队', '明码标价', '先检测后收费'])}`,
    service_type,
    service_skills,
    certificate,
    mesure,
    fees: `${fee + dice.roll(0, 4) * 10}.00`,
    experience: pick(2),
    service_time: pick(3),
    region: district.region,
    regionalism: district === districts[0] ? pick(4, dictionaries[4]!.slice(0, 7)) : district.name.slice(0, 2),
    publisher_name: `${dice.pick(surnames)}师傅`,
    publisher_phone: id % 17 === 0 ? '' : `135${String(60_000_000 + id * 71_293).slice(0, 8)}`,
    service_commitment: dice
      .some(dictionaries[5]!, 2)
      .map(({ name }) => name)
      .join(','),
    content: '持证上岗，自带工具和常用配件。上门先检测报价，您同意后再动手，完工现场验收。',
    images: id % 13 === 6 ? '' : [0, 1, 2].map((at) => picture('work', (id * 3 + at) * 6 + 2)).join(','),
    identity,
    shop_name: shop ? `${dice.pick(firms)}安装维修（${road.name}店）` : '',
    shop_address: shop ? `${district.region.replaceAll('/', '')}${road.name}${dice.roll(1, 280)}号` : '',
    position: shop ? road.position.join(',') : '',
    more_matters: pick(6),
    notes: dice.pick(['熟手，客户评价好', '周末要提前约', '']),
    show_buy_id: 2,
    top_buy_id: '',
    is_topping: id % 19 === 3 ? 1 : 0,
    is_entrust: 0,
    ...(status === Status.invalid && { noavail_cause: '不再接单', noavail_notes: '师傅回老家了，明年再联系' }),
    createtime: now() - days(Math.floor((count - id) / 2)) - (count - id) * 613,
    dynamic_time: 0,
  }
}
/** A record of which only a name and a phone are known, and the region by which the lists find it. */
function thin(id: number): Omit<Installer, 'id'> {
  const { uid, shared, publish_type, store_id, publisher_name, publisher_phone, createtime } = sample(id)
  const known = { uid, shared, publish_type, store_id, publisher_name, publisher_phone, createtime, region: districts[0]!.region }
  return {
    ...known,
    status: Status.public,
    title: '',
    images: '',
    service_type: '',
    fees: '',
    is_entrust: 0,
    is_topping: 0,
    dynamic_time: 0,
  }
}

export const installers = new Table<Installer>(Array.from({ length: count }, (_, at) => (at === 5 ? thin : sample)(count - at)))

export const isPublic = ({ status }: Installer): boolean => status === Status.public
/** What was paid for to stand on top does. */
export const publicInstallers = (): Installer[] => installers.rows.filter(isPublic).sort((a, b) => b.is_topping - a.is_topping)

// Finding

const several = ['service_skills', 'certificate', 'service_commitment']
const isWithin = (fee: unknown, from: unknown, to: unknown) => number(fee) >= number(from) && (!text(to) || number(fee) <= number(to))

/** What the filters of the public and of the company leave. Who does both suits every type of service. */
export function found(rows: Installer[], fields: Fields): Installer[] {
  return matching(inRegion(rows, fields.region), fields, ['regionalism', 'experience', 'service_time', 'mesure'])
    .filter((row) => ['', '不限', row.service_type].includes(text(fields.service_type)) || row.service_type === '不限')
    .filter((row) => isWithin(row.fees, fields.fees_min, fields.fees_max))
    .filter((row) =>
      several.every((name) => !text(fields[name]) || split(text(fields[name])).some((wanted) => split(text(row[name])).includes(wanted))),
    )
    .filter((row) => !text(fields.status_copy) || row.status === number(fields.status_copy))
}
export const searched = (rows: Installer[], words: unknown): Installer[] =>
  search(rows, words, ['code', 'title', 'publisher_name', 'publisher_phone', 'service_type'])
/** Those of a batch share that may be seen, in the order in which they were chosen. */
export const chosen = (wanted: unknown): Installer[] =>
  ids(wanted)
    .flatMap((id) => installers.find(id) ?? [])
    .filter(isPublic)

export function sorted(rows: Installer[], fields: Fields): Installer[] {
  const flag = ['createtime_asc', 'createtime_desc', 'dynamic_time_asc', 'dynamic_time_desc'].find((name) => number(fields[name]) === 1)
  if (!flag) return rows
  const field = flag.replace(/_(asc|desc)$/, '') as 'createtime' | 'dynamic_time'
  return [...rows].sort((a, b) => (flag.endsWith('desc') ? -1 : 1) * (a[field] - b[field]))
}

// Replies

const internal = ['uid', 'keeper', 'shared'] as const

/** What everybody may see. */
export const shownInstaller = (row: Installer) => ({
  ...without(row, [...internal, 'notes', 'more_matters', 'order_no']),
  ...depositOf(4, row.id),
})

/** Under the names that favourites and the first edition of the form know. */
export const olderNames = {
  industry: 'service_type',
  type: 'service_skills',
  city: 'region',
  mobile: 'publisher_phone',
  address: 'shop_address',
  image: 'images',
  company_profile: 'content',
  main_services: 'main_services',
}
export const olderShape = (row: Installer): Fields =>
  Object.fromEntries(Object.entries(olderNames).map(([old, field]) => [old, row[field]]))

/** For the owner's form. */
export const ownInstaller = (row: Installer) => ({ ...without(row, internal), ...olderShape(row), ...depositOf(4, row.id) })

/** For the company; pictures come as a list. */
export const officeRow = (row: Installer) => ({
  ...without(row, [...internal, 'publisher_phone']),
  images: split(row.images),
  ...depositOf(4, row.id),
})
/** The same where it is one of several, as in letters. */
export const partyRow = (row: Installer) => ({ ...officeRow(row), images: row.images })
export const enteredBy = (row: Installer) => {
  const { nickname = '', avatar = '' } = users.find(row.uid > 1000 ? keeperOf(row) : row.uid) ?? {}
  return { nickname, avatar }
}

// Entering

const said =
  `region regionalism publisher_name publisher_phone service_type service_skills certificate experience service_time fees mesure title content service_commitment
  images more_matters notes main_services identity shop_name shop_address position show_buy_id top_buy_id`.split(/\s+/)

/** What people say of a record; all else only the service does. */
export function saidOf(fields: Fields): Partial<Installer> {
  const given = Object.fromEntries(said.filter((name) => fields[name] !== undefined).map((name) => [name, fields[name]]))
  return { ...given, ...(given.identity !== undefined && { identity: number(given.identity) }) }
}

/** An edit carries both sets of names; what differs under an older one was changed by the first edition of the form. */
export const changedByOlderNames = (row: Installer, fields: Fields): Fields =>
  Object.fromEntries(
    Object.entries(olderNames)
      .filter(([old, field]) => fields.store_id === '' && text(fields[old]) !== text(row[field]))
      .map(([old, field]) => [field, fields[old]]),
  )

export const enter = (fields: Partial<Installer>, uid: number): Installer =>
  installers.add({
    title: '',
    images: '',
    region: '',
    service_type: '',
    publisher_name: '',
    publisher_phone: '',
    fees: '',
    is_entrust: 0,
    is_topping: 0,
    shared: [],
    publish_type: 1,
    store_id: 1,
    status: Status.internal,
    code: `AZ${now()}`,
    ...fields,
    uid,
    createtime: now(),
    dynamic_time: 0,
  })
