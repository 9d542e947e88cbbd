/*
 * Defines the transfer bill and asks the server whether the exporting warehouse has enough stock.
 * `checkLineStock` asks for one line and `checkTransfer` for the whole bill. Both hand the answer
 * to `shortage`, which gives false when the stock will do and otherwise something truthy that
 * stops the user.
 */
import {
  checkErpPurchaseCannibalize,
  erpPurchaseCannibalizeApi as api,
  erpPurchaseCannibalizeCheckStock,
  queryByIdPurchaseCannibalizeAllList,
} from '@/api'
import { need, type Envelope } from '@/api/request'
import { numberedTitle } from '@/bills/shared/numberedTitle'
import { TOLD } from '@/fields'
import { billKind, type Shown } from '@/frames/bill'
import type { Amount } from '@/utils/money'
import { ALL_ROWS, NEWEST_FIRST } from '@/utils/paging'
import { PurchaseBill, purchaseKind, servedBy } from '../purchaseBill'
import { StockLine, type DeskEntries } from './stockLine'

export class StockTransferLine extends StockLine {
  /** The quantity. */
  amount: Amount = ''
}

/** Goods that leave one team's warehouse ("export") for another's ("fold"). */
export class Transfer extends PurchaseBill {
  /** The applicant's department. */
  applicant = ''
  purchaseUse = ''
  exportTeamId = ''
  exportTime = ''
  exportWarehouse = ''
  foldTeamId = ''
  foldTime = ''
  foldWarehouse = ''
  detailList: (StockTransferLine & DeskEntries)[] = []
}

export const transfer = billKind<Transfer>({
  record: Transfer,
  ...purchaseKind('applicant'),
  ...servedBy(api),
  lists: { detailList: billId => queryByIdPurchaseCannibalizeAllList({ ...NEWEST_FIRST, ...ALL_ROWS, billId }) },
  process: {
    flowCode: 'onl_erp_purchase_cannibalize',
    formUrl: '/erp/purchase/recipients/modules/ErpPurchaseCannibalizeForm',
    formUrlMobile: '/pages/synergy/erpPurchaseCannibalizeList',
    processId: '1540224492159131650',
    beanName: 'erpPurchaseCannibalizeServiceImpl',
  },
})

type Stock = { isOk: boolean; message?: string; material_dictText?: string } | null

/**
 * The material's name comes from the answer unless the caller passes one. An undefined name counts
 * as not passed, so a line without a shown name falls back to the answer as well.
 */
function shortage(bill: Shown<Transfer>, answer: Envelope<Stock>, material = answer.result?.material_dictText) {
  // `need` is consulted only when there is no result. If it returns nothing either, the stock is
  // unknown and `TOLD` stops the bill.
  const stock = answer.result ?? need(answer)
  if (!stock) return TOLD
  const warehouse = bill.exportWarehouse_dictText ?? ''
  // A missing `isOk` counts as a shortage. Names or messages that are missing become empty text,
  // so "undefined" does not show up in the sentence.
  return !stock.isOk && `（调出团队） ${warehouse} 仓库 ${material ?? ''} ${stock.message ?? ''}`
}

export async function checkLineStock(bill: Shown<Transfer>, line: Shown<StockTransferLine>) {
  const asked = { storehouseId: bill.exportWarehouse, materialName: line.materialName, amount: line.amount }
  return shortage(bill, await erpPurchaseCannibalizeCheckStock<Stock>(asked), line.materialName_dictText)
}

export async function checkTransfer(bill: Shown<Transfer>) {
  // Without lines there is nothing to ask, so the server is not called.
  if (!bill.detailList.length) return '请添加物资明细信息！'
  // The title is added to a copy and travels with the question only; the bill itself stays as it
  // is.
  const asked = { ...bill, bpmBizTitle: numberedTitle(bill) }
  return shortage(bill, await checkErpPurchaseCannibalize<Stock>(asked))
}
