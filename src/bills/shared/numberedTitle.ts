import { headEntry } from '@/frames/form'
import { getUserInfo } from '@/store'

/** How titles name whoever is signed in. */
export const ownName = () => getUserInfo().employee?.name || getUserInfo().realname || ''

/** The applicant's name and the bill's number, joined by `between`. Once made it stays. */
export const numberedTitleWith = (between: string) => (bill: { bpmBizTitle?: string | null }) => {
  const number = headEntry(bill, 'number')
  return bill.bpmBizTitle || (number && `${ownName()}${between}${number}`)
}

export const numberedTitle = numberedTitleWith('-')
