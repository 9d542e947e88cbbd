/**
 * Holds the API paths that the receivable contract modules share.
 */
export const contracts = '/api/erp/omc/contractmanager/erpOmcContractManager'
export const archive = `${contracts}Final`
export const projects = '/api/erp/omc/project/erpOmcProject'
export const tasks = `${projects}Task`
