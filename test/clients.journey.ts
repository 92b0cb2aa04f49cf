import { expect, test } from './app'
import { addPhoto, choose, row, sign, write } from './filling'

test('a buyer is entered, gets listings that suit, and is followed up', async ({ phone }) => {
  test.slow()
  const { page } = phone
  await phone.open('pages/houseBroker/visitor', 'sample-agent')
  await phone.tap('录入')
  await phone.tap('新增求购')
  await phone.tap('保存')
  await phone.sees('联系人不能为空')
  await write(phone, { 联系人: '欧阳女士', 联系电话: '13655550001' })
  await expect(row(phone, '城市')).toContainText('番禺区')
  await choose(phone, '房屋类别', '普通住宅')
  await write(phone, { 最大价格: '900' })
  await choose(phone, '买房付款方式', '按揭')
  await choose(phone, '买房用途', '自住')
  await phone.tap('保存')
  await phone.sees('信息来源不能为空')
  await choose(phone, '信息来源', '上门')
  await phone.tap('保存')
  await phone.sees('保存成功')

  await phone.tap('欧阳女士')
  await phone.tap(/^更多$/)
  await phone.tap('匹配房源')
  await page.getByRole('tab', { name: '全公司的' }).locator('visible=true').click()
  await phone.tap('外网展示，批量分享')
  await phone.tap('选择')
  await phone.tap('立即分享')
  await phone.tap('我的客户')
  await phone.tap('确认分享')
  await phone.sees('请输入分享留言')
  await page.getByPlaceholder('请输入内容').fill('这套很合适')
  await phone.tap('确认分享')
  await phone.sees('分享成功')

  await phone.isAt('pages/houseBroker/visitor/details')
  await phone.sees('发送了1套房源：这套很合适')
  await phone.tap('写跟进')
  await row(phone, '匹配房源').getByRole('button').click()
  await phone.front.locator('.record-card .cover').first().click()
  await write(phone, { 结果说明: '约了周六看房' })
  await phone.tap('确定')
  await phone.isAt('pages/houseBroker/visitor/details')
  await phone.sees('约了周六看房')
  await phone.tap('查看全部')
  await phone.front.locator('.entry .link').first().click()
  await phone.isAt('pages/houseBroker/source/details')
})

test('a viewing letter is kept until it is signed and sent, and then stands in the list', async ({ phone, service }) => {
  test.slow()
  const { data } = await service.call<{ data: { id: number; rq_name: string }[] }>(
    'api/fwfwagent/get_house_list_agent',
    { status: 1, type: 1, house_type_id: 1 },
    'sample-agent',
  )
  const { id, rq_name } = data[0]!
  const openLetter = async () => {
    await phone.tap(/^更多$/)
    await phone.tap('看房确认书')
  }
  await phone.open(`pages/houseBroker/source/details?id=${id}&sb=1`, 'sample-agent')
  await openLetter()
  await choose(phone, '委托事项', '看房')
  await phone.sees('本次服务不收取看房费')
  await write(phone, { 看房人姓名: '欧阳先生' })
  await phone.tap('返回')

  await openLetter()
  await expect(row(phone, '看房人姓名').getByRole('textbox')).toHaveValue('欧阳先生')
  await phone.sees('本次服务不收取看房费')
  await expect(row(phone, '带看小区位置')).toContainText('广东省')
  await choose(phone, '日期')
  await row(phone, '看房人').getByRole('button').click()
  await phone.front.locator('.record-card .cover').first().click()
  await phone.tap('确定')
  await phone.sees('请签名')
  await sign(phone)
  await addPhoto(phone)
  await choose(phone, '看房结果', '满意')
  await phone.tap('确定')
  await phone.sees('已确认')

  await phone.isAt('pages/houseBroker/source/details')
  await openLetter()
  await expect(row(phone, '看房人姓名').getByRole('textbox')).toHaveValue('')
  await expect(phone.front.getByRole('button', { name: '添加签名' })).toBeVisible()
  await phone.tap('返回')
  await phone.tap('确认书')
  await phone.sees(rq_name)
  await phone.tap('展开')
  await phone.sees('欧阳先生')
})

test('a client is reported to a project; the picker keeps its scope for renters', async ({ phone, service }) => {
  const { data } = await service.call<{ data: { id: number }[] }>(
    'api/fwfwagent/get_house_list_agent',
    { status: 3, type: 3 },
    'sample-agent',
  )
  await phone.open(`pages/houseBroker/enjoy/details?id=${data[0]!.id}`, 'sample-agent')
  await phone.tap('发报备')
  await phone.tap('确定')
  await phone.sees('请选择客户')
  await row(phone, '选择客户').getByRole('button').click()
  const company = phone.front.getByRole('tab', { name: '全公司的' })
  await company.click()
  await phone.front.getByText('求租', { exact: true }).click()
  await expect(company).toHaveAttribute('aria-selected', 'true')
  await phone.tap('区域')
  const inArea = phone.page.waitForRequest(/get_visitor_list/)
  await phone.front.getByRole('button', { name: '天河区', exact: true }).click()
  expect((await inArea).postDataJSON()).toMatchObject({ region: '2', status: 3, visitor_type: 2 })
  await expect(phone.front.locator('.record-card').first()).toContainText('天河区')
  await phone.front.locator('.record-card .cover').first().click()
  await write(phone, { 姓名: '欧阳先生', 手机号: '13655550002', 到访人数: '2', 报备人员姓名: '小李', 报备人员电话: '13800000002' })
  await choose(phone, '性别', '男')
  await phone.tap('确定')
  await phone.sees('报备成功')
})
