/*
 * Binds the working-hours requests to their server paths and asks for bill numbers. Apart from
 * generatedFormNumber the entries have a fixed path and method; that one chooses its path and
 * fills in its query at each call.
 */
import { get, post, put, remove } from './endpoint'
import { request } from './request'

export interface WorkingHoursFillStatus {
  /** "not": no task today, "yes": today is filled, "vacation": a day off. */
  thisDay: string
  /** "no": last week must be made up first. */
  lastWeek: string
  /** "miss": already counted. */
  thisDayFillIn: string
  lastWeekFillIn: string
}

/**
 * Leaving url out and passing it empty differ: a default parameter replaces only undefined, so ''
 * gets past it and selects the general number path.
 */
interface FormNumber {
  url?: string
  prefix?: string
  subSystemCode?: string
  type?: 'fill_in' | 'miss'
}

/** Answers nothing when the server gives no number. */
async function generatedFormNumber({
  url = '/api/erp/hours/workmain/erpWorkingHours/getBillNo',
  prefix,
  subSystemCode,
  type,
}: FormNumber) {
  // The || also replaces empty texts: { type: 'fill_in', prefix: '' } is sent with the prefix GSTB
  // and the subSystemCode 05.
  const answer = await request.get<string>(url || '/api/erp/base/generatedFormNumber', {
    prefix: prefix || 'GSTB',
    subSystemCode: subSystemCode || '05',
    type,
  })
  // An unsuccessful answer becomes undefined and does not throw here, so a caller has to check
  // before using the number.
  return answer.success ? answer.result : undefined
}

export const workingHoursApi = {
  getNotFillThisWeekMainData: get('/api/erp/hours/workmain/erpWorkingHours/queryWorkingHours'),
  getNotFillThisWeekTaskData: get('/api/erp/hours/workdetail/erpWorkingHoursDetailed/findThisWeekTask'),
  addNotFillThisWeekFormData: post('/api/erp/hours/workmain/erpWorkingHours/add'),
  editNotFillThisWeekFormData: put('/api/erp/hours/workmain/erpWorkingHours/edit'),
  addRevokeThisWeekFormData: put('/api/erp/hours/workmain/erpWorkingHours/edit'),
  revokeThisWeekFormData: remove('/api/erp/hours/workmain/erpWorkingHours/delete'),
  getFilledThisWeekMainData: get('/api/erp/hours/workmain/erpWorkingHours/queryHistoryWorkingHours'),
  getFilledThisWeekTaskData: get('/api/erp/hours/workdetail/erpWorkingHoursDetailed/findHistoryWeekTask'),
  getTaskInputUserType: get<{ type: string }>(
    '/api/erp/hours/personneltype/erpProductionPersonnelType/getUserTypeByUserId',
  ),
  getTaskInputDataStatus: get<WorkingHoursFillStatus>('/api/erp/hours/workmain/erpWorkingHours/canFillIn'),
  queryHisWorkingHours: get('/api/erp/hours/workmain/erpWorkingHours/queryDayHistoryWorkingHours'),
  allSubmitUrl: put('/api/erp/hours/workmain/erpWorkingHours/missAllSubmit'),
  generatedFormNumber,
}
