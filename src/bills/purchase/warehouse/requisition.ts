/*
 * Reads, numbers, adds and edits requisitions, and describes their lines. Materials come from
 * `askMaterials`, `requisitionLineOf` makes a line of each, and supplier, quantity and purpose are
 * then filled in on the card. `checkRequisition` looks at the finished list.
 */
import {
  erpPurchaseRecipientsAdd,
  erpPurchaseRecipientsEdit,
  queryByIdPurchaseRecipients,
  queryByIdPurchaseRecipientsAllList,
} from '@/api'
import { MOST } from '@/bills/shared/amounts'
import { fields, take } from '@/fields'
import { billKind, sharedNumber } from '@/frames/bill'
import type { RowKind } from '@/frames/form'
import { customersPopup, type MaterialRecord } from '@/qx-components/pickers'
import type { Amount } from '@/utils/money'
import { askMaterials } from '../askMaterials'
import { materialLine, materialTitle, type MaterialLine } from '../material'
import { PurchaseBill, purchaseKind } from '../purchaseBill'
import type { DeskEntries } from './stockLine'

interface RequisitionLine extends MaterialLine, DeskEntries {
  provisionBroad?: string
  /** The material's code; other forms than this one call it `materialBillId`. */
  materialBill?: string
  materialBillId?: string
  /**
   * The quantity taken from stock. The `amount` that a line inherits stays empty here, because no
   * field of this form fills it.
   */
  recipientsNum?: Amount
  /** The supplier's id. */
  companName?: string
  /** What it is for. */
  remark?: string
}

/** Goods that a team takes from stock. */
export class Requisition extends PurchaseBill {
  departId = ''
  teamId = ''
  /** Named at the desk only. */
  recipientWarehouse?: string
  detailList: RequisitionLine[] = []
}

export const requisition = billKind<Requisition>({
  record: Requisition,
  ...purchaseKind('departId'),
  number: sharedNumber('WPLY', '04'),
  read: id => queryByIdPurchaseRecipients({ id }),
  add: erpPurchaseRecipientsAdd,
  edit: erpPurchaseRecipientsEdit,
  lists: { detailList: billId => queryByIdPurchaseRecipientsAllList({ billId }) },
  process: {
    flowCode: 'onl_erp_purchase_recipients',
    formUrl: '/erp/purchase/recipients/modules/ErpPurchaseRecipientsForm',
    formUrlMobile: '/pages/synergy/erpPurchaseRecipientsList',
    processId: '1540222590478475266',
    beanName: 'erpPurchaseRecipientsServiceImpl',
  },
})

/**
 * Gives the first message that applies, or false when the lines will do. An empty list gets the
 * first one; a line whose quantity is undefined, empty or the number 0 gets the second.
 */
export const checkRequisition = ({ detailList }: Requisition) =>
  (!detailList.length && '请添加物品领用明细信息！') ||
  (detailList.some(line => !line.recipientsNum) && '请填写物料明细中的领用数量！')

/**
 * `materialLine` leaves out the broad category and the material's code, so both are taken over
 * here under the names that the material has for them.
 */
export function requisitionLineOf(material: MaterialRecord) {
  const line: RequisitionLine = materialLine(material)
  take(line, material, ['provisionBroad', 'materialBill'])
  return line
}

export const requisitionLine: RowKind<RequisitionLine> = {
  name: materialTitle,
  inPlace: true,
  // What belongs to the material is only shown. The code is looked for under both names, as a line
  // may carry either. The quantity is a whole number from 1 up to `MOST`.
  fields(line) {
    const f = fields(line)
    return [
      f.shown('provisionBroad', '物料大类'),
      f.shown('provisionSmall', '物料小类'),
      f.computed('物料编码', line.materialBillId || line.materialBill),
      f.shown('materialName', '物料名称'),
      f.shown('specification', '规格型号'),
      f.shown('unit', '单位'),
      f.shown('brand', '品牌'),
      f.pick('companName', '供应商', customersPopup, { query: { commercialType: '2', auditStatus: '2' } }),
      f.number('recipientsNum', '领用数量', { starred: true, digit: 0, min: 1, max: MOST }),
      f.area('remark', '物料用途'),
    ]
  },
  // One line is made of each material returned, in the same order.
  add: async () => (await askMaterials({ names: { required: '请选项物料名称!' } })).map(requisitionLineOf),
  words: { remove: false },
}
