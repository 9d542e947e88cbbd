/*
 * Builds the form that asks for a report to be audited. The category is read afresh when the bill
 * is prepared and again when a task is picked, so the bill follows its present state. The first
 * reviewer is chosen here, while the later stages are drawn without people and with disabled
 * buttons. Project and task pickers share the behaviour that projectAndTask provides.
 */
import { Button } from 'vant'
import { checkTaskChangeById } from '@/api'
import { headSection, reportFields, taskFields } from '@/bills/closeout/reportAudit/auditFields'
import { auditedTask, readCategory, takeCategory, takeKindOfTask } from '@/bills/closeout/reportAudit/auditedTask'
import { projectAndTask } from '@/bills/closeout/projectAndTask'
import { reportAudit } from '@/bills/closeout/reportAudit/reportAudit'
import { Reviewer, reviewerFields } from '@/bills/closeout/reportAudit/reviewer'
import { rowStagesOf, secondStage, stages } from '@/bills/closeout/reportAudit/stages'
import { refusalOf } from '@/bills/shared/refusals'
import { fields, own, section } from '@/fields'
import { billForm } from '@/frames/form'
import { projects, taskFiles, teams } from '@/qx-components/pickers'

/** Stands for those who are named at a later node. */
const nobody = new Reviewer()
/**
 * Shows where a later stage will get its rows, without letting the user add one here.
 */
const cannotAdd = { text: '新增', icon: 'plus', block: true, disabled: true, style: { border: 0 } }

export default billForm(reportAudit, {
  async prepare(bill) {
    // The form draws exactly one first reviewer, so further ones are dropped, and an empty list
    // gets a new reviewer of the first stage's type. The list itself must exist, since it is
    // indexed without a test.
    bill.firstAuditEngineers = [bill.firstAuditEngineers[0] ?? new Reviewer(stages.first.userType)]
    // The level is the category's as it is today.
    const category = await readCategory(bill)
    // When no category is found, the bill keeps the values it came with.
    if (category) takeCategory(bill, category)
  },
  // The copy is shallow: later assignments to the bill's own fields leave stored as it was, but
  // nested objects and lists are shared with the bill. takeKindOfTask gets it to look back at
  // those earlier values.
  setup: bill => ({ ...projectAndTask(bill, auditedTask), stored: { ...bill } }),
  sections(bill, { project, task, stored }) {
    const f = fields(bill)
    return [
      headSection(bill),
      section('项目信息', [
        f.pick('projectId', '项目名称', projects, {
          ...project,
          query: { projectStatus: '2', changeStatus: 'unchanged', currentProjectStatus: '1', isRdTask: '!development' },
        }),
        f.shown('finalNo', '项目编号'),
        f.pick('taskId', '关联任务', taskFiles, {
          ...task,
          placeholder: '请选择任务',
          query: {
            projectId: bill.projectId,
            customParams: { changeStatus: '!changing', distributionType: 'producting,finish', queryFrom: 'audit' },
            label: 'billNo',
            searchName: 'productTeamText',
            searchPlaceholder: '请输入生产团队',
            isShowAsterisk: false,
          },
          again: true,
          brings: readCategory,
          // Because of again, the same task can be picked once more; that only renews the
          // category, and a missing one changes nothing. For another task, task.onPick has to be
          // called by hand, since this handler replaces the one spread in from task. It runs
          // before takeKindOfTask, which then works on a bill that already holds the new task.
          onPick(picked, category, isOther) {
            if (isOther) {
              task.onPick(picked)
              takeKindOfTask(bill, picked, category, stored)
            } else if (category) takeCategory(bill, category)
          },
        }),
        ...taskFields(bill),
        ...reportFields(bill, '请输入项目成果!'),
        f.dict('reviewResult', '项目评审情况', 'review_result', { readonly: true }),
        f.pick('feeTeamId', '费用所属团队', teams, { readonly: true }),
      ]),
      section(
        stages.first.title,
        reviewerFields(bill.firstAuditEngineers[0]!, {
          opens: 'person',
          asks: { empId: '请选择姓名!', teamId: '请选择审核人所属团队!' },
          teamPlaceholder: '请选择审核人所属团队',
        }),
      ),
      section(secondStage(bill).title, reviewerFields(nobody)),
      ...rowStagesOf(bill).map(({ title }) => section(title, [own(Button, cannotAdd)])),
      section('附件信息', [f.files('file')]),
    ]
  },
  // eslint-disable-next-line house/codes -- a type that comes as a number isn't asked: the field may be hidden
  check: bill => bill.taskType === '1' && !bill.reportType && '请填写报告类型',
  // The question is about the task and not the report, hence taskId instead of the bill's own id.
  afterSave: bill => refusalOf(checkTaskChangeById({ id: bill.taskId })),
})
