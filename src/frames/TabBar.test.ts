/*
 * Stages the tab bar in a browser page with a prepared answer from the test server, then looks for
 * the dot or taps a tab.
 */
import { h } from 'vue'
import { control, stage } from '#tests/stage'
import { expect, test } from 'vitest'
import { currentRoute } from '@/platform'
import TabBar from './TabBar.vue'

// The rows run in order: the failed answer follows one with 3 messages and still expects the dot,
// while a missing `sysMsgTotal` expects none.
test.each([
  [{ success: true, result: { sysMsgTotal: 3 } }, true],
  [{ success: true, result: { sysMsgTotal: 0 } }, false],
  [{ success: true, result: { sysMsgTotal: 3 } }, true],
  [{ success: false, result: null }, true],
  [{ success: true, result: {} }, false],
])('after the answer %o there is a dot: %s', async (answer, hasDot) => {
  await control('refuse', 'listByUser', { body: { code: 200, ...answer } })
  await stage(() => h(TabBar, { value: 0 }))
  await expect.poll(() => !!document.querySelector('.tab-bar .van-badge--dot')).toBe(hasDot)
})

test('a tap switches to the tab’s page', async () => {
  const screen = await stage(() => h(TabBar, { value: 0 }))
  await screen.getByText('协同').click()
  expect(currentRoute()).toBe('/pages/synergy/synergy')
})
