import type { Envelope } from '@/api/request'
import { getUserInfo } from '@/store'
import { now } from '@/utils/dates'

/** A record as the server answers it: each coded entry has its text beside it. */
export type Shown<M> = M & { readonly [K in keyof M & string as `${K}_dictText`]?: string }

/** What nearly every bill begins with. Whoever opens a new one applies for it. */
export class BillHead {
  /** Given by the server when the bill is first saved. */
  id?: string
  billNo = ''
  /** How work lists call the bill. */
  bpmBizTitle = ''
  proposer = getUserInfo().empId
  proposerDeptId = getUserInfo().deptId
  proposerDeptText = ''
  createTime = now()
}

/** What the workflow engine wants to know when a bill's process starts. */
export interface BillProcess {
  flowCode: string
  /** The bill's page in the desktop client. */
  formUrl: string
  /** The bill's page for its approvers. */
  formUrlMobile: string
  beanName: string
  processId?: string
  /** Another start endpoint than the usual one. */
  startProcess?: string
  isCheck?: '0' | '1'
  isAfterStart?: '0' | '1'
}

/** Rows that belong to a bill and travel with it. */
export interface ChildList {
  /** Where the rows of a stored bill are read. */
  url: string
  /** The query entry that takes the bill's id. */
  key: string
}

/** All that the pages of one kind of bill share. */
export interface BillKind<M extends object> {
  /** Names the entries once: their types, and their values on a new bill. */
  record: new () => M
  /** The family of endpoints: `${url}/add`, `${url}/edit`, `${url}/queryById` … */
  url: string
  /** Reads a stored bill where `${url}/queryById` isn't the way. */
  read?: (id: string) => Promise<Shown<M> | undefined>
  /** Gives a new bill its number: the last piece of the family's own endpoint, or another call. */
  number?: 'gainBillNo' | 'getBillNo' | (() => Promise<Envelope<string>>)
  process?: BillProcess | ((bill: M) => BillProcess)
  /** Written anew whenever the applicant saves. */
  title?: (bill: Shown<M>) => string | Promise<string>
  lists?: { [Entry in keyof M]?: ChildList }
}

export const billKind = <M extends object>(kind: BillKind<M>) => kind

/**
 * Writes entries of a record, checked by their names and types. The server's text beside an old code or id goes:
 * `assign(bill, { companyId: '' })`.
 */
export function assign<M extends object>(record: M, values: Partial<M>) {
  for (const [name, value] of Object.entries(values)) {
    const entries = record as Record<string, unknown>
    if (entries[name] !== value) delete entries[`${name}_dictText`]
    entries[name] = value
  }
}
