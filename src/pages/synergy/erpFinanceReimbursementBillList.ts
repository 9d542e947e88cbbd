/*
 * Shows an expense claim whose middle part depends on its fee category, followed by the offset
 * bills and the attachments. The row builders come from the expense modules; this layout picks
 * which of them apply and feeds them the state that setup prepared.
 */
import { basicLines, costLines, purchaseLines, salaryLines } from '@/bills/finance/claims/expense/expenseLines'
import { latePurchaseFee, shownExpenseClaim } from '@/bills/finance/claims/expense/shownClaim'
import { offsetLines } from '@/bills/finance/claims/offsets'
import { lateCrossEntity } from '@/bills/shared/crossEntity'
import { attachments, billDetail, cards, lines } from '@/frames/detail'
import { is } from '@/utils/codes'

export default billDetail(shownExpenseClaim, {
  leaveTo: 'tab',
  // sections takes crossEntity and purchase out of this object by name, and calls both instead of
  // reading a fixed value.
  setup: bill => ({
    ...lateCrossEntity(bill, bill.teamId, bill.applicant),
    purchase: latePurchaseFee(bill),
  }),
  // Fee categories 0, 1 and 2 exclude one another and share one heading. A relBillType of 1 titles
  // the offsets as loans, 2 as payments, and with another code the section is left out.
  sections: (bill, { crossEntity, purchase }) => [
    lines('费用类别', [['费用类别', bill.feeCategory_dictText]]),
    lines('基本信息', basicLines(bill, crossEntity())),
    is(bill.feeCategory, 0) && cards('费用报销信息', () => bill.salaryFeeInfoList, salaryLines),
    is(bill.feeCategory, 1) && lines('费用报销信息', () => purchaseLines(purchase())),
    is(bill.feeCategory, 2) &&
      cards(
        '费用报销信息',
        () => bill.dailyFeeInfoList,
        row => costLines(row, bill),
      ),
    is(bill.relBillType, 1, 2) &&
      cards(
        is(bill.relBillType, 1) ? '冲账借款单单据' : '冲账付款单单据',
        () => bill.chargedInfoList,
        row => offsetLines(row, bill.relBillType),
      ),
    attachments(bill.attachments),
  ],
})
