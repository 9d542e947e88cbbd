import { isPlainAmount } from '@/bills/shared/amounts'
import { fields } from '@/fields'
import { coded, type Line } from '@/frames/detail'
import type { Shown } from '@/frames/bill'
import { clientRowId, type RowKind } from '@/frames/form'
import { big, minus, money, sum, type Amount } from '@/utils/money'
import { settledNote } from '../paymentRow'
import { PLAN_MISSES } from '../pay/checks'
import type { Party, Payment } from '../rows'
import { hundredths, shareOfAmount } from '../shareFigures'
import type { SrmPayContractMaterialRow, SrmPayContractPlanRow, SrmPayContractRecord } from './srmContract'

const signerLabels = { gsdaId: '我方经办人', khdaId: '对方盖章人' }

/** A contract that was made on the phone has no agents, but whoever seals it electronically. */
export const partyLines =
  (name: 'gsdaId' | 'khdaId') =>
  (party: Shown<Party>): Line[] => [
    ['单位名称', party[`${name}_dictText`]],
    ['委托代理人', party.entrustedAgent],
    ['联系电话', party.liaisonMobile],
    !!party.psnName && [signerLabels[name], party.psnName],
    !!party.psnName && ['联系方式', party.psnMobile],
  ]

export const materialLines = (row: Shown<SrmPayContractMaterialRow>): Line[] => [
  ['物料分类', row.categorizeCodeId_dictText],
  ['物料编号', row.materialBillId],
  ['物料名称', row.materialName],
  ['规格型号', row.specification],
  ['采购单位', row.unit_dictText],
  ['采购数量', row.amount],
  ['单价(元)', row.unitPrice],
  ['金额(元)', row.totalPrices],
  ['发票类型', row.invoiceType_dictText],
  ['税率', row.taxRate],
  ['备注', row.remark],
]

/** A plan that was made on the phone names its payments itself, and says on what they hang. */
export const planLines = (row: Shown<SrmPayContractPlanRow & Pick<Payment, 'kxrq'>>): Line[] => [
  ['款项名称', row.contractPayment_dictText || row.kxmc || coded(row.contractPayment, 'contract_payment')],
  ['付款比例(%)', row.ratioPayment],
  ['金额(元)', row.je],
  !!row.kxrq && ['预计款项日期', row.kxrq],
  ['付款条件', row.paymentTerms || row.kxjdsm],
  ['备注', row.remark],
]

class NewPlanRow implements SrmPayContractPlanRow {
  id = clientRowId()
  contractPayment = ''
  ratioPayment = ''
  paymentAmount = ''
  remark = ''
}

/**
 * A share has two decimals, and amounts that differ a little make the same one: what the other payments leave of the total
 * comes first, then the amount that stands.
 */
export function followRatio(row: SrmPayContractPlanRow, total: Amount, plan: SrmPayContractPlanRow[] = []) {
  const others = plan.filter(({ id }) => id !== row.id)
  const left = minus(total, sum(others, 'je'))
  const isMeant = (amount: Amount) => money(shareOfAmount(total, amount)) === money(row.ratioPayment)
  const share = hundredths(total, row.ratioPayment, 100).toFixed(2)
  row.paymentAmount = row.je = money([left, row.je].find(isMeant) ?? share)
}

const belowPaid = (row: SrmPayContractPlanRow) =>
  big(row.paymentAmount).lt(big(row.collectMoney)) && settledNote({ htlx: 2 }, row)

/** Each amount is rounded by itself: half a cent a payment may be missing. */
export const checkPlan = ({ bchte, purchaseContractPayments: plan }: SrmPayContractRecord) =>
  big(minus(sum(plan, 'je'), bchte))
    .abs()
    .gt(big(plan.length).times(0.005)) && PLAN_MISSES

/** A payment as a share of the contract's total. */
export const planRow = (total: Amount, plan: SrmPayContractPlanRow[] = []): RowKind<SrmPayContractPlanRow> => ({
  record: NewPlanRow,
  name: '款项',
  lines: planLines,
  // A row may have its amount and its terms only for the cards.
  onOpen(row) {
    row.paymentAmount ||= row.je ?? ''
    row.paymentTerms ||= row.kxjdsm ?? ''
  },
  fields(row) {
    const f = fields(row)
    return [
      f.dict('contractPayment', '款项名称', 'contract_payment', {
        required: '请选择合同款项!',
        onPick: ({ text }) => (row.kxmc = text),
      }),
      f.number('ratioPayment', '付款比例（%）', {
        required: true,
        digit: 2,
        min: 0.01,
        max: 100,
        check: ratio => (!isPlainAmount(ratio) && '请输入正确的比例（保留两位小数）!') || belowPaid(row),
        onLeft: () => followRatio(row, total, plan),
      }),
      f.text('paymentAmount', '金额（元）', {
        readonly: true,
        required: '请输入付款金额!',
        check: amount => !isPlainAmount(amount) && '付款金额只可保留两位小数!',
      }),
      f.dict('payMode', '支付方式', 'pay_mode', { starred: true }),
      f.dict('ticketPaymentSequence', '票款顺序要求', 'ticket_payment_sequence', { starred: true }),
      f.area('paymentTerms', '付款条件', { onTyped: terms => (row.kxjdsm = terms) }),
      f.area('remark', '备注'),
    ]
  },
})
