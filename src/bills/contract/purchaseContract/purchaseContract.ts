import {
  erpPurchaseContractApi,
  queryByIdPurchaseContractPayAllList,
  queryByIdPurchaseContractSuppliesAllList,
} from '@/api'
import { assign } from '@/fields'
import { Bill, billKind } from '@/frames/bill'
import { clientRowId } from '@/frames/form'
import { is, type Code } from '@/utils/codes'
import { sum, type Amount } from '@/utils/money'
import { ALL_ROWS } from '@/utils/paging'
import { keepFile } from '../filesAside'
import { taxIn } from './figures'

export class PurchaseContractPaymentRow {
  id: string | number = clientRowId()
  contractPayment: Code = ''
  /** Percent of the contract. It and the amount don't depend on each other. */
  ratioPayment: Amount = ''
  paymentAmount: Amount = ''
  remark = ''
}

export class PurchaseContractSupplyRow {
  id: string | number = clientRowId()
  provisionBroad = ''
  provisionSmall = ''
  /** The material's id, and its code. */
  materialName: string | null = ''
  materialBillId: string | null = ''
  brand: string | null = ''
  specification: string | null = ''
  unit: Code | null = ''
  /** The quantity. */
  amount: Amount = ''
  unitPrice: Amount = ''
  remark = ''
  /** Ticked for "批量删除". */
  checked?: boolean
}

/** A contract under which the company pays a supplier for what belongs to no project. Amounts are yuan. */
export class PurchaseContractRecord extends Bill {
  purchaseBill = ''
  proposer = ''
  proposerDeptId = ''
  proposerDeptText = ''
  applyTeam = ''
  /** The team that bears the cost. */
  teamId = ''
  contractName?: string
  procurementType: Code = ''
  associationBillId?: string
  signingDate?: string
  isFixedTime?: Code
  expireTime?: string
  /** The sum of the payments when they were last changed. */
  totalAmount?: Amount
  invoiceCategory?: Code
  /** Percent. */
  taxRate?: Amount
  /** As it was stored: see `taxIn`. */
  expensesTaxation: Amount = '0.00'
  isEngineering?: Code

  isUseSeal?: Code
  signSealWay = ''
  /** The supplier seals electronically, too. */
  isSignSeal?: Code
  supplyPsnName = ''
  supplyPsnMobile = ''
  psnName = ''
  psnMobile = ''
  sealType?: string
  useSealNumber?: Amount
  signFile: string | null = null
  /** The scan of the signed contract. */
  contractOrgFile?: string
  purchaseFile: string | null = null

  /** The supplier's id. */
  supplyCompanName?: string
  supplyCompanyAddress?: string
  supplyEntrustedAgent?: string
  supplyPhoneNumber?: string
  supplyBankName?: string
  supplyBankAccountNo?: string
  supplyRegistrationNumber?: string

  /** The id of our own company. */
  demandCompanName?: string
  demandCompanyAddress?: string
  demandRegistrationNumber?: string
  demandBankName?: string
  demandBankAccountNo?: string

  remark?: string
  purchaseContractPayments: PurchaseContractPaymentRow[] = []
  purchaseContractSupplies: PurchaseContractSupplyRow[] = []

  // No page of the phone offers these.
  deliveryTimeUnit: Code | null = '3'
  htlx = 2
  bchte = ''
  masterCopy = null
  sfyz?: Code
}

/** Once a box has been used, every row tells whether it is ticked. */
const withTicks = (rows: PurchaseContractSupplyRow[]) =>
  rows.some(row => typeof row.checked === 'boolean') ? rows.map(row => ({ ...row, checked: !!row.checked })) : rows

export const purchaseContract = billKind({
  record: PurchaseContractRecord,
  head: { number: 'purchaseBill' },
  api: erpPurchaseContractApi,
  number: () => erpPurchaseContractApi.gainBillNo(),
  lists: {
    purchaseContractPayments: billId => queryByIdPurchaseContractPayAllList({ billId, ...ALL_ROWS }),
    purchaseContractSupplies: billId => queryByIdPurchaseContractSuppliesAllList({ billId, ...ALL_ROWS }),
  },
  title: bill => bill.contractName ?? '',
  body: bill => ({
    ...bill,
    expensesTaxation: taxIn(bill.totalAmount, bill.taxRate),
    purchaseContractSupplies: withTicks(bill.purchaseContractSupplies),
  }),
  process: {
    flowCode: 'dev_erp_purchase_contract_001',
    formUrl: '/erp/purchase/contract/modules/ErpPurchaseContractForm',
    formUrlMobile: '/pages/synergy/erpPurchaseContractList',
    processId: '',
    beanName: 'erpPurchaseContractServiceImpl',
  },
})

export const isSealed = (bill: PurchaseContractRecord) => is(bill.isUseSeal, 1)
export const isSealedOnline = (bill: PurchaseContractRecord) => isSealed(bill) && bill.signSealWay === 'online'
export const isSealedOnlineByBoth = (bill: PurchaseContractRecord) => isSealedOnline(bill) && is(bill.isSignSeal, 1)

export function dropUnaskedSeal(bill: PurchaseContractRecord) {
  if (!isSealed(bill)) assign(bill, { sealType: '', useSealNumber: '', signSealWay: '' })
}

/** Who seals for the supplier. */
export const noSigner = { supplyPsnName: '', supplyPsnMobile: '' }

/** The user has answered "是否用印". */
export function chooseSeal(bill: PurchaseContractRecord) {
  dropUnaskedSeal(bill)
  keepFile(bill, 'signFile', isSealed(bill))
  if (!isSealed(bill)) assign(bill, { isSignSeal: '', ...noSigner, psnName: '', psnMobile: '' })
}

/** Brings a stored bill into the form in which it is sent back. */
export function tidyStored(bill: PurchaseContractRecord) {
  if (!bill.id) return
  for (const name of ['isUseSeal', 'sfyz', 'taxRate'] as const)
    if (typeof bill[name] === 'number') bill[name] = String(bill[name])
  dropUnaskedSeal(bill)
  // A tick that was saved with a draft would go unseen into the next "批量删除".
  for (const row of bill.purchaseContractSupplies) delete row.checked
}

export function checkPurchaseContract(bill: PurchaseContractRecord) {
  const { purchaseContractPayments: payments, purchaseContractSupplies: supplies } = bill
  if (!payments.length) return '请添加付款信息！'
  if (sum(payments, 'ratioPayment') < 100) return '付款信息中付款比例之和没有达到100%！'
  if (!supplies.length) return '请添加物料信息！'
  if (supplies.some(row => !row.unitPrice)) return '请输入物料信息单价！'
  return !String(bill.deliveryTimeUnit ?? '') && '请选择货期单位！'
}
