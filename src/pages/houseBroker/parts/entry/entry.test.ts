import { createApp } from 'vue'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { ApiFailure, sendRequest } from '@/api/request'
import { emit } from '@/platform/events'
import { notices } from '@/platform/notices'
import { open, relaunch, screenKey, startScreens, topScreen } from '@/platform/screens'
import { routes } from '@/routes'
import { useEntry, type Entry } from './entry'
import { rentalLand, saleLand } from './land'
import { rentalParking, saleParking } from './parking'
import { rentalResidence, rentalVilla, saleResidence, saleVilla } from './residence'
import { rentalShop, saleShop } from './shop'
import { rentalWarehouse, saleWarehouse } from './warehouse'
import { rentalWorkshop, saleWorkshop } from './workshop'

vi.mock('@/platform/history', () => ({ startHistory: () => ({ way: [], follow: () => undefined }) }))
vi.mock('@/platform/events', { spy: true })
vi.mock('@/platform/dialog', () => ({ showDialog: async () => true }))
vi.mock('@/api/request', async (original) => ({ ...(await original<object>()), sendRequest: vi.fn() }))

const words = (text: string) => text.trim().split(/\s+/)

const every = `owner draft type house_type_id region road_id rq_id address block unit room_number balcony floor floor_number floorage construction_time
  disc_type point supporting furniture_appliances floor_price title describe images indoor_images
  mentality situation source source_type more_matters notes_notes notes_images`
const sale = `${every} price buy_price property_images mortgage_status is_foreclosure buy_method sell_method documents house_type_images outdoor_images`
const rental = `${every} rent rent_unit is_key becomedue_time water electricity natural_gas property_fees`
const home = 'block_unit unit_unit room hall kitchen toilet renovation is_stairs'
const saleHome = `${sale} ${home} use_area stairs_number household_number refer_unit_price
  ownership_type ownership_age accreditation_state accreditation_age is_unique_housing is_key reason`
const rentalHome = `${rental} ${home} lease_type pay_type show_house_time check_in_time`
const shop = 'position wide high deep shops_type is_street manage_state manage_industry room hall kitchen toilet renovation is_stairs'

/** What stops a save while the service asks for everything; in brackets what it may leave open. */
const owner = '业主姓名 业主电话'
const more = '信息来源 来源方式'
const dealing = '抵押状态 是否为法拍房 房东买入方式 房东售出方式 更多事项'
const lease = '有无钥匙 到期时间 心态'
const utilities = '水 电 天然气 物业费 更多事项'
const saleLabels = `盘别 [产权类型 产权年限 产权证况 办证年限] 装修情况 [主卧朝向] 有无电梯 [是否唯一住房 有无钥匙 配套 家具家电 房源描述 房产证 视频`
const rentalLabels = `租金 租金单位 [底价] 盘别 出租方式 付款方式 [看房时间 入住时间] 装修情况 [家具家电 主卧朝向 房源描述 视频 ${lease}`

const forms: Record<string, [Entry, title: string, sent: string, gaps: string]> = {
  saleResidence: [
    saleResidence,
    '新增二手房住宅',
    `${saleHome} floor_region`,
    `${owner} 小区 区域 城市 栋座 单元 房号/户 室 [厅 厨 卫 阳 楼层区域] 所在楼层 建筑面积 [几梯 几户] 售价 [底价 买进价] ${saleLabels} 房主心态 售房原因 房屋现状 ${more} ${dealing}]`,
  ],
  saleVilla: [
    saleVilla,
    '新增二手房别墅',
    `${saleHome} supporting_name furniture_appliances_name`,
    `${owner} 小区 区域 城市 栋座 单元 房号/户 室 [厅 厨 卫 阳] 所在楼层 [几梯 几户] 建筑面积 售价 [底价 买进价] ${saleLabels} 房主心态 售房原因 别墅现状 ${more} ${dealing}]`,
  ],
  saleShop: [
    saleShop,
    '新增二手房商铺',
    `${sale} ${shop} is_unique ownership_state reason use_area refer_unit_price ownership_type ownership_age accreditation_state accreditation_age is_key`,
    `${owner} 区域 所在楼层 建筑面积 [宽度 层高 进深] 售价 [底价 买进价] 盘别 [商铺类型 是否临街 经营状态 经营行业 产权情况] 商铺标题
      [商铺描述 上传图片 房产证 视频 房主心态 售房原因 商铺现状 ${more} ${dealing}]`,
  ],
  saleWorkshop: [
    saleWorkshop,
    '新增二手房厂房',
    `${sale} position workshop_supporting supporting_fac workshop_trait workshop_supporting_name supporting_fac_name workshop_trait_name is_possible_eia
      room hall kitchen toilet is_stairs use_area ownership_type ownership_age accreditation_state accreditation_age is_unique_housing`,
    `${owner} 区域 总面积 售价 [底价 买进价] 盘别 [是否可环办 厂房配套 配套设施 厂房特点] 房源标题 [房源描述 房产证 视频 证件情况 房主心态 厂房现状 ${more} ${dealing}]`,
  ],
  saleWarehouse: [
    saleWarehouse,
    '新增二手房仓库',
    `${sale} position warehouse_supporting supporting_fac warehouse_trait warehouse_supporting_name supporting_fac_name warehouse_trait_name situation_name reason
      room hall kitchen toilet is_stairs ownership_type ownership_age accreditation_state accreditation_age is_unique_housing`,
    `${owner} 城市 总面积 售价 [底价 买进价] 盘别 [仓库配套 配套设施 仓库特点] 房源标题 [房源描述 房产证 视频 证件情况 房主心态 仓库现状 ${more} ${dealing}]`,
  ],
  saleParking: [
    saleParking,
    '新增二手车位',
    `${sale} position parking_type parking_state parking_type_name parking_state_name situation_name
      room hall kitchen toilet is_stairs ownership_type ownership_age accreditation_state accreditation_age is_unique_housing is_key`,
    `${owner} 小区 区域 城市 面积 售价 [底价 买进价] 盘别 [车位类型 车位概况 车位描述 车位产权证 视频 车主心态 车位现状 ${more} 抵押状态 是否法拍车位 车主买入方式 车主售出方式 更多事项]`,
  ],
  saleLand: [
    saleLand,
    '新增二手土地',
    `${sale} position land_type land_state land_type_name land_state_name situation_name reason is_stairs accreditation_age is_unique_housing is_key`,
    `${owner} 城市 面积 售价 [底价 买进价] 盘别 [土地类型 土地概况] 土地标题
      [土地描述 土地证 视频 证件情况 房主心态 土地现状 ${more} 抵押状态 是否法拍土地 业主买入方式 业主售出方式 更多事项]`,
  ],
  rentalResidence: [
    rentalResidence,
    '新增租房',
    `${rentalHome} floor_region point_name`,
    `${owner} 小区 区域 城市 栋座 单元 房号/户 室 [厅 厨 卫 阳 楼层区域] 所在楼层 建筑面积 ${rentalLabels} 房屋现状 ${more} 附带配套 ${utilities}]`,
  ],
  rentalVilla: [
    rentalVilla,
    '新增租房别墅',
    `${rentalHome} position ownership_type ownership_age accreditation_state`,
    `${owner} 小区 区域 城市 栋座 单元 房号/户 室 [厅 厨 卫 阳] 所在楼层 建筑面积 ${rentalLabels} 别墅现状 ${more} 附带配套 ${utilities}]`,
  ],
  rentalShop: [
    rentalShop,
    '新增租房商铺',
    `${rental} ${shop}`,
    `${owner} 区域 所在楼层 建筑面积 [宽度 层高 进深] 租金 租金单位 [底价] 盘别 [商铺类型 是否临街 经营状态 经营行业] 标题 [描述 上传图片 视频 ${lease} 商铺现状 ${more} ${utilities}]`,
  ],
  rentalWorkshop: [
    rentalWorkshop,
    '新增租房厂房',
    `${rental} position workshop_supporting supporting_fac workshop_trait room hall kitchen toilet is_stairs renovation`,
    `${owner} 区域 总面积 租金 租金单位 [底价] 盘别 [厂房配套 配套设施 厂房特点] 标题 [描述 视频 ${lease} 厂房现状 ${more} ${utilities}]`,
  ],
  rentalWarehouse: [
    rentalWarehouse,
    '新增租房仓库',
    `${rental} position warehouse_supporting supporting_fac warehouse_trait room hall kitchen toilet renovation`,
    `${owner} 区域 总面积 租金 租金单位 [底价] 盘别 [仓库配套 配套设施 仓库特点] 标题 [描述 视频 ${lease} 仓库现状 ${more} ${utilities}]`,
  ],
  rentalParking: [
    rentalParking,
    '新增租房车位',
    `${rental} position parking_type parking_state room hall kitchen toilet is_stairs renovation`,
    `${owner} 小区 区域 城市 总面积 租金 租金单位 [底价] 盘别 [车位类型 车位概况 描述 视频 ${lease} 车位现状 ${more} ${utilities}]`,
  ],
  rentalLand: [
    rentalLand,
    '新增租房土地',
    `${rental} position land_type land_state room hall kitchen toilet is_stairs renovation`,
    `${owner} 区域 总面积 租金 租金单位 [底价] 盘别 [土地类型 土地概况] 标题 [描述 上传图片 视频 ${lease} 土地现状 ${more} ${utilities}]`,
  ],
}

/** What the service answers, by the end of the path. */
let replies: Record<string, unknown>
const sent = (name: string) =>
  vi
    .mocked(sendRequest)
    .mock.calls.filter(([{ url }]) => url.endsWith(name))
    .map(([{ data }]) => data as Record<string, unknown>)
const at = () => topScreen.value?.route.path
const settle = (ms = 0) => vi.advanceTimersByTimeAsync(ms)

/** Opens the form over a draft's screen, which lies over the list. */
function start(entry: Entry, query: Record<string, string> = {}) {
  open('/pages/houseBroker/source')
  open('/pages/houseBroker/source/draft')
  open('/pages/houseBroker/source/addHouse', query)
  let form!: ReturnType<typeof useEntry>
  const app = createApp({ setup: () => ((form = useEntry(entry)), () => null) })
  app.provide(screenKey, topScreen.value!)
  app.mount(document.createElement('div'))
  return form
}

/** Fills gap after gap, and tells which there were. */
function fill({ form }: ReturnType<typeof useEntry>): string[] {
  const asked: string[] = []
  for (let gap = form.gap(); gap; gap = form.gap()) {
    asked.push(gap.message)
    const [, person, field] = gap.field.split('.')
    if (field) form.record.owner[Number(person)]![field as 'name' | 'phone'] = '1'
    else form.record[gap.field] = '1'
  }
  return asked
}
const messages = (gaps: string) => words(gaps).map((what) => `${what}不能为空`)

beforeEach(() => {
  vi.useFakeTimers()
  localStorage.clear()
  startScreens(routes, 'pages/home/home')
  relaunch('/pages/home/home')
  replies = {}
  vi.mocked(sendRequest)
    .mockReset()
    .mockImplementation(async ({ url }) => {
      const data = (await replies[url.split('/').pop()!]) ?? null
      if (data instanceof Error) throw data
      return { code: 1, msg: '', data } as never
    })
})
afterEach(() => void vi.useRealTimers())

test.each(Object.entries(forms))('%s asks for its gaps in order and sends its own record', async (_, [entry, title, fields, gaps]) => {
  const form = start(entry)
  await settle()
  expect(form.title).toBe(title)
  // Whatever starts with a choice made is asked for as well once the choice is gone.
  const { record } = form.form
  for (const field of words('disc_type is_stairs is_unique_housing is_key is_street is_possible_eia is_foreclosure'))
    if (field in record) record[field] = ''
  expect(fill(form)).toEqual(messages(gaps.replace(/\[[^\]]*\]/g, '')))

  void form.save(0)
  await settle()
  const [listing] = sent(entry.add)
  expect(Object.keys(listing!).sort()).toEqual(words(fields).sort())
  expect(listing).toMatchObject({ owner: '[{"name":"1","phone":"1"}]', draft: 0, type: entry.add.includes('rent') ? 2 : 1 })
})

test.each(Object.entries(forms))('%s asks for more where the service wants it', async (_, [entry, , , gaps]) => {
  replies.getValidataAuthFw = new Proxy({}, { get: (_, flag) => (flag === 'supporting' && entry.add.includes('rent') ? 0 : '1') })
  const form = start(entry)
  await settle()
  const { record } = form.form
  for (const field of words('disc_type is_stairs is_unique_housing is_key is_street is_possible_eia is_foreclosure'))
    if (field in record) record[field] = ''
  expect(fill(form)).toEqual(messages(gaps.replace(/[[\]]/g, '')))
})

test("a region that was chosen before the broker's own has arrived stays; its refusal is no lack of flags", async () => {
  let arrive!: (region: string) => void
  replies.obtainUserAddress = new Promise((resolve) => (arrive = resolve))
  const { record } = start(saleResidence).form
  Object.assign(record, { region: '广东省/广州市/越秀区', road_id: 5, rq_id: 7 })
  arrive('广东省/广州市/天河区')
  await settle()
  expect(record).toMatchObject({ region: '广东省/广州市/越秀区', road_id: 5, rq_id: 7 })

  replies.obtainUserAddress = new ApiFailure('refused', '没有负责区域')
  const { flags } = start(saleResidence)
  await settle()
  expect([notices.toast, flags.failure]).toEqual(['没有负责区域', ''])
})

test('a draft needs every owner with a phone, and nothing else', async () => {
  const form = start(saleParking)
  const { owner } = form.form.record
  Object.assign(owner[0]!, { name: '黄先生', phone: '13600000001' })
  owner.push({ name: '吴女士', phone: '' })
  await form.save(1)
  expect([notices.toast, sent('add_selling_house_agent')]).toEqual(['业主电话不能为空', []])

  owner.pop()
  await form.save(1) // within the window of the failed tap
  expect(sent('add_selling_house_agent')).toEqual([])
  await settle(2000)
  replies.add_selling_house_agent = new ApiFailure('refused', '服务繁忙')
  await form.save(1)
  expect([at(), form.busy.value]).toEqual(['pages/houseBroker/source/addHouse', false])

  delete replies.add_selling_house_agent
  await settle(2000)
  await form.save(1)
  expect(sent('add_selling_house_agent')[1]).toMatchObject({ draft: 1, price: '', owner: '[{"name":"黄先生","phone":"13600000001"}]' })
  expect(notices.toast).toBe('已存草稿')
  await settle(1000)
  expect(at()).toBe('pages/houseBroker/source/draft')
})

test('an edit sends the stored listing back as it was, and leaves the draft below it', async () => {
  replies.obtainUserAddress = '广东省/广州市/天河区'
  replies.get_house_message_agent = {
    id: 12,
    type: 1,
    house_type_id: 4,
    region: '广东省/广州市/番禺区',
    road_id: 3,
    position: '113.3,22.9',
    title: '厂房',
    floorage: '900.00',
    price: '120.00',
    is_possible_eia: 0,
    status: 5,
    workshop_trait: '901,902',
    workshop_trait_name: '单层,多层',
    describe: '旧',
    owner: [],
    notes_notes: null,
    detail: { describe: '独门独院', is_foreclosure: '1', mentality: 2401, mentality_name: '急售', position: '0,0' },
  }
  const form = start(saleWorkshop, { id: '12', draft: 'draft' })
  await settle()
  const { record, names } = form.form
  expect([form.title, names.mentality_name]).toEqual(['编辑二手房厂房', '急售'])
  expect(record).toMatchObject({
    region: '广东省/广州市/番禺区',
    position: '113.3,22.9',
    describe: '独门独院',
    workshop_trait_name: '单层,多层',
    owner: [{ name: '', phone: '' }],
  })

  Object.assign(record.owner[0]!, { name: '黄先生', phone: '13600000001' })
  await form.save(0)
  expect(emit).toHaveBeenCalledWith('editInfo', { kind: 'listing', id: 12 })
  expect(sent('add_selling_house_agent')).toEqual([])
  expect(sent('house_edit_agent')).toMatchObject([
    { id: 12, type: 1, house_type_id: 4, road_id: 3, mentality: 2401, is_foreclosure: '1', notes_notes: null, draft: 0 },
  ])
  expect(notices.toast).toBe('修改成功')
  await settle(1000)
  expect(at()).toBe('pages/houseBroker/source')
})
