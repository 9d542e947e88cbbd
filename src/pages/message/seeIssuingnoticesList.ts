import { h } from 'vue'
import OpinionList from '@/bills/notices/OpinionList.vue'

export default () =>
  h(OpinionList, {
    url: '/api/erp/publishNotice/emp/opinionList',
    idKeys: ['noticeId', 'collectId'],
    lines: [
      ['签发时间', 'timeIssue'],
      ['签发意见', 'opinion'],
    ],
  })
