/*
 * Builds the audit form for a `disclaimer` bill in three sections: the project with its amounts
 * and the required reason, the tasks, and the exemptions. `askBeforeSwitch` is handed over as the
 * form's `choice`, and `checkDisclaimer` judges the bill as a whole.
 */
import { auditForm, projectFields } from '@/bills/audit/auditForm'
import { dictionariesOf } from '@/bills/audit/dictionaries'
import { checkDisclaimer, disclaimer, taskLines } from '@/bills/audit/disclaimer'
import { exemptionRow } from '@/bills/audit/exemptionRow'
import { askBeforeSwitch } from '@/bills/audit/projectSwitch'
import { fields, section } from '@/fields'
import { rowList } from '@/frames/form'

export default auditForm(disclaimer, {
  choice: askBeforeSwitch,
  // `exemptionRow` is called with the bill, so its row description can depend on the rest of the
  // bill, while the task rows look up their dictionaries through it.
  sections(bill, project) {
    const f = fields(bill)
    const { contract, undertaker, team, year, signUnit, ownerUnit } = projectFields(bill, 'managementTeam')
    return [
      section('项目信息', [
        project,
        f.shown('projectNo', '项目编号'),
        undertaker,
        team,
        year,
        signUnit,
        ownerUnit,
        contract,
        f.shown('contractAmount', '合同额(元)'),
        f.shown('totalAmountReceived', '实收款总额（元）'),
        f.area('reason', '无法按期回款原因', { required: true }),
      ]),
      section('任务信息', [
        rowList(bill, 'taskInfoList', {
          name: '任务',
          // Tasks can't be removed here; an empty list shows the text under `none` instead.
          lines: task => taskLines(task, dictionariesOf(bill), '业务编码'),
          can: { remove: false },
          words: { none: '暂无相关数据' },
        }),
      ]),
      section('免责信息', [rowList(bill, 'disclaimerInfoList', exemptionRow(bill))]),
    ]
  },
  check: checkDisclaimer,
})
