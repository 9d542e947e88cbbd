import { erpOmcContractBorrowManagerApi as api } from '@/api'
import { billKind } from '@/frames/bill'
import { getUserInfo } from '@/store'
import type { Code } from '@/utils/codes'
import { now } from '@/utils/dates'

/** A request for the papers of archived contracts. Its title is the server's to make. */
class Borrowing {
  id?: string
  borrowApplyNo = ''
  createTime = now()
  proposer = getUserInfo().empId
  proposerDeptId = getUserInfo().deptId
  proposerDeptText = ''
  payee = getUserInfo().empId
  /** The company that has signed them. */
  applyCompany = ''
  /** Their ids and their names, each joined by ",". */
  contractId = ''
  contractName = ''
  /** Whether they leave the office, and whether they come back then. */
  takeout: Code = '0'
  giveBack: Code = '0'
  borrowDate = ''
  predictReturnDate = ''
  borrowCount: Code = ''
  borrowCause = ''
  remark = ''
  applyUpload = ''
}

export const borrowing = billKind({
  record: Borrowing,
  api,
  head: { number: 'borrowApplyNo' },
  number: () => api.gainBillNo(),
  process: {
    flowCode: 'dev_erp_omc_contract_borrow_manager_001',
    formUrl: 'erp/omc/contractmanager/modules/ErpOmcContractBorrowManagerForm',
    formUrlMobile: '/pages/synergy/erpOmcContractBorrowManagerList',
    beanName: 'erpOmcContractBorrowManagerServiceImpl',
  },
})
