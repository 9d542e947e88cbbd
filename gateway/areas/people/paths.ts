/**
 * Holds the table paths that the people area and its samples share.
 */
export const users = '/api/erpmng/sys/user'
export const departs = '/api/erpmng/sys/sysDepart'
export const posts = '/api/erp/files/employee/erpEmployeePostChangeRecord'
