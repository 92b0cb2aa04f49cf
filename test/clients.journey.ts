import { expect, test, type Phone } from './app'
import { addPhoto, sign } from './filling'

const row = ({ front }: Phone, label: string) => front.getByRole('group', { name: label, exact: true }).first()
const write = (phone: Phone, label: string, text: string) => row(phone, label).getByRole('textbox').fill(text)

/** Opens the sheet of a form's row and takes an entry. */
async function choose(phone: Phone, label: string, entry: string): Promise<void> {
  await row(phone, label).getByRole('button').click()
  const sheet = phone.front.locator('.van-popup').locator('visible=true')
  await sheet.getByRole('button', { name: entry, exact: true }).click()
  await expect(sheet).toHaveCount(0)
}

/** Takes the date and time at which the picker opens. */
async function chooseNow(phone: Phone, label: string): Promise<void> {
  await row(phone, label).getByRole('button').click()
  await phone.tap('下一步')
  await phone.tap('确认')
}

test('a buyer is entered, gets listings that suit, and is followed up', async ({ phone }) => {
  test.slow()
  const { page } = phone
  await phone.open('pages/houseBroker/visitor', 'sample-agent')
  await phone.tap('录入')
  await phone.tap('新增求购')
  await phone.tap('保存')
  await phone.sees('联系人不能为空')
  await write(phone, '联系人', '欧阳女士')
  await write(phone, '联系电话', '13655550001')
  await expect(row(phone, '城市')).toContainText('番禺区')
  await choose(phone, '房屋类别', '普通住宅')
  await write(phone, '最大价格', '900')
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
  await phone.tap('确定')
  await phone.sees('请输入分享留言')
  await page.getByPlaceholder('请输入内容').fill('这套很合适')
  await phone.tap('确定')
  await phone.sees('分享成功')

  await phone.isAt('pages/houseBroker/visitor/details')
  await phone.sees('发送了1套房源：这套很合适')
  await phone.tap('写跟进')
  await row(phone, '匹配房源').getByRole('button').click()
  await phone.front.locator('.record-card .cover').first().click()
  await write(phone, '结果说明', '约了周六看房')
  await phone.tap('确定')
  await phone.isAt('pages/houseBroker/visitor/details')
  await phone.sees('约了周六看房')
})

test('a viewing letter is kept until it is signed and sent, and then stands in the list', async ({ phone, service }) => {
  test.slow()
  const { data } = await service.call<{ data: { id: number; rq_name: string }[] }>('api/fwfwagent/get_house_list_agent', { status: 1, type: 1, house_type_id: 1 }, 'sample-agent')
  const { id, rq_name } = data[0]!
  const openLetter = async () => {
    await phone.tap(/^更多$/)
    await phone.tap('看房确认书')
  }
  await phone.open(`pages/houseBroker/source/details?id=${id}&sb=1`, 'sample-agent')
  await openLetter()
  await choose(phone, '委托事项', '看房')
  await phone.sees('本次服务不收取看房费')
  await write(phone, '看房人姓名', '欧阳先生')
  await phone.tap('返回')

  await openLetter()
  await expect(row(phone, '看房人姓名').getByRole('textbox')).toHaveValue('欧阳先生')
  await phone.sees('本次服务不收取看房费')
  await chooseNow(phone, '日期')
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
