/*
 * Deposit form for an approval node, where the related deposit and the postscript are editable.
 * Which fields are required depends on the shape of the bill.
 */
import { deposit, type Deposit } from '@/bills/finance/deposit/deposit'
import { depositSections } from '@/bills/finance/deposit/depositSections'
import { shapeOf } from '@/bills/finance/deposit/rules'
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
  // Keeps a shallow copy of the top-level values as they were at setup, so sections can compare
  // them with later edits.
  setup: bill => ({ stored: { ...bill } }),
  sections: (bill, { stored }) => depositSections(bill, stored),
  editable: ['isRelDeposit', 'relDepositBill', 'postscript'],
  // The tender is demanded only for shapes that need one.
  required: bill => (shapeOf(bill).needsTender ? [...always, 'tenderId'] : always),
  detail: '/pages/synergy/erpFinanceProjectDepositBillList',
})
