/** Calls are held and let through together, second by second: the turns that something needs are its round trips. */
export default async function tasks({ visit }) {
  const page = await visit('app', { as: 'chenjianguo', path: '#/pages/synergy/synergy' })
  const search = page.getByRole('searchbox')
  const found = page.waitForResponse(got => got.url().includes(encodeURIComponent('还款')))
  await search.fill('还款')
  await search.press('Enter')
  await found
  const task = page.getByText('还款申请').filter({ visible: true }).first()
  await task.waitFor()

  const held = []
  await page.route('**/miniProgramGateway/**', route => void held.push(route))
  await task.click()
  let trips = 0
  for (let turn = 0; turn < 20; turn++) {
    await page.waitForTimeout(1000)
    if (await page.locator('.detail .row').count()) break
    if (held.length) trips++
    if (turn === 19) throw new Error('The rows did not come.')
    await Promise.all(held.splice(0).map(route => route.continue()))
  }
  await page.context().close()
  return [{ what: 'From a tap on a task to the bill with its rows', value: trips, unit: 'round trips', under: 3 }]
}
