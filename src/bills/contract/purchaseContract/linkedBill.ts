/*
 * Ties the purchase type of a contract to the kind of bill it can be linked with. Forms take the
 * picker from `linkOf`, and `readLinkedNumber` uses the same entry to turn the stored id into a
 * bill number.
 */
import { unlessRefused, need } from '@/api/request'
import { recordsOf, type PickerDef } from '@/qx-components/pickerEngine/definition'
import { calibrations, purchaseApplications, teamTenderPurchases } from '@/qx-components/pickers'
import type { PurchaseContractRecord } from './purchaseContract'

const byProcurementType: Record<string, { picker: PickerDef; placeholder: string; query?: object } | undefined> = {
  1: { picker: calibrations, placeholder: '请关联定标结果确认单', query: { billStatus: '1,2', allowExistAll: 'yes' } },
  2: { picker: purchaseApplications, placeholder: '请关联采购申请单' },
  3: { picker: teamTenderPurchases, placeholder: '请关联招标采购申请单' },
}

/** The kind of bill that the contract follows from; other types of purchase have none. */
export const linkOf = (bill: PurchaseContractRecord) => byProcurementType[bill.procurementType]

/**
 * Gives an empty string when the type has no link, nothing is linked, or the record found has no
 * number.
 */
export async function readLinkedNumber(bill: PurchaseContractRecord) {
  const read = linkOf(bill)?.picker.read
  if (!read || !bill.associationBillId) return ''
  const linked = await unlessRefused(read(bill.associationBillId, {}).then(need))
  return recordsOf<{ purchaseBill?: string }>(linked)[0]?.purchaseBill ?? ''
}
