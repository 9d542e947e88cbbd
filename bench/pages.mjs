import { opening, pathOf, waysBy } from './lib.mjs'

const COUNT = 200
/** One form comes first, so many times: what the engine makes of Vue and the frames is not what a page leaves. */
const FIRST = 20
const usual = '/pages/finance/ErpFinanceRepaymentSlipForm'

function compiledIn({ snapshot: { meta }, nodes }) {
  const code = meta.node_types[0].indexOf('code')
  const size = meta.node_fields.indexOf('self_size')
  let bytes = 0
  for (let at = 0; at < nodes.length; at += meta.node_fields.length) if (nodes[at] === code) bytes += nodes[at + size]
  return bytes
}

/** The heap in MB, and how much of it is what the engine has compiled: that grows with the code run, and is no leak. */
async function memory(page) {
  const session = await page.context().newCDPSession(page)
  await session.send('HeapProfiler.collectGarbage')
  const { usedSize } = await session.send('Runtime.getHeapUsage')
  let snapshot = ''
  session.on('HeapProfiler.addHeapSnapshotChunk', ({ chunk }) => (snapshot += chunk))
  await session.send('HeapProfiler.takeHeapSnapshot')
  await session.detach()
  return { all: usedSize / 1e6, compiled: compiledIn(JSON.parse(snapshot)) / 1e6 }
}

/** What 200 different pages leave behind: those that the samples lead to with their bills, then others by address. */
export default async function pages(means) {
  const page = await means.visit('driven', { path: '#/pages/mine/mine' })
  const led = await waysBy(means.gateway, 'draft', 'started', 'menu', 'to-do')
  const others = (await page.evaluate(() => window.app.paths)).filter(path => !led.some(way => pathOf(way) === path))
  const ways = [...led, ...others.map(path => ({ page: path, user: 'zhoumin' }))]

  async function openAndClose(way) {
    const { trips } = await page.evaluate(asked => window.app.open(asked), await opening(way, means))
    await page.evaluate(() => window.app.close())
    return trips !== undefined
  }

  for (let turn = 0; turn < FIRST; turn++) await openAndClose({ page: usual, user: 'zhoumin' })
  const before = await memory(page)
  await page.evaluate(paths => window.app.load(paths), ways.slice(0, COUNT).map(pathOf))
  let opened = 0
  // An address alone is not enough for every page.
  for (const way of ways) if ((await openAndClose(way)) && ++opened === COUNT) break
  const after = await memory(page)
  await page.context().close()

  return [
    { what: `Memory left by ${opened} different pages`, value: after.all - before.all, unit: 'MB', under: 5 },
    { what: '  of it compiled code', value: after.compiled - before.compiled, unit: 'MB' },
  ]
}
