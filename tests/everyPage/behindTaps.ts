/*
 * Holds two tables that tell how to reach pages which need more than a way named by the gateway.
 * `visitsOf` in everyPage.ts looks them up by page path: `behindTaps` extends a visit to another
 * page by some taps, while `byAddress` opens the page directly with a query. As `from` may itself
 * be a key of `behindTaps`, entries form chains that are followed recursively. A chain has to end
 * at a page with a visit of its own, by a gateway way, a tab or an address, and must not lead back
 * to itself.
 */
import { FULL_PROJECT, RECEIVABLE_CONTRACT } from '#gateway/areas/reports/ids'
import type { Way } from '#gateway/ways'
import type { Query } from '@/platform'

/** A text on the screen, or a field's label or placeholder. */
export type Tap = string | RegExp

/**
 * An entry builds on the first visit to `from` whose `how` starts with `by`. Without `by` the
 * first visit of all is taken, in the order gateway ways, tab, address, taps. The new visit keeps
 * the start page and the steps of that one and puts `taps` after them. `as` replaces the user of
 * the whole visit, earlier steps included; drafts and tasks are looked up in the list of whoever
 * is signed in, so another user may not find them there.
 */
interface Behind {
  /** Any page that can be reached, also one of this table. */
  from: string
  /** Which way to it, where the first won't do. */
  by?: Way['by']
  /** Somebody else than zhoumin, for ways that begin at the menu or a tab. */
  as?: string
  /**
   * Done in order, each once the app has settled. A string has to equal the whole text, so '78000'
   * doesn't hit '78000.00'; a pattern serves where only a part is known, such as the first letters
   * of a bill number. A match inside a dialog goes before one on the page, so a tap that opens a
   * popup can be followed by a tap within it.
   */
  taps: Tap[]
}

/**
 * Entries from here tap a tile themselves, because `visitsOf` drops the menu ways of a page that
 * has an entry in `behindTaps`.
 */
const home = '/pages/home/home'
const mine = '/pages/mine/mine'
const messages = '/pages/message/message'
/**
 * Both a key and a `from`: the pages behind it name no `as` and so inherit the user of the visit
 * that they extend.
 */
const notice = '/pages/message/noticeMessageDetail'
const opinion = '/pages/message/opinionMessageDetail'
const noticeForm = '/pages/docManage/noticeAnnounceList'
/**
 * The middle of the longest chain here: form, receivers, personnel, selected personnel. The last
 * of them takes six taps, two to get here, one more to the personnel and three of its own.
 */
const receivers = '/pages/docManage/selectReceiver'
const supplierList = '/pages/purchase/ErpPurchaseSupplierList'
const supplierForm = '/pages/purchase/ErpPurchaseSupplierForm'
const materialList = '/pages/purchase/ErpMaterialList'
const materialForm = '/pages/purchase/ErpMaterialForm'
const carBoard = '/pages/hr/CarUserInfoList'
/**
 * Not a key of `behindTaps`, so the pages behind it depend on a way that the gateway names for it.
 */
const roomBoard = '/pages/meeting/erpMeetingReservation'
const loanForm = '/pages/finance/ErpFinanceLoanBillForm'
const claimNode = '/pages/synergy/collectMoneyApplicationBillBack'
const purchaseContractForm = '/pages/contract/ErpPurchaseContractForm'
/**
 * Only a prefix, no page: it ends in a slash and is joined with a name. Paths are compared
 * exactly, so the differing case of the first letters, `erp` or `Erp`, has to be kept.
 */
const archive = '/pages/reportFilesList/'
/**
 * Stands in `byAddress` too, which gives the many entries that start here a visit to build on even
 * if the gateway names no way to it.
 */
const overview = `${archive}erpProjectReportListDetail`
const taskArchive = `${archive}ErpTaskFileDetail`
/**
 * Its tap '1' is matched as a whole text, so a 10 or a 21 on the same tab isn't taken for it.
 */
const contractChanges = '/pages/common/ErpProjectContractManagerList'
const collectMoneyList = '/pages/common/ErpFinanceCollectMoneyBillListPenetrateList'
const invoiceList = '/pages/common/ErpFinanceInvoiceBillListPenetrateList'
const reimbursementList = '/pages/common/ErpProjectFinanceReimbursementListPenetrateList'
/**
 * Two lists deep: from the overview '合同信息' and '78000' lead to the reimbursements, then '费用报销明细'
 * and '78000.00' lead here, and a number starting with FK opens the slip behind it.
 */
const slipList = '/pages/common/ErpFinancePaymentBillListPenetrateList'

/** The pages that no tile, draft or task opens. A line here also takes the place of the page's tiles. */
export const behindTaps: Record<string, Behind> = {
  '/pages/addressBook/addressBookDetail': { from: '/pages/addressBook/addressBook', taps: ['请输入姓名/手机号'] },
  '/pages/common/ErpAssociatedReceiptList': { from: taskArchive, taps: ['查看关联收款单'] },
  [collectMoneyList]: { from: overview, taps: ['合同信息', '300000'] },
  [contractChanges]: { from: overview, taps: ['合同信息', '1'] },
  [invoiceList]: { from: overview, taps: ['合同信息', '450000'] },
  [reimbursementList]: { from: overview, taps: ['合同信息', '78000'] },
  [slipList]: { from: reimbursementList, taps: ['费用报销明细', '78000.00'] },
  '/pages/common/ErpOmcProjectNameCheckList': { from: '/pages/synergy/ErpOmcProjectApplyFormBack', taps: ['校重检验'] },
  '/pages/common/selectContractManager': {
    from: '/pages/contract/ErpOmcContractBorrowManagerForm',
    by: 'draft',
    taps: [/合同名称/],
  },
  '/pages/common/selectCustomer': {
    from: '/pages/finance/ErpFinanceCollectMoneyApplicationBillForm',
    taps: [/汇款单位名称/],
  },
  '/pages/common/selectEntryPerson': { from: '/pages/hr/ErpHrInductionBill', taps: [/入职人员/] },
  '/pages/common/selectFinanceDepostBill': { from: claimNode, taps: [/关联保证金申请单/] },
  '/pages/common/selectOmcProjectTender': { from: '/pages/project/ErpOmcTenderFileForm', taps: [/关联投标档案/] },
  '/pages/common/selectPerson': { from: '/pages/project/ErpOmcPrepareProjectForm', taps: [/项目承接人/] },
  '/pages/common/selectPlatformAccount': { from: '/pages/project/ErpOmcPlatformAccountChangeForm', taps: [/平台编号/] },
  '/pages/common/selectProcessTemplate': {
    from: '/pages/synergy/ErpResearchTaskDistributionFormBack',
    taps: [/进度模板/],
  },
  '/pages/common/selectProject': { from: '/pages/project/ErpOmcTenderForm', taps: [/项目名称/] },
  '/pages/common/selectProjectDistribution': { from: '/pages/project/ErpProductionCloseForm', taps: [/项目名称/] },
  '/pages/common/selectSeal': {
    from: '/pages/seal/ErpSealCertificationUseRecordList',
    by: 'draft',
    taps: [/选择印章/],
  },
  '/pages/common/selectSupplier/selectSupplierInput': { from: purchaseContractForm, taps: [/供应商名称/] },
  '/pages/common/selectTraniningChangeList': { from: home, taps: ['培训申请变更', /选择培训档案/] },
  '/pages/common/selectCompany': { from: '/pages/finance/ErpWithdrawMoneyForm', taps: [/申请公司/] },
  '/pages/common/selectTeam': { from: loanForm, taps: [/团队/] },
  '/pages/docManage/selectContactGroup': { from: noticeForm, taps: ['我未选择', '公用小组'] },
  '/pages/docManage/selectPersonnel': { from: receivers, taps: ['财务中心'] },
  [receivers]: { from: noticeForm, taps: ['我未选择', '公司架构'] },
  '/pages/docManage/selectedPersonnel': { from: '/pages/docManage/selectPersonnel', taps: ['王芳', '确定', '已选'] },
  '/pages/hr/CarUserInfoForm': { from: carBoard, taps: [/^预约$/] },
  [carBoard]: { from: home, taps: ['车辆使用申请'] },
  '/pages/login/forgetPassword': { from: mine, taps: ['修改密码'] },
  '/pages/login/login': { from: mine, taps: ['退出登录', '确定'] },
  '/pages/meeting/erpMeetingReservationForm': { from: roomBoard, taps: ['立即预约'] },
  '/pages/meeting/erpMeetingReservationList': { from: roomBoard, taps: ['预约情况'] },
  '/pages/message/detail': { from: messages, taps: [/放假安排/] },
  '/pages/message/feedbackOpinionList': { from: opinion, taps: ['征集意见'] },
  '/pages/message/noticeIssueForm': { from: notice, taps: ['去签发'] },
  [notice]: { from: messages, as: 'hezhiyuan', taps: ['通知公告', /安全生产月/] },
  '/pages/message/opinionFeedbackForm': { from: messages, taps: ['意见征集', /弹性工作制/, '去反馈'] },
  '/pages/message/opinionIssueForm': { from: opinion, taps: ['去签发'] },
  [opinion]: { from: messages, as: 'hezhiyuan', taps: ['意见征集', '签发'] },
  '/pages/message/seeIssuingnoticesList': { from: notice, taps: ['签发意见'] },
  '/pages/message/seeIssuingOpinionsList': { from: opinion, taps: ['签发意见'] },
  '/pages/mine/aboutUs': { from: mine, taps: ['关于我们'] },
  '/pages/mine/privacyPolicy': { from: mine, taps: ['隐私政策'] },
  '/pages/mine/userAgreement': { from: mine, taps: ['用户服务协议'] },
  '/pages/previewFile/previewFile': { from: notice, taps: [/\.pdf$/] },
  [materialForm]: { from: materialList, taps: ['新增'] },
  [supplierForm]: { from: supplierList, taps: ['新增'] },
  '/pages/purchase/components/CompanyDataForm': { from: supplierForm, taps: ['编辑企业资质材料'] },
  '/pages/purchase/components/ContactsForm': { from: supplierForm, taps: ['编辑联系人信息'] },
  '/pages/purchase/components/ContactUnitForm': { from: supplierForm, taps: ['编辑往来单位信息'] },
  '/pages/purchase/components/ErpMaterialBaseForm': { from: materialForm, taps: ['编辑基础信息'] },
  '/pages/purchase/components/unSupplierForm': { from: purchaseContractForm, taps: ['+'] },
  [`${archive}ErpAchievementsExtractionForm`]: { from: overview, taps: [/^JXTQ/] },
  [`${archive}ErpFinanceCollectMoneyApplicationBillForm`]: { from: collectMoneyList, taps: [/^SK\w+$/] },
  [`${archive}ErpFinanceInvoiceApplicationBillForm`]: { from: invoiceList, taps: [/^KP\w+$/] },
  [`${archive}ErpFinancePaymentSlipForm`]: { from: slipList, taps: [/^FK\w+$/] },
  [`${archive}erpFinanceReimbursementBillForm`]: { from: overview, taps: [/^FY/] },
  [`${archive}erpFinanceTravelReimbursementBillForm`]: { from: overview, taps: [/^CL/] },
  [`${archive}ErpOmcTaskDistributionForm`]: { from: taskArchive, taps: [/^RWFP/] },
  [`${archive}ErpProjectContractManagerFinalForm`]: { from: overview, taps: ['合同信息', /技术服务合同/] },
  [`${archive}ErpProjectContractManagerForm`]: { from: contractChanges, taps: [/技术服务合同/] },
  [`${archive}erpProjectFilelistDetail`]: { from: `${archive}erpProjectReportList`, taps: ['档案编号'] },
  [`${archive}erpProjectProgressPaymentApplicationBillForm`]: { from: overview, taps: [/^JDK/] },
  [taskArchive]: { from: overview, taps: ['项目信息', 'XM20240101-1'] },
  '/pages/synergy/ErpMaterialListDetail': { from: materialList, taps: ['物料编码'] },
  '/pages/synergy/ErpPurchaseSupplierListDetail': { from: supplierList, taps: ['企业信用代码'] },
  '/pages/synergy/approval': { from: '/pages/synergy/loanBill', by: 'to-do', taps: ['审批'] },
  '/pages/taskTimeSubmit/submitLastWeekTaskTime': { from: home, as: 'zhaolei', taps: ['确定'] },
  '/pages/taskTimeSubmit/submitThisWeekTaskTime': { from: home, taps: ['工时填报'] },
}

/** Pages that only the server or the scanner names, and the overview of the project whose samples fill all its tabs. */
export const byAddress: Record<string, Query> = {
  '/pages/ceshi/ceshi': {},
  '/pages/common/ErpProjectFinancePaymentListPenetrateList': { contractId: RECEIVABLE_CONTRACT },
  // Its opener, the row of a claim, is in no sample at that node.
  '/pages/common/selectCheckoutList': { contractId: RECEIVABLE_CONTRACT },
  '/pages/finance/ErpFinanceScanForm': { model: '{"billNo":"FK0001","billType":"3","paymentAmount":650}' },
  '/pages/mine/personalInformation': {},
  '/pages/synergy/ErpGoodsMaintenance': {},
  [overview]: { id: FULL_PROJECT },
  '/pages/synergy/commonWord': {},
  '/pages/synergy/employeeEvaluationForm': {},
  '/pages/synergy/pickMaterialList': { provisionSmall: '1626793001000000007' }, // 采样器材
  '/pages/webview/webview': { url: 'about:blank' },
}
