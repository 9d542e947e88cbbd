import dayjs from 'dayjs'
import { billKind } from '@/frames/bill'

/** A project task, and the hours that somebody has spent on it that day. */
export interface WorkingHoursTaskRow {
  projectTaskId: string
  projectName?: string
  isRdTask_dictText?: string
  categoryName?: string
  /** Missing until hours are given. */
  fillHours?: number | string | null
}

/** The hours of one day. Whatever else the server has put into it goes back with it. */
export interface WorkingHoursSheet {
  id?: string
  billNo?: string
  fillInTime?: string
  fillInStatus?: string
  /** "no" as long as the hours have not been counted. */
  statisticalStatus?: string
  /** The flow that carries the sheet through its approval. */
  bpmFlowId?: string
  userType?: string
  vestingDay?: string
  /** Why the day has to be filled in again. */
  resetRemark?: string
  /** "no" until the day has been saved. The server's own spelling. */
  alearyFillButUnStatic?: 'yes' | 'no'
}

interface FlowDay {
  workId: string
  vestingDay: string
  resetRemark?: string
}

/** Carries the sheets of one or more days through their approval. */
class WorkingHoursFlow {
  id = ''
  billNo = ''
  createTime = ''
  flowHoursDetailedList: FlowDay[] | null = []
  /** Those of the first day, read by the page. */
  firstTasks: WorkingHoursTaskRow[] = []
}
export type { WorkingHoursFlow }

export const hoursProcess = {
  flowCode: 'dev_erp_working_flow_001',
  formUrl: '/erp/omc/taskTimeInputList/modules/ErpOmcTaskTimeForm',
  formUrlMobile: '/pages/synergy/ErpOmcTaskTimeList',
  beanName: 'erpWorkingFlowServiceImpl',
}

export const hoursFlow = billKind({
  record: WorkingHoursFlow,
  url: '/api/erp/hours/flow/erpWorkingFlow',
  process: hoursProcess,
})

/** A day in the strip above the tasks. */
export interface DayStripEntry {
  /** The day whose tasks are shown. */
  isClick: boolean
  nowDate: string
  nowWeek: string
  alearyFillButUnStatic?: 'yes' | 'no'
}

export function stripEntry(day?: string, isClick = false): DayStripEntry {
  const date = dayjs(day)
  return { isClick, nowDate: date.format('M月DD日'), nowWeek: `星期${'日一二三四五六'[date.day()]}` }
}
