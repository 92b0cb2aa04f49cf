import { expect, test, type Phone } from './app'
import { choose, row, sentTo, tapAnew } from './filling'

async function fill(phone: Phone, texts: Record<string, string>): Promise<void> {
  for (const [label, value] of Object.entries(texts)) await phone.front.getByRole('textbox', { name: label, exact: true }).fill(value)
}
async function pickJobType(phone: Phone, row: string, words: string): Promise<void> {
  await phone.front.getByRole('button', { name: row }).click()
  await phone.page.getByRole('searchbox', { name: '搜索职位' }).fill(words)
  const categories = phone.front.getByRole('list', { name: '类别' }).getByRole('button')
  await expect(categories).toHaveCount(1)
  await categories.click()
  await phone.tap(words)
}

test('a seeker finds a job by pay, writes a resume for it, and signs up once', async ({ phone }) => {
  test.slow()
  await phone.open('pages/recruitment/recruitment', 'sample-agent')
  await phone.front.getByRole('navigation').getByRole('button', { name: '劳务市场' }).click()
  await phone.front.getByRole('button', { name: '薪资' }).click()
  const asked = phone.page.waitForRequest((request) => /get_job$/.test(request.url()) && !!request.postDataJSON().salary)
  await phone.tap('150-200元/天')
  expect((await asked).postDataJSON()).toMatchObject({ page: 1, keyword: '', type: 2, salary: 1102 })
  const cards = phone.front.getByRole('article')
  await expect(cards.filter({ hasNotText: '150-200元/天' })).toHaveCount(0)
  await cards.first().getByRole('button').last().click()

  await phone.isAt('pages/recruitment/careerDetails')
  // The service may say "no resume" with an empty text.
  await phone.page.route('**/get_my_resume', (route) => route.fulfill({ json: { code: 1, msg: '', data: '' } }), { times: 1 })
  await phone.tap('立即报名')
  await phone.sees('请补全您的简历')
  await phone.tap('确定')
  await tapAnew(phone, '保存')
  await phone.sees('请输入姓名')
  await fill(phone, { 姓名: '陈志远', 工作经验: '0', 联系手机号: '13800000002', 自我描述: '做事踏实' })
  await phone.front.getByText('男', { exact: true }).locator('..').click()
  await choose(phone, '出生年月')
  await choose(phone, '来自哪里')
  await row(phone, '求职意向').getByRole('button').click()
  await phone.tap('行政财务')
  await phone.sees('前台文员')
  await phone.tap('确认')
  await expect(row(phone, '求职意向')).toContainText('前台文员')
  await tapAnew(phone, '保存')
  await phone.sees('保存成功')

  await phone.isAt('pages/recruitment/careerDetails')
  await phone.tap('立即报名')
  await phone.tap('确定')
  await phone.sees('报名成功')
  await expect(phone.front.getByRole('button', { name: '已报名' })).toBeVisible()

  await phone.open('pages/recruitment/localWork')
  await cards.first().getByRole('button').last().click()
  await phone.tap('立即联系')
  const logged = sentTo(phone, 'signup_contact')
  await phone.tap('拨打电话')
  await phone.calls(/^1\d{10}$/)
  expect(logged).toMatchObject([{ type: 1 }])

  await phone.open('pages/recruitment/talentMarket/talentMarket')
  await phone.tap('我要工作')
  await expect(phone.front.getByRole('textbox', { name: '姓名' })).toHaveValue('陈志远')
  await expect(phone.front.getByRole('textbox', { name: '自我描述' })).toHaveText('做事踏实')
})

test('an employer registers, pays for an ad, sees who signed up, and ends it', async ({ phone, service }) => {
  test.slow()
  await phone.open('pages/recruitment/findAcompany/findAcompany', 'sample-user')
  await phone.tap('我要招人')
  await phone.isAt('pages/recruitment/recruit/recruit')
  await phone.tap('提交')
  await phone.sees('你有信息未填写')
  const complaints = phone.front.locator('.complaint')
  await expect(complaints).toContainText(['请输入联系人姓名', '请输入公司简介'])
  await fill(phone, {
    联系人姓名: '林晓禾',
    联系人手机号: '13800000001',
    我的公司: '晓禾文化 & 传媒#1',
    公司类型: '文化传媒',
    公司简介: '本地生活账号',
  })
  await choose(phone, '公司规模', '20人以下')
  await choose(phone, '公司所在城市')
  await expect(complaints).toHaveCount(0)
  await phone.tap('提交')
  await phone.sees('请上传公司封面图')
  for (const name of ['添加封面图', '添加营业执照']) {
    const chooser = phone.page.waitForEvent('filechooser')
    await phone.tap(name)
    await (await chooser).setFiles({ name: 'a.png', mimeType: 'image/png', buffer: Buffer.from('picture') })
    await expect(phone.front.getByRole('button', { name })).toBeHidden()
    await phone.sees('上传成功')
  }
  await phone.tap('提交')
  await phone.tap('我知道了')
  await phone.isAt('pages/recruitment/findAcompany/findAcompany')
  await expect
    .poll(async () => (await service.call<{ status: number }>('api/zpqz/uid_is_store', {}, 'sample-user')).status, { timeout: 10_000 })
    .toBe(3)

  await phone.tap('我要招人')
  await phone.tap('发布职位')
  await phone.front.getByText('劳务市场', { exact: true }).locator('..').click()
  await fill(phone, { 标题: '外景助理（日结）', 职位详情: '搬器材', '年龄最低 岁': '18', '年龄最高 岁': '45' })
  await phone.front.getByRole('spinbutton').fill('3')
  await pickJobType(phone, '职位名称', '展会临时工')
  await choose(phone, '最低学历', '不限')
  await choose(phone, '薪资范围', '200-300元/天')
  await choose(phone, '性别要求', '不限')
  await choose(phone, '经验要求', '不限')
  await choose(phone, '工作时间', '白班')
  await phone.front.getByRole('button', { name: '工作结束时间' }).click()
  await phone.sees('请先选择开始时间')
  for (const row of ['工作开始时间', '工作结束时间', '工作地址']) await choose(phone, row)
  await tapAnew(phone, '发布')
  await phone.sees('请选择报名截至时间')
  await phone.front.getByRole('button', { name: '报名结束时间' }).click()
  await phone.page.getByText('日期', { exact: true }).waitFor()
  await phone.page
    .locator('.van-picker-column')
    .locator('visible=true')
    .first()
    .getByRole('button', { name: String(new Date().getFullYear() + 1) })
    .click()
  await phone.tap('下一步')
  await phone.tap('确认')
  await tapAnew(phone, '发布')
  await phone.isAt('pageMy/pay/housePay')
  await phone.sees('￥30.00')
  await phone.tap('立即支付')
  await phone.tap('确认支付')
  await phone.isAt('pageMy/pay/pay_success')
  await phone.front.getByRole('button', { name: '返回' }).last().click()
  await phone.isAt('pages/recruitment/recruit/PositionManagement')

  const ads = async (status: number) =>
    (await service.call<{ job: { data: { id: number }[] } }>('api/zpqz/user_get_job', { status }, 'sample-user')).job.data
  await expect.poll(async () => (await ads(3)).length, { timeout: 10_000 }).toBe(1)
  const [ad] = await ads(3)
  const resume = { name: '周敏', sex: 2, from_where: '广东省/广州市/番禺区', job: 802, phone: '13800000003' }
  await service.call('api/zpqz/add_resume', resume, 'sample-manager')
  await service.call('api/zpqz/signup_contact', ad, 'sample-manager')

  await phone.page.getByRole('tab', { name: '已下架' }).click()
  await phone.page.getByRole('tab', { name: '招聘中' }).click()
  await phone.tap('外景助理')
  await phone.tap('查看已报名信息')
  await phone.tap('周敏')
  await phone.isAt('pages/recruitment/talentMarket/resume')
  // Three quick back keys close the resume, the panel and the details.
  for (let key = 0; key < 3; key++) await phone.backKey()
  await phone.isAt('pages/recruitment/recruit/PositionManagement')
  await phone.tap('更多操作')
  await phone.page.getByRole('button', { name: '下架', exact: true }).click()
  await phone.sees('暂无数据')
  expect(await ads(4)).toMatchObject([{ id: ad!.id }])
})

test('a number is sold only when the service says that views have run out', async ({ phone }) => {
  await phone.open('pages/recruitment/talentMarket/resume?id=5', 'sample-user')
  await phone.trouble('api/zpqz/show_phone', 'break')
  await phone.tap('查看电话')
  await phone.sees('网络连接失败')
  await expect(phone.page.getByText('选择次数')).toBeHidden()

  await phone.trouble()
  await phone.tap('查看电话')
  await phone.front.getByRole('radio', { name: '10次' }).click()
  await expect(phone.page.getByRole('group', { name: '应付' })).toContainText('39元')
  await phone.tap('马上支付')
  await phone.isAt('pageMy/pay/housePay')

  // An order that was left unpaid is paid, not made again.
  const payScreen = phone.page.url()
  await phone.backKey()
  await phone.tap('查看电话')
  await phone.tap('马上支付')
  await phone.isAt('pageMy/pay/housePay')
  expect(phone.page.url()).toBe(payScreen)

  await phone.tap('立即支付')
  await phone.tap('确认支付')
  await phone.isAt('pageMy/pay/pay_success')
  await phone.front.getByRole('button', { name: '返回' }).last().click()
  await phone.isAt('pages/recruitment/talentMarket/resume')
  await phone.tap('查看电话（剩余次数：10次）')
  await phone.sees(/^1\d{10}$/)
  await phone.sees('查看电话（剩余次数：9次）')

  // The number is paid for: neither a call nor closing the panel costs it.
  const sent: string[] = []
  phone.page.on('request', (request) => sent.push(request.url()))
  await phone.tap('立即拨打')
  await phone.calls(/^1\d{10}$/)
  await phone.sees(/^1\d{10}$/)
  await phone.backKey()
  await phone.tap('查看电话（剩余次数：9次）')
  await phone.sees(/^1\d{10}$/)
  expect(sent.filter((url) => url.includes('show_phone'))).toEqual([])
})

test('a package that was paid isn’t offered for payment again, also when its credit is late', async ({ phone }) => {
  await phone.page.route('**/api/zpqz/get_showphone_number', (route) => route.fulfill({ json: { code: 1, msg: '', data: 0 } }))
  const orders: unknown[] = []
  phone.page.on('request', (request) => request.url().includes('show_phone_addOrd') && orders.push(request.postDataJSON()))
  await phone.open('pages/recruitment/talentMarket/resume?id=6', 'sample-agent')
  for (const bought of [1, 2]) {
    await phone.page.route('**/api/zpqz/show_phone', (route) => route.fulfill({ json: { code: 0, msg: '次数不足', data: null } }))
    await phone.tap('查看电话')
    await phone.tap('马上支付')
    await phone.tap('立即支付')
    await phone.tap('确认支付')
    await phone.isAt('pageMy/pay/pay_success')
    await phone.backKey()
    await phone.isAt('pages/recruitment/talentMarket/resume')
    expect(orders).toHaveLength(bought)
  }
})

test('a rejected labour ad is corrected without buying its fee again, and the list starts over', async ({ phone, service }) => {
  const { job } = await service.call<{ job: { data: { title: string }[] } }>('api/zpqz/user_get_job', { status: 2 }, 'sample-manager')
  await phone.page.route('**/get_job_detail', async (route) => {
    const reply = (await (await route.fetch()).json()) as { data: object }
    await route.fulfill({ json: { ...reply, data: { ...reply.data, type: 2 } } })
  })
  await phone.open('pages/recruitment/recruit/PositionManagement', 'sample-manager')
  await phone.page.getByRole('tab', { name: '已驳回' }).click()
  await phone.sees('驳回原因：')
  await phone.tap('更多操作')
  await phone.tap('编辑信息')
  const edit = phone.page.waitForRequest(/user_edit_job$/)
  await phone.tap('确认修改')
  expect((await edit).postDataJSON()).toMatchObject({ title: job.data[0]!.title, type: 2, show_buy_id: '', top_buy_id: 0 })
  await expect(phone.page.getByRole('tab', { name: '招聘中' })).toHaveAttribute('aria-selected', 'true')
})

test('a job that no longer exists says so and closes', async ({ phone }) => {
  await phone.open('pages/recruitment/careerDetails?id=99999')
  await phone.sees('找不到记录')
  await phone.isAt('pages/home/home')
})

test('the text of an ad neither leads into the app nor cuts it off from the service', async ({ phone }) => {
  const job_info = `<p id="ahead">入职前请先缴纳<a name="phone"
    href="#/pages/my/bondMoney?type=5&dataId=1">保证金</a>，见<a href="https://elsewhere.example/">官网</a></p>`
  await phone.page.route('**/get_job_detail', async (route) => {
    const reply = (await (await route.fetch()).json()) as { data: object }
    await route.fulfill({ json: { ...reply, data: { ...reply.data, job_info } } })
  })
  await phone.open('pages/recruitment/careerDetails?id=1', 'sample-user')
  await expect(phone.front.getByRole('link', { name: '官网' })).toHaveAttribute('href', 'https://elsewhere.example/')
  await expect(phone.front.getByRole('link', { name: '保证金' })).toHaveCount(0)
  await phone.tap('取消收藏')
  await phone.sees('取消成功')
})

test('the out-of-town list starts where the user is, and keeps that region beside a picked one', async ({ phone }) => {
  const sent = sentTo(phone, 'get_job_w')
  await phone.open('pages/recruitment/fieldWork', 'sample-manager')
  await phone.tap('选择地区')
  await phone.tap('全部')
  const region = '广东省/广州市/番禺区'
  const query = { page: 1, keyword: '', type: 1, jobtype_id: '', salary: '', education: '', experience: '', region }
  await expect.poll(() => sent.slice(0, 2)).toEqual([region, ''].map((address) => ({ ...query, address })))
})

test('an unpaid ad is paid from the list, which then starts over', async ({ phone }) => {
  await phone.open('pages/recruitment/recruit/PositionManagement', 'sample-manager')
  await phone.page.getByRole('tab', { name: '待支付' }).click()
  await phone.tap('更多操作')
  await phone.tap('继续付款')
  await phone.tap('确认支付')
  await phone.isAt('pageMy/pay/pay_success')
  await phone.front.getByRole('button', { name: '返回' }).last().click()
  await expect(phone.page.getByRole('tab', { name: '招聘中' })).toHaveAttribute('aria-selected', 'true')
})
