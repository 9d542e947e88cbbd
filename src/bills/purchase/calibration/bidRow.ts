import { reactive } from 'vue'
import { queryByIdPurchaseCalibrationOpinionUnitAllList } from '@/api'
import { readAllRows } from '@/api/request'
import { isPlain } from '@/bills/shared/amounts'
import { nameIn } from '@/bills/shared/names'
import { fields } from '@/fields'
import { named, type Line } from '@/frames/detail'
import type { Shown } from '@/frames/bill'
import type { RowKind } from '@/frames/form'
import { suppliers } from '@/qx-components/pickers'
import { is } from '@/utils/codes'
import { isEmpty } from '@/utils/isEmpty'
import { ALL_ROWS, NEWEST_FIRST } from '@/utils/paging'
import { patiently } from '@/utils/patiently'
import { aboveZero, opinionOf, setBids, WinningBid, type Calibration } from './calibration'

export const bidCard = (bid: Shown<WinningBid>, duration: string | null | undefined): Line[] => [
  ['中标单位', bid.biddingUnit_dictText || named(suppliers, bid.biddingUnit)],
  ['中标价(元)', bid.bidding],
  ['付款方式', bid.payType],
  ['税率(%)', bid.taxRate],
  ['发票类型', nameIn(bid, 'invoiceCategory', 'invoice_type')],
  ['工期(供货期)', duration],
  ['是否垫资', nameIn(bid, 'isAdvancePayment', 'yes_no')],
]

/** Without the time of day that bids from the desk have. */
export const bidCardByDay = (bid: Shown<WinningBid>) => bidCard(bid, bid.duration?.slice(0, 10))

function bidFields(bid: WinningBid) {
  const f = fields(bid)
  const former = bid.invoiceCategory
  return [
    f.pick('biddingUnit', '中标单位', suppliers, { required: true, query: { isProPayContract: '1', isNoJudge: '1' } }),
    f.money('bidding', '中标价(元)', { required: '请填写中标价!', check: aboveZero }),
    f.number('taxRate', '税率(%)', {
      required: '请填写税率!',
      digit: 2,
      min: 0,
      max: 100,
      check: isPlain('请输入正确的税率!'),
    }),
    f.dict('invoiceCategory', '发票类型', 'invoice_type', {
      required: true,
      // The first one leaves the rate that was typed before it.
      onPick({ value }) {
        if (is(value, 0)) bid.taxRate = 0
        else if (!isEmpty(former)) bid.taxRate = ''
      },
    }),
    f.dict('isAdvancePayment', '是否垫资', 'yes_no', { required: true }),
    f.date('duration', '工期(供货期)', { required: true }),
    f.area('payType', '付款方式', { required: '请填写付款方式!', maxlength: 1000 }),
  ]
}

/** Bills whose opinion is being asked for its bids. */
const asking = reactive(new WeakSet<Calibration>())

/** The bids are those of the links' opinion, if there is one. Whoever has given up waiting can ask for them again. */
export async function takeBidsOfOpinion(bill: Calibration) {
  setBids(bill, [])
  const billId = opinionOf(bill)
  if (!billId) return
  asking.add(bill)
  try {
    const asked = queryByIdPurchaseCalibrationOpinionUnitAllList({ ...NEWEST_FIRST, ...ALL_ROWS, billId })
    setBids(bill, await patiently(readAllRows<WinningBid>(asked)))
  } finally {
    asking.delete(bill)
  }
}

/** An opinion without bids: nobody can add any here, but they can be asked for again. */
const missing = (bill: Calibration): Partial<RowKind<WinningBid>> => ({
  can: { add: !asking.has(bill) },
  add: () => takeBidsOfOpinion(bill).then(() => undefined),
  words: { none: asking.has(bill) ? '正在读取定标意见单的中标信息' : '没有读到定标意见单的中标信息', add: '重试' },
})

export function bidRow(bill: Calibration): RowKind<WinningBid> {
  const isOwn = !opinionOf(bill)
  return {
    record: WinningBid,
    name: '中标信息',
    can: { add: isOwn, edit: isOwn, remove: isOwn },
    ...(!isOwn && !bill.unitList.length && missing(bill)),
    fields: bidFields,
    lines: bidCardByDay,
    onChange: bids => setBids(bill, bids),
  }
}
