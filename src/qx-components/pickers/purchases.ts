/*
 * Defines the pickers for purchasing: calibration opinions and results, materials to buy, tender
 * applications, purchase applications, contracts and their instalments. Each turns its filters and
 * the keyword into one request for a page and names the fields to display. Where a parameter
 * stands matters: inside `whenSet` it is dropped when empty, outside it is sent regardless, and a
 * later spread overrides an earlier one. The fixed `checkStatus` or `bpmStatus` belongs to the
 * picker and can't be set by a form.
 */
import {
  erpFinanceRepaymentSlipApi,
  erpPurchaseApplyFormAllList,
  erpPurchaseApplyFormQueryById,
  erpPurchaseApplyInvitationAllList,
  erpPurchaseApplyInvitationQueryById,
  erpPurchaseCalibrationList,
  erpPurchaseCalibrationOpinionListOnlyForPop,
  erpPurchaseCalibrationQueryById,
  erpPurchaseContractApi,
  erpPurchaseContractList,
  erpPurchaseContractPaymentQueryById,
  erpPurchaseContractPaymentQueryByIds,
  erpPurchaseContractQueryById,
  queryByIdPurchaseCalibrationOpinion,
} from '@/api'
import type { PageResult } from '@/api/request'
import type { Code } from '@/utils/codes'
import type { Amount } from '@/utils/money'
import { byId, like, picker, whenSet, type Entries, type PickerDef } from '../pickerEngine/definition'

/**
 * Spread into the pickers that are searched and titled by bill number. `purchaseContracts` has the
 * same title but no search, so it sets the title itself.
 */
const byNumber = { search: '请输入单据编号', title: 'purchaseBill' } as const

/** Several suppliers' offers compared. */
export type CalibrationOpinion = Entries<{
  purchaseBill: string
  invitationId: string
  employeeId: string
  departId: string
  teamId: string
  createTime: string
}>

/** `qSelectPurchaseCalibratiOnopinionInputPopup` */
export const calibrationOpinions = picker({
  ...byNumber,
  query: { teamId: '', invitationId: '' },
  // `purchaseBill` stands outside `whenSet`, so it is sent even when nothing is typed, while an
  // empty `teamId` or `invitationId` is left out.
  list: (filters, keyword, page) =>
    erpPurchaseCalibrationOpinionListOnlyForPop<PageResult<CalibrationOpinion>>({
      ...page,
      purchaseBill: like(keyword),
      ...whenSet(filters),
    }),
  read: byId<CalibrationOpinion>(queryByIdPurchaseCalibrationOpinion),
  lines: [
    ['单据编号', 'purchaseBill'],
    ['申请人', 'employeeId_dictText'],
    ['申请部门', 'departId_dictText'],
    ['申请时间', 'createTime'],
    ['所属团队', 'teamId_dictText'],
  ],
})

/** Who has won a tender purchase. */
export type Calibration = Entries<{
  purchaseBill: string
  bpmStatus: Code
  proposer: string
  employeeId: string
  departId: string
  projectId: string
  teamId: string
  calibrationTime: string
  supplyTime: string
  budget: Amount
}>

/** `qSelectPurchaseCalibrationInputPopup`: a project's. */
export const calibrations = picker({
  ...byNumber,
  query: {
    projectId: '',
    teamId: '',
    demandCompanName: '',
    sysOrgCode: '',
    billStatus: '',
    /** "yes" lists those of all projects when none is given. */
    allowExistAll: 'no',
  },
  // There are three cases. With a project, its filters and `checkStatus` 2 apply. Without one,
  // 'no' replaces the page size by 0, and any other value lists over all projects. `teamId`,
  // `demandCompanName` and `sysOrgCode` count only beside a project: { teamId: 'T1' } alone sends
  // pageSize=0 and no team.
  list({ projectId, teamId, demandCompanName, sysOrgCode, billStatus, allowExistAll }, keyword, page) {
    // Built in every case but used only when `projectId` is set, which is why `projectId` needs no
    // `whenSet` here.
    const ofProject = { ...whenSet({ teamId, demandCompanName, sysOrgCode }), checkStatus: 2, projectId }
    // `page` has to come first, or its own `pageSize` would override the 0. `billStatus` and the
    // keyword are sent with or without a project. When `allowExistAll` is 'yes', the spread of
    // `false` adds nothing.
    return erpPurchaseCalibrationList<PageResult<Calibration>>({
      ...page,
      ...(projectId ? ofProject : allowExistAll === 'no' && { pageSize: 0 }),
      ...whenSet({ billStatus, purchaseBill: like(keyword) }),
      bpmStatus: '3',
    })
  },
  read: byId<Calibration>(erpPurchaseCalibrationQueryById),
  lines: [
    ['单据编号', 'purchaseBill'],
    ['申请部门', 'departId_dictText'],
    ['开标时间', 'calibrationTime'],
    ['工期(供货期)', 'supplyTime'],
    ['预算价（元）', 'budget'],
  ],
})

/** Those whose materials a contract may take over. */
export const calibrationsToImport = picker({
  ...byNumber,
  query: { billStatus: '' },
  // Asks the same endpoint as `calibrations` but needs no project and sends no `bpmStatus`, so the
  // lines show that status for the user to see. A `billStatus` of '1,2' goes out as one joined
  // value.
  list: (filters, keyword, page) =>
    erpPurchaseCalibrationList<PageResult<Calibration>>({
      ...page,
      purchaseBill: like(keyword),
      sysOrgCode: '',
      checkStatus: 2,
      ...whenSet(filters),
    }),
  keepsTick: true,
  lines: [
    ['单据编号', 'purchaseBill'],
    ['申请人', 'proposer_dictText'],
    ['申请部门', 'departId_dictText'],
    ['开标时间', 'calibrationTime'],
    ['工期(供货期)', 'supplyTime'],
    ['预算价(元)', 'budget'],
    ['审核状态', 'bpmStatus_dictText'],
  ],
})

/** A material that is still to be bought. */
export type PurchaseChecklistRecord = Entries<{
  provisionBroad: string
  provisionSmall: string
  materialName: string
  materialBillId: string
  brand: string
  specification: string
  amount: Amount
  unit: Code
}>

/**
 * Chosen by month instead of by keyword: what reaches `list` as its second argument is the month,
 * such as '2026-03', and goes out unchanged as `monthDate`. There is no `read`, so this definition
 * gives no way to fetch a record by its id.
 */
export const purchaseChecklists = picker({
  query: {},
  month: '请选择处理日期',
  list: (_filters, monthDate, page) =>
    erpPurchaseContractApi.applyAllList<PageResult<PurchaseChecklistRecord>>({
      ...page,
      monthDate,
      sysOrgCode: '',
      purchaseStatus: 0,
    }),
  title: 'materialName_dictText',
  lines: [
    ['大类名称', 'provisionBroad_dictText'],
    ['小类名称', 'provisionSmall_dictText'],
    ['物料名称', 'materialName_dictText'],
    ['品牌', 'brand'],
    ['规格型号', 'specification'],
    ['数量', 'amount'],
    ['单位', 'unit_dictText'],
  ],
})

/** The application for a purchase by tender. */
export type TenderPurchase = Entries<{
  purchaseBill: string
  proposer: string
  projectId: string
  teamId: string
  provisionBroad: string
  businessSegment: Code
  invitationManner: Code
  expectUseTime: string
  projectBudget: Amount
}>

/**
 * What the two tender pickers have in common. It lacks `query` and `list`, which each adds, so it
 * is checked against a partial definition; `satisfies` does that without widening the types of its
 * own fields.
 */
const tenderPurchase = {
  ...byNumber,
  read: byId<TenderPurchase>(erpPurchaseApplyInvitationQueryById),
  lines: [
    ['单据编号', 'purchaseBill'],
    ['采购类型', 'provisionBroad_dictText'],
    ['招标方式', 'invitationManner_dictText'],
    ['关联项目', 'projectId_dictText'],
    ['申请人', 'proposer_dictText'],
    ['费用所属团队', 'teamId_dictText'],
    ['期望到货时间', 'expectUseTime'],
  ],
} satisfies Partial<PickerDef<TenderPurchase>>

/** `qSelectPurchaseInvitationInputPopup` */
export const tenderPurchases = picker({
  ...tenderPurchase,
  query: { sysOrgCode: '', projectId: '' },
  // `sysOrgCode` is sent even when empty, `projectId` and the typed number only when set.
  // `teamTenderPurchases` does it differently: it sends an empty `purchaseBill` and no
  // `sysOrgCode`.
  list: ({ sysOrgCode, projectId }, keyword, page) =>
    erpPurchaseApplyInvitationAllList<PageResult<TenderPurchase>>({
      ...page,
      sysOrgCode,
      checkStatus: 2,
      ...whenSet({ projectId, purchaseBill: like(keyword) }),
    }),
})

/** `qSelectPurchasingRequisitionInputPopup`: a team's. */
export const teamTenderPurchases = picker({
  ...tenderPurchase,
  query: { teamId: '' },
  list: (filters, keyword, page) =>
    erpPurchaseApplyInvitationAllList<PageResult<TenderPurchase>>({
      ...page,
      purchaseBill: like(keyword),
      checkStatus: 2,
      ...whenSet(filters),
    }),
})

/**
 * A purchase application in general; `TenderPurchase` describes the one for a tender, which has
 * its own endpoints.
 */
export type PurchaseApplication = Entries<{
  purchaseBill: string
  proposer: string
  proposerDeptId: string
  teamId: string
  expectUseTime: string
  purchaseReason: string
}>

/** `qSelectPurchaseApplyFormContractInputPopup` */
export const purchaseApplications = picker({
  ...byNumber,
  query: { projectId: '' },
  // Filters on `bpmStatus` '3', where the tender pickers use `checkStatus` 2. The keyword shares
  // `whenSet` with the filters, so an opening without either sends only the page and the status.
  list: (filters, keyword, page) =>
    erpPurchaseApplyFormAllList<PageResult<PurchaseApplication>>({
      ...page,
      bpmStatus: '3',
      ...whenSet({ ...filters, purchaseBill: like(keyword) }),
    }),
  read: byId<PurchaseApplication>(erpPurchaseApplyFormQueryById),
  lines: [
    ['单据编号', 'purchaseBill'],
    ['申请人', 'proposer_dictText'],
    ['申请部门', 'proposerDeptId_dictText'],
    ['费用所属团队', 'teamId_dictText'],
    ['期望到货时间', 'expectUseTime'],
    ['采购事由', 'purchaseReason'],
  ],
})

/** A contract to pay that belongs to no project. */
export type PurchaseContract = Entries<{
  purchaseBill: string
  supplyCompanName: string
  demandCompanName: string
  teamId: string
  contractStatus: Code
  signingDate: string
  deliveryTime: string

  invoiceCategory: Code
  taxRate: Amount
  totalAmount: Amount
  practicalPaidAmount: Amount
  deductCountAmount: Amount
}>

/** `qSelectPurchaseContractInputPopup` */
export const purchaseContracts = picker({
  query: { teamId: '', demandCompanName: '', sysOrgCode: '', projectId: '' },
  // The keyword is ignored, and accordingly the picker has no `search` text. Adding one would need
  // a parameter here as well.
  list: (filters, _keyword, page) =>
    erpPurchaseContractList<PageResult<PurchaseContract>>({ ...page, checkStatus: 2, ...whenSet(filters) }),
  read: byId<PurchaseContract>(erpPurchaseContractQueryById),
  title: 'purchaseBill',
  lines: [
    ['合同编号', 'purchaseBill'],
    ['供方公司名称', 'supplyCompanName_dictText'],
    ['需方公司名称', 'demandCompanName_dictText'],
    ['关联团队', 'teamId_dictText'],
    ['签订日期', 'signingDate'],
    ['合同总额（元）', 'totalAmount'],
    ['税率（%）', 'taxRate'],
    ['货期', 'deliveryTime'],
    ['合同状态', 'contractStatus_dictText'],
  ],
})

export type PurchasePayment = Entries<{ contractPayment: Code; ratioPayment: Amount; paymentAmount: Amount }>

/** The instalments of the purchase contract `billId`. */
export const purchasePayments = picker({
  query: { billId: '' },
  // Without a `billId` the parameter is left out and the request names no contract, so callers
  // should give one. `read` gets two endpoints, one for a single id and one for several.
  list: (filters, _keyword, page) =>
    erpFinanceRepaymentSlipApi.purchaseContractPayment<PageResult<PurchasePayment>>({ ...page, ...whenSet(filters) }),
  read: byId<PurchasePayment>(erpPurchaseContractPaymentQueryById, erpPurchaseContractPaymentQueryByIds),
  title: 'contractPayment_dictText',
  lines: [
    ['合同款项', 'contractPayment_dictText'],
    ['付款比例（%）', 'ratioPayment'],
    ['付款金额（元）', 'paymentAmount'],
  ],
})
