import { generatedFormNumber } from '@/api'
import { billApi, type BillApi } from '@/api/endpoint'
import type { Envelope, PageResult } from '@/api/request'
import type { Entry } from '@/fields'
import { getUserInfo } from '@/store'
import { now } from '@/utils/dates'

/** A record as the server answers it: each coded entry has its text beside it. */
export type Shown<M> = M & { readonly [K in keyof M & string as `${K}_dictText`]?: string }

/** What every bill has. */
export class Bill {
  /** Given by the server when the bill is first saved. */
  id?: string
  /** How work lists call the bill. */
  bpmBizTitle = ''
  createTime = now()
}

/** The head under its usual names. Whoever opens a new bill applies for it. */
export class BillHead extends Bill {
  billNo = ''
  proposer = getUserInfo().empId
  proposerDeptId = getUserInfo().deptId
  proposerDeptText = ''
}

/** The parts of a head; `departmentText` keeps the department's path. */
export type HeadPart = 'number' | 'applicant' | 'department' | 'departmentText' | 'time'

/** What the workflow engine wants to know when a bill's process starts. */
export interface BillProcess {
  flowCode: string
  /** The bill's page in the desktop client. */
  formUrl: string
  /** The bill's page for its approvers. */
  formUrlMobile: string
  beanName: string
  /** For callers from outside: the app itself sends it nowhere. */
  processId?: string
  /** Another start endpoint than the usual one. */
  startProcess?: string
  isCheck?: '0' | '1'
  isAfterStart?: '0' | '1'
}

/** Why a bill is saved: by its applicant's two buttons, or at a node of its process. */
export type Step = 'draft' | 'submit' | 'node'

type Rows = PageResult | readonly unknown[]

/** Reads rows that belong to a bill. It starts together with the record, unless it awaits `stored`. */
export type ChildList<M = object> = (
  id: string,
  stored: Promise<Shown<M>>,
  /** On a node's page: its code. */
  node?: string,
) => Promise<Envelope | Rows | null | undefined> | undefined

/** All that the pages of one kind of bill share. */
export interface BillKind<M extends object> {
  /** Names the entries once: their types, and their values on a new bill. A bill that is only read needs none. */
  record?: new () => M
  /** The bill's API module. */
  api?: BillApi
  /** For a bill without a module: `${url}/add`, `${url}/edit` and `${url}/queryById`. */
  url?: string
  /** The head's entries, where they aren't named as in `BillHead`. False: the entry of that name means something else. */
  head?: { [Part in HeadPart]?: Entry<M> | false }
  /** Gives a new bill its number; nothing where it gets none of its own. */
  number?: (bill: Shown<M>) => Promise<Envelope | undefined>
  lists?: { [Name in keyof M]?: ChildList<M> }
  /** Written anew whenever the applicant saves. */
  title?: (bill: Shown<M>, step: Step) => string | undefined | Promise<string>
  /** What is sent, where that isn't the bill as it stands. */
  body?: (bill: Shown<M>, step: Step) => object | Promise<object>
  /** Where those of `api` or `url` aren't the way. `read` answers the record, in an envelope or bare. */
  read?: (id: string) => Promise<Envelope | Shown<M> | null | undefined>
  add?: (body: object) => Promise<Envelope>
  edit?: (body: object) => Promise<Envelope>
  process?: BillProcess | ((bill: Shown<M>) => BillProcess)
}

export const billKind = <M extends object>(kind: BillKind<M>) => kind

export const apiOf = ({ api, url }: { api?: BillApi; url?: string }): BillApi => api ?? billApi(url!)

/** The finance bills' own number calls want to know who applies. */
export const numberForApplicant = (ask: (query: object) => Promise<Envelope>) => () =>
  ask({ proposer: getUserInfo().empId })

/** A number from the service that most bills share: `number: sharedNumber('TB', '05')`. */
export const sharedNumber = (prefix: string, subSystemCode: string) => () =>
  generatedFormNumber({ prefix, subSystemCode })
