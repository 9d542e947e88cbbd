/*
 * Lays out the detail page of a progress report. useEarlierReports runs as setup and its result
 * reaches sections as history, which reportsSection receives along with the current report and a
 * renderer for file lists.
 */
import { h } from 'vue'
import { DEPARTMENTS, PROJECTS, STAFF, TEAMS } from '@/bills/shared/tableDicts'
import {
  progressReport,
  reporterSection,
  reportsSection,
  useEarlierReports,
} from '@/bills/task/approvals/progressReport'
import { billDetail, coded, lines } from '@/frames/detail'
import FileList from '@/qx-components/fileList/FileList.vue'

export default billDetail(progressReport, {
  setup: useEarlierReports,
  sections(report, history) {
    // Either part may be missing; the optional chaining then passes undefined on, and the rows
    // keep their place.
    const { project, task } = report
    return [
      reporterSection(report),
      lines('项目信息', [
        ['项目名称', coded(project?.id, PROJECTS)],
        ['项目档案编号', project?.finalNo],
        ['研发类型', coded(project?.developmentType, 'development_type')],
        ['费用所属团队', coded(project?.teamName, TEAMS)],
        ['项目负责人', coded(project?.undertaker, STAFF)],
      ]),
      lines('任务信息', [
        ['任务档案编号', task?.billNo],
        ['业务分类', task?.categoryName],
        ['研发部门', coded(task?.executeDepart, DEPARTMENTS)],
        ['研发负责人', coded(task?.projectLeading, STAFF)],
      ]),
      reportsSection(report, history, fileList => h(FileList, { fileList })),
    ]
  },
})
