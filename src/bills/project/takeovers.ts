/*
 * Works out what a chosen prepare project, tender, register project or change type writes into a
 * bill. The takeovers return a partial bill for the caller to `assign`; the bill passed in is only
 * read, for its pricing mode, change type or rows. Later spreads win over earlier ones, which is
 * how types "2" and "3" put zeros over a project's money. An amount of '' means that none is
 * known, whereas '0.00' or 0 says that there is to be none, so the two must be kept apart.
 */
import { teamEntryOf } from '@/bills/shared/project'
import { assign, take } from '@/fields/entries'
import type { ProjectRecord, ArchivedTenderRecord } from '@/qx-components/pickers'
import { is, type Code } from '@/utils/codes'
import type { Amount } from '@/utils/money'
import { capitalsOf, notBelowZero } from './entering'
import type { ProjectApplyBill } from './projectApply'
import { isStored, type ProjectTaskRow } from './taskRow'

// What a choice writes into the bill: `assign(bill, fromPrepared(project, rows, bill))`.

type Taken = Partial<ProjectApplyBill>
type Project = Partial<ProjectRecord>

/** A project's money, as the register or the bill itself had it. What couldn't be read is absent. */
export interface Established {
  project?: Partial<Pick<ProjectApplyBill, 'estimatedContractAmount' | 'businessPerformance'>>
  /**
   * Absent and empty differ: without a list the bill's own rows stay, with their zeros cleared,
   * while an empty list says that the project has none, and the stored rows of the bill go.
   */
  rows?: ProjectTaskRow[]
}

export interface TenderService {
  id: string
  serviceType: string
  serviceName: string
}

export const withAmount = (amount: Amount): Taken => ({
  estimatedContractAmount: amount,
  estimatedContractcapitalChineseAmount: capitalsOf(amount),
})

export function pricedAs(pricingMode: Code | null | undefined, rows: ProjectTaskRow[]) {
  // The rows passed in are changed and handed back, not copied. Without a mode they keep what they
  // have.
  if (pricingMode) for (const row of rows) assign(row, { pricingMode })
  return rows
}

/**
 * A function, so that each call gives a fresh `categoryList`. It doesn't touch
 * `isPrepareEstablish` or `pricingMode`.
 */
export const withoutSource = (): Taken => ({
  ...withAmount(''),
  finalProjectId: '',
  prepareProjectId: '',
  tenderFinalCode: '',
  bpmBizTitle: '',
  projectName: '',
  projectType: '',
  isBidding: '',
  teamName: '',
  businessCompanyId: '',
  undertaker: '',
  projectEstablishDate: '',
  signUnit: '',
  year: '',
  ownerUnit: '',
  contacts: '',
  contactTel: '',
  areaCode: '',
  projectAddress: '',
  projectSource: '',
  establishReason: '',
  attachment: null,
  categoryList: [],
})

/** What an application and a change alike take from the register. */
function fromRegister(project: Project) {
  // A year of 2025 becomes '2025', a missing one ''. In the object that `take` gets last, the key
  // is the bill's entry and the value names the project's.
  const taken: Taken = { year: String(project.year ?? '') }
  take(
    taken,
    project,
    [
      'projectName',
      'projectType',
      'isBidding',
      'businessCompanyId',
      'undertaker',
      'signUnit',
      'ownerUnit',
      'enterpriseType',
      'contacts',
      'contactTel',
      'areaCode',
      'projectAddress',
      'projectSource',
      'establishReason',
      'attachment',
    ],
    { finalProjectId: 'id', bpmBizTitle: 'projectName', teamName: teamEntryOf(project) },
  )
  return taken
}

export function fromPrepared(project: Project, rows: ProjectTaskRow[], { pricingMode }: ProjectApplyBill): Taken {
  // 1234.5 becomes '1234.50'. When this is empty the project's capitals are dropped too, so that
  // words don't stand without a figure.
  const amount = notBelowZero(project.estimatedContractAmount)
  return {
    ...fromRegister(project),
    lx: 1,
    prepareProjectId: project.prepareProjectId ?? '',
    estimatedContractAmount: amount,
    estimatedContractcapitalChineseAmount: (amount && project.estimatedContractcapitalChineseAmount) || '',
    categoryList: pricedAs(pricingMode, rows),
  }
}

export function fromTender(
  tender: Partial<ArchivedTenderRecord>,
  { wonAmount, services = [] }: { wonAmount?: Amount; services?: TenderService[] },
  { pricingMode }: ProjectApplyBill,
): Taken {
  const prepareProjectId = tender.prepareProjectId ?? ''
  const taken: Taken = { finalProjectId: prepareProjectId, prepareProjectId, isBidding: tender.id ? '1' : '' }
  // A cleared choice resets just the three entries above and leaves the others as they are.
  if (!tender.id) return taken

  // The same name means different things on the two sides: the tender's `projectAddress` is the
  // district, and its `detailedAddress` is the bill's `projectAddress`.
  take(taken, tender, ['projectName', 'businessCompanyId', 'undertaker', 'ownerUnit', 'enterpriseType'], {
    teamName: 'businessTeam',
    contacts: 'ownerLinkman',
    contactTel: 'ownerTel',
    areaCode: 'projectAddress',
    projectAddress: 'detailedAddress',
    signUnit: 'tenderUnit',
  })
  const rows = services.map(({ id, serviceType, serviceName }) => ({
    id,
    categoryCode: serviceType,
    categoryName: serviceName,
  }))
  return {
    ...taken,
    ...withAmount(wonAmount ?? ''),
    lx: 1,
    year: String(tender.year ?? ''),
    categoryList: pricedAs(pricingMode, rows),
  }
}

export const leavesNoMoney = (changeType?: Code) => is(changeType, 2, 3)

const withoutMoney = (rows: ProjectTaskRow[]): Taken => ({
  ...withAmount('0.00'),
  businessPerformance: '0.00',
  categoryList: rows.map(row => ({ ...row, contractRate: 0, contractAmount: 0, cutContractAmount: 0 })),
})

const moneyOf = (project: Established['project']): Taken => ({
  ...withAmount(notBelowZero(project?.estimatedContractAmount)),
  businessPerformance: notBelowZero(project?.businessPerformance),
})

export function fromEstablished(project: Project, rows: ProjectTaskRow[], bill: ProjectApplyBill): Taken {
  const taken = fromRegister(project)
  take(taken, project, [
    'projectNo',
    'isPrepareEstablish',
    'projectEstablishDate',
    'ownerRole',
    'mainProductionTeam',
    'productMinister',
  ])
  // The zeros come last so that they override the money and the rows above; under another type the
  // spread of false adds nothing.
  return {
    ...taken,
    ...moneyOf(project),
    applyType: '2',
    lx: '2',
    pricingMode: project.pricingMode || null,
    categoryList: rows,
    ...(leavesNoMoney(bill.projectChangeStatus) && withoutMoney(rows)),
  }
}

/** The rows of a saved bill have ids of their own. What is locked in a row of the register tells which one it is. */
const isSameTask = (one: ProjectTaskRow, other: ProjectTaskRow) =>
  (['categoryCode', 'productTeam', 'teamLeader'] as const).every(name => (one[name] ?? '') === (other[name] ?? ''))

/**
 * 0 and '0.00' become '', while '5.00' stays.
 */
const orNone = (amount: Amount) => (Number(amount) ? amount : '')

/** The project's rows as the user has left them, with their amounts as they are there, and those that he has added. */
function withAmountsOf(rows: ProjectTaskRow[] | undefined, { categoryList, pricingMode }: ProjectApplyBill) {
  // A copy, since matched rows are taken out of it below.
  const others = [...categoryList]
  const own = (rows ?? []).flatMap(row => {
    // The id goes before the comparison by content, and a matched row leaves the list, so two
    // tasks with the same category and team each find a row of their own.
    const edited = others.find(({ id }) => id === row.id) ?? others.find(one => isSameTask(one, row))
    if (edited) others.splice(others.indexOf(edited), 1)
    else if (!isStored(row)) return [] // The user has removed it.
    const { contractRate, contractAmount, cutContractAmount } = row
    // The texts are the user's and the money comes from `rows`: a task reduced to 0 in the bill
    // that has 5 there returns with 5.
    return { ...(edited ?? row), contractRate, contractAmount, cutContractAmount }
  })
  // What these had is gone with the money: it has to be entered again.
  const added = others
    .filter(row => !rows || !isStored(row))
    .map(row => ({
      ...row,
      contractRate: orNone(row.contractRate),
      contractAmount: orNone(row.contractAmount),
      cutContractAmount: orNone(row.cutContractAmount),
    }))
  return pricedAs(pricingMode, [...own, ...added])
}

/** `established` has the money, where the former type has left none; `endDate` is that of the applicant's last end. */
export const fromChangeType = (bill: ProjectApplyBill, established?: Established, endDate?: string | null): Taken => ({
  ...(established && { ...moneyOf(established.project), categoryList: withAmountsOf(established.rows, bill) }),
  ...(leavesNoMoney(bill.projectChangeStatus) && withoutMoney(bill.categoryList)),
  projectEndDate: is(bill.projectChangeStatus, 2) ? (endDate ?? bill.projectEndDate) : null,
})
