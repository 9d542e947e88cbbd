import { erpFinanceProjectDepositBillApi as api, queryTenderResultDataByProjectId } from '@/api'
import { need } from '@/api/request'
import { readProject } from '@/bills/shared/project'
import { assign, take, type ChoiceOptions } from '@/fields'
import type { DepositBill, ProjectRecord, ArchivedTenderRecord } from '@/qx-components/pickers'
import type { Amount } from '@/utils/money'
import type { Deposit } from './deposit'
import { currentPayment, shapeOf } from './rules'

type Tender = Partial<ArchivedTenderRecord>

const ofEarlierPayee = [
  'remittanceMode',
  'payeeUnit',
  'payeeAccountNo',
  'payeeBankName',
  'cnapsCode',
  'payeeContactInfo',
  'payeeContacts',
] as const
const noAccount = { payeeBankName: '', cnapsCode: '', payeeAccountNo: '' }

/** The year of a team is read once its field shows it: a former team's must not stand there until then. */
function dropYearUnless(bill: Deposit, teamId: string | null = '') {
  if (bill.teamId !== teamId) bill.teamYear = ''
}

/** Writes entries, and with them what is paid now. */
export function change(bill: Deposit, values: Partial<Deposit> = {}) {
  assign(bill, values)
  bill.currentPaymentAmount = currentPayment(bill.remittanceAmount, bill.originPaymentAmount)
}

/** An earlier deposit goes with the payee that it has brought; who was paid `before` comes back. */
export function dropEarlierDeposit(bill: Deposit, before?: Partial<Deposit>) {
  if (bill.relDepositBill) take(bill, before, ofEarlierPayee)
  change(bill, { relDepositBill: '', originPaymentAmount: '' })
}

/** After the first company or category. */
export function begin(bill: Deposit) {
  take(bill, bill, [], { remittanceUnit: 'applicant' })
  change(bill)
}

/** After another choice of company or category. */
export function startOver(bill: Deposit) {
  dropEarlierDeposit(bill)
  take(bill, bill, [], { remittanceUnit: 'applicant' })
  assign(bill, { preProjectId: '', tenderId: '', projectUndertaker: '', projectCode: '', teamId: '', teamYear: '' })
  assign(bill, { attributionYear: '', payeeUnit: '', ...noAccount, isRelDeposit: '' })
  // Some categories may come to nothing: a 0 that nobody has typed would pass for an amount.
  change(bill, { remittanceAmount: '' })
}

const entered: Partial<Record<keyof Deposit, string>> = {
  preProjectId: '关联项目',
  tenderId: '关联投标档案',
  isRelDeposit: '是否投标转履约',
  remittanceMode: '汇款方式',
  remittanceAmount: '保证金金额',
  payeeUnit: '收款单位名称',
  cnapsCode: '收款方账户',
  payeeBankName: '收款方账户',
  payeeAccountNo: '收款方账户',
  payeeContacts: '收款联系人',
  payeeContactInfo: '收款联系人',
}

/** What `startOver` would take away of what has been entered, by its labels. */
export function lostByStartingOver(bill: Deposit) {
  const after = { ...bill }
  startOver(after)
  const names = Object.keys(entered) as (keyof Deposit)[]
  return [...new Set(names.filter(name => bill[name] && !after[name]).map(name => entered[name]))]
}

/** Bank data stay only for a transfer to somebody who has been named. */
export function dropStrayBankData(bill: Deposit) {
  if (!shapeOf(bill).hasBankData || !bill.payeeUnit)
    assign(bill, { ...noAccount, payeeContacts: '', payeeContactInfo: '' })
}

export const projectChoice = (bill: Deposit): ChoiceOptions<Partial<ProjectRecord>, Amount> => ({
  async brings({ id }) {
    // An amount that was entered before the first project stays, unless that names one.
    const entered = !bill.preProjectId && Number(bill.remittanceAmount) ? bill.remittanceAmount : undefined
    const result = id ? need(await queryTenderResultDataByProjectId({ projectId: id })) : undefined
    return (result?.records ?? result)?.bail ?? entered
  },
  onPick(project, bail) {
    dropYearUnless(bill, project.teamName)
    take(bill, project, [], {
      projectCode: 'finalNo',
      attributionYear: 'year',
      projectUndertaker: 'undertaker',
      teamId: 'teamName',
    })
    if (bill.relDepositBill) assign(bill, { isRelDeposit: '' })
    dropEarlierDeposit(bill)
    change(bill, { tenderId: '', remittanceAmount: bail ?? '' })
    dropStrayBankData(bill)
  },
})

function takeTender(bill: Deposit, tender: Tender) {
  dropYearUnless(bill, tender.businessTeam)
  take(bill, tender, [], { preProjectId: 'prepareProjectId', projectUndertaker: 'undertaker', teamId: 'businessTeam' })
}

/** The tender names the project. */
export const leadingTenderChoice = (bill: Deposit): ChoiceOptions<Tender, ProjectRecord | null | undefined> => ({
  brings: ({ prepareProjectId: id }) => readProject(id),
  onPick(tender, project) {
    takeTender(bill, tender)
    if (tender.id) take(bill, project, [], { projectCode: 'finalNo', attributionYear: 'year' })
    change(bill, tender.id ? {} : { remittanceAmount: '' })
  },
})

/**
 * One of the project's tenders names the amount: that of its result, or its own bond when the result can't be read.
 * Without a result the first one leaves what was entered.
 */
export const followingTenderChoice = (bill: Deposit): ChoiceOptions<Tender, Amount> => ({
  async brings({ id, tenderBond }) {
    if (!id) return
    const entered = !bill.tenderId && Number(bill.remittanceAmount) ? bill.remittanceAmount : undefined
    return api
      .queryResultByTenderId({ tenderId: id })
      .then(need)
      .then(
        result => result?.bail ?? entered,
        () => tenderBond,
      )
  },
  onPick(tender, amount) {
    if (!tender.id) return
    takeTender(bill, tender)
    change(bill, { remittanceAmount: amount ?? '' })
  },
})

/** The one that was linked `before` comes back with the payee of then: the applicant may have corrected him. */
export function takeEarlierDeposit(bill: Deposit, earlier: Partial<DepositBill>, before?: Partial<Deposit>) {
  const isBack = !!earlier.id && earlier.id === before?.relDepositBill
  take(bill, isBack ? before : earlier, ofEarlierPayee)
  take(bill, earlier, [], { originPaymentAmount: 'remittanceAmount' })
  change(bill)
}
