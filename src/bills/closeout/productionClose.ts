/*
 * Holds the record, the kind and the task link of the bill for people who work on a task in
 * seclusion. The link copies values of the picked project and task into the record, so its keys
 * must match the record's fields. `billNo` belongs to the task here; the bill's own number is
 * `closePdtBillNo`, which is why `head` has to name it.
 */
import { erpProductionCloseApi as api } from '@/api'
import { billKind } from '@/frames/bill'
import type { TaskLink } from './projectAndTask'

/** People who work on one task in seclusion for a while. */
class ProductionClose {
  id?: string
  bpmBizTitle = ''
  closePdtBillNo = ''
  proposerTime = ''
  proposer = ''
  proposerDeptId = ''
  proposerDeptIdText = ''

  projectId = ''
  projectName = ''
  projectNo = ''
  /** The business team's id. */
  teamName = ''
  projectTaskId = ''
  /** The task's number. */
  billNo = ''
  executeDepart = ''
  /** The name of `executeDepart`. */
  productTeamText = ''
  productTeam = ''
  projectLeading = ''
  categoryCode = ''
  categoryName = ''

  closeStartDate = ''
  closeEndDate = ''
  /** Employee ids. */
  closeUserNames = ''
  closeApplyReason = ''
  expectResult = ''
  remark = ''
  attachmentFile = ''
}

export const productionClose = billKind({
  record: ProductionClose,
  api,
  head: { number: 'closePdtBillNo', time: 'proposerTime', departmentText: 'proposerDeptIdText' },
  number: () => api.gainBillNo(),
  process: {
    flowCode: 'onl_erp_production_close',
    formUrl: '/closeProdution/modules/ErpProductionCloseForm',
    formUrlMobile: '/pages/synergy/ErpProductionCloseForm',
    beanName: 'erpProductionCloseServiceImpl',
    isCheck: '1',
    isAfterStart: '1',
  },
})

/**
 * `teamName` takes the project's `businessTeam`, which is the old team where there is one. There
 * is no `asks` here, so another project, or none, empties the task without a question.
 */
export const closedTask: TaskLink<ProductionClose> = {
  task: 'projectTaskId',
  ofProject: { projectNo: 'finalNo', projectName: 'projectName', teamName: 'businessTeam' },
  ofTask: {
    billNo: 'billNo',
    executeDepart: 'executeDepart',
    productTeam: 'productTeam',
    projectLeading: 'projectLeading',
    categoryCode: 'categoryCode',
    categoryName: 'categoryName',
  },
}
