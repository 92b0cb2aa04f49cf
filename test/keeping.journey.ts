import { expect, test, type Phone } from './app'

/** Nine in the morning, so that the hours which the pickers offer are still to come. */
const morning = new Date('2027-03-01T09:00:00+08:00')

/** Takes a day of the month and the hours that the picker suggests. */
async function chooseVisit(phone: Phone, day = '01'): Promise<void> {
  await chooseDay(phone, day)
  await phone.tap(/^上门时间/)
  await phone.tap('确认')
  await phone.tap('确认')
  await phone.sees(/\d\d:00-\d\d:00/)
}
async function chooseDay(phone: Phone, day: string): Promise<void> {
  await phone.tap(/^上门日期/)
  await phone.tap(new RegExp(`^${day}$`))
  await phone.tap('确认')
}

test('a cleaner is found by kind and region, kept, called, and booked at a saved address', async ({ phone }) => {
  test.slow()
  const { page } = phone
  await page.clock.install({ time: morning })
  await phone.open('pages/Housekeeping/Housekeeping', 'sample-user')
  await phone.front.getByRole('navigation').getByRole('button', { name: '保洁清洗' }).click()
  await phone.isAt('pages/Housekeeping/release/navtop/clearing')
  await phone.tap('类型')
  await phone.tap('家电清洗')
  await phone.front.getByRole('list', { name: '家电清洗' }).getByRole('button', { name: '不限' }).click()
  await phone.tap('区域')
  for (const name of ['广东省', '广州市', '番禺区']) await phone.tap(name)
  const rows = phone.front.getByRole('article')
  await expect(rows.filter({ hasNotText: '家电清洗' })).toHaveCount(0)
  await expect(rows.filter({ hasNotText: '番禺区' })).toHaveCount(0)

  const title = await rows.first().getByRole('heading').getByRole('button').last().textContent()
  await rows.first().getByRole('button', { name: title! }).click()
  await phone.isAt('pages/Housekeeping/release/detail/baojie')
  await phone.sees('服务承诺')
  await phone.tap('收藏')
  await phone.sees('已收藏')
  const logged: unknown[] = []
  page.on('request', (request) => request.url().endsWith('mobileOrders') && logged.push(request.postDataJSON()))
  await phone.trouble('api/jz/mobileOrders', 'slow')
  await phone.front.getByRole('button', { name: '立即联系' }).dblclick()
  await phone.calls(/^137/)
  expect(logged).toMatchObject([{ type: 1, mobile: '13800000001' }])
  await phone.trouble()

  await phone.tap('预约支付')
  await phone.sees('订单预约规则')
  await page.route('**/api/jz/resercationPrice', (route) => route.fulfill({ json: { code: 1, msg: '', data: null } }), { times: 1 })
  await phone.tap('确认')
  await phone.sees('未能获取预约价格') // nobody books at an unknown price
  await phone.tap('重新加载')
  await phone.sees(/市桥路88号/)
  await phone.tap('预约并支付')
  await phone.sees('请选择上门日期')
  // Hours that suit tomorrow are over today.
  await chooseVisit(phone, '02')
  await page.clock.setSystemTime(new Date('2027-03-01T16:00:00+08:00'))
  await chooseDay(phone, '01')
  await phone.sees('请选择时间')
  await chooseVisit(phone)
  await phone.tap('预约并支付')
  await phone.tap('确认支付')
  await phone.isAt('pageMy/pay/pay_success')
  await phone.front.getByRole('button', { name: '返回' }).last().click()
  await phone.isAt('pages/Housekeeping/release/detail/baojie')

  await page.evaluate(() => void (location.hash = '#/pages/my/MySubscribe1'))
  const visit = phone.front.getByRole('article').first()
  for (const text of [title!, '市桥路88号', '16:00', '订单待开始']) await expect(visit).toContainText(text)
})

test('a booking whose payment was called off stays as it is, and is paid later', async ({ phone }) => {
  test.slow()
  const { page, service } = phone
  await page.clock.install({ time: morning })
  await phone.open('pages/Housekeeping/release/detail/banjia?id=20', 'sample-agent')
  await phone.tap('预约支付')
  await phone.tap('确认')

  await phone.tap(/^上门地址/) // an empty address book opens the new-address screen
  await phone.tap('确定')
  await phone.sees('请输入姓名')
  await page.getByPlaceholder('请输入姓名').fill('陈师奶')
  await page.getByPlaceholder('请输入手机号').fill('13900139000')
  await phone.tap(/^所在地区/)
  await phone.tap('确认')
  await page.getByPlaceholder('请输入详细地址').fill('楼梯街6号')
  await phone.tap('确定')
  await phone.sees(/楼梯街6号/)

  await chooseVisit(phone)
  await phone.tap('预约并支付')
  await phone.tap('取消支付')
  await phone.sees('预约已提交')
  await expect(page.getByRole('button', { name: /^上门日期/ })).toBeDisabled()

  await page.evaluate(() => void (location.hash = '#/pages/my/MySubscribe1?type=1'))
  const visits = phone.front.getByRole('article').filter({ hasText: '楼梯街6号' })
  await visits.getByRole('button', { name: '支付订单' }).click()
  await phone.tap('确认支付')
  await expect(visits).toContainText('订单待开始')
  await expect(visits).toHaveCount(1)
  const { data } = await service.call<{ data: { address: string }[] }>('api/jz/reservationMy', { type: 1, pageNum: 100 }, 'sample-agent')
  expect(data.filter(({ address }) => address === '楼梯街6号')).toHaveLength(1)
})

test('a training is signed up for once', async ({ phone }) => {
  await phone.open('pages/Housekeeping/release/detail/peix_details?id=3', 'sample-agent')
  await phone.tap('立即报名')
  await phone.tap('确定')
  await phone.sees('请选择您感兴趣的职业')
  await phone.tap('月嫂培训')
  await phone.trouble('api/jz/aplc')
  await phone.tap('确定')
  await expect(phone.page.getByRole('dialog').locator('visible=true')).toHaveCount(0)
  await phone.trouble()
  await phone.tap('立即报名')
  await phone.tap('确定')
  await phone.tap('已报名')
  await expect(phone.page.getByRole('dialog').locator('visible=true')).toHaveCount(0)
})

test('a job that is gone closes its screen, and a nanny is kept without a reload', async ({ phone }) => {
  const { page } = phone
  await phone.open('pages/Housekeeping/release/detail/baomu_details?id=3', 'sample-user')
  await phone.sees('信息介绍')
  await phone.trouble('api/jz/nannyDetail')
  await phone.tap('收藏')
  await phone.sees('已收藏')

  await page.evaluate(() => void (location.hash = '#/pages/Housekeeping/release/detail/clearing_details?id=999'))
  await phone.sees('详情不存在')
  await expect(phone.screen('pages/Housekeeping/release/detail/clearing_details')).toHaveCount(0)
})
