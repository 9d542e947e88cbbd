// What the app costs, all measured in one run on this machine: each file in bench/ answers its rows. A word takes one:
// `npm run bench start`.
import { readdirSync } from 'node:fs'
import path from 'node:path'
import { pathToFileURL } from 'node:url'
import { chromium } from 'playwright'
import { build, preview } from 'vite'
import { needChromium } from './lib/chromium.mjs'
import { root } from './lib/root.mjs'

const at = (...names) => path.join(root, ...names)
const folder = site => at('.cache/bench', site)

// Vite's server would make it "development" for the builds too, and Vue several times slower.
process.env.NODE_ENV = 'production'
/**
 * Imported here and not at the top, because static imports run before any line of this file, and
 * so before NODE_ENV is set.
 */
const { vite } = await import('./lib/load.mjs')
const { startGateway } = await vite.ssrLoadModule('/gateway/server.ts')
const { signIn } = await vite.ssrLoadModule('/gateway/client.ts')
const gateway = await startGateway()
// Set before the first build, since Vite writes such variables into the files that it builds.
process.env.VITE_GATEWAY_ORIGIN = gateway.origin

/** A site is the app's own index.html with another entry: bench/sites/NAME.ts. */
async function serve(site) {
  // `pre` swaps the script before Vite handles the page, so the bundler follows the other entry.
  const entry = {
    name: 'entry',
    transformIndexHtml: { order: 'pre', handler: html => html.replace('/src/main.ts', `/bench/sites/${site}.ts`) },
  }
  await build({
    root,
    logLevel: 'error',
    plugins: site === 'app' ? [] : [entry],
    build: { outDir: folder(site), emptyOutDir: true },
  })
  // Port 0 lets the system choose a free one, so several sites can be served at once; the address
  // below reads which it was.
  const server = await preview({
    root,
    logLevel: 'error',
    build: { outDir: folder(site) },
    preview: { port: 0, host: 'localhost' },
  })
  return { server, url: `http://localhost:${server.httpServer.address().port}/` }
}

const sites = {}
/**
 * A site is built when it is first asked for; later calls get the server that already runs.
 */
const siteOf = async site => (sites[site] ??= await serve(site))

const browser = await chromium.launch({ executablePath: await needChromium() })

/** Opens a site, on a processor so many times slower if told, and waits until its first page is drawn. */
async function visit(site, { path = '', signedIn = true, as = 'zhoumin', slower = 1 } = {}) {
  const { url } = await siteOf(site)
  const signedInAs = await signIn(gateway.origin, as)
  // The stored value is JSON, so the token keeps its quotes. Without `signedIn` the gateway still
  // signs the user in, but the browser gets no token.
  const token = { name: 'ACCESS_TOKEN', value: JSON.stringify(`Bearer ${signedInAs.token}`) }
  const context = await browser.newContext({
    viewport: { width: 390, height: 844 },
    deviceScaleFactor: 2,
    hasTouch: true,
    isMobile: true,
    reducedMotion: 'reduce',
    storageState: {
      cookies: [],
      origins: [{ origin: new URL(url).origin, localStorage: signedIn ? [token] : [] }],
    },
  })
  const page = await context.newPage()
  if (slower > 1) await (await context.newCDPSession(page)).send('Emulation.setCPUThrottlingRate', { rate: slower })
  // Goes in before the page's own scripts, so that no change is missed. Once the splash is gone
  // and there is content, the second animation frame comes after the first has had its chance to
  // paint; `drawn` is then the milliseconds since the navigation began.
  await page.addInitScript(() => {
    new MutationObserver((_, observer) => {
      if (document.getElementById('splash') || !document.querySelector('.page__body > *, main > button')) return
      observer.disconnect()
      requestAnimationFrame(() => requestAnimationFrame(() => (window.drawn = performance.now())))
    }).observe(document, { childList: true, subtree: true })
  })
  await page.goto(url + path)
  await page.waitForFunction(() => window.drawn)
  return page
}

/**
 * What each file in bench/ gets to measure with; `built` builds the site if need be and answers
 * its folder.
 */
const means = {
  visit,
  gateway,
  signIn: user => signIn(gateway.origin, user),
  built: site => siteOf(site).then(() => folder(site)),
}

/**
 * Small values keep two decimals: 3.14159 shows as 3.14, 123.4 as 123, both filled up to seven
 * characters.
 */
const show = value => value.toFixed(value < 10 ? 2 : 0).padStart(7)

/**
 * The word is compared with the start of the file names; without one, all files run.
 */
const [, , only = ''] = process.argv
const measures = readdirSync(at('bench')).filter(name => name.endsWith('.mjs') && name !== 'lib.mjs')
for (const file of measures.filter(name => name.startsWith(only))) {
  gateway.reset()
  const { default: measure } = await import(pathToFileURL(at('bench', file)))
  for (const { what, value, unit, under, notes = [] } of await measure(means)) {
    // The limit itself is too much: 200 with `under` 200 gets a ✗. A row without a limit gets no
    // verdict.
    const verdict = under === undefined ? '' : `${value < under ? '✓' : '✗'} wanted under ${under} ${unit}`
    console.log(`${what.padEnd(56)}${show(value)} ${unit.padEnd(3)} ${verdict}`)
    for (const note of notes) console.log(`    ${note}`)
  }
}

await browser.close()
for (const { server } of Object.values(sites)) await server.close()
await gateway.close()
await vite.close()
