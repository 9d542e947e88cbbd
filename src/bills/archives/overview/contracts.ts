/*
 * Picks and orders the contracts of one type from the report and lays each out under a heading
 * that opens the contract. Several figures link to the bills behind them and pass the contract's
 * id as the filter. Both layouts read the same fields: realCollectionPaymentMoney is money
 * received in one and money paid in the other.
 */
import type { Line } from '@/frames/detail'
import { nullAsDash, orDash } from '../dashes'
import { linkTo } from '../links'
import type { Reported } from '../reported'
import { heading } from '../sections'

export type ContractReportRow = Reported<
  'createTime' | 'contractName' | 'signDate',
  | 'contractType'
  | 'changeNum'
  | 'contractMoney'
  | 'invoiceCountAmount'
  | 'realCollectionPaymentMoney'
  | 'reimbursementAmount'
  | 'collectPaymentRate'
  | 'noCollectionPaymentMoney'
>

/** Newest first, those of one time in the reverse of the server's order. The type counts only as a text. */
export const contractsOfType = (contracts: readonly ContractReportRow[], type: '1' | '2') =>
  contracts
    .filter(contract => contract.contractType === type)
    .sort((a, b) => (a.createTime ?? '').localeCompare(b.createTime ?? ''))
    .reverse()

/**
 * A contract without a name still gets its link, with "--" as the text.
 */
const nameOf = ({ id, contractName }: ContractReportRow) => heading(linkTo('contract', orDash(contractName), { id }))

export function collectionLines(row: ContractReportRow, index: number): Line[] {
  const contractId = row.id
  // The count is a link only on the first card, at index 0, and its page takes the id as caId, not
  // contractId.
  const changes = nullAsDash(row.changeNum)
  return [
    nameOf(row),
    ['收款签订日期', orDash(row.signDate)],
    ['变更记录次数', index ? changes : linkTo('contractChanges', changes, { caId: contractId })],
    ['合同金额(元)', nullAsDash(row.contractMoney)],
    ['开票金额(元)', linkTo('invoiceList', nullAsDash(row.invoiceCountAmount), { contractId })],
    ['已收金额(元)', linkTo('collectMoneyList', nullAsDash(row.realCollectionPaymentMoney), { contractId })],
    ['收款比例(%)', nullAsDash(row.collectPaymentRate)],
    ['未收金额(元)', nullAsDash(row.noCollectionPaymentMoney)],
  ]
}

export function paymentLines(row: ContractReportRow): Line[] {
  const contractId = row.id
  // Leads to the same list as the reimbursed amount, told apart by isPayList, whose value includes
  // the single quotes.
  const paid = nullAsDash(row.realCollectionPaymentMoney)
  return [
    nameOf(row),
    ['付款签订日期', orDash(row.signDate)],
    ['合同金额(元)', nullAsDash(row.contractMoney)],
    ['已报销金额(元)', linkTo('reimbursementList', nullAsDash(row.reimbursementAmount), { contractId })],
    ['已支付金额(元)', linkTo('reimbursementList', paid, { contractId, isPayList: "'1'" })],
    ['付款比例(%)', nullAsDash(row.collectPaymentRate)],
    ['未付金额(元)', nullAsDash(row.noCollectionPaymentMoney)],
  ]
}
