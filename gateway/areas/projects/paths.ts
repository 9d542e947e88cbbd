/**
 * Paths that name the tables and begin their routes.
 */
export const projects = '/api/erp/omc/project/erpOmcProject'
export const tasks = '/api/erp/omc/project/erpOmcProjectTask'
export const categories = '/api/erp/files/category/filesBusinessCategory'
