import type { Code } from '@/utils/codes'
import type { Amount } from '@/utils/money'

type Text = string | null

export interface ContractRow {
  id?: string | number
  /** On a change: the archive's row that it stands for. */
  finalId?: string | number | null
}

export interface Party extends ContractRow {
  /** A customer or supplier; or one of the group's companies. */
  khdaId?: Text
  gsdaId?: Text
  /** Whether it pays, whether it receives. */
  isFk?: Code | null
  isSk?: Code | null
  /** Whether the other side seals electronically. */
  isSignSeal?: Code | null
  /** Who seals for it. */
  psnName?: Text
  psnMobile?: Text
  /** Who acts for it: entered at the desk. */
  entrustedAgent?: Text
  liaisonMobile?: Text
}

/** A row of the plan. */
export interface Payment extends ContractRow {
  sortOrder?: number
  /** One of `org_payment_type`; or "bail" (the bond), "quality" (the retention), "settlement". */
  contractPaymentType?: Text
  contractPaymentType_dictText?: string
  /** Its name and amount. */
  kxmc?: Text
  je?: Amount
  /** When it is expected, and on what it hangs. */
  kxrq?: Text
  kxjdsm?: Text
  /** "已生成" once the server has made a receivable of it. */
  collectMoneyStatus?: Text
  /** What has been received or paid of it, and what has been invoiced. */
  collectMoney?: Amount
  invoicePaidAmount?: Amount
  planTaskList?: TaskLink[] | null
  /** The names of those tasks. */
  taskId_dictText?: Text
  infoDisabled?: boolean
}

/** A task that a payment pays for. */
export interface TaskLink extends ContractRow {
  taskId?: Text
  categoryName?: Text
  productTeam?: Text
  productTeamName?: Text
  taskDesc?: Text
  /** The task's part of the payment, in percent and in yuan. */
  paymentRate?: Amount
  paymentMoney?: Amount
  projectId?: Text
  planId?: string | number
}

/** A task's part of the contract. */
export interface TaskShare extends ContractRow {
  projectTaskId?: string
  /** Code and name of its business category. */
  ywfl?: Text
  ywmc?: Text
  pricingMode?: Code | null
  pricingMode_dictText?: Text
  /** Its part in yuan, and in percent. */
  fphte?: Amount
  htzb?: Amount
  /** What its team gets for producing it. */
  cutContractAmount?: Amount
  /** That team and its head. */
  sctd?: Text
  sctd_dictText?: Text
  tdfzr?: Text
  tdfzr_dictText?: Text
  productCompanyId?: Text
  shouldPayFlag?: Code | null
  distributionType?: Text
}

/** The part of the contract that is taxed at one rate. */
export interface TaxShare extends ContractRow {
  /** Its place in the list. */
  key?: number
  amount?: Amount
  taxRate?: Code
  taxRate_dictText?: string
  taxation?: Amount
  untaxedAmount?: Amount
  remark?: Text
  invoicingAmount?: Amount
}
