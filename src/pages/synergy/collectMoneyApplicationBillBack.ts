/*
 * Edit page on which a remittance is claimed, either as a returned deposit or as rows of claims.
 * Opening it puts the current user on the bill as claimer. After that isDeposit decides between
 * the deposit fields and the claim rows, and checkClaim judges the result. Once done, the page
 * leads to the matching detail page.
 */
import { queryByIdBorrowMoneyChild } from '@/api'
import { claimRow } from '@/bills/finance/collectMoney/claimRow'
import { checkClaim, checkInterest } from '@/bills/finance/collectMoney/claimRules'
import { cameToAccount, collectMoney, headLabels } from '@/bills/finance/collectMoney/collectMoney'
import { fields, section, take } from '@/fields'
import { head, nodeEdit, rowList } from '@/frames/form'
import { toast } from '@/platform'
import { depositBills } from '@/qx-components/pickers'
import { getUserInfo } from '@/store'
import { is } from '@/utils/codes'
import { ALL_ROWS } from '@/utils/paging'

/**
 * Gives early notice while the interest is being typed. It merely shows the problem and stops
 * nothing; checkClaim is what the frame runs as the form's check.
 */
function warnOfInterest(text: string) {
  const problem = checkInterest(text)
  if (problem) void toast(problem)
}

export default nodeEdit(
  { ...collectMoney, lists: { itemList: billId => queryByIdBorrowMoneyChild({ billId, ...ALL_ROWS }) } },
  {
    // Whoever opens the bill claims it.
    prepare: bill => take(bill, getUserInfo(), [], { employeeId: 'empId', employeeId_dictText: 'realname' }),
    // Recorded when setup runs, so adding or removing rows later doesn't alter it. One row gives
    // true; none or two give false.
    setup: bill => ({ cameWithOneRow: bill.itemList.length === 1 }),
    sections(bill) {
      const f = fields(bill)
      // A function, so these fields are created just when isDeposit is 1. With 0 the claim rows
      // take their place, and with no value yet neither is shown.
      const depositFields = () => [
        f.pick('depositBillId', '关联保证金申请单', depositBills, {
          starred: true,
          query: { applicant: bill.payeeUnit },
          // Takes the first deposit read. Its remittanceAmount goes into depositRemittanceAmount,
          // because the bill has a remittanceAmount of its own, shown above, that must not be
          // overwritten.
          onRead: ([deposit]) => take(bill, deposit, ['feeCategory'], { depositRemittanceAmount: 'remittanceAmount' }),
        }),
        f.computed('保证金类型', bill.feeCategory_dictText),
        f.shown('depositRemittanceAmount', '保证金金额(元)'),
        f.text('interestAmount', '利息金额(元)', { starred: true, keyboard: 'decimal', onTyped: warnOfInterest }),
      ]
      return [
        section('基础信息', [head(bill, headLabels)]),
        section('汇款信息', [
          f.shown('remittanceUnit', '汇款单位名称'),
          f.shown('remittanceDate', '汇款日期'),
          f.shown('remittanceAmount', '汇款金额(元)'),
          f.shown('payMode', '支付方式'),
          f.shown('payeeUnit', '收款单位名称'),
          cameToAccount(bill) && f.shown('bankName', '收款银行'),
          cameToAccount(bill) && f.shown('payeeAccountNo', '收款账户'),
          f.shown('remark', '备注'),
        ]),
        section('认领信息', [
          f.shown('employeeId', '认领人'),
          f.radio('isDeposit', '是否为保证金', 'is_deposit'),
          ...(is(bill.isDeposit, 1) ? depositFields() : []),
          is(bill.isDeposit, 0) && rowList(bill, 'itemList', claimRow(bill)),
        ]),
        section('附件信息', [f.files('attachments')]),
      ]
    },
    editable: ['itemList', 'depositBillId', 'interestAmount', 'attachments'],
    check: checkClaim,
    detail: '/pages/synergy/collectMoneyApplicationBill',
  },
)
