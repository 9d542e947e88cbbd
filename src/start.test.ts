import { openApp } from '#tests/openApp'
import { received } from '#tests/stage'
import { origin } from '#tests/world'
import { beforeEach, expect, test } from 'vitest'
import { currentRoute, openPage } from './platform'
import { start } from './start'

beforeEach(() => fetch(`${origin}/__reset`))

const home = '/pages/home/home'
const lastWeek = '/pages/taskTimeSubmit/submitLastWeekTaskTime'

test.each([
  ['/pages/mine/aboutUs', home],
  // Whoever has followed the home page's reminder before the start's own check is through is not thrown back.
  [lastWeek, lastWeek],
])('last week without hours leads from %s to %s', async (page, end) => {
  const screen = await openApp(home, 'zhaolei')
  await expect.element(screen.getByText('请先补填工时')).toBeVisible()
  start()
  openPage(page, { iptStatus: 'fillLastWeek' })

  await expect.poll(async () => (await received('canFillIn')).some(({ query }) => query.thisWeek)).toBe(true)
  await new Promise(resolve => setTimeout(resolve, 300))
  await expect.poll(currentRoute).toBe(end)
})
