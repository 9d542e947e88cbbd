/*
 * Builds the audit form for a `transfer` bill: the project section with its required explanation,
 * then the bill's `details` as rows. The sections are derived from the bill handed in, and
 * `auditForm` supplies the ready-made project field.
 */
import { auditForm, projectFields } from '@/bills/audit/auditForm'
import { balanceRow, transfer } from '@/bills/audit/transfer'
import { fields, section } from '@/fields'
import { rowList } from '@/frames/form'

export default auditForm(transfer, {
  sections(bill, project) {
    const f = fields(bill)
    const { contract, undertaker, team, year, signUnit, ownerUnit } = projectFields(bill, 'managementTeam')
    return [
      section('项目信息', [
        project,
        f.shown('projectNo', '项目编号'),
        contract,
        undertaker,
        team,
        f.shown('productionTeam', '生产团队'),
        year,
        signUnit,
        ownerUnit,
        f.area('instruction', '移交说明', { required: true }),
      ]),
      section('移交信息', [rowList(bill, 'details', balanceRow)]),
    ]
  },
  // The message stands for a refusal. Once `contractId` is set the expression is just false.
  check: bill => !bill.contractId && '该项目还未签收款合同!',
})
