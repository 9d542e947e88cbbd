import { linkedProject } from '@/bills/archives/links'
import { progressDetailSections, readSides } from '@/bills/finance/progressPayment/progressDetail'
import { progressPayment } from '@/bills/finance/progressPayment/progressPayment'
import { billView } from '@/frames/detail'

export default billView(progressPayment, {
  setup: readSides,
  sections: (bill, sides) => progressDetailSections(bill, sides, linkedProject(bill)),
})
