import { median, waysBy } from './lib.mjs'

const form = '/pages/contract/ErpPurchaseContractForm'
const ROWS = 200
/** With these answers the form asks for all that it can. */
const fullest = { isFixedTime: 1, isUseSeal: '1', signSealWay: 'online', isSignSeal: '1' }

async function inTurns(times, step) {
  const taken = []
  for (let turn = 0; turn < times; turn++) taken.push(await step(turn))
  return taken
}

/** A draft of the samples with its materials filled up, and its twin without any rows. */
async function drafts(gateway) {
  const { id, user } = (await waysBy(gateway, 'draft')).find(way => way.page === form)
  const table = 'erpPurchaseContractSupplies'
  const there = gateway.db.table(table).rows.filter(row => row.billId === id).length
  gateway.control.rows(table, ROWS - there, { billId: id })
  const bills = gateway.db.table('erpPurchaseContract')
  const draft = Object.assign(
    bills.rows.find(bill => bill.id === id),
    fullest,
  )
  const twin = bills.add({ ...draft, id: undefined })
  return { id, twinId: twin.id, user }
}

/** What the largest form costs on a slow phone, beside bare fields drawn in turn with it: the machine's moods hit both. */
export default async function forms({ visit, gateway }) {
  const { id, twinId, user } = await drafts(gateway)
  const page = await visit('forms', { slower: 6, as: user, path: '#/pages/mine/mine' })
  page.setDefaultTimeout(90_000)
  await page.evaluate(id => window.forms.openBlank(id), twinId)
  await page.waitForSelector(`[data-route="${form}"]`)
  const draw = which => page.evaluate(which => window.forms.draw(which), which)
  const drawn = await inTurns(25, async () => ({ own: await draw('own'), bare: await draw('bare') }))
  const [own, bare] = ['own', 'bare'].map(which => median(drawn.map(turn => turn[which].taken)))

  await page.evaluate(id => window.forms.openStored(id), id)
  await page.waitForFunction(rows => document.querySelectorAll('.material-tick').length === rows, ROWS)
  const rate = await page.waitForSelector('input[placeholder^="请输入税率"]')
  const letters = await inTurns(21, turn =>
    rate.evaluate((input, text) => window.forms.type(input, text), `1${turn % 4}`),
  )
  const all = await page.waitForSelector('.material-tools .van-checkbox')
  const ticks = await inTurns(5, () => all.evaluate(box => window.forms.tap(box)))
  await page.context().close()
  // Undisturbed it is 1.2 to 1.5 times, and what is left is the browser's own drawing: more is a step back.
  return [
    { what: `The largest form, of ${drawn[0].own.count} fields`, value: own, unit: 'ms' },
    { what: '  against as many bare fields', value: own / bare, unit: '×', under: 1.6 },
    { what: `  a letter in its tax rate, ${ROWS} rows below`, value: median(letters), unit: 'ms', under: 16 },
    { what: '  ticking all those rows', value: median(ticks), unit: 'ms' },
  ]
}
