/*
 * Repays part of a loan while the connection fails at three calls: saving, starting the process
 * and approving. After each failure the user repeats the step, and the test then checks what the
 * gateway has received and booked. The loan is created through the gateway's API before each test,
 * and its id in `loanId` ties the line that is sent to it.
 */
import { openApp } from '../openApp'
import { control, received } from '../stage'
import { origin } from '../world'
import { beforeEach, expect, test } from 'vitest'
import { page as screen } from 'vitest/browser'
import { signIn } from '#gateway/client'
import type { RepaymentSlip } from '@/bills/finance/repayment'
import { withMotion } from './slowLine'
import { button, fill, isAt, pick, says, tap } from './taps'

const form = '/pages/finance/ErpFinanceRepaymentSlipForm'
const lists = '/pages/synergy/synergy'
const loans = '/api/erp/finance/borrow/erpFinanceLoanBill'
const team = '环境咨询核算一组'

let loanId: string

beforeEach(withMotion)
beforeEach(async () => {
  await fetch(`${origin}/__reset`)
  const applicant = await signIn(origin, 'zhoumin')
  const { records } = (await applicant.get('/api/erp/omc/teammanager/erpOmcTeamManager/list2', { aliasName: team }))
    .result
  const { empId } = (await applicant.get('/api/erpmng/sys/oauth/userInfo')).result.userInfo
  // 5000 lent, less 1000 repaid and 500 + 300 reimbursed, leaves 3200: the sum that the form has
  // to show and to take as its upper limit.
  const { result } = await applicant.post(`${loans}/add`, {
    billNo: 'JK-5000',
    proposer: empId,
    teamId: records[0].id,
    companyId: records[0].belongCompanyId,
    amount: 5000,
    useDate: '2026-01-05',
    returnDate: '2026-02-01',
    repaymentAmount: 1000,
    travelReimbursementAmount: 500,
    expenseReimbursementAmount: 300,
    checkStatus: 2,
    settleAccounts: '0',
  })
  loanId = result
})

async function openTask(username: string) {
  await openApp(lists, username)
  await screen
    .getByText(/周敏.*- 1000.5/)
    .first()
    .click()
}

test('a repayment on a bad connection: nothing is lost, and nothing happens twice', async () => {
  await openApp(form, 'zhoumin')
  await tap('新增')
  await says('请选择申请公司')
  await pick('所属团队', team)
  await pick('申请公司', '柯湾工程咨询有限公司')

  await tap('新增')
  await pick('关联借款申请', 'JK-5000')
  await says('3200.00')
  // One cent above the 3200.00 still owed is the smallest amount that must be refused.
  await fill('本次还款金额', '3200.01')
  await tap('保存')
  await says('本次还款金额大于剩余未还金额，请重新输入！')
  await fill('本次还款金额', '1000.5')
  await tap('保存')
  await says('还款表单1')

  // Declining the switch must leave both the team and the line already entered.
  await pick('所属团队', '环境咨询核算二组')
  await says('是否确认切换所属团队，此操作将会清空还款明细中已填写的所有信息？')
  await tap('否')
  await expect.element(screen.getByLabelText('所属团队')).toHaveTextContent(team)
  await says('还款表单1')

  await control('cut', 'erpFinanceRepaymentSlip/add')
  await tap('保存并提交')
  await says('没有收到保存结果，填写的内容仍在本页')
  await tap('保存并提交')
  await tap('继续保存')

  await screen.getByRole('button', { name: /^财务审核/ }).click()
  await screen.getByRole('button', { name: /王芳/ }).last().click()
  await tap('确定')
  await control('lose', 'startMutilProcess')
  await button('确定').first().click()
  await tap('重新提交')
  await says('提交成功')
  await isAt('/pages/home/home')
  // Submitting was tried twice, the first time with `startMutilProcess` lost, yet one start is on
  // record.
  expect(await received('startMutilProcess')).toHaveLength(1)

  await openTask('chenjianguo')
  await says('JK-5000')
  await control('cut', 'processNewComplete')
  await tap('同意')
  await tap('是')
  await says(/没有收到处理结果/)
  await tap('同意')
  await tap('是')
  await isAt(lists)

  await openTask('wangfang')
  await tap('同意')
  await tap('是')
  await isAt(lists)

  const sent = (await received('erpFinanceRepaymentSlip/add')).at(-1)!.body as RepaymentSlip
  // Reimbursed is 500 + 300 = 800, the total 1000 + 800 = 1800, and 5000 - 1800 leaves 3200. The
  // typed 1000.5 is sent with two decimals.
  expect(sent.slipDetailList).toEqual([
    {
      id: expect.any(Number),
      loanBillId: loanId,
      loanBillId_dictText: 'JK-5000',
      amount: 5000,
      useDate: '2026-01-05',
      returnDate: '2026-02-01',
      currentReturnAmount: '1000.50',
      returnedTotalAmount: 1000,
      reimbursedTotalAmount: 800,
      totalAmount: 1800,
      unreturnedTotalAmount: '3200.00',
      remark: '',
    },
  ])
  const accountant = await signIn(origin, 'wangfang')
  // 1000 repaid before plus 1000.5 now. Had the repeated steps booked the slip twice, this would
  // be 3001.
  expect((await accountant.get(`${loans}/queryById`, { id: loanId })).result.repaymentAmount).toBe(2000.5)
})
