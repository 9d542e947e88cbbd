/*
 * Checks the approval pages of the finance bills through the definition attached to each page. One
 * table lists which fields may be changed at a node, the other the first objection to a bill that
 * has just been created. The pages are loaded by name, so the tests cover the definitions the
 * pages really carry.
 */
import { stage } from '#tests/stage'
import { expect, test } from 'vitest'
import type { NodeDefinition } from '@/frames/form/nodeEdit'
import { pageFile } from '@/pages'
import { ExpenseClaimBill } from './claims/expense/records'
import { TravelClaimBill } from './claims/travel/records'
import { CollectMoney } from './collectMoney/collectMoney'
import { InvoiceApplication } from './invoice/invoice'
import { PaymentSlip } from './paymentSlip/paymentSlip'

/**
 * The stage is set up before the page is loaded. The cast is needed because the type of a page's
 * default export doesn't tell of its definition.
 */
async function definitionOf(page: string) {
  await stage(() => undefined)
  const { default: drawn } = await pageFile(`/pages/synergy/${page}`)()
  return (drawn as unknown as { definition: NodeDefinition }).definition
}
/**
 * The empty key stands for a node without rules of its own.
 */
const atNode = (taskKey: string) => ({ query: {}, node: '', taskKey })

/**
 * Crossed with the three fee lists below, the six names give 18 paths, such as
 * 'dailyFeeInfoList.amount'.
 */
const ofFee = ['bigCategory', 'smallCategory', 'isSpecial', 'amount', 'taxation', 'taxRate']
const inFees = ['salaryFeeInfoList', 'purchaseyFeeInfo', 'dailyFeeInfoList'].flatMap(list =>
  ofFee.map(name => `${list}.${name}`),
)
const ofExpenses = ['teamFeeCategory', 'payAmount', 'applyExplain', 'postscript', 'chargedInfoList.chargedAmount']
const ofTrips = ['feeType', 'isSpecial', 'amount', 'taxation', 'taxRate'].map(name => `travelDetail.${name}`)
const ofTravel = ['teamFeeCategory', 'travelReasons', 'chargedInfoList.chargedAmount', ...ofTrips]
/**
 * On the two claim pages this opens only at the task named in the table, while loans and payment
 * slips have it open at the empty key as well.
 */
const reason = 'companyDiffInstruction'

test.each([
  ['ErpFinanceLoanBillFormBack', '', [reason]],
  ['ErpFinancePaymentSlipFormBack', '', ['postscript', reason]],
  ['ErpFinanceProjectDepositBillFormBack', '', ['isRelDeposit', 'relDepositBill', 'postscript']],
  ['ErpFinanceReimbursementBillListBack', '', [...ofExpenses, ...inFees]],
  ['ErpFinanceReimbursementBillListBack', 'task1666703142431', [...ofExpenses, ...inFees, reason]],
  ['ErpFinanceTravelReimbursementBillFormBack', '', ofTravel],
  ['ErpFinanceTravelReimbursementBillFormBack', 'task1679381479571', [...ofTravel, reason]],
  ['collectMoneyApplicationBillBack', '', ['itemList', 'depositBillId', 'interestAmount', 'attachments']],
  ['invoiceApplicationBillBack', '', ['invoiceTaxRateDetails', 'issuedInvoices']],
])('what may be changed on %s at the node "%s"', async (page, taskKey, open) => {
  const { editable } = await definitionOf(page)
  // Where the fields depend on the node, `editable` is a function and has to be asked with the
  // task.
  const names = typeof editable === 'function' ? editable({}, atNode(taskKey), {}) : editable
  // Sorted copies make the order irrelevant, but a missing, additional or doubled name still
  // fails.
  expect([...names!].sort()).toEqual([...open].sort())
})

test.each([
  ['ErpFinancePaymentSlipFormBack', PaymentSlip, '请添加费用信息!'],
  ['ErpFinanceReimbursementBillListBack', ExpenseClaimBill, '请输入报销说明!'],
  ['ErpFinanceTravelReimbursementBillFormBack', TravelClaimBill, '请填写冲账信息'],
  ['collectMoneyApplicationBillBack', CollectMoney, '请填写认领信息表格！'],
  ['invoiceApplicationBillBack', InvoiceApplication, '必须填写至少一条开票信息!'],
])('%s objects to an empty bill before it is saved', async (page, Bill, objection) => {
  const { checkFirst, check } = await definitionOf(page)
  const bill = new Bill()
  // `check` is asked only if `checkFirst` is absent or has no objection, so the table holds the
  // message that comes first.
  expect((await checkFirst?.(bill, {}, atNode(''))) || (await check?.(bill, {}, atNode('')))).toBe(objection)
})
