/*
 * Edits a project archive bill: the user picks a project, then one of its tasks, adds archive rows
 * and attaches files. The setup step prepares settings for both pickers, and the sections spread
 * them in beside their own queries. The task picker reads the project id from the bill, so the
 * project has to be chosen first for its query to be narrowed.
 */
import {
  approvalFields,
  archiveRow,
  headSection,
  projectFields,
  taskFields,
} from '@/bills/closeout/archive/archiveFields'
import { archivedTask, projectArchive } from '@/bills/closeout/archive/projectArchive'
import { projectAndTask } from '@/bills/closeout/projectAndTask'
import { fields, section } from '@/fields'
import { billForm, rowList } from '@/frames/form'
import { projectsPopup, taskFiles } from '@/qx-components/pickers'

export default billForm(projectArchive, {
  setup: bill => projectAndTask(bill, archivedTask),
  // Each query stands after the spread settings and therefore replaces a query they might carry.
  sections(bill, { project, task }) {
    const f = fields(bill)
    return [
      headSection(bill),
      section('项目信息', [
        f.pick('projectId', '项目名称', projectsPopup, { ...project, query: { projectStatus: '2' } }),
        ...projectFields(bill),
        f.pick('businessName', '业务名称', taskFiles, {
          ...task,
          placeholder: '请选择任务编号',
          query: {
            projectId: bill.projectId,
            customParams: { taskProgressDone: '1', distributionType: 'producting' },
            label: 'billNo',
            searchName: 'billNo',
            searchPlaceholder: '请输入任务编号',
          },
        }),
        ...taskFields(bill),
        ...approvalFields(bill),
      ]),
      section('存档信息', [rowList(bill, 'details', archiveRow)]),
      section('附件信息', [f.files('attachments')]),
    ]
  },
  // Gives the message for an empty list and false once there is a row.
  check: bill => !bill.details.length && '请添加存档信息！',
})
