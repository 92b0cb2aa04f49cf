import { expect, test, type Phone, type SampleUser } from './app'
import { choose, row, write } from './filling'

interface Row {
  id: number
  title?: string
  status: number
  is_entrust?: number
  publisher_name: string
}
const own = async ({ service }: Phone, type: number) =>
  (await service.call<{ data: Row[] }>('api/jz/releaseMy', { type, pageNum: 100 }, 'sample-user')).data

async function go(phone: Phone, address: string, as: SampleUser): Promise<void> {
  await phone.open(address, as)
  await expect(phone.front.getByRole('group').first()).toBeVisible()
}

/** A save button ignores taps for two seconds after the last one. */
const pause = ({ page }: Phone) => page.waitForTimeout(2000)

test('a cleaning offer is paid later, changed, and taken down', async ({ phone }) => {
  test.slow()
  const title = '市桥阿姨日常保洁'
  await phone.open('pages/Housekeeping/release/release', 'sample-user')
  await phone.tap('保洁清洗')
  await choose(phone, '城市', '广东省', '广州市', '番禺区')
  await write(phone, { 姓名: '林女士', 手机号: '13800000001' })
  await phone.tap('发布')
  await phone.sees('请选择服务类型')
  await pause(phone)
  await choose(phone, '服务类型', '家电清洗')
  await choose(phone, '服务技能', '空调清洗', '冰箱清洗', '确定')
  await write(phone, { 收费标准: '80', 标题: title, 详细描述: '自带工具，当天可约' })
  await phone.front.getByRole('radio', { name: '30天' }).click()
  await phone.tap('发布')

  await phone.isAt('pageMy/pay/pay')
  await phone.sees('￥20.00')
  await phone.tap('立即支付')
  await phone.tap('取消支付')
  await phone.tap('返回')
  await phone.isAt('pages/Housekeeping/release/release')

  const showOwn = () => phone.page.evaluate(() => void (location.hash = '#/pages/Housekeeping/release/myrelease?type=1'))
  const card = phone.front.getByRole('article').filter({ hasText: title })
  const menu = async (entry: string) => {
    await card.getByRole('button', { name: '更多操作' }).click()
    await phone.tap(entry)
  }
  const tab = (name: string) => phone.front.getByRole('tab', { name }).click()
  await showOwn()
  await expect(card).toContainText('待付款')
  const entrusted = phone.front.getByRole('article').filter({ hasText: '已委托' })
  await expect(entrusted).toHaveCount(2) // one of them waits for its fee
  await expect(entrusted.getByRole('button', { name: '更多操作' })).toHaveCount(0)
  await menu('继续付款')
  await phone.tap('确认支付')
  await phone.isAt('pageMy/pay/pay_success')
  await phone.front.getByRole('button', { name: '返回' }).last().click()
  await phone.isAt('pages/home/home') // the success screen took the place of the list

  await showOwn()
  await menu('下架')
  await phone.tap('确定')
  await expect(card).toHaveCount(0)
  await tab('已下架')
  await menu('重新发布')
  await choose(phone, '服务技能', '家电清洗', '确定') // a tap on the open type keeps its marks
  await expect(row(phone, '服务技能')).toContainText('空调清洗,冰箱清洗')
  await write(phone, { 收费标准: '95' })
  await phone.tap('修改')
  await tab('待付款') // a new display has its price
  await expect(card).toContainText('95元/小时')
  await menu('删除信息')
  await phone.tap('确定')
  await expect(card).toHaveCount(0)
})

test('all of an owner’s publications can be reached, though the reply tells only their total', async ({ phone }) => {
  const offer = {
    region: '广东省',
    publisher_name: '林',
    publisher_phone: '1',
    service_type: '旧家具',
    service_time: '全天',
    title: '回收',
  }
  for (let count = 0; count < 8; count++) await phone.service.call('api/jz/recoveryAdd', offer, 'sample-user')
  const second = phone.page.waitForRequest((request) => request.url().endsWith('releaseMy') && request.postDataJSON().page === 2)
  await phone.open('pages/Housekeeping/release/myrelease?type=3', 'sample-user')
  await expect(phone.front.getByRole('article').first()).toBeVisible()
  await phone.front.hover()
  await phone.page.mouse.wheel(0, 5000)
  await second
})

test('a company takes over what a customer wants collected, once it agrees', async ({ phone }) => {
  test.slow()
  const title = '旧冰箱旧空调上门回收'
  await go(phone, 'pages/Housekeeping/release/make/addwaste', 'sample-user')
  await choose(phone, '城市', '广东省', '广州市', '番禺区')
  await write(phone, { 姓名: '林先生', 您的手机号: '13800000001' })
  await choose(phone, '服务类型', '旧家电', '旧家具', '确定')
  await choose(phone, '服务时间', '全天')
  await write(phone, { 标题: title })
  const entrust = async () => {
    await row(phone, '是否委托').getByRole('radio', { name: '是' }).check()
    await phone.tap('发布')
    await phone.tap('立即委托')
    await phone.isAt('pages/Housekeeping/release/make/helpDomestic')
    await phone.front.getByRole('radio').first().click()
    await phone.tap('立即委托')
    await phone.tap('确定')
  }
  await phone.trouble('api/jz/recoveryAdd')
  await entrust()
  await phone.isAt('pages/Housekeeping/release/make/addwaste')
  await expect(row(phone, '是否委托').getByRole('radio', { name: '否' })).toBeChecked()
  await phone.trouble()
  await pause(phone)
  await entrust()
  await phone.sees('委托成功')
  await expect(phone.screen('pages/Housekeeping/release/make/addwaste')).toHaveCount(0)
  expect((await own(phone, 3)).filter((one) => one.title === title)).toMatchObject([{ is_entrust: 1, status: 5 }])
})

test('what a customer entrusts lies among the manager’s drafts until it is completed', async ({ phone }) => {
  const { service } = phone
  const wish = {
    title: '旧钢琴上门回收',
    region: '广东省/广州市/番禺区',
    publisher_name: '林先生',
    publisher_phone: '13800000001',
    service_type: '旧家具',
    service_time: '24小时',
  }
  await service.call('api/jz/recoveryAdd', { ...wish, is_entrust: 1, entrust_store_id: 1 }, 'sample-user')
  await phone.open('pages/Housekeeping/broker/personnela', 'sample-manager')
  await phone.front.getByRole('tab', { name: '物品回收' }).click()
  await phone.front.getByRole('tab', { name: '草稿箱' }).click()
  await phone.front.getByRole('article').filter({ hasText: wish.title }).getByRole('heading').getByRole('button').click()
  await phone.sees('删除草稿')
  await expect(phone.front.getByRole('button', { name: /^(更多|查看电话)$/ })).toHaveCount(0)

  const drafts = await service.call<{ data: Row[] }>('api/jzs/myRecoveryList', { type: 4 }, 'sample-manager')
  const { id } = drafts.data.find(({ title }) => title === wish.title)!
  await service.call('api/jzs/myRecoveryEdit', { ...wish, id, is_draft: 0 }, 'sample-manager')
  expect((await own(phone, 3)).find((one) => one.id === id)).toMatchObject({ is_entrust: 1, status: 4 })
  // The record is still the customer's, who gets it back when the company has no use for it.
  await service.call('api/jzs/my_jz_del', { id, type: 3 }, 'sample-manager')
  expect((await own(phone, 3)).find((one) => one.id === id)).toMatchObject({ is_entrust: 0, status: 4 })
})

test('a consultant is warned of a worker whom the company knows, and keeps a draft until it is complete', async ({ phone }) => {
  test.slow()
  const { service } = phone
  const { data } = await service.call<{ data: Row[] }>('api/jzs/myHousekeepingList', { type: 1 }, 'sample-agent')
  const known = await service.call<{ publisher_phone: string }>('api/jzs/myHousekeepingDetail', { id: data[0]!.id }, 'sample-agent')
  await go(phone, 'pages/Housekeeping/broker/makes/addusers', 'sample-agent')
  await write(phone, { 姓名: '顾阿姨', 您的手机号: known.publisher_phone })
  await phone.sees('重复录入')
  await expect(phone.page.getByRole('dialog', { name: '重复录入' })).toBeFocused()
  await phone.tap('取消录入')
  await expect(row(phone, '您的手机号').getByRole('textbox')).toHaveValue('')
  await write(phone, { 您的手机号: known.publisher_phone })
  await phone.tap('继续录入')
  await phone.tap('存草稿箱')
  await phone.sees('存草稿箱成功')

  const drafts = async () =>
    (await service.call<{ data: Row[] }>('api/jzs/myHousekeepingList', { type: 4 }, 'sample-agent')).data.filter(
      (one) => one.publisher_name === '顾阿姨',
    )
  const [draft] = await drafts()
  await phone.page.evaluate((id) => void (location.hash = `#/pages/Housekeeping/broker/makes/addusers?id=${id}&draft=draft`), draft!.id)
  await expect(row(phone, '姓名').getByRole('textbox')).toHaveValue('顾阿姨')
  await phone.tap('修改')
  await phone.sees('请选择所在城市')
  await pause(phone)
  await choose(phone, '所在城市')
  await choose(phone, '性别', '女')
  await choose(phone, '出生日期')
  await choose(phone, '技能', '月嫂', '月子餐', '确定')
  await expect(row(phone, '技能')).toContainText('月嫂(月子餐)')
  await choose(phone, '经验', '5-10年')
  await choose(phone, '期望薪资', '面议')
  await choose(phone, '信息来源', '电话')
  await phone.tap('修改')
  await phone.sees('修改成功')
  expect(await drafts()).toEqual([])
})

test('a type without skills, and one whose skills were lost, leave those of the others', async ({ phone }) => {
  const { page, front } = phone
  let lost = true
  await page.route('**/api/jz/jobType', (route) => {
    const { pid } = route.request().postDataJSON() as { pid: unknown }
    if (Number(pid) === 1) return route.fulfill({ json: { code: 0, msg: '暂无数据', data: null } })
    return Number(pid) === 2 && lost ? route.abort() : route.fallback()
  })
  await go(phone, 'pages/Housekeeping/broker/makes/addusers', 'sample-agent')
  await row(phone, '技能').getByRole('button').click()
  await phone.tap('月嫂')
  lost = false
  await phone.tap('重新加载')
  await phone.tap('月嫂')
  await page
    .getByRole('checkbox', { name: '月子餐' })
    .or(page.getByRole('button', { name: '月子餐' }))
    .click()
  await phone.tap('确定')
  await expect(row(phone, '技能')).toContainText('月嫂(月子餐)')
  await choose(phone, '技能', '住家保姆', '确定')
  await expect(row(phone, '技能')).toContainText('住家保姆()')
  await expect(front.getByText('暂无数据')).toHaveCount(0)
})

test('a link can’t have the company screen send an edit', async ({ phone }) => {
  const data = encodeURIComponent(JSON.stringify({ id: 53, publisher_phone: '13000000000' }))
  await phone.open(`pages/Housekeeping/release/make/helpDomestic?url=api/jz/jobEdit&data=${data}`, 'sample-user')
  await phone.front.getByRole('radio').first().click()
  await phone.tap('立即委托')
  await phone.sees('请重新填写发布信息')
})
