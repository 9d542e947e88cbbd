/*
 * Shows a payment slip with its fee rows and payment data. The flag isRelContract decides how a
 * fee row reads: as the payment of an expense claim or as a prepayment on a contract.
 */
import { linkedProject, linkOnTo } from '@/bills/archives/links'
import { claimPaymentLines, readFeeRows } from '@/bills/finance/paymentSlip/feeLines'
import { paymentSlip, paysToAccount } from '@/bills/finance/paymentSlip/paymentSlip'
import type { PaymentSlip, PaymentSlipFeeRow } from '@/bills/finance/paymentSlip/paymentSlip'
import { billKind, type Shown } from '@/frames/bill'
import { attachments, billView, cards, lines, type Line } from '@/frames/detail'
import { is } from '@/utils/codes'

/**
 * Used for prepayments, where the row points to a contract and not to an expense claim.
 */
const prepaymentLines = (row: Shown<PaymentSlipFeeRow>): Line[] => [
  ['项目名称', linkedProject(row)],
  ['合同类型', row.contractType_dictText],
  ['合同名称', row.contractId_dictText],
  ['本次预付金额(元)', row.currentPaidAmount],
]

/**
 * Adds a link to the expense claim, made from its shown text and its id, to the shared claim
 * lines.
 */
const claimLines = (row: Shown<PaymentSlipFeeRow>) =>
  claimPaymentLines(row, linkOnTo('expenseClaim', row.relReimbursementBillId_dictText, row.relReimbursementBillId))

/**
 * Takes over the api of paymentSlip but sets its own reader for the fee rows, so a change to the
 * lists of paymentSlip doesn't reach this view.
 */
export default billView(billKind<PaymentSlip>({ api: paymentSlip.api, lists: { itemList: readFeeRows } }), {
  // A flag of 0 selects the claim lines and any other value the prepayment lines. The bank and
  // account lines depend on paysToAccount and drop out together.
  sections: bill => [
    lines('基本信息', [
      ['单据编号', bill.billNo],
      ['申请人', bill.proposer_dictText],
      ['申请部门', bill.proposerDeptId_dictText],
      ['填报日期', bill.createTime],
      ['费用所属团队', bill.teamId_dictText],
      ['申请公司', bill.applicant_dictText],
      ['单据类型', bill.billCategory_dictText],
      ['本次支付(元)', bill.payAmount],
      ['是否预付款', is(bill.isRelContract, 1) ? '是' : '否'],
    ]),
    cards('费用信息', () => bill.itemList, is(bill.isRelContract, 0) ? claimLines : prepaymentLines),
    lines('打款信息', [
      ['支付方式', bill.payMode_dictText],
      ['收款方名称', bill.payeeName_dictText],
      paysToAccount(bill) && ['收款方开户行', bill.payeeBankName],
      paysToAccount(bill) && ['收款方账户', bill.payeeAccountNo],
      ['打款备注', bill.payRemark],
    ]),
    attachments(bill.attachments),
  ],
})
