/**
 * Keeps the tender paths in one place, so tables, routes and samples use identical keys.
 */
export const tenders = '/api/erp/omc/tender/erpOmcTender'
export const archive = `${tenders}Final`
export const reviews = '/api/erp/omc/tenderfile/erpOmcTenderFile'
export const results = '/api/erp/omc/tenderresult/erpOmcTenderResult'
export const contracts = '/api/erp/omc/contractmanager/erpOmcContractManagerFinal'
