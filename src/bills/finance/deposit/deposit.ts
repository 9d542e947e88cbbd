import { erpFinanceProjectDepositBillApi as api } from '@/api'
import { datedTitle } from '@/bills/shared/datedTitle'
import { teamAlias } from '@/bills/shared/titleNames'
import { BillHead, billKind, numberForApplicant } from '@/frames/bill'
import type { Code } from '@/utils/codes'
import type { Amount } from '@/utils/money'

/** Money that a company lodges for a tender or a project, and gets back later. */
export class Deposit extends BillHead {
  /** The company that applies. */
  applicant = ''
  billCategory: Code = ''
  feeCategory: Code = ''
  projectUndertaker = ''
  teamId = ''
  teamYear: Code = ''
  preProjectId = ''
  projectCode = ''
  attributionYear: Code = ''
  tenderId = ''
  /** "1": an earlier tender deposit counts towards this one. */
  isRelDeposit: Code = ''
  relDepositBill = ''
  originPaymentAmount: Amount = ''

  remittanceUnit = ''
  remittanceEndTime = ''
  remittanceAccountRequirements: Code = ''
  remittanceMode: Code = ''
  letterAmount: Amount = ''
  remittanceAmount: Amount = ''
  currentPaymentAmount: Amount = ''
  /** A name as it is typed, no id. */
  payeeUnit = ''
  cnapsCode = ''
  payeeBankName = ''
  payeeAccountNo = ''
  payeeContacts = ''
  payeeContactInfo = ''
  estimateRefundTime = ''
  postscript = ''
  remark = ''
  attachments: string | null = ''
}

export const deposit = billKind({
  record: Deposit,
  api,
  number: numberForApplicant(api.gainBillNo),
  title: async bill => datedTitle([await teamAlias(bill.teamId)], bill, [bill.remittanceAmount]),
  body: bill => ({ ...bill, unreturnAmount: bill.remittanceAmount }),
  process: {
    flowCode: 'onl_erp_finance_project_deposit_bill',
    formUrl: '/erp/finance/deposit/modules/ErpFinanceProjectDepositBillForm',
    formUrlMobile: '/pages/synergy/erpFinanceProjectDepositBillList',
    processId: '1521678235605229569',
    beanName: 'erpFinanceProjectDepositBillServiceImpl',
  },
})
