/*
 * Gathers, for five kinds of personnel bill, the requests a bill page needs into one object
 * apiece. Four come from billApi, which derives add, edit and info from a base path; the
 * resignation bill is written out by hand.
 */
import { billApi, get, post, put } from '../endpoint'
import { generatedFormNumber } from '../workflow'
import {
  erpEmployeeFileQueryFileById,
  erpEmployeeTrainingList,
  queryPostRecordByInfo,
  queryTempData,
} from '../personnel'

const resignations = '/api/erp/hr/resign/erpHrEmployeeResignBill'
const requirements = '/api/erp/hr/post/erpHrPostRequirementBill'
const adjustments = '/api/erp/hr/adjust/erpHrEmployeeAdjustPostBill'

/**
 * Has no gainBillNo, unlike the three billApi objects below.
 */
export const erpHrEmployeeRegularBillApi = billApi('/api/erp/hr/regular/erpHrEmployeeRegularBill', {
  queryPostRecordByInfo,
})

/**
 * Built without billApi because its info takes a different query from the usual { id }.
 */
export const erpHrEmployeeResignBillApi = {
  add: post<string>(`${resignations}/add`),
  edit: put(`${resignations}/edit`),
  /** Not by id: an employee's unsubmitted bills. */
  info: queryTempData,
  queryContractByEmployeeId: get('/api/erp/hr/contract/erpHrEmployeeContract/queryByEmployeeId'),
  queryPostRecordByInfo,
  erpEmployeeTrainingList,
}

/**
 * The number service is passed on as it is, so the caller has to supply its arguments.
 */
export const erpHrTrainingApplyApi = billApi('/api/erp/hr/training/erpHrTrainingApply', {
  gainBillNo: generatedFormNumber,
})

/**
 * This number comes from the bill's own path and not from the shared form-number service.
 */
export const erpHrPostRequirementBillApi = billApi(requirements, {
  gainBillNo: get<string>(`${requirements}/getBillNo`),
})

export const erpHrEmployeeAdjustPostBillApi = billApi(adjustments, {
  gainBillNo: get<string>(`${adjustments}/getBillNo`),
  queryPostRecordByInfo,
  queryFileById: erpEmployeeFileQueryFileById,
})
