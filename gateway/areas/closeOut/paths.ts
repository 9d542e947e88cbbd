/**
 * Keeps the API paths of the tables that the close-out samples add bills to.
 */
export const omc = '/api/erp/omc'
export const audits = `${omc}/reportaudit/erpReportAudit`
export const closes = '/api/erp/closeProdution/erpProductionClose'
export const extractions = `${omc}/task/achievementsextraction/erpAchievementsExtraction`
export const archives = `${omc}/projectarchive/erpProjectArchive`
