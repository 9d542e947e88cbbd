import { erpAchievementsExtractionApi as api } from '@/api'
import { ownName } from '@/bills/shared/numberedTitle'
import { teamAlias } from '@/bills/shared/titleNames'
import { billKind } from '@/frames/bill'
import { clientRowId } from '@/frames/form'
import { dayOf } from '@/utils/dates'
import { ALL_ROWS } from '@/utils/paging'
import { ArchiveEntries } from '../archive/projectArchive'

/** The performance pay for one task. All but the last two amounts are as they were when the task was chosen. */
export class ExtractionLine {
  id: string | number = clientRowId()
  projectId = ''
  year = ''
  signUnit = ''
  taskId = ''
  feeTeamId = ''
  /** Of the task's own team, whichever team bears the fee. */
  feeYear = ''
  contractAmount = ''
  taskContractAmount = ''
  realCollectionPaymentMoney = ''
  approvalLevel = ''
  difficultyLevel = ''
  progressName: string | number = ''
  reportAchievements = ''
  achievementsMoney = ''
}

/** Performance pay that a production team draws. */
export class Extraction extends ArchiveEntries {
  productTeam = ''
  /** The lines' total; empty without lines. */
  reimbursementAmount: number | '' = ''
  erpAchievementsExtractionDts: ExtractionLine[] = []
}

export const extraction = billKind({
  record: Extraction,
  api,
  head: { departmentText: 'proposerDeptIdText' },
  number: () => api.gainBillNo(),
  lists: { erpAchievementsExtractionDts: mainId => api.allListNoPage({ mainId, ...ALL_ROWS }) },
  title: async ({ productTeam, createTime, reimbursementAmount }) =>
    [await teamAlias(productTeam), `${ownName()}-${dayOf(createTime)}`, reimbursementAmount]
      .filter(Boolean)
      .join(' - '),
  process: {
    flowCode: 'onl_erp_achievements_extraction',
    formUrl: 'erp/omc/achievementsextraction/modules/ErpAchievementsExtractionForm',
    formUrlMobile: '/pages/synergy/ErpAchievementsExtractionForm',
    beanName: 'erpAchievementsExtractionServiceImpl',
  },
})
