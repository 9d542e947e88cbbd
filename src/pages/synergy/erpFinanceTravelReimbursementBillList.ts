/*
 * Shows a travel claim: basic rows, a card per trip, a card per self-driven stretch, any offset
 * loans and the attachments. The two kinds of card start with the same project rows, so those are
 * built once and spread into both. The cross-entity state is made in setup and read while the
 * sections are built, where it decides whether the reason row appears.
 */
import { offsetLines } from '@/bills/finance/claims/offsets'
import { taxLines } from '@/bills/finance/claims/taxLines'
import type { TravelClaimBill, TravelDetailRow } from '@/bills/finance/claims/travel/records'
import { shownTravelClaim } from '@/bills/finance/claims/travel/travelClaim'
import { driveLines, settledLines, tripLines } from '@/bills/finance/claims/travel/travelLines'
import { lateCrossEntity } from '@/bills/shared/crossEntity'
import type { Shown } from '@/frames/bill'
import { attachments, billDetail, cards, lines, type Line } from '@/frames/detail'
import { is } from '@/utils/codes'

/**
 * The payee and bank code rows are shown just for settleType 0, while settledLines gets the whole
 * bill and adds its own rows in between. isCrossEntity is optional: undefined leaves the reason
 * row out just as false does.
 */
const basicLines = (bill: Shown<TravelClaimBill>, isCrossEntity?: boolean): Line[] => [
  ['单据编号', bill.billNo],
  ['申请人', bill.proposer_dictText],
  ['申请部门', bill.proposerDeptId_dictText],
  ['申请时间', bill.createTime],
  ['费用所属团队', bill.teamId_dictText],
  ['申请公司', bill.companyId_dictText],
  ['出差人员', bill.employeeName],
  ['单据类型', bill.billCategory_dictText],
  is(bill.teamYear, 2023) && ['费用所属年度', bill.teamYear_dictText],
  ['本次支付金额(元)', bill.currentPaymentAmount],
  ['本次累计冲账金额(元)', bill.chargedAmount],
  ['团队费用类别', bill.teamFeeCategory_dictText],
  ['是否关联项目', bill.isRelProject_dictText],
  ['是否使用商务卡', bill.isUseBusinessCard_dictText],
  ['出差事由', bill.travelReasons],
  isCrossEntity && ['跨主体原因说明', bill.companyDiffInstruction],
  ['结算方式', bill.settleType_dictText],
  is(bill.settleType, 0) && ['收款员工', bill.payeeName_dictText],
  is(bill.settleType, 0) && ['开户行联行号', bill.cnapsCode],
  ...settledLines(bill),
  ['冲账单据类型', bill.relBillType_dictText],
]

/**
 * Opening rows of both card types; a change here shows in the trip cards and the driving cards
 * alike.
 */
const projectLines = (row: Shown<TravelDetailRow>): Line[] => [
  ['项目名称', row.projectId_dictText],
  ['项目编号', row.projectCode],
  ['业绩归属年度', row.attributionYear],
  ['任务分类', row.taskId_dictText],
]

/**
 * Trip cards end with the tax rows, which driving cards don't have.
 */
const tripCard = (row: Shown<TravelDetailRow>): Line[] => [...projectLines(row), ...tripLines(row), ...taxLines(row)]
const driveCard = (row: Shown<TravelDetailRow>): Line[] => [...projectLines(row), ...driveLines(row)]

export default billDetail(shownTravelClaim, {
  leaveTo: 'tab',
  // The company to compare is companyId on this bill; the expense claim passes applicant in the
  // same place.
  setup: bill => lateCrossEntity(bill, bill.teamId, bill.companyId),
  // Offset cards appear for relBillType 1 alone, though the basic rows show the type's text for
  // other codes too.
  sections: (bill, { crossEntity }) => [
    lines('基本信息', basicLines(bill, crossEntity())),
    cards('报销详情', () => bill.travelDetail, tripCard),
    cards('自驾公里数补助明细', () => bill.reimbursementDetail, driveCard),
    is(bill.relBillType, 1) &&
      cards(
        '关联借款单',
        () => bill.chargedInfoList,
        row => offsetLines(row, bill.relBillType),
      ),
    attachments(bill.attachments),
  ],
})
