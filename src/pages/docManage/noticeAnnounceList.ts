/*
 * Builds the form for issuing a notice, with its category ahead of the secrecy level and
 * publisher.
 */
import { issuingForm } from '@/bills/notices/issuingForm'
import { notices } from '@/bills/notices/publications'
import { fields } from '@/fields'

export default issuingForm(notices, {
  level: '发文密级',
  head: (notice, publisher, level) => [
    fields(notice).dict('noticeCategory', '类别', 'notice_category', { required: true }),
    level,
    publisher,
  ],
})
