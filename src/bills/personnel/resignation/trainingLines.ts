import type { Line } from '@/frames/detail'
import type { Shown } from '@/frames/bill'
import { remainingDeduction, type ResignTrainingRow } from './deduction'

/** `service` tells the time of service, which form and detail lay out differently. */
export const trainingLines = (row: Shown<ResignTrainingRow>, resignTime: string, service: Line[]): Line[] => [
  ['培训开始日期', row.beginDate],
  ['培训结束日期', row.endDate],
  ['培训机构', row.institution],
  ['培训项目', row.project],
  ['取得证书名称', row.certificate],
  ['培训服务期限', row.trainingServiceLimit_dictText],
  ...service,
  ['培训费用(元)', row.trainingFee],
  ['剩余应扣款(元)', remainingDeduction(row, resignTime)],
]
