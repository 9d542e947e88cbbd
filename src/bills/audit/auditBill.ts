import dayjs from 'dayjs'
import type { BillApi } from '@/api/endpoint'
import type { Envelope } from '@/api/request'
import { ownName } from '@/bills/shared/numberedTitle'
import type { Entry } from '@/fields'
import { Bill, type BillKind, type Shown } from '@/frames/bill'
import { filterMultiDictText } from '@/utils/dictionaries'
import { ALL_ROWS, FIRST_HUNDRED } from '@/utils/paging'
import { dictionariesOf, type Dictionaries, type Table } from './dictionaries'
import type { Project } from './project'

/** Every audit bill starts from a project and its collection contract. */
export class AuditBill extends Bill {
  billNo = ''
  projectId = ''
  projectName?: string | null
  contractId?: string | null
  contractName?: string | null
}

export const byProposer = {
  applicant: 'proposer',
  department: 'proposerDeptId',
  departmentText: 'proposerDeptIdText',
} as const

export const byHandler = {
  applicant: 'handlerId',
  department: 'handlerDeptId',
  departmentText: 'handlerDeptIdText',
} as const

/** What sets one kind of audit bill apart from the others. */
export interface AuditKind<M extends AuditBill> extends Pick<BillKind<M>, 'record' | 'head' | 'body' | 'process'> {
  api: BillApi & { gainBillNo: () => Promise<Envelope> }
  title: { prefix: string; date: string; project: (bill: Shown<M>) => ProjectName | Promise<ProjectName> }
  /** The endpoint of each list of rows. */
  rows: { [Name in keyof M]?: (query: object) => Promise<Envelope> }
  attachments: Entry<M>
  /** Asked for as the form opens, so that a choice or a save rarely waits for them. */
  dictionaries: Table[]
  /** Reads all that a project gives the bill. It leaves nothing of the project before. */
  fromProject: (project: Project, dictionaries: Dictionaries) => Promise<Partial<M>>
}

type ProjectName = string | null | undefined

/** The project as the register calls it now, or as the bill does when the register can't be read. */
export async function registeredName(bill: Shown<AuditBill>) {
  if (!bill.projectId) return ''
  const projects = await dictionariesOf(bill)
    .read('projectId')
    .catch(() => [])
  return filterMultiDictText(projects, bill.projectId) || bill.projectName || bill.projectId_dictText
}

export async function titleOf<M extends AuditBill>({ title }: AuditKind<M>, bill: Shown<M>) {
  const day = bill.createTime && dayjs(bill.createTime).format(title.date)
  return [title.prefix, await title.project(bill), ownName(), day].filter(Boolean).join('-')
}

function withRows<M extends AuditBill>(kind: AuditKind<M>, page: object): BillKind<M> {
  const { record, api, head, body, process, rows } = kind
  const lists = Object.entries(rows).map(([name, read]) => [name, (mainId: string) => read({ ...page, mainId })])
  return { record, api, head, body, process, lists: Object.fromEntries(lists) }
}

export const forApplicant = <M extends AuditBill>(kind: AuditKind<M>): BillKind<M> => ({
  ...withRows(kind, ALL_ROWS),
  number: () => kind.api.gainBillNo(),
  title: bill => titleOf(kind, bill),
})

export const forApprovers = <M extends AuditBill>(kind: AuditKind<M>) =>
  withRows(kind, { ...FIRST_HUNDRED, field: 'id' })
