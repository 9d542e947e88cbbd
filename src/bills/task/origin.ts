import { isNotBlank } from '@/bills/shared/checks'
import { fields, section, type ChoiceOptions } from '@/fields'
import type { Shown } from '@/frames/bill'
import { head } from '@/frames/form'
import { distributionProjects, type ProjectRecord, taskFiles, type ProjectTaskRow } from '@/qx-components/pickers'
import { projectLines } from './lines'
import type { TaskBill } from './taskDistribution'
import { fixed } from './taskFields'

/** On an applicant's form: the choice of the project, and what the bill copies from it. */
export const projectSection = <Brought>(
  bill: Shown<TaskBill>,
  choice: ChoiceOptions<Partial<ProjectRecord>, Brought>,
) =>
  section('项目信息', [
    fields(bill).pick('projectId', '项目名称', distributionProjects, {
      required: true,
      check: isNotBlank('请选择项目名称!'),
      query: { projectStatus: '2' },
      ...choice,
    }),
    fixed([['项目档案编号', bill.finalNo], ...projectLines(bill, { onForm: true })]),
  ])

/** The choice among the project's tasks that are in these states, and that no other bill is changing. */
export const taskField = <Brought>(
  bill: TaskBill,
  distributionType: string,
  choice: ChoiceOptions<Partial<ProjectTaskRow>, Brought>,
) =>
  fields(bill).pick('taskId', '任务档案编号', taskFiles, {
    required: true,
    locked: !bill.projectId && '请先选择项目',
    query: {
      projectId: bill.projectId,
      label: 'billNo',
      customParams: { changeStatus: '!changing', distributionType },
      searchName: 'billNo',
      searchPlaceholder: '请输入任务档案编号',
    },
    ...choice,
  })

export const headSection = (bill: TaskBill) =>
  section('基本信息', [
    head(bill, { order: ['number', 'time', 'applicant', 'department'], messages: { department: '请选择部门!' } }),
  ])
