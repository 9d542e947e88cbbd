/*
 * Defines the bill for moving money between companies and teams: its blank record, its service,
 * its number and title, and the settings of its approval process.
 */
import { erpCapitalAllotApi as api } from '@/api'
import { numberedTitle } from '@/bills/shared/numberedTitle'
import { BillHead, billKind } from '@/frames/bill'

/** Money that moves from one company and team to another. */
class CapitalAllot extends BillHead {
  applyMoney = ''
  allotType = ''
  usedDate = ''
  anticipateReturnDate = ''
  purpose = ''
  allotOutUnit = ''
  allotOutTeam = ''
  allotInUnit = ''
  allotInTeam = ''
  attachment: string | null = null
}

export const capitalAllot = billKind({
  record: CapitalAllot,
  api,
  // Wrapped in a function so that a number is requested when one is needed, not when this module
  // loads.
  number: () => api.gainBillNo(),
  title: numberedTitle,
  process: {
    flowCode: 'onl_erp_capital_allot',
    formUrl: 'erp/finance/capitalAllot/modules/ErpCapitalAllotForm',
    formUrlMobile: '/pages/synergy/erpCapitalAllotList',
    processId: '',
    beanName: 'erpCapitalAllotServiceImpl',
  },
})
