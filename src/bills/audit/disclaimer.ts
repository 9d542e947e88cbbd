/*
 * Defines the disclaimer bill: its record, its endpoints and the way a project fills it.
 * `fromProject` combines the contract and its received total, the project's tasks and the team
 * names into one set of entries. The exemption rows do not come from the project; they start
 * empty, and `checkDisclaimer` demands at least one.
 */
import { paybackDisclaimerApi as api } from '@/api'
import { readAllRows, readRows } from '@/api/request'
import type { Line } from '@/frames/detail'
import type { ProjectTaskRow } from '@/qx-components/pickers'
import type { Amount } from '@/utils/money'
import { ALL_ROWS } from '@/utils/paging'
import { byProposer, registeredName, type AuditKind } from './auditBill'
import type { Dictionaries } from './dictionaries'
import type { Exemption } from './exemption'
import { collectionContract, commonEntries, productionTeams, ProjectBill, type Project } from './project'

interface DisclaimerTask {
  /** The task's id, shown as its business category. */
  category: string
  /**
   * A percentage of the contract amount: 50 goes with an allocation of 50,000 out of 100,000.
   */
  contractProportion: Amount
  allocationAmount: Amount
  productionTeamId?: string | null
  projectHead?: string | null
}

/** Asks that a project's people be spared the penalty for payments that haven't come in. */
export class Disclaimer extends ProjectBill {
  proposer = ''
  proposerDeptId = ''
  proposerDeptIdText?: string
  projectNo = ''
  managementTeam = ''
  contractAmount: Amount = ''
  totalAmountReceived: Amount = ''
  productionTeamId?: string
  productionTeam?: string
  reason = ''
  taskFile?: string | null
  taskInfoList: DisclaimerTask[] = []
  disclaimerInfoList: Exemption[] = []
  // These two travel with a new bill, but nothing fills them.
  productTeam = ''
  attachments = null
}

/**
 * Without a contract the result is an empty object and the second request is skipped.
 * `fromProject` then sees both values as undefined and fills in empty texts.
 */
async function contractWithTotal(project: Project) {
  const contract = await collectionContract(project)
  if (!contract) return {}
  const query = { contractId: contract.id, contractType: '1' }
  // Only the first row counts, and an empty answer leaves `received` undefined.
  const [progress] = await readRows<{ realCollectionPaymentMoney: Amount }>(api.listForAudit(query))
  return { contract, received: progress?.realCollectionPaymentMoney }
}

/**
 * The teams and the task rows both derive from this list, so it has to be complete; a partial page
 * is an error.
 */
const archivedTasks = ({ id }: Project) =>
  readAllRows<ProjectTaskRow>(api.queryPageList({ ...ALL_ROWS, projectId: id }))

export const disclaimer: AuditKind<Disclaimer> = {
  record: Disclaimer,
  api,
  head: byProposer,
  title: { prefix: '回款免责申请单', project: registeredName, date: 'YYYY-MM-DD' },
  rows: {
    taskInfoList: api.queryTaskInfoList,
    disclaimerInfoList: api.queryDisclaimerDetailList,
  },
  attachments: 'taskFile',
  dictionaries: ['teamId', 'categoryName', 'empId', 'projectId', 'paymentName'],
  async fromProject(project, dictionaries) {
    // The reads run side by side. If one is refused the whole call rejects, so the bill never gets
    // entries from only some of them.
    const [{ contract, received }, tasks, teamNames] = await Promise.all([
      contractWithTotal(project),
      archivedTasks(project),
      dictionaries.read('teamId'),
    ])
    // Ids and names hold one place per task, in the order of the task rows, so a team with two
    // tasks appears twice.
    const teams = productionTeams(tasks, teamNames)
    // The fallbacks use `??`, so a received total of 0 stays 0 and remains distinct from the empty
    // text of a project without a contract.
    return {
      ...commonEntries(project, contract, ''),
      projectNo: project.finalNo ?? '',
      managementTeam: project.teamName ?? '',
      contractAmount: contract?.bchte ?? '',
      totalAmountReceived: received ?? '',
      productionTeamId: teams.ids,
      productionTeam: teams.names,
      taskInfoList: tasks.map(task => ({
        category: task.id,
        contractProportion: task.contractRate,
        allocationAmount: task.contractAmount,
        productionTeamId: task.productTeam,
        projectHead: task.projectLeading,
      })),
      disclaimerInfoList: [],
    }
  },
  process: {
    flowCode: 'onl_erp_payback_disclaimer',
    formUrl: 'erp/audit/paybackDisclaimer/modules/PaybackDisclaimerForm',
    formUrlMobile: '/pages/synergy/PaybackDisclaimerForm',
    beanName: 'erpPaybackDisclaimerServiceImpl',
  },
}

/**
 * Gives the message for an empty list and `false` otherwise.
 */
export const checkDisclaimer = (bill: Disclaimer) => !bill.disclaimerInfoList.length && '请添加免责信息！'

export const taskLines = (task: DisclaimerTask, { text }: Dictionaries, categoryLabel: string): Line[] => [
  [categoryLabel, text('categoryName', task.category)],
  ['合同占比（%）', task.contractProportion],
  ['合同分配额（元)', task.allocationAmount],
  ['生产团队', text('teamId', task.productionTeamId)],
  ['项目负责人', text('empId', task.projectHead)],
]
