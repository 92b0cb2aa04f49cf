import { createApp } from 'vue'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { ApiFailure, sendRequest } from '@/api/request'
import { notices } from '@/platform/notices'
import { open, relaunch, screenKey, startScreens, topScreen } from '@/platform/screens'
import { routes } from '@/routes'
import { rentalLand, saleLand } from './land'
import { rentalParking, saleParking } from './parking'
import type { Publication } from './publication'
import { usePublishing } from './publishing'
import { rentalResidence, rentalVilla, saleResidence, saleVilla } from './residence'
import { rentalShop, saleShop } from './shop'
import { rentalWarehouse, saleWarehouse } from './warehouse'
import { rentalWorkshop, saleWorkshop } from './workshop'

vi.mock('@/platform/history', () => ({ startHistory: () => ({ way: [], follow: () => undefined }) }))
vi.mock('@/api/request', async (original) => ({ ...(await original<object>()), sendRequest: vi.fn() }))

const words = (text: string) => text.split(' ')
const common = `house_type_id region road_id road_id_name address floorage contact_name contact_phone title describe images indoor_images
  is_entrust entrust_store_id entrust_broker_id show_buy_id top_buy_id`
const home = 'rq_id rq_name room hall kitchen toilet balcony floor floor_number construction_time renovation is_stairs is_unique_housing'
const letHome = `${home} rent rent_unit lease_type pay_type show_house_time check_in_time furniture_appliances point`
const shop = 'rq_id floor floor_number wide deep high shops_type is_street manage_state manage_industry ownership_state'
const who = '请输入联系人姓名 请输入联系人手机号'
const letHomeGaps = `请选择区域 请选择小区 请输入几室 请输入所在楼层 请输入共几层 请选择建筑面积 请输入租金 请选择租金单位 请选择出租方式 请选择付款方式 请选择看房时间 请选择入住时间 请选择装修情况 ${who}`

/** What a new publication sends, and what an empty form asks for, step by step. */
const forms: Record<string, [Publication, sent: string, gaps: string]> = {
  '住宅 出售': [
    saleResidence,
    `${home} price ownership_type ownership_age accreditation_state accreditation_age use_area refer_unit_price outdoor_images`,
    `请选择区域 请选择小区 请输入室 请输入所在楼层 请输入共几层 请选择建筑面积 请输入售价 请选择产权类型 请选择产权年限 请选择产权证况 请选择办证年限 请选择装修情况 ${who} 请输入房源描述 请选择图片`,
  ],
  '住宅 出租': [rentalResidence, `${letHome} position`, `${letHomeGaps} 请输入房源描述 请选择图片`],
  '别墅 出售': [
    saleVilla,
    `${home} price ownership_type accreditation_state accreditation_age refer_unit_price`,
    `请选择区域 请选择小区 请输入室 请输入所在楼层 请输入共几层 请选择建筑面积 请输入售价 请选择产权类型 请选择产权证况 请选择办证年限 请选择装修情况 ${who} 请输入别墅描述 请选择封面图`,
  ],
  '别墅 出租': [rentalVilla, letHome, `${letHomeGaps} 请输入别墅描述 请选择图片`],
  '商铺 出售': [
    saleShop,
    `${shop} price refer_unit_price`,
    `请选择区域 请输入共几层 请输入所在楼层 请选择建造面积 请输入售价 请选择商铺类型 请选择经营状态 请选择经营行业 请选择产权情况 ${who} 请输入商铺标题 请输入商铺描述 请选择图片`,
  ],
  '商铺 出租': [
    rentalShop,
    `${shop} rent rent_unit`,
    `请选择区域 请输入共几层 请输入所在楼层 请选输入面积 请输入租金 请选择租金单位 请选择商铺类型 请选择经营状态 请选择经营行业 ${who} 请输入商铺标题 请输入商铺描述 请选择封面图`,
  ],
  '土地 出售': [
    saleLand,
    'price land_type land_state',
    `请选择区域 请输入建造面积 请输入售价 请选择土地类型 请选择土地概况 ${who} 请输入土地标题 请输入土地描述 请选择图片`,
  ],
  '土地 出租': [
    rentalLand,
    'rent rent_unit land_type land_state',
    `请选择区域 请输入面积 请输入租金 请选择租金单位 请选择土地类型 请选择土地概况 ${who} 请输入土地标题 请输入土地描述 请选择图片`,
  ],
  '车位 出售': [
    saleParking,
    'rq_id rq_name price parking_type parking_state',
    `请选择区域 请选择小区 请输入面积 请输入售价 请选择车位类型 请选择车位概况 ${who} 请输入车位描述 请选择图片`,
  ],
  '车位 出租': [
    rentalParking,
    'rq_id rq_name rent rent_unit parking_type parking_state',
    `请选择区域 请选择小区 请输入面积 请输入租金 请选择租金单位 请选择车位类型 请选择车位概况 ${who} 请输入车位描述 请选择图片`,
  ],
  '仓库 出售': [
    saleWarehouse,
    'construction_time price warehouse_supporting supporting_fac warehouse_trait is_possible_eia',
    `请选择区域 请输入总面积 请输入建造年代 请输入售价 ${who} 请输入仓库标题 请输入仓库描述 请选择图片`,
  ],
  '仓库 出租': [
    rentalWarehouse,
    'construction_time rent rent_unit price warehouse_supporting supporting_fac warehouse_trait workshop_supporting workshop_trait',
    `请选择区域 请输入总面积 请输入建造年代 请输入租金 请选择租金单位 ${who} 请输入仓库标题 请输入仓库描述 请选择图片`,
  ],
  '厂房 出售': [
    saleWorkshop,
    'construction_time price is_possible_eia workshop_supporting supporting_fac workshop_trait warehouse_trait',
    `请选择区域 请选择建筑面积 请输入建造年代 请输入售价 ${who} 请输入厂房标题 请输入厂房描述 请选择图片`,
  ],
  '厂房 出租': [
    rentalWorkshop,
    'construction_time rent rent_unit price workshop_supporting supporting_fac workshop_trait',
    `请选择区域 请输入总面积 请输入建造年代 请输入租金 请选择租金单位 ${who} 请输入厂房标题 请输入厂房描述 请选择图片`,
  ],
}

/** What the service answers, by the end of the path. */
let replies: Record<string, unknown>
const sent = (name: string) =>
  vi
    .mocked(sendRequest)
    .mock.calls.filter(([{ url }]) => url.endsWith(`/${name}`))
    .map(([{ data }]) => data)
const at = () => topScreen.value?.route.path
const settle = (ms = 0) => vi.advanceTimersByTimeAsync(ms)

/** Opens the form over the screen from which it is used. */
function start(publication: Publication, query: object = {}) {
  open('/pages/house/releaseHouse/hire')
  open('/pages/house/release/hirLand', { id: 7, ...query })
  let form!: ReturnType<typeof usePublishing>
  const app = createApp({ setup: () => ((form = usePublishing(publication)), () => null) })
  app.provide(screenKey, topScreen.value!)
  app.mount(document.createElement('div'))
  return form
}
const fill = ({ form: { record, rows } }: ReturnType<typeof usePublishing>) => {
  for (const { field, check } of rows) if (check || !record[field]) record[field] = '1'
  if ('rq_name' in record) record.rq_name = '锦绣花园'
}

beforeEach(() => {
  vi.useFakeTimers()
  localStorage.clear()
  startScreens(routes, 'pages/home/home')
  relaunch('/pages/home/home')
  replies = {
    tem_hide: { show_top: true },
    get_publish_config: [
      { id: 1, day: 7, money: '0' },
      { id: 2, day: 30, money: '20' },
    ],
  }
  vi.mocked(sendRequest)
    .mockReset()
    .mockImplementation(async ({ url }) => {
      const data = replies[url.split('/').pop()!] ?? null
      if (data instanceof Error) throw data
      return { code: 1, msg: '', data } as never
    })
})
afterEach(() => void vi.useRealTimers())

test.each(Object.entries(forms))('%s asks for its gaps in order and sends its own record', async (_, [publication, fields, gaps]) => {
  const form = start(publication)
  const { record } = form.form
  await settle()
  const asked: string[] = []
  for (let gap = form.form.gap(); gap; gap = form.form.gap()) {
    asked.push(gap.message)
    record[gap.field] = '1'
  }
  expect(asked).toEqual(words(gaps))

  void form.publish()
  await settle()
  const call = publication.kind === 'sale' ? 'add_selling_house' : 'add_rent_house'
  expect(sent(call)).toEqual([record])
  expect(Object.keys(record).sort()).toEqual(`${common} ${fields}`.split(/\s+/).sort())
  expect(record).toMatchObject({ house_type_id: '7', show_buy_id: 1, is_entrust: '0', entrust_store_id: '' })
})

test('an edit takes what its record knows, keeps its own plan, and changes the stored listing', async () => {
  replies.get_house_detail = {
    id: 12,
    status: 4,
    type: 1,
    uid: 1,
    region: '广东省/广州市/番禺区',
    rq_id: 3,
    rq_name: '锦绣花园',
    room: 0, // shown, so not missing
    floor: 0,
    floor_number: '9',
    floorage: '89.00',
    price: '268.00',
    ownership_type: 101,
    ownership_age: 301,
    accreditation_state: 202,
    accreditation_age: 602,
    renovation: 403,
    renovation_name: '精装',
    is_stairs: 0,
    is_unique_housing: 0,
    point: 501,
    point_name: '朝南',
    position: '113.3,22.9',
    contact_name: '王先生',
    contact_phone: '13800000001',
    images: 'a.jpg',
    is_entrust: 0,
    show_buy_id: 2,
    top_buy_id: 0,
    title: null,
    detail: { describe: '南北通透', furniture_appliances: '2201' },
  }
  const form = start(saleResidence, { id: 1, type: 'edit', order: 12 })
  await settle()
  expect(sent('get_house_detail')).toEqual([{ id: '12' }])
  expect(form.form.names).toMatchObject({ renovation_name: '精装', point_name: '朝南' })

  form.form.record.price = '250'
  void form.publish()
  await settle()
  const [saved] = sent('user_edit_house')
  expect(saved).toMatchObject({ house_id: 12, price: '250', describe: '南北通透', show_buy_id: 2, title: null })
  for (const field of ['point', 'position', 'furniture_appliances', 'uid', 'id']) expect(saved).not.toHaveProperty(field)
  expect(notices.toast).toBe('修改成功')
  await settle(1000)
  expect(at()).toBe('pages/house/releaseHouse/hire')
})

test('a rental sends the stored furniture back, also where no row shows it', async () => {
  replies.get_house_detail = {
    id: 12,
    status: 3,
    is_entrust: 0,
    show_buy_id: 0,
    top_buy_id: 12,
    detail: { describe: '平整', furniture_appliances: '2201' },
  }
  const form = start(rentalLand, { type: 'edit', order: 12 })
  await settle()
  expect(form.form.record).toMatchObject({ furniture_appliances: '2201', show_buy_id: 0 })
  expect([form.topped.value, form.forSale.value]).toEqual(['1', false])
})

test.each([
  ['a display plan that is gone falls to the first, and a longer place on top goes with it', [9, 2], [1, '', '0']],
  ['a place on top that is gone is none', [2, 9], [2, '', '0']],
  ['plans that are still sold stay', [2, 1], [2, 1, '1']],
])('a taken-down listing is offered again: %s', async (_, [show_buy_id, top_buy_id], sold) => {
  replies.get_house_detail = { id: 12, status: 4, show_buy_id, top_buy_id }
  const { form, topped } = start(rentalResidence, { type: 'edit', order: 12 })
  await settle()
  expect([form.record.show_buy_id, form.record.top_buy_id, topped.value]).toEqual(sold)
})

test('an edit that loses its address loses the point on the map, too', async () => {
  replies.get_house_detail = { id: 12, status: 4, address: '市桥路167号', position: '113.4,22.9' }
  const { record } = start(rentalWarehouse, { type: 'edit', order: 12 }).form
  await settle()
  expect(record).not.toHaveProperty('position')
  record.address = ''
  await settle()
  expect(record.position).toBe('')
})

test('an entrusted publication is not sent by the form', async () => {
  const form = start(rentalLand)
  await settle()
  form.form.record.is_entrust = '1'
  void form.publish()
  await settle()
  expect(form.askingForCompany.value).toBe(false) // gaps come first
  fill(form)
  await settle(2000)
  void form.publish()
  await settle()
  expect(form.askingForCompany.value).toBe(true)
  expect(sent('add_rent_house')).toEqual([])

  form.withoutCompany()
  await settle(2000)
  void form.publish()
  await settle()
  expect(sent('add_rent_house')).toHaveLength(1)
})

test('land for sale offers a company at once', async () => {
  const form = start(saleLand)
  form.form.record.is_entrust = '1'
  await settle()
  expect(form.askingForCompany.value).toBe(true)
})

test('two taps publish once, and a fee leads to its payment', async () => {
  replies.add_selling_house = { is_pay: 1, add: 5, order_no: 'D1', pay_money: '20.00' }
  const form = start(saleLand)
  await settle()
  fill(form)
  void form.publish()
  void form.publish()
  await settle(5000)
  expect(sent('add_selling_house')).toHaveLength(1)
  expect(at()).toBe('pageMy/pay/housePay')
  expect(topScreen.value?.query).toMatchObject({
    info: JSON.stringify(replies.add_selling_house),
    type: '2',
    backUrl: '/pages/house/myRelease/myRelease?type=1',
  })
})

test('a refused publication stays as it was and can be sent again', async () => {
  replies.add_selling_house = new ApiFailure('refused', '服务繁忙')
  const form = start(saleParking)
  await settle()
  fill(form)
  void form.publish()
  await settle(2000)
  expect([at(), form.busy.value, form.form.record.contact_name]).toEqual(['pages/house/release/hirLand', false, '1'])
  delete replies.add_selling_house
  void form.publish()
  await settle(1000)
  expect(at()).toBe('pages/house/releaseHouse/hire')
})
