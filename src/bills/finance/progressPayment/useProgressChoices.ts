/*
 * Works out what else changes on a progress payment when the user picks or types something. A pick
 * runs in two steps: `brings` notes the former value and reads what the server knows, then
 * `onPick` writes it to the bill and calls the `figure…` functions. These share `paid`, the sums
 * of earlier payments, which picks of a project or contract renew in place before anything is
 * figured from it. The payee last known is kept as well, so that a change of pay mode can restore
 * the account.
 */
import { unlessRefused } from '@/api/request'
import { areThere } from '@/bills/shared/amounts'
import { assign, take, type ChoiceOptions } from '@/fields'
import type { ArchivedContractRecord, SupplierRecord, ProjectRecord } from '@/qx-components/pickers'
import { is } from '@/utils/codes'
import type { DictItem } from '@/utils/dictionaries'
import { isEmpty } from '@/utils/isEmpty'
import { minus, money, type Amount } from '@/utils/money'
import { paymentFigures, rate, type Paid } from './figures'
import { readContractAmount, readPayContract, readPayee, readProjectPaid } from './lookUps'
import type { ProgressPayment } from './progressPayment'

/** A choice that also knows what stood there before it. */
type Following<Picked, Known> = ChoiceOptions<Picked, { former?: string | null; known?: Known }>

export type ProgressChoices = ReturnType<typeof useProgressChoices>

/** What a choice brings. The first one takes nothing away that was entered before it. */
function bring<Side extends object>(former: string | null | undefined, side: Side, values: Partial<Side>) {
  // If a first contract brings no adjusted amount, a typed 5000 stays. With a former contract the
  // empty value is kept and clears the 5000, which belonged to that one.
  const brought = Object.entries(values).filter(([, value]) => former || !isEmpty(value))
  assign(side, Object.fromEntries(brought) as Partial<Side>)
}

/** Another project takes all that was entered for the one before. */
function emptySides({ ownerInfo: owner, constructInfo: side }: ProgressPayment) {
  // The contract's own amount goes only together with the contract; on a side without a tie both
  // are left alone.
  if (!is(owner.isRelConllectionContract, 0) && owner.conllectionContractId)
    assign(owner, { conllectionContractId: null, ownerContractAmount: null })
  assign(owner, { ownerAdjustedContractAmount: null, ownerReturnedAmount: null, ownerReturnedRate: '' })

  if (!is(side.isRelPaymentContract, 0) && side.paymentContractId)
    assign(side, { paymentContractId: null, constructionContractAmount: null })
  assign(side, { constructionAdjustedContractAmount: null, invoicedTotalAmount: null, paidAmount: null })
  assign(side, { isSpecialInvoice: null, reimbursementAmount: null, taxAmount: null, untaxedAmount: null })
  assign(side, { currentPaymentAmount: null, currentPaymentRate: '', paidTotalAmount: null, paidTotalRate: '' })
  assign(side, { payMode: null, payeeName: null, bankName: '', accountNo: '' })
}

/** What `emptySides` would take away of what has been entered, by its labels. The first project leaves all. */
export function lostByProject({ projectId, ownerInfo: owner, constructInfo: side }: ProgressPayment) {
  // Mirrors the condition under which `project.onPick` calls `emptySides`; the two must change
  // together.
  if (!projectId) return []
  const { constructionAdjustedContractAmount: adjusted, invoicedTotalAmount: invoiced } = side
  // `Number` makes '', null and "0.00" count as nothing entered.
  const amounts = [adjusted, invoiced, side.reimbursementAmount, side.taxAmount, side.currentPaymentAmount]
  return [
    !is(owner.isRelConllectionContract, 0) && owner.conllectionContractId && '关联收款合同',
    [owner.ownerAdjustedContractAmount, owner.ownerReturnedAmount].some(Number) && '建设方金额',
    !is(side.isRelPaymentContract, 0) && side.paymentContractId && '关联付款合同',
    amounts.some(Number) && '施工方金额',
    !isEmpty(side.isSpecialInvoice) && '发票类型',
    !isEmpty(side.payMode) && '付款方式',
    side.payeeName && '收款单位',
  ].filter(Boolean)
}

/** What follows from the user's choices and entries. A stored bill keeps its figures until there is one. */
export function useProgressChoices(bill: ProgressPayment, paid: Paid) {
  // Both sides are held from here on. Putting a new object in their place on the bill would leave
  // these handlers writing to the old one.
  const { ownerInfo: owner, constructInfo: side } = bill

  /** A ratio without a whole keeps its value. */
  function figurePayment() {
    const figures = paymentFigures(paid, side.constructionAdjustedContractAmount, side.currentPaymentAmount)
    bill.projectPaidTotalAmount = figures.projectPaidTotalAmount
    bill.projectPaidRate = figures.projectPaidRate ?? bill.projectPaidRate
    side.paidTotalAmount = figures.paidTotalAmount
    side.paidTotalRate = figures.paidTotalRate ?? side.paidTotalRate
    side.currentPaymentRate = figures.currentPaymentRate ?? side.currentPaymentRate
  }

  function figureReturned() {
    const { ownerReturnedAmount: returned, ownerAdjustedContractAmount: whole } = owner
    // An empty amount is no statement about the ratio, so it is left alone. 30000 returned of
    // 120000 gives 25.00.
    if (!isEmpty(returned)) owner.ownerReturnedRate = rate(returned, whole) ?? owner.ownerReturnedRate
  }

  function figureUntaxed() {
    const { reimbursementAmount: amount, taxAmount: tax } = side
    // Waits until both are there: 1130 with a tax of 130 gives 1000.00.
    if (areThere(amount, tax)) side.untaxedAmount = money(minus(amount, tax))
  }

  function applyInvoiceType() {
    if (!is(side.isSpecialInvoice, 0)) return
    // Must come before `figureUntaxed`, which reads it.
    side.taxAmount = 0
    figureUntaxed()
  }
  // Also run at the start, so that a bill opened with invoice type 0 has its tax at 0 from the
  // outset.
  applyInvoiceType()

  const project: Following<Partial<ProjectRecord>, Awaited<ReturnType<typeof readProjectPaid>>> = {
    // `former` is taken before the wait for the server, while the bill still names the old
    // project.
    brings: async ({ id }) => ({ former: bill.projectId, known: await readProjectPaid(id) }),
    onPick(record, { former, known }) {
      take(bill, record, [], { applicant: 'signUnit', projectYear: 'year', projectBusiTeamId: 'teamName' })
      if (former) emptySides(bill)
      // Changes `paid` in place, since `figurePayment` reads that very object. It comes after
      // `emptySides`, which may just have removed the contract; without one nothing has been paid
      // on a contract. A contract that stays keeps its sum.
      Object.assign(paid, known, !side.paymentContractId && { onContract: 0 })
      bill.projectPaidTotalAmount = money(paid.onProject)
      // Unlike in `figurePayment`, a missing base empties the ratio, as the old one spoke of
      // another project.
      bill.projectPaidRate = rate(paid.onProject, paid.projectBase) ?? ''
      // With 50000 paid of 200000 the ratio is 25.00 so far; an entered payment of 30000 makes it
      // 80000.00 and 40.00.
      if (!isEmpty(side.currentPaymentAmount)) figurePayment()
    },
  }

  const receivableContracts: Following<ArchivedContractRecord[], Amount> = {
    // Several contracts may be picked, but only the first is read. With none, `known` is undefined
    // and the amounts come to ''.
    brings: async ([first]) => ({
      former: owner.conllectionContractId,
      known: first && (await readContractAmount(first)),
    }),
    onPick([first], { former, known }) {
      bring(former, owner, {
        ownerAdjustedContractAmount: first?.bchte ?? '',
        ownerReturnedAmount: first?.realCollectionPaymentMoney ?? '',
        ownerContractAmount: known ?? '',
        ownerReturnedRate: '',
      })
      // Follows `bring`, which may have emptied the ratio: it is filled again only if the new
      // amounts allow it.
      figureReturned()
    },
  }

  const payContract: Following<Partial<ArchivedContractRecord>, Awaited<ReturnType<typeof readPayContract>>> = {
    brings: async contract => ({
      former: side.paymentContractId,
      known: contract.id ? await readPayContract(contract) : undefined,
    }),
    onPick(contract, { former, known }) {
      // Set before `figurePayment` below, which adds this payment to it. Without a contract it is
      // undefined.
      paid.onContract = known?.paid
      // After a former contract the two ratios are emptied too, because `figurePayment` keeps an
      // old ratio when the adjusted amount is missing.
      bring(former, side, {
        constructionContractAmount: known?.amount ?? '',
        constructionAdjustedContractAmount: contract.bchte ?? '',
        invoicedTotalAmount: known?.invoiced ?? '',
        paidAmount: known?.paid ?? '',
        paidTotalRate: '',
        currentPaymentRate: '',
        // The contractor goes with his contract.
        payeeName: '',
        bankName: '',
        accountNo: '',
      })
      figurePayment()
    },
  }

  /** Cash goes to no account. */
  const takeAccount = (payee?: Partial<SupplierRecord> | null) =>
    take(side, is(side.payMode, 2) ? undefined : payee, ['bankName'], { accountNo: 'bankAccountNo' })

  /** The payee as he was known last: after a refusal that will do. */
  let known: Partial<SupplierRecord> = {
    id: side.payeeName ?? '',
    bankName: side.bankName,
    bankAccountNo: side.accountNo,
  }
  function takePayee(payee: Partial<SupplierRecord>) {
    // Remembered even when the pay mode is cash and the account stays empty, so that a later
    // change of mode can use it.
    known = payee
    takeAccount(payee)
  }

  const payMode: ChoiceOptions<DictItem, Partial<SupplierRecord> | null | undefined> = {
    async brings({ value }) {
      if (is(value, 2)) return
      // Only good for the payee now on the bill, and only with an account number.
      const last = known.id === side.payeeName && known.bankAccountNo ? known : undefined
      // `tells` is off when `last` can stand in. An answer without a record falls back on it as
      // well.
      return (await unlessRefused(readPayee(side.payeeName), { tells: !last })) ?? last
    },
    onPick(_mode, payee) {
      // If no payee was found and the mode is not cash, bank and account keep what they hold.
      if (payee || is(side.payMode, 2)) takeAccount(payee)
    },
  }

  return {
    figurePayment,
    figureReturned,
    figureUntaxed,
    applyInvoiceType,
    project,
    receivableContracts,
    payContract,
    payMode,
    takePayee,
  }
}
