import { erpFinanceTeamCutBillApi as api } from '@/api'
import { numberedTitle } from '@/bills/shared/numberedTitle'
import { BillHead, billKind, numberForApplicant } from '@/frames/bill'
import { getUserInfo } from '@/store'

/** What a production team gets of a project's contract. */
export class TeamCut extends BillHead {
  payee = getUserInfo().empId
  projectId = ''
  /** The project's own team. */
  manageTeamId?: string
  produceTeamId?: string | null
  /** The project's contract, and what has been collected on it. */
  contractTotalAmount?: number | null
  returnedAmount?: number | null
  /** The production team's share, in percent and in yuan. */
  contractRate?: number | null
  contractRateAmount?: number | null
  /** What the team has got before. */
  cutAmount?: number | null
  currentCutAmount?: string
  remark = ''
  attachment: string | null = null
  // Sent with every cut, and empty.
  companyId = ''
  amount = ''
}

export const teamCut = billKind({
  record: TeamCut,
  api,
  number: numberForApplicant(api.gainBillNo),
  title: numberedTitle,
  body: bill => ({ ...bill, slipDetailList: [] }),
  process: {
    flowCode: 'onl_erp_finance_team_cut_bill',
    formUrl: 'erp/finance/team/modules/ErpFinanceTeamCutBillForm',
    formUrlMobile: '/pages/synergy/erpFinanceTeamCutBillList',
    processId: '',
    beanName: 'erpFinanceTeamCutBillServiceImpl',
  },
})
