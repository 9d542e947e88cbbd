/*
 * Makes a new requisition, starting from the head of a stored one when an id is given. `readHead`
 * copies that head into a fresh record, so the lines have to be entered again. Each line gets its
 * material through `materialFields`, whose choices also empty `recipientsNum`.
 */
import { erpPurchaseRecipientsApi as api } from '@/api'
import { need } from '@/api/request'
import { fields } from '@/fields'
import { billKind } from '@/frames/bill'
import type { RowKind } from '@/frames/form'
import { toast } from '@/platform'
import { customersPopup } from '@/qx-components/pickers'
import { PurchaseBill, purchaseKind, servedBy } from '../purchaseBill'
import { materialFields, quantityRules, StockLine } from './stockLine'

class OlderLine extends StockLine {
  /** The supplier's id. */
  companName = ''
  recipientsNum = ''
}

class OlderRequisition extends PurchaseBill {
  departId = ''
  teamId = ''
  detailList: OlderLine[] = []
}

/**
 * `detailList` is left out on purpose of the copy: the new bill starts with the record's empty
 * list.
 */
const TAKEN_OVER = ['purchaseBill', 'proposer', 'departId', 'createTime', 'teamId', 'remark', 'purchaseFile'] as const

/** A stored bill only lends its head to a new one. */
async function readHead(id: string) {
  const stored = need(await api.info<OlderRequisition | null>({ id }))
  if (!stored) return
  // Names that the answer lacks are skipped, since copying them as undefined would overwrite the
  // record's defaults.
  const head = Object.fromEntries(TAKEN_OVER.filter(name => name in stored).map(name => [name, stored[name]]))
  // The id comes last, so nothing spread before it can tie the new bill to the stored one.
  return { ...new OlderRequisition(), ...head, id: undefined }
}

/** The requisition as its older form makes it: always added, and without a process. */
export const olderRequisition = billKind<OlderRequisition>({
  record: OlderRequisition,
  ...purchaseKind('departId'),
  ...servedBy(api),
  read: readHead,
})

export const olderLine: RowKind<OlderLine> = {
  record: OlderLine,
  name: '物品领用明细表单',
  can: { copy: true },
  fields(line) {
    const f = fields(line)
    return [
      ...materialFields(line, () => (line.recipientsNum = '')),
      f.dict('unit', '单位', 'unit_type', { readonly: true }),
      f.pick('companName', '供应商', customersPopup, { query: { commercialType: '2' } }),
      f.shown('brand', '品牌'),
      f.text('recipientsNum', '领用数量', { ...quantityRules, keyboard: 'decimal', maxlength: 8 }),
      f.area('remark', '物料用途'),
    ]
  },
  // Other changes to the lines pass without a message.
  onChange: (_lines, { isCopy }) => void (isCopy && toast('复制成功')),
  words: { copy: false },
}
