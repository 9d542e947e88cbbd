/*
 * Describes the detail page of a loan by joining the loan kind with a setup step and a list of
 * sections. Setup starts the cross-entity check with the bill's team and company, and the sections
 * ask for its answer while they are built. A row whose condition doesn't hold leaves a falsy entry
 * in the list instead of a label and value.
 */
import { isPaidOut, loan } from '@/bills/finance/loan/loan'
import { lateCrossEntity } from '@/bills/shared/crossEntity'
import { attachments, billDetail, lines } from '@/frames/detail'
import { is } from '@/utils/codes'

export default billDetail(loan, {
  setup: bill => lateCrossEntity(bill, bill.teamId, bill.companyId),
  // crossEntity is a function, so the reason row follows the answer it gives when the sections are
  // built.
  sections: (bill, { crossEntity }) => [
    lines('基本信息', [
      ['单据编号', bill.billNo],
      ['申请人', bill.proposer_dictText],
      ['申请部门', bill.proposerDeptId_dictText],
      ['申请时间', bill.createTime],
      ['借款所属团队', bill.teamId_dictText],
      ['申请公司', bill.companyId_dictText],
      ['使用日期', bill.useDate],
      is(bill.teamYear, 2023) && ['费用所属年度', bill.teamYear],
      ['是否关联项目', bill.isFree_dictText],
      ['关联项目', bill.projectId_dictText],
      ['项目编号', bill.projectCode],
      ['业绩归属年度', bill.projectYear],
      ['借款方式', bill.borrowMode_dictText],
      ['借款用途', bill.purpose_dictText],
      ['归还日期', bill.returnDate],
      ['借款金额(元)', bill.amount],
      ['借款说明', bill.borrowExplain],
      crossEntity() && ['跨主体原因说明', bill.companyDiffInstruction],
      is(bill.isCrossMonthInvalid, 1) && ['关联已开票申请单', bill.relBillId],
      isPaidOut(bill) && ['领款人', bill.payee_dictText],
      isPaidOut(bill) && ['开户银行', bill.bankName],
      isPaidOut(bill) && ['银行账户', bill.bankAccountNo],
    ]),
    attachments(bill.attachments),
  ],
})
