/*
 * Lists the issuing opinions on a request, opinion before time.
 */
import { opinionList } from '@/bills/notices/opinionList'

export default opinionList('/api/erp/publishCollect/emp/opinionList', ['noticeId', 'collectId'], row => [
  ['签发意见', row.opinion],
  ['签发时间', row.timeIssue],
])
