/*
 * Describes a request to stop a task and names the address it is read from. Project and task lie
 * flat in one record, so the prefixes `project` and `task` keep apart what both have, such as
 * `projectPricingMode` and `taskPricingMode`. The interface checks nothing at run time: a field
 * renamed here alone would read as undefined.
 */
import { billKind } from '@/frames/bill'
import type { Code } from '@/utils/codes'
import type { Amount } from '@/utils/money'

/** Asks that a running task be stopped. It is made on the desktop. */
interface TaskStopBill {
  billNo: string
  createTime: string
  handlerId: string
  handlerDeptId: string

  projectName: string
  projectFinalNo: string
  projectTeamName: string
  projectUndertaker: string
  projectEstablishDate: string
  projectSignUnit: string
  projectYear: Code
  projectOwnerUnit: string
  projectContacts: string
  projectContactTel: string
  projectAreaCode: string
  projectAddress: string
  projectSource: Code
  projectPricingMode: string
  projectEstimatedContractAmount: Amount
  projectEstimatedContractcapitalChineseAmount: string
  projectBusinessPerformance: Amount
  projectEstablishReason: string
  projectAttachment: string

  taskFinalNo: string
  taskCategoryName: string
  taskPricingMode: string
  taskContractAmount: Amount
  taskCutContractAmount: Amount
  taskProductTeam: string
  taskType: Code
  taskExecuteDepart: string
  taskMinister: string
  taskProjectLeading: string
  taskApprovalEngineer: string
  taskApprovalLevel: Code
  taskApprovalCoefficient: Amount
  taskIndustryCategory: Code
  taskIndustryCoefficient: Amount
  taskComplexity: Code
  taskComplexCoefficient: Amount
  taskIsOutReport: Code
  taskExpenseAccountingMethod: Code

  /**
   * The request's own words and attachment; the fields above describe the project and task it
   * concerns.
   */
  stopDescribe: string
  stopAttachment: string
}

/**
 * An address is enough here: no list is read apart from the bill.
 */
export const taskStop = billKind<TaskStopBill>({ url: '/api/erp/omc/project/erpOmcProjectTaskStop' })
