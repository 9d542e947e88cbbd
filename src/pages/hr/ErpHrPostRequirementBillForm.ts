/*
 * Describes the request for more staff: a head, three head counts, a reason and a list of posts.
 * The counts share the options in headCount, and jobRow gets the whole bill, so its rows can work
 * with it; the required count is read-only here.
 */
import { headCount, jobRow } from '@/bills/personnel/jobRow'
import { asEdited, postRequirement } from '@/bills/personnel/postRequirement'
import { fields, section } from '@/fields'
import { billForm, head, rowList } from '@/frames/form'
import { teams } from '@/qx-components/pickers'

export default billForm(postRequirement, {
  prepare: asEdited,
  sections(bill) {
    const f = fields(bill)
    return [
      section('基本信息', [
        head(bill, { order: ['number', 'applicant', 'time', 'department'] }),
        f.pick('teamId', '申请团队', teams, { required: '请选择团队!', query: { tdlx: 3 } }),
        f.number('staffingQuantity', '编制人数', headCount),
        f.number('practicalQuantity', '实际人数', headCount),
        f.number('requireQuantity', '所需人数', { ...headCount, readonly: true }),
        f.dict('requireReason', '增岗事由', 'require_reason'),
        f.area('remark', '备注'),
      ]),
      section('岗位明细', [rowList(bill, 'itemList', jobRow(bill))]),
      section('附件信息', [f.files('attachments')]),
    ]
  },
  // At least one post is needed: a length of 0 yields the message, any other length yields false,
  // which means no objection.
  check: bill => !bill.itemList.length && '请添加岗位明细信息！',
  buttons: { draft: '保存草稿' },
})
