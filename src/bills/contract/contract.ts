import {
  erpOmcContractManagerApi as api,
  erpOmcContractManagerClassListAll,
  erpOmcContractManagerEntrustListAll,
  erpOmcContractManagerPlanListAll,
  erpOmcContractManagerTrusteeListAll,
} from '@/api'
import { Bill, type BillKind } from '@/frames/bill'
import { getUserInfo } from '@/store'
import type { Code } from '@/utils/codes'
import type { Amount } from '@/utils/money'
import { ALL_ROWS } from '@/utils/paging'
import type { Party, Payment, TaskShare } from './rows'

type Text = string | null
type Coded = Code | null

/** The one record of receivable, pay and framework contracts. Each of them says how a new one begins. */
export class Contract extends Bill {
  /** The bill's number; a change bears that of the archived contract. */
  htbh = ''
  proposer = getUserInfo().empId
  proposerDeptId = getUserInfo().deptId
  proposerDeptText = ''
  applyTeam?: Text
  /** 1 receivable, 2 pay, 3 framework. */
  htlx?: Coded
  /** 1 applies for a contract, 2 changes the archived one in `caId`. */
  lx?: Coded
  /** The contract's name, and its number in the archive. */
  htmc?: Text
  finalNo?: Text

  caId?: Text
  /** The kind of change: 2 ends the contract on `stopTime`. */
  bglx?: Coded
  stopTime?: Text
  contractChangeReason?: Text
  /** Whether the change touches the payments. `sfbgkxx` is another entry, which only travels. */
  sfbgkxxx?: Coded
  sfbgkxx?: Coded

  /** The project's id and number. */
  xmmc?: Text
  xmbh?: Text
  /** Who has undertaken the project. */
  xmcjr?: Text
  /** The business team, and the year for which the contract counts. */
  jytd?: Text
  yjgsnd?: Coded
  businessCompanyId?: Text
  mainProductionTeam?: Text
  productMinister?: Text
  /** The company that signs. */
  qddw?: Text
  /** Why that is none of the team's own. */
  companyDiffInstruction?: Text
  /** On a pay contract: the company that has signed the project's receivable one, and the task that is paid for. */
  collectSignUnit?: Text
  taskId?: Text
  isFrameContract?: Coded
  frameContractId?: Text

  /** The owner, its contact and their telephone. */
  yzdw?: Text
  lxr?: Text
  lxfs?: Text
  ownerRole?: Coded
  enterpriseType?: Coded
  /** The service period. */
  fwqx?: Text
  fwqxEnd?: Text

  /** Under "unit" all amounts are estimates. */
  pricingMode?: Coded
  /** What the contract is worth, and that in capitals. */
  bchte?: Amount
  bchtedx?: Text
  actualContractAmount?: Amount
  actualContractAmountDx?: Text
  businessPerformance?: Amount
  /** The performance bond. */
  bail?: Amount
  settlementStatement?: Text
  confirmIncomeMethod?: Coded
  /** 1: the tasks' shares give their amounts. Otherwise their amounts give their shares. */
  distributionMethod?: Coded

  /** Whether it is sealed, how, with which seals, in how many copies. */
  sfyz?: Coded
  signSealWay?: Text
  yzlx?: Text
  yyfs?: Amount
  signFile?: Text
  /** An unsealed contract has these instead. */
  noFormalContract?: Coded
  masterCopy?: Text

  /** Remarks, where it is mailed to, and related files. */
  bz?: Text
  yjxx?: Text
  xgfj?: Text

  /** When it was signed; whether it is filed, and in how many copies. */
  qdrq?: Text
  sfcd?: Coded
  cdfs?: Amount
  contractFileType?: Coded
  contractOrgFile?: Text

  /** Whether a pay contract hangs on a receivable one; that one's name, parties, amount and capitals. */
  glskht?: Coded
  skhtmc?: Text
  jf?: Text
  yf?: Text
  skhte?: Amount
  skhtedx?: Text
  feeType?: Coded
  involveMultiple?: Coded
  /** Whether it is a purchase; `provisionType` tells on which of the three bills it rests. */
  isCategoryType?: Coded
  provisionType?: Coded
  calibrationId?: Text
  purchaseApplyId?: Text
  invitationId?: Text

  /** The other side: customers, or suppliers. */
  entrustList: Party[] = []
  /** The group's own companies. */
  trusteeList: Party[] = []
  planList: Payment[] = []
}

/** A contract with its tasks' parts of the amount. */
export class SplitContract extends Contract {
  classList: TaskShare[] = []
}

/** What the kinds of all contract bills begin with. */
export const contractBill = {
  api,
  head: { number: 'htbh' },
  /** A change bears the number of its contract, which may be chosen while this is asked. */
  async number(bill: Contract) {
    const answer = bill.caId ? undefined : await api.gainBillNo({ prefix: 'HT', subSystemCode: '05' })
    return bill.caId ? undefined : answer
  },
  lists: {
    entrustList: (mainId: string) => erpOmcContractManagerEntrustListAll({ mainId, ...ALL_ROWS }),
    trusteeList: (mainId: string) => erpOmcContractManagerTrusteeListAll({ mainId, ...ALL_ROWS }),
    planList: (mainId: string) => erpOmcContractManagerPlanListAll({ mainId, ...ALL_ROWS }),
  },
} as const satisfies BillKind<Contract>

export const listsWithShares = {
  ...contractBill.lists,
  classList: (mainId: string) => erpOmcContractManagerClassListAll({ mainId, ...ALL_ROWS }),
}
