/*
 * Expense claim form for an approval node. The fee fields are open for editing, and one particular
 * node may also write the reason for a company difference.
 */
import { checkAtNode } from '@/bills/finance/claims/expense/checks'
import { expenseClaim, followFirstCostRow } from '@/bills/finance/claims/expense/expenseClaim'
import { nodeSections } from '@/bills/finance/claims/expense/expenseSections'
import { useFixedTeam } from '@/bills/shared/useTeamCompany'
import { nodeEdit } from '@/frames/form'

const reasonNode = 'task1666703142431'

/**
 * Crosses three fee lists with six fields into 18 paths, such as dailyFeeInfoList.amount.
 */
const feeEntries = (['salaryFeeInfoList', 'purchaseyFeeInfo', 'dailyFeeInfoList'] as const).flatMap(fees =>
  (['bigCategory', 'smallCategory', 'isSpecial', 'amount', 'taxation', 'taxRate'] as const).map(
    name => `${fees}.${name}` as const,
  ),
)
const open = [
  'teamFeeCategory',
  'payAmount',
  'applyExplain',
  'postscript',
  'chargedInfoList.chargedAmount',
  ...feeEntries,
] as const

export default nodeEdit(expenseClaim, {
  prepare: followFirstCostRow,
  setup: bill => useFixedTeam(bill, bill.applicant),
  sections: nodeSections,
  // The explanation opens at the reason node alone; other nodes get the plain list.
  editable: (_bill, { taskKey }) => (taskKey === reasonNode ? [...open, 'companyDiffInstruction'] : open),
  // The reason is asked for only where it can be written: at that node, and only for a
  // cross-entity claim.
  checkFirst: (bill, { isCrossEntity }, { taskKey }) =>
    checkAtNode(bill, { asksReason: !!isCrossEntity && taskKey === reasonNode }),
  writesTitle: true,
  detail: '/pages/synergy/erpFinanceReimbursementBillList',
})
