/*
 * Shows a request to borrow a contract, with the loan details and the attachments that came with
 * it.
 */
import { borrowing } from '@/bills/contract/borrow/borrowing'
import { attachments, billDetail, lines } from '@/frames/detail'
import { is } from '@/utils/codes'

export default billDetail(borrowing, {
  // The return rows build on each other. With takeout 1 and giveBack 0 the answer is 否 and no date
  // follows; with giveBack 1 the date appears too; without takeout both rows are left out.
  sections: bill => [
    lines('基本信息', [
      ['单据编号', bill.borrowApplyNo],
      ['申请时间', bill.createTime],
      ['申请人', bill.proposer_dictText],
      ['申请部门', bill.proposerDeptId_dictText],
      ['签订公司', bill.applyCompany_dictText],
      ['合同名称', bill.contractName],
      ['是否外带', bill.takeout_dictText],
      ['借阅日期', bill.borrowDate],
      ['份数', bill.borrowCount],
      ['借阅事由', bill.borrowCause],
      ['备注', bill.remark],
      is(bill.takeout, 1) && ['是否归还', is(bill.giveBack, 1) ? '是' : '否'],
      is(bill.takeout, 1) && is(bill.giveBack, 1) && ['预计归还日期', bill.predictReturnDate],
    ]),
    attachments(bill.applyUpload, '申请附件'),
  ],
})
