// Lays pictures side by side, to look at several screens at once: node scripts/sheet.mjs out.png a.png b.png …
import { readFileSync } from 'node:fs'
import { chromium } from '@playwright/test'

const [out, ...files] = process.argv.slice(2)
const browser = await chromium.launch({ executablePath: process.env.CHROMIUM ?? '/usr/bin/chromium' })
const page = await browser.newPage({ viewport: { width: 400 * files.length, height: 866 } })
const images = files.map((file) => `<img src="data:image/png;base64,${readFileSync(file).toString('base64')}" width="390">`)
await page.setContent(`<body style="margin:5px;display:flex;gap:10px;background:#888">${images.join('')}</body>`)
await page.screenshot({ path: out })
await browser.close()
