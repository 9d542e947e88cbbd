import { h } from 'vue'
import OpinionList from '@/bills/notices/OpinionList.vue'

export default () =>
  h(OpinionList, {
    url: '/api/erp/publishCollect/emp/feedbackOpinionList',
    idKeys: ['collectId'],
    lines: [['征集意见', 'feedbackOpinion']],
  })
