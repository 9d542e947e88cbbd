import { offsetLines } from '@/bills/finance/claims/offsets'
import { taxLines } from '@/bills/finance/claims/taxLines'
import type { TravelClaimBill, TravelDetailRow } from '@/bills/finance/claims/travel/records'
import { shownTravelClaim } from '@/bills/finance/claims/travel/travelClaim'
import { lateCrossEntity } from '@/bills/shared/crossEntity'
import type { Shown } from '@/frames/bill'
import { attachments, billDetail, cards, lines, place, type Line } from '@/frames/detail'
import { is } from '@/utils/codes'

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
  is(bill.settleType, 0) && ['收款开户行', bill.bankName],
  is(bill.settleType, 0) && ['收款账号', bill.accountNo],
  is(bill.settleType, 2) && ['关联借款申请', bill.loanBillId_dictText],
  is(bill.settleType, 2) && ['未还金额(元)', bill.outstandingAmount],
  is(bill.settleType, 2) && ['支付金额(元)', bill.paymentAmount],
  ['冲账单据类型', bill.relBillType_dictText],
]

const journeyLines = (row: Shown<TravelDetailRow>): Line[] => [
  ['项目名称', row.projectId_dictText],
  ['项目编号', row.projectCode],
  ['业绩归属年度', row.attributionYear],
  ['任务分类', row.taskId_dictText],
  ['出发时间', row.setOutTime],
  ['回程时间', row.backTime],
  ['出差天数', row.days],
  ['出发地点', place(row.departurePlace)],
  ['到达地点', place(row.targetPlace)],
]

const tripLines = (row: Shown<TravelDetailRow>): Line[] => [
  ...journeyLines(row),
  ['报销内容', row.feeType_dictText],
  ['交通方式', row.transportMode_dictText],
  ['发票类型', row.isSpecial_dictText],
  ...taxLines(row),
]

const driveLines = (row: Shown<TravelDetailRow>): Line[] => [
  ...journeyLines(row),
  ['报销内容', row.selfDriving_dictText],
  ['交通方式', row.selfDrivingMode_dictText],
  ['出发里程数(km)', row.startMileage],
  ['返程里程数(km)', row.endMileage],
  ['里程数(km)', row.mileage],
  ['补贴单价(元)', row.subsidyUnitPrice_dictText],
  ['报销金额(元)', row.amount],
  ['补助领款人', row.subsidyProposer_dictText],
]

export default billDetail(shownTravelClaim, {
  leaveTo: 'tab',
  setup: bill => lateCrossEntity(bill.teamId, bill.companyId),
  sections: (bill, { crossEntity }) => [
    lines('基本信息', basicLines(bill, crossEntity())),
    cards('报销详情', () => bill.travelDetail, tripLines),
    cards('自驾公里数补助明细', () => bill.reimbursementDetail, driveLines),
    is(bill.relBillType, 1) &&
      cards(
        '关联借款单',
        () => bill.chargedInfoList,
        row => offsetLines(row, bill.relBillType),
      ),
    attachments(bill.attachments),
  ],
})
