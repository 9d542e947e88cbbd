/*
 * Lists the opinions given on one collectId, one line each.
 */
import { opinionList } from '@/bills/notices/opinionList'

export default opinionList('/api/erp/publishCollect/emp/feedbackOpinionList', ['collectId'], row => [
  ['征集意见', row.feedbackOpinion],
])
