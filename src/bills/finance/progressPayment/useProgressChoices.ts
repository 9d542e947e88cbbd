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

type Choice<Picked, Read extends (...args: never[]) => unknown> = ChoiceOptions<
  Picked,
  Awaited<ReturnType<Read>> | undefined
>

type Payee = Partial<SupplierRecord>

export type ProgressChoices = ReturnType<typeof useProgressChoices>

/** Another project takes all that was entered for the one before. */
function emptySides({ ownerInfo: owner, constructInfo: side }: ProgressPayment) {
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

/** What follows from the user's choices and entries. A stored bill keeps its figures until there is one. */
export function useProgressChoices(bill: ProgressPayment, paid: Paid) {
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
    if (!isEmpty(returned)) owner.ownerReturnedRate = rate(returned, whole) ?? owner.ownerReturnedRate
  }

  function figureUntaxed() {
    const { reimbursementAmount: amount, taxAmount: tax } = side
    if (areThere(amount, tax)) side.untaxedAmount = money(minus(amount, tax))
  }

  function applyInvoiceType() {
    if (!is(side.isSpecialInvoice, 0)) return
    side.taxAmount = 0
    figureUntaxed()
  }
  applyInvoiceType()

  const project: Choice<Partial<ProjectRecord>, typeof readProjectPaid> = {
    brings: ({ id }) => readProjectPaid(id),
    onPick(record, ofProject) {
      take(bill, record, [], { applicant: 'signUnit', projectYear: 'year', projectBusiTeamId: 'teamName' })
      emptySides(bill)
      Object.assign(paid, ofProject, !side.paymentContractId && { onContract: 0 })
      bill.projectPaidTotalAmount = money(paid.onProject)
      bill.projectPaidRate = rate(paid.onProject, paid.projectBase) ?? ''
    },
  }

  const receivableContracts: ChoiceOptions<ArchivedContractRecord[], Amount> = {
    brings: ([first]) => first && readContractAmount(first),
    onPick([first], amount) {
      take(owner, first, [], {
        ownerAdjustedContractAmount: 'bchte',
        ownerReturnedAmount: 'realCollectionPaymentMoney',
      })
      assign(owner, { ownerContractAmount: amount ?? '', ownerReturnedRate: '' })
      figureReturned()
    },
  }

  const payContract: Choice<Partial<ArchivedContractRecord>, typeof readPayContract> = {
    brings: contract => (contract.id ? readPayContract(contract) : undefined),
    onPick(contract, known) {
      paid.onContract = known?.paid
      assign(side, {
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

  /** The payee as he was known last. Cash goes to no account, and whoever thinks better of it finds the account again. */
  let known: Payee = { id: side.payeeName ?? '', bankName: side.bankName, bankAccountNo: side.accountNo }
  const isKnown = () => known.id === side.payeeName && !!known.bankAccountNo

  function takePayee(payee: Payee) {
    known = payee
    take(side, is(side.payMode, 2) ? undefined : payee, ['bankName'], { accountNo: 'bankAccountNo' })
  }

  const payMode: Choice<DictItem, typeof readPayee> = {
    // A refusal keeps nobody from the mode: choosing the payee again brings the account, too.
    brings: ({ value }) =>
      is(value, 2) || isKnown() ? undefined : unlessRefused(readPayee(side.payeeName), { tells: true }),
    onPick: (_mode, payee) => takePayee(payee ?? (isKnown() ? known : {})),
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
