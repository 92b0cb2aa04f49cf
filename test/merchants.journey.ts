import { expect, test } from './app'
import { sentTo } from './filling'

const png = Buffer.from('iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==', 'base64')

test('a merchant is found, its offer joined and evaluated once, and its visitors read the evaluation', async ({ phone }) => {
  test.slow()
  const { page, service } = phone
  await phone.open('pages/party/party', 'sample-user')
  await page.getByRole('tab', { name: '饮品' }).click()
  await page.getByRole('searchbox').fill('天河路')
  const rows = phone.front.getByRole('article')
  await expect(rows.filter({ hasNotText: '天河路' })).toHaveCount(0)
  const name = (await rows.first().getByRole('heading').textContent())!.replace('甄选', '').trim()
  await phone.tap(name)
  await phone.isAt('pages/party/details')

  await phone.tap('立即参与')
  await phone.isAt('pages/party/activity')
  const offer = await phone.front.getByRole('heading', { level: 2 }).first().textContent()
  await phone.tap('立即参与')
  await expect(phone.front.getByRole('button', { name: '参与成功' })).toBeVisible()

  await page.evaluate(() => void (location.hash = '#/pages/my/takePartMy'))
  const record = phone.front.getByRole('article').filter({ hasText: name })
  await expect(record).toContainText(offer!)
  await record.getByRole('button', { name: '去评价' }).click()
  await phone.tap('提交评价')
  await phone.sees('请选择星级')
  await page.getByRole('radio', { name: '4星' }).check()
  await page.getByPlaceholder('请输入详细评价').fill('柠檬茶很解暑')
  await phone.tap('提交评价')
  await phone.sees('请至少上传一张图片')
  const chooser = page.waitForEvent('filechooser')
  await phone.tap(/^添加/)
  await (await chooser).setFiles({ name: 'tea.png', mimeType: 'image/png', buffer: png })
  await phone.tap('提交评价')
  await phone.isAt('pages/my/evaluateSuccess')
  await phone.tap('返回')
  await expect(record.getByRole('button', { name: '已评价' })).toBeVisible()

  const { data } = await service.call<{ data: { id: number }[] }>('api/ch/my_participation_record', {}, 'sample-user')
  const again = { order_id: data[0]!.id, evaluate_star_level: 1, evaluate_content: '再来一次', evaluate_img: 'x.png' }
  await expect(service.call('api/ch/add_evaluate', again, 'sample-user')).rejects.toThrow('您已评价过该活动')

  await page.evaluate(() => void (location.hash = '#/pages/party/party'))
  await page.getByRole('searchbox').locator('visible=true').fill(name)
  await phone.tap(name)
  const evaluation = phone.front.getByRole('article').filter({ hasText: '柠檬茶很解暑' })
  await expect(evaluation).toContainText('林晓禾')
  await expect(evaluation.getByRole('img', { name: '4星' })).toBeVisible()
  await expect(evaluation.getByRole('button', { name: '评价图片 1' })).toBeVisible()
})

test('several merchants of building materials reach a friend in the order in which they were chosen', async ({ phone }) => {
  const { page } = phone
  const landed = sentTo(phone, 'api/zx/renovationListWx')
  await phone.open('pages/renovation/renovation', 'sample-user')
  await phone.tap('立即分享')
  const rows = phone.front.getByRole('article')
  const names: string[] = []
  for (const at of [2, 0, 3]) {
    await rows.nth(at).getByRole('button', { name: '分享好友' }).click()
    names.push((await rows.nth(at).getByRole('heading').textContent())!)
  }
  await phone.tap('立即分享')
  await phone.tap('微信')
  await phone.sees(/向您发送了3条装修选材/)
  const path = await page.getByText(/shareLook\?ids=/).textContent()
  await phone.tap('发送')
  await phone.sees('分享成功')

  await page.evaluate((path) => void (location.hash = `#${path}`), path!.trim())
  await phone.isAt('pages/renovation/shareLook')
  await expect(rows.getByRole('heading')).toHaveText(names)
  await rows.first().getByRole('button', { name: /^拨打/ }).click()
  await phone.calls(/^020/)
  expect(landed).toEqual([{ ids: path!.trim().split('=')[1] }])
})

for (const [route, endpoint, first, filtered] of [
  ['pages/party/party', 'api/ch/eatList', { page: 1, city: '广东省/广州市/番禺区' }, { tag_m: '', time: '' }],
  [
    'pages/renovation/renovation',
    'api/zx/renovationList',
    { page: 1, pageNum: 10, title: '', city: '番禺区' },
    { brand: '', activity: '' },
  ],
] as const)
  test(`${route} starts in the stored region, and sends a field only once it is set`, async ({ phone }) => {
    const asked = sentTo(phone, endpoint)
    await phone.open(route, 'sample-manager')
    await expect(phone.front.getByRole('article').first()).toBeVisible()
    expect(asked[0]).toEqual(first)
    await phone.tap('筛选')
    await phone.tap('确认')
    await expect.poll(() => asked).toContainEqual({ ...first, ...filtered })

    await expect(async () => {
      await phone.page.mouse.wheel(0, 3000)
      await expect(phone.page.getByText('已加载全部数据')).toBeVisible({ timeout: 500 })
    }).toPass()
  })

test('a local merchant flips its favourite mark without asking for the record again', async ({ phone }) => {
  const loads = sentTo(phone, 'api/ch/eatDetail')
  await phone.open('pages/party/party_detail?id=2', 'sample-agent')
  await phone.tap('收藏')
  await expect(phone.front.getByRole('button', { name: '已收藏' })).toBeVisible()
  await phone.tap('立即参与')
  await phone.isAt('pages/party/activity')
  await phone.trouble('api/ch/eatCang', 'slow')
  await phone.tap('收藏')
  await phone.tap('立即参与') // isn't held up by the mark
  await phone.sees('参与成功')
  await phone.tap('返回')
  await phone.isAt('pages/party/party_detail')
  expect(loads).toHaveLength(1)
})
