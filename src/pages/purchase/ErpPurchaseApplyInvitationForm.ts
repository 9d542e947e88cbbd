/*
 * Edits the application for a tender purchase, linked to a project. It shares the field builders
 * and the row kind with the plain purchase application, but asks for payment and purchasing manner
 * and has its own check.
 */
import { checkTenderPurchase, tenderPurchase } from '@/bills/purchase/application/application'
import { applicationFields } from '@/bills/purchase/application/applicationFields'
import { purchaseLine } from '@/bills/purchase/application/purchaseLine'
import { assign, fields, section } from '@/fields'
import { billForm, head, rowList } from '@/frames/form'
import { projects } from '@/qx-components/pickers'

export default billForm(tenderPurchase, {
  // The isTender flag asks purchaseLine for the tender variant of the rows.
  setup: bill => ({ line: purchaseLine(bill, { isTender: true }) }),
  sections(bill, { line }) {
    const f = fields(bill)
    // A change of type sets businessSegment to null, so a segment chosen under the former type
    // doesn't stay on the bill and has to be picked again.
    const { team, deliveryTime, type, category, budget, segment } = applicationFields(bill)
    return [
      section('基本信息', [
        head(bill),
        f.pick('projectId', '关联项目', projects, { query: { projectStatus: '2' } }),
        budget,
        team,
        f.text('payManner', '付款方式', { required: true }),
        type(() => assign(bill, { businessSegment: null })),
        f.dict('invitationManner', '采购方式', 'bidding_type', { required: true }),
        category,
        segment('business_segment'),
        deliveryTime,
        f.area('description', '采购需求及项目描述', { required: true, maxlength: 30 }),
        f.area('remark', '备注'),
      ]),
      section('物料明细', [rowList(bill, 'detailList', line)]),
      section('附件信息', [f.files('purchaseFile')], '附件要求：1、业主盖章版合同；2、工程量清单；3、技术要求等'),
    ]
  },
  check: checkTenderPurchase,
})
