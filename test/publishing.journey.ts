import type { Locator } from '@playwright/test'
import { expect, test, type Phone } from './app'
import { byPassword } from './filling'

interface Listing {
  id: number
  contact_name: string
  status: number
  [field: string]: unknown
}
/** The user's newest listings with this contact, as stored. */
async function own({ service }: Phone, type: number, contact_name: string): Promise<Listing[]> {
  const { data } = await service.call<{ data: Listing[] }>('api/fwfw/get_my_house_list', { type, pageNum: 5 }, 'sample-user')
  const stored = await Promise.all(data.map(({ id }) => service.call<Listing>('api/fwfw/get_house_detail', { id }, 'sample-user')))
  return stored.filter((listing) => listing.contact_name === contact_name)
}

const picture = {
  name: 'a.png',
  mimeType: 'image/png',
  buffer: Buffer.from('iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAQAAAC1HAwCAAAAC0lEQVR42mNk+A8AAQUBAScY42YAAAAASUVORK5CYII=', 'base64'),
}

/** Answers every row of a form as a person would, from the top; the video and the place on the map are left out. */
async function fill(phone: Phone, name: string): Promise<void> {
  const { page, front } = phone
  await expect(front.getByRole('group').first()).toBeVisible()
  const left = ['indoor_images', 'address', 'show_buy_id', 'top_buy_id']
  const next = () =>
    front
      .locator('[role=group][data-field]')
      .evaluateAll((rows, left) => rows.map((row) => (row as HTMLElement).dataset.field!).find((field) => !left.includes(field)), left)
  for (let field = await next(); field; field = await next()) {
    left.push(field)
    await answer(front.locator(`[role=group][data-field=${field}]`), field)
  }

  async function answer(row: Locator, field: string): Promise<void> {
    const typed = row.locator('input[type=text], textarea')
    if (field === 'images') {
      const chooser = page.waitForEvent('filechooser')
      await row.getByRole('button', { name: '添加图片' }).click()
      await (await chooser).setFiles(picture)
    } else if (await typed.count()) {
      for (const input of await typed.all()) await input.fill(field === 'contact_name' ? name : '9')
    } else if (await row.locator('[aria-haspopup=dialog]').count()) {
      await row.locator('[aria-haspopup=dialog]').click()
      const sheet = front.locator('.van-popup').locator('visible=true')
      const option = sheet.locator('li button').or(sheet.locator('.van-picker__confirm')).first()
      const several = (await option.getAttribute('role')) === 'checkbox'
      await option.click()
      if (several) await sheet.getByRole('button', { name: '确定' }).click()
      await expect(sheet).toHaveCount(0)
    }
  }
}

// One of each kind: with all sorts of rows, with numbers of its own, and with several choices.
const forms: [route: string, type: number, kind: number][] = [
  ['hirHousinge', 3, 2],
  ['hirShops', 8, 2],
  ['secondHandWarehouse', 5, 1],
]
for (const [route, type, kind] of forms) {
  test(`${route} stores what was entered, and an edit changes only what was changed`, async ({ phone, service }) => {
    const { page } = phone
    const stored = (id: number) => service.call<Listing>('api/fwfw/get_house_detail', { id }, 'sample-user')
    await phone.open(`pages/house/release/${route}?id=${type}&name=公寓`, 'sample-user')
    await fill(phone, route)
    const request = page.waitForRequest(/api\/fwfw\/add_/)
    await phone.tap('发布')
    const { describe, ...sent } = (await request).postDataJSON() as Record<string, unknown>
    await phone.sees('发布成功')
    const [listing] = await own(phone, kind, route)
    const before = await stored(listing!.id)
    const { furniture_appliances, ...direct } = sent
    expect(before).toMatchObject({
      ...direct,
      house_type_id: type,
      detail: { describe, ...(furniture_appliances !== undefined && { furniture_appliances }) },
    })

    await page.evaluate(
      (address) => void (location.hash = address),
      `#/pages/house/release/${route}?id=${type}&type=edit&order=${listing!.id}`,
    )
    await phone.front.getByRole('textbox', { name: '姓名' }).fill('林女士')
    await phone.tap('发布')
    await phone.sees('修改成功')
    expect(await stored(listing!.id)).toEqual({ ...before, contact_name: '林女士', house_id: undefined })
  })
}

test('a home is sold for a fee: paid, shown, taken down, published again and deleted', async ({ phone, service }) => {
  test.slow()
  const name = '卖房的林先生'
  await phone.open('pages/house/releaseHouse/releaseHouse', 'sample-user')
  await phone.tap('我要卖房')
  await phone.tap('住宅')
  await fill(phone, name)
  await phone.front.getByRole('radio', { name: '30天' }).click()
  await phone.tap('发布')
  await phone.isAt('pageMy/pay/housePay')
  expect(await own(phone, 1, name)).toMatchObject([{ status: 0 }])
  await phone.tap('立即支付')
  await phone.tap('确认支付')
  await phone.isAt('pageMy/pay/pay_success')
  await phone.front.getByRole('button', { name: '返回' }).last().click()

  await phone.isAt('pages/house/myRelease/myRelease')
  const [listing] = await own(phone, 1, name)
  const shown = async () =>
    (await service.call<{ data: Listing[] }>('api/fwfw/house_list', { type: 1, pageNum: 500 })).data.some(({ id }) => id === listing!.id)
  expect(await shown()).toBe(true)

  const card = phone.front.getByRole('article').first() // the newest comes first
  const choose = async (entry: string, message?: string) => {
    await card.getByRole('button', { name: '更多操作' }).click()
    await phone.tap(entry)
    if (!message) return
    await phone.tap('确定')
    await phone.sees(message)
  }
  await expect(card).toContainText('展示中')
  await choose('下架', '下架成功')
  await expect(card).toContainText('已下架')
  expect(await shown()).toBe(false)

  await choose('重新发布')
  await phone.front.getByRole('textbox', { name: '售价' }).fill('250')
  await phone.tap('发布')
  await phone.isAt('pageMy/pay/housePay') // the display has to be bought again
  await phone.tap('返回')
  await phone.front.getByRole('tab', { name: '待付款' }).click()
  await expect(card).toContainText('250万')
  await expect(card).toContainText('待付款')
  await choose('继续付款')
  await phone.tap('确认支付')
  await phone.isAt('pageMy/pay/pay_success')
  await phone.front.getByRole('button', { name: '返回' }).last().click()
  await expect(card).toContainText('展示中')

  await choose('下架', '下架成功')
  await expect(card).toContainText('已下架')
  await choose('删除信息', '删除成功')
  await expect.poll(() => own(phone, 1, name)).toEqual([])
})

test('a refusal keeps all that was entered, and a company gets the shop once', async ({ phone }) => {
  test.slow()
  const name = '开店的何女士'
  // Companies are offered by district.
  const place = JSON.stringify({ province: '广东省', city: '广州市', district: '番禺区' })
  await phone.page.addInitScript((place) => localStorage.setItem('userLocation', place), place)
  await phone.open('pages/house/releaseHouse/releaseHouse', 'sample-user')
  await phone.tap('我要出租')
  await phone.tap('商铺')
  await fill(phone, name)
  await phone.front.getByRole('group', { name: '是否委托' }).getByRole('radio', { name: '是' }).check()

  const entrust = async () => {
    await phone.tap('发布')
    await phone.tap('立即委托')
    await phone.isAt('pages/house/release/helpSell')
    // The choice counts as it stands a second after the tap.
    const first = phone.front.getByRole('radio').first()
    await first.click()
    await phone.tap('立即委托')
    await first.click()
    await phone.sees('请选择委托公司')
    await first.click()
    await phone.tap('立即委托')
  }
  await phone.trouble('api/fwfw/add_rent_house')
  await entrust()
  await phone.sees('服务繁忙')
  await phone.isAt('pages/house/release/hirShops')
  await expect(phone.front.getByRole('textbox', { name: '姓名' })).toHaveValue(name)
  const company = phone.front.getByRole('group', { name: '是否委托' })
  await expect(company.getByRole('radio', { name: '否' })).toBeChecked()

  await phone.trouble()
  await company.getByRole('radio', { name: '是' }).check()
  await entrust()
  await phone.sees('委托成功')
  await phone.isAt('pages/house/releaseHouse/releaseHouse')
  expect(await own(phone, 2, name)).toMatchObject([{ is_entrust: '1' }])
})

test('land that is entrusted while its photo is still uploading keeps the photo', async ({ phone }) => {
  let stored = () => {}
  const upload = new Promise<void>((resolve) => (stored = resolve))
  await phone.page.route('**/oss/**', (route) => upload.then(() => route.continue()))
  await phone.open('pages/house/release/secondHandLand?id=7', 'sample-user')
  await fill(phone, '有地的林先生')
  await phone.front.getByRole('group', { name: '是否委托' }).getByRole('radio', { name: '是' }).check()
  await phone.tap('立即委托')
  await phone.sees('上传中')
  stored()
  await phone.isAt('pages/house/release/helpSell')
  expect(decodeURIComponent(phone.page.url())).toMatch(/"images":"[^"]+\.png"/)
})

test('an expired session loses nothing, and two taps on a slow line publish once', async ({ phone }) => {
  test.slow()
  const name = '着急的陈先生'
  await phone.open('pages/house/release/secondHandLand?id=7', 'sample-user')
  await fill(phone, name)
  await phone.trouble('api/fwfw/add_selling_house', 'expire')
  await phone.tap('发布')
  await phone.isAt('pages/login/login')
  await byPassword(phone, '13800000001')
  await phone.isAt('pages/house/release/secondHandLand')

  await phone.trouble('api/fwfw/add_selling_house', 'slow')
  await phone.page.waitForTimeout(2000) // the window against double taps
  const button = phone.front.getByRole('button', { name: '发布' })
  await button.dblclick()
  await phone.sees('发布成功')
  await expect(phone.screen('pages/house/release/secondHandLand')).toHaveCount(0)
  expect(await own(phone, 1, name)).toHaveLength(1)
})

test('an edit that only an address carries is not sent', async ({ phone }) => {
  const data = encodeURIComponent(JSON.stringify({ house_id: 1, price: '1', region: '广东省/广州市/番禺区' }))
  await phone.open(`pages/house/release/helpSell?type=2&ooo=edit&data=${data}`, 'sample-user')
  await phone.front.getByRole('radio').first().click()
  await phone.tap('立即委托')
  await phone.sees('请重新填写发布信息')
})

test('the fee of an entrusted listing is paid from the own list, which offers nothing else for it', async ({ phone }) => {
  await phone.open('pages/house/myRelease/myRelease?type=1', 'sample-user')
  const entrusted = phone.front.getByRole('article').filter({ hasText: '已委托' })
  const menus = entrusted.getByRole('button', { name: '更多操作' })
  await phone.front.getByRole('tab', { name: '已委托' }).click()
  await menus.click()
  await expect(phone.page.getByRole('button', { name: /^(重新发布|删除信息|下架)$/ })).toHaveCount(0)
  await phone.tap('继续付款')
  await phone.tap('确认支付')
  await phone.isAt('pageMy/pay/pay_success')
  await phone.front.getByRole('button', { name: '返回' }).last().click()
  await phone.front.getByRole('tab', { name: '已委托' }).click()
  await expect(entrusted.first()).toBeVisible()
  await expect(menus).toHaveCount(0)
})
