/*
 * Describes how one line of an extraction is edited, checked and counted. Picking a project reads
 * its payment figures and resets those of the former task; picking a task reads its team and
 * progress. `projectAndTask` copies the plain fields named in `extractedTask`, and `takeFigures`
 * sets the ones that need a further read or a conversion. When the lines change, `extractionRow`
 * writes their total to the bill.
 */
import { erpAchievementsExtractionDtApi as api } from '@/api'
import { need, rowsOf, unlessRefused, type Envelope, type PageResult } from '@/api/request'
import { assign, fields, take } from '@/fields'
import type { RowKind } from '@/frames/form'
import {
  companiesPopup,
  projectsPopup,
  taskFiles,
  teamsPopup,
  type ProjectTaskRow,
  type TeamRecord,
} from '@/qx-components/pickers'
import { money, sum, type Amount } from '@/utils/money'
import { projectAndTask, type TaskLink } from '../projectAndTask'
import { ExtractionLine, type Extraction } from './extraction'

interface ProgressPayment {
  contractTotalMoney?: Amount
  realCollectionPaymentMoney?: Amount
}

export const extractedTask: TaskLink<ExtractionLine> = {
  task: 'taskId',
  ofProject: { year: 'year', signUnit: 'signUnit' },
  ofTask: { feeTeamId: 'productTeam', difficultyLevel: 'complexity', approvalLevel: 'approvalLevel' },
}

/**
 * A list without rows gives undefined, and the figures are therefore read from the result with
 * `?.`.
 */
const firstOf = async <Row>(read: Promise<Envelope<PageResult<Row>>>) =>
  rowsOf(await unlessRefused(read.then(need))).at(0)

const readPayment = (projectId: string) =>
  firstOf<ProgressPayment>(api.queryProgressPaymentlist({ projectId, contractType: '1' }))

async function readAround({ id, productTeam }: Partial<ProjectTaskRow>) {
  // `Promise.all` accepts a plain undefined, so a task without a team skips the team request and
  // still reads its progress.
  const [team, progress] = await Promise.all([
    productTeam ? unlessRefused(api.queryTeamById<TeamRecord>({ id: productTeam }).then(need)) : undefined,
    firstOf<{ taskProgress?: Amount }>(api.queryProgressTaskProjectList({ projectTaskId: id })),
  ])
  return { team, progress }
}

/**
 * The project field calls it with the line alone: there is no task to read from then, and the
 * progress falls back to an empty string. `feeYear` comes from the `tdnd` of the task's own team,
 * so choosing another fee team later doesn't touch it.
 */
function takeFigures(
  line: ExtractionLine,
  task?: Partial<ProjectTaskRow>,
  around?: Awaited<ReturnType<typeof readAround>>,
) {
  assign(line, { taskContractAmount: money(task?.contractAmount), progressName: around?.progress?.taskProgress ?? '' })
  take(line, around?.team, [], { feeYear: 'tdnd' })
}

function lineFields(line: ExtractionLine, applyUser: string) {
  const f = fields(line)
  const { project, task } = projectAndTask(line, extractedTask)
  const readonly = { readonly: true }
  return [
    f.pick('projectId', '项目名称', projectsPopup, {
      ...project,
      query: { projectStatus: '2', applyUser, isRdTask: 'development' },
      brings: ({ id }) => (id ? readPayment(id) : undefined),
      // Must stand after `...project`, or the spread would replace it, and has to call
      // `project.onPick` itself for the same reason. `payment` is what `brings` has read; it is
      // undefined when the field was emptied.
      onPick(picked, payment) {
        project.onPick(picked)
        takeFigures(line)
        assign(line, {
          contractAmount: money(payment?.contractTotalMoney),
          realCollectionPaymentMoney: money(payment?.realCollectionPaymentMoney),
        })
      },
    }),
    f.dict('year', '业绩归属年度', 'yjgsnd', readonly),
    f.pick('signUnit', '签订单位', companiesPopup, readonly),
    f.pick('taskId', '业务名称', taskFiles, {
      ...task,
      query: {
        projectId: line.projectId,
        customParams: { changeStatus: '!changing', distributionType: '!waiting' },
        searchName: 'categoryName',
        searchPlaceholder: '请输入业务名称',
      },
      brings: picked => (picked.id ? readAround(picked) : undefined),
      onPick(picked, around) {
        task.onPick(picked)
        takeFigures(line, picked, around)
      },
    }),
    // Without `title` the card would show the team's full name, which came with the task.
    f.pick('feeTeamId', '费用所属团队', teamsPopup, { required: true, title: 'aliasName', query: { tdlx: 3 } }),
    f.dict('feeYear', '费用所属年度', 'tdnd_type', readonly),
    f.money('contractAmount', '合同额（元）', readonly),
    f.money('taskContractAmount', '分配合同额（元）', readonly),
    f.money('realCollectionPaymentMoney', '回款额（元）', readonly),
    f.dict('approvalLevel', '审批级别', 'approval_level', readonly),
    f.dict('difficultyLevel', '难易程度', 'industry_coefficient', readonly),
    f.shown('progressName', '任务进度'),
    f.money('reportAchievements', '报告编制绩效（元）', { required: true }),
    f.money('achievementsMoney', '绩效提取金额（元）', { required: true }),
  ]
}

/**
 * The duplicate test comes first, so an exact repeat gets its own message; beyond that, one line
 * with a different fee team is enough to refuse. Beside a line for survey and team A, design with
 * A passes and design with B doesn't. The first line passes too, since `some` on an empty list is
 * false.
 */
function checkLine({ projectId, taskId, feeTeamId }: ExtractionLine, others: ExtractionLine[]) {
  if (others.some(other => other.projectId === projectId && other.taskId === taskId && other.feeTeamId === feeTeamId))
    return '请勿选择重复的项目名称、任务名称以及费用所属团队！'
  return others.some(other => other.feeTeamId !== feeTeamId) && '所选的费用所属团队需要一致！'
}

export const extractionRow = (bill: Extraction): RowKind<ExtractionLine> => ({
  record: ExtractionLine,
  name: line => line.projectId_dictText || line.projectId,
  words: { editor: '绩效信息' },
  // The proposer is read when the fields of a line are built, and goes into the project query as
  // `applyUser`.
  fields: line => lineFields(line, bill.proposer),
  check: (line, { others }) => checkLine(line, others),
  // The total is worked out anew from the whole list, not adjusted by a difference, so removed and
  // edited lines need no handling of their own.
  onChange: lines => assign(bill, { reimbursementAmount: lines.length ? sum(lines, 'achievementsMoney') : '' }),
})
