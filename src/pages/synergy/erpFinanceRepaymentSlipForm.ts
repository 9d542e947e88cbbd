/*
 * Shows a repayment slip: its basic rows, a card for each repaid loan, and the attachments. It
 * takes the shared repayment kind but swaps in its own loader for the detail rows.
 */
import { repayment } from '@/bills/finance/repayment'
import { getChildrenListSlip } from '@/api'
import { attachments, billDetail, cards, lines } from '@/frames/detail'
import { is } from '@/utils/codes'
import { NEWEST_FIRST } from '@/utils/paging'

/**
 * Asks for the rows in a single page of 1000, with the sort order spread in last.
 */
const newestRows = (billId: string) => getChildrenListSlip({ billId, pageNo: 1, pageSize: 1000, ...NEWEST_FIRST })

/**
 * lists is replaced, not merged, so slipDetailList is the one list loaded here even if repayment
 * names others.
 */
const kind = { ...repayment, lists: { slipDetailList: newestRows } }

export default billDetail(kind, {
  // The expense year row appears just for teamYear 2023.
  sections: bill => [
    lines('基本信息', [
      ['单据编号', bill.billNo],
      ['申请时间', bill.createTime],
      ['申请人', bill.proposer_dictText],
      ['申请部门', bill.proposerDeptId_dictText],
      ['申请公司', bill.applyCompany_dictText],
      ['所属团队', bill.teamId_dictText],
      ['备注', bill.remark],
      is(bill.teamYear, 2023) && ['费用所属年度', bill.teamYear_dictText],
    ]),
    cards(
      '还款明细',
      () => bill.slipDetailList,
      row => [
        ['关联借款单', row.loanBillId_dictText],
        ['借款金额(元)', row.amount],
        ['使用日期', row.useDate],
        ['归还日期', row.returnDate],
        ['本次还款金额(元)', row.currentReturnAmount],
        ['累计已还金额(元)', row.returnedTotalAmount],
        ['累计已报销金额(元)', row.reimbursedTotalAmount],
        ['总冲账金额(元)', row.totalAmount],
        ['剩余未还金额(元)', row.unreturnedTotalAmount],
        ['备注', row.remark],
      ],
    ),
    attachments(bill.attachments),
  ],
})
