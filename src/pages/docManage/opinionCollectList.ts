/*
 * Builds the form for asking colleagues' opinions. Between the publisher and level supplied by
 * `issuingForm` it puts the person who collects them and the deadline, both required.
 */
import { issuingForm } from '@/bills/notices/issuingForm'
import { opinionRequests } from '@/bills/notices/publications'
import { fields } from '@/fields'
import { persons } from '@/qx-components/pickers'

export default issuingForm(opinionRequests, {
  level: '意见密级',
  head(request, publisher, level) {
    const f = fields(request)
    return [
      publisher,
      f.pick('collectorEmpId', '意见收集人', persons, { required: true }),
      f.datetime('blockingTime', '截止时间', { required: true }),
      level,
    ]
  },
})
