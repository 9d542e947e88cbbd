import { get, post } from './endpoint'

type Amount = string | number | null

export interface TenderBail {
  bail?: Amount
}

export const queryResultByTenderId = get<TenderBail | null>(
  '/api/erp/omc/tenderresult/erpOmcTenderResult/queryResultByTenderId',
)
export const queryTenderResultDataByProjectId = get<(TenderBail & { records?: TenderBail }) | null>(
  '/api/erp/omc/tender/erpOmcTenderResultFinal/queryTenderResultDataByProjectId',
)

export const erpFinanceInvoiceTaxRateRecordList = get('/api/erp/finance/invoice/erpFinanceInvoiceTaxRateRecord/allList')
export const queryContractRateFinal = get(
  '/api/erp/finance/invoice/erpFinanceInvoiceTaxRateRecord/queryContractRateList',
)
export const queryContractPaymentNodeFinal = get('/api/erp/progress/erpProgressPaymentNode/allList')
/** Answers employee ids joined by ",". */
export const queryEmpIdByCompanyIdAndPostCode = get<string | null>(
  '/api/erp/files/company/erpCompanyFiles/queryEmpIdByCompanyIdAndPostCode',
)

export const queryBillByProject = get<{ projectTotalAmount?: Amount; constructAmount?: Amount } | null>(
  '/api/erp/finance/projectProgress/erpFinanceProjectProgressPaymentApplicationBill/queryByProject',
)
export const queryBillByContract = get<Amount>(
  '/api/erp/finance/projectProgress/erpFinanceProjectConstructionPartyInfo/queryBillByContract',
)
export const queryLastApplyByContractId = get<{ bchte?: Amount } | null>(
  '/api/erp/omc/contractmanager/erpOmcContractManager/queryLastApplyByContractId',
)
export const findInvoiceAmountCount = get<Amount>(
  '/api/erp/finance/invoice/erpFinanceInvoiceApplicationBill/findInvoiceAmountCount',
)

export const handInRecordList = get('/api/erp/finance/record/erpFinancePaymentAgainstDocumentsRecord/list')
export const submitDocument = post('/api/erp/finance/record/erpFinancePaymentAgainstDocumentsRecord/submitDocument')
