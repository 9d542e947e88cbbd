/*
 * Shows an achievements extraction bill through shared sections, asking for a tab on its lines.
 */
import { extractionSections, shownExtraction } from '@/bills/closeout/extraction/shownExtraction'
import { billView } from '@/frames/detail'

export default billView(shownExtraction, { sections: bill => extractionSections(bill, { linesHaveTab: true }) })
