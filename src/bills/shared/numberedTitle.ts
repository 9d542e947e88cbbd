import type { BillHead } from '@/frames/bill'
import { getUserInfo } from '@/store'

/** The applicant's name and the bill's number. Once made it stays. */
export const numberedTitle = ({ bpmBizTitle, billNo }: BillHead) =>
  bpmBizTitle || (billNo && `${getUserInfo().employee?.name ?? ''}-${billNo}`)
