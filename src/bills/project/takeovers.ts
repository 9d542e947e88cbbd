import { teamEntryOf } from '@/bills/shared/project'
import { assign, take } from '@/fields/entries'
import type { ProjectRecord } from '@/qx-components/pickers/projects'
import type { ArchivedTenderRecord } from '@/qx-components/pickers/tenders'
import { is, type Code } from '@/utils/codes'
import type { Amount } from '@/utils/money'
import { capitalsOf, notBelowZero } from './entering'
import type { ProjectApplyBill } from './projectApply'
import type { ProjectTaskRow } from './taskRow'

// What a choice writes into the bill: `assign(bill, fromPrepared(project, rows, bill))`.

type Taken = Partial<ProjectApplyBill>
type Project = Partial<ProjectRecord>

export interface TenderService {
  id: string
  serviceType: string
  serviceName: string
}

export const withAmount = (amount: Amount): Taken => ({
  estimatedContractAmount: amount,
  estimatedContractcapitalChineseAmount: capitalsOf(amount),
})

export function pricedAs(pricingMode: Code | null, rows: ProjectTaskRow[]) {
  if (pricingMode) for (const row of rows) assign(row, { pricingMode })
  return rows
}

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
  const taken: Taken = { finalProjectId: prepareProjectId, prepareProjectId }
  if (!tender.id) return taken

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
    isBidding: '1',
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
  return {
    ...taken,
    ...withAmount(notBelowZero(project.estimatedContractAmount)),
    applyType: '2',
    lx: '2',
    pricingMode: project.pricingMode || null,
    businessPerformance: notBelowZero(project.businessPerformance),
    categoryList: rows,
    ...(leavesNoMoney(bill.projectChangeStatus) && withoutMoney(rows)),
  }
}

export const fromChangeType = ({ projectChangeStatus, categoryList }: ProjectApplyBill): Taken => ({
  ...(leavesNoMoney(projectChangeStatus) && withoutMoney(categoryList)),
  ...(!is(projectChangeStatus, 2) && { projectEndDate: null }),
})
