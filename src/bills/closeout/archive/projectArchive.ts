/*
 * Holds the record of an archive bill and of its documents, the kind that numbers, titles and
 * submits it, and the link that fills it from a picked project and task. `ProjectArchive` extends
 * `ArchiveEntries`, which is also the base of the extraction bill, so a field added to that base
 * turns up in both. `archivedTask` merely names the fields to copy; `projectAndTask` does the
 * copying.
 */
import { erpProjectArchiveApi } from '@/api'
import { ownName } from '@/bills/shared/numberedTitle'
import { projectNameOf, taskNameOf } from '@/bills/shared/titleNames'
import { Bill, billKind, type Shown } from '@/frames/bill'
import { clientRowId } from '@/frames/form'
import type { Code } from '@/utils/codes'
import { dayOf } from '@/utils/dates'
import type { TaskLink } from '../projectAndTask'

/** One document that is handed in. */
export class ArchiveLine {
  /**
   * The initializer runs for each new line, so a line has an id of its own before the server knows
   * of it.
   */
  id: string | number = clientRowId()
  archiveName = ''
  paperVersionQuantity: string | number = ''
  isElectronicVersion: Code | null = ''
  remark = ''
}

/** The part of an archive bill that a new performance extraction carries too, empty. */
export class ArchiveEntries extends Bill {
  billNo = ''
  proposer = ''
  proposerDeptId = ''
  proposerDeptIdText = ''
  attachments = ''

  projectId = ''
  projectNo = ''
  signUnit = ''
  undertaker = ''
  projectAddress = ''
  /** The task's id. */
  businessName = ''
  taskNo = ''
  implementationDepartment = ''
  productionTeam = ''
  projectLeader = ''
  industryCategory = ''
  approvalLevel = ''

  approvalAuthority = ''
  investmentAmount = ''
  scale = ''
  approvalDocumentNo = ''
  approvalDate = ''

  // Filled in at a node.
  archiveMajorCategory = ''
  archiveMinorCategory = ''
  archiveBelongingTeam = ''
  secrecyLevel = ''
}

/** The documents of one task that go to the archive. */
export class ProjectArchive extends ArchiveEntries {
  projectName = ''
  managementTeam = ''
  area = ''
  implementationDepartmentText = ''
  details: ArchiveLine[] = []
}

export const projectArchive = billKind({
  record: ProjectArchive,
  api: erpProjectArchiveApi,
  head: { departmentText: 'proposerDeptIdText' },
  number: () => erpProjectArchiveApi.gainBillNo(),
  lists: { details: mainId => erpProjectArchiveApi.allListNoPage({ mainId }) },
  async title(bill) {
    // The two lookups run side by side. The texts that the bill already has are handed over
    // together with the ids.
    const names = await Promise.all([
      projectNameOf(bill.projectId, bill.projectId_dictText),
      taskNameOf(bill.businessName, bill.businessName_dictText),
    ])
    // Dropping the empty parts keeps separators from doubling: a bill without a task gets a title
    // of the heading, the project, the user's name and the day.
    return ['项目存档申请单', ...names, ownName(), dayOf(bill.createTime)].filter(Boolean).join(' - ')
  },
  process: {
    flowCode: 'onl_erp_project_archive',
    formUrl: '/erp/omc/projectarchive/modules/ErpProjectArchiveForm',
    formUrlMobile: '/pages/synergy/erpProjectArchiveForm',
    beanName: 'erpProjectArchiveServiceImpl',
  },
})

/**
 * In both maps the key is a field of the bill and the value a field of the picked record, so
 * `projectNo` takes the project's `finalNo`. With `asks`, a change to another project needs the
 * user's consent and then empties the task, while picking no project keeps the task.
 */
export const archivedTask: TaskLink<Shown<ProjectArchive>> = {
  task: 'businessName',
  asks: true,
  ofProject: {
    projectNo: 'finalNo',
    projectName: 'projectName',
    signUnit: 'signUnit',
    undertaker: 'undertaker',
    managementTeam: 'businessTeam',
    area: 'areaCode',
    projectAddress: 'projectAddress',
  },
  ofTask: {
    // The form's field shows the task's number; the title wants its name, as the server gives it.
    businessName_dictText: 'categoryName',
    taskNo: 'billNo',
    implementationDepartment: 'executeDepart',
    productionTeam: 'productTeam',
    projectLeader: 'projectLeading',
    industryCategory: 'industryCategory',
    approvalLevel: 'approvalLevel',
  },
}
