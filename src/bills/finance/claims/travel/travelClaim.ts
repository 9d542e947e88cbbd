/*
 * Describes how a travel claim is numbered, loaded, titled and sent, once for editing and once for
 * pages that only read. Both kinds load trips and drives as separate lists, told apart by detail
 * type 1 and 2. On sending, the totals are worked out from the full rows, and each row is then
 * reduced to the entries that its detail type may send.
 */
import { erpFinanceTravelReimbursementBillApi as api, getChildrenListReimbursement, getChildrenListTravel } from '@/api'
import { ownName } from '@/bills/shared/numberedTitle'
import { teamAlias } from '@/bills/shared/titleNames'
import { billKind, numberForApplicant } from '@/frames/bill'
import { chineseDate } from '@/utils/dates'
import { big, money, plus } from '@/utils/money'
import { ALL_ROWS, NEWEST_FIRST } from '@/utils/paging'
import { driveTotal, tripTotal } from './figures'
import { TravelClaimBill, type TravelDetailRow } from './records'

/**
 * Taken from the record, so a field added to `TravelDetailRow` does not compile until `sentWith`
 * says which rows send it.
 */
type Entry = keyof TravelDetailRow

const both = [1, 2]

/** The detail types whose rows send an entry. */
const sentWith: Record<Entry, number[]> = {
  key: both,
  detailType: both,
  projectId: both,
  projectCode: both,
  attributionYear: both,
  taskId: both,
  taskDescription: both,
  setOutTime: both,
  backTime: both,
  days: both,
  departurePlace: both,
  targetPlace: both,
  feeType: both,
  transportMode: both,
  isSpecial: both,
  amount: both,
  taxation: both,
  untaxedAmount: both,
  taxRate: [1],
  selfDriving: [2],
  selfDrivingMode: [2],
  startMileage: both,
  endMileage: both,
  mileage: [2],
  subsidyUnitPrice: [2],
  oilCard: both,
  subsidyProposer: both,
  remark: both,
}

/** Without their ids: the server stores the lists as they are sent. */
const asSent = (rows: TravelDetailRow[], detailType: 1 | 2) =>
  rows.map((row, place) => ({
    ...Object.fromEntries(Object.entries(row).filter(([name]) => sentWith[name as Entry]?.includes(detailType))),
    key: row.key ?? place,
    detailType: row.detailType ?? detailType,
  }))

export const travelClaim = billKind({
  record: TravelClaimBill,
  api,
  number: numberForApplicant(api.gainBillNo),
  lists: {
    // Both lists come from the same call; only `detailType` separates trips from drives.
    travelDetail: billId => api.erpFinanceTravelReimbursementDetail({ billId, detailType: '1', ...ALL_ROWS }),
    reimbursementDetail: billId => api.erpFinanceTravelReimbursementDetail({ billId, detailType: '2', ...ALL_ROWS }),
  },
  // Empty parts are dropped before joining, so a claim without a team gets no stray hyphen. A
  // total of 0 is falsy and would be dropped too, hence the "0.00".
  title: async bill =>
    [await teamAlias(bill.teamId), ownName(), chineseDate(bill.createTime), tripTotal(bill) || '0.00']
      .filter(Boolean)
      .join('-'),
  // The entries after the spread replace those of the bill. `reimbursementAmount` covers the trips
  // only, and `thisAmount` trips and drives together. `kilometresAmount` is not a distance but the
  // drives' amount in whole yuan: 123.50 is sent as "124".
  body: bill => ({
    ...bill,
    reimbursementAmount: money(tripTotal(bill)),
    kilometresAmount: big(driveTotal(bill)).toFixed(0),
    thisAmount: money(plus(tripTotal(bill), driveTotal(bill))),
    travelDetail: asSent(bill.travelDetail, 1),
    reimbursementDetail: asSent(bill.reimbursementDetail, 2),
  }),
  process: {
    flowCode: 'onl_erp_finance_travel_reimbursement_bill',
    formUrl: '/erp/finance/travel/modules/ErpFinanceTravelReimbursementBillForm',
    formUrlMobile: '/pages/synergy/erpFinanceTravelReimbursementBillList',
    processId: '1522474849156538369',
    beanName: 'erpFinanceTravelReimbursementBillServiceImpl',
  },
})

/**
 * Asks for a single page of up to 1000 rows.
 */
const firstThousand = { ...NEWEST_FIRST, pageNo: 1, pageSize: 1000 }

/** For pages that only read. */
export const shownTravelClaim = billKind<TravelClaimBill>({
  api,
  lists: {
    travelDetail: billId => getChildrenListTravel({ ...firstThousand, billId, detailType: 1 }),
    reimbursementDetail: billId => getChildrenListReimbursement({ ...firstThousand, billId, detailType: 2 }),
  },
})
