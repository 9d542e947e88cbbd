/*
 * Builds the label and value rows for salary, purchase and daily cost fees, each closing with the
 * same three amounts from `amountLines`. The purchase rows also work out which contract payments
 * are covered, which can take a request for the payment nodes.
 */
import { erpProgressPaymentNodeQueryByIds } from '@/api'
import { readRows } from '@/api/request'
import type { DailyFeeRow, ExpenseClaimBill, SalaryFeeRow } from '@/bills/finance/claims/expense/records'
import { contractName, type ShownPurchaseFee } from '@/bills/finance/claims/expense/shownClaim'
import { nameOr } from '@/bills/finance/claims/names'
import type { Shown } from '@/frames/bill'
import type { Line } from '@/frames/detail'
import { is } from '@/utils/codes'
import { keysOf, lastFirst } from '@/utils/keys'
import type { Amount } from '@/utils/money'
import { linkedProject } from '../links'
import type { Reported } from '../reported'

export const amountLines = (fee: { amount?: Amount; taxation?: Amount; untaxedAmount?: Amount }): Line[] => [
  ['报销金额(元)', fee.amount],
  ['税费金额(元)', fee.taxation],
  ['未税金额(元)', fee.untaxedAmount],
]

export const salaryLines = (row: Shown<SalaryFeeRow>): Line[] => [
  ['工资福利大类', row.bigCategory_dictText],
  ['工资福利小类', row.smallCategory_dictText],
  ['发票类型', row.isSpecial_dictText],
  ...amountLines(row),
]

const instalments: Record<string, string> = { 1: '预付款', 2: '进度款', 3: '尾款' }

/** What a purchase pays: with a project its contract's payment nodes, else instalments, whose text holds their codes. */
export function paidItems(fee: Reported<'projectId' | 'contractPaymentId'>) {
  const { projectId, contractPaymentId: ids, contractPaymentId_dictText: text } = fee
  // Each code is looked up in `instalments`, and one outside 1 to 3 finds nothing and is filtered
  // out: the codes 1, 3 and 9 leave 预付款 and 尾款.
  if (!projectId)
    return lastFirst(
      keysOf(text)
        .map(code => instalments[code])
        .filter(Boolean),
    )
  // Without ids there are no nodes to ask for, so the stored text is returned as it stands.
  if (!ids) return text
  // The request is handed over as a callback, so building the line sends nothing by itself. The
  // second argument contains the ids and therefore differs between sets of nodes.
  return nameOr(text, `payment nodes ${ids}`, async () => {
    const nodes = await readRows<Reported<'nodeName'>>(erpProgressPaymentNodeQueryByIds({ ids }))
    return lastFirst(nodes.map(node => node.nodeName).filter(Boolean))
  })
}

export const purchaseLines = (fee: ShownPurchaseFee): Line[] => [
  ['项目名称', linkedProject(fee)],
  ['采购大类', fee.bigCategory_dictText],
  ['采购小类', fee.smallCategory_dictText],
  ['关联采购合同', contractName(fee)],
  ['发票类型', fee.isSpecial_dictText],
  ['合同款项', paidItems(fee)],
  ['应付款金额(元)', fee.paymentAmount],
  ['已付金额(元)', fee.collectedAmount],
  ['未付金额（含扣款)(元)', fee.unpaymentAmount],
  ...amountLines(fee),
]

type CostRow = Shown<DailyFeeRow> & { taskName?: string }

const projectLines = (row: CostRow): Line[] => [
  ['项目名称', linkedProject(row)],
  ['合同名称', row.relContractId_dictText],
  ['任务分类', row.taskCategory_dictText],
  ['任务说明', row.taskName],
  ['业绩归属年度', row.performanceAttributionYear],
]

/**
 * The flag belongs to the claim and not to the row, so it is passed separately. Code 0 leaves out
 * the five project lines.
 */
export const costLines = (row: CostRow, { isRelProject }: Pick<ExpenseClaimBill, 'isRelProject'>): Line[] => [
  ...(is(isRelProject, 0) ? [] : projectLines(row)),
  ['费用大类', row.bigCategory_dictText],
  ['费用小类', row.smallCategory_dictText],
  ['发票类型', row.isSpecial_dictText],
  ...amountLines(row),
]
