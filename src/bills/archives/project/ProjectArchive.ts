/*
 * Draws a project's archive as up to four sections: two of facts, then the tasks and the progress
 * of those tasks. Setup starts from the project's id and makes three late readers; the sections
 * call them while drawing, so the lines follow what has been read. A missing id leaves the readers
 * with their empty values.
 */
import { defineComponent, type PropType } from 'vue'
import { erpOmcProjectTaskListById } from '@/api'
import { taskProgressList } from '@/api/reports'
import type { Line } from '@/frames/detail'
import { is } from '@/utils/codes'
import { orDash } from '../dashes'
import { lateBy, lateRows, unsorted } from '../reported'
import { drawSections, expandable, facts } from '../sections'
import { estimateLines, lateProject, ownerLines, type Project } from './project'
import { progressLines, taskLines, type ProgressTaskRow, type ProjectTaskRow } from './rows'

const applicationLines = (project: Project): Line[] => [
  ['档案编号', orDash(project.finalNo)],
  ['申请部门', project.proposerDeptId_dictText],
  ['申请人', project.proposer_dictText],
  ['申请时间', project.createTime],
]

/**
 * The tender number shows only where isPrepareEstablish is 1. The owner's and the estimate's lines
 * are spread in, as the task archive shows them too.
 */
const basicLines = (project: Project): Line[] => [
  is(project.isPrepareEstablish, 1) && ['投标档案', project.tenderFinalCode],
  ['项目名称', project.projectName],
  ['数据来源', project.isPrepareEstablish_dictText],
  ['项目承接人', project.undertaker_dictText],
  ['经营团队', project.teamName_dictText],
  ['立项日期', project.projectEstablishDate],
  ['是否投标、报价', project.isBidding_dictText],
  ['签订单位', project.signUnit_dictText],
  ['业绩归属年度', project.year_dictText],
  ['是否环评项目', project.isEnvironmentalAssessmentProject_dictText],
  ...ownerLines(project),
  ['项目来源', project.projectSource_dictText],
  ['项目变更状态', project.changeStatus_dictText],
  ...estimateLines(project),
]

/** A project with its tasks and their progress. It reads all of that once, whichever half it shows. */
export default defineComponent({
  props: {
    projectId: { type: String, default: '' },
    only: { type: String as PropType<'project' | 'progress'>, default: undefined },
  },
  setup(props) {
    // The id is taken once, as setup runs. Another project needs a new instance, for instance
    // through a changed key.
    const project = lateProject(props.projectId)
    const tasks = lateBy(props.projectId, [], id => erpOmcProjectTaskListById<ProjectTaskRow>({ id }))
    // One page of 10000 rows stands in for paging.
    const progress = lateRows<ProgressTaskRow>(props.projectId, projectId =>
      taskProgressList({ projectId, pageNo: 1, pageSize: 10000, ...unsorted }),
    )
    const projectSections = () => [
      facts('立项信息', () => applicationLines(project())),
      facts('基本信息', () => basicLines(project())),
      expandable('任务信息', tasks, taskLines),
    ]
    // Without `only` there are four sections, with 'project' three and with 'progress' one. The
    // prop is read inside the function, so a change of it counts at the next drawing.
    return drawSections(() => [
      ...(props.only === 'progress' ? [] : projectSections()),
      props.only !== 'project' && expandable('任务进度', progress, progressLines),
    ])
  },
})
