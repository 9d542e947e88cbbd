/*
 * Read-only detail page for a payment slip, showing the request, its fee rows and the payment
 * details. The rows are read by readFeeRows, and their layout depends on whether the slip is a
 * prepayment. Account details and the cross-entity reason appear only when the bill calls for
 * them.
 */
import { claimPaymentLines, readFeeRows } from '@/bills/finance/paymentSlip/feeLines'
import { paymentSlip, paysToAccount, type PaymentSlipFeeRow } from '@/bills/finance/paymentSlip/paymentSlip'
import { lateCrossEntity } from '@/bills/shared/crossEntity'
import type { Shown } from '@/frames/bill'
import { attachments, billDetail, cards, lines, type Line } from '@/frames/detail'
import { is } from '@/utils/codes'

/**
 * Card lines for a row of a prepayment, which names a project and a contract. Slips with
 * isRelContract 0 use claimPaymentLines instead.
 */
const prepaymentLines = (row: Shown<PaymentSlipFeeRow>): Line[] => [
  ['项目名称', row.projectId_dictText],
  ['项目编号', row.projectCode],
  ['业绩归属年度', row.projectYear],
  ['合同类型', row.contractType_dictText],
  ['合同名称', row.contractId_dictText],
  ['本次预付金额(元)', row.currentPaidAmount],
]

export default billDetail(
  { ...paymentSlip, lists: { itemList: readFeeRows } },
  {
    leaveTo: 'tab',
    // Works from the bill's team and its applicant company. The answer comes late, which is why
    // sections calls crossEntity() as a function instead of reading a settled value.
    setup: bill => lateCrossEntity(bill, bill.teamId, bill.applicant),
    // teamYear is shown for 2023 alone, so a bill with 2024 has no year line. The three bank lines
    // hang together on paysToAccount: a slip that isn't paid to an account shows none of them.
    sections: (bill, { crossEntity }) => [
      lines('基本信息', [
        ['单据编号', bill.billNo],
        ['填报日期', bill.createTime],
        ['费用所属团队', bill.teamId_dictText],
        ['申请公司', bill.applicant_dictText],
        ['申请人', bill.proposer_dictText],
        ['申请部门', bill.proposerDeptId_dictText],
        ['单据类型', bill.billCategory_dictText],
        is(bill.teamYear, 2023) && ['费用所属年度', bill.teamYear],
        ['本次支付(元)', bill.payAmount],
        ['是否预付款', is(bill.isRelContract, 1) ? '是' : '否'],
      ]),
      cards(
        '费用信息',
        () => bill.itemList,
        row => (is(bill.isRelContract, 0) ? claimPaymentLines(row) : prepaymentLines(row)),
        { folded: true },
      ),
      lines('打款信息', [
        ['支付方式', bill.payMode_dictText],
        ['收款方名称', bill.payeeName_dictText],
        paysToAccount(bill) && ['收款方开户行', bill.payeeBankName],
        paysToAccount(bill) && ['收款方账户', bill.payeeAccountNo],
        paysToAccount(bill) && ['开户行联行号', bill.cnapsCode],
        ['打款附言', bill.postscript],
        ['情况说明', bill.payRemark],
        crossEntity() && ['跨主体原因说明', bill.companyDiffInstruction],
      ]),
      attachments(bill.attachments),
    ],
  },
)
