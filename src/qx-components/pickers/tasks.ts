/*
 * Defines pickers that let a form field choose the tasks of a project, or the people who lead
 * them. Three of them share a row type and one reader by id, and differ in their endpoint, in how
 * the keyword is sent and in the lines they show. The last one turns task rows into leads, drops
 * blank and repeated ones, and names stored ids from the form's dictionary instead of asking the
 * server.
 */
import { erpOmcProjectTaskFinalList, relationTaskInfo, relationTaskList, type DictItem } from '@/api'
import { rowsOf, type PageResult } from '@/api/request'
import { keysOf } from '@/utils/keys'
import type { Code } from '@/utils/codes'
import type { Amount } from '@/utils/money'
import { byId, found, like, picker, whenSet, type Entries } from '../pickerEngine/definition'

/** A project's task: one business category of its work. */
export type ProjectTaskRow = Entries<{
  billNo: string
  projectId: string
  categoryCode: string
  categoryName: string
  taskType: Code
  taskDescription: string
  taskProgress: Amount
  distributionType: string
  instruction: string
  taskFile: string
  isOutReport: Code

  productTeam: string
  productCompanyId: string
  teamLeader: string
  executeDepart: string
  minister: string
  projectLeading: string
  projectOfficer: string
  approvalEngineer: string

  pricingMode: Code
  contractAmount: Amount
  cutContractAmount: Amount
  contractRate: Amount
  standardHours: Amount
  expenseAccountingMethod: Code
  outsourcingFee: Amount
  travelFee: Amount
  professionReviewFee: Amount
  otherCost: Amount

  shouldPayFlag: Code
  isCollectionPayment: Code
  collectionDate: string
  paymentDesc: string

  industryCategory: Code
  industryCoefficient: Amount
  approvalLevel: Code
  approvalCoefficient: Amount
  complexity: Code
  complexCoefficient: Amount

  /** Names that the lists add. */
  projectName: string
  deptLeadName: string
  projLeadName: string
  signteamName: string
  undertakerName: string
  enterpriseName: string
  contractName: string
}>

/**
 * Serves each picker whose value is a task, so a stored id is read through the same endpoint
 * whichever list it was chosen from.
 */
const read = byId<ProjectTaskRow>(relationTaskInfo)

/**
 * The base query of `taskFiles`, which then replaces `api`, and the whole query of `tasks`. The
 * cast on `label` limits it to names of row entries; without it any string would pass.
 */
const common = {
  projectId: '',
  /** Another list than the usual one. */
  api: relationTaskList,
  /** Goes into the list's query, over everything else. */
  customParams: {} as object,
  /** What the field shows. */
  label: 'categoryName' as keyof ProjectTaskRow & string,
}
/**
 * Two tasks give "A,B". An entry that is null or undefined leaves an empty place, as in "A,,C",
 * while a 0 is still shown.
 */
const title = (tasks: ProjectTaskRow[], { label }: typeof common) => tasks.map(task => task[label] ?? '').join(',')

/** `qSelectTaskFileInputPopup`: from the archive of tasks. */
export const taskFiles = picker({
  query: {
    ...common,
    api: erpOmcProjectTaskFinalList,
    /** The entry that is searched. */
    searchName: 'projectName',
    searchPlaceholder: '请输入项目名称',
    /** Finds the keyword anywhere in it. */
    isShowAsterisk: true,
  },
  // The computed key lets the form decide which entry is searched: with the defaults, the keyword
  // "桥" is sent as projectName "*桥*", and an empty one as "**". `customParams` is spread last, so
  // it can replace even the page or `field`.
  list: ({ api, projectId, customParams, searchName, isShowAsterisk }, keyword, page) =>
    api<PageResult<ProjectTaskRow>>({
      ...page,
      field:
        'id,projectName,categoryName,contractAmount,cutContractAmount,taskProgress,executeDepart_dictText,deptLeadName,projLeadName,productTeam_dictText,distributionType_dictText',
      [searchName]: isShowAsterisk ? `*${keyword}*` : keyword,
      projectId,
      ...customParams,
    }),
  read,
  // A function, because the placeholder belongs to the query and a form may change it.
  search: ({ searchPlaceholder }) => searchPlaceholder,
  title,
  lines: [
    ['档案编号', 'billNo'],
    ['项目名称', 'projectName'],
    ['经营团队', 'signteamName'],
    ['项目承接人', 'undertakerName'],
    ['业主单位', 'enterpriseName'],
    ['收款合同名称', 'contractName'],
    ['业务分类', 'categoryName'],
    ['合同分配额(元)', 'contractAmount'],
    ['委托生产费用(元)', 'cutContractAmount'],
    ['生产团队', 'productTeam_dictText'],
    ['实施部门', 'executeDepart_dictText'],
    ['部门负责人', 'deptLeadName'],
    ['项目负责人', 'projLeadName'],
    ['任务进度(%)', 'taskProgress'],
    ['状态', 'distributionType_dictText'],
  ],
})

/** `qSelectTaskInputPopup` */
export const tasks = picker({
  query: common,
  // The keyword is wrapped in asterisks in every case here, and `projectId` is sent even when it
  // is empty.
  list: ({ api, projectId, customParams }, keyword, page) =>
    api<PageResult<ProjectTaskRow>>({ ...page, categoryName: `*${keyword}*`, projectId, ...customParams }),
  read,
  search: '请输入业务分类',
  title,
  lines: [
    ['项目名称', 'projectId_dictText'],
    ['业务分类', 'categoryName'],
    ['任务档案编号', 'billNo'],
    ['任务说明', 'taskDescription'],
    ['生产团队', 'productTeam_dictText'],
    ['团队负责人', 'teamLeader_dictText'],
  ],
})

/** `qSelectProjectTaskInputPopup` */
export const projectTasks = picker({
  query: {
    projectId: '',
    distributionType: '',
    /** Off while no project has been chosen: the tasks of all projects would be offered. */
    isRequest: true,
  },
  // `isRequest` is taken off the filters, so it decides whether to ask but is not sent as a filter
  // itself.
  async list({ isRequest, ...filters }, keyword, page) {
    // Answers with an empty list and sends no request.
    if (!isRequest) return found<ProjectTaskRow[]>([])
    return relationTaskList<PageResult<ProjectTaskRow>>({
      ...page,
      ...whenSet({ ...filters, taskDescription: like(keyword) }),
    })
  },
  read,
  search: '请输入任务说明',
  title: 'categoryName',
  lines: [
    ['业务分类编码', 'categoryCode'],
    ['业务分类名称', 'categoryName'],
    ['分配合同额(元)', 'contractAmount'],
    ['委托生产费用(元)', 'cutContractAmount'],
    ['生产团队', 'productTeam_dictText'],
    ['团队负责人', 'teamLeader_dictText'],
    ['任务说明', 'taskDescription'],
  ],
})

/** Who leads a task of a project, by employee id. */
export interface ProjectLead {
  /**
   * Empty when the task has no lead; `choose` drops such entries.
   */
  id: string
  /**
   * Undefined when neither the task nor the dictionary gives a name; the id is then shown instead.
   */
  name?: string
}

/**
 * Compares the names too: one id under two different names counts as two leads. A missing name
 * equals an undefined one.
 */
const isSame = (one: ProjectLead, other: ProjectLead) => one.id === other.id && one.name === other.name

/** `qSelectExemptionObjectsInputPopup`: the leads of a project's tasks. */
export const exemptionObjects = picker({
  query: {
    projectId: '',
    /** The form's dictionaries: `empId` names employees. */
    dictOptions: {} as Record<string, DictItem[] | undefined>,
  },
  // The keyword is ignored, and of the page only its number is passed on.
  async list({ projectId }, _keyword, { pageNo }) {
    const { result, ...answer } = await erpOmcProjectTaskFinalList<PageResult<ProjectTaskRow>>({ pageNo, projectId })
    // Makes one lead per task, so a person who leads three tasks appears three times. Blank and
    // repeated leads stay in until `choose` removes them.
    const leads = rowsOf(result).map((task): ProjectLead => ({
      id: task.projectLeading ?? '',
      name: task.projLeadName ?? undefined,
    }))
    // Only the records are exchanged; whatever else `result` carries still speaks of tasks, not of
    // leads.
    return { ...answer, result: { ...result, records: leads } }
  },
  // Keeps the first of equal leads, looking both at `before` and at the earlier part of this page.
  // With A in `before`, a page of A, B, B and a blank one leaves just B.
  choose: (page, before) =>
    page.filter((lead, index) => lead.id && ![...before, ...page.slice(0, index)].some(one => isSame(one, lead))),
  async read(value, { dictOptions }) {
    const { empId: staff } = dictOptions
    // Until the staff has arrived, the field keeps the names that it has.
    if (!staff) return found([])
    // An id that the dictionary lacks is kept without a name, so it stays in the field. Dictionary
    // values are turned into strings because the ids are compared strictly.
    const leads = keysOf(value).map((id): ProjectLead => {
      const known = staff.find(employee => String(employee.value) === id)
      return known ? { id, name: known.text } : { id }
    })
    return found(leads)
  },
  // `||` also passes over an empty name: a lead named "Li" and one with only the id "9" give
  // "Li,9".
  title: leads => leads.map(({ id, name }) => name || id).join(','),
  lines: [['项目负责人', ({ id, name }) => name || id]],
})
