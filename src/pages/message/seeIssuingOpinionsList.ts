import { h } from 'vue'
import OpinionList from '@/bills/notices/OpinionList.vue'

export default () =>
  h(OpinionList, {
    url: '/api/erp/publishCollect/emp/opinionList',
    idKeys: ['noticeId', 'collectId'],
    lines: [
      ['签发意见', 'opinion'],
      ['签发时间', 'timeIssue'],
    ],
  })
