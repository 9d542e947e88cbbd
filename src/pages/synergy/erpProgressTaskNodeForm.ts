/*
 * Shows a progress report with its reporter, project, task, report entries and task attachments.
 * useEarlierReports runs as setup, and its result reaches reportsSection as history, along with
 * the files helper that section needs.
 */
import { DEPARTMENTS, PROJECTS, STAFF, TEAMS } from '@/bills/shared/tableDicts'
import {
  progressReport,
  reporterSection,
  reportsSection,
  useEarlierReports,
} from '@/bills/task/approvals/progressReport'
import { attachments, billDetail, coded, files, lines } from '@/frames/detail'

export default billDetail(progressReport, {
  setup: useEarlierReports,
  sections(report, history) {
    // Either part may be missing, hence the optional chaining below: without a project its three
    // values are computed from undefined instead of throwing, and the task section still renders.
    const { project, task } = report
    return [
      reporterSection(report),
      lines('项目信息', [
        ['项目名称', coded(project?.id, PROJECTS)],
        ['项目编号', project?.finalNo],
        ['经营团队', coded(project?.teamName, TEAMS)],
      ]),
      lines('任务信息', [
        ['档案编号', task?.billNo],
        ['业务分类', task?.categoryName],
        ['合同分配额(元)', task?.contractAmount],
        ['实施部门', coded(task?.executeDepart, DEPARTMENTS)],
        ['项目负责人', coded(task?.projectLeading, STAFF)],
      ]),
      reportsSection(report, history, files),
      attachments(task?.taskFile, '任务附件'),
    ]
  },
})
