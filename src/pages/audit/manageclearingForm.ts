/*
 * Builds the audit form for a `settlementFee` bill, with project and required team as basics and
 * the fees as rows below.
 */
import { auditForm } from '@/bills/audit/auditForm'
import { feeRow, settlementFee } from '@/bills/audit/settlementFee'
import { fields, section } from '@/fields'
import { rowList } from '@/frames/form'
import { teams } from '@/qx-components/pickers'

export default auditForm(settlementFee, {
  basics: (bill, project) => [
    project,
    fields(bill).pick('teamName', '经营团队', teams, { required: true, query: { tdlx: 1 } }),
  ],
  sections: bill => [section('费用信息', [rowList(bill, 'detailList', feeRow)])],
  // No rows give the message, one row or more give false.
  check: bill => !bill.detailList.length && '费用信息不能为空!',
})
