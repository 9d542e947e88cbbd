/*
 * Describes the older form for drawing goods from the warehouse: a head with department and team,
 * the list of goods and the attachments. Two checks of the whole bill complete the rules of the
 * single fields.
 */
import { olderLine, olderRequisition } from '@/bills/purchase/warehouse/olderRequisition'
import { fields, section } from '@/fields'
import { billForm, head, rowList } from '@/frames/form'
import { teams } from '@/qx-components/pickers'

export default billForm(olderRequisition, {
  sections(bill) {
    const f = fields(bill)
    return [
      section('基本信息', [
        head(bill, { order: ['number', 'applicant'] }),
        f.department('departId', '申请部门', { text: 'proposerDeptText', placeholder: '请选择部门' }),
        f.shown('createTime', '申请时间'),
        f.pick('teamId', '领用团队', teams, { required: true, query: { tdlx: 3 } }),
        f.area('remark', '备注'),
      ]),
      section('物品领用明细', [rowList(bill, 'detailList', olderLine)]),
      section('附件信息', [f.files('purchaseFile')]),
    ]
  },
  // The number isn't an input the user could fill in here, so its absence is told through a check
  // of its own.
  checkFirst: bill => !bill.purchaseBill && '单据编号不能为空!',
  // An empty list gives !0, which is true, and so the message.
  check: bill => !bill.detailList.length && '请添加物资明细信息！',
  buttons: { draft: '保存草稿', submit: '保存提交' },
})
