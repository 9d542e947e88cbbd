import { deposit, type Deposit } from '@/bills/finance/deposit/deposit'
import { depositSections } from '@/bills/finance/deposit/depositSections'
import { checkContact, shapeOf } from '@/bills/finance/deposit/rules'
import { nodeEdit, type Path } from '@/frames/form'

const always: Path<Deposit>[] = [
  'billNo',
  'proposer',
  'proposerDeptId',
  'createTime',
  'applicant',
  'billCategory',
  'preProjectId',
  'remittanceUnit',
  'remittanceEndTime',
  'remittanceAccountRequirements',
  'remittanceMode',
  'remittanceAmount',
  'payeeAccountNo',
  'remark',
]

export default nodeEdit(deposit, {
  sections: bill => depositSections(bill, { isAtNode: true }),
  editable: ['isRelDeposit', 'relDepositBill', 'postscript'],
  required: bill => (shapeOf(bill).needsTender ? [...always, 'tenderId'] : always),
  // Closed fields aren't asked about their form.
  check(bill) {
    const { isAmount, hasBankData } = shapeOf(bill)
    if (!isAmount(String(bill.remittanceAmount))) return '请输入保证金金额!'
    return hasBankData && !!bill.payeeContactInfo && checkContact(bill.payeeContactInfo)
  },
  detail: '/pages/synergy/erpFinanceProjectDepositBillList',
})
