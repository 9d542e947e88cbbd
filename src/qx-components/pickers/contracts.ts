import { erpOmcContractManagerFinalId, erpOmcContractManagerFinalIds, erpOmcContractManagerFinalList } from '@/api'
import type { PageResult } from '@/api/request'
import { byId, like, onlyWith, picker, whenSet, type Entries, type Line } from '../pickerEngine/definition'

/** A contract of the archive. */
export type ArchivedContractRecord = Entries<
  'finalNo' | 'htmc' | 'xmbh' | 'createTime' | 'qdrq',
  | 'htlx'
  | 'xmmc'
  | 'qddw'
  | 'jytd'
  | 'xmcjr'
  | 'proposer'
  | 'proposerDeptId'
  | 'handlerId'
  | 'yjgsnd'
  | 'yzdw'
  | 'changeStatus'
  | 'status'
  | 'contractNodeId'
> & {
  /** What the contract is worth. */
  bchte?: string | number
  realCollectionPaymentMoney?: string | number
}

const read = byId<ArchivedContractRecord>(erpOmcContractManagerFinalId, erpOmcContractManagerFinalIds)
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
  title: (chosen, { showName }) =>
    chosen
      .map(one => (showName ? one.htmc : one.finalNo) ?? '')
      .reverse()
      .join(','),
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
