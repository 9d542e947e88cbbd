/*
 * Builds a report audit page through rolePage from five field names.
 */
import { rolePage } from '@/bills/closeout/reportAudit/rolePage'

export default rolePage(['secondReviewFee', 'secondReviewProcess', 'thirdReviewFee', 'thirdReviewProcess', 'feeTeamId'])
