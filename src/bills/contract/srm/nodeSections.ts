/*
 * Lays out a supplier-relationship pay contract as a list of titled sections, from the head and
 * basic data through parties, materials, money and payment plan to the attachments. nodeSections
 * is the way in: it calls the two section builders and adds the other sections itself, all on the
 * same bill object. Conditions are read from that bill while the list is built, and an entry whose
 * condition fails leaves a falsy value in its section instead of a field.
 */
import { SIGN_FILE_HINT, WORD_OR_PDF } from '@/bills/shared/seal'
import { fields, section } from '@/fields'
import { head, rowList } from '@/frames/form'
import { calibrations, purchaseApplications, teamsPopup } from '@/qx-components/pickers'
import { is } from '@/utils/codes'
import { periodText } from '../commonFields'
import { followFiling, sealFields } from '../sealFields'
import { isChange, isFiled, isSealed } from '../terms'
import { materialLines, partyLines, planRow } from './rows'
import { headLabels, showsPayee, showsProject, showsTask, type SrmPayContractRecord } from './srmContract'

function headSection(bill: SrmPayContractRecord) {
  const f = fields(bill)
  // The title goes to the section, the other labels to the head. Any lx but 1 gets the wording of
  // a change, while the three rows for changes need lx 2.
  const { title, ...labels } = headLabels(bill)
  return section(title, [
    head(bill, labels),
    f.pick('applyTeam', '申请团队', teamsPopup),
    isChange(bill) && f.shown(bill.finalNo ? 'finalNo' : 'caId', '合同档案编号'),
    isChange(bill) && f.shown('bglx', '变更类型'),
    isChange(bill) && f.text('contractChangeReason', '变更原因', { starred: true, placeholder: '请选择变更原因' }),
  ])
}

/**
 * The linked document follows provisionType: 1 picks a calibration, 2 a purchase application, 3
 * shows the invitation, and other values give no such row. For 2 the field is purchasePoolId if
 * that is filled, otherwise purchaseApplyId. With a cost team set, feeType 1 shows project, task
 * and payee, 2 project and payee, 3 project and task. The sealing fields are spread in because
 * how() returns a list, which is empty unless sfyz is 1. Picking an answer to 是否存档 runs
 * followFiling, so a count that is no longer shown doesn't stay in the bill.
 */
function basicSection(bill: SrmPayContractRecord) {
  const f = fields(bill)
  return section('基本信息', [
    f.text('htmc', '合同名称'),
    f.dict('contractType', '合同类型', 'srm_contract_type'),
    f.dict('feeType', '费用类型', 'srm_fee_type'),
    f.dict('provisionType', '合同来源', 'contract_resource'),
    is(bill.provisionType, 1) && f.pick('calibrationId', '关联单据', calibrations),
    is(bill.provisionType, 2) &&
      f.pick(bill.purchasePoolId ? 'purchasePoolId' : 'purchaseApplyId', '关联单据', purchaseApplications),
    is(bill.provisionType, 3) && f.shown('invitationId', '关联单据'),
    f.computed('合同起止日期', periodText(bill)),
    f.date('qdrq', '签订日期', { starred: true }),
    f.pick('jytd', '费用所属团队', teamsPopup),
    f.shown('qddw', '付款签订单位'),
    showsProject(bill) && f.shown('xmmc', '项目名称'),
    showsTask(bill) && f.shown('taskId', '任务档案编号'),
    showsPayee(bill) && f.shown(bill.payee ? 'payee' : 'collectSignUnit', '收款签订单位'),
    f.radio('sfyz', '是否用印', 'yn'),
    ...sealFields(bill).how(),
    f.radio('sfcd', '是否存档', 'yn', { required: true, onPick: () => followFiling(bill) }),
    isFiled(bill) && f.number('cdfs', '合同存档份数', { required: true, digit: 0, min: 0 }),
  ])
}

/**
 * The caller works out isCrossEntity; the reason is asked for only when it is true. masterCopy
 * needs sfyz 0 and signFile sfyz 1, so an unanswered bill shows neither. planRow gets the total
 * and the whole plan because an amount may depend on the other payments: of 1000.00 with 666.66 in
 * other rows, a ratio of 33.33 gives the remaining 333.34, not 333.30.
 */
export function nodeSections(bill: SrmPayContractRecord, { isCrossEntity }: { isCrossEntity: boolean }) {
  const f = fields(bill)
  return [
    headSection(bill),
    basicSection(bill),
    section('甲方/委托方信息', [rowList(bill, 'trusteeList', { name: '委托方', lines: partyLines('gsdaId') })]),
    section('乙方/受托人信息', [rowList(bill, 'entrustList', { name: '受托人', lines: partyLines('khdaId') })]),
    section('物料明细', [rowList(bill, 'purchaseContractSupplies', { name: '物料', lines: materialLines })]),
    section('财务信息', [
      f.shown('bchte', '含税总价(元)'),
      f.shown('taxation', '税费(元)'),
      f.shown('untaxedAmount', '不含税总价(元)'),
    ]),
    section('付款计划', [
      rowList(bill, 'purchaseContractPayments', planRow(bill.bchte, bill.purchaseContractPayments)),
    ]),
    section('其他信息', [isCrossEntity && f.area('companyDiffInstruction', '跨主体原因说明'), f.area('bz', '备注')]),
    section('附件上传', [
      is(bill.sfyz, 0) && f.files('masterCopy', '合同原件'),
      f.files('contractOrgFile', '合同原件扫描件(仅合同管理员上传！)', {
        required: '请上传合同原件或扫描件!',
        ...WORD_OR_PDF,
      }),
      isSealed(bill) && f.files('signFile', `用印文件${SIGN_FILE_HINT}`),
      f.files('xgfj', '相关附件'),
    ]),
  ]
}
