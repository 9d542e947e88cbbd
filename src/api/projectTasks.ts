/*
 * Binds project-task, category and settlement reads to request functions. Two answer shapes occur:
 * get resolves to an envelope, while getList resolves to the rows themselves and throws when the
 * server refuses. Check which helper a function uses before reading its answer.
 */
import { get, getList } from './endpoint'
import * as urls from './urls'

export const queryByCategoryCode = get('/api/erp/files/category/filesBusinessCategory/queryByCategoryCode')
export const filesBusinessCategoryList = get('/api/erp/files/category/filesBusinessCategory/queryTreeList')
export const queryByIdProjectTask = get(urls.PROJECTTASKQUERYBYID)
/**
 * Same address as relationTaskList, so the two differ in name alone.
 */
export const queryProjectTaskList = get('/api/erp/omc/project/erpOmcProjectTask/list')
export const relationTaskList = get('/api/erp/omc/project/erpOmcProjectTask/list')
export const erpOmcContractManagerClassList3 = get('/api/erp/omc/project/erpOmcProjectTask/listById')
/**
 * Same path as erpOmcContractManagerClassList3, but through getList: here the caller gets an
 * array, there an envelope.
 */
export const erpOmcProjectTaskListById = getList('/api/erp/omc/project/erpOmcProjectTask/listById')
export const erpOmcContractManagerClassList2 = get('/api/erp/omc/project/erpOmcProjectTask/listByProjectId')
export const listContractTaskByProjectId = getList('/api/erp/omc/project/erpOmcProjectTask/listContractTaskByProjectId')
/**
 * The Final variant has its own path; like the function above it resolves to an array.
 */
export const listContractFinalTaskByProjectId = getList(
  '/api/erp/omc/project/erpOmcProjectTask/listContractFinalTaskByProjectId',
)
export const erpOmcProjectTaskAllList = get('/api/erp/omc/project/erpOmcProjectTask/queryAllList')
export const relationTaskInfo = get('/api/erp/omc/project/erpOmcProjectTask/queryById')
export const erpOmcProjectApplyQueryByProjectId = get('/api/erp/omc/project/erpOmcProjectTask/queryByProjectId')
export const erpOmcProjectTaskFinalQueryAllPageList = get(
  '/api/erp/omc/project/erpOmcProjectTaskFinal/queryAllPageList',
)
/**
 * Appears as queryPageList in the task distribution bill object.
 */
export const erpOmcProjectTaskFinalList = get('/api/erp/omc/project/erpOmcProjectTaskFinal/queryPageList')
export const queryPageListForProjectArchiveInputId = get(
  '/api/erp/omc/project/erpOmcProjectTaskFinal/queryPageListForProjectArchiveInput',
)
/**
 * Identical in path to the function ending in InputId above; the caller's data alone makes the
 * requests differ.
 */
export const queryPageListForProjectArchiveInputList = get(
  '/api/erp/omc/project/erpOmcProjectTaskFinal/queryPageListForProjectArchiveInput',
)
export const settlementQueryById = get('/api/erp/omc/project/settlement/queryById')
export const listBySettlementId = get('/api/erp/omc/project/settlement/task/listBySettlementId')
export const checkTaskChangeById = get('/api/erp/omc/project/erpOmcProjectTask/checkTaskChangeById')
