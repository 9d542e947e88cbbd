/*
 * Covers tender deposits and the handing in of payment documents.
 */
import { get, post } from './endpoint'

type Amount = string | number | null

export interface TenderBail {
  bail?: Amount
}

/**
 * Plain get does not unwrap: bail may sit on result or under result.records, and result may be
 * null, so callers must allow for all three.
 */
export const queryTenderResultDataByProjectId = get<(TenderBail & { records?: TenderBail }) | null>(
  '/api/erp/omc/tender/erpOmcTenderResultFinal/queryTenderResultDataByProjectId',
)

export const handInRecordList = get('/api/erp/finance/record/erpFinancePaymentAgainstDocumentsRecord/list')
export const submitDocument = post('/api/erp/finance/record/erpFinancePaymentAgainstDocumentsRecord/submitDocument')
