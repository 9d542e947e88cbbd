import { erpFinanceCollectMoneyApplicationBillApi as api } from '@/api'
import { datedTitle } from '@/bills/shared/datedTitle'
import { BillHead, billKind, numberForApplicant } from '@/frames/bill'
import { getUserInfo } from '@/store'
import { is, type Code } from '@/utils/codes'
import type { Amount } from '@/utils/money'

/** The share of a remittance that settles one payment item of a contract. */
export class CollectMoneyItemRow {
  id?: string
  billId?: string
  projectId = ''
  projectCode = ''
  projectUndertaker = ''
  projectYear: Code = ''
  busiTeamId = ''
  /** A contract's id. */
  contractNo: string | null = ''
  projectPlan: string | null = ''
  contractMoneyItemId: string | null = ''
  // The payment item's figures before this claim.
  receivables: Amount = ''
  collectedMoney: Amount = ''
  totalDeductMoney: Amount = ''

  amount: Amount = ''
  deductMoney: Amount = ''
  unreturnedMoney: Amount = ''
}

/** Money that has come in. At the claim node somebody says what it was for. */
export class CollectMoney extends BillHead {
  payee = getUserInfo().empId
  remittanceUnit = ''
  remittanceDate = ''
  remittanceAmount: Amount = ''
  payMode: Code = ''
  /** The company that has received it. */
  payeeUnit = ''
  bankName = ''
  payeeAccountNo = ''
  remark = ''
  /** Who has claimed it. */
  employeeId = ''
  /** "1" returns a deposit, "0" settles payment items. */
  isDeposit: Code = ''
  depositBillId?: string | null
  depositRemittanceAmount?: Amount
  feeCategory?: Code | null
  interestAmount?: Amount
  itemList: CollectMoneyItemRow[] = []
  attachments: string | null = null
}

export const headLabels = {
  time: '填表时间',
  applicant: '经办人',
  department: '经办部门',
  order: ['number', 'time', 'applicant', 'department'],
} as const

export const cameToAccount = (bill: CollectMoney) => is(bill.payMode, 1)

export const collectMoney = billKind({
  record: CollectMoney,
  api,
  number: numberForApplicant(api.gainBillNo),
  title: bill =>
    datedTitle([], bill, [
      bill.remittanceUnit && (bill.remittanceUnit_dictText ?? bill.remittanceUnit),
      bill.remittanceAmount,
    ]),
  body: (bill, step) => (step === 'node' && is(bill.isDeposit, 1) ? { ...bill, itemList: [] } : bill),
  process: {
    flowCode: 'onl_erp_finance_collect_money_application_bill',
    formUrl: '/erp/finance/collectMoney/modules/ErpFinanceCollectMoneyApplicationBillForm',
    formUrlMobile: '/pages/synergy/collectMoneyApplicationBill',
    processId: '1521814569456091137',
    beanName: 'erpFinanceCollectMoneyApplicationBillServiceImpl',
  },
})
