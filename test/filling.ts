import type { Locator } from '@playwright/test'
import { expect, type Phone } from './app'

/** Filling in forms as people do: a row is found by its label. */

export const row = ({ front }: Phone, label: string): Locator => front.getByRole('group', { name: label, exact: true })

export async function write(phone: Phone, texts: Record<string, string>): Promise<void> {
  for (const [label, text] of Object.entries(texts)) await row(phone, label).getByRole('textbox').fill(text)
}

/** Opens the panel of a row and taps through it; without an answer, its own first suggestions are taken. */
export async function choose(phone: Phone, label: string | Locator, ...answers: string[]): Promise<void> {
  const panels = phone.page.locator('.van-popup:not([class*=-leave-])').locator('visible=true')
  const before = await panels.count() // the form itself may stand in one
  const panel = panels.nth(before)
  await (typeof label === 'string' ? row(phone, label) : label).getByRole('button').first().click()
  for (const name of answers)
    await panel
      .getByRole('button', { name, exact: true })
      .or(panel.getByRole('checkbox', { name, exact: true }))
      .first()
      .click()
  // Some lists only mark at a tap.
  const marksOnly = panel.getByRole('button', { name: '取消', exact: true })
  if (answers.length && !answers.includes('确定') && (await marksOnly.isVisible()))
    await panel.getByRole('button', { name: '确定' }).click()
  if (!answers.length) {
    await expect(panel.locator('.van-picker-column__item--selected').first()).toBeVisible()
    // A wheel that still turns takes no answer, and dates with a time ask twice.
    await expect(async () => {
      if ((await panels.count()) > before) await panel.getByRole('button', { name: /确认|下一步/ }).click({ timeout: 1000 }) // it may have closed late
      await expect(panels).toHaveCount(before, { timeout: 600 })
    }).toPass()
  }
  await expect(panels).toHaveCount(before)
}

/** Logs in from the login screen. */
export async function byPassword(phone: Phone, mobile: string): Promise<void> {
  const { page, front } = phone
  await phone.tap('账号密码登录')
  if (await page.getByText('同意并继续').isVisible()) await phone.tap('同意并继续')
  await front.getByLabel('手机号').fill(mobile)
  await front.getByLabel('密码').fill('123456')
  await phone.tap('登录')
}

export async function addPhoto({ page, front }: Phone): Promise<void> {
  const chooser = page.waitForEvent('filechooser')
  await front.getByRole('button', { name: '添加图片' }).first().click()
  await (await chooser).setFiles({ name: 'a.png', mimeType: 'image/png', buffer: Buffer.from('picture') })
}

export async function sign(phone: Phone): Promise<void> {
  const { mouse } = phone.page
  await phone.tap('添加签名')
  const canvas = phone.page.getByLabel('签名区域').locator('visible=true')
  await canvas.click({ trial: true }) // waits until it takes a finger
  const pad = (await canvas.boundingBox())!
  await mouse.move(pad.x + 60, pad.y + 100)
  await mouse.down()
  await mouse.move(pad.x + 160, pad.y + 300, { steps: 6 })
  await mouse.up()
  await phone.tap('完成')
}

/** Collects the bodies that are posted to an endpoint from now on. */
export function sentTo({ page }: Phone, endpoint: string): Record<string, unknown>[] {
  const bodies: Record<string, unknown>[] = []
  page.on('request', (request) => request.url().endsWith(endpoint) && bodies.push(request.postDataJSON() as Record<string, unknown>))
  return bodies
}

/** Taps a button that ignores taps for a while after the last one, until this text shows. */
export async function tapUntil(phone: Phone, button: string, text: string): Promise<void> {
  await expect(async () => {
    await phone.tap(button)
    await expect(phone.page.getByText(text).locator('visible=true').first()).toBeVisible({ timeout: 2100 })
  }).toPass()
}

/** Taps a button that ignores taps for two seconds after one that it took. */
export async function tapAnew({ page, front }: Phone, name: string): Promise<void> {
  await page.clock.setSystemTime(await page.evaluate(() => Date.now() + 2000))
  await front.getByRole('button', { name, exact: true }).click()
}
