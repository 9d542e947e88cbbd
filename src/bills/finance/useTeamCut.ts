import { computed } from 'vue'
import { erpFinanceTeamCutBillApi as api } from '@/api'
import { allRowsOf, rowsOf, type PageResult } from '@/api/request'
import { orNothing } from '@/bills/shared/refusals'
import { assign } from '@/fields'
import type { Shown } from '@/frames/bill'
import { lookUp } from '@/frames/form'
import type { ProjectRecord } from '@/qx-components/pickers'
import { tableDict, type DictItem } from '@/utils/dictionaries'
import { isEmpty } from '@/utils/isEmpty'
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

/** Both are undefined when the server refuses. */
type OfProject = [contract?: Pick<TeamCut, 'contractTotalAmount' | 'returnedAmount'>, itsTasks?: Task[]]

async function readTasks(query: { projectId?: string; productTeam?: unknown }) {
  const found = await orNothing(api.queryProjectTask<PageResult<Task>>({ ...ALL_ROWS, ...query }))
  return found === undefined ? found : allRowsOf(found)
}

/** What the project's contract comes to, and what has been collected on it. */
async function readContract(projectId: string) {
  const found = await orNothing(api.queryContractManagerFinal<PageResult<Contract>>({ xmmc: projectId, htlx: 1 }))
  if (found === undefined) return found
  const contract = rowsOf(found)[0]
  return { contractTotalAmount: contract?.bchte ?? 0, returnedAmount: contract?.realCollectionPaymentMoney ?? 0 }
}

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
  const shareOf = (contractRate?: number | null) =>
    isEmpty(contractRate) || isEmpty(bill.contractTotalAmount)
      ? null
      : times(bill.contractTotalAmount, contractRate, 0.01)

  return {
    /** Who works on the project. */
    teamDictionary: computed(() => {
      const id = tasks.value?.flatMap(task => task.productTeam ?? []) ?? []
      return id.length ? tableDict('erp_omc_team_manager', 'alias_name', 'id', { audit_status: 2, id }) : ''
    }),

    /** Confirming the same project reads what was refused, and changes nothing that is there. */
    project: {
      brings: ({ id = '' }: Partial<ProjectRecord>): Promise<OfProject> =>
        Promise.all([readContract(id), readTasks({ projectId: id })]),
      onPick({ teamName }: Partial<ProjectRecord>, [contract, itsTasks]: OfProject, isOther: boolean) {
        tasks.value = itsTasks ?? tasks.value
        if (isOther)
          assign(bill, {
            manageTeamId: teamName ?? '',
            contractTotalAmount: null,
            returnedAmount: null,
            ...(bill.produceTeamId && { produceTeamId: null, cutAmount: 0, contractRate: 0, contractRateAmount: 0 }),
          })
        if (!contract || !isEmpty(bill.contractTotalAmount)) return
        assign(bill, contract)
        if (bill.produceTeamId) assign(bill, { contractRateAmount: shareOf(bill.contractRate) })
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
      onPick(_team: DictItem, [itsTasks, cutAmount]: [Task[] | undefined, number | null], isOther: boolean) {
        const known = isOther ? { cutAmount: null, contractRate: null } : bill
        const contractRate = itsTasks ? sum(itsTasks, 'contractRate') : known.contractRate
        assign(bill, {
          cutAmount: cutAmount ?? known.cutAmount,
          contractRate,
          contractRateAmount: shareOf(contractRate),
        })
      },
    },
  }
}
