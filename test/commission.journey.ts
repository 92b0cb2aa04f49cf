import { expect, Phone, test } from './app'
import { addPhoto, choose, row, sentTo, write } from './filling'

test.describe.configure({ mode: 'parallel' })

interface Note {
  id: number
  status: number
  deal_money: string
}
interface Report {
  deal_money_all: string
  all_num: number
  list: { data: Note[] }
}

/** Taps on the submit button are ignored for a while after the last one. */
const confirm = /^(确定|提交)$/
const confirmUntil = (phone: Phone, toast: string) =>
  expect(async () => {
    if (await phone.screen('pages/home/home').isVisible()) return // it was handed in, and a slow machine missed the toast
    await phone.tap(confirm)
    await expect(phone.page.getByText(toast)).toBeVisible({ timeout: 700 })
  }).toPass()

const addTo = (phone: Phone, table: string) => row(phone, table).getByRole('button', { name: '继续添加' }).click()

test('an agent hands in the note of a sale; the store manager rejects it, and approves the next', async ({ phone, service, browser }) => {
  test.slow()
  const { front, page } = phone
  const panel = page.locator('.van-popup').locator('visible=true')
  const inPanel = (label: string) => panel.getByRole('group', { name: label, exact: true })
  const takeFirst = () => front.getByRole('article').first().getByRole('button').first().click()
  const before = await service.call<Report>('api/fwfwagent/get_commission_form', { time: 0 }, 'sample-manager')

  const sent = sentTo(phone, 'api/fwfwagent/add_commission')
  await phone.open('pages/houseBroker/comNote', 'sample-agent')
  await phone.tap('确定')
  await phone.sees('请选择收款日期')
  await choose(phone, '收款日期')
  await choose(phone, '收款类别', '佣金')
  await choose(phone, '收款方式', '转账')
  for (const party of ['房源', '客源']) {
    await row(phone, party).getByRole('button').click()
    await takeFirst()
    await expect(row(phone, party)).not.toContainText('请选择')
  }
  await write(phone, { 成交交易金额: '1200000' })

  // An abandoned payment is gone at the next opening.
  await addTo(phone, '交款详情')
  await inPanel('实际金额/元').getByRole('textbox').fill('7')
  await phone.tap('关闭')
  await expect(panel).toHaveCount(0)
  for (const [side, amount] of [
    ['房源方', '12000.10'],
    ['客源方', '0'],
  ] as const) {
    await addTo(phone, '交款详情')
    await panel.getByRole('radio', { name: side }).click()
    await inPanel('交款客户').getByRole('button').click()
    await takeFirst()
    await inPanel('事项').getByRole('button').click()
    await panel.last().getByRole('button', { name: '买卖' }).click()
    await phone.tap('保存')
    await phone.sees('请输入实际金额')
    await inPanel('实际金额/元').getByRole('textbox').fill(amount)
    await phone.tap('保存')
    await expect(panel).toHaveCount(0)
  }

  await addTo(phone, '提成详情')
  await inPanel('佣金金额共计').getByRole('textbox').fill('24000.30')
  for (const [role, person] of [
    ['房源方', '陈志远'],
    ['客源方', '刘倩'],
  ] as const) {
    await inPanel(role).getByRole('button').click()
    await phone.tap(person)
    await phone.tap('确定')
  }
  await expect(inPanel('提成').nth(1).getByRole('textbox')).toHaveValue('7200.09')
  await phone.tap('关闭')
  await phone.tap('确定')
  await phone.sees('请完善提成详情')
  await addTo(phone, '提成详情')
  // Another total pays everybody anew.
  await inPanel('佣金金额共计').getByRole('textbox').fill('20000')
  await phone.tap('保存')
  await expect(panel).toHaveCount(0)
  await expect(row(phone, '提成详情').getByRole('row').last().getByRole('cell')).toHaveText(['2', '20000', '客源方', '刘倩', '6000', ''])

  // The editor doesn't open over another tab.
  await phone.trouble('api/fwfwagent/get_draw_config', 'slow')
  const late = page.waitForResponse('**/api/fwfwagent/get_draw_config')
  await addTo(phone, '提成详情')
  await front.getByRole('tab', { name: '查看报表' }).click()
  await late
  await front.getByRole('tab', { name: '发起提交' }).click()
  await phone.trouble('api/fwfwagent/add_commission', 'break')
  await confirmUntil(phone, '网络连接失败')
  await phone.trouble()
  await confirmUntil(phone, '添加成功')
  await phone.isAt('pages/home/home')

  const { data } = await service.call<{ data: Note[] }>('api/fwfwagent/get_commission_form_copy', {}, 'sample-agent')
  const { payment, draw } = await service.call<{ payment: object[]; draw: object[] }>(
    'api/fwfwagent/get_commission_form_detail',
    { commission_id: data[0]!.id },
    'sample-agent',
  )
  expect(payment).toMatchObject([
    { type: 1, money: '12000.10' },
    { type: 2, money: '0' },
  ])
  expect(draw).toMatchObject([
    { type_name: '房源方', draw: 6000, money: '20000', name: '陈志远' },
    { type_name: '客源方', draw: 6000, name: '刘倩' },
  ])
  await expect(service.call('api/fwfwagent/commission_approve', { commission_id: data[0]!.id, status: 2 }, 'sample-agent')).rejects.toThrow(
    '只有店长可以审批',
  )
  await service.call('api/fwfwagent/add_commission', { ...sent.at(-1), deal_money: '800000' }, 'sample-agent')

  const manager = new Phone(await browser.newPage(), service)
  const listed = sentTo(manager, 'api/fwfwagent/get_commission_form_copy')
  const reported = sentTo(manager, 'api/fwfwagent/get_commission_form')
  const tab = (name: string) => manager.front.getByRole('tab', { name }).click()
  await manager.open('pages/houseBroker/comNote', 'sample-manager')
  // A photo that the form could not store holds up no decision.
  await manager.page.route('**/oss/**', (route) => route.abort())
  await addPhoto(manager)
  await tab('查看数据')
  await tab('查看数据')
  await expect.poll(() => listed).toEqual(Array(2).fill({ keyword: '', page: 1, pageNum: 10000 }))
  const note = (at: number) => manager.front.getByRole('article').nth(at)
  const reason = manager.page.getByRole('dialog', { name: '审批' }).getByRole('textbox')
  await note(1).getByRole('button', { name: '审批' }).click()
  await manager.tap('拒绝')
  await manager.sees('请输入拒绝原因')
  await reason.fill('请补上收款凭证')
  await manager.tap('拒绝')
  await expect(note(1)).toContainText('审批不通过')
  await note(0).getByRole('button', { name: '审批' }).click()
  await expect(reason).toHaveValue('')
  await manager.tap('通过')
  await expect(note(0)).toContainText('审核通过')

  await tab('查看报表')
  await manager.tap('全部')
  await expect
    .poll(() => reported)
    .toEqual([
      { time: '', times: '' },
      { time: 0, times: '' },
    ])
  await expect(manager.front.getByRole('row').filter({ hasText: '800000' }).first()).toContainText('审批通过')
  await manager.front.getByRole('row').filter({ hasText: '1200000' }).first().click()
  await manager.sees('请补上收款凭证')
  const after = await service.call<Report>('api/fwfwagent/get_commission_form', { time: 0 }, 'sample-manager')
  expect([Number(after.deal_money_all) - Number(before.deal_money_all), after.all_num - before.all_num]).toEqual([2_000_000, 2])
})

test('a consultant settles a job with its two sides; another kind of deal starts over', async ({ phone }) => {
  test.slow()
  const { front, page } = phone
  const panel = page.locator('.van-popup').locator('visible=true')
  await phone.open('pages/Jcommission/Jcommission', 'sample-agent')
  await row(phone, '服务对象').getByRole('button').click()
  await phone.sees('请先选择类型')
  await addTo(phone, '基本情况表')
  await phone.sees('请先选择服务类型')
  await choose(phone, '类型', '家政工作')
  for (const [party, screen] of [
    ['服务对象', 'workList'],
    ['家政人员', 'workList2'],
  ] as const) {
    await row(phone, party).getByRole('button').click()
    await phone.isAt(`pages/Jcommission/${screen}`)
    await front.getByRole('article').first().getByRole('button').first().click()
    await expect(row(phone, party)).not.toContainText('请选择')
  }
  await expect(row(phone, '家政服务人员').getByRole('textbox')).toHaveValue('')

  // A payment belongs to one side, and starts over on the other.
  const amount = panel.getByRole('textbox', { name: '实际金额/元' })
  await addTo(phone, '基本情况表')
  await phone.tap('保存')
  await phone.sees('请选择工作或人员')
  await panel.getByRole('radio', { name: '家政工作' }).click()
  await amount.fill('300')
  await panel.getByRole('radio', { name: '家政人员' }).click()
  await expect(amount).toHaveValue('')
  await panel.getByRole('button', { name: '关闭' }).click()

  await addTo(phone, '佣金提成情况')
  await phone.sees('请先选择收款类别')
  await choose(phone, '收款类别', '定金')
  await addTo(phone, '佣金提成情况')
  await phone.sees('佣金提成比例未配置')
  await choose(phone, '收款类别', '服务费')
  await addTo(phone, '佣金提成情况')
  const total = panel.getByRole('textbox', { name: '[佣金]收款金共计(元)' })
  await total.focus()
  const keyboard = await page.context().newCDPSession(page)
  await keyboard.send('Input.imeSetComposition', { text: '1000', selectionStart: 4, selectionEnd: 4 })
  await total.press('Enter')
  await expect(total).toHaveValue('1000')
  const colleague = panel.getByRole('group', { name: '提成人员' })
  const childrenList = [{ user_id: 8, nickname: '' }, { user_id: 9 }, { user_id: 2, nickname: '陈志远' }]
  await page.route('**/api/jzs/storeList', (route) => route.fulfill({ json: { code: 1, msg: '', data: [{ name: '', childrenList }] } }))
  for (const at of [0, 1]) {
    await colleague.getByRole('button').click()
    await panel.last().locator('.option-row').nth(at).click()
    await phone.page.getByRole('button', { name: '确定' }).last().click()
    await expect(colleague).toContainText('已选择')
  }
  await choose(phone, colleague, '陈志远')
  await expect(panel.getByRole('textbox', { name: '提成', exact: true })).toHaveValue('150.00')
  await phone.tap('保存')
  await phone.sees('150.00')
  await choose(phone, '收款类别', '服务费')
  await expect(front.getByText('150.00')).toHaveCount(0)

  await choose(phone, '类型', '搬家')
  await expect(row(phone, '服务对象')).toContainText('请选择')
  await expect(row(phone, '家政人员')).toHaveCount(0)
})

interface Line {
  route: string
  picked: string[]
  chosen: Record<string, string[]>
  typed: Record<string, string>
  submit: string
  /** What a payment is for, where the line asks. */
  matter?: string
  /** The roles that everybody's share is entered for, where they are given. */
  roles?: string[]
  stored: object
}
const placement: Line = {
  route: 'pages/recruitment/commission/commission',
  picked: ['招聘方', '求职方'],
  chosen: { 交款日期: [], 收入款项: ['服务费'], 收款方式: ['微信'] },
  typed: { 成单工资交易额: '6000' },
  submit: 'api/zpqz/add_commission',
  roles: ['招聘方客户', '求职方客户', '求职成交人'],
  stored: { salary: '6000', payment: '[]', admin_storeconfig_id: expect.any(Number) },
}
const lines: Record<string, Line> = {
  'a sale': {
    route: 'pages/houseBroker/comNote',
    picked: ['房源', '客源'],
    chosen: { 收款日期: [], 收款类别: ['佣金'], 收款方式: ['转账'] },
    typed: { 成交交易金额: '1200000' },
    submit: 'api/fwfwagent/add_commission',
    matter: '买卖',
    roles: ['房源方', '客源方', '带看人'],
    stored: { deal_money: '1200000' },
  },
  'a placement': placement,
  'a placement without a split': { ...placement, roles: [], stored: { ...placement.stored, draw: '[]' } },
  'an installation': {
    route: 'pages/Acommission/Acommission',
    picked: ['服务对象'],
    chosen: { 收款日期: [], 收款方式: ['微信'] },
    typed: { 安装维修服务人员: '陈师傅', 成交交易金额: '360.5' },
    submit: 'api/az/commissionOrderAz',
    stored: { price: '360.5', pay_types: '', pay_type: '微信' },
  },
  'a match': {
    route: 'pages/Hcommission/Hcommission',
    picked: ['男方', '女方'],
    chosen: { 收款日期: [], 收款方式: ['现金'] },
    typed: { 成单工资交易额: '1980' },
    submit: 'api/hy/commissionOrderHy',
    stored: { price: '1980', pay_types: '婚姻服务' },
  },
  'a move': {
    route: 'pages/Jcommission/Jcommission',
    picked: ['服务对象'],
    chosen: { 收款日期: [], 类型: ['搬家'], 收款类别: ['服务费'], 收款方式: ['现金'] },
    typed: { 家政服务人员: '王姐', 成交交易金额: '520' },
    submit: 'api/jzs/commissionOrder',
    stored: { type: 7, visitor_id: '', pay_types: '服务费', images: expect.stringContaining('/uploads/') },
  },
}
for (const [deal, { route, picked, chosen, typed, submit, matter, roles, stored }] of Object.entries(lines))
  test(`the note of ${deal} goes out with the shares on screen, whatever became of the settings`, async ({ phone }) => {
    test.slow()
    const { front, page } = phone
    const panel = page.locator('.van-popup').locator('visible=true')
    const inPanel = (label: string) => panel.getByRole('group', { name: label, exact: true })
    const takeFirst = () => front.getByRole('article').first().getByRole('button').first().click()
    const save = panel.getByRole('button', { name: '保存' })
    const sent = sentTo(phone, submit)
    await phone.open(route, 'sample-agent')
    for (const [label, answers] of Object.entries(chosen)) await choose(phone, label, ...answers)
    for (const party of picked) {
      await row(phone, party).getByRole('button').click()
      await takeFirst()
      await expect(row(phone, party)).not.toContainText('请选择')
    }
    await write(phone, typed)

    if (matter || !roles) {
      const table = matter ? '交款详情' : '基本情况表'
      await addTo(phone, table)
      await inPanel('交款客户').getByRole('button').click()
      await takeFirst()
      if (matter) await choose(phone, inPanel('事项'), matter)
      await inPanel('实际金额/元').getByRole('textbox').fill('100')
      await inPanel('备注').getByRole('textbox').fill('现金')
      await save.dblclick()
      await expect(panel).toHaveCount(0)
      await expect(row(phone, table).getByRole('row')).toHaveCount(2)
      await expect(page.getByText(/请选择(交款)?客户|有信息未/).locator('visible=true')).toHaveCount(0)
    }

    const split = roles ? '提成详情' : '佣金提成情况'
    const settings = submit.replace(/\w+$/, 'get_draw_config')
    const share = (at: number) => inPanel('提成').nth(at).getByRole('textbox')
    async function chooseColleague(at: number): Promise<void> {
      if (!roles) {
        if (at) await panel.getByRole('button', { name: '继续添加' }).click()
        return choose(phone, inPanel('提成人员').nth(at), '刘倩')
      }
      await inPanel(roles[at]!).getByRole('button').click()
      await phone.tap('刘倩')
      await phone.tap('确定')
    }
    if (roles?.length !== 0) {
      await addTo(phone, split)
      const total = inPanel(roles ? '佣金金额共计' : '[佣金]收款金共计(元)').getByRole('textbox')
      await total.fill('1000')
      await chooseColleague(0)
      await expect(share(0)).toHaveValue(/^\d\d+/)
      await share(0).fill('333')
      await total.focus() // and left as it is
      await phone.trouble(settings, 'break')
      await chooseColleague(1)
      await phone.sees('网络连接失败')
      await share(1).fill('444')
      await phone.trouble(settings, 'slow')
      const late = page.waitForResponse(`**/${settings}`)
      await chooseColleague(2)
      await share(2).fill('555')
      await save.click()
      await late
      await expect(panel).toHaveCount(0)
      for (const amount of ['333', '444', '555']) await expect(row(phone, split).getByRole('cell', { name: amount })).toBeVisible()
    }
    if (!roles) {
      await phone.tap(confirm)
      await phone.sees('请上传图片')
      await addPhoto(phone)
      // A corrected share counts only once it is saved; the empty row that comes with the panel is left out.
      await addTo(phone, split)
      await share(0).fill('20')
      await phone.tap('关闭')
      await confirmUntil(phone, '佣金提成还没有保存')
      await addTo(phone, split)
      await save.click()
      await expect(panel).toHaveCount(0)
    }
    await confirmUntil(phone, '成功')
    await phone.isAt('pages/home/home')
    expect(sent).toMatchObject([stored])
    const { draw, commission_information } = sent[0] as Record<string, string>
    const shares = JSON.parse(draw ?? commission_information!) as Record<string, string>[]
    const amounts = shares.map((one) => one.draw ?? one.commission_user_price)
    expect(amounts).toEqual(roles ? roles.map((_, at) => ['333', '444', '555'][at]) : ['20', '444', '555'])
  })

test('the worker picker sends every filter, and only complete ones', async ({ phone }) => {
  const { front } = phone
  const asked = sentTo(phone, 'api/jzs/myHousekeepingList')
  const types = sentTo(phone, 'api/jz/jobType')
  await phone.open('pages/Jcommission/workList2', 'sample-manager')
  const untouched = 'search region native_place service_type service_skills age_min age_max sex education jobtime experience salary'
  await expect.poll(() => asked).toEqual([{ ...Object.fromEntries(untouched.split(' ').map((key) => [key, ''])), type: 3, page: 1 }])
  expect(types).toEqual([{ pid: 0 }])

  await phone.tap('籍贯')
  await phone.tap('广东省')
  await phone.tap('确认')
  await phone.sees('请选择完整省市区')
  for (const name of ['广州市', '番禺区', '确认']) await phone.tap(name)

  // An unfinished region is shown again, but not sent.
  for (const name of ['区域', '湖南省', '关闭', '区域']) await phone.tap(name)
  await expect(phone.page.getByRole('tab', { name: '湖南省' }).locator('visible=true')).toBeVisible()
  await phone.tap('关闭')

  await phone.tap('服务类型')
  const type = front.getByRole('list', { name: '类别' }).getByRole('button').nth(1)
  const service_type = (await type.innerText()).trim()
  await type.click()
  await phone.tap('重置')
  await expect(front.getByRole('list', { name: service_type })).toHaveCount(0)
  await type.click()
  await phone.tap('确认')
  await phone.sees('请选择服务类型和技能')
  const skill = front.getByRole('list', { name: service_type }).getByRole('button').nth(1)
  const service_skills = (await skill.innerText()).trim()
  await skill.click()
  await phone.tap('确认')

  await phone.tap('筛选')
  await phone.tap(/^男$/)
  await front.getByLabel('年龄最低').fill('30岁')
  await phone.tap('确认')
  await expect
    .poll(() => asked.slice(1))
    .toMatchObject([
      { native_place: '广东省/广州市/番禺区' },
      { service_type, service_skills, sex: '', region: '' },
      { service_type, sex: 0, age_min: '30岁' },
    ])

  // Returning to the app loads the same query again.
  await phone.page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')))
  await expect.poll(() => asked.slice(4)).toEqual([asked[3]])
})

test('a report of a range loads once both days are set, and refuses an end before the start', async ({ phone }) => {
  const { page } = phone
  const asked = sentTo(phone, 'api/zpqz/get_commission_form')
  const picker = page.locator('.van-popup:not([class*=-leave-])').locator('visible=true')
  async function turnYear(by: number): Promise<void> {
    const year = picker.locator('.van-picker-column').first()
    const next = String(Number(await year.locator('.van-picker-column__item--selected').innerText()) + by)
    await year.getByText(next).click()
    await expect(year.locator('.van-picker-column__item--selected')).toHaveText(next)
    await picker.getByRole('button', { name: '确认' }).click()
  }
  await phone.open('pages/recruitment/commission/commission', 'sample-manager')
  await phone.front.getByRole('tab', { name: '查看报表' }).click()
  await phone.tap('自定义时间')
  await phone.tap('请选择开始时间')
  await picker.getByRole('button', { name: '确认' }).click()
  await expect(picker).toHaveCount(0)
  await phone.tap('请选择结束时间')
  await turnYear(-1)
  await phone.sees('日期选择有误')
  await turnYear(1)
  await expect
    .poll(() => asked)
    .toEqual([
      { time: '', times: '' },
      { time: 5, times: expect.stringMatching(/^(\d{4}-\d\d-\d\d),\1$/) },
    ])
})
