import { erpFinanceTravelReimbursementBillApi as api, getChildrenListReimbursement, getChildrenListTravel } from '@/api'
import { ownName } from '@/bills/shared/numberedTitle'
import { teamAlias } from '@/bills/shared/titleNames'
import { billKind, numberForApplicant } from '@/frames/bill'
import { chineseDate } from '@/utils/dates'
import { big, money, plus } from '@/utils/money'
import { ALL_ROWS, NEWEST_FIRST } from '@/utils/paging'
import { driveTotal, tripTotal } from './figures'
import { TravelClaimBill, type TravelDetailRow } from './records'

type Names = readonly (keyof TravelDetailRow)[]

const ofBoth: Names = [
  'key',
  'detailType',
  'projectId',
  'projectCode',
  'attributionYear',
  'taskId',
  'taskDescription',
  'setOutTime',
  'backTime',
  'days',
  'departurePlace',
  'targetPlace',
  'feeType',
  'transportMode',
  'isSpecial',
  'amount',
  'taxation',
  'untaxedAmount',
  'startMileage',
  'endMileage',
  'oilCard',
  'subsidyProposer',
  'remark',
]
const ofTrips: Names = [...ofBoth, 'taxRate']
const ofDrives: Names = [...ofBoth, 'selfDriving', 'selfDrivingMode', 'mileage', 'subsidyUnitPrice']

/** Without their ids: the server stores the lists as they are sent. */
const asSent = (rows: TravelDetailRow[], detailType: number, names: Names) =>
  rows.map((row, place) => ({
    ...Object.fromEntries(names.filter(name => row[name] !== undefined).map(name => [name, row[name]])),
    key: row.key ?? place,
    detailType: row.detailType ?? detailType,
  }))

export const travelClaim = billKind({
  record: TravelClaimBill,
  api,
  number: numberForApplicant(api.gainBillNo),
  lists: {
    travelDetail: billId => api.erpFinanceTravelReimbursementDetail({ billId, detailType: '1', ...ALL_ROWS }),
    reimbursementDetail: billId => api.erpFinanceTravelReimbursementDetail({ billId, detailType: '2', ...ALL_ROWS }),
  },
  title: async bill =>
    [await teamAlias(bill.teamId), ownName(), chineseDate(bill.createTime), tripTotal(bill) || '0.00']
      .filter(Boolean)
      .join('-'),
  body: bill => ({
    ...bill,
    reimbursementAmount: money(tripTotal(bill)),
    kilometresAmount: big(driveTotal(bill)).toFixed(0),
    thisAmount: money(plus(tripTotal(bill), driveTotal(bill))),
    travelDetail: asSent(bill.travelDetail, 1, ofTrips),
    reimbursementDetail: asSent(bill.reimbursementDetail, 2, ofDrives),
  }),
  process: {
    flowCode: 'onl_erp_finance_travel_reimbursement_bill',
    formUrl: '/erp/finance/travel/modules/ErpFinanceTravelReimbursementBillForm',
    formUrlMobile: '/pages/synergy/erpFinanceTravelReimbursementBillList',
    processId: '1522474849156538369',
    beanName: 'erpFinanceTravelReimbursementBillServiceImpl',
  },
})

const firstThousand = { ...NEWEST_FIRST, pageNo: 1, pageSize: 1000 }

/** For pages that only read. */
export const shownTravelClaim = billKind<TravelClaimBill>({
  api,
  lists: {
    travelDetail: billId => getChildrenListTravel({ ...firstThousand, billId, detailType: 1 }),
    reimbursementDetail: billId => getChildrenListReimbursement({ ...firstThousand, billId, detailType: 2 }),
  },
})
