/*
 * Lists the payment slips behind one reimbursement bill; a row opens its slip.
 */
import { paymentSlipList } from '@/api/reports'
import { slipLines } from '@/bills/archives/drillDown/billCards'
import { drillDownList } from '@/bills/archives/drillDown/drillDownList'

export default drillDownList({
  list: paymentSlipList,
  by: 'relReimbursementBillId',
  card: slipLines,
  opens: 'paymentSlip',
})
