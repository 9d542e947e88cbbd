import { cards } from '@/frames/detail'
import type { TenderLink } from './calibration'

/** The links of a calibration or an opinion, as their approvers read them. */
export const linkCards = (bill: { detailList: TenderLink[] }, poolLabel: string) =>
  cards(
    '集采池采购需求申请信息',
    () => bill.detailList,
    link => [
      [poolLabel, link.purchasePoolId_dictText],
      ['项目名称', link.projectId_dictText],
      ['团队名称', link.teamId_dictText],
    ],
    { folded: true },
  )
