/*
 * Passes the bill and the sides made by readSides on to progressDetailSections.
 */
import { progressDetailSections, readSides, shownProgressPayment } from '@/bills/finance/progressPayment/progressDetail'
import { billDetail } from '@/frames/detail'

export default billDetail(shownProgressPayment, {
  setup: readSides,
  sections: (bill, sides) => progressDetailSections(bill, sides),
})
