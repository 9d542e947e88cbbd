/*
 * Defines the withdrawal bill: the empty record that a new one starts from, and the kind that ties
 * it to its API, its number, its title and the process it goes through.
 */
import { erpWithdrawMoneyApi as api } from '@/api'
import { numberedTitle } from '@/bills/shared/numberedTitle'
import { BillHead, billKind, numberForApplicant } from '@/frames/bill'

/** Money that an employee draws for a company. */
class Withdrawal extends BillHead {
  companyId = ''
  amount = ''
  cause = ''
  remark = ''
  attachments: string | null = null
}

export const withdrawal = billKind({
  record: Withdrawal,
  api,
  number: numberForApplicant(api.gainBillNo),
  title: numberedTitle,
  process: {
    flowCode: 'onl_erp_withdraw_money',
    formUrl: 'erp/finance/withdrawMoney/modules/ErpWithdrawMoneyForm',
    formUrlMobile: '/pages/synergy/erpWithdrawMoneyList',
    processId: '',
    beanName: 'erpWithdrawMoneyServiceImpl',
  },
})
