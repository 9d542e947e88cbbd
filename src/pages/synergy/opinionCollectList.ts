/*
 * Describes the detail page of a request for opinions, whose rows add the collector and the
 * closing time and go through publishedSections.
 */
import { publishedSections } from '@/bills/notices/approval'
import { opinionRequests } from '@/bills/notices/publications'
import { billDetail } from '@/frames/detail'

export default billDetail(opinionRequests, {
  earlierNodes: false,
  sections: request =>
    publishedSections(request, [
      ['标题', request.title],
      ['发布人', request.handlerId_dictText],
      ['意见收集人', request.collectorEmpId_dictText],
      ['截止时间', request.blockingTime],
      ['意见密级', request.intensiveType_dictText],
    ]),
})
