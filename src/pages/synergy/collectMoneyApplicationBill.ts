import { claimedMoney, claimLines, depositLines, returnedDeposit } from '@/bills/finance/collectMoney/claimLines'
import { cameToAccount } from '@/bills/finance/collectMoney/collectMoney'
import { attachments, billDetail, cards, lines } from '@/frames/detail'
import { is } from '@/utils/codes'

export default billDetail(claimedMoney, {
  leaveTo: 'tab',
  setup: bill => ({ deposit: returnedDeposit(bill) }),
  sections: (bill, { deposit }) => [
    lines('基本信息', [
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
      ['备注', bill.remark],
      ['认领人', bill.employeeId_dictText],
      ['是否为保证金', bill.isDeposit_dictText],
      ...depositLines(bill, deposit),
    ]),
    is(bill.isDeposit, 0) &&
      cards(
        '认领信息',
        () => bill.itemList,
        row => claimLines(row),
        { folded: true },
      ),
    attachments(bill.attachments),
  ],
})
