import dayjs from 'dayjs'
import { erpHrTrainingApplyApi as api, erpHrTrainingDetailList } from '@/api'
import { numberedTitle } from '@/bills/shared/numberedTitle'
import { Bill, billKind } from '@/frames/bill'
import { dayText, thisMinute } from '@/utils/dates'
import { ALL_ROWS } from '@/utils/paging'
import type { TrainingPersonRow } from './trainees'

/** One form applies for a training, changes an archived one, or cancels it. */
const modes = {
  apply: { title: '培训申请', prefix: 'PXSQ', entries: {} },
  change: { title: '培训申请变更', prefix: 'BGPXSQ', entries: { finalId: null, changeRemark: '' } },
  cancel: {
    title: '培训申请作废',
    prefix: 'ZFPXSQ',
    entries: {
      finalId: null,
      invalidationProposer: null,
      invalidationDepartId: null,
      invalidationCreateTime: null,
      invalidRemark: '',
    },
  },
}
type TrainingType = keyof typeof modes

const typeOf = (text?: string | null): TrainingType => (text === 'change' || text === 'cancel' ? text : 'apply')
export const modeOf = (bill: TrainingApplyBill) => modes[typeOf(bill.trainingType)]

/** Employees are trained at the company's cost, and owe it a time of service for that. Amounts are yuan. */
export class TrainingApplyBill extends Bill {
  override createTime = thisMinute()
  billNo = ''
  trainingType: TrainingType = 'apply'
  checkStatus = 0
  handlerId = ''
  applyDeptId = ''
  proposerDeptText = ''
  costTeamId = ''
  businessSegment = ''
  trainingCategory = ''
  trainingObjective = ''
  trainingAddress = ''
  certificateName = ''
  trainingStartDate = ''
  trainingEndDate = ''
  serviceStartDate = ''
  /** In days. */
  trainingServiceLimit = '1094'
  serviceEndDate = ''
  /** For one person. */
  trainingFee = ''
  trainingFeeTotal = ''
  remark = ''
  attachment: string | null = null
  erpHrTrainingDetailList: TrainingPersonRow[] = []
  // Of a change or a cancellation: the archived training, who had applied for it and when, and why it is touched.
  finalId?: string | null
  finalNo?: string
  invalidationProposer?: string | null
  invalidationDepartId?: string | null
  invalidationCreateTime?: string | null
  changeRemark?: string
  invalidRemark?: string
}

/** A new bill takes the mode that was asked for; a stored one keeps its own. */
export function enterMode(bill: TrainingApplyBill, asked?: string) {
  if (!bill.id) {
    bill.trainingType = typeOf(asked)
    Object.assign(bill, modeOf(bill).entries)
  }
  if (bill.trainingType === 'change') bill.changeRemark ??= ''
  if (bill.trainingType === 'cancel') bill.invalidRemark ??= ''
}

export const serviceEndOf = ({ serviceStartDate, trainingServiceLimit }: TrainingApplyBill) =>
  serviceStartDate && trainingServiceLimit
    ? dayText(dayjs(serviceStartDate).add(Number(trainingServiceLimit), 'day'))
    : ''

export const personRows = (billId: string) => erpHrTrainingDetailList({ billId, ...ALL_ROWS })

export const training = billKind({
  record: TrainingApplyBill,
  api,
  head: { applicant: 'handlerId', department: 'applyDeptId' },
  number: bill => api.gainBillNo({ prefix: modeOf(bill).prefix, subSystemCode: '02' }),
  lists: { erpHrTrainingDetailList: personRows },
  title: numberedTitle,
  body: bill => ({ ...bill, applyTeamId: bill.costTeamId || '' }),
  process: {
    flowCode: 'dev_erp_hr_training_apply_001',
    formUrl: '/erp/hr/training/modules/ErpHrTrainingApplyForm',
    formUrlMobile: '/pages/synergy/ErpHrTrainingApplyList',
    beanName: 'erpHrTrainingApplyServiceImpl',
  },
})
