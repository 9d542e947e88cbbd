/*
 * Builds the fields of the claim's single purchase fee and fills in what a project or contract
 * brings along. Contracts come from two sources: with a project chosen, from the archived
 * contracts of that project, and without one, from the purchase contracts, whose supplier can
 * become the payee. A pick first fetches through `brings`, then `onPick` writes the result to the
 * fee and, for the payee, to the claim.
 */
import {
  erpFinanceRepaymentSlipApi as api,
  erpOmcContractManagerFinalList,
  erpOmcContractManagerFinalQueryById,
  erpPurchaseContractQueryById,
  type MaterialCategory,
} from '@/api'
import { need, readRows } from '@/api/request'
import { assign, fields } from '@/fields'
import { contractsPopup, projectsPopup, purchaseContracts, type PurchaseContract } from '@/qx-components/pickers'
import { is } from '@/utils/codes'
import { minus, money, type Amount } from '@/utils/money'
import { supplierAsPayee } from '../account'
import { taxFields } from '../taxFields'
import { forInvoiceType } from '../taxSplit'
import { noPayee } from './choices'
import type { ExpenseClaimBill } from './records'

interface FeeCategory extends MaterialCategory {
  checkPosition?: string | null
}

interface ArchivedAmounts {
  receivablesPaymentMoney?: Amount
  realCollectionPaymentMoney?: Amount
  deductMoney?: Amount
}

const bigCategories = api.queryAllParent<FeeCategory[]>
const smallCategories = api.queryChildrenByParentId<FeeCategory[]>

/**
 * What is unpaid is the total less what was paid and what was deducted: 1000 with 400 paid and 100
 * deducted leaves 500. The first two amounts are kept as they came, or empty if missing.
 */
const contractAmounts = (total: Amount, paid: Amount, deducted: Amount) => ({
  paymentAmount: total ?? '',
  collectedAmount: paid ?? '',
  unpaymentAmount: money(minus(money(total), money(paid), money(deducted))),
})

const readPurchaseContract = (id: string) => erpPurchaseContractQueryById<PurchaseContract | null>({ id }).then(need)

/**
 * Without an id no request is made, and the empty object leaves the fee's amounts alone when
 * assigned.
 */
async function amountsOfPurchaseContract(id?: string) {
  if (!id) return {}
  const contract = await readPurchaseContract(id)
  return contractAmounts(contract?.totalAmount, contract?.practicalPaidAmount, contract?.deductCountAmount)
}

/**
 * The same three amounts as for a purchase contract, read from an archived one, which has its own
 * names for them.
 */
async function amountsOfArchivedContract({ id }: { id?: string }) {
  if (!id) return {}
  const contract = need(await erpOmcContractManagerFinalQueryById<ArchivedAmounts | null>({ id }))
  return contractAmounts(contract?.receivablesPaymentMoney, contract?.realCollectionPaymentMoney, contract?.deductMoney)
}

/**
 * Takes the first contract found for the project. If there is none the result is undefined, and
 * picking the project then empties both receivable amounts.
 */
async function receivablesOf({ id: xmmc }: { id?: string }): Promise<ArchivedAmounts | undefined> {
  if (!xmmc) return
  const asked = { xmmc, htlx: '1', status: '2,3' }
  return (await readRows<ArchivedAmounts>(erpOmcContractManagerFinalList(asked)))[0]
}

/** The supplier of the claim's purchase contract; nothing where it has none. */
export async function payeeOfContract({ feeCategory, purchaseyFeeInfo: fee }: ExpenseClaimBill) {
  // With a project, `relContractId` is the id of an archived contract, which must not be looked up
  // among the purchase contracts.
  if (!is(feeCategory, 1) || fee.projectId || !fee.relContractId) return
  return supplierAsPayee((await readPurchaseContract(fee.relContractId))?.supplyCompanName)
}

function categoryFields({ purchaseyFeeInfo: fee }: ExpenseClaimBill) {
  const f = fields(fee)
  const category = { required: true, text: 'categoryName', none: '暂无数据' } as const
  return [
    f.dropdown('bigCategory', '采购大类:', bigCategories, {
      ...category,
      // The small category and its `checkPosition` belong to the former big category.
      onPick: () => assign(fee, { smallCategory: '', checkPosition: '' }),
    }),
    f.dropdown('smallCategory', '采购小类:', smallCategories, {
      ...category,
      locked: !fee.bigCategory && '请先选择采购大类',
      query: { parentId: fee.bigCategory },
      onPick: ({ checkPosition }) => assign(fee, { checkPosition: checkPosition ?? '' }),
    }),
  ]
}

function contractFields(bill: ExpenseClaimBill) {
  const { purchaseyFeeInfo: fee, teamId, applicant, proposer } = bill
  const f = fields(fee)
  const locked = !teamId && !applicant && '请先选择团队和公司'
  // A function, so that it reads settlement and transfer type at the moment of the pick and not
  // when the fields were built.
  const paysSupplier = () => is(bill.settleType, 0) && is(bill.transferType, 2)
  // The first contract takes nothing away that was chosen before it.
  const former = fee.relContractId

  return [
    f.pick('projectId', '项目名称:', projectsPopup, {
      locked,
      query: { companyId: applicant, teamId, applyUser: proposer, isRdTask: 'development', queryParamType: '1' },
      brings: receivablesOf,
      onPick(project, receivables) {
        assign(fee, {
          projectCode: project.finalNo ?? '',
          performanceAttributionYear: project.year ?? '',
          contractTotalAmount: receivables?.receivablesPaymentMoney ?? '',
          contractActualCollectAmount: receivables?.realCollectionPaymentMoney ?? '',
        })
        // The contract was chosen under the former project or without one, so it goes with its
        // amounts and the payee. Without a contract the payee stays as entered.
        if (!fee.relContractId) return
        assign(fee, {
          relContractId: '',
          paymentProportion: '',
          paymentAmount: 0,
          collectedAmount: 0,
          unpaymentAmount: 0,
        })
        assign(bill, noPayee)
        // `teamId` on the fee marks a purchase contract: picking one sets it, and picking an
        // archived contract does not.
        if (!fee.teamId) return
        // That contract was none of a project's, and had brought these.
        assign(fee, { teamId: '', isSpecial: '' })
        // Runs after the type has been emptied, because `forInvoiceType` works from the fee as it
        // stands.
        assign(fee, forInvoiceType(fee, 'purchase'))
      },
    }),
    f.shown('projectCode', '项目编号:'),
    f.dict('performanceAttributionYear', '业绩归属年度:', 'yjgsnd', { readonly: true }),
    fee.projectId
      ? f.pick('relContractId', '关联采购合同:', contractsPopup, {
          required: true,
          placeholder: '请选择合同',
          query: { projectId: fee.projectId, htlx: '2', status: '2', isCategoryType: '1' },
          brings: amountsOfArchivedContract,
          onPick(_contract, amounts) {
            assign(fee, amounts)
            // Nothing here brings a new payee, so after another contract the field is left to be
            // filled again. With former contract 8 the payee is emptied; with none it stays.
            if (former && paysSupplier()) assign(bill, noPayee)
          },
        })
      : f.pick('relContractId', '关联采购合同:', purchaseContracts, {
          required: true,
          locked,
          query: { demandCompanName: applicant, teamId },
          // Amounts and payee are fetched together. The supplier is looked up only if the claim
          // pays one. A first contract that names no supplier gives an empty object, which keeps
          // the payee already entered; a later one still asks, so that the former supplier is not
          // simply kept.
          brings: ({ id, supplyCompanName }) =>
            Promise.all([
              amountsOfPurchaseContract(id),
              paysSupplier() && (former || supplyCompanName) ? supplierAsPayee(supplyCompanName) : {},
            ]),
          onPick(contract, [amounts, payee]) {
            // Read before anything is assigned, since it is compared with the contract's type
            // below.
            const { isSpecial } = fee
            assign(fee, { ...amounts, teamId: contract.teamId ?? '' })
            assign(bill, payee)
            // The contract's own invoice type comes first. If it names none, a first contract
            // keeps the type already chosen, while a later one empties it, as it may have come
            // from the former contract.
            const invoice = contract.invoiceCategory || (former ? '' : isSpecial)
            // Compared as strings because a code may be the number 1 or the text "1". If a first
            // contract does not change the type, the tax entries already made are left alone.
            if (!former && String(invoice) === String(isSpecial)) return
            assign(fee, { isSpecial: invoice })
            assign(fee, forInvoiceType(fee, 'purchase'))
          },
        }),
  ]
}

/**
 * The fee is read from the claim at each call, because a new category, team or company puts a new
 * `PurchaseFeeRow` in its place. Fields kept from before would go on writing to the record that
 * was replaced.
 */
export function purchaseFields(bill: ExpenseClaimBill) {
  const fee = bill.purchaseyFeeInfo
  const f = fields(fee)
  const words = { colon: ':', amount: { missing: '请输入报销金额!', wrong: '请输入正确的金额!' } } as const
  return [
    ...categoryFields(bill),
    ...contractFields(bill),
    f.dict('isSpecial', '发票类型:', 'cost_invoice_type', {
      required: true,
      // The tax fields depend on the invoice type, so they are brought in line with each choice of
      // it, as after a contract that changes it.
      onPick: () => assign(fee, forInvoiceType(fee, 'purchase')),
    }),
    fee.projectId && f.shown('contractTotalAmount', '收款合同金额(元):'),
    fee.projectId && f.shown('contractActualCollectAmount', '项目已回款金额(元)'),
    f.shown('paymentAmount', '应付款金额(元):'),
    f.shown('collectedAmount', '已付金额(元)'),
    f.shown('unpaymentAmount', '未付金额(含扣款)(元)'),
    ...taxFields(fee, 'purchase', words),
  ]
}
