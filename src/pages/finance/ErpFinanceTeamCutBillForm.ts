/*
 * Builds the form that cuts an amount of a project's contract for a producing team. The project is
 * picked first, then the team from a dictionary that setup supplies; the contract and cut figures
 * are only shown, while the amount of this cut is entered.
 */
import { teamCut } from '@/bills/finance/teamCut'
import { useTeamCut } from '@/bills/finance/useTeamCut'
import { fields, section } from '@/fields'
import { billForm, head } from '@/frames/form'
import { teamsPopup, projects } from '@/qx-components/pickers'
import { isEmpty } from '@/utils/isEmpty'

export default billForm(teamCut, {
  setup: useTeamCut,
  // `project` and `produceTeam` are spread last into their pickers, so what setup supplies
  // overrides the options written there. Until `projectId` is set, the team picker is locked with
  // a hint, since its choices depend on the project.
  sections(bill, { teamDictionary, project, produceTeam }) {
    const f = fields(bill)
    // `again` is the way back when something was refused.
    return [
      section('基本信息', [
        head(bill, { order: ['number', 'applicant', 'time', 'department'] }),
        f.pick('projectId', '关联项目', projects, {
          required: '请输入关联项目!',
          placeholder: '请选择项目名称',
          again: !teamDictionary || isEmpty(bill.contractTotalAmount),
          ...project,
        }),
        f.pick('manageTeamId', '项目经营团队', teamsPopup, { readonly: true }),
        f.dict('produceTeamId', '关联生产团队', teamDictionary, {
          required: '请输入关联生产团队!',
          locked: !bill.projectId && '请先选择关联项目',
          again: isEmpty(bill.contractRate) || isEmpty(bill.cutAmount),
          ...produceTeam,
        }),
        f.shown('contractTotalAmount', '项目合同总额(元)'),
        f.shown('returnedAmount', '已回款金额(元)'),
        f.shown('contractRate', '合同占比(%)'),
        f.shown('contractRateAmount', '合同占比金额(元)'),
        f.shown('cutAmount', '已切割金额(元)'),
        f.money('currentCutAmount', '本次切割金额(元)', { required: true }),
        f.area('remark', '备注'),
      ]),
      section('附件信息', [f.files('attachment')]),
    ]
  },
})
