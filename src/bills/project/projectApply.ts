import { erpOmcProjectApplyEdit, erpOmcProjectTaskListById, queryByIdProjectTask } from '@/api'
import { Bill, billKind, sharedNumber, type Shown } from '@/frames/bill'
import { is, type Code } from '@/utils/codes'
import { thisMinute } from '@/utils/dates'
import { isEmpty } from '@/utils/isEmpty'
import type { Amount } from '@/utils/money'
import { rateOf, type ProjectTaskRow } from './taskRow'

/** The application for a project, or for its change. Amounts are yuan. */
export class ProjectApplyBill extends Bill {
  override createTime = thisMinute()
  projectNo = ''
  proposer = ''
  proposerDeptId = ''
  proposerDeptText = ''
  /** "1" an application, "2" a change. `lx` says the same, and picks the process. */
  applyType: Code = '1'
  lx: Code = '1'

  /** Where the data come from: "0" a prepare project, "1" an archived tender. */
  isPrepareEstablish?: Code
  /** The project in the register, and the prepare project behind it. */
  finalProjectId?: string
  prepareProjectId?: string
  /** The archived tender's id. */
  tenderFinalCode?: string
  isBidding?: Code
  projectType?: Code

  projectName = ''
  /** The business team's id. */
  teamName = ''
  businessCompanyId = ''
  undertaker = ''
  projectEstablishDate = ''
  signUnit = ''
  year: Code = ''
  ownerUnit = ''
  contacts = ''
  contactTel = ''
  ownerRole: Code = ''
  enterpriseType: Code = ''
  /** Province, city and district, joined by ","; then the street. */
  areaCode = ''
  projectAddress = ''
  projectSource: Code = ''

  /** With "unit" all amounts are estimates. */
  pricingMode: Code | null = ''
  estimatedContractAmount: Amount = ''
  estimatedContractcapitalChineseAmount = ''
  businessPerformance: Amount = ''

  categoryList: ProjectTaskRow[] = []
  mainProductionTeam = ''
  /** That team's production heads, joined by ",". */
  productMinister = ''
  establishReason = ''
  attachment: string | null = ''

  // Of a change.
  projectId?: string
  isChangeName?: Code
  /** "2" ends the project; "2" and "3" leave it no money. */
  projectChangeStatus?: Code
  projectEndDate?: string | null
  establishChangeReason?: string
  changeAttachment?: string

  // Of the old system's bills.
  finalNo?: string
  isEnvironmentalAssessmentProject?: Code
  distributionMethod?: Code
}

export type ProjectBill = Shown<ProjectApplyBill>

class Application extends ProjectApplyBill {
  override isPrepareEstablish?: Code = ''
  override finalProjectId? = ''
  override tenderFinalCode? = ''
}

class Change extends ProjectApplyBill {
  override applyType: Code = '2'
  override lx: Code = '2'
  override projectId? = ''
  override isChangeName?: Code = '0'
  override projectChangeStatus?: Code = ''
  override projectEndDate?: string | null = ''
  override establishChangeReason? = ''
  override changeAttachment? = ''
}

/** Each row with its share of the bill's amount as both are now. */
const withRates = (bill: ProjectApplyBill) => ({
  ...bill,
  categoryList: bill.categoryList.map(row =>
    isEmpty(row.contractAmount)
      ? row
      : { ...row, contractRate: rateOf(row.contractAmount, bill.estimatedContractAmount) },
  ),
})

/** Rows that don't stem from a prepare project tell the server which ids they had. */
function withOldIds(bill: ProjectApplyBill) {
  if (is(bill.isPrepareEstablish, 0)) return bill
  return { ...bill, categoryList: bill.categoryList.map(row => (row.id ? { ...row, oldId: row.id } : row)) }
}

const processes = {
  application: {
    flowCode: 'dev_erp_omc_project_apply_001',
    formUrl: '/erp/omc/project/modules/ErpOmcProjectApplyForm',
  },
  change: { flowCode: 'dev_erp_omc_project_apply_002', formUrl: '/erp/omc/project/modules/ErpOmcProjectChangeForm' },
}

export const DETAIL = '/pages/synergy/erpOmcProjectApplyList'

export const projectApply = billKind<ProjectApplyBill>({
  record: Application,
  url: '/api/erp/omc/project/erpOmcProjectApply',
  edit: erpOmcProjectApplyEdit,
  head: { number: 'projectNo' },
  number: sharedNumber('LX', '05'),
  lists: { categoryList: id => erpOmcProjectTaskListById({ id }) },
  body: (bill, step) => (step === 'draft' ? withRates(bill) : withOldIds(withRates(bill))),
  process: ({ lx }) => ({
    ...(is(lx, 2) ? processes.change : processes.application),
    formUrlMobile: DETAIL,
    processId: '1469208959040917506',
    beanName: 'erpOmcProjectApplyServiceImpl',
  }),
})

/** The details and the change form read the rows with their texts. */
export const projectApplyWithTexts = billKind<ProjectApplyBill>({
  ...projectApply,
  lists: { categoryList: id => queryByIdProjectTask({ id }) },
})

/** It bears its project's number, and asks for none. */
export const projectChange = billKind<ProjectApplyBill>({
  ...projectApplyWithTexts,
  record: Change,
  number: undefined,
  title: ({ projectName }) => projectName,
  body: withRates,
})
