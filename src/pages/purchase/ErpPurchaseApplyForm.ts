/*
 * Edits a purchase application: basic data, material rows and files. The shared field builders
 * come from applicationFields, and this form sets their order and what happens when the type
 * changes. The row kind is built in setup from the bill and reaches the sections as line.
 */
import { checkPurchase, purchase } from '@/bills/purchase/application/application'
import { applicationFields } from '@/bills/purchase/application/applicationFields'
import { purchaseLine } from '@/bills/purchase/application/purchaseLine'
import { assign, fields, section } from '@/fields'
import { billForm, head, rowList } from '@/frames/form'

/**
 * Written for the type 'administration'; null clears values left over from an earlier type.
 */
const noSegment = { businessSegment: null, urgentStatus: null }
/**
 * Written for each other type, so switching away from 'administration' fills both fields again,
 * with urgentStatus at 'no'.
 */
const usualSegment = { businessSegment: 'ZLYWYWBKFZR', urgentStatus: 'no' }

export default billForm(purchase, {
  setup: bill => ({ line: purchaseLine(bill) }),
  sections(bill, { line }) {
    const f = fields(bill)
    // The callback given to type reads the type from the bill, so it has to run after the new
    // choice is stored.
    const { team, deliveryTime, type, category, budget, segment, hasSegment } = applicationFields(bill)
    return [
      section('基本信息', [
        head(bill),
        team,
        deliveryTime,
        f.radio('isSupplier', '定点供应商', 'YES_OR_NO', { required: true }),
        type(() => assign(bill, bill.provisionBroadType === 'administration' ? noSegment : usualSegment)),
        category,
        budget,
        segment('new_business_segment'),
        hasSegment && f.dict('urgentStatus', '紧急采购', 'urgent_status', { required: true }),
        f.area('purchaseReason', '采购事由', { required: true }),
        f.area('remark', '备注'),
      ]),
      section('物料明细', [rowList(bill, 'detailList', line)]),
      section('附件信息', [f.files('purchaseFile')]),
    ]
  },
  check: checkPurchase,
})
