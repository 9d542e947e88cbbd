/*
 * Offers the instalments of one contract in two pickers that show the same four fields. Their list
 * endpoints are typed as plain arrays, not as a `PageResult`, and both pickers set `end` to
 * 'whole'. They use different endpoints for listing as well as for reading back, so a change on
 * one side does not reach the other.
 */
import {
  erpProgressPaymentNodeId,
  erpProgressPaymentNodeQueryById,
  erpProgressPaymentNodeQueryByIds,
  queryListByContractId,
  queryValidPaymentListByContractId,
} from '@/api'
import type { Amount } from '@/utils/money'
import { byId, byIdOrIds, onlyWith, picker, type Entries } from '../pickerEngine/definition'

/** An instalment that a contract's customer owes. */
export type PaymentNodeRecord = Entries<{
  nodeName: string
  nodeDesc: string
  contractNodeId: string
  preCollectionDate: string
  paymentMoney: Amount
  realCollectionPaymentMoney: Amount
  deductMoney: Amount
  invoicePaidAmount: Amount
}>

/** `qSelectCheckoutlistInput` */
export const paymentNodes = picker({
  page: '/pages/common/selectCheckoutList',
  query: { contractId: '' },
  mayOpen: ({ contractId }) => onlyWith(contractId, '请先选择合同'),
  // Takes neither the keyword nor the page, so repeated calls for one contract send the same
  // request.
  list: ({ contractId }) => queryValidPaymentListByContractId<PaymentNodeRecord[]>({ contractId }),
  end: 'whole',
  needsRows: true,
  read: byId<PaymentNodeRecord>(erpProgressPaymentNodeId),
  title: 'nodeName',
  lines: [
    ['款项名称', 'nodeName'],
    ['应收款金额(元)', 'paymentMoney'],
    ['预计回款日期', 'preCollectionDate'],
    ['款项节点说明', 'nodeDesc'],
  ],
})

/** `qSelectCheckoutlistInputPopup` */
export const paymentNodesPopup = picker({
  query: { contractId: '', isFinance: false },
  // The flag is turned into 1 or undefined: true sends `isFinance: 1`, false leaves the key
  // without a value, and the boolean itself does not go out. The keyword is ignored, and no search
  // prompt is set.
  list: ({ contractId, isFinance }, _keyword, page) =>
    queryListByContractId<PaymentNodeRecord[]>({ ...page, contractId, isFinance: isFinance ? 1 : undefined }),
  end: 'whole',
  read: byIdOrIds<PaymentNodeRecord>(erpProgressPaymentNodeQueryById, erpProgressPaymentNodeQueryByIds),
  title: 'nodeName',
  lines: [
    ['款项名称', 'nodeName'],
    ['应收款金额', 'paymentMoney'],
    ['预回款日期', 'preCollectionDate'],
    ['款项节点说明', 'nodeDesc'],
  ],
})
