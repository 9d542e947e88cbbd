import { median } from './lib.mjs'

const form = '/pages/finance/ErpFinanceRepaymentSlipForm'

/** Opens and closes a page so many times; answers how long the two took each time. */
async function openAndClose(page, times) {
  return page.evaluate(
    async ({ form, times }) => {
      const frame = () => new Promise(requestAnimationFrame)
      const drawn = async is => {
        const started = performance.now()
        while (!is()) {
          if (performance.now() - started > 20_000) throw new Error('The page did not come, or did not go.')
          await frame()
        }
        await frame()
        return performance.now() - started
      }
      const body = () => document.querySelector(`[data-route="${form}"] .page__body`)
      const opening = []
      const closing = []
      for (let turn = 0; turn < times; turn++) {
        window.app.openPage(form)
        opening.push(await drawn(() => body()?.childElementCount))
        window.app.goBack()
        closing.push(await drawn(() => !body()))
      }
      return { opening, closing }
    },
    { form, times },
  )
}

async function memory(page) {
  const session = await page.context().newCDPSession(page)
  await session.send('HeapProfiler.collectGarbage')
  const { usedSize } = await session.send('Runtime.getHeapUsage')
  await session.detach()
  return usedSize / 1e6
}

/** A form opened and closed, and what 200 of them leave behind. */
export default async function pages({ visit }) {
  const page = await visit('driven')
  await openAndClose(page, 20)
  const before = await memory(page)
  const { opening, closing } = await openAndClose(page, 200)
  const left = (await memory(page)) - before
  await page.context().close()
  return [
    { what: 'Opening a page', value: median(opening), unit: 'ms' },
    { what: 'Closing it', value: median(closing), unit: 'ms' },
    { what: 'Memory left by 200 pages opened and closed', value: left, unit: 'MB', under: 5 },
  ]
}
