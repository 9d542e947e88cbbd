/*
 * Defines payment slips and deposit bills, makes their sample rows and books a slip against what
 * it pays. For a sample slip, `feeRow` picks a claim or contract, `payeeOf` finds who gets the
 * money, and `makeSlips` joins both into the bill with its one item. Deposits start from a tender,
 * whose project fills most of their fields through `depositFor`. `bookPayment` goes the other way
 * and writes a slip's items back to the claim or contract. The two routes report the bail held on
 * a tender.
 */
import { area, type Fields, type Row } from '../area'
import type { Db } from '../db'
import { credit, total } from '../ledger'
import { accountant, head, informed } from '../nodes'
import type { Samples } from '../samples'

const slips = '/api/erp/finance/payment/erpFinancePaymentSlip'
const deposits = '/api/erp/finance/deposit/erpFinanceProjectDepositBill'
/**
 * This and the next are short table names, while the two paths above also serve as keys of the
 * tables declared below.
 */
const claims = 'erpFinanceReimbursementBill'
const tenders = 'erpOmcTenderFinal'

const supplier = (samples: Samples) => samples.of('erpPurchaseSupplier', row => row.commercialType === '2')

/**
 * The remainder of index by 3 decides what is paid: 0 a reimbursement claim, 1 purchase contracts,
 * 2 a contract from `erpOmcContractManagerFinal`. The caller reads `contractId` and
 * `currentPaidAmount` from the result, so a new kind has to fill at least the amount.
 */
function feeRow(samples: Samples, head: Fields, index: number): Fields {
  const kind = index % 3
  if (kind === 0) {
    // A claim without a positive amount would give a slip over nothing. The whole amount is paid
    // at once, which is why nothing remains unpaid in the row.
    const claim = samples.earlier(claims, head, row => row.reimbursementAmount > 0)
    const amount = Number(claim.reimbursementAmount)
    return {
      relReimbursementBillId: claim.id,
      payableAmount: amount,
      paidAmount: 0,
      deductionAmount: 0,
      currentDeductionAmount: 0,
      currentPaidAmount: amount,
      unpaidAmount: 0,
    }
  }
  if (kind === 1) {
    // A contract must be finished and older than the slip, otherwise the slip would pay for
    // something not yet signed at its date.
    const signed = samples.db
      .table('erpPurchaseContract')
      .find({ stage: 'done' })
      .filter(row => row.createTime < head.createTime)
    // The slip at index 1 asks for two contracts, so that one sample carries a comma list in
    // `contractId`; later slips of this kind ask for one.
    const paid = samples.some(signed, index === 1 ? 2 : 1)
    const currentPaidAmount = Math.round(total(paid, 'totalAmount') * 0.3)
    return { contractType: '2', contractId: paid.map(row => row.id).join(','), projectId: '', currentPaidAmount }
  }
  // The contract must predate the slip here too. Its `xmmc` goes into `projectId`, so it is
  // expected to hold an id, while `xmbh` gives the code.
  const { id, xmmc, xmbh, yjgsnd, bchte } = samples.of(
    'erpOmcContractManagerFinal',
    row => row.htlx === '2' && row.createTime < head.createTime,
  )
  // The advance is 30 percent in whole units: a `bchte` of 12,346 gives 3,703.8 and so 3,704. The
  // contract type set here later tells `bookPayment` which field of the contract to credit.
  return {
    contractType: '1',
    contractId: id,
    projectId: xmmc,
    projectCode: xmbh,
    projectYear: yjgsnd,
    currentPaidAmount: Math.round(bchte * 0.3),
  }
}

/** The contract's other side, where a contract is paid. */
function payeeOf(samples: Samples, { contractId = '' }: Fields) {
  const { db } = samples
  // Where a slip pays several contracts, the first one decides the payee. The default in the
  // signature keeps `split` from failing on a claim's row, which has no contract.
  const [mainId] = contractId.split(',')
  const [party] = db.table('erpOmcContractManagerEntrustFinal').find({ mainId })
  // The supplier named on the contract itself comes first, then the party of its entrust record.
  // If the id chosen leads to no record, a supplier from the samples steps in, so that the bank
  // fields can be filled.
  return db.record(db.record(mainId)?.supplyCompanName ?? party?.khdaId) ?? supplier(samples)
}

function makeSlips(samples: Samples) {
  // The accounting teams of one department, among them the one kept for 2023, so the slips differ
  // in `teamYear`.
  const teams = samples.db.table('erpOmcTeamManager').rows.filter(row => row.tdlx === '3' && row.orgCode === 'A01A06')
  return samples.bills(24, 'FK').map(({ billNo, head }, index) => {
    const team = teams[index % teams.length]
    // The team's first company counts as its own when it belongs to several.
    const own = team.belongCompanyId.split(',')[0]
    // Slips 1, 6, 11, 16 and 21 are filed by another company than the team's own, and these are
    // the ones that need the written explanation.
    const isForeign = index % 5 === 1
    // Must come before the payee, which is derived from the contract in this row.
    const fee = feeRow(samples, head, index)
    const payee = payeeOf(samples, fee)
    // The fields after `head` override it: the first twelve slips keep the stage they were given,
    // the other twelve are done. The item repeats the fee with its full amount still uncharged, so
    // `payAmount` and the item agree.
    return {
      ...head,
      billNo,
      teamId: team.id,
      teamYear: team.tdnd,
      applicant: isForeign ? samples.of('erpCompanyFiles', row => row.id !== own).id : own,
      companyDiffInstruction: isForeign ? '合同由兄弟公司签订，须由签约主体付款' : '',
      billCategory: '2',
      isRelContract: fee.contractId ? '1' : '0',
      payAmount: fee.currentPaidAmount,
      payMode: index % 7 === 6 ? '3' : '1',
      payeeName: payee.id,
      payeeBankName: payee.bankName,
      payeeAccountNo: payee.bankAccountNo,
      cnapsCode: payee.cnapsCode,
      postscript: '',
      payRemark: fee.contractId ? '按合同约定支付首期预付款' : '报销单已审批，支付供应商尾款',
      attachments: index % 2 ? '' : 'upload/付款通知书_1730000000021.pdf',
      isBalanced: '0',
      itemList: [{ ...fee, onChargedAmount: 0, unChargedAmount: fee.currentPaidAmount }],
      stage: index >= 12 ? 'done' : head.stage,
    }
  })
}

/** What a deposit says of its project and its amount. */
export const depositOn = (project: Row, amount: number) => ({
  applicant: project.signUnit,
  preProjectId: project.id,
  projectCode: project.finalNo,
  attributionYear: project.year,
  projectUndertaker: project.undertaker,
  teamId: project.teamName,
  remittanceUnit: project.signUnit,
  remittanceAmount: amount,
  currentPaymentAmount: amount,
  unreturnAmount: amount,
})

/**
 * Shared by the generated deposits and the round one. `depositOn` sets the paid and the unreturned
 * amount alike, which matches a returned amount of 0. From category 3 on there is also a letter of
 * five times the amount: 3,000 gives 15,000, while categories 1 and 2 leave it empty.
 */
function depositFor(samples: Samples, head: Fields, tender: Row, feeCategory: number, amount: number): Fields {
  // The tender has to point at an existing project, since its fields are read without a check.
  const project = samples.db.record(tender.prepareProjectId)!
  const branch = samples.of('erpFinanceKingdeeBaseBank')
  return {
    ...depositOn(project, amount),
    billCategory: '3',
    feeCategory: String(feeCategory),
    tenderId: tender.id,
    isRelDeposit: feeCategory === 2 ? '0' : '',
    remittanceEndTime: samples.ahead(head, 3, 20),
    remittanceAccountRequirements: '1',
    remittanceMode: '2',
    letterAmount: feeCategory > 2 ? amount * 5 : '',
    returnAmount: 0,
    serviceCharge: 0,
    interestAmount: 0,
    payeeUnit: samples.db.titleOf(project.ownerUnit),
    cnapsCode: branch.id,
    payeeBankName: branch.bankBranchName,
    payeeAccountNo: samples.bankCard(),
    payeeContacts: '钱主任',
    payeeContactInfo: samples.phone(),
    estimateRefundTime: samples.ahead(head, 60, 180),
    postscript: '',
    remark: '按招标文件要求缴纳，须从基本户转出',
    attachments: '',
    isBalanced: '0',
    isReturn: '0',
  }
}

/** Round figures to try the arithmetic with. */
function addRoundOnes(samples: Samples) {
  // The contract, the claim and the tender's project belong to this one team, so they can be tried
  // together.
  const team = samples.homeTeam()
  const payee = supplier(samples)
  const [claim, purchase, deposit] = ['FYBX9', 'CGHT9', 'BZJ9'].map(prefix => samples.bills(1, prefix)[0])
  // A copy of an existing contract under a new head. Clearing the id after the spread matters, as
  // the copy would otherwise carry the id of the contract it came from.
  samples.add('erpPurchaseContract', {
    ...samples.db.table('erpPurchaseContract').whole(samples.of('erpPurchaseContract')),
    ...purchase.head,
    id: undefined,
    purchaseBill: purchase.billNo,
    teamId: team.id,
    demandCompanName: team.belongCompanyId,
    stage: 'done',
  })
  // `totalPayAmount` and `deductionAmount` are the fields `bookPayment` credits, so a trial
  // payment starts from 200 and 50 here.
  samples.add(claims, {
    ...claim.head,
    billNo: claim.billNo,
    teamId: team.id,
    applicant: team.belongCompanyId,
    applyExplain: '检测耗材采购，分次付款',
    feeCategory: '2',
    isPay: '1',
    accumulateAmount: 1000,
    payAmount: 200,
    totalPayAmount: 200,
    chargedAmount: 100,
    deductionAmount: 50,
    transferType: '2',
    accountName: payee.id,
    bankName: payee.bankName,
    accountNo: payee.bankAccountNo,
    cnapsCode: payee.cnapsCode,
    isBalanced: '0',
    stage: 'done',
  })

  // The team needs a project with this status; with none found, reading its year below would
  // throw.
  const project = samples.db.table('erpOmcProject').find({ status: '2', teamName: team.id })[0]
  // Added before the deposit, which needs the id of the stored tender. A bond of 3,000 and a bail
  // of 5,000 differ on purpose of telling them apart, and the bail makes the tender visible to
  // both routes below.
  const tender = samples.add(tenders, {
    ...samples.of(tenders),
    id: undefined,
    finalNo: `TBDA${project.year}0900`,
    projectName: project.projectName,
    prepareProjectId: project.id,
    undertaker: project.undertaker,
    businessTeam: project.teamName,
    tenderUnit: project.signUnit,
    tenderBond: 3000,
    bail: 5000,
  })
  // Takes the tender's bond of 3,000 under category 1, so there is no letter amount. The stage
  // stands last to win over the one in the head.
  samples.add(deposits, {
    ...deposit.head,
    billNo: deposit.billNo,
    ...depositFor(samples, deposit.head, tender, 1, 3000),
    stage: 'done',
  })
}

function bookPayment({ itemList }: Row, db: Db) {
  for (const row of itemList) {
    // An item that pays a contract names no claim, so there may be nothing here. The check before
    // the direct write below covers that case.
    const claim = db.record(row.relReimbursementBillId)
    credit(claim, 'totalPayAmount', row.currentPaidAmount)
    credit(claim, 'deductionAmount', row.currentDeductionAmount)
    // The claim is settled once nothing remains unpaid. Zero, an empty string and a missing value
    // all count as nothing, while a remainder of 650 leaves the claim open.
    if (claim && !Number(row.unpaidAmount)) claim.isBalanced = '1'
    // The type is declared numeric below but the samples write it as text, so it is compared as a
    // string.
    const paid = String(row.contractType) === '1' ? 'realCollectionPaymentMoney' : 'practicalPaidAmount'
    credit(db.record(row.contractId), paid, row.currentPaidAmount)
  }
}

export default area({
  tables: {
    [slips]: {
      verbs: { getBillNo: 'number', allList: 'page' },
      title: 'billNo',
      number: 'FK',
      coded: { payMode: 'payment_type' },
      children: {
        itemList: {
          table: `${slips}FeeDetail`,
          key: 'billId',
          within: 'list',
          // A page would come with its contracts' names; for a bare list the app looks them up.
          verbs: { queryByBillId: 'list', queryBillInfoByBillId: 'page' },
        },
      },
      through: { contractId: ['itemList.contractId'], relReimbursementBillId: ['itemList.relReimbursementBillId'] },
      initial: { isBalanced: '0' },
      rows: makeSlips,
      bill: {
        name: '付款申请',
        type: 'finance',
        icon: 'money',
        flow: 'onl_erp_finance_payment_slip',
        form: '/pages/finance/ErpFinancePaymentSlipForm',
        detail: '/pages/synergy/erpFinancePaymentSlipList',
        nodes: [head, accountant('/pages/synergy/ErpFinancePaymentSlipFormBack'), informed],
        books: bookPayment,
      },
    },
    [deposits]: {
      verbs: { getBillNo: 'number', allList: 'page', queryByEntity: 'one' },
      title: 'billNo',
      number: 'BZJ',
      initial: { isBalanced: '0', isReturn: '0' },
      rows: samples =>
        samples.bills(28, 'BZJ', 200).map(({ billNo, head }, index) => {
          // The stage is settled before `depositFor` runs; the first twelve keep their own, the
          // other sixteen are done.
          const bill = { ...head, billNo, stage: index >= 12 ? 'done' : head.stage }
          // The tender must be older than the deposit paid for it.
          const tender = samples.of(tenders, row => row.createTime < head.createTime)
          // Categories run from 1 to 5 and start over: index 0 gives 1, index 4 gives 5, index 5
          // gives 1 again. So three deposits in every five carry a letter amount.
          return { ...bill, ...depositFor(samples, bill, tender, (index % 5) + 1, Number(tender.tenderBond)) }
        }),
      bill: {
        name: '保证金申请',
        type: 'finance',
        icon: 'seal',
        flow: 'onl_erp_finance_project_deposit_bill',
        form: '/pages/finance/ErpFinanceProjectDepositBillForm',
        detail: '/pages/synergy/erpFinanceProjectDepositBillList',
        nodes: [head, accountant('/pages/synergy/ErpFinanceProjectDepositBillFormBack'), informed],
      },
    },
  },

  numeric: ['payMode', 'contractType', 'remittanceMode'],
  coded: {
    billCategory: 'bill_category',
    contractType: 'contract_type',
    feeCategory: 'fee_category_project',
    isRelDeposit: 'yes_or_no',
    remittanceMode: 'remittance_mode',
    remittanceAccountRequirements: 'remittance_account_requirements',
    isBalanced: 'yes_no',
  },

  samples: addRoundOnes,

  routes: {
    'GET /api/erp/omc/tenderresult/erpOmcTenderResult/queryResultByTenderId': ({ db, query: { tenderId } }) => {
      // An unknown tender and one without bail, or with a bail of 0, both answer null.
      const bail = db.record(tenderId)?.bail
      return bail ? { tenderId, bail } : null
    },
    'GET /api/erp/omc/tender/erpOmcTenderResultFinal/queryTenderResultDataByProjectId': ({ db, query }) => {
      // With several tenders for a project, the last in table order that has a bail wins; later
      // ones without bail are passed over.
      const tender = db.table(tenders).rows.findLast(row => row.prepareProjectId === query.projectId && row.bail)
      return tender ? { tenderId: tender.id, bail: tender.bail } : null
    },
  },
})
