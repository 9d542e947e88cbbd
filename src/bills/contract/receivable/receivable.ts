/*
 * Defines the bill of a contract that brings in money: its record, the lists that are read for it
 * and what goes to the server. `contractBill` supplies the common behaviour, and the entries after
 * it add to it or replace it. Values that follow from others are worked out in `body` at sending,
 * so they can't lag behind an edit.
 */
import { erpOmcContractRateList } from '@/api'
import { ownName } from '@/bills/shared/numberedTitle'
import { billKind } from '@/frames/bill'
import { convertCurrency } from '@/utils/money'
import { contractBill, listsWithShares, SplitContract, type Contract } from '../contract'
import type { TaxShare } from '../rows'
import { withOwnShares } from '../shareFigures'
import { isChange, withSortOrder } from '../terms'

/**
 * These values are shared by all records, so only strings, numbers and null belong here; a list
 * would be one array for every bill.
 */
const begins: Partial<Contract> = {
  lx: 1,
  htlx: 1,
  htmc: '',
  xmmc: '',
  jytd: '',
  businessCompanyId: '',
  yjgsnd: '',
  qddw: '',
  isFrameContract: '',
  frameContractId: '',
  xmcjr: '',
  yzdw: '',
  lxr: '',
  lxfs: '',
  ownerRole: '',
  enterpriseType: '',
  pricingMode: '',
  bchte: '',
  businessPerformance: '',
  settlementStatement: '',
  mainProductionTeam: '',
  productMinister: '',
  sfyz: '',
  signSealWay: '',
  signFile: null,
  masterCopy: null,
  contractChangeReason: '',
  xgfj: null,
  qdrq: '',
  sfcd: '',
  cdfs: null,
  contractFileType: null,
}

/** A contract under which the company gets money: one amount, divided by payments, by tasks and by tax rates. */
export class Receivable extends SplitContract {
  rateList: TaxShare[] = []

  constructor() {
    super()
    // Runs after the parent's fields and `rateList` are set, so these defaults win over the
    // parent's.
    Object.assign(this, begins)
  }
}

export const receivableDetail = '/pages/synergy/erpOmcContractManagerList'

export const receivableLists = {
  ...listsWithShares,
  rateList: (contractId: string) => erpOmcContractRateList({ contractId, pageNo: 1, pageSize: -1 }),
}

export const receivable = billKind<Receivable>({
  ...contractBill,
  record: Receivable,
  lists: receivableLists,
  // Each part brings its own separator, so without project and number only `ownName()` remains.
  title: ({ xmmc_dictText: project, htbh }) => `${project ? `${project}-` : ''}${ownName()}${htbh ? ` - ${htbh}` : ''}`,
  // Builds a new object; the spread comes first, so the derived values replace those in the bill.
  body: bill => ({
    ...bill,
    bchtedx: convertCurrency(bill.bchte ?? ''),
    planList: withSortOrder(bill.planList),
    classList: withOwnShares(bill),
  }),
  // `flowCode` and `beanName` must switch together between a new contract and a change; the form
  // is the same for both.
  process: bill => ({
    flowCode: isChange(bill) ? 'dev_erp_omc_contract_manager_006' : 'dev_erp_omc_contract_manager_001',
    beanName: isChange(bill) ? 'erpOmcContractManagerChangeServiceImpl' : 'erpOmcContractManagerServiceImpl',
    formUrl: 'erp/omc/contractmanager/modules/ErpOmcContractManagerForm',
    formUrlMobile: receivableDetail,
    processId: '1557651427069722625',
  }),
})
