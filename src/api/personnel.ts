/*
 * Binds the personnel endpoints, from employee files and job changes to induction, confirmation,
 * resignation and training, to request functions. A function sends its data when called and
 * resolves to the envelope, whose result has no type until the caller gives one. Several of these
 * functions are also placed inside the bill objects of bills/personnel, so altering a path or its
 * answer here affects those pages as well.
 */
import { get, post, put } from './endpoint'
import * as urls from './urls'

/**
 * The adjustment bill object exposes this as queryFileById.
 */
export const erpEmployeeFileQueryFileById = get('/api/erp/files/employee/erpEmployeeFile/queryFileById')
export const queryPayGradeByEmpId = get('/api/erp/files/employee/erpEmployeeFile/queryPayGradeByEmpId')
export const queryPostInfoByFinance = get('/api/erp/files/employee/erpEmployeePostChangeRecord/queryPostInfoByFinance')
/**
 * Shared by the regular, resignation and adjustment bill objects; a change here touches all three.
 */
export const queryPostRecordByInfo = get('/api/erp/files/employee/erpEmployeePostChangeRecord/queryPostRecordByInfo')
export const erpEmployeeTrainingList = get('/api/erp/files/employee/erpEmployeeTraining/list')
export const erpEmployeeTrainingResign = get('/api/erp/files/employee/erpEmployeeTrainingResign/list')
/**
 * Goes out as a GET although its path ends in editAdjustmentByEmployeeId. Do not treat it as a
 * plain read that may be repeated or preloaded at will.
 */
export const clearAdjustmentEmployeeId = get(
  '/api/erp/hr/adjust/erpHrEmployeeAdjustPostBill/editAdjustmentByEmployeeId',
)
export const erpHrEmployeeAdjustPostBillQueryById = get('/api/erp/hr/adjust/erpHrEmployeeAdjustPostBill/queryById')
export const queryHandleAdjustmentByEmployeeId = get(
  '/api/erp/hr/adjust/erpHrEmployeeAdjustPostBill/queryHandleAdjustmentByEmployeeId',
)
/**
 * The adjustment, requirement, regular and resignation bills have their own queryTempData paths,
 * so the four functions are not interchangeable.
 */
export const queryAdjustmentTempData = get('/api/erp/hr/adjust/erpHrEmployeeAdjustPostBill/queryTempData')
export const queryByIdHrSalaryAdjuctment = get(urls.HRSALARYADJUSTMENT)
/**
 * Reads the registration bills, whereas the add and edit calls below write to the induction bill,
 * a different resource.
 */
export const queryEntryPersonList = get('/api/erp/hr/apply/erpHrApplyRegisterBill/list2')
export const queryEntryPersonInfo = get('/api/erp/hr/apply/erpHrApplyRegisterBill/queryBillById')
export const addEntryPerson = post('/api/erp/hr/induction/erpHrInductionBill/add')
/**
 * Shares its base path with addEntryPerson and queryByIdEntryPerson; the three belong to one bill
 * and have to move together.
 */
export const editEntryPerson = put('/api/erp/hr/induction/erpHrInductionBill/edit')
export const queryByIdEntryPerson = get('/api/erp/hr/induction/erpHrInductionBill/queryById')
export const queryByIdHrInduction = get(urls.HRINDUCTION)
export const queryByIdEmployeeId = get(urls.EMPLOYEEINDUCTIONBYEMPLOYEEID)
/**
 * Another GET on an edit path, here for the requirement bill.
 */
export const clearRequirementEmployeeId = get('/api/erp/hr/post/erpHrPostRequirementBill/editPostByEmployeeId')
export const queryByIdHrPostRequirement = get(urls.HRPOSTREQUIREMENT)
export const queryHrPostRequirement = get('/api/erp/hr/post/erpHrPostRequirementBill/queryTempData')
export const getChildrenListReirement = get(urls.HRPOSTREQUIREMENTITEM)
/**
 * The address comes from urls and is sent as a PUT, so this one saves.
 */
export const editHrEmployeeRegular = put(urls.EDITHREMPLOYEEREGULAR)
/**
 * Like the adjustment and requirement counterparts, a GET whose path names an edit.
 */
export const clearRegularEmployeeId = get('/api/erp/hr/regular/erpHrEmployeeRegularBill/editRegularByEmployeeId')
export const queryByIdHrEmployeeRegular = get(urls.HREMPLOYEEREGULAR)
export const queryEmployeeRegularSuccess = get(
  '/api/erp/hr/regular/erpHrEmployeeRegularBill/querySuccessRegularByEmployeeId',
)
export const queryEmployeeRegularTempData = get('/api/erp/hr/regular/erpHrEmployeeRegularBill/queryTempData')
export const queryByIdHrRegular = get(urls.HREMPLOYEEREGULARID)
/**
 * Keeps the path's own name, but follows the same pattern as the three clear functions above: a
 * GET by employee.
 */
export const editResignByEmployeeId = get('/api/erp/hr/resign/erpHrEmployeeResignBill/editResignByEmployeeId')
export const loadProjectsManagedByUser = get('/api/erp/hr/resign/erpHrEmployeeResignBill/loadProjectsManagedByUser')
export const loadProjectsUndertakerByUser = get(
  '/api/erp/hr/resign/erpHrEmployeeResignBill/loadProjectsUndertakerByUser',
)
export const queryListByEmp = get('/api/erp/hr/resign/erpHrEmployeeResignBill/queryListByEmp')
export const queryByIdHreMPLOYEErESIGN = get(urls.HREMPLOYEERESIGN)
export const querySuccessResignByEmployeeId = get(
  '/api/erp/hr/resign/erpHrEmployeeResignBill/querySuccessResignByEmployeeId',
)
/**
 * Serves as info of erpHrEmployeeResignBillApi, where pages would otherwise expect a read by bill
 * id.
 */
export const queryTempData = get('/api/erp/hr/resign/erpHrEmployeeResignBill/queryTempData')
export const erpHrTrainingApplyQueryById = get('/api/erp/hr/training/erpHrTrainingApply/queryById')
export const erpHrTrainingDetailList = get('/api/erp/hr/training/erpHrTrainingDetail/allList')
export const erpHrTrainingFinalallList = get('/api/erp/hr/training/erpHrTrainingFinal/allList')
export const erpHrTrainingFinalId = get('/api/erp/hr/training/erpHrTrainingFinal/queryById')
/**
 * The plural path is separate from queryById above; the choice between them is left to the caller.
 */
export const erpHrTrainingFinalIds = get('/api/erp/hr/training/erpHrTrainingFinal/queryByIds')
