/*
 * Builds sample collections and invoice applications on contracts that already exist, so
 * contracts, payment items, companies and users must be in the database first. Both makers draw a
 * contract through `receivable` and vary their rows by index, which keeps the mix of cases the
 * same whatever contract is drawn. `application` does the shared work for invoices, and
 * `addRoundOnes` reuses it on a contract of its own with easily checked figures. `ratesOf` and
 * `clerksOf` also serve the area's routes.
 */
import type { Row } from '../../area'
import type { Db } from '../../db'
import { total } from '../../ledger'
import type { Samples } from '../../samples'
import { applications, contracts, items } from './paths'

/** A receivable contract with its payment items. */
function receivable(samples: Samples) {
  const itemsOf = ({ id }: Row) => samples.db.table(items).find({ contractId: id })
  // At least three payment items are required because `makeCollections` takes the second and
  // `makeApplications` reaches to the third.
  const contract = samples.of(contracts, row => row.htlx === '1' && itemsOf(row).length > 2)
  return { contract, due: itemsOf(contract) }
}

export function makeCollections(samples: Samples) {
  return samples.bills(16, 'SK').map(({ billNo, head }, index) => {
    const { contract, due } = receivable(samples)
    // Indexes 3, 7, 11 and 15 of the sixteen are deposits. They take payer amount and payee from a
    // finished deposit bill and carry no item lines.
    const deposit =
      index % 4 === 3 ? samples.of('erpFinanceProjectDepositBill', row => row.stage === 'done') : undefined
    // A collection counts as claimed once it is done or has reached stage 2. Until then it names
    // no employee and no deposit bill.
    const isClaimed = head.stage === 'done' || head.stage === 2
    const item = due[1]
    const row = {
      projectId: contract.xmmc,
      projectCode: contract.xmbh,
      projectUndertaker: contract.xmcjr,
      projectYear: contract.yjgsnd,
      busiTeamId: contract.jytd,
      contractNo: contract.id,
      contractMoneyItemId: item.id,
      receivables: item.paymentMoney,
      collectedMoney: 0,
      totalDeductMoney: 0,
      amount: item.paymentMoney,
      deductMoney: 0,
      unreturnedMoney: 0,
    }
    // An item line is present on a claimed collection that is no deposit, and also on unclaimed
    // ones with an odd index. So index 5 has a line at any stage, index 4 has one when claimed,
    // and index 3, a deposit, has none.
    return {
      ...head,
      billNo,
      payee: head.proposer,
      remittanceUnit: contract.yzdw,
      remittanceDate: head.createTime.slice(0, 10),
      remittanceAmount: deposit?.remittanceAmount ?? item.paymentMoney,
      payMode: index % 5 === 4 ? '2' : '1',
      payeeUnit: deposit?.applicant ?? contract.qddw,
      bankName: '徽商银行合肥高新支行',
      payeeAccountNo: samples.bankCard(),
      remark: index % 2 ? '' : '业主已电话确认到账',
      isDeposit: deposit ? '1' : '0',
      employeeId: isClaimed ? contract.xmcjr : '',
      ...(deposit &&
        isClaimed && { depositBillId: deposit.id, feeCategory: deposit.feeCategory, interestAmount: 36.5 }),
      itemList: !deposit && (isClaimed || index % 2) ? [row] : [],
      attachments: 'upload/银行回单_1730000000031.pdf',
    }
  })
}

/** Three fifths of a contract are invoiced at 6 per cent, the rest at 9. */
export const ratesOf = (contract: Row) =>
  [
    { taxRate: '6', share: 60 },
    { taxRate: '9', share: 40 },
  ].map(({ taxRate, share }) => ({ taxRate, shouldInvoiceAmount: Math.round(contract.bchte * share) / 100 }))

/**
 * Builds the body of an application from pairs of payment item and amount. Negative amounts make
 * one that voids another. Without `issuedAt` the list of issued invoices stays empty.
 */
function application(samples: Samples, contract: Row, amounts: [item: Row, amount: number][], issuedAt?: string) {
  // The contract's `yzdw` must lead to a stored record, since the buyer's fields are read from it
  // without a check.
  const buyer = samples.db.record(contract.yzdw)!
  const rows = amounts.map(([item, invoiceAmount]) => ({
    projectId: contract.xmmc,
    projectCode: contract.xmbh,
    attributionYear: contract.yjgsnd,
    undertaker: contract.xmcjr,
    teamId: contract.jytd,
    projectContract: contract.id,
    contractFund: item.id,
    itemMoney: item.paymentMoney,
    estimateRefundTime: samples.date(20, 60),
    onInvoiceAmount: 0,
    invoiceAmount,
  }))
  const invoiceAmount = total(rows, 'invoiceAmount')
  // The whole amount is entered at the first rate, and the second stays without one. For a
  // contract of 20,000 the shares are 12,000 at 6 per cent and 8,000 at 9; `ratesOf` multiplies by
  // a whole percentage and rounds before dividing by 100, which leaves two decimals.
  const [first, second] = ratesOf(contract).map(rate => ({ ...rate, onInvoiceAmount: 0 }))
  const record = {
    invoiceNo: `2534200000${samples.whole(10_000_000, 99_999_999)}`,
    invoiceCategory: '1',
    taxRate: '6',
    invoiceAmount,
    remark: '',
    attachments: 'upload/电子发票_1730000000041.pdf',
  }
  return {
    sellerUnit: contract.qddw,
    teamId: contract.jytd,
    invoiceApplicant: clerksOf(samples.db)[0],
    invoiceCategory: '1',
    isCrossMonthInvalid: '0',
    invoiceTotalAmount: invoiceAmount,
    relBillId: '',
    buyerUnit: buyer.id,
    taxpayerIdNo: buyer.enterpriseCreditCode,
    companyAddress: buyer.enterpriseAddress,
    companyTel: '',
    bankName: buyer.bankName,
    bankAccountNo: buyer.bankAccountNo,
    invoiceRemark: contract.htmc,
    postscript: '',
    attachments: '',
    invoiceExpensesDetails: rows,
    invoiceTaxRateDetails: [
      { ...first, invoiceAmount, materialCategory: '1', pricingUnit: '1', pricingQuantity: 1 },
      second,
    ],
    issuedInvoices: issuedAt ? [{ ...record, createTime: issuedAt }] : [],
  }
}

/**
 * The order counts, as `application` takes the first id as the applicant. Both users must exist,
 * or reading `empId` fails.
 */
export const clerksOf = (db: Db): string[] => ['wangfang', 'liujing'].map(username => db.record(username)!.empId)

export function makeApplications(samples: Samples) {
  return samples.bills(26, 'KP', 300).map(({ billNo, head }, index) => {
    const { contract, due } = receivable(samples)
    // From index 12 on, applications are done whatever their head says, which gives the rate route
    // at least fourteen approved ones to add up.
    const stage = index >= 12 ? 'done' : head.stage
    // Even indexes take the third item alone, odd ones the second and third, at half their payment
    // money. An item of 10,000 is thus invoiced for 5,000.
    const amounts = due.slice(2 - (index % 2), 3).map((item): [Row, number] => [item, item.paymentMoney / 2])
    const issuedAt = stage === 'done' || stage === 2 ? head.createTime : undefined
    // `stage` comes last so that it overrides the one in `head`.
    return { ...head, billNo, ...application(samples, contract, amounts, issuedAt), stage }
  })
}

/** Round figures to try the arithmetic with: an item that is partly invoiced, an application and one that voids it. */
export function addRoundOnes(samples: Samples) {
  const team = samples.homeTeam()
  const [main] = samples.db.table(contracts).find({ htlx: '1', jytd: team.id })
  // A copy of a home team contract with its id cleared, so that it doesn't share the original's.
  // Its 20,000 equals the two items of 10,000 added below.
  const contract = samples.add(contracts, {
    ...main,
    id: undefined,
    finalNo: `${main.finalNo}-1`,
    htmc: '补充监测服务合同',
    status: '2',
    bchte: 20_000,
    realCollectionPaymentMoney: 0,
  })
  samples.add('erpOmcContractManagerEntrustFinal', { mainId: contract.id, khdaId: contract.yzdw, isFk: '1', isSk: '0' })
  // The first item has 6,000 left to invoice and the second 9,949.50, so both whole and broken
  // figures get tried.
  const [sampling, report] = [
    { nodeName: '采样完成款', invoicePaidAmount: 4000 },
    { nodeName: '报告提交款', invoicePaidAmount: 50.5 },
  ].map(item =>
    samples.add(items, {
      ...item,
      contractId: contract.id,
      paymentMoney: 10_000,
      realCollectionPaymentMoney: 0,
      deductMoney: 0,
      preCollectionDate: samples.date(30),
    }),
  )
  const [later, earlier] = samples.bills(2, 'KP9').map(({ billNo, head }) => ({ ...head, billNo }))
  // With sign 1 the rows come to 100 + 50.5 = 150.5 and an invoice is issued; with -1 they come to
  // -150.5 and none is.
  const invoiced = (sign: number) =>
    application(
      samples,
      contract,
      [
        [sampling, 100 * sign],
        [report, 50.5 * sign],
      ],
      sign > 0 ? earlier.createTime : undefined,
    )
  // Goes in first because the voiding application refers to its id through `relBillId`.
  const { id: relBillId } = samples.add(applications, { ...earlier, ...invoiced(1), stage: 'done' })
  samples.add(applications, { ...later, ...invoiced(-1), isCrossMonthInvalid: '1', relBillId, stage: 1 })
}
