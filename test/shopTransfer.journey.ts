import { expect, test, type Phone } from './app'
import { addPhoto, choose, sentTo, write } from './filling'

const own = 'pages/house/storeTransfer/my'
const form = 'pages/house/storeTransfer/release'
const title = '东门粥铺转让'

/** The rows of a tab of the owner's list, as the service tells them. */
const owned = async ({ service }: Phone, my_status: number) =>
  (
    await service.call<{ data: { id: number; title: string }[] }>(
      'api/fwfw/store_transfer_get_my_list',
      { my_status, pageNum: 50 },
      'sample-user',
    )
  ).data

async function choosePlace(phone: Phone): Promise<void> {
  await phone.tap('店铺位置')
  await phone.page.getByLabel('搜索地址').fill('广州市番禺区市桥路')
  await phone.tap('搜索')
  await phone.sees(/市桥路\d+号/)
  await phone.tap('使用这个位置')
}

async function fillShop(phone: Phone): Promise<void> {
  for (const [label, value] of Object.entries({ 标题: title, 租金: '5200', 面积: '60', 姓名: '何先生', 手机号: '13711112222' })) {
    await phone.front.getByRole('textbox', { name: label }).fill(value)
  }
  await choose(phone, '店铺类型', '餐饮店')
  await choose(phone, '行业', '餐饮美食')
  await choose(phone, '租金单位', '元/月')
  await choose(phone, '支付方式', '押一付三')
  await choose(phone, '状态', '营业中')
  await choosePlace(phone)
}

test('a shop is published once, paid later, taken down and changed', async ({ phone }) => {
  test.slow()
  await phone.open(own, 'sample-user')
  await phone.tap('发布')
  await phone.isAt(form)

  await phone.tap('发布')
  await phone.sees('请填写标题')
  await phone.page.waitForTimeout(2000) // the button rests after each tap
  await fillShop(phone)
  await phone.front.getByText('30天').click()

  // The fee is refused, tried again, and refused again: nothing is published twice.
  await phone.tap('发布')
  await phone.sees('发布成功')
  await phone.tap('取消支付')
  await phone.sees('信息已保存')
  await phone.tap('立即付款')
  await phone.tap('取消支付')
  await phone.tap('返回')
  expect((await owned(phone, 5)).filter((row) => row.title === title)).toHaveLength(1)

  const card = phone.front.getByRole('article').filter({ hasText: title })
  const menu = async (entry: string) => {
    await card.getByRole('button', { name: '更多操作' }).click()
    await phone.tap(entry)
  }
  await phone.page.getByRole('tab', { name: '待付款' }).click()
  await menu('付款')
  await phone.tap('确认支付')
  await phone.sees('支付成功')
  await phone.tap('返回')
  await phone.isAt(own)
  await phone.page.getByRole('tab', { name: '展示中' }).click()
  await menu('下架')
  await phone.tap('确定')
  await phone.sees('下架成功')
  await expect(card).toHaveCount(0)

  await phone.page.getByRole('tab', { name: '已下架' }).click()
  await menu('重新发布')
  await expect(phone.front.getByRole('button', { name: '店铺位置' })).toContainText('番禺区')
  await phone.front.getByRole('textbox', { name: '租金' }).fill('4800')
  await phone.front.getByText('7天').click()
  await phone.tap('发布')
  await phone.sees('修改成功')
  await expect.poll(async () => (await owned(phone, 3)).filter((row) => row.title === title)).toMatchObject([{ rent: '4800' }])
})

test('a new shop is saved by the entrust step, without plans and without coordinates', async ({ phone, page }) => {
  await phone.open(own, 'sample-user')
  await phone.tap('发布')
  await fillShop(phone)
  await addPhoto(phone)
  await expect(phone.front.getByRole('button', { name: '添加图片' })).toBeHidden()
  await phone.front.getByRole('group', { name: '转让费' }).locator('label', { hasText: /^无$/ }).click()
  await phone.front.getByRole('group', { name: '是否委托' }).locator('label', { hasText: /^是$/ }).click()
  await phone.tap('发布')
  await phone.tap('立即委托')
  await phone.front.getByRole('radio').first().click()
  const saved = page.waitForRequest('**/store_transfer_add')
  await phone.tap('立即委托')
  expect((await saved).postDataJSON()).toMatchObject({ region: '广东省/广州市/番禺区', position: '', show_buy_id: '', transfer_fee: '2' })
  expect((await saved).postDataJSON()).toHaveProperty('images', expect.stringMatching(/\.png$/))
  await phone.sees('委托成功')
})

test('a shop that was taken down moves, and is given to a company', async ({ phone, page }) => {
  const { id } = (await owned(phone, 4))[0]!
  const { pay_type } = await phone.service.call<{ pay_type: string }>('api/fwfw/store_transfer_get_my_detail', { id }, 'sample-user')
  await phone.open(own, 'sample-user')
  await phone.page.getByRole('tab', { name: '已下架' }).click()
  await phone.front.getByRole('button', { name: '更多操作' }).first().click()
  await phone.tap('重新发布')
  await choosePlace(phone)
  await phone.front.getByRole('group', { name: '是否委托' }).locator('label', { hasText: /^是$/ }).click()
  await phone.tap('发布')
  await phone.tap('立即委托')
  await phone.front.getByRole('radio').first().click()
  const saved = page.waitForRequest('**/store_transfer_get_my_edit')
  await phone.tap('立即委托')
  expect((await saved).postDataJSON()).toMatchObject({ id, position: '', pay_type, is_entrust: '1' })
  expect((await saved).postDataJSON()).toHaveProperty('entrust_store_id', expect.any(Number))
  await phone.sees('修改成功')
})

test("a broker's shop has no region until a place is chosen, and then keeps that place's whole address", async ({ phone, page }) => {
  await phone.open('pages/houseBroker/source/storeTransfer', 'sample-agent')
  const place = phone.front.getByRole('button', { name: '店铺位置' })
  await phone.front.getByRole('textbox', { name: '业主姓名' }).fill('何先生')
  await phone.front.getByRole('textbox', { name: '业主电话' }).fill('13711110000')
  await expect(place).toHaveText('请选择')
  await choosePlace(phone)
  await expect(place).toContainText(/广东省广州市番禺区.*号/)

  await phone.tap('存草稿箱')
  const saved = page.waitForRequest('**/store_transfer_add_agent')
  await phone.tap('确定')
  const body = (await saved).postDataJSON() as object
  expect(body).toMatchObject({ type: 4, region: '广东省/广州市/番禺区', address: await place.innerText(), position: '' })
  expect(body).not.toHaveProperty('house_type_id')
})

test("a broker's edit sends the shop as it was loaded, with the changes and the new picture", async ({ phone, service }) => {
  const call = <T>(name: string, fields: object) => service.call<T>(`api/fwfwagent/${name}`, fields, 'sample-agent')
  const { id } = (await call<{ data: { id: number }[] }>('get_house_list_agent', { type: 4, status: 1 })).data[0]!
  const { title, region, images, owner } = await call<Record<string, string>>('get_house_message_agent', { house_id: id })
  const saved = sentTo(phone, 'house_edit_agent')
  await phone.open(`pages/houseBroker/source/storeTransfer?id=${id}`, 'sample-agent')
  await write(phone, { 租金: '0' })
  await addPhoto(phone)
  await phone.tap('保存')
  await phone.tap('确定')
  await phone.sees('修改成功')
  expect(saved).toMatchObject([{ id, type: 4, draft: 0, title, region, rent: '0', owner: JSON.stringify(owner) }])
  expect(String(saved[0]!.images).split(',')).toEqual([...images!.split(','), expect.stringMatching(/\.png$/)])
})
