import { median } from './lib.mjs'

/** What the form frame costs on a slow phone, beside bare fields drawn in turn with it: the machine's moods hit both. */
export default async function forms({ visit }) {
  const page = await visit('forms', { slower: 6 })
  await page.evaluate(() => window.forms.open())
  await page.waitForSelector('[data-route="/pages/ceshi/ceshi"]')
  const { own, bare, letter } = await page.evaluate(async () => {
    const taken = { own: [], bare: [], letter: [] }
    for (let turn = 0; turn < 40; turn++) {
      taken.own.push(await window.forms.draw('own'))
      taken.bare.push(await window.forms.draw('bare'))
      taken.letter.push(await window.forms.type())
    }
    return taken
  })
  await page.context().close()
  return [
    { what: 'A form of 35 fields', value: median(own), unit: 'ms' },
    { what: 'Against as many bare fields', value: median(own) / median(bare), unit: '×', under: 1.2 },
    { what: 'A letter in an amount that a total depends on', value: median(letter), unit: 'ms', under: 16 },
  ]
}
