/*
 * Lists the issuing opinions on a notice, time before opinion.
 */
import { opinionList } from '@/bills/notices/opinionList'

export default opinionList('/api/erp/publishNotice/emp/opinionList', ['noticeId', 'collectId'], row => [
  ['签发时间', row.timeIssue],
  ['签发意见', row.opinion],
])
