import { progressDetailSections, readSides } from '@/bills/finance/progressPayment/progressDetail'
import { progressPayment } from '@/bills/finance/progressPayment/progressPayment'
import { billDetail } from '@/frames/detail'

export default billDetail(progressPayment, {
  setup: readSides,
  sections: (bill, sides) => progressDetailSections(bill, sides),
})
