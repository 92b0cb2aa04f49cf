import { expect, test } from './app'

test('a store manager looks at the figures of one broker, over days that make sense', async ({ phone }) => {
  const { page } = phone
  const asked = () => page.waitForRequest(/tongJiZong/).then((request) => request.postDataJSON())
  const lastYear = String(new Date().getFullYear() - 1)
  await phone.open('pages/staging/staging', 'sample-manager')
  const first = asked()
  await phone.tap('数据统计')
  const today = (await first).start
  expect(await first).toEqual({ user_id: '', start: today, end: today })

  await phone.tap('选择经纪人')
  await phone.tap('确定')
  await phone.sees('请选择')
  await page.getByPlaceholder('搜索全公司人员').fill('刘')
  await expect(page.getByRole('radio')).toHaveCount(1)
  await page.getByRole('radio', { name: '刘倩' }).click()
  const chosen = asked()
  await phone.tap('确定')
  expect((await chosen).user_id).toBeGreaterThan(0)
  await phone.sees('刘倩')

  await phone.tap('结束日期')
  await page.getByRole('button', { name: lastYear }).click()
  await phone.tap('确认')
  await phone.sees('时间选择有误')
  await phone.tap('取消')
  await phone.tap('开始日期')
  await page.getByRole('button', { name: lastYear }).click()
  const longer = asked()
  await phone.tap('确认')
  expect((await longer).start).toBe(today.replace(/^\d+/, lastYear))
  const cleared = asked()
  await phone.tap('清除经纪人')
  expect((await cleared).user_id).toBe('')
})
