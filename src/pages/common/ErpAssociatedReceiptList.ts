/*
 * Lists the receipts that belong to one payment node, taken from the `id` in the page's query.
 * Everything comes with page 1, and later pages ask for nothing.
 */
import { receiptsOfPaymentNode } from '@/api/reports'
import type { Reported, Rows } from '@/bills/archives/reported'
import { listPage } from '@/frames/list'

type Receipt = Reported<
  'billNo' | 'enterpriseName' | 'remittanceDate' | 'payeeUnit' | 'payeeAccountNo',
  'remittanceAmount' | 'deductMoney'
>

/**
 * Without an `id` in the query the request still goes out, with an empty text in its place.
 */
export default listPage({
  // The first answer holds them all.
  list: ({ pageNo }, { query: { id = '' } }) => (pageNo > 1 ? undefined : receiptsOfPaymentNode<Rows<Receipt>>({ id })),
  card: receipt => [
    ['收款单编号', receipt.billNo],
    ['汇款单位', receipt.enterpriseName_dictText],
    ['汇款日期', receipt.remittanceDate],
    ['收款单位', receipt.payeeUnit_dictText],
    ['收款账户', receipt.payeeAccountNo],
    ['收款金额(元)', receipt.remittanceAmount],
    ['扣款金额(元)', receipt.deductMoney],
  ],
})
