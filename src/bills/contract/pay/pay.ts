/*
 * Defines the pay contract as a kind of bill: the values it begins with, its title, what is sent
 * and the process it goes through. A new record is filled in layers, first by `Contract`, then by
 * `begins`, and for a change by a few values more. On sending, the plan gets its sort order in a
 * copy, which `withDesk` then adjusts.
 */
import { ownName } from '@/bills/shared/numberedTitle'
import { billKind } from '@/frames/bill'
import { Contract, contractBill } from '../contract'
import { isChange, withSortOrder } from '../terms'
import { withDesk } from './deskEntries'

/**
 * One object serves all new bills and is copied only at the top level. That works because it holds
 * nothing but plain values and null; an array put here would be shared between bills.
 */
const begins: Partial<Contract> = {
  htlx: 2,
  lx: 1,
  caId: '',
  applyTeam: '',
  feeType: '',
  isCategoryType: '1',
  jytd: '',
  qddw: '',
  businessCompanyId: '',
  companyDiffInstruction: '',
  glskht: '0',
  bchte: '',
  signSealWay: '',
  signFile: null,
  masterCopy: null,
  xgfj: null,
}

export class PayApplication extends Contract {
  /** The numbers of the purchase bills. The phone only ever empties them. */
  calibrationNo?: string
  purchaseNo?: string
  invitationNo?: string

  constructor() {
    super()
    Object.assign(this, begins)
  }
}

export class PayChange extends PayApplication {
  constructor() {
    super()
    // Runs after the application's constructor, so `lx` 2 replaces the 1 from `begins`.
    Object.assign(this, { lx: 2, bglx: '', sfbgkxxx: '0', sfyz: '' })
  }
}

export const payDetail = '/pages/synergy/erpOmcPayContractManagerList'

/** A contract under which the company pays a supplier for work on a project. */
export const pay = billKind<PayApplication>({
  ...contractBill,
  record: PayApplication,
  title(bill) {
    // For project P and number 7 a change is titled "P - ", then the own name and "-7"; an
    // application has "P-" in front. Without a project the title starts with the own name.
    const project = bill.xmmc_dictText ? bill.xmmc_dictText + (isChange(bill) ? ' - ' : '-') : ''
    return `${project}${ownName()}-${bill.htbh ?? ''}`
  },
  // `withDesk` needs the bill itself besides the copy, because what was remembered on opening is
  // stored under that very object.
  body: bill => withDesk(bill, { ...bill, planList: withSortOrder(bill.planList) }),
  process: {
    flowCode: 'dev_erp_omc_contract_manager_003',
    beanName: 'erpOmcPaymentContractManagerServiceImpl',
    formUrl: 'erp/omc/contractmanager/modules/ErpOmcPayContractManagerForm',
    formUrlMobile: payDetail,
    processId: '1557651427069722625',
  },
})
