/*
 * Builds the form that applies for a closed period on a production task. The user picks a project,
 * then one of its tasks, and enters the period, the people and the reasons. The team, department
 * and leader fields are read-only and show what the bill holds.
 */
import { closedTask, productionClose } from '@/bills/closeout/productionClose'
import { projectAndTask } from '@/bills/closeout/projectAndTask'
import { fields, section } from '@/fields'
import { billForm, head } from '@/frames/form'
import { distributionProjects, persons, taskFiles, teams } from '@/qx-components/pickers'

export default billForm(productionClose, {
  // Both pickers get their shared behaviour from one helper, with closedTask given as the part
  // particular to this bill.
  setup: bill => projectAndTask(bill, closedTask),
  // project and task are spread ahead of the queries, so the queries written here win over any
  // they carry. The task's query reads bill.projectId and thus depends on the project picked above
  // it.
  sections(bill, { project, task }) {
    const f = fields(bill)
    return [
      section('基础信息', [head(bill, { order: ['number', 'time', 'applicant', 'department'] })]),
      section('封闭信息', [
        f.pick('projectId', '项目名称', distributionProjects, {
          ...project,
          query: { projectStatus: '2', isProductionClose: true },
        }),
        f.shown('projectNo', '项目编号'),
        f.pick('teamName', '经营团队', teams, { readonly: true }),
        f.pick('projectTaskId', '业务名称', taskFiles, {
          ...task,
          query: {
            projectId: bill.projectId,
            customParams: { distributionType: 'producting' },
            searchName: 'categoryName',
            searchPlaceholder: '请选择业务名称',
          },
        }),
        f.shown('billNo', '任务编号'),
        f.department('executeDepart', '实施部门', { readonly: true, text: 'productTeamText' }),
        f.pick('productTeam', '生产团队', teams, { readonly: true }),
        f.pick('projectLeading', '项目负责人', persons, { readonly: true, multi: true }),
        f.range('closeStartDate', 'closeEndDate', '封闭时间', { required: true }),
        f.pick('closeUserNames', '封闭人员', persons, { required: true, multi: true }),
        f.area('closeApplyReason', '申请原因', { required: true }),
        f.area('expectResult', '预期成果', { required: true }),
        f.area('remark', '备注'),
      ]),
      section('附件信息', [f.files('attachmentFile')]),
    ]
  },
})
