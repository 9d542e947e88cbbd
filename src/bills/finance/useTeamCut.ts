import { computed, ref } from 'vue'
import { queryContractFinal, queryProjectTaskList } from '@/api'
import { need, request, rowsOf, type PageResult } from '@/api/request'
import { afterReading, assign, type Shown } from '@/frames/form'
import { tellRefusal } from '@/frames/tasks'
import type { ProjectRecord } from '@/qx-components/pickers/projects'
import { tableDict, type DictItem } from '@/utils/dictionaries'
import { sum, times } from '@/utils/money'
import { teamCut, type TeamCut } from './teamCut'

interface Task {
  productTeam?: string | null
  /** The task's part of the contract in percent. */
  contractRate: number
}

interface Contract {
  bchte: number
  realCollectionPaymentMoney: number
}

const readTasks = async (query: { projectId?: string; productTeam?: unknown }) =>
  rowsOf(need(await queryProjectTaskList<PageResult<Task>>(query)))

/** The project's contract with what has been collected on it. */
const readContract = async (projectId?: string) =>
  rowsOf(need(await queryContractFinal<PageResult<Contract>>({ xmmc: projectId, htlx: 1 })))[0]

async function readCutAmount(query: { projectId: string; produceTeamId: unknown }) {
  const path = `${teamCut.url}/getTeamCutAmount`
  const found = need(await request.get<number | { records: number }>(path, query))
  return typeof found === 'object' && found ? found.records : found
}

/** The figures that follow from the project and the production team of a cut. */
export function useTeamCut(bill: Shown<TeamCut>) {
  /** Who works on the project. */
  const teams = ref<string[]>([])
  const takeTeams = (tasks: Task[]) => void (teams.value = tasks.flatMap(task => task.productTeam ?? []))

  assign(bill, { slipDetailList: [] })
  const { projectId } = bill
  const takeStored = (tasks: Task[]) => bill.projectId === projectId && takeTeams(tasks)
  if (projectId) readTasks({ projectId }).then(takeStored).catch(tellRefusal)

  return {
    teamDictionary: computed(() =>
      teams.value.length
        ? tableDict('erp_omc_team_manager', 'alias_name', 'id', { audit_status: 2, id: teams.value })
        : '',
    ),

    takeProject: afterReading(async ({ id, teamName }: Partial<ProjectRecord>) => {
      const [contract, tasks] = await Promise.all([readContract(id), readTasks({ projectId: id })])
      takeTeams(tasks)
      assign(bill, {
        manageTeamId: teamName,
        contractTotalAmount: contract?.bchte ?? 0,
        returnedAmount: contract?.realCollectionPaymentMoney ?? 0,
        ...(bill.produceTeamId && { produceTeamId: null, cutAmount: 0, contractRate: 0, contractRateAmount: 0 }),
      })
    }),

    takeProduceTeam: afterReading(async ({ value }: DictItem) => {
      const { projectId } = bill
      const [tasks, cutAmount] = await Promise.all([
        readTasks({ projectId, productTeam: value }),
        readCutAmount({ projectId, produceTeamId: value }),
      ])
      const contractRate = sum(tasks, 'contractRate')
      assign(bill, {
        cutAmount,
        contractRate,
        contractRateAmount: times(bill.contractTotalAmount, contractRate, 0.01),
      })
    }),
  }
}
