/*
 * Handles progress payments to subcontractors on a project. payment works out a complete
 * application, with the owner's and the contractor's side, from one contract and an amount; both
 * the ordinary samples and addRoundOnes use it. The routes then add up what approved bills have
 * paid, per project or per contract. The contractor's side is stored as a child of the bill, so
 * approval has to be checked on the bill that side belongs to. The receivable contracts area comes
 * first because payment and the samples read its contracts.
 */
import { area, type Row } from '../area'
import type { Db } from '../db'
import type { Samples } from '../samples'
import receivableContracts from './receivableContracts'

const progress = '/api/erp/finance/projectProgress/erpFinanceProject'
const bills = `${progress}ProgressPaymentApplicationBill`
const contractors = `${progress}ConstructionPartyInfo`
const contracts = 'erpOmcContractManagerFinal'

/**
 * Gives a percentage with two decimals: 20,000 of 100,000 is 20, and 1 of 3 is 33.33. The whole
 * must not be zero, or the result is not a usable number.
 */
const percent = (part: number, whole: number) => Math.round((part / whole) * 10_000) / 100
/**
 * Converts each value, because adding amounts held as text would join them instead. An empty list
 * gives 0, but one row without the field makes the whole sum NaN.
 */
const total = (rows: readonly Row[], field: string) => rows.reduce((sum, row) => sum + Number(row[field]), 0)

/**
 * Treats the amount as the first payment on the contract, so paid, current and project totals are
 * all the same figure. The contract needs a nonzero bchte for the rate and an xmmc to find the
 * owner's contract.
 */
export function payment(samples: Samples, contract: Row, amount: number) {
  // The first contract of type '1' on the same project stands for the owner's side. There may be
  // none: isRelConllectionContract is then '0', and the owner's figures are made up from ten times
  // the amount.
  const [receivable] = samples.db.table(contracts).find({ xmmc: contract.xmmc, htlx: '1' })
  const payee = samples.of('erpPurchaseSupplier', row => row.commercialType === '2')
  const rate = percent(amount, contract.bchte)
  // The amount includes 9% tax, so the tax is amount / 1.09 × 0.09, rounded to cents. For 20,000
  // that is 1,651.38.
  const taxAmount = Math.round((amount / 1.09) * 9) / 100
  // The untaxed part is the remainder, 18,348.62 for 20,000, so that the two parts add up to the
  // amount; toFixed removes the floating-point tail. The returned amount is half of the adjusted
  // contract amount, which matches the fixed rate of 50.
  return {
    projectId: contract.xmmc,
    applicant: contract.qddw,
    projectBusiTeamId: contract.jytd,
    projectYear: contract.yjgsnd,
    projectPaidTotalAmount: amount,
    projectPaidRate: rate,
    isAdvance: '0',
    projectPurchaseCategories: '3',
    remark: '',
    attachments: 'upload/工程量确认单_1730000000051.pdf',
    ownerInfo: {
      isRelConllectionContract: receivable ? '1' : '0',
      conllectionContractId: receivable?.id,
      ownerContractAmount: receivable?.bchte,
      ownerAdjustedContractAmount: receivable?.bchte ?? amount * 10,
      ownerReturnedAmount: (receivable?.bchte ?? amount * 10) / 2,
      ownerReturnedRate: 50,
    },
    constructInfo: {
      isRelPaymentContract: '1',
      paymentContractId: contract.id,
      constructionContractAmount: contract.bchte,
      constructionAdjustedContractAmount: contract.bchte,
      invoicedTotalAmount: amount,
      paidAmount: 0,
      isSpecialInvoice: '1',
      reimbursementAmount: amount,
      taxAmount,
      untaxedAmount: Number((amount - taxAmount).toFixed(2)),
      currentPaymentAmount: amount,
      currentPaymentRate: rate,
      paidTotalAmount: amount,
      paidTotalRate: rate,
      payMode: '1',
      payeeName: payee.id,
      bankName: payee.bankName,
      accountNo: payee.bankAccountNo,
      remark: '第一期进度款，监理已签认',
    },
  }
}

/** Round figures to try the arithmetic with: two contracts of 100,000 on which 20,000 and 30,000 are paid. */
function addRoundOnes(samples: Samples) {
  const archive = samples.db.table(contracts)
  // Looks for a project without any contract of type '2', so that the two added below are its
  // whole construction side. The home team must have such a contract in force, or reading main
  // fails further down.
  const main = archive
    .find({ htlx: '1', status: '2', jytd: samples.homeTeam().id })
    .find(({ xmmc }) => !archive.find({ xmmc, htlx: '2' }).length)!
  const works = [
    { htmc: '管网施工分包合同', paid: 20_000 },
    { htmc: '设备安装分包合同', paid: 30_000 },
  ]
  // Bills and works are paired by position, so the number of bills requested has to equal the
  // length of works.
  for (const [index, { billNo, head }] of samples.bills(2, 'JDK9').entries()) {
    const { htmc, paid } = works[index]
    const finalNo = `${main.finalNo}-F${index + 1}`
    // A copy of the receipt contract under its own number, for example ending in -F1. The id is
    // cleared so that the copy does not carry the original's identity, and htlx '2' makes it count
    // as a construction contract.
    const contract = samples.add(contracts, {
      ...main,
      id: undefined,
      finalNo,
      htbh: finalNo,
      htmc,
      htlx: '2',
      bchte: 100_000,
    })
    // Worked out against the new contract, which gives rates of 20 and 30.
    const bill = payment(samples, contract, paid)
    // payeeName holds the supplier's id, despite its name. The contract gets the same supplier as
    // its party that the bill pays.
    const party = { khdaId: bill.constructInfo.payeeName, isFk: '0', isSk: '1' }
    samples.add('erpOmcContractManagerEntrustFinal', { ...party, mainId: contract.id })
    // The stage comes last so that it replaces the one in head; the totals below count approved
    // bills only.
    samples.add(bills, { ...head, billNo, ...bill, stage: 'done' })
  }
}

/** The contractors' sides of approved bills. */
const paid = (db: Db) => db.table(contractors).rows.filter(side => db.record(side.billId)?.bpmStatus === '3')

export default area({
  tables: {
    [bills]: {
      verbs: { getBillNo: 'number' },
      title: 'billNo',
      number: 'JDK',
      through: { contractId: ['constructInfo.paymentContractId'] },
      children: {
        ownerInfo: { table: `${progress}OwnerInfo`, key: 'billId', within: 'one', verbs: { queryByBillId: 'one' } },
        constructInfo: {
          table: contractors,
          key: 'billId',
          within: 'one',
          verbs: { queryByBillId: 'one' },
          coded: { payMode: 'pay_mode' },
        },
      },
      rows: samples =>
        samples.bills(12, 'JDK').map(({ billNo, head }) => {
          // Restricted to contracts with a project and an amount: payment searches by the project
          // and divides by the amount. Thirty percent is then paid, so a contract of 250,000 gives
          // a bill of 75,000.
          const contract = samples.of(contracts, row => row.htlx === '2' && row.xmmc && row.bchte)
          return {
            ...head,
            billNo,
            payee: head.proposer,
            ...payment(samples, contract, Math.round(contract.bchte * 0.3)),
          }
        }),
      bill: {
        name: '工程进度款支付申请',
        type: 'finance',
        icon: 'project',
        flow: 'onl_erp_finance_project_progress_payment_application_bill',
        form: '/pages/finance/ErpFinanceProjectProgressPaymentApplicationBillForm',
        detail: '/pages/synergy/erpProjectProgressPaymentApplicationBillList',
      },
    },
  },

  numeric: ['payMode', 'isSpecialInvoice', 'isRelPaymentContract', 'isRelConllectionContract'],
  coded: { isAdvance: 'YES_OR_NO', projectPurchaseCategories: 'purchase_categories', isSpecialInvoice: 'invoice_type' },

  buildsOn: [receivableContracts],
  samples: addRoundOnes,

  routes: {
    // Returns the approved payments of a project beside the sum of its construction contracts. The
    // two contracts from addRoundOnes make a constructAmount of 200,000.
    [`GET ${bills}/queryByProject`]: ({ db, query: { projectId } }) => {
      const works = db.table(contracts).find({ xmmc: projectId, htlx: '2' })
      // The side does not know its project, so it is read from the bill. That record is sure to
      // exist, as paid has already dropped sides without an approved bill.
      const sides = paid(db).filter(side => db.record(side.billId)!.projectId === projectId)
      // No construction contract gives null, which differs from having contracts on which nothing
      // is paid: there the total is 0.
      if (!works.length) return null
      return { projectTotalAmount: total(sides, 'currentPaymentAmount'), constructAmount: total(works, 'bchte') }
    },
    // Counts approved bills alone, so a payment still under way does not show up. A contract
    // without payments gives 0.
    [`GET ${contractors}/queryBillByContract`]: ({ db, query }) =>
      total(
        paid(db).filter(side => side.paymentContractId === query.contractId),
        'currentPaymentAmount',
      ),
    'GET /api/erp/omc/contractmanager/erpOmcContractManager/queryLastApplyByContractId': ({ db, query }) =>
      db
        .table('/api/erp/omc/contractmanager/erpOmcContractManager')
        .rows.find(row => query.contractNo && row.htbh === query.contractNo && row.bpmStatus === '3') ?? null,
  },
})
