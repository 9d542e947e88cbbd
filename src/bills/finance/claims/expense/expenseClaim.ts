/*
 * Ties the claim to the server: how it is read, numbered, titled, saved and handed to its approval
 * process. Totals are worked out from the rows at the moment of sending, never taken from the
 * record. `followFirstCostRow` stands apart and changes a claim that has been read.
 */
import { erpFinanceReimbursementBillQueryById, erpFinanceRepaymentSlipApi as api, offsetRowsOfClaim } from '@/api'
import { datedTitle } from '@/bills/shared/datedTitle'
import { teamAlias } from '@/bills/shared/titleNames'
import { billKind } from '@/frames/bill'
import { is } from '@/utils/codes'
import { ALL_ROWS } from '@/utils/paging'
import { ExpenseClaimBill } from './records'
import { chargedTotal, feeTotal } from './totals'

const categoryTitles: Record<string, string> = { 0: '工资福利类', 1: '采购类', 2: '费用类' }

/** The fees of the claim's category alone; the server wants a tax in both records all the same. */
const feesOf = ({ feeCategory, salaryFeeInfoList, purchaseyFeeInfo, dailyFeeInfoList }: ExpenseClaimBill) => ({
  salaryFeeInfoList: is(feeCategory, 0) ? salaryFeeInfoList : null,
  purchaseyFeeInfo: is(feeCategory, 1) ? purchaseyFeeInfo : { taxation: 0 },
  dailyFeeInfoList: is(feeCategory, 2) ? dailyFeeInfoList : null,
  salaryFeeInfo: { taxation: 0 },
})

export const expenseClaim = billKind({
  record: ExpenseClaimBill,
  read: id => erpFinanceReimbursementBillQueryById({ id }),
  add: api.feeReimburseAdd,
  edit: api.feeReimburseEdit,
  async number() {
    // The number comes either as `result` itself or inside an object's `records`; both end up as a
    // plain `result`, with the rest of the answer kept.
    const { result, ...answer } = await api.reimburseSlipBillNo()
    return { ...answer, result: typeof result === 'object' ? result?.records : result }
  },
  lists: {
    // Types 1 and 2 have offset rows to fetch; for others no request is made. `stored` is a
    // promise, so the type is known only once the claim has arrived.
    chargedInfoList: async (billId, stored) =>
      is((await stored).relBillType, 1, 2) ? offsetRowsOfClaim({ billId, ...ALL_ROWS }) : undefined,
  },
  title: async bill =>
    datedTitle([await teamAlias(bill.teamId)], bill, [feeTotal(bill), categoryTitles[bill.feeCategory]]),
  // The order of the spreads matters: filtered fees and fresh totals must come after `bill` to
  // replace what it holds.
  body: (bill, step) => ({
    ...bill,
    ...(step !== 'node' && feesOf(bill)),
    accumulateAmount: feeTotal(bill),
    chargedAmount: chargedTotal(bill),
  }),
  process: {
    flowCode: 'onl_erp_finance_reimbursement_bill',
    formUrl: '/erp/finance/reimbursement/modules/ErpFinanceReimbursementBillForm',
    formUrlMobile: '/pages/synergy/erpFinanceReimbursementBillList',
    processId: '1559825734534545409',
    beanName: 'erpFinanceReimbursementBillServiceImpl',
  },
})

/** Whether a stored claim's cost rows name projects is told by the first of them. */
export function followFirstCostRow(bill: ExpenseClaimBill) {
  const [first] = bill.dailyFeeInfoList
  // With no rows there is nothing to tell from, and `isRelProject` stays as it is.
  if (first && is(bill.feeCategory, 2)) bill.isRelProject = first.projectId ? '1' : '0'
}
