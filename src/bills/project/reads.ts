import {
  erpOmcProjectApplyQueryByProjectId,
  erpOmcProjectApplyQueryTenderResultByEntity,
  erpOmcProjectApplyQueryTenderServiceListByTenderId,
  erpOmcProjectId,
  getProductTeamScfzr,
  queryContractByProjectId,
  verifyProjectCanUpdatePricingMode,
} from '@/api'
import { allRowsOf, need, readAllRows, REFUSED, rowsOf, type Envelope, type PageResult } from '@/api/request'
import { orNothing } from '@/bills/shared/refusals'
import { lookUp } from '@/frames/form'
import type { ProjectRecord } from '@/qx-components/pickers'
import type { DictItem } from '@/utils/dictionaries'
import type { Amount } from '@/utils/money'
import { ALL_ROWS } from '@/utils/paging'
import type { ProjectApplyBill } from './projectApply'
import { leavesNoMoney, type Established, type TenderService } from './takeovers'
import type { ProjectTaskRow } from './taskRow'

export async function rowsOfProject({ id: projectId }: { id?: string }) {
  if (!projectId) return []
  type Rows = PageResult<ProjectTaskRow> | ProjectTaskRow[] | null
  return allRowsOf(await orNothing(erpOmcProjectApplyQueryByProjectId<Rows>({ projectId, ...ALL_ROWS })))
}

/** The project as it stands, where the next change type gives back the money that the former one took. */
export async function moneyBack(bill: ProjectApplyBill, next: DictItem): Promise<Established | undefined> {
  if (!leavesNoMoney(bill.projectChangeStatus) || leavesNoMoney(next.value)) return
  if (!bill.projectId) return { project: {}, rows: [] }
  const [project, rows] = await Promise.all([
    erpOmcProjectId<ProjectRecord>({ id: bill.projectId }).then(need),
    readAllRows<ProjectTaskRow>(erpOmcProjectApplyQueryByProjectId({ projectId: bill.projectId, ...ALL_ROWS })),
  ])
  return { project, rows }
}

export async function outcomeOfTender({ id }: { id?: string }) {
  if (!id) return {}
  const [won, services] = await Promise.all([
    orNothing(
      erpOmcProjectApplyQueryTenderResultByEntity<{ tenderAmount?: Amount } | null>({ tenderId: id, bidResult: '1' }),
    ),
    orNothing(erpOmcProjectApplyQueryTenderServiceListByTenderId<TenderService[] | null>({ id, ...ALL_ROWS })),
  ])
  return { wonAmount: won?.tenderAmount, services: rowsOf(services) }
}

export const productionHeadsOf = async ({ id: teamId }: { id?: string }) =>
  (teamId && (await orNothing(getProductTeamScfzr({ teamId })))) || ''

const lockAnswer = <T>(asked: Promise<Envelope<T>>) =>
  orNothing(asked.then(said => (said.message === REFUSED ? { ...said, message: '查询是否存在收款合同失败！' } : said)))

// A change's locks are off until the server has answered, and after a refusal.

export const useContractLock = (bill: ProjectApplyBill) =>
  lookUp(
    () => bill.projectId,
    async projectId => Number(await lockAnswer(queryContractByProjectId({ projectId }))) === 1,
  )

export const usePricingLock = (bill: ProjectApplyBill) =>
  lookUp(
    () => bill.projectId,
    async id => {
      const answer = await lockAnswer(verifyProjectCanUpdatePricingMode({ id }))
      return answer !== undefined && !answer?.flag
    },
  )
