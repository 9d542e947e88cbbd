/*
 * Builds the handlers behind the choices on an invoice application. A choice can ask for consent
 * in `accept`, load data in `brings` and get that data in `onPick`. Choices that make the entered
 * rows invalid end in replaceRows, which swaps the rows, drops the tax rates, resets the buyer and
 * has the contract followed again. The handlers share the bill, the contract and the team that the
 * rows belong to.
 */
import { assign, take, type ChoiceOptions } from '@/fields'
import { mayEmpty, type RowKind } from '@/frames/form'
import { toast } from '@/platform'
import type { SupplierRecord } from '@/qx-components/pickers'
import { is, type Code } from '@/utils/codes'
import type { DictItem } from '@/utils/dictionaries'
import { money, sum, type Amount } from '@/utils/money'
import { expenseRow } from './expenseRow'
import { noBuyer, type FirstContract } from './firstContract'
import type { InvoiceApplication, InvoiceExpenseRow } from './invoice'
import { readBuyer, readClerk, readVoidingRows } from './lookUps'

type Choice<Brought = unknown> = ChoiceOptions<{ id?: string }, Brought>

/** What another answer to "是否作废" takes away of what has been entered, by its labels. */
export const lostByVoiding = (bill: InvoiceApplication, answer: Code) =>
  [
    is(answer, 0) && bill.relBillId && '关联已开票申请单',
    bill.invoiceExpensesDetails.length && '发票信息',
    bill.invoiceTaxRateDetails.some(row => Number(row.invoiceAmount)) && '税率信息',
    bill.buyerUnit && '业主单位',
    bill.taxpayerIdNo && '纳税人识别号',
    bill.companyAddress && '单位地址',
    bill.bankName && '开户行',
    bill.bankAccountNo && '银行账号',
  ].filter(Boolean)

/** How seller, team, the voided application and the rows steer the rest of the form. */
export function useInvoiceChoices(bill: InvoiceApplication, contract: FirstContract) {
  // Decides both whether a switch needs consent and whether startOver has anything to clear, so
  // the two can't disagree.
  const entered = () => [...bill.invoiceExpensesDetails, bill.relBillId].filter(Boolean)
  const maySwitch = (what: string) => mayEmpty(entered(), what, '关联已开票申请单和开票信息明细')
  const totalOf = (rows: InvoiceExpenseRow[]) => (rows.length ? money(sum(rows, 'invoiceAmount')) : 0)

  // Without a second argument the total is the sum of the new rows. Voiding passes its own, since
  // an empty list would give 0.
  function replaceRows(rows: InvoiceExpenseRow[], invoiceTotalAmount: Amount = totalOf(rows)) {
    assign(bill, { invoiceExpensesDetails: rows, invoiceTaxRateDetails: [], invoiceTotalAmount, ...noBuyer })
    void contract.follow()
  }

  function startOver() {
    if (!entered().length) return
    assign(bill, { relBillId: '' })
    replaceRows([])
  }

  const seller: Choice<string | undefined> = {
    accept: () => maySwitch('销售方单位'),
    brings: ({ id }) => id && readClerk(id),
    // A company without a clerk gives '', so that the clerk of the company before doesn't stay.
    onPick(_company, clerk) {
      startOver()
      assign(bill, { invoiceApplicant: clerk ?? '' })
    },
  }

  // Emptying the field changes nothing else: the rows stay this team's.
  let teamOfRows = bill.teamId
  // Emptying team A and picking A again asks and clears nothing. Picking B instead needs consent,
  // and from then on B is the team compared with.
  const isOtherTeam = (id?: string) => !!id && id !== teamOfRows
  const team: Choice = {
    accept: ({ id }) => !isOtherTeam(id) || maySwitch('经营团队'),
    onPick({ id }) {
      if (!isOtherTeam(id)) return
      teamOfRows = id
      startOver()
    },
  }

  const voiding: ChoiceOptions<DictItem> = {
    accept: ({ value }) => mayEmpty(lostByVoiding(bill, value), '是否作废'),
    // This reads the answer from the bill and not from its argument, so the bill must already hold
    // the new answer here, while `accept` is handed it.
    onPick() {
      const isOrdinary = is(bill.isCrossMonthInvalid, 0)
      if (isOrdinary) assign(bill, { relBillId: '' })
      replaceRows([], isOrdinary ? '0.00' : '')
    },
  }

  const voided: Choice<InvoiceExpenseRow[]> = {
    brings: ({ id }) => (id ? readVoidingRows(id) : []),
    // An application without rows leaves everything as it is. Otherwise the negated rows come in,
    // and their sum becomes the total.
    onPick: (_application, rows) => rows.length && replaceRows(rows),
  }

  const buyer: ChoiceOptions<DictItem, SupplierRecord | undefined> = {
    brings: ({ value }) => readBuyer(String(value)),
    onPick: (_item, supplier) =>
      take(bill, supplier, ['bankName', 'bankAccountNo'], {
        taxpayerIdNo: 'enterpriseCreditCode',
        companyAddress: 'enterpriseAddress',
      }),
  }

  const expenses: RowKind<InvoiceExpenseRow> = {
    ...expenseRow(bill),
    // The total follows every change, but the contract is followed only after a removal, a copy,
    // any change that leaves a single row, or when hasChanged reports one. This handler stands
    // after the spread so that it takes precedence over one from expenseRow.
    onChange(rows, { removed, isCopy }) {
      bill.invoiceTotalAmount = totalOf(rows)
      if (removed || isCopy || rows.length === 1 || contract.hasChanged()) void contract.follow()
      if (isCopy) void toast('复制成功')
    },
  }

  return { seller, team, voiding, voided, buyer, expenses }
}
