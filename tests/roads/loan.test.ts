/*
 * Takes a loan through the app's pages, from the applicant's form to the last approval. Each
 * change of user goes through `openApp`, and what one user entered is looked up again on the next
 * one's pages. `slowly` holds back the answers to certain calls, so that the pages also have to
 * cope with waiting.
 */
import { openApp } from '../openApp'
import { control, received } from '../stage'
import { origin } from '../world'
import { beforeEach, expect, test } from 'vitest'
import { page as screen } from 'vitest/browser'
import type { Loan } from '@/bills/finance/loan/loan'
import { slowly, withMotion } from './slowLine'
import { attach, button, fill, isAt, pick, says, tap, turn } from './taps'

const form = '/pages/finance/ErpFinanceLoanBillForm'
const lists = '/pages/synergy/synergy'
/**
 * The percent sign, the ampersand and the hash would suffer from wrong escaping. The same text is
 * looked for in the reopened form, on the approver's page and in the last edit.
 */
const purpose = '踏勘 50% & 2#楼'

// The second test expects no `add` at all although the first one sends one, so the log of received
// calls has to start empty too.
beforeEach(() => fetch(`${origin}/__reset`))
beforeEach(withMotion)

async function fillLoan(amount: string) {
  await tap(/^借款申请/)
  await isAt(form)
  await pick('借款所属团队', '环境咨询核算一组')
  await turn('使用日期')
  await screen.getByRole('radio', { name: '否' }).click()
  await turn('借款方式', '银行转账')
  await turn('借款用途', '差旅备用金')
  await turn('归还日期')
  await fill('借款金额', amount)
  await fill('借款说明', purpose)
}

async function openTask(username: string) {
  await openApp(lists, username)
  const task = screen.getByText(/周敏.*-1200/).first()
  await slowly('getProcessNodeInfo', () => task.click())
}

async function agree() {
  await tap('同意')
  await slowly('processNewComplete', () => tap('是'))
  await isAt(lists)
}

async function submit() {
  await tap('保存并提交')
  await screen.getByRole('button', { name: /^团队核算会计审核/ }).click()
  await screen.getByRole('button', { name: /王芳/ }).last().click()
  await tap('确定')
  await slowly('startMutilProcess', () => button('确定').first().click())
  await says('提交成功')
}

test('a loan: refused above the limit, saved, submitted, returned, submitted again, and agreed to', async () => {
  await openApp('/pages/home/home', 'zhoumin')
  // 99999 alone is below the limit of 100000: the refusal shows that loans not yet repaid are
  // added to the new amount.
  await fillLoan('99999')
  await tap('保存并提交')
  await says(/借款未还金额累计不能超过100000元/)
  await tap('确定')
  await fill('借款金额', '1200')
  await slowly('erpFinanceLoanBill/add', () => tap('保存'))
  await isAt('/pages/home/home')

  await openApp(`${lists}?tabValue=4`, 'zhoumin')
  await screen.getByText(/周敏.*-1200/).click()
  await isAt(form)
  await expect.element(screen.getByLabelText('借款说明')).toHaveValue(purpose)
  await submit()
  await isAt(lists)

  await openTask('chenjianguo')
  await says(purpose)
  await tap('退回')
  await screen.getByPlaceholder('请输入处理意见').fill('请附上踏勘计划')
  await attach('模板.pdf')
  await tap('退回')
  await tap('是')
  await isAt(lists)

  await openApp(`${lists}?tabValue=4`, 'zhoumin')
  await screen.getByText(/周敏.*-1200/).click()
  await submit()
  await isAt(lists)

  await openTask('chenjianguo')
  await says('请附上踏勘计划')
  await says('模板.pdf')
  await agree()

  await openTask('wangfang')
  await tap('提交审核')
  await isAt('/pages/synergy/loanBill')
  await agree()

  await openTask('hezhiyuan')
  await agree()

  await openApp(`${lists}?tabValue=3`, 'zhoumin')
  await screen.getByText(/周敏.*-1200/).click()
  await says('结束')
  // One `add` means that the refused attempt sent nothing and that both submits went on with the
  // saved draft. The last edit must still name the proposer of the first.
  expect(await received('erpFinanceLoanBill/add')).toHaveLength(1)
  const edits = (await received('erpFinanceLoanBill/edit')).map(call => call.body as Loan)
  expect(edits).toHaveLength(3)
  expect(edits.at(-1)).toMatchObject({ amount: '1200', borrowExplain: purpose, proposer: edits[0]!.proposer })
})

test('a loan whose limit comes as null is refused by the limit', async () => {
  // A null limit counts as 0, so even 1200 is too much, and nothing may be saved.
  await control('refuse', 'gainBorrowMoney', { body: { success: true, code: 200, result: null } })
  await openApp('/pages/home/home', 'zhoumin')
  await fillLoan('1200')
  await tap('保存并提交')
  await says(/借款未还金额累计不能超过0元/)
  expect(await received('erpFinanceLoanBill/add')).toEqual([])
})
