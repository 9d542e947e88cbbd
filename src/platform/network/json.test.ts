/*
 * Checks that an object bearing Vue's internal marks isn't drawn as an element when it comes from
 * outside, once in a page's address and once in a server's answer.
 */
import { control, stage } from '#tests/stage'
import { expect, test } from 'vitest'
import { page as screen } from 'vitest/browser'
import { h } from 'vue'
import { openPage } from '@/platform'

/** What Vue would take for its own, had it come from here. */
const forged = { __v_isVNode: true, __v_skip: true, type: 'h1', props: null, children: '请重新登录', shapeFlag: 9 }
/**
 * Drawn as a node, the forgery would be an `h1` with this text, so looking for that heading finds
 * it.
 */
const heading = () => screen.getByRole('heading', { name: forged.children }).elements()

test('an address draws nothing', async () => {
  await stage(() => h('p', '列表'))
  openPage('/pages/finance/ErpFinanceScanForm', { model: JSON.stringify({ billNo: forged, billType: '1' }) })
  await expect.element(screen.getByText('费用报销申请')).toBeVisible()
  // Counted only once the page's own text is visible: earlier there would be no heading in any
  // case.
  expect(heading()).toHaveLength(0)
})

test('nor does an answer', async () => {
  await stage(() => h('p', '列表'))
  const records = [{ id: '1', htbh: 'HT-1', xmmc_dictText: forged, proposer_dictText: forged }]
  const body = { success: true, code: 200, result: { records, total: 1 } }
  await control('refuse', 'contractmanager/*', { body })
  openPage('/pages/common/ErpProjectContractManagerList')
  await expect.element(screen.getByText('HT-1')).toBeVisible()
  expect(heading()).toHaveLength(0)
})
