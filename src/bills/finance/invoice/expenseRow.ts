/*
 * Describes one payment-item row of an invoice application to the form: its fields, when it may be
 * added or edited, how it reads as lines, and when it is refused. The pickers form a chain, in
 * which the bill's seller and team narrow the projects, the project narrows the contracts and the
 * contract narrows the payment items. Each pick fills in what follows from it and clears the
 * choices further down.
 */
import { assign, fields, take } from '@/fields'
import type { Shown } from '@/frames/bill'
import type { RowKind } from '@/frames/form'
import { contractsPopup, paymentNodesPopup, personsPopup, projectsPopup, teamsPopup } from '@/qx-components/pickers'
import { InvoiceExpenseRow, type InvoiceApplication } from './invoice'
import { expenseLines } from './invoiceLines'
import { checkVoidingChosen, expenseBounds, isInvoiceAmount, withinCap } from './rules'

const WRONG = '请输入正确开票金额!'
/**
 * Shared by the project and contract pickers, because a payment item belongs to one contract and
 * can't outlive a change of either.
 */
const noItem = { contractFund: '', itemMoney: '', projectProgress: '' }

function expenseFields(row: Shown<InvoiceExpenseRow>, bill: InvoiceApplication) {
  const f = fields(row)
  return [
    f.pick('projectId', '项目名称', projectsPopup, {
      required: '请选择项目!',
      query: { projectStatus: '2', queryParamType: '2', signUnit: bill.sellerUnit, teamId: bill.teamId },
      onPick(project) {
        take(row, project, ['undertaker'], { projectCode: 'finalNo', attributionYear: 'year', teamId: 'teamName' })
        assign(row, { projectContract: '', ...noItem })
      },
    }),
    f.shown('projectCode', '项目编号'),
    f.dict('attributionYear', '业绩归属年度', 'yjgsnd', { readonly: true }),
    f.pick('undertaker', '项目承接人', personsPopup, { readonly: true }),
    f.pick('teamId', '经营团队', teamsPopup, { readonly: true }),
    f.pick('projectContract', '项目合同', contractsPopup, {
      required: true,
      query: { htlx: '1', status: '2,3,7', projectId: row.projectId },
      onPick: () => assign(row, noItem),
    }),
    f.pick('contractFund', '合同款项', paymentNodesPopup, {
      required: true,
      query: { contractId: row.projectContract, isFinance: true },
      onPick(item) {
        take(row, item, [], { itemMoney: 'paymentMoney', projectProgress: 'contractNodeId' })
        row.onInvoiceAmount = item.invoicePaidAmount
        // Has to come last: withinCap is handed the row itself, which by now carries the new
        // item's money and invoiced amount.
        row.invoiceAmount = withinCap(row, bill.isCrossMonthInvalid)
      },
    }),
    f.shown('itemMoney', '款项金额（元)'),
    f.date('estimateRefundTime', '预计回款时间', { required: true }),
    f.money('onInvoiceAmount', '已开票金额(元)', { readonly: true }),
    f.money('invoiceAmount', '开票金额(元)', {
      ...expenseBounds(row, bill.isCrossMonthInvalid),
      isMinus: false,
      required: WRONG,
      check: amount => !isInvoiceAmount(amount) && WRONG,
    }),
  ]
}

export const expenseRow = (bill: InvoiceApplication): RowKind<InvoiceExpenseRow> => ({
  record: InvoiceExpenseRow,
  name: '发票信息',
  can: { copy: true },
  words: { copy: '确定复制行吗?' },
  // The first reason found is the one given, so with neither seller nor team only the seller is
  // asked for. Both are needed because the project picker queries by them.
  mayAdd: () =>
    (!bill.sellerUnit && '请选择销售方单位!') || (!bill.teamId && '请选择经营团队!') || checkVoidingChosen(bill),
  mayEdit: () => checkVoidingChosen(bill),
  fields: row => expenseFields(row, bill),
  lines: row => expenseLines(row, { year: row.attributionYear_dictText }),
  // A single row has no others and passes; with projects A and A present, a third row for B is
  // refused.
  check: (row, { others }) => others.some(other => other.projectId !== row.projectId) && '所选项目必须为同一个',
})
