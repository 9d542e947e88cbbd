/*
 * Displays a progress payment; setup reads the sides, and the shared sections receive them
 * together with the bill's linked project.
 */
import { linkedProject } from '@/bills/archives/links'
import { progressDetailSections, readSides, shownProgressPayment } from '@/bills/finance/progressPayment/progressDetail'
import { billView } from '@/frames/detail'

export default billView(shownProgressPayment, {
  setup: readSides,
  sections: (bill, sides) => progressDetailSections(bill, sides, linkedProject(bill)),
})
