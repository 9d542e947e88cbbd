/*
 * Builds the page on which a change to a project is edited at an approval node. setup yields three
 * values that the other options share: the name checker, whether pricing is fixed, and whether the
 * name changes. sections uses the three of them, editable takes the pricing one, and check takes
 * the name checker.
 */
import { changeFields } from '@/bills/project/changeFields'
import { approversExist, rowChecks } from '@/bills/project/checks'
import { amountSection, formatAmount, HEAD, productionFields, projectFields } from '@/bills/project/commonFields'
import { alwaysRequired, changeKeys, edits, openInChange } from '@/bills/project/nodes'
import { DETAIL, projectApply } from '@/bills/project/projectApply'
import { useNameChange, usePricingLock } from '@/bills/project/reads'
import { findNamesakes, nameIsFree } from '@/bills/shared/projectName'
import { fields, section } from '@/fields'
import { head, nodeEdit } from '@/frames/form'
import { is } from '@/utils/codes'

export default nodeEdit(projectApply, {
  prepare: bill => formatAmount(bill),
  setup: bill => ({
    name: nameIsFree('project', () => bill.projectId, { typeOnLeaving: false }),
    isPricingFixed: usePricingLock(bill),
    isChangeName: useNameChange(bill),
  }),
  sections(bill, { name, isPricingFixed, isChangeName }, { isToDo, taskKey }) {
    const f = fields(bill)
    return [
      section('基本信息', [
        head(bill, HEAD),
        ...changeFields(bill, {
          changeType: { required: '请选择变更方式!' },
          isChangeName,
          name: { ...name.field(bill.projectName), action: isToDo && !edits(changeKeys, taskKey) && findNamesakes },
        }),
        ...projectFields(bill),
      ]),
      amountSection(bill),
      section('任务信息', [
        ...productionFields(bill, { mayRecategorise: !isPricingFixed }),
        f.area('establishReason', '立项事由及说明'),
        f.area('establishChangeReason', '立项变更事由及说明'),
      ]),
      section('相关附件', [f.files('attachment')]),
      section('相关变更附件', [f.files('changeAttachment')]),
    ]
  },
  // The third argument is what setup returned; the open fields depend on the task key and on
  // isPricingFixed together.
  editable: (_bill, { taskKey }, { isPricingFixed }) => openInChange(taskKey, isPricingFixed),
  required: [...alwaysRequired, 'projectChangeStatus'],
  // The first message found wins. With isPrepareEstablish 0 and no name, the missing name is
  // reported and nothing further runs; with isChangeName other than 1 the name check is skipped
  // and rowChecks decides.
  check: async (bill, { name }) =>
    (is(bill.isPrepareEstablish, 0) && !bill.projectName && '项目名称不可为空！') ||
    (is(bill.isChangeName, 1) && (await name.check(bill.projectName))) ||
    rowChecks(bill),
  afterSave: (bill, _state, { taskKey }) => taskKey === changeKeys.withApprovers && approversExist(bill),
  showsTaskTitle: true,
  detail: DETAIL,
})
