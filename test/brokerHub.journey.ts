import { expect, test, type Phone, type Service } from './app'
import { choose, row, sentTo, write } from './filling'

interface Row {
  id: number
  status: number
  disc_type: number
}
const find = async (service: Service, wanted: object, token: string) =>
  (await service.call<{ data: Row[] }>('api/fwfwagent/get_house_list_agent', { type: 1, pageNum: 400, ...wanted }, token)).data
const codeOf = ({ id }: Row) => `FY${String(id).padStart(6, '0')}`
const told = async (service: Service, token: string) =>
  (await service.call<{ data: { title: string }[] }>('api/Messages/msgBrokerDetail2', {}, token)).data.map(({ title }) => title)

/** Finds one of the broker's own listings in the list, and opens it. */
async function openOwn(phone: Phone, at: number) {
  const own = (await find(phone.service, { status: 1, region: '广东省/广州市/番禺区', house_type_id: 1 }, 'sample-agent'))[at]!
  await phone.open('pages/houseBroker/source', 'sample-agent')
  await phone.sees(/共搜到\d+套房源/)
  await phone.page.getByRole('tab', { name: '我负责的' }).click()
  await phone.page.getByRole('searchbox').fill(codeOf(own))
  const card = phone.front.getByRole('article')
  await expect(card).toHaveCount(1)
  await card.getByRole('heading').getByRole('button').click()
  await phone.isAt('pages/houseBroker/source/details')
  return { own, card }
}

test('a broker writes a follow-up on an own listing, and reminds a colleague of it', async ({ phone, service }) => {
  const { page } = phone
  await page.clock.install({ time: new Date('2026-01-05T09:00:00+08:00') }) // for the service, the reminder is due at once
  await openOwn(phone, 0)

  await phone.tap('写跟进')
  await phone.tap('确定')
  await phone.sees('请填写结果说明')
  await page.clock.fastForward(2000) // taps are ignored for so long
  await page.getByRole('textbox', { name: '结果说明' }).fill('业主周末可以看房')
  await phone.tap('确定')
  await phone.sees('结果说明：业主周末可以看房')

  await phone.tap(/^更多$/)
  await phone.tap('写提醒')
  await phone.tap(/提醒对象/)
  await phone.tap('周敏')
  await phone.isAt('pages/houseBroker/source/search')
  await phone.tap('确定')
  await choose(phone, '提醒日期')
  await choose(phone, '提醒时间')
  await page.clock.fastForward('03:00') // the time that was offered outlasts the typing
  await page.getByPlaceholder('请输入内容').fill('周六带客户看房')
  await phone.tap('确定')
  await phone.isAt('pages/houseBroker/source/details')
  expect(await told(service, 'sample-manager')).toContain('周六带客户看房')
})

test('a broker shares a listing, marks it invalid with a reason, and brings it back', async ({ phone, service }) => {
  const { page } = phone
  const { own, card } = await openOwn(phone, 1)
  await phone.tap(/^更多$/)
  await phone.tap('共享房源')
  await phone.tap('周敏')
  await phone.front.getByRole('searchbox').fill('没有这个人')
  await phone.sees('已选择')
  await phone.tap('确定')
  await phone.sees('共享成功')
  await phone.isAt('pages/houseBroker/source/details')
  expect((await find(service, { status: 2 }, 'sample-manager')).map(({ id }) => id)).toContain(own.id)

  await phone.tap('转为无效') // the menu stayed open
  await phone.tap(/无效原因/)
  await phone.tap('业主不卖')
  await page.getByRole('dialog').getByRole('button', { name: '确定' }).click()
  await expect(page.getByRole('dialog')).toBeHidden()
  await page.getByRole('textbox', { name: '情况说明' }).fill('业主决定不卖了')
  await phone.tap('确定')
  await phone.tap(/信息\[无效\]/)
  await phone.sees('情况说明:业主决定不卖了')
  await phone.tap('关闭')
  await phone.tap('返回')
  await phone.sees('暂无数据')

  await page.getByRole('tab', { name: '无效的' }).click()
  await card.getByRole('heading').getByRole('button').click()
  await phone.tap(/^更多$/)
  await phone.tap('无效房源转内网展示')
  await phone.isAt('pages/houseBroker/source')
  await phone.sees('暂无数据')
  expect(await find(service, { status: 1, keyword: codeOf(own) }, 'sample-agent')).toMatchObject([{ id: own.id, status: 4 }])
})

test('a broker changes a price and hands the listing over: the colleague is told, and the list is not reloaded', async ({
  phone,
  service,
}) => {
  const { own, card } = await openOwn(phone, 2)
  const pages = sentTo(phone, 'get_house_list_agent')
  await phone.tap('修改')
  await phone.page.getByRole('textbox', { name: '期望售价' }).fill('499')
  await phone.tap('确定')
  await phone.front.getByText('499万').first().waitFor()
  await expect(phone.page.locator('[data-route="pages/houseBroker/source"] article')).toContainText('499万')

  await phone.tap(/^更多$/)
  await phone.tap('转移房源')
  await phone.tap('周敏')
  await phone.tap('确定')
  await phone.sees('转移成功')
  await phone.isAt('pages/houseBroker/source/details')
  await phone.backKey() // the menu
  await phone.tap('返回')
  await expect(card).toHaveCount(1)
  expect(pages).toEqual([])
  expect(await find(service, { status: 1, keyword: codeOf(own) }, 'sample-manager')).toMatchObject([{ id: own.id }])
  expect(await told(service, 'sample-manager')).toContain('转移给您，请及时跟进')
})

test('the end of a lease needs its day and its time, and is sent as that minute', async ({ phone, service }) => {
  const [rental] = await find(service, { type: 2, status: 1 }, 'sample-agent')
  await phone.open(`pages/houseBroker/renting/details?id=${rental!.id}&sb=1`, 'sample-agent')
  await phone.tap(/^更多$/)
  await phone.tap('到期提醒')
  await choose(phone, '房屋到期日期')
  await phone.tap('确定')
  await phone.sees('请添加房屋到期时间')

  for (const label of ['房屋到期时间', '到期提醒日期', '到期提醒时间']) await choose(phone, label)
  await phone.page.getByPlaceholder('请输入内容').fill('问问是否续租')
  const shown = await Promise.all(
    ['房屋到期日期', '房屋到期时间'].map((label) => row(phone, label).getByRole('button').first().innerText()),
  )
  const due_time = await phone.page.evaluate((text) => new Date(text).getTime() / 1000, shown.join('T'))
  const sent = phone.page.waitForRequest(/add_remind_rent_house_due/)
  await phone.tap('确定')
  expect((await sent).postDataJSON()).toMatchObject({ due_time, notes: '问问是否续租', detail_id: String(rental!.id) })
  await phone.isAt('pages/houseBroker/renting/details')
})

test("a colleague's listing keeps its owner and its facts; the broker can ask for them", async ({ phone, service }) => {
  const shared = (await find(service, { status: 2 }, 'sample-agent')).map(({ id }) => id)
  const other = (await find(service, { status: 1 }, 'sample-manager')).find(({ id, disc_type }) => disc_type === 3 && !shared.includes(id))!
  await phone.open(`pages/houseBroker/source/details?id=${other.id}&sb=3`, 'sample-agent')
  await phone.tap(/^更多$/)
  await phone.tap('编辑房源')
  await phone.sees('这条信息由周敏负责，请联系负责人或店长')
  await phone.isAt('pages/houseBroker/source/details')

  await phone.backKey() // the menu
  await phone.tap('查看电话')
  await phone.page.getByRole('textbox').locator('visible=true').fill('客户想今天看房')
  await phone.tap('确定')
  await phone.sees('添加成功')
  expect(await told(service, 'sample-manager')).toContain('申请查看联系方式：客户想今天看房')
})

test('the filters of the hub: unconfirmed marks count, a reset and the selected tab reload, and roads need a region', async ({ phone }) => {
  const pages = sentTo(phone, 'get_house_list_agent')
  const last = () => expect.poll(() => pages.at(-1))
  await phone.open('pages/houseBroker/source', 'sample-agent')
  await phone.sees(/共搜到\d+套房源/)
  expect(pages).toEqual([{ keyword: '', status: 3, type: 1, region: '广东省/广州市/番禺区', page: 1, pageNum: 10 }])

  await phone.tap('筛选')
  await phone.tap(/^内网$/)
  await phone.tap('排序')
  await phone.tap('跟进时间倒序')
  await last().toMatchObject({ status_copy: 4, genjin_time: 'desc', rent_order: '', transfer_type: '' })
  await phone.tap('筛选')
  await phone.tap('重置')
  await last().toMatchObject({ status_copy: '', genjin_time: 'desc' })
  await phone.page.getByRole('tab', { name: '全公司的' }).click()
  await last().toMatchObject({ genjin_time: '' })

  await phone.tap(/^区域$/)
  await phone.tap(/^兴南大道$/)
  await phone.tap(/^租房$/)
  await phone.tap('意向')
  await phone.tap('选择租金单位')
  await phone.tap('元/月')
  await phone.tap(/^确认$/)
  await last().toMatchObject({ type: 2, road_id: expect.any(Number), rent_unit: '元/月' })

  await phone.tap('番禺区')
  await phone.tap(/^全部$/)
  await phone.tap(/^区域$/)
  await phone.sees('请先选择城市')
})

test('an edit replaces its row in the hub, and a switch to rental takes it out', async ({ phone }) => {
  test.slow()
  const { card } = await openOwn(phone, 0)
  const pages = sentTo(phone, 'get_house_list_agent')
  await phone.tap(/^更多$/)
  await phone.tap('编辑房源')
  await write(phone, { 室: '9' })
  await phone.tap(/^保存$/)
  await phone.tap(/^确定$/)
  await phone.isAt('pages/houseBroker/source/details')
  await expect(phone.page.locator('[data-route="pages/houseBroker/source"] article')).toContainText('9室')

  await phone.tap('租售互转')
  await write(phone, { 租金: '3000' })
  await choose(phone, '租金单位', '元/月')
  await phone.tap('确定')
  await phone.isAt('pages/houseBroker/source')
  await expect(card).toHaveCount(0)
  expect(pages).toEqual([])
})

test('a save that its user has left behind brings the record up to date', async ({ phone, service }) => {
  const [land] = await find(service, { status: 1, house_type_id: 7 }, 'sample-agent')
  await phone.open(`pages/houseBroker/source/details?id=${land!.id}&sb=1`, 'sample-agent')
  await phone.tap(/^更多$/)
  await phone.tap('编辑房源')
  await write(phone, { 售价: '777' })
  await phone.trouble('api/fwfwagent/house_edit_agent', 'slow')
  await phone.tap(/^保存$/)
  await phone.tap('返回')
  await phone.isAt('pages/houseBroker/source/details')
  await phone.sees('修改成功')
  await phone.sees('777万')
})

test("a late region leaves the hub's tab and keyword alone, and gives way to a chosen one", async ({ phone }) => {
  const pages = sentTo(phone, 'get_house_list_agent')
  const regions = () => phone.page.waitForResponse(/obtainUserAddress/)
  await phone.trouble('api/fwfwagent/obtainUserAddress', 'slow')
  let arrived = regions()
  await phone.open('pages/houseBroker/source', 'sample-agent')
  await phone.page.getByRole('tab', { name: '我负责的' }).click()
  await arrived
  await expect.poll(() => pages.at(-1)).toMatchObject({ status: 1, region: '广东省/广州市/番禺区' })
  await expect(phone.page.getByRole('tab', { name: '我负责的' })).toHaveAttribute('aria-selected', 'true')

  arrived = regions()
  await phone.page.reload()
  await phone.tap('城市')
  await phone.tap(/^全部$/)
  await arrived
  await expect.poll(() => pages.at(-1)).toMatchObject({ status: 3, region: '' })
})

test('a hub whose region fails to load says so, and tries again', async ({ phone }) => {
  await phone.trouble('api/fwfwagent/obtainUserAddress')
  await phone.open('pages/houseBroker/source', 'sample-agent')
  await phone.sees('重新加载')
  await phone.trouble()
  await phone.tap('重新加载')
  await phone.sees(/共搜到\d+套房源/)
})

test('the public listings of the first page go to a chat as one card', async ({ phone }) => {
  await phone.open('pages/houseBroker/source', 'sample-agent')
  await phone.tap('外网展示，批量分享')
  await phone.front.getByText('全选').click()
  const marked = await phone.front.getByRole('button', { name: '选择', exact: true, pressed: true }).count()
  await phone.tap('立即分享')
  await phone.tap('微信')
  await phone.sees(`向您发送了${marked}条房源`)
  await phone.tap('发送')
  await phone.sees('分享成功')
})
