/*
 * Displays an expense claim: basic lines, one fee section chosen by feeCategory, then attachments.
 * Categories 0, 1 and 2 share one heading but read different rows, and a claim in no such category
 * gets no fee section.
 */
import { basicLines } from '@/bills/archives/views/expenseLines'
import { costLines, purchaseLines, salaryLines } from '@/bills/archives/views/feeLines'
import { latePurchaseFee, shownExpenseClaim } from '@/bills/finance/claims/expense/shownClaim'
import { attachments, billView, cards, lines } from '@/frames/detail'
import { is } from '@/utils/codes'

export default billView(shownExpenseClaim, {
  // The purchase fee is passed on as a getter, called only when the category 1 lines are built.
  setup: bill => ({ purchase: latePurchaseFee(bill) }),
  sections: (bill, { purchase }) => [
    lines('基本信息', basicLines(bill)),
    is(bill.feeCategory, 0) && cards('费用报销信息', () => bill.salaryFeeInfoList, salaryLines),
    is(bill.feeCategory, 1) && lines('费用报销信息', () => purchaseLines(purchase())),
    is(bill.feeCategory, 2) &&
      cards(
        '费用报销信息',
        () => bill.dailyFeeInfoList,
        row => costLines(row, bill),
      ),
    attachments(bill.attachments),
  ],
})
