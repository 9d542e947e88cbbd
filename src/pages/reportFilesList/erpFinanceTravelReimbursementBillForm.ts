/*
 * Displays a travel claim from top to bottom: basic lines, trip cards, self-drive cards,
 * settlement and attachments. Both kinds of card start with the same project lines and differ in
 * what follows. The totals under them are figures stored on the claim, not sums worked out here
 * from the rows.
 */
import { h } from 'vue'
import { linkedProject } from '@/bills/archives/links'
import type { Reported } from '@/bills/archives/reported'
import { amountLines } from '@/bills/archives/views/feeLines'
import type { TravelClaimBill, TravelDetailRow } from '@/bills/finance/claims/travel/records'
import { shownTravelClaim } from '@/bills/finance/claims/travel/travelClaim'
import { driveLines, settledLines, tripLines } from '@/bills/finance/claims/travel/travelLines'
import type { Shown } from '@/frames/bill'
import { attachments, billView, cards, lines, type Line } from '@/frames/detail'
import { is } from '@/utils/codes'
import type { Amount } from '@/utils/money'

type Claim = Shown<TravelClaimBill> &
  Reported<
    'externalPersonnel' | 'accountName',
    'isExternalEngagedEmployee' | 'reimbursementAmount' | 'kilometresAmount'
  >

const basicLines = (bill: Claim): Line[] => [
  ['单据编号', bill.billNo],
  ['申请人', bill.proposer_dictText],
  ['申请部门', bill.proposerDeptId_dictText],
  ['申请时间', bill.createTime],
  ['费用所属团队', bill.teamId_dictText],
  ['申请公司', bill.companyId_dictText],
  ['出差人员', bill.employeeName],
  ['是否外聘人员', bill.isExternalEngagedEmployee_dictText],
  ['外聘人员', bill.externalPersonnel],
  ['单据类型', bill.billCategory_dictText],
  ['费用所属年度', bill.teamYear_dictText],
  ['团队费用类别', bill.teamFeeCategory_dictText],
  ['是否关联项目', bill.isRelProject_dictText],
  ['出差事由', bill.travelReasons],
]

/**
 * Shared by both cards, so a change here shows in the trip and the self-drive details alike.
 */
const projectLines = (row: Shown<TravelDetailRow>): Line[] => [
  ['项目名称', linkedProject(row)],
  ['任务分类', row.taskId_dictText],
  ['任务说明', row.taskDescription],
  ['业绩归属年度', row.attributionYear],
]

const tripCard = (row: Shown<TravelDetailRow>): Line[] => [
  ...projectLines(row),
  ...tripLines(row),
  ...amountLines(row),
  ['备注', row.remark],
]
const driveCard = (row: Shown<TravelDetailRow>): Line[] => [
  ...projectLines(row),
  ...driveLines(row),
  ['备注', row.remark],
]

/**
 * The payee name appears only for settlement type 0; for other types the entry is false, which a
 * Line list has to accept.
 */
const settlementLines = (bill: Claim): Line[] => [
  ['结算方式', bill.settleType_dictText],
  is(bill.settleType, 0) && ['收款户名', bill.accountName],
  ...settledLines(bill),
]

/**
 * A missing amount leaves just the label and the unit, while 0 still prints as 0元, because ??
 * replaces only null and undefined.
 */
const total = (label: string, amount: Amount, hint: string) =>
  h('span', [h('b', `${label}${amount ?? ''}元`), h('br'), hint])

/**
 * The two notes rest on separate figures: reimbursementAmount is what gets paid, and
 * kilometresAmount is, as its note tells the reader, left out of that payment.
 */
export default billView(shownTravelClaim, {
  sections: (bill: Claim) => [
    lines('基本信息', basicLines(bill)),
    cards('报销详情', () => bill.travelDetail, tripCard, {
      note: total('报销明细费用累计：', bill.reimbursementAmount, '（注：本次报销实际支付金额为报销明细费用累计。）'),
    }),
    cards('自驾公里数补助明细', () => bill.reimbursementDetail, driveCard, {
      note: total(
        '自驾公里数补助明细费用累计：',
        bill.kilometresAmount,
        '（注：自驾公里数补助累计不计入本次报销金额，使用油卡和定额提现方式兑现。）',
      ),
    }),
    lines('结算信息', settlementLines(bill)),
    attachments(bill.attachments, '附件信息'),
  ],
})
