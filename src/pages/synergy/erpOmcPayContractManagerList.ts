/*
 * Shows a purchase contract: the request, the terms, both parties, the materials, the money, the
 * payment plan and the files. headLabels, showsProject, showsTask and showsPayee read the bill and
 * decide titles and rows, so the layout follows the kind of contract without testing it here.
 * latePayer runs as setup and gives crossEntity, which is called while the sections are built and
 * lets the reason row in. Sealing, filing and change are asked of the shared contract terms.
 */
import { sealLines } from '@/bills/contract/lines'
import { materialLines, partyLines, planLines } from '@/bills/contract/srm/rows'
import { headLabels, showsPayee, showsProject, showsTask, srmContract } from '@/bills/contract/srm/srmContract'
import { isChange, isFiled, isSealed } from '@/bills/contract/terms'
import { latePayer } from '@/bills/contract/useCrossEntity'
import { attachments, billDetail, cards, lines } from '@/frames/detail'
import { is } from '@/utils/codes'

/**
 * Named so that it can be passed in shorthand: { tab } below means { tab: false }.
 */
const tab = false

export default billDetail(srmContract, {
  leaveTo: 'tab',
  setup: latePayer,
  // The related document is read from another field for each provisionType: 1 the calibration, 2
  // the purchase pool or, if that text is empty, the purchase application, 3 the invitation. The
  // contract period falls back to an empty string on each side, so a missing end leaves the start
  // followed by ~, and with both missing just ~ remains. The number of filed copies needs the
  // contract to be both sealed and filed. The original is listed for sfyz 0, while the seal file
  // depends on isSealed.
  sections: (bill, { crossEntity }) => [
    lines(
      headLabels(bill).title,
      [
        ['单据编号', bill.htbh],
        [headLabels(bill).applicant, bill.proposer_dictText],
        ['申请部门', bill.proposerDeptId_dictText],
        [headLabels(bill).time, bill.createTime],
        ['申请团队', bill.applyTeam_dictText],
        isChange(bill) && ['合同档案编号', bill.finalNo || bill.caId_dictText],
        isChange(bill) && ['变更类型', bill.bglx_dictText],
        isChange(bill) && ['变更原因', bill.contractChangeReason],
      ],
      { tab },
    ),
    lines('基本信息', [
      ['合同名称', bill.htmc],
      ['合同类型', bill.contractType_dictText],
      ['费用类型', bill.feeType_dictText],
      ['合同来源', bill.provisionType_dictText],
      is(bill.provisionType, 1) && ['关联单据', bill.calibrationId_dictText],
      is(bill.provisionType, 2) && ['关联单据', bill.purchasePoolId_dictText || bill.purchaseApplyId_dictText],
      is(bill.provisionType, 3) && ['关联单据', bill.invitationId_dictText],
      ['合同起止日期', `${bill.fwqx ?? ''}~${bill.fwqxEnd ?? ''}`],
      ['签订日期', bill.qdrq],
      ['费用所属团队', bill.jytd_dictText],
      ['付款签订单位', bill.qddw_dictText],
      showsProject(bill) && ['项目名称', bill.xmmc_dictText],
      showsTask(bill) && ['任务档案编号', bill.taskId_dictText],
      showsPayee(bill) && ['收款签订单位', bill.payee_dictText || bill.collectSignUnit_dictText],
      ['是否用印', bill.sfyz_dictText],
      ...sealLines(bill),
      isSealed(bill) && ['是否存档', bill.sfcd_dictText],
      isSealed(bill) && isFiled(bill) && ['合同存档份数', bill.cdfs],
    ]),
    cards('甲方/委托方信息', () => bill.trusteeList, partyLines('gsdaId')),
    cards('乙方/受托人信息', () => bill.entrustList, partyLines('khdaId')),
    cards('物料明细', () => bill.purchaseContractSupplies, materialLines),
    lines(
      '财务信息',
      [
        ['含税总价(元)', bill.bchte],
        ['税费(元)', bill.taxation],
        ['不含税总价(元)', bill.untaxedAmount],
      ],
      { tab },
    ),
    cards('付款计划', () => bill.purchaseContractPayments, planLines),
    lines(
      '其他信息',
      [
        crossEntity() && ['跨主体原因说明', bill.companyDiffInstruction],
        ['备注', bill.bz],
        !!bill.yjxx && ['邮寄信息', bill.yjxx],
      ],
      { tab },
    ),
    is(bill.sfyz, 0) && attachments(bill.masterCopy, '合同原件'),
    attachments(bill.contractOrgFile, '合同原件扫描件', { note: '(仅合同管理员上传！)' }),
    isSealed(bill) && attachments(bill.signFile, '用印文件', { note: '(请上传只需盖章的用印文件！)' }),
    attachments(bill.xgfj, '相关附件'),
  ],
})
