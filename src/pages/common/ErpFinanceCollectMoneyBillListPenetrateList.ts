/*
 * Lists the collected payments of one contract as a drill-down page, where a row opens its
 * `collectMoney` bill. The same page is exported under a second path, so a change here shows on
 * both.
 */
import { collectMoneyAllList } from '@/api/reports'
import { drillDownList } from '@/bills/archives/drillDown/drillDownList'
import type { CollectMoney } from '@/bills/finance/collectMoney/collectMoney'
import type { Shown } from '@/frames/bill'

export default drillDownList<Shown<CollectMoney>>({
  list: collectMoneyAllList,
  by: 'contractId',
  card: bill => [
    ['认领人', bill.employeeId_dictText],
    ['汇款单位', bill.remittanceUnit_dictText],
    ['收款单位', bill.payeeUnit_dictText],
    ['汇款日期', bill.remittanceDate],
    ['汇款金额', bill.remittanceAmount],
    ['是否为保证金', bill.isDeposit_dictText],
  ],
  opens: 'collectMoney',
})
