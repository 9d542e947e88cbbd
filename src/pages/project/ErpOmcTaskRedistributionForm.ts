/*
 * Builds the form that splits contract amount and production fee off an existing task and spreads
 * them over new ones. useChoices supplies the limits, the candidates for receivables and the
 * handlers, and the sections wire these to the fields. Receivables get a section of their own
 * unless the bill is priced by unit.
 */
import { isByUnit } from '@/bills/shared/pricing'
import { priceLines } from '@/bills/task/lines'
import { headSection, projectSection, taskField } from '@/bills/task/origin'
import { checkRedistribution } from '@/bills/task/redistribution/checks'
import { prepareDraft, useChoices } from '@/bills/task/redistribution/choices'
import { newTasks } from '@/bills/task/redistribution/newTasks'
import { receivables } from '@/bills/task/redistribution/receivables'
import { mayBeSplit, receivablesOf, taskRedistribution } from '@/bills/task/redistribution/taskRedistribution'
import { fixed } from '@/bills/task/taskFields'
import { fields, section } from '@/fields'
import { named } from '@/frames/detail'
import { billForm, rowList } from '@/frames/form'
import { teams } from '@/qx-components/pickers'

export default billForm(taskRedistribution, {
  prepare: prepareDraft,
  setup: (bill, _at, source) => useChoices(bill, source),
  sections(bill, { whole, candidates, takeProject, takeSource, followSplit, followEnding }) {
    const f = fields(bill)
    // Shared by both amounts, so leaving either of them runs followSplit. Each adds its own max:
    // the contract amount is held to whole.contract, the fee to whole.fee.
    const split = { required: true, onLeft: followSplit }
    return [
      headSection(bill),
      projectSection(bill, { onPick: takeProject }),
      section('需分配任务信息', [
        taskField(bill, 'producting,finish', {
          // The receivables depend on the pricing mode as well as on the task, so both go into the
          // request whose result takeSource receives.
          brings: ({ id, pricingMode }) => receivablesOf({ taskId: id, pricingMode }),
          onPick: takeSource,
        }),
        fixed([['业务分类', bill.categoryName], ...priceLines(bill), ['生产团队', named(teams, bill.productTeam)]]),
        f.money('separateContractAmount', '需分配合同额(元)', { ...split, max: whole.contract }),
        f.money('needCutContractAmount', '需分配委托生产费用(元)', { ...split, max: whole.fee }),
        // A split of everything ticks "是" by itself, and leaves the rest to the user's own tap.
        f.radio('isCancel', '终止当前任务', 'YES_OR_NO', { required: true, again: true, onPick: followEnding }),
        f.area('reason', '说明'),
        f.files('file', '任务附件'),
      ]),
      section('新增需分配任务信息', [rowList(bill, 'redistributionDtList', newTasks(bill))]),
      !isByUnit(bill) &&
        section('需分配款项信息', [rowList(bill, 'redistributionPlanVoList', receivables(bill, candidates))]),
    ]
  },
  // Reads the same whole that sets the max of the two amount fields, so the form and its fields
  // judge by the same limits.
  check: (bill, { whole }) => checkRedistribution(bill, whole),
  afterSave: mayBeSplit,
})
