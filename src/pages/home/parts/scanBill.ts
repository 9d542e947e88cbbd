import { request } from '@/api/request'
import { awaited, openPage, readJson, scanCode, toast } from '@/platform'

function parseBill(text: string): object | undefined {
  try {
    const bill = readJson<{ billNo?: unknown; billType?: unknown } | null>(text)
    return bill?.billNo && bill.billType ? bill : undefined
  } catch {
    return undefined
  }
}

/** Scans a printed bill's code. Answers what follows: the page that hands the bill in, or why not. */
export async function scanBill() {
  const text = await scanCode()
  if (text === undefined) return
  const bill = parseBill(text)
  if (!bill) return () => toast('该二维码无效，请重新生成扫描')
  const isAwaited = awaited()
  const answer = await request.post('/api/erp/finance/record/erpFinancePaymentAgainstDocumentsRecord/scanCode', bill)
  if (!isAwaited()) return
  if (!answer.success) return () => toast(answer.message)
  return () => openPage('/pages/finance/ErpFinanceScanForm', { model: JSON.stringify(answer.result) })
}
