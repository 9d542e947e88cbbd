/**
 * Base paths that name tables and prefix routes, so both uses share one spelling.
 */
export const tasks = '/api/erp/omc/project/erpOmcProjectTask'
export const distribution = '/api/erp/omc/task/erpOmcTaskDistribution'
export const change = `${distribution}Change`
export const redistribution = '/api/erp/task/erpOmcTaskRedistribution'
export const receivables = `${redistribution}Plan`
