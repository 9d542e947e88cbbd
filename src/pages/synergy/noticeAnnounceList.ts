/*
 * Describes the detail page of a notice: publishedSections gets the notice with four labelled rows
 * and returns the sections to show.
 */
import { publishedSections } from '@/bills/notices/approval'
import { notices } from '@/bills/notices/publications'
import { billDetail } from '@/frames/detail'

export default billDetail(notices, {
  earlierNodes: false,
  sections: notice =>
    publishedSections(notice, [
      ['标题', notice.title],
      ['类别', notice.noticeCategory_dictText],
      ['发文密级', notice.intensiveType_dictText],
      ['发布人', notice.handlerId_dictText],
    ]),
})
