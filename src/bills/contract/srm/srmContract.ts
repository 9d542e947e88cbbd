import {
  erpOmcContractManagerEntrustListAll,
  erpOmcContractManagerPlanListAll,
  erpOmcContractManagerTrusteeListAll,
  erpOmcContractTermAllList,
  queryByIdPurchaseContractSuppliesAllList,
  srmOmcContractManagerProjectAllList,
} from '@/api'
import { billKind } from '@/frames/bill'
import { is, type Code } from '@/utils/codes'
import type { Amount } from '@/utils/money'
import { contractBill, type Contract } from '../contract'

type Text = string | null

export interface SrmPayContractMaterialRow {
  categorizeCodeId?: Text
  materialBillId?: Text
  materialName?: Text
  specification?: Text
  unit?: Code | null
  amount?: Amount
  unitPrice?: Amount
  totalPrices?: Amount
  invoiceType?: Code | null
  taxRate?: Amount
  remark?: Text
}

export interface SrmPayContractPlanRow {
  id?: string | number
  contractPayment?: Code | null
  /** Its share of the total, in percent. */
  ratioPayment?: Amount
  /** Its amount twice: editors have the first, cards and approvers the second. */
  paymentAmount?: Amount
  je?: Amount
  /** What has been paid of it. */
  collectMoney?: Amount
  payMode?: Code | null
  ticketPaymentSequence?: Code | null
  paymentTerms?: Text
  remark?: Text
  /** Its name and terms as the phone's forms have them: as text. */
  kxmc?: Text
  kxjdsm?: Text
}

/** A pay contract as the supplier-relationship service keeps it, under the id of its bill. */
export interface SrmPayContractRecord extends Contract {
  contractType?: Code | null
  /** The purchase application. */
  purchasePoolId?: Text
  payee?: Text
  taxation?: Amount
  untaxedAmount?: Amount
  purchaseContractSupplies: SrmPayContractMaterialRow[]
  purchaseContractPayments: SrmPayContractPlanRow[]
  /** No page shows these two; they go back as they came. */
  projectList: object[]
  contractTerms: object[]
}

const all = { pageSize: -1, pageNo: 1 }

const shownRows = {
  purchaseContractSupplies: (billId: string) => queryByIdPurchaseContractSuppliesAllList({ ...all, billId }),
  purchaseContractPayments: (mainId: string) => erpOmcContractManagerPlanListAll({ ...all, mainId }),
}

/** As approvers read it. */
export const srmContract = billKind<SrmPayContractRecord>({
  url: '/api/erp/srm/omc/contract/manager',
  head: { number: 'htbh', applicant: 'proposer', department: 'proposerDeptId', time: 'createTime' },
  lists: {
    entrustList: mainId => erpOmcContractManagerEntrustListAll({ ...all, mainId }),
    trusteeList: mainId => erpOmcContractManagerTrusteeListAll({ ...all, mainId }),
    ...shownRows,
  },
})

/** With all that a save sends back. */
export const wholeSrmContract = billKind<SrmPayContractRecord>({
  ...srmContract,
  lists: {
    entrustList: contractBill.lists.entrustList,
    trusteeList: contractBill.lists.trusteeList,
    ...shownRows,
    projectList: mainId => srmOmcContractManagerProjectAllList({ ...all, mainId }),
    contractTerms: mainId => erpOmcContractTermAllList({ ...all, mainId }),
  },
})

export const headLabels = (bill: Contract) =>
  is(bill.lx, 1)
    ? { title: '申请信息', applicant: '申请人', time: '申请时间' }
    : { title: '变更申请信息', applicant: '变更申请人', time: '变更时间' }

export const showsProject = (bill: Contract) => !!bill.jytd && !!bill.feeType
export const showsTask = (bill: Contract) => showsProject(bill) && is(bill.feeType, 1, 3)
export const showsPayee = (bill: Contract) => is(bill.feeType, 1, 2)
