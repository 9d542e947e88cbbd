/*
 * Checks that a page doesn't shift when a slow answer arrives. For each row of the table it holds
 * back one address, walks to the page, notes where fields, sections, blocks and buttons stand,
 * releases the answer and compares. The early text must show while the answer is held, the late
 * one after its release.
 */
import { expect, test } from 'vitest'
import { page as screen } from 'vitest/browser'
import { useStore } from '@/store'
import { visitBy, ways } from './everyPage/everyPage'
import { openApp } from './openApp'
import { control, release } from './stage'

const seen = (text: string | RegExp) => expect.element(screen.getByText(text).first()).toBeVisible()

/** How far down all stands that can be seen, and a button how far to the right. */
function places() {
  const drawn = [...document.querySelectorAll('.field, .section, .block, button')].filter(one =>
    one.checkVisibility({ visibilityProperty: true }),
  )
  return new Map(
    drawn.map(one => {
      const { top, left } = one.getBoundingClientRect()
      // Sideways only buttons count: the others carry `false` there, which is equal before and
      // after.
      return [one, [Math.round(top), one.matches('button') && Math.round(left)]]
    }),
  )
}

const tasks = '/pages/synergy/ErpOmcTaskDistributionFormImplementManBack'

test.each([
  ['menu', '/pages/finance/ErpFinanceLoanBillForm', 'sysDepart/queryTreeList', '借款用途', /事业部\//],
  ['draft', '/pages/seal/ErpSealQualificationAuthorizationAuditList', 'queryByIds2', '申请授权部门', /^YZ\d+$/],
  ['to-do', tasks, 'sysDepart/queryTreeList', '任务附件', /事业部\//],
  [
    'started',
    '/pages/synergy/erpPurchaseRecipientsList',
    'erpPurchaseRecipientsDetail/allList',
    '领用团队',
    '领用数量',
  ],
  [
    'started',
    '/pages/synergy/erpPurchaseCalibrationList',
    'erpPurchaseCalibrationUnit/allList',
    '开标时间',
    '中标单位',
  ],
])('what is drawn stays where it is (%s %s, late: %s)', async (by, path, address, early, late) => {
  const { start, user, steps } = visitBy(ways.find(one => one.by === by && one.page === path)!)
  await openApp(start, user)
  // These are loaded before the hold, so that the held address is the one that comes late.
  await Promise.all([useStore().actionsSetIndexList(), useStore().getDictItemsFromCache()])
  await control('hold', address)
  for (const step of steps) await step()
  await seen(early)
  const before = places()
  await release(address)
  await seen(late)
  const after = places()
  // The map is keyed by element, so one that was removed or drawn anew drops out. Places are
  // arrays, hence the comparison as text, such as `120,false`.
  const moved = [...before].filter(([one, place]) => after.has(one) && String(after.get(one)) !== String(place))
  expect(moved.map(([one, place]) => `${one.textContent} ${place} → ${after.get(one)}`)).toEqual([])
})
