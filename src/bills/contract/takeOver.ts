import {
  erpOmcContractManagerEntrustFinalList,
  erpOmcContractManagerFinalQueryById,
  erpOmcContractManagerPlanFinalList,
  erpOmcContractManagerTrusteeFinalList,
} from '@/api'
import { need, readAllRows } from '@/api/request'
import { readBond, readProject } from '@/bills/shared/project'
import { assign, take } from '@/fields'
import type { Shown } from '@/frames/bill'
import type { ArchivedContractRecord } from '@/qx-components/pickers'
import { ALL_ROWS } from '@/utils/paging'
import { convertCurrency } from '@/utils/money'
import type { Contract } from './contract'
import { forgetFiles } from './filesAside'
import type { ContractRow, Party, Payment } from './rows'

/** A change's row keeps the id that it has in the archive, and names it once more. */
export const fromArchive = <Row extends ContractRow>(rows: Row[]): Row[] =>
  rows.map(row => ({ ...row, finalId: row.id }))

/** All that every change takes from an archived contract: for the `brings` of its picker. */
export async function readArchived({ id, xmmc }: Partial<ArchivedContractRecord>) {
  const [contract, entrustList, trusteeList, planList, bond, project] = await Promise.all([
    erpOmcContractManagerFinalQueryById<ArchivedContractRecord>({ id }).then(need),
    readAllRows<Party>(erpOmcContractManagerEntrustFinalList({ mainId: id, ...ALL_ROWS })),
    readAllRows<Party>(erpOmcContractManagerTrusteeFinalList({ mainId: id, ...ALL_ROWS })),
    readAllRows<Payment>(erpOmcContractManagerPlanFinalList({ mainId: id, ...ALL_ROWS })),
    readBond(xmmc),
    readProject(xmmc),
  ])
  return { contract, entrustList, trusteeList, planList, bond, projectName: project?.projectName }
}

export type Archived = Awaited<ReturnType<typeof readArchived>>

export interface Copied<M> {
  /** Null where the archive has nothing. */
  entries: readonly (keyof M & keyof ArchivedContractRecord & string)[]
  /** "" where it has nothing. */
  texts?: readonly (keyof M & keyof ArchivedContractRecord & string)[]
}

/** Writes an archived contract into its change: the named entries, the project's name, the parties and the plan. */
export function takeOver<M extends Contract>(bill: M, archived: Archived, { entries, texts = [] }: Copied<M>) {
  const { contract, entrustList, trusteeList, planList, projectName } = archived
  forgetFiles(bill)
  take(bill, contract, [...entries, ...texts])
  Object.assign(bill, Object.fromEntries(entries.map(name => [name, contract[name] ?? null])))
  bill.bchtedx ||= convertCurrency(bill.bchte ?? '')
  assign<Shown<Contract>>(bill, {
    ...(projectName && { xmmc_dictText: projectName }),
    entrustList: fromArchive(entrustList),
    trusteeList: fromArchive(trusteeList),
    planList: fromArchive(planList),
  })
}
