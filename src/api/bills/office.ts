/*
 * Gathers the calls of the office forms: car use, car subsidy, goods maintenance, computer
 * purchase and meeting rooms. These are plain objects made without billApi, so each holds just the
 * calls written here, and a screen can't count on the same names everywhere. Some calls are made
 * here from a path, others are borrowed from the modules they already live in.
 */
import {
  addErpCarSubsidy,
  addGoodsMaintenance,
  computerAllist,
  editCarUsing,
  erpComputerPurchaseAdd,
  erpMeetingReservation,
  queryByIdCarSubidy,
  queryByIdCarUsing,
  queryByIdComputer,
  queryByIdGoodsMaintenance,
} from '../administration'
import { get, post, put, remove } from '../endpoint'
import { generatedFormNumber } from '../workflow'
import { erpEmployeeFileQueryFileById, queryPostRecordByInfo } from '../personnel'
import { queryProjectReportById } from '../taskDistribution'

const carUsing = '/api/erp/erpcarusing/erpCarUsing'
/**
 * Shared by three forms, each of which appends its own name.
 */
const articles = '/api/erp/workbench/article'
const meetings = '/api/erp/oa/meeting'

/**
 * Stands apart so that it can be used without the form's calls; erpCarUsingApi spreads it and so
 * holds the very same function.
 */
export const erpCarUsingBoardApi = { getUsingCarInfo: post(`${carUsing}/getUsingCarInfo`) }

export const erpCarUsingApi = {
  ...erpCarUsingBoardApi,
  generatedFormNumber,
  add: post<string>(`${carUsing}/add`),
  edit: editCarUsing,
  queryById: queryByIdCarUsing,
  queryByCarId: get('/api/erp/oa/car/erpCarInfo/queryById'),
  /** Answers the bookings that stand in the way. */
  checkUsingCar: get(`${carUsing}/checkUsingCar`),
  queryProjectReportById,
  getBizHisProcessNodeInfo: get('/api/erpmng/act/process/extActProcessNode/getBizHisProcessNodeInfo'),
}

/**
 * The record is read through detail here, where the forms around it say queryById.
 */
export const erpCarSubsidyApi = {
  add: addErpCarSubsidy,
  edit: put(`${articles}/erpCarSubsidy/edit`),
  detail: queryByIdCarSubidy,
  queryFileById: erpEmployeeFileQueryFileById,
  queryRecordById: queryPostRecordByInfo,
}

export const erpGoodsMaintenanceApi = {
  gainBillNo: get<string>(`${articles}/erpGoodsMaintenance/getBillNo`),
  add: addGoodsMaintenance,
  edit: put(`${articles}/erpGoodsMaintenance/edit`),
  queryById: queryByIdGoodsMaintenance,
}

export const erpComputerPurchaseApi = {
  add: erpComputerPurchaseAdd,
  edit: put(`${articles}/erpComputerPurchase/edit`),
  queryById: queryByIdComputer,
  computerList: computerAllist,
}

/**
 * Cancelling calls the delete path of the reservation.
 */
export const meetingApi = {
  erpMeetingRoomList: get(`${meetings}/erpMeetingRoom/list`),
  erpMeetingReservation,
  add: post(`${meetings}/erpMeetingReservation/add`),
  edit: put(`${meetings}/erpMeetingReservation/edit`),
  cancel: remove(`${meetings}/erpMeetingReservation/delete`),
}
