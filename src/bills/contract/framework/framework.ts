/*
 * Defines the framework contract as a kind of bill: its starting values, its title, the body that
 * is sent and the workflow it enters. Application and change share one definition, and `isChange`
 * picks between them wherever title, body or process differ. Application is the default record;
 * the form can replace it with the change record.
 */
import { ownName } from '@/bills/shared/numberedTitle'
import { billKind, type Shown, type Step } from '@/frames/bill'
import { contractBill, listsWithShares, SplitContract, type Contract } from '../contract'
import { isChange, isSealed, withSortOrder } from '../terms'

/**
 * Both record classes assign these after `super()`, so they override the base class, and the
 * values each class lists after them override these in turn.
 */
const begins: Partial<Contract> = {
  htlx: 3,
  businessCompanyId: '',
  yjgsnd: '',
  bchte: '',
  distributionMethod: '',
  businessPerformance: '',
  signSealWay: '',
  signFile: null,
  masterCopy: null,
  xgfj: null,
  sfcd: '',
  cdfs: null,
  contractFileType: null,
  contractOrgFile: null,
}

export class FrameworkApplication extends SplitContract {
  constructor() {
    super()
    const signers = { htmc: '', xmmc: '', jytd: '', qddw: '', xmcjr: '', yzdw: '', lxr: '', lxfs: '' }
    Object.assign(this, begins, signers, { lx: 1, sfyz: '', noFormalContract: '', qdrq: '', bail: '' })
  }
}

export class FrameworkChange extends SplitContract {
  constructor() {
    super()
    Object.assign(this, begins, { lx: 2, caId: '', bglx: '', contractChangeReason: '', bgsm: '', sfbgkxxx: 0 })
  }
}

export const frameworkDetail = '/pages/synergy/ErpOmcContractApplicationList'

/**
 * A draft is named by its project, later steps by the contract's name. With subject A, own name N
 * and number 7, a change reads "A - N-7" and an application "A-N - 7". Without a subject its
 * separator goes too.
 */
function title(bill: Shown<Contract>, step: Step) {
  const subject = step === 'draft' ? bill.xmmc_dictText : bill.htmc
  if (isChange(bill)) return `${subject ? `${subject} - ` : ''}${ownName()}-${bill.htbh ?? ''}`
  return `${subject ? `${subject}-` : ''}${ownName()}${bill.htbh ? ` - ${bill.htbh}` : ''}`
}

/** Terms with a customer, under which receivable contracts are made later. */
export const framework = billKind<SplitContract>({
  ...contractBill,
  record: FrameworkApplication,
  lists: listsWithShares,
  title,
  // The spread builds a new object, so clearing the seal fields of an unsealed change leaves the
  // bill on screen untouched.
  body: bill => ({
    ...bill,
    ...(isChange(bill) && !isSealed(bill) && { yzlx: null, yyfs: null }),
    planList: withSortOrder(bill.planList),
  }),
  process: bill => ({
    flowCode: isChange(bill) ? 'dev_erp_omc_contract_manager_005' : 'dev_erp_omc_contract_manager_004',
    beanName: 'ErpFrameworkContractFlow',
    formUrl: 'erp/omc/contractmanager/ErpOmcContractApplicationForm',
    formUrlMobile: frameworkDetail,
    processId: '1557651427069722625',
  }),
})
