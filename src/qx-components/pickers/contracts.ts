import { erpOmcContractManagerFinalId, erpOmcContractManagerFinalIds, erpOmcContractManagerFinalList } from '@/api'
import type { PageResult } from '@/api/request'
import type { Code } from '@/utils/codes'
import { lastFirst } from '@/utils/keys'
import type { Amount } from '@/utils/money'
import { byIdOrIds, like, onlyWith, picker, whenSet, type Entries, type Line } from '../pickerEngine/definition'

/** A contract of the archive. */
export type ArchivedContractRecord = Entries<{
  /** Its number in the archive. */
  finalNo: string
  /** The number of the bill that made it. */
  htbh: string
  /** Name and type. */
  htmc: string
  htlx: Code
  status: Code
  changeStatus: Code
  proposer: string
  proposerDeptId: string
  applyTeam: string
  handlerId: string
  createTime: string
  /** Signed on. */
  qdrq: string
  /** The service period. */
  fwqx: string
  fwqxEnd: string
  contractNodeId: string

  /** The project's id and number. */
  xmmc: string
  xmbh: string
  /** Who has undertaken the project. */
  xmcjr: string
  /** The year it counts for. */
  yjgsnd: Code
  /** The business team. */
  jytd: string
  businessCompanyId: string
  mainProductionTeam: string
  productMinister: string
  taskId: string

  /** The company that signs. */
  qddw: string
  collectSignUnit: string
  companyDiffInstruction: string
  /** The owner, its contact and their telephone. */
  yzdw: string
  lxr: string
  lxfs: string
  ownerRole: Code
  enterpriseType: Code
  /** First and second party. */
  jf: string
  yf: string
  involveMultiple: Code

  /** What it is worth, and that in capitals. */
  bchte: Amount
  bchtedx: string
  actualContractAmount: Amount
  actualContractAmountDx: string
  realCollectionPaymentMoney: Amount
  businessPerformance: Amount
  pricingMode: Code
  feeType: Code
  confirmIncomeMethod: Code
  distributionMethod: Code
  sfbgkxx: Code

  /** Whether it hangs on a receivable contract; that one's name, amount and capitals. */
  glskht: Code
  skhtmc: string
  skhte: Amount
  skhtedx: string
  isFrameContract: Code
  frameContractId: string
  isCategoryType: Code
  provisionType: Code
  calibrationId: string
  purchaseApplyId: string
  invitationId: string

  /** Whether it is sealed, with which seals, in how many copies. */
  sfyz: Code
  yzlx: string
  yyfs: Amount
  signSealWay: string
  noFormalContract: Code
  /** Whether it is filed, in how many copies. */
  sfcd: Code
  cdfs: Amount
  contractFileType: Code

  /** Related files. */
  xgfj: string
  signFile: string
  masterCopy: string
  contractOrgFile: string
  settlementStatement: string
  /** The kind of its last change, and when that ends it. */
  bglx: Code
  stopTime: string
  contractChangeReason: string
  /** Remarks. */
  bz: string
  /** Where it is mailed to. */
  yjxx: string
}>

const read = byIdOrIds<ArchivedContractRecord>(erpOmcContractManagerFinalId, erpOmcContractManagerFinalIds)
const search = '请输入合同名称'

const head: Line<ArchivedContractRecord>[] = [
  ['合同编号', 'finalNo'],
  ['合同名称', 'htmc'],
]
const ofProject: Line<ArchivedContractRecord>[] = [
  ...head,
  ['项目名称', 'xmmc_dictText'],
  ['项目编号', 'xmbh'],
  ['签订单位', 'qddw_dictText'],
  ['经营团队', 'jytd_dictText'],
  ['项目承接人', 'xmcjr_dictText'],
  ['经办部门', 'proposerDeptId_dictText'],
  ['经办人', 'handlerId_dictText'],
  ['创建日期', 'createTime'],
]
const ofOtherKinds: Line<ArchivedContractRecord>[] = [
  ...head,
  ['业绩归属年度', 'yjgsnd_dictText'],
  ['签订日期', 'qdrq'],
  ['本次合同额(元)', 'bchte'],
  ['签订单位', 'qddw_dictText'],
  ['业主单位', 'yzdw_dictText'],
  ['经营团队', 'jytd_dictText'],
  ['申请人', 'proposer_dictText'],
  ['申请部门', 'proposerDeptId_dictText'],
  ['变更状态', 'changeStatus_dictText'],
  ['合同档案状态', 'status_dictText'],
]

/** `qSelectContractManagerInput`: a project's contracts, or with `allList` all. */
export const contracts = picker({
  page: '/pages/common/selectContractManager',
  query: {
    projectId: '',
    allList: false,
    status: '2,3',
    htlx: '',
    signUnit: '',
    jytd: '',
    changeStatus: '',
    /** Anything but "contract" shows what matters for framework contracts. */
    contractType: 'contract',
    /** The page's title. */
    navigationBarTitle: '',
    /** Shows names instead of numbers. */
    showName: '',
  },
  mayOpen: ({ allList, projectId }) => onlyWith(allList || projectId, '请先选择项目'),
  list: ({ projectId: xmmc, status, htlx, signUnit: qddw, jytd, changeStatus }, keyword, page) =>
    erpOmcContractManagerFinalList<PageResult<ArchivedContractRecord>>({
      ...page,
      status,
      ...whenSet({ htlx, xmmc, jytd, qddw, changeStatus, htmc: like(keyword) }),
    }),
  read,
  search,
  needsRows: true,
  title: (chosen, { showName }) => lastFirst(chosen.map(one => (showName ? one.htmc : one.finalNo))),
  lines: ({ contractType }) => (contractType === 'contract' ? ofProject : ofOtherKinds),
})

/** `qSelectContractManagerInputPopup` */
export const contractsPopup = picker({
  query: {
    htlx: '',
    status: '2,3',
    projectId: '',
    isCategoryType: undefined as string | number | undefined,
    jytd: '',
    signUnit: '',
  },
  list: ({ htlx, status, projectId: xmmc, isCategoryType, jytd, signUnit: qddw }, keyword, page) =>
    erpOmcContractManagerFinalList<PageResult<ArchivedContractRecord>>({
      ...page,
      sysOrgCode: '',
      field:
        'id,,,finalNo,htmc,xmmc_dictText,xmbh,qddw_dictText,jytd_dictText,xmcjr_dictText,handlerDeptId_dictText,handlerId_dictText,createTime',
      isCategoryType,
      ...whenSet({ htlx, status, xmmc, jytd, qddw, htmc: like(keyword) }),
    }),
  read,
  search,
  title: 'htmc',
  lines: ofProject,
})
