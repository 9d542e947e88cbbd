/*
 * Displays a closeout extraction with the sections its own module builds.
 */
import { extractionSections, shownExtraction } from '@/bills/closeout/extraction/shownExtraction'
import { billDetail } from '@/frames/detail'

export default billDetail(shownExtraction, { sections: bill => extractionSections(bill) })
