/*
 * Lays out a contract for reading. `payLines` makes the label and value pairs of the basic
 * section, and `detailSections` puts them before the parties, the shares, the plan, the papers and
 * the attachments. Which lines appear is decided by the same tests on the bill that the forms use,
 * such as `isResearch`, `hasTask` and `isFiled`. Nothing here writes to the bill.
 */
import { applicantLines } from '@/bills/shared/applicantLines'
import { SIGN_FILE_HINT } from '@/bills/shared/seal'
import { attachments, cards, lines, type Late, type Line } from '@/frames/detail'
import type { Shown } from '@/frames/bill'
import { is } from '@/utils/codes'
import type { Contract, SplitContract } from '../contract'
import {
  flaggedParties,
  ownerLines,
  paperOf,
  paymentLines,
  periodLine,
  purchaseLines,
  sealLines,
  shareLines,
} from '../lines'
import { scanHint } from '../sealFields'
import { isChange, isFiled, isSealedOnline } from '../terms'
import { hasTask, isResearch, labelsOf } from './feeTypes'

/**
 * Codes and ids are shown through their `_dictText` companions, plain values directly. A line that
 * doesn't apply leaves `false` in its place.
 */
function payLines(bill: Shown<Contract>, isCrossEntity: boolean): Line[] {
  // The three labels depend on the fee type: with type 3 the year, person and company are named as
  // those of research.
  const labels = labelsOf(bill)
  return [
    ['单据编号', bill.htbh],
    ...applicantLines(bill),
    ['申请人所属团队', bill.applyTeam_dictText],
    ['合同名称', bill.htmc],
    ['费用类型', bill.feeType_dictText],
    ['合同类型', bill.htlx_dictText],
    ['项目名称', bill.xmmc_dictText],
    ...purchaseLines(bill),
    [labels.year, bill.yjgsnd],
    [labels.undertaker, bill.xmcjr_dictText],
    [labels.company, bill.collectSignUnit_dictText],
    ...(isResearch(bill) ? [] : ownerLines(bill)),
    ['签订日期', bill.qdrq],
    !isResearch(bill) && ['履约保证金(元)', bill.bail],
    ['费用所属团队', bill.jytd_dictText],
    ['付款签订单位', bill.qddw_dictText],
    hasTask(bill) && ['任务编号', bill.taskId_dictText],
    is(bill.htlx, 1) && ['分配方式', bill.distributionMethod_dictText],
    ['是否用印', bill.sfyz_dictText],
    ...sealLines(bill),
    ['是否存档', bill.sfcd_dictText],
    isFiled(bill) && ['合同存档份数', bill.cdfs],
    ['本次合同额(元)', bill.bchte],
    ['本次合同额大写', bill.bchtedx],
    periodLine(bill),
    isChange(bill) && ['合同编号', bill.caId_dictText],
    isChange(bill) && ['变更类型', bill.bglx_dictText],
    isCrossEntity && ['跨主体原因说明', bill.companyDiffInstruction],
    ['备注', bill.bz],
    ['邮寄信息', bill.yjxx],
  ]
}

/**
 * `crossEntity` is called while the sections are being built, so the line with the reason is in or
 * out by the answer known at that moment. The rows of the cards are passed as functions instead.
 */
export const detailSections = (bill: Shown<SplitContract>, { crossEntity }: { crossEntity: Late<boolean> }) => [
  lines('基本信息', payLines(bill, crossEntity())),
  ...flaggedParties(bill, { online: isSealedOnline(bill) }),
  is(bill.htlx, 1) && cards('任务信息', () => bill.classList, shareLines()),
  cards('收付款计划', () => bill.planList, paymentLines),
  paperOf(bill, SIGN_FILE_HINT),
  attachments(bill.contractOrgFile, '合同原件扫描件', { note: scanHint }),
  attachments(bill.xgfj, '相关附件'),
]
