/*
 * Builds the repayment form. The detail rows belong to the chosen team and company, so both
 * pickers ask before a change and empty the rows after it. A bill without rows is refused.
 */
import { repayment } from '@/bills/finance/repayment'
import { repaymentRow } from '@/bills/finance/repaymentRow'
import { teamYearField } from '@/bills/finance/teamYear'
import { assign, fields, section } from '@/fields'
import { billForm, head, mayEmpty, rowList } from '@/frames/form'
import { companies, teams } from '@/qx-components/pickers'

export default billForm(repayment, {
  sections(bill) {
    const f = fields(bill)
    return [
      section('基本信息', [
        head(bill),
        f.pick('teamId', '所属团队', teams, {
          required: '请选择费用所属团队!',
          placeholder: '请选择费用所属团队',
          query: { tdlx: 3 },
          accept: () => mayEmpty(bill.slipDetailList, '所属团队', '还款明细'),
          // The year is set along with the team, and '' stands in for a missing `tdnd`, so the
          // former team's year can't remain.
          onPick: team => assign(bill, { teamYear: team.tdnd ?? '', slipDetailList: [] }),
        }),
        f.pick('applyCompany', '申请公司', companies, {
          required: '请选择所属公司!',
          placeholder: '请选择公司',
          accept: () => mayEmpty(bill.slipDetailList, '申请公司', '还款明细'),
          onPick: () => assign(bill, { slipDetailList: [] }),
        }),
        teamYearField(bill),
        f.area('remark', '备注'),
      ]),
      section('还款明细', [rowList(bill, 'slipDetailList', repaymentRow(bill))]),
      section('附件信息', [f.files('attachments')]),
    ]
  },
  // Gives the message when there are no rows and false otherwise, which means no objection.
  check: bill => !bill.slipDetailList.length && '请添加还款单信息！',
})
