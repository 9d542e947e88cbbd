/*
 * Opens the whole app and checks when its start leads the user to the home page.
 */
import { openApp } from '#tests/openApp'
import { origin } from '#tests/world'
import { beforeEach, expect, test } from 'vitest'
import { currentRoute, goBack, openPage } from './platform'
import { start } from './start'
import { useStore } from './store'

beforeEach(() => fetch(`${origin}/__reset`))

const home = '/pages/home/home'

test('last week without hours leads home from another tab, but nobody away from what lies over it', async () => {
  const screen = await openApp(home, 'zhaolei')
  await expect.element(screen.getByText('请先补填工时')).toBeVisible()
  openPage('/pages/message/message')
  openPage('/pages/finance/ErpWithdrawMoneyForm')
  start()
  // Asked after the start has asked: its own answer has come before.
  expect(await useStore().checkMustFillHours()).toMatchObject({ lastWeek: 'no' })
  // The form is no tab, so the answer "no" has to wait. Going back uncovers the message tab, and
  // only then does the start lead home.
  expect(currentRoute()).toBe('/pages/finance/ErpWithdrawMoneyForm')
  goBack()
  await expect.poll(currentRoute).toBe(home)
})
