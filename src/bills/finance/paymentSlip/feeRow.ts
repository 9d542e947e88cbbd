/*
 * Builds the row kind through which a payment slip edits and shows what it pays for. `feeRow`
 * picks a set of fields and a matching set of read-only lines by the slip's `isRelContract`: a
 * prepayment on a contract or the payment of an expense claim. Picks and typed amounts write to
 * the row alone. `onChange` then carries the result to the slip: the amount each time, and the
 * payee only when the row pays for something else than before.
 */
import { erpPurchaseContractQueryById } from '@/api'
import { need } from '@/api/request'
import { isPlain, isPositive } from '@/bills/shared/amounts'
import { assign, fields, take } from '@/fields'
import { coded, named, type Line } from '@/frames/detail'
import type { Shown } from '@/frames/bill'
import type { RowKind } from '@/frames/form'
import { lookedUp } from '@/qx-components/lookedUp/lookedUp'
import {
  contractsPopup,
  reimbursementBills,
  projectsPopup,
  purchaseContracts,
  type PurchaseContract,
} from '@/qx-components/pickers'
import { is } from '@/utils/codes'
import { keysOf } from '@/utils/keys'
import { money, sum } from '@/utils/money'
import { amountsForClaim, followingAmounts } from './feeAmounts'
import { readContractName } from './feeLines'
import { noPayee, readPayee } from './payee'
import { PaymentSlipFeeRow, type PaymentSlip } from './paymentSlip'

type Row = Shown<PaymentSlipFeeRow>

const WRONG = '请输入正确的金额!'
const NO_TEAM = '请先选择费用所属团队'

/** One is chosen here, but a row from the desktop may name several, and the register reads one at a time. */
const purchaseContractsOfRow: typeof purchaseContracts = {
  ...purchaseContracts,
  async read(ids) {
    // The requests run side by side, and one failure rejects the whole read.
    const answers = await Promise.all(keysOf(ids).map(id => erpPurchaseContractQueryById<PurchaseContract>({ id })))
    // The first answer lends its envelope, and `result` becomes the list of records in the order
    // of the ids. If `keysOf` yields no id, the spread of undefined adds nothing and the list is
    // empty.
    return { ...answers[0]!, result: answers.map(need) }
  },
}

/**
 * Nobody can type into these figures, yet they stay required and checked, so a claim that brings
 * no usable amount shows up here. One message serves both for a missing and for a malformed value.
 */
const figure = (message = WRONG) => ({ readonly: true, required: message, check: isPlain(message) })
const payment = (row: Row) => ({
  required: WRONG,
  check: isPositive(WRONG),
  // The amounts that depend on this one are worked out from the whole row.
  onTyped: () => assign(row, followingAmounts(row)),
})

function claimFields(row: Row, { teamId, applicant }: PaymentSlip) {
  const f = fields(row)
  return [
    f.pick('relReimbursementBillId', '关联费用报销单', reimbursementBills, {
      required: '请输入关联费用报销单!',
      locked: !teamId && NO_TEAM,
      query: { applicant, teamId, checkStatus: 2, isBalanced: '0' },
      // The picked claim supplies the amounts that are read-only below.
      onPick: claim => assign(row, amountsForClaim(row, claim)),
    }),
    f.text('payableAmount', '应付（元）', figure()),
    f.text('paidAmount', '已付（元）', figure()),
    f.text('deductionAmount', '扣款（元）', figure()),
    f.money('currentDeductionAmount', '本次扣款（元）', {
      placeholder: '请输入本次扣款金额',
      check: isPlain(WRONG),
      onTyped: () => assign(row, followingAmounts(row)),
    }),
    f.money('currentPaidAmount', '本次支付（元）', { ...payment(row), placeholder: '请输入本次支付金额' }),
    f.text('unpaidAmount', '未付款（元）', figure('未付款金额不正确!')),
  ]
}

function prepaymentFields(row: Row, { teamId, applicant: companyId, proposer }: PaymentSlip) {
  const f = fields(row)
  // With a project the contract queries go by it alone; without one they fall back on the company
  // and the team.
  const { projectId } = row
  // The first missing choice gives the message: with neither team nor company it asks for the
  // team. It is false once both are there.
  const locked = (!teamId && NO_TEAM) || (!companyId && '请先选择申请公司')
  return [
    f.pick('projectId', '项目名称', projectsPopup, {
      locked: !teamId && NO_TEAM,
      query: { companyId, teamId, applyUser: proposer, isRdTask: 'development' },
      onPick(project) {
        take(row, project, [], { projectCode: 'finalNo', projectYear: 'year' })
        // The contract belonged to the former project's choice, so it goes. Picking another
        // contract type empties it too, because each type has its own picker and ids.
        assign(row, { contractId: '' })
      },
    }),
    f.shown('projectCode', '项目编号'),
    f.dict('projectYear', '业绩归属年度', 'yjgsnd', { readonly: true }),
    f.dict('contractType', '合同类型', 'contract_type', { onPick: () => assign(row, { contractId: '' }) }),
    is(row.contractType, 1) &&
      f.pick('contractId', '合同名称', contractsPopup, {
        locked,
        placeholder: '请选择合同',
        heading: '请选择关联付款合同',
        query: { htlx: '2', status: '2', ...(projectId ? { projectId } : { signUnit: companyId, jytd: teamId }) },
      }),
    is(row.contractType, 2) &&
      f.pick('contractId', '合同名称', purchaseContractsOfRow, {
        locked,
        placeholder: '请选择采购合同',
        heading: '请选择关联采购合同',
        query: projectId ? { projectId } : { demandCompanName: companyId, teamId },
      }),
    f.money('currentPaidAmount', '本次预付金额（元）', payment(row)),
  ]
}

/**
 * The key holds type and id together, as the same id under another type would be another contract.
 * Without either there is no look-up and the name is ''.
 */
const contractName = (row: Row) =>
  row.contractType && row.contractId
    ? lookedUp(`contracts ${row.contractType} ${row.contractId}`, () => readContractName(row), String)
    : ''

const prepaymentLines = (row: Row): Line[] => [
  ['项目名称', row.projectId_dictText || named(projectsPopup, row.projectId)],
  ['项目编号', row.projectCode],
  ['业绩归属年度', row.projectYear],
  ['合同类型', coded(row.contractType, 'contract_type')],
  ['合同名称', contractName(row)],
  ['本次预付金额（元）', row.currentPaidAmount],
]

const claimLines = (row: Row): Line[] => [
  ['费用报销单', row.relReimbursementBillId_dictText || named(reimbursementBills, row.relReimbursementBillId)],
  ['应付（元）', row.payableAmount],
  ['已付（元）', row.paidAmount],
  ['扣款（元）', row.deductionAmount],
  ['本次扣款（元）', row.currentDeductionAmount],
  ['本次支付（元）', row.currentPaidAmount],
  ['未付款（元）', row.unpaidAmount],
]

/**
 * The amount is left out on purpose of the comparison's result: a row changed from 100 to 200 on
 * the same contract still pays the same. The comparison is strict, so undefined and '' count as
 * different and lead to a new look-up.
 */
const paysTheSame = (row: Row, other: Row) =>
  (['contractType', 'contractId', 'relReimbursementBillId'] as const).every(name => row[name] === other[name])

/** The slip's one fee row. It decides the amount, and who is paid. */
export function feeRow(slip: PaymentSlip): RowKind<PaymentSlipFeeRow> {
  // Settled once for fields and lines alike, so that both speak of the same kind of payment.
  const isPrepayment = is(slip.isRelContract, 1)
  return {
    record: PaymentSlipFeeRow,
    name: () => '费用信息表单',
    words: { editor: '费用信息表单' },
    can: { add: !slip.itemList.length },
    fields: row => (isPrepayment ? prepaymentFields : claimFields)(row, slip),
    lines: isPrepayment ? prepaymentLines : claimLines,
    // A stored row may lack what only typing would bring.
    onOpen: row => void (row.unpaidAmount ??= followingAmounts(row).unpaidAmount),
    onChange(rows, { saved: [saved], before }) {
      // Without a saved row only the amount is renewed, from the rows that are left, and the payee
      // stays. `Number` turns text such as "1200.00" into 1200.
      if (!saved) return assign(slip, { payAmount: Number(money(sum(rows, 'currentPaidAmount'))) })
      // A payee chosen by hand survives a mere change of amount. A slip without a payee is looked
      // up again even if the row pays for the same.
      const keepsPayee = !!slip.payeeName && !!before && paysTheSame(before, saved)
      // Emptied first: after a failed look-up the money must not go to the payee of the contract before.
      assign(slip, { payAmount: saved.currentPaidAmount, ...(!keepsPayee && noPayee) })
      // The promise yields a function and writes nothing itself, so the slip changes only when
      // that function is called.
      if (!keepsPayee) return readPayee(rows[0] ?? saved).then(payee => () => assign(slip, payee))
    },
  }
}
