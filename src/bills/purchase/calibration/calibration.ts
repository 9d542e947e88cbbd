import {
  erpPurchaseCalibrationApi,
  queryByIdPurchaseCalibrationDetailAllList,
  queryByIdPurchaseCalibrationUnitAllList,
} from '@/api'
import { billKind } from '@/frames/bill'
import { clientRowId } from '@/frames/form'
import type { Code } from '@/utils/codes'
import { sum, type Amount } from '@/utils/money'
import { ALL_ROWS, NEWEST_FIRST } from '@/utils/paging'
import { PurchaseBill, purchaseKind, servedBy, storedTotal } from '../purchaseBill'

/** The tender purchase that a calibration settles, with what is taken over from it. */
export class TenderLink {
  id: string | number = clientRowId()
  invitationId = ''
  projectId = ''
  teamId = ''
  projectBudget?: Amount
  provisionBroad?: string
  businessSegment?: Code
  opinionId?: string
  /** Filled by the server. */
  purchasePoolId?: string
}

export class WinningBid {
  id: string | number = clientRowId()
  biddingUnit = ''
  /** The price. */
  bidding?: Amount
  taxRate?: Amount
  invoiceCategory?: Code
  isAdvancePayment: Code = ''
  /** The last day of the work or the delivery. */
  duration: string | null = ''
  payType?: string
  // They travel empty.
  invitationId = ''
  projectId = ''
  teamId = ''
}

/** How a tender purchase was settled. A stored budget and total stay until their rows change. */
export class Calibration extends PurchaseBill {
  departId = ''
  calibrationTime = ''
  budget: Amount = '0.00'
  projectBudget: Amount = '0'
  totalBidPrice?: Amount
  teamId = ''
  quoteDescription?: string
  historyDescription?: string
  differenceDescription?: string
  opinionDescription?: string
  /** The phone adds one link only. Of several, the first one counts. */
  detailList: TenderLink[] = []
  unitList: WinningBid[] = []
}

export const calibration = billKind<Calibration>({
  record: Calibration,
  ...purchaseKind('departId'),
  ...servedBy(erpPurchaseCalibrationApi),
  lists: {
    detailList: billId => queryByIdPurchaseCalibrationDetailAllList({ ...NEWEST_FIRST, ...ALL_ROWS, billId }),
    unitList: billId => queryByIdPurchaseCalibrationUnitAllList({ ...NEWEST_FIRST, ...ALL_ROWS, billId }),
  },
  process: {
    flowCode: 'onl_erp_purchase_calibration',
    formUrl: '/erp/purchase/procurement/modules/ErpPurchaseCalibrationForm',
    formUrlMobile: '/pages/synergy/erpPurchaseCalibrationList',
    beanName: 'erpPurchaseCalibrationServiceImpl',
  },
})

/** With an opinion the bids are that one's, and have no limit. */
export const opinionOf = (bill: Calibration) => bill.detailList[0]?.opinionId

export function setBids(bill: Calibration, bids: WinningBid[]) {
  bill.unitList = bids
  bill.totalBidPrice = storedTotal(sum(bids, 'bidding'))
}

export function setLinks(bill: Calibration, links: TenderLink[]) {
  bill.detailList = links
  bill.budget = storedTotal(sum(links, 'projectBudget'))
  if (!links.length) bill.projectBudget = '0'
}

export const aboveZero = (amount: Amount) => !(Number(amount) > 0) && '请输入大于0的数字!'
