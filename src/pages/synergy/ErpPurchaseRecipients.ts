/*
 * Builds the form for requisitioning goods: head, team and remark, then the rows to be drawn, then
 * the files. checkRequisition is the form's check, and the team picker is narrowed by its query.
 */
import { checkRequisition, requisition, requisitionLine } from '@/bills/purchase/warehouse/requisition'
import { fields, section } from '@/fields'
import { billForm, head, rowList } from '@/frames/form'
import { teams } from '@/qx-components/pickers'

export default billForm(requisition, {
  sections(bill) {
    const f = fields(bill)
    return [
      section('基本信息', [
        head(bill, { time: '申请日期', messages: { time: '请选择申请时间!' } }),
        f.pick('teamId', '领用团队', teams, { required: true, query: { tdlx: 3 } }),
        f.area('remark', '备注'),
      ]),
      section('物品领用明细', [rowList(bill, 'detailList', requisitionLine)]),
      section('附件信息', [f.files('purchaseFile')]),
    ]
  },
  check: checkRequisition,
})
