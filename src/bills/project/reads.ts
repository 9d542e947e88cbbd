/*
 * Reads what the project forms need around a bill, and treats a refused read as nothing read, so
 * that a choice can still go through. `useChangeType` and `useNameChange` each return a pair for a
 * choice: `brings` fetches what the choice needs, and `onPick` writes the outcome into the bill.
 * Both look back at the bill as it was under an earlier choice, which lets a wrong pick be undone
 * without losing entries.
 */
import {
  erpOmcProjectApplyQueryByProjectId,
  erpOmcProjectApplyQueryTenderResultByEntity,
  erpOmcProjectApplyQueryTenderServiceListByTenderId,
  erpOmcProjectId,
  getProductTeamScfzr,
  queryContractByProjectId,
  verifyProjectCanUpdatePricingMode,
} from '@/api'
import { allRowsOf, readAllRows, REFUSED, rowsOf, unlessRefused, type Envelope, type PageResult } from '@/api/request'
import { lastWhile } from '@/bills/shared/lastWhile'
import { orNothing } from '@/bills/shared/refusals'
import { assign } from '@/fields'
import { lookUp } from '@/frames/form'
import type { ProjectRecord } from '@/qx-components/pickers'
import { is } from '@/utils/codes'
import type { DictItem } from '@/utils/dictionaries'
import type { Amount } from '@/utils/money'
import { ALL_ROWS } from '@/utils/paging'
import type { ProjectApplyBill, ProjectBill } from './projectApply'
import { fromChangeType, leavesNoMoney, type Established, type TenderService } from './takeovers'
import type { ProjectTaskRow } from './taskRow'

export async function rowsOfProject({ id: projectId }: { id?: string }) {
  if (!projectId) return []
  // The answer may be a page, a bare list or null.
  type Rows = PageResult<ProjectTaskRow> | ProjectTaskRow[] | null
  return allRowsOf(await orNothing(erpOmcProjectApplyQueryByProjectId<Rows>({ projectId, ...ALL_ROWS })))
}

/** Where the next change type gives back the money that the former one took: the bill's `own`, else the project's. */
export async function moneyBack(
  bill: ProjectApplyBill,
  next: DictItem,
  own?: ProjectApplyBill,
): Promise<Established | undefined> {
  if (!leavesNoMoney(bill.projectChangeStatus) || leavesNoMoney(next.value)) return
  if (own) return { project: own, rows: own.categoryList }
  // Without a project there is nothing to read, but the empty list still counts as an answer, so
  // the zeros left by the former type are cleared.
  if (!bill.projectId) return { rows: [] }
  const { projectId } = bill
  // Each read may fail alone. Its half then stays undefined, which `fromChangeType` turns into
  // empty amounts, while the other half is still used.
  const [project, rows] = await Promise.all([
    orNothing(erpOmcProjectId<ProjectRecord>({ id: projectId })),
    unlessRefused(readAllRows<ProjectTaskRow>(erpOmcProjectApplyQueryByProjectId({ projectId, ...ALL_ROWS })), {
      tells: true,
    }),
  ])
  return { project, rows }
}

/** What the change type does to the bill. */
export function useChangeType(bill: ProjectApplyBill) {
  const withMoney = lastWhile(bill, () => !leavesNoMoney(bill.projectChangeStatus))
  const ending = lastWhile(bill, () => is(bill.projectChangeStatus, 2))
  return {
    // `moneyBack` compares the type still in the bill with the next one, so this has to run before
    // the new type is written; `onPick` needs it written.
    async brings(next: DictItem) {
      const endDate = ending()?.projectEndDate
      return { endDate, established: await moneyBack(bill, next, withMoney()) }
    },
    onPick: (_type: DictItem, { established, endDate }: { established?: Established; endDate?: string | null }) =>
      assign(bill, fromChangeType(bill, established, endDate)),
  }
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

/**
 * The general refusal text is replaced by one that names the question; other messages stay as they
 * came.
 */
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
      // `undefined` stands for a refusal and locks nothing. An answer whose flag is missing or
      // false does lock.
      return answer !== undefined && !answer?.flag
    },
  )

/** A name that the change gives up goes; it comes back where the applicant had saved it. */
export function useNameChange(bill: ProjectBill) {
  const renamed = lastWhile(bill, () => is(bill.isChangeName, 1))
  return {
    brings: () => renamed()?.projectName,
    onPick: ({ value }: DictItem, own?: string) =>
      assign(bill, { projectName: is(value, 1) ? (own ?? bill.projectName) : (bill.projectId_dictText ?? '') }),
  }
}
