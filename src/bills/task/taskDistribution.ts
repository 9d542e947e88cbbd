import {
  erpOmcTaskDistributionApi as api,
  erpOmcTaskDistributionDtList,
  erpOmcTaskDistributionPaymentList,
  queryTaskNodeListByMainId,
} from '@/api'
import { need, unlessRefused } from '@/api/request'
import { billKind } from '@/frames/bill'
import { clientRowId } from '@/frames/form/rows/clientRowId'
import type { Code } from '@/utils/codes'
import type { Amount } from '@/utils/money'

type Text = string | null

/** Somebody who works on the task, with their part of its money and hours. */
export class ErpOmcTaskDistributionDt {
  id: Code = clientRowId()
  mainId?: string
  projectMember?: Text
  workStatus?: Text
  memberCompletionTime?: Text
  contractAmount?: Amount
  contractRate?: Amount
  /** For eight hours, although its label speaks of one. */
  dayCost?: Amount
  expectWorkTime?: Amount
  projectPerformance?: Amount
  laborCost?: Amount
  cutContractAmount?: Amount
  isProjectLeading?: boolean
}
export type Member = ErpOmcTaskDistributionDt

/** A step of the task's progress. */
export interface TaskProgressNodeRow {
  id: Code
  nodeName?: Text
  nodeProgress?: Amount
  isConfirmIncomeNode?: Code | null
  templateNodeId?: Code
  isAddChildNode?: Code | null
  /** 2: it has been reached. */
  taskCompleteStatus?: Code | null
  completeTime?: Text
}

/** A payment of the contract. It falls due with the step that `taskNodeId` names. */
export interface TaskPaymentNodeRow {
  id: Code
  contractPaymentType?: Code | null
  nodeName?: Text
  paymentMoney?: Amount
  taskPaymentMoney?: Amount
  nodeDesc?: Text
  taskNodeId?: Code | null
  taskNodeId_dictText?: string
  taskProgress?: Amount
  /** 1: it is due already. */
  shouldPayFlag?: Code | null
  paymentId?: Code
  taskId?: Text
}

/** A bill about one task of a project, with what it has copied from both. */
export class TaskBill {
  id?: string
  billNo = ''
  createTime = ''
  handlerId = ''
  handlerDeptId = ''
  handlerDeptId_dictText?: string

  projectId = ''
  projectName?: string
  finalNo = ''
  teamName = ''
  undertaker = ''
  projectEstablishDate = ''
  signUnit = ''
  year: Code = ''
  ownerUnit = ''
  contacts = ''
  contactTel = ''
  areaCode = ''
  projectAddress = ''
  projectSource: Code = ''
  projectPricingMode = ''
  estimatedContractAmount: Amount = ''
  estimatedContractcapitalChineseAmount = ''
  establishReason = ''
  attachment?: string

  taskId = ''
  taskNo?: string
  categoryName = ''
  categoryCode = ''
  contractRate: Amount = ''
  pricingMode = ''
  contractAmount: Amount = ''
  cutContractAmount: Amount = ''
  productTeam = ''
  productCompanyId = ''
}

/** A symbol, for it doesn't travel with the bill. */
export const hasOwnPayments = Symbol('hasOwnPayments')

/** Hands one task of a project to a production team. What is optional here, the nodes of its process fill in. */
export class ErpOmcTaskDistribution extends TaskBill {
  /** Whether a stored bill came with payment rows of its own or with its task's. Undefined: neither could be read. */
  [hasOwnPayments]?: boolean

  /** 2 is a task change. */
  applyType: Code = 1
  proposerDeptText?: string
  businessCompanyId?: string = ''
  standardHours: Amount = ''
  taskType: Code = '3'

  executeDepart = ''
  executeDepartText?: string
  minister = ''
  projectLeading = ''
  projectOfficer?: string
  approvalEngineer?: string
  approvalLevel?: Code
  approvalCoefficient?: Amount
  industryCategory?: Code
  industryCoefficient?: Amount
  complexity?: Code
  complexCoefficient?: Amount
  isOutReport?: Code
  expenseAccountingMethod?: Code
  instruction?: string
  taskFile: Text = null
  purchaseFile?: Text = null

  /** The business category's switches, as the server has copied them. */
  environmentalConsulting?: Code
  testingAndInspection?: Code
  enableApprovalLevel?: Code | boolean
  enableComplexity?: Code | boolean

  expectWorkTime?: Amount
  totalProductPerformance?: Amount
  workCost?: Amount
  outsourcingFee?: Amount
  travelFee?: Amount
  professionReviewFee?: Amount
  otherCost?: Amount
  totalProjectBudget?: Amount
  projectBudgetFile?: string
  productBudgetFile?: string

  templateId = ''
  templateName?: string
  isAddChildNode: Code = ''
  confirmIncomeMethod: Code = ''

  /** A task change fills these in. */
  bail?: Amount
  paymentDesc?: Text
  isCollectionPayment?: Code | null
  collectionDate?: Text

  distributionDtList: Member[] = []
  progressVoList: TaskProgressNodeRow[] = []
  progressNodeVoList: TaskPaymentNodeRow[] = []
}
export type Distribution = ErpOmcTaskDistribution

export const paymentsOfTask = (taskId: string) =>
  unlessRefused(erpOmcTaskDistributionPaymentList<TaskPaymentNodeRow[] | null>({ taskId }).then(need))

/** An empty list would erase rows that could not be read. */
export const paymentsToSend = ({ progressNodeVoList: rows, [hasOwnPayments]: areOwn }: Distribution) =>
  rows.length || areOwn !== undefined ? rows : undefined

export const taskLists = {
  distributionDtList: (mainId: string) => erpOmcTaskDistributionDtList({ mainId }),
  /** A refusal means "none" only without a template: else the next save would erase the template's steps. */
  async progressVoList(id: string, stored: Promise<{ templateId?: Text }>) {
    const answer = await queryTaskNodeListByMainId({ id })
    return answer.success || (await stored).templateId ? answer : []
  },
  /** The server refuses them while the bill has none of its own: its task's stand in. */
  async progressNodeVoList(id: string, stored: Promise<Pick<Distribution, 'taskId' | typeof hasOwnPayments>>) {
    const own = await unlessRefused(api.queryPaymentNodeListByMainId<TaskPaymentNodeRow[] | null>({ id }).then(need))
    const bill = await stored
    const rows = own === undefined && bill.taskId ? await paymentsOfTask(bill.taskId) : own
    if (rows !== undefined) bill[hasOwnPayments] = own !== undefined
    return rows
  },
}

export const taskDistribution = billKind<Distribution>({
  record: ErpOmcTaskDistribution,
  api,
  head: { applicant: 'handlerId', department: 'handlerDeptId' },
  number: () => api.gainBillNo(),
  lists: taskLists,
  process: {
    flowCode: 'dev_erp_omc_task_distribution_001',
    formUrl: '/erp/omc/taskdistribution/modules/ErpOmcTaskDistributionForm',
    formUrlMobile: '/pages/synergy/ErpOmcTaskDistributionForm',
    beanName: 'erpOmcTaskDistributionServiceImpl',
    processId: '1557666877169283074',
  },
})
