/*
 * Lays out the detail page of a deposit bill as one block of label and value rows followed by the
 * attachments. The conditions for the optional rows aren't worked out here: shapeOf reads the bill
 * and returns the flags, and the layout only tests them.
 */
import { deposit } from '@/bills/finance/deposit/deposit'
import { shapeOf } from '@/bills/finance/deposit/rules'
import { attachments, billDetail, lines } from '@/frames/detail'

export default billDetail(deposit, {
  leaveTo: 'tab',
  earlierNodes: false,
  // A row whose flag is off leaves false in the array instead of a pair. The tender row is
  // different: it stays whatever the bill holds, and tenderId only guards its value.
  sections(bill) {
    // Some flags govern a group of rows, so a new row of that group needs the same flag.
    // hasEarlierDeposit covers the earlier deposit and its amount, and hasBankData covers the five
    // rows from the bank code to the contact details.
    const { isProjectFirst, converts, hasEarlierDeposit, hasLetter, hasBankData } = shapeOf(bill)
    return [
      lines('基本信息', [
        ['单据编号', bill.billNo],
        ['申请人', bill.proposer_dictText],
        ['申请部门', bill.proposerDeptId_dictText],
        ['申请时间', bill.createTime],
        ['申请公司', bill.applicant_dictText],
        ['单据类型', bill.billCategory_dictText],
        ['费用类型', bill.feeCategory_dictText],
        ['项目承接人', bill.projectUndertaker_dictText],
        ['保证金所属团队', bill.teamId_dictText],
        isProjectFirst && ['关联项目', bill.preProjectId_dictText],
        ['项目编号', bill.projectCode],
        ['业绩归属年度', bill.attributionYear],
        ['关联投标档案', bill.tenderId && bill.tenderId_dictText],
        converts && ['是否投标转履约', bill.isRelDeposit_dictText],
        hasEarlierDeposit && ['关联投标保证金', bill.relDepositBill_dictText],
        hasEarlierDeposit && ['原投标保证金金额(元)', bill.originPaymentAmount],
        ['汇款单位名称', bill.remittanceUnit_dictText],
        ['汇款截止时间', bill.remittanceEndTime],
        ['汇款账户要求', bill.remittanceAccountRequirements_dictText],
        ['汇款方式', bill.remittanceMode_dictText],
        hasLetter && ['保函金额(元)', bill.letterAmount],
        ['保证金金额(元)', bill.remittanceAmount],
        ['本次支付金额(元)', bill.currentPaymentAmount],
        ['收款单位名称', bill.payeeUnit],
        hasBankData && ['收款方银联号', bill.cnapsCode_dictText],
        hasBankData && ['收款方开户行', bill.payeeBankName],
        hasBankData && ['收款方账户', bill.payeeAccountNo],
        hasBankData && ['收款联系人', bill.payeeContacts],
        hasBankData && ['收款联系方式', bill.payeeContactInfo],
        ['预计返款时间', bill.estimateRefundTime],
        ['打款附言', bill.postscript],
        ['情况说明', bill.remark],
      ]),
      attachments(bill.attachments),
    ]
  },
})
