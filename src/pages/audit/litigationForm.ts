/*
 * Builds the audit form for a `litigation` bill: the project section with its required
 * explanation, then the claims kept in `auditLitigationDetail`. `checkLitigation` judges the whole
 * bill.
 */
import { auditForm, projectFields } from '@/bills/audit/auditForm'
import { checkLitigation, claimRow, litigation } from '@/bills/audit/litigation'
import { fields, section } from '@/fields'
import { rowList } from '@/frames/form'

export default auditForm(litigation, {
  sections(bill, project) {
    const f = fields(bill)
    // The project number and teams are stored as `finalNo`, `teamName` and `productTeamName` here,
    // unlike on the transfer form.
    const { contract, undertaker, team, year, signUnit, ownerUnit } = projectFields(bill, 'teamName')
    return [
      section('项目信息', [
        project,
        f.shown('finalNo', '项目编号'),
        contract,
        undertaker,
        team,
        f.shown('productTeamName', '生产团队'),
        year,
        signUnit,
        ownerUnit,
        f.area('litigationInstruction', '诉讼说明', { required: true }),
      ]),
      section('诉讼信息', [rowList(bill, 'auditLitigationDetail', claimRow)]),
    ]
  },
  check: checkLitigation,
})
