/*
 * Builds a report audit page through rolePage for reviewResult alone.
 */
import { rolePage } from '@/bills/closeout/reportAudit/rolePage'

export default rolePage(['reviewResult'])
