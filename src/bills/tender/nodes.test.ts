/*
 * Runs the node pages in a browser, each on a newly added bill, and checks which fields are open
 * and which message stops a submission. `openNode` stores the bill and opens the page as a pending
 * task; the test then reads the labels from the DOM, submits, waits for the toast and expects that
 * no edit was sent.
 */
import { received, stage } from '#tests/stage'
import { expect, test } from 'vitest'
import { page as screen } from 'vitest/browser'
import { erpOmcTenderAdd, erpOmcTenderResultAdd } from '@/api'
import { need } from '@/api/request'
import { openBill } from '@/frames/tasks'

async function openNode(page: string, bill: object) {
  await stage({ render: () => null })
  const add = page.includes('Result') ? erpOmcTenderResultAdd : erpOmcTenderAdd
  // `needHelp` is "1" so that the row for the helpers is rendered. `bill` is spread last and can
  // override both defaults.
  const dataId = need(await add<string>({ projectName: '河道治理', needHelp: '1', ...bill }))
  openBill(`/pages/synergy/${page}`, { id: 't', processInstanceId: 'p' }, { node: { dataId }, tab: '待办' })
  await expect.element(screen.getByText('河道治理')).toBeVisible()
}

const submit = () => screen.getByRole('button', { name: '提交审核' }).click()
const openLabels = () =>
  [...document.querySelectorAll('.field:not(.field--locked) .field__label')].map(label => label.textContent.trim())

const amounts = ['投标控制价(元)', '标书费(元)', '投标保证金(元)']
const coefficients = ['难度系数*', '成果系数*']
const deadlines = { entriesEndDate: '2026-05-01 17:00:00', tenderEndDate: '2026-04-01 09:30:00' }

// Zero and blanks count as filled: `controlPrice: 0` lets the check move on to 报名费, and a
// `complexCoefficient` of " " moves it on to 成果系数.
test.each([
  ['erpOmcTenderBussinessEditFormBack', ['项目承接人*', '经营团队*'], {}, '请选择项目承接人'],
  ['erpOmcTenderListBack', ['招标方式*', '投标部门*', '投标单位*'], { biddingMethod: '1' }, '请选择投标部门'],
  ['ErpOmcTenderEngineerFormBack', ['报名截止时间', '投标截止时间', ...amounts, '投标编制人*'], {}, '请选择投标编制人'],
  [
    'ErpOmcTenderEngineerFinalFormBack',
    [
      ...['报名截止日期', '投标截止日期', ...amounts, '投标单位'].map(label => `${label}*`),
      '是否需要协调',
      '协同人员（多选）',
    ],
    { ...deadlines, controlPrice: 0 },
    '请填写报名费',
  ],
  ['erpOmcTenderResultListBack', ['项目承接人*', '经营团队*', ...coefficients], {}, '请选择项目承接人'],
  ['erpOmcTenderResultListFormBack', coefficients, { complexCoefficient: ' ' }, '请输入成果系数'],
])('%s opens its own fields, and names the first that is missing', async (page, open, bill, said) => {
  await openNode(page, bill)
  expect(openLabels()).toEqual(open)
  await submit()
  await expect.poll(() => document.querySelector('.van-toast')?.textContent).toBe(said)
  expect(await received('/edit')).toEqual([])
})
