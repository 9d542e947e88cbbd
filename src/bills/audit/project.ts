/*
 * Gathers what the audit bills copy from a chosen project: its contract, that contract's payment
 * nodes and the production teams of its tasks. `contractWithNodes` builds on `collectionContract`,
 * while `readProductionTeams` starts from the project and the dictionaries, so a caller can run
 * the two side by side. `commonEntries` sends no request; it turns a project and a contract
 * already read into entries named like the fields of the bill.
 */
import { auditProjectApi as api } from '@/api'
import { allRowsOf, need, readRows, rowsOf, type PageResult } from '@/api/request'
import type { ArchivedContractRecord, PaymentNodeRecord, ProjectRecord, ProjectTaskRow } from '@/qx-components/pickers'
import type { Code } from '@/utils/codes'
import { filterMultiDictText, type DictItem } from '@/utils/dictionaries'
import { ALL_ROWS } from '@/utils/paging'
import { AuditBill } from './auditBill'
import type { Dictionaries } from './dictionaries'

export type Project = Partial<ProjectRecord>

/** A bill that tells of its project. */
export class ProjectBill extends AuditBill {
  override contractId: string | null = ''
  undertaker: string | null = ''
  year: Code | null = ''
  signUnit: string | null = ''
  ownerUnit: string | null = ''
}

/** The first one that the server lists is the project's. */
export async function collectionContract({ id }: Project): Promise<ArchivedContractRecord | undefined> {
  // An empty list has no element 0, so a project without such a contract gives undefined and not
  // an error.
  return (await readRows<ArchivedContractRecord>(api.queryContractFinal({ xmmc: id, htlx: 1 })))[0]
}

export async function contractWithNodes(project: Project) {
  const contract = await collectionContract(project)
  // The contract's id is the key to its nodes, so these two reads must follow one another. Without
  // a contract `&&` skips the second and leaves `nodes` undefined.
  const nodes = contract && need(await api.queryProgressPaymentNode<PaymentNodeRecord[]>({ contractId: contract.id }))
  return { contract, nodes: rowsOf(nodes) }
}

/** One entry for each task, in their order: repeated and empty ones stay. */
export const productionTeams = (tasks: ProjectTaskRow[], teams: DictItem[]) => ({
  ids: tasks.map(task => task.productTeam).join(','),
  names: tasks.map(task => filterMultiDictText(teams, task.productTeam)).join(','),
})

export async function readProductionTeams({ id }: Project, dictionaries: Dictionaries) {
  const [tasks, teams] = await Promise.all([
    api.queryProjectTaskList<PageResult<ProjectTaskRow>>({ ...ALL_ROWS, projectId: id }),
    dictionaries.read('teamId'),
  ])
  // Tasks with the teams 7, null and 7 give the ids `7,,7`, since `join` writes null as nothing.
  return productionTeams(allRowsOf(need(tasks)), teams)
}

/** What every `ProjectBill` takes over under the same names. */
export const commonEntries = (project: Project, contract: ArchivedContractRecord | undefined, empty: '' | null) => ({
  projectName: project.projectName ?? empty,
  undertaker: project.undertaker ?? empty,
  year: project.year ?? empty,
  signUnit: project.signUnit ?? empty,
  ownerUnit: project.ownerUnit ?? empty,
  contractId: contract?.id ?? empty,
  contractName: contract?.htmc ?? empty,
})
