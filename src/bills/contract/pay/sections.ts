/*
 * Builds the form for both an application and a change of a pay contract. A choice travels in two
 * steps: `brings` reads what belongs to the chosen entry, then `onPick` writes it into the bill.
 * The fields build on each other: the fee type limits the projects, the project opens the teams,
 * and the team limits the tasks. A change starts from an archived contract instead, which supplies
 * the project, so that field is read-only there.
 */
import { erpOmcProjectTaskFinalQueryAllPageList } from '@/api'
import { SIGN_FILE_HINT } from '@/bills/shared/seal'
import { assign, fields, section } from '@/fields'
import { head, rowList } from '@/frames/form'
import { companies, contracts, projects, taskFiles, teams } from '@/qx-components/pickers'
import { amountFields, servicePeriod } from '../commonFields'
import type { Contract } from '../contract'
import { CLIENT, CONTRACTOR } from '../lines'
import { otherSideRow, ownSideRow } from '../partyRows'
import { paymentRow } from '../paymentRow'
import { scanHint, sealFields } from '../sealFields'
import { readArchived } from '../takeOver'
import { isChange, isFiled, mayChangePlan } from '../terms'
import {
  followFeeType,
  projectCategory,
  readForProject,
  takeProjectBack,
  takePayContract,
  takeProject,
} from './choices'
import { hasTask, isResearch } from './feeTypes'
import { decidesPayer, noReason } from './payingCompany'
import { projectFields, purchaseFields } from './projectFields'

/**
 * The fields that say what the contract is about. In a change, the contract number comes before
 * those that it fills in.
 */
function subjectFields(bill: Contract) {
  const f = fields(bill)
  const changes = isChange(bill)
  // Read while the fields are built, because by the time `onPick` runs the bill already holds the
  // new choice. `followFeeType` compares the two fee types, and `takeProject` needs to know
  // whether there was a project before.
  const { feeType, xmmc: former } = bill
  return [
    f.pick('applyTeam', '申请人所属团队', teams, {
      required: true,
      query: { isApi: 'expenseReimbursement', tdlx: 3, proposerDeptId: bill.proposerDeptId },
    }),
    changes &&
      f.pick('caId', '合同编号', contracts, {
        required: true,
        again: !bill.xmmc,
        query: { allList: true, htlx: '2', status: '2,3', changeStatus: 'unchanged' },
        brings: readArchived,
        // Another contract is taken over as a whole. Picking the same one again only restores its
        // project, so a name or an amount edited since then is kept.
        onPick: (_picked, archived, isOther) => (isOther ? takePayContract : takeProjectBack)(bill, archived),
      }),
    f.text('htmc', '合同名称', { required: true }),
    f.dict('feeType', '费用类型', 'fee_type', { required: true, onPick: () => followFeeType(bill, feeType) }),
    changes && f.dict('bglx', '变更类型', 'pay_contract_change_type', { required: true }),
    f.pick('xmmc', '项目名称', projects, {
      required: true,
      readonly: changes,
      query: {
        projectStatus: '2',
        currentProjectStatus: '!2',
        projectCategory: projectCategory(feeType),
      },
      // The bond may have been refused.
      again: !bill.bail,
      brings: readForProject,
      // `former` is the project from before this choice. If it was empty, a paying company chosen
      // earlier survives.
      onPick: (project, brought, isOther) => takeProject(bill, project, brought, { isOther, former }),
    }),
  ]
}

/**
 * Team and task both bring the paying company with them through `decidesPayer`. A company picked
 * by hand only clears the reason that was given for the previous one.
 */
function payerFields(bill: Contract) {
  const f = fields(bill)
  // In an application the task is required and opens with the project. In a change it is optional
  // and opens with the contract.
  const changes = isChange(bill)
  const projectId = bill.xmmc ?? ''
  // Serves as the value of `locked`: without a project the condition gives this text, otherwise
  // `false`.
  const projectFirst = '请先选择项目'
  return [
    f.pick('jytd', '费用所属团队', teams, {
      required: true,
      locked: !projectId && projectFirst,
      query: { isApi: 'paymentContract', tdlx: 3, projectId, proposerDeptId: bill.proposerDeptId },
      ...decidesPayer(bill, 'jytd'),
    }),
    f.pick('qddw', '付款签订单位', companies, { required: true, onPick: () => assign(bill, noReason) }),
    hasTask(bill) &&
      f.pick('taskId', '任务编号', taskFiles, {
        required: !changes,
        starred: true,
        // The way back when the paying company couldn't be read.
        again: !changes && !bill.qddw,
        placeholder: projectId ? undefined : projectFirst,
        locked: !(changes ? bill.caId : projectId) && projectFirst,
        query: {
          api: erpOmcProjectTaskFinalQueryAllPageList,
          projectId,
          label: 'billNo',
          searchName: 'billNo',
          searchPlaceholder: '请输入任务编号',
          customParams: { changeStatus: 'unchanged', distributionType: 'producting', productTeam: bill.jytd },
        },
        ...decidesPayer(bill, 'taskId'),
      }),
  ]
}

function basicSection(bill: Contract) {
  const f = fields(bill)
  const seal = sealFields(bill)
  // The date, the filing and the number of copies are only shown here; they are edited at the
  // administrator's node. The bond is read-only because it comes with the project.
  const readonly = true
  return section('基本信息', [
    head(bill, { order: ['number', 'applicant', 'time', 'department'] }),
    ...subjectFields(bill),
    ...purchaseFields(bill),
    ...projectFields(bill),
    f.date('qdrq', '签订日期', { readonly }),
    !isResearch(bill) && f.money('bail', '履约保证金（元）', { readonly, required: '请输入履约保证金!' }),
    ...payerFields(bill),
    seal.whether(),
    ...seal.how(),
    f.dict('sfcd', '是否存档', 'yn', { readonly }),
    isFiled(bill) && f.number('cdfs', '合同存档份数', { readonly, digit: 0 }),
    seal.masterCopy(),
    ...amountFields(bill, '本次合同额'),
    ...servicePeriod(bill, { required: false, tooEarly: '服务期限结束时间必须大于开始时间！' }),
  ])
}

/**
 * The titles of the parties are fixed, unlike at the administrator's node: these bills begin with
 * `htlx` 2, where `entrustList` holds the contractor.
 */
export function paySections(bill: Contract, { isCrossEntity }: { isCrossEntity: boolean }) {
  const f = fields(bill)
  // Adding and editing payments are allowed or barred together; removing is off in either case.
  const isOpen = mayChangePlan(bill)
  return [
    basicSection(bill),
    section(CONTRACTOR, [
      rowList(bill, 'entrustList', otherSideRow(bill, { name: '受托方', flag: 'isSk', isSupplier: true })),
    ]),
    section(CLIENT, [rowList(bill, 'trusteeList', ownSideRow(bill, { name: '委托方', flag: 'isFk' }))]),
    section('收付款计划', [
      isChange(bill) && f.radio('sfbgkxxx', '是否变更款项信息', 'yn'),
      rowList(bill, 'planList', { ...paymentRow(bill), can: { add: isOpen, edit: isOpen, remove: false } }),
    ]),
    section('', [
      isCrossEntity && f.area('companyDiffInstruction', '跨主体原因说明', { required: true }),
      f.area('bz', '备注'),
      f.area('yjxx', '邮寄信息'),
    ]),
    section('用印文件', [sealFields(bill).signFile()], SIGN_FILE_HINT),
    section('合同原件扫描件', [f.files('contractOrgFile', '附件', { readonly: true })], scanHint),
    section('相关附件', [f.files('xgfj')]),
  ]
}
