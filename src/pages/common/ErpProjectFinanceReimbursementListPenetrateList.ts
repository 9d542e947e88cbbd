/*
 * Lists the bills behind one contract on up to three tabs: payment slips, expense claims and
 * progress payments. The chosen tab's record carries its request, its card and the bill it opens,
 * so the page's functions need hardly any case of their own.
 */
import { erpFinanceReimbursementBill } from '@/api'
import { paymentSlipList, progressPaymentAllList } from '@/api/reports'
import { orDash } from '@/bills/archives/dashes'
import { claimCard, progressPaymentCard, slipCard } from '@/bills/archives/drillDown/billCards'
import type { ClaimRow, ProgressPaymentRow, SlipRow } from '@/bills/archives/drillDown/billCards'
import { billsBehind, SEARCH_BY_NUMBER } from '@/bills/archives/drillDown/drillDownList'
import { linkTo } from '@/bills/archives/links'
import type { Rows } from '@/bills/archives/reported'
import { listPage } from '@/frames/list'
import { storage, systemInfo } from '@/platform'

/**
 * One row type serves all tabs, yet a row only has the fields of the tab it came from.
 */
type Row = SlipRow & ClaimRow & ProgressPaymentRow

/**
 * `as const` keeps `opens` a literal type instead of a plain string.
 */
const slips = { title: '付款单明细', list: paymentSlipList, card: slipCard, opens: 'paymentSlip' } as const
const claims = {
  title: '费用报销明细',
  list: erpFinanceReimbursementBill,
  card: claimCard,
  opens: 'expenseClaim',
} as const
const progressPayments = {
  title: '工程进度款报销明细',
  list: progressPaymentAllList,
  card: progressPaymentCard,
  opens: 'progressPayment',
} as const

export default listPage<Row, typeof slips | typeof claims | typeof progressPayments, object, void>({
  setup: () => storage.set('getSystemInfo', systemInfo()),
  search: SEARCH_BY_NUMBER,
  // Any non-empty text in `isPayList` shows the slips, even '0'.
  tabs: ({ isPayList }) => [!!isPayList && slips, claims, progressPayments],
  // Without a contract nothing is requested.
  list: (page, { tab, keyword, query: { contractId } }) =>
    contractId ? tab.list<Rows<Row>>(billsBehind(page, 'contractId', contractId, keyword)) : undefined,
  title: ({ id, billNo }, { tab }) => linkTo(tab.opens, orDash(billNo), { id }),
  card: (bill, { tab }) => tab.card(bill),
  // Tabs are compared by identity, so `claims` must be passed on itself, not as a copy.
  more: (bill, { tab }) => tab === claims && [['报销说明', orDash(bill.applyExplain)]],
})
