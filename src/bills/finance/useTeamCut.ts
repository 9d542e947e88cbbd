import { computed } from 'vue'
import { erpFinanceTeamCutBillApi as api } from '@/api'
import { allRowsOf, rowsOf, type PageResult } from '@/api/request'
import { orNothing } from '@/bills/shared/refusals'
import { assign } from '@/fields'
import { lookUp, type Shown } from '@/frames/form'
import type { ProjectRecord } from '@/qx-components/pickers/projects'
import { tableDict, type DictItem } from '@/utils/dictionaries'
import { sum, times } from '@/utils/money'
import { ALL_ROWS } from '@/utils/paging'
import type { TeamCut } from './teamCut'

interface Task {
  productTeam?: string | null
  /** The task's part of the contract in percent. */
  contractRate: number
}

interface Contract {
  bchte: number
  realCollectionPaymentMoney: number
}

/** Undefined when the server refuses. */
async function readTasks(query: { projectId?: string; productTeam?: unknown }) {
  const found = await orNothing(api.queryProjectTask<PageResult<Task>>({ ...ALL_ROWS, ...query }))
  return found === undefined ? found : allRowsOf(found)
}

/** The project's contract with what has been collected on it. */
const readContract = async (projectId: string) =>
  rowsOf(await orNothing(api.queryContractManagerFinal<PageResult<Contract>>({ xmmc: projectId, htlx: 1 })))[0]

/** Null when the server refuses: a 0 would be taken for its answer. */
async function readCutAmount(query: { projectId: string; produceTeamId: unknown }) {
  const found = await orNothing(api.queryTeamCutAmount(query))
  return found === undefined ? null : ((typeof found === 'object' && found ? found.records : found) ?? 0)
}

/** The figures that follow from the project and the production team of a cut, as options of their two fields. */
export function useTeamCut(bill: Shown<TeamCut>) {
  const tasks = lookUp(
    () => bill.projectId,
    projectId => readTasks({ projectId }),
  )

  return {
    /** Who works on the project. */
    teamDictionary: computed(() => {
      const id = tasks.value?.flatMap(task => task.productTeam ?? []) ?? []
      return id.length ? tableDict('erp_omc_team_manager', 'alias_name', 'id', { audit_status: 2, id }) : ''
    }),

    project: {
      brings: async ({ id }: Partial<ProjectRecord>) =>
        id ? Promise.all([readContract(id), readTasks({ projectId: id })]) : ([] as const),
      onPick({ teamName }: Partial<ProjectRecord>, [contract, itsTasks]: readonly [Contract?, Task[]?]) {
        tasks.value = itsTasks
        assign(bill, {
          manageTeamId: teamName ?? '',
          contractTotalAmount: contract?.bchte ?? 0,
          returnedAmount: contract?.realCollectionPaymentMoney ?? 0,
          ...(bill.produceTeamId && { produceTeamId: null, cutAmount: 0, contractRate: 0, contractRateAmount: 0 }),
        })
      },
    },

    produceTeam: {
      brings({ value }: DictItem) {
        const { projectId } = bill
        return Promise.all([
          readTasks({ projectId, productTeam: value }),
          readCutAmount({ projectId, produceTeamId: value }),
        ])
      },
      onPick(_team: DictItem, [itsTasks, cutAmount]: [Task[] | undefined, number | null]) {
        const contractRate = itsTasks ? sum(itsTasks, 'contractRate') : null
        const contractRateAmount = itsTasks ? times(bill.contractTotalAmount, contractRate, 0.01) : null
        assign(bill, { cutAmount, contractRate, contractRateAmount })
      },
    },
  }
}
