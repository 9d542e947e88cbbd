/*
 * Defines the bill that settles the management fee on a project's receipts, with the card and the
 * editor for its rows. Picking a project fills one `Fee` row for each payment node of its
 * contract, and `feeOn` works out 20% of the amount received, not of the amount due. The same
 * function runs again when a row is opened and while the received amount is edited, so the fee
 * follows that amount and its own field is readonly.
 */
import { erpAuditManageClearingApi as api } from '@/api'
import { fields } from '@/fields'
import type { RowKind } from '@/frames/form'
import { isEmpty } from '@/utils/isEmpty'
import { money, times, type Amount } from '@/utils/money'
import { AuditBill, byHandler, registeredName, type AuditKind } from './auditBill'
import { contractWithNodes } from './project'

/** The management fee on what one payment node has brought in. */
interface Fee {
  paymentNodeName?: string | null
  paymentMoney: Amount
  realCollectionPaymentMoney: Amount
  manageMoney: Amount
  remark?: string | null
}

/** Settles the management fee on a project's receipts. */
class SettlementFee extends AuditBill {
  handlerId = ''
  handlerDeptId = ''
  handlerDeptIdText?: string
  teamName: string | null = ''
  file: string | null = null
  detailList: Fee[] = []
}

const FEE_RATE = 0.2

/**
 * An empty amount gives null and not a fee of zero, so callers can tell a missing receipt from a
 * real one. For 1000 received the fee is 1000 × 0.2 = 200, passed through `money`.
 */
export const feeOn = (received: Amount) => (isEmpty(received) ? null : money(times(received, FEE_RATE)))

export const settlementFee: AuditKind<SettlementFee> = {
  record: SettlementFee,
  api,
  head: byHandler,
  title: { prefix: '管理结算费用单', project: registeredName, date: 'YYYY年MM月DD日' },
  rows: { detailList: api.queryErpAuditManageClearingDetail },
  attachments: 'file',
  dictionaries: ['projectId'],
  async fromProject(project) {
    const { contract, nodes } = await contractWithNodes(project)
    return {
      projectName: project.projectName ?? '',
      teamName: project.teamName ?? null,
      contractId: contract?.id ?? '',
      contractName: contract?.htmc ?? '',
      detailList: nodes.map(({ nodeName, paymentMoney, realCollectionPaymentMoney }) => ({
        paymentNodeName: nodeName,
        paymentMoney,
        realCollectionPaymentMoney,
        manageMoney: feeOn(realCollectionPaymentMoney),
      })),
    }
  },
  process: {
    flowCode: 'onl_erp_audit_manage_clearing',
    formUrl: '/erp/audit/manage/modules/ErpAuditManageClearingForm',
    formUrlMobile: '/pages/synergy/ErpAuditManageClearingForm',
    beanName: 'ErpManageClearingFlow',
  },
}

export const feeRow: RowKind<Fee> = {
  name: '款项',
  lines: row => [
    ['款项名称', row.paymentNodeName],
    ['应收金额（元)', row.paymentMoney],
    ['实收金额(元)', row.realCollectionPaymentMoney],
    ['管理费(元)', row.manageMoney],
    ['备注', row.remark],
  ],
  onOpen(row) {
    row.realCollectionPaymentMoney = money(row.realCollectionPaymentMoney)
    // Where nothing was received `feeOn` returns null, and `??` then keeps the fee that the row
    // already had instead of wiping it.
    row.manageMoney = feeOn(row.realCollectionPaymentMoney) ?? row.manageMoney
  },
  fields(row) {
    const f = fields(row)
    // Serves both typing and leaving the field. Unlike `onOpen` it has no fallback: clearing the
    // received amount sets the fee to null.
    const reckonFee = (received: string) => (row.manageMoney = feeOn(received))
    return [
      f.shown('paymentNodeName', '款项名称'),
      f.money('paymentMoney', '应收金额(元)', { readonly: true }),
      f.money('realCollectionPaymentMoney', '实收金额(元)', {
        required: true,
        onTyped: reckonFee,
        onLeft: reckonFee,
      }),
      f.money('manageMoney', '管理费(元)', { required: true, readonly: true }),
      f.area('remark', '备注'),
    ]
  },
  can: { remove: false },
  words: { edit: '编辑', close: '取消', none: '暂无相关数据' },
}
