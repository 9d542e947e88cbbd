/*
 * Builds the withdrawal form from plain fields. It needs no setup and no form-wide check, as its
 * rules each concern one field: the amount must pass `isPositive`, and the reason takes at most 20
 * characters.
 */
import { isPositive } from '@/bills/shared/amounts'
import { withdrawal } from '@/bills/finance/withdrawal'
import { fields, section } from '@/fields'
import { billForm, head } from '@/frames/form'
import { companies } from '@/qx-components/pickers'

export default billForm(withdrawal, {
  sections(bill) {
    const f = fields(bill)
    return [
      section('基本信息', [
        head(bill, { order: ['number', 'applicant', 'time', 'department'] }),
        f.pick('companyId', '申请公司', companies, { required: '请选择申请公司' }),
        f.money('amount', '提现金额（元）', { required: true, check: isPositive('请输入正确的提现金额!') }),
        f.area('cause', '申请事由', { required: true, maxlength: 20 }),
        f.area('remark', '备注'),
      ]),
      section('附件信息', [f.files('attachments')]),
    ]
  },
})
