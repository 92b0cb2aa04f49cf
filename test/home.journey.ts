import { expect, test } from './app'

test('the first start asks for consent once; then the tabs of the home screen stay at hand along their list', async ({ phone }) => {
  const { page } = phone
  await page.goto(phone.service.origin)
  await expect(phone.front).toHaveCount(0)
  await phone.tap('同意')
  await phone.isAt('pages/home/home')
  await page.reload()
  await phone.sees('精选房源')

  const jobs = page.getByRole('tab', { name: '推荐工作' })
  await phone.front.locator('article').nth(7).scrollIntoViewIfNeeded()
  await expect(jobs).toBeInViewport()
  await jobs.click()
  await phone.front.locator('article', { hasText: '元' }).getByRole('button').last().click()
  await phone.isAt('pages/recruitment/careerDetails')
  await phone.backKey()
  await expect(jobs).toHaveAttribute('aria-selected', 'true')
  await expect(jobs).toBeInViewport()
})

test('a start without a network is made good once there is one', async ({ phone }) => {
  await phone.open('pages/login/login')
  await phone.isAt('pages/login/login')
  await phone.page.context().setOffline(true)
  await phone.tap('首页')
  await phone.sees('网络连接失败，请检查网络后重试')
  await phone.page.context().setOffline(false)
  await phone.tap('重新加载')
  await phone.sees('房屋服务')
  await expect(phone.front.locator('article').first()).toBeVisible()
  await expect(phone.front.getByRole('button', { name: '重新加载' })).toHaveCount(0)
})

test('the app starts with a storage that refuses everything', async ({ phone }) => {
  await phone.page.addInitScript(() =>
    Object.defineProperty(window, 'localStorage', {
      get() {
        throw new DOMException('denied', 'SecurityError')
      },
    }),
  )
  await phone.page.goto(phone.service.origin)
  await phone.tap('同意')
  await phone.sees('房屋服务')
})

test('a number can be dialled and a question answered without a network', async ({ phone }) => {
  const { page } = phone
  await phone.open('', 'sample-user')
  await page.getByRole('tab', { name: '家政服务' }).click()
  await page.waitForLoadState('networkidle')
  await page.waitForTimeout(1500) // the longest that idle work is put off
  await page.context().setOffline(true)
  await phone.tap('拨打电话')
  await phone.calls(/^\d+/)
  await phone.tap('重新定位')
  await phone.tap('放弃定位')
})

test('what the start asks for ahead of the app is asked for once', async ({ phone }) => {
  const asked: string[] = []
  phone.page.on(
    'request',
    (request) => /api.*(home_page_recommend|industry|banner)/.test(request.url()) && asked.push(request.url() + request.postData()),
  )
  await phone.open()
  await expect(phone.front.getByRole('article').first()).toBeVisible()
  await phone.page.waitForLoadState('networkidle')
  expect(asked).toHaveLength(4)
  expect(new Set(asked).size).toBe(4)
})
