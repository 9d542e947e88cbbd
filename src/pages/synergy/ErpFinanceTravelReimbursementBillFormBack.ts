/*
 * Travel claim form for an approval node, where trip costs and charged amounts can be corrected.
 * The payable figures are put on the bill first, and unfinished drives are checked ahead of the
 * main check.
 */
import { checkTravelClaim, tellUnfinishedDrives } from '@/bills/finance/claims/travel/checks'
import { payable } from '@/bills/finance/claims/travel/figures'
import { travelClaim } from '@/bills/finance/claims/travel/travelClaim'
import { nodeSections } from '@/bills/finance/claims/travel/travelSections'
import { useFixedTeam } from '@/bills/shared/useTeamCompany'
import { assign } from '@/fields'
import { nodeEdit } from '@/frames/form'

const reasonNode = 'task1679381479571'

/**
 * Dotted paths open a single field in the rows of a list, so the rest of a trip row is not opened
 * by them.
 */
const open = [
  'teamFeeCategory',
  'travelReasons',
  'travelDetail.feeType',
  'travelDetail.isSpecial',
  'travelDetail.amount',
  'travelDetail.taxation',
  'travelDetail.taxRate',
  'chargedInfoList.chargedAmount',
] as const

export default nodeEdit(travelClaim, {
  // Works out the payable figures from the loaded bill and writes them back onto it before setup.
  prepare: bill => assign(bill, payable(bill)),
  setup: bill => useFixedTeam(bill, bill.companyId),
  sections: nodeSections,
  // The company difference explanation joins the open fields at the reason node only, though it is
  // listed as required below.
  editable: (_bill, { taskKey }) => (taskKey === reasonNode ? [...open, 'companyDiffInstruction'] : open),
  required: [
    'billNo',
    'proposer',
    'proposerDeptId',
    'createTime',
    'teamId',
    'companyId',
    'employeeId',
    'billCategory',
    'currentPaymentAmount',
    'isRelProject',
    'isUseBusinessCard',
    'companyDiffInstruction',
    'settleType',
    'payeeName',
    'cnapsCode',
    'bankName',
    'accountNo',
    'loanBillId',
  ],
  checkFirst: tellUnfinishedDrives,
  check: checkTravelClaim,
  writesTitle: true,
  detail: '/pages/synergy/erpFinanceTravelReimbursementBillList',
})
