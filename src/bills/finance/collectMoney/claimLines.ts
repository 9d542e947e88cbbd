/*
 * Prepares a money receipt for reading: it loads the claim rows and turns the bill, its rows and a
 * returned deposit into labelled lines. `isDeposit` decides which part applies: with 0 there are
 * claim rows, with 1 the deposit takes their place. The deposit is fetched separately, so its
 * lines read it through a function.
 */
import { queryByIdBorrowMoneyChild, queryByIdFinanceDepositBil } from '@/api'
import { need } from '@/api/request'
import type { BillKind, Shown } from '@/frames/bill'
import { late, type Late, type Line, type Value } from '@/frames/detail'
import type { DepositBill } from '@/qx-components/pickers'
import { is } from '@/utils/codes'
import { ALL_ROWS } from '@/utils/paging'
import { cameToAccount, collectMoney, type CollectMoney, type CollectMoneyItemRow } from './collectMoney'

/** The bill for those who read it: with its claim rows, unless it returns a deposit. */
export const claimedMoney: BillKind<CollectMoney> = {
  ...collectMoney,
  lists: {
    // Waits for the stored bill, because only that tells whether there are claim rows to fetch.
    // For other values than 0 no request is made.
    itemList: async (billId, stored) =>
      is((await stored).isDeposit, 0) ? queryByIdBorrowMoneyChild({ billId, ...ALL_ROWS }) : undefined,
  },
}

export const remittanceLines = (bill: Shown<CollectMoney>): Line[] => [
  ['单据编号', bill.billNo],
  ['填表时间', bill.createTime],
  ['经办人', bill.proposer_dictText],
  ['经办部门', bill.proposerDeptId_dictText],
  ['汇款单位名称', bill.remittanceUnit_dictText],
  ['汇款日期', bill.remittanceDate],
  ['汇款金额(元)', bill.remittanceAmount],
  ['支付方式', bill.payMode_dictText],
  ['收款单位名称', bill.payeeUnit_dictText],
  cameToAccount(bill) && ['收款银行', bill.bankName],
  cameToAccount(bill) && ['收款账户', bill.payeeAccountNo],
]

/** The payment item that a claim row settles, and with how much. */
export const settledLines = (row: Shown<CollectMoneyItemRow>): Line[] => [
  ['经营团队', row.busiTeamId_dictText],
  ['项目合同', row.contractNo_dictText],
  ['合同款项', row.contractMoneyItemId_dictText],
  ['应收款(元)', row.receivables],
  ['已收款(元)', row.collectedMoney],
  ['累计扣款(元)', row.totalDeductMoney],
  ['本次收款(元)', row.amount],
  ['本次扣款(元)', row.deductMoney],
  ['未回款(元)', row.unreturnedMoney],
]

/**
 * The year is shown as the row holds it unless the caller passes another text, as the claim form
 * does with the label for the code.
 */
export const claimLines = (row: Shown<CollectMoneyItemRow>, year: Value = row.projectYear): Line[] => [
  ['项目名称', row.projectId_dictText],
  ['项目编号', row.projectCode],
  ['项目承接人', row.projectUndertaker_dictText],
  ['业绩归属年度', year],
  ...settledLines(row),
]

/**
 * Called for the deposit each time it is needed; the result is undefined while there is none to
 * show.
 */
type Returned = Late<DepositBill | undefined>

/** For a page's `setup`: the deposit that the money returns, if it does. */
export const returnedDeposit = ({ isDeposit, depositBillId: id }: CollectMoney): Returned =>
  is(isDeposit, 1) && id
    ? late<DepositBill | undefined>(undefined, () => queryByIdFinanceDepositBil<DepositBill>({ id }).then(need))
    : () => undefined

/**
 * The deposit's values are functions, so they are read when shown and can appear after the request
 * has finished. The interest is on the bill itself and needs no waiting.
 */
export const depositLines = (bill: CollectMoney, deposit: Returned): Line[] =>
  is(bill.isDeposit, 1)
    ? [
        ['关联保证金申请单', () => deposit()?.billNo],
        ['保证金类型', () => deposit()?.feeCategory_dictText],
        ['保证金金额(元)', () => deposit()?.remittanceAmount],
        ['利息金额(元)', bill.interestAmount],
      ]
    : []
