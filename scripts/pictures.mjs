// Draws every picture from its source: scripts/pictures/static/tabBar/me.png.svg becomes public/static/tabBar/me.png.
import { readdirSync, readFileSync } from 'node:fs'
import path from 'node:path'
import { chromium } from 'playwright'
import { findChromium } from './lib/chromium.mjs'
import { root } from './lib/root.mjs'

const sources = path.join(root, 'scripts/pictures')

/** Screens have up to three dots a pixel. App stores refuse an icon that could be seen through. */
const kinds = {
  static: { folder: 'public/static', deviceScaleFactor: 3, omitBackground: true },
  phone: { folder: 'phone/assets', deviceScaleFactor: 1, omitBackground: false },
}

const browser = await chromium.launch({ executablePath: findChromium() })
for (const [kind, { folder, deviceScaleFactor, omitBackground }] of Object.entries(kinds)) {
  const page = await browser.newPage({ deviceScaleFactor })
  for (const source of readdirSync(path.join(sources, kind), { recursive: true }).filter(name =>
    name.endsWith('.svg'),
  )) {
    const target = path.join(folder, source.slice(0, -'.svg'.length))
    await page.setContent(`<body style="margin: 0">${readFileSync(path.join(sources, kind, source), 'utf8')}`)
    const how = target.endsWith('.jpg') ? { type: 'jpeg', quality: 100 } : { omitBackground }
    await page.locator('svg').screenshot({ path: path.join(root, target), ...how })
    console.log(target)
  }
}
await browser.close()
