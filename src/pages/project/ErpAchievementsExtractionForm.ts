/*
 * Describes the entry form of an extraction bill: a head with team and total, a list of detail
 * rows, and attachments. The fields and rows work on the same bill, and the form's own check looks
 * at the number of rows.
 */
import { extraction } from '@/bills/closeout/extraction/extraction'
import { extractionRow } from '@/bills/closeout/extraction/extractionRow'
import { isLoanAmount } from '@/bills/shared/amounts'
import { fields, section } from '@/fields'
import { billForm, head, rowList } from '@/frames/form'
import { teams } from '@/qx-components/pickers'

export default billForm(extraction, {
  sections(bill) {
    const f = fields(bill)
    return [
      section('基本信息', [
        head(bill, {
          department: '申请人部门',
          messages: { department: '请选择申请部门!' },
          order: ['number', 'time', 'applicant', 'department'],
        }),
        f.pick('productTeam', '生产团队', teams, { required: true, placeholder: '请选择团队', query: { tdlx: 1 } }),
        f.text('reimbursementAmount', '报销金额(元)', {
          required: true,
          readonly: true,
          // String() lets isLoanAmount test a number as text; a total that passes yields false,
          // which is no message.
          check: total => !isLoanAmount(String(total)) && '请输入报销金额!',
        }),
      ]),
      section('绩效信息', [rowList(bill, 'erpAchievementsExtractionDts', extractionRow(bill))]),
      section('附件信息', [f.files('attachments')]),
    ]
  },
  // An empty list gives the message, one row or more gives false.
  check: bill => !bill.erpAchievementsExtractionDts.length && '请添加绩效信息！',
})
