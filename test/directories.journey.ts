import { expect, test } from './app'

test('brokers are found by name or by filters, and called', async ({ phone }) => {
  const { page } = phone
  await phone.open('pages/house/FindAnagent/FindAnagent')
  const rows = phone.front.getByRole('article')
  const search = phone.front.getByRole('searchbox')
  await search.fill('陈')
  await expect(rows.filter({ hasNotText: '陈' })).toHaveCount(0)

  await phone.tap('服务人数')
  await page.getByLabel('服务人数最低').fill('400')
  await phone.tap('确定')
  await phone.sees('请输入服务人数最多值')
  await page.getByLabel('服务人数最高').fill('460')
  await phone.tap('确定')
  await expect(search).toHaveValue('')
  await expect(rows.first()).toContainText(/服务：4\d\d人/)
  await rows.first().getByRole('button').click()
  await phone.calls(/^136/)
})

test('an office whose number is refused is not called', async ({ phone }) => {
  await phone.open('pages/house/ServiceHall/ServiceHall')
  await phone.trouble('api/fwfw/service_hall_contactnow')
  await phone.tap('立即联系')
  await phone.sees('服务繁忙')
  await phone.trouble()
  await phone.tap('立即联系')
  await phone.calls(/^\d+/)
  await phone.isAt('pages/house/ServiceHall/ServiceHall')
})
