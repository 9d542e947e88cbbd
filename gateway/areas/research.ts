/*
 * Declares three kinds of research bills, namely preliminary project, project and conclusion, with
 * their child tables, coded fields and sample rows. One generator makes the rows for all three: it
 * draws a project, a team and a budget, builds the common fields, and lets each kind add or rename
 * fields through a callback. The callback's result is spread last, so it wins over the common
 * fields. Sample rows of every kind therefore share the same stages and the same alternation
 * between new bills and changes.
 */
import { convertCurrency } from '../../src/utils/capitals'
import { area, type Fields } from '../area'
import type { Samples } from '../samples'

const prepared = '/api/erp/dev/prepare/project'
const closing = '/api/erp/development'

const subjects = ['关键工艺研究', '快速检测技术研究', '预警模型研究', '中试研究']

/**
 * Percentages that add up to 100, so the fees made from them add up to the total. The keys become
 * parts of field names and can't be renamed freely.
 */
const shares = {
  PersonalFee: 45,
  DirectPutFee: 25,
  DepreciationAmortizeFee: 5,
  ExperimentFee: 10,
  OutsourceDevelopmentFee: 10,
  OtherFee: 5,
}

/**
 * Puts the prefix before each name: `estimated` with 500,000 gives `estimatedPersonalFee` 225,000
 * and `estimatedOtherFee` 25,000. The totals used here are multiples of 1,000, so each fee is a
 * whole number.
 */
const costs = (prefix: string, total: number) =>
  Object.fromEntries(Object.entries(shares).map(([name, share]) => [prefix + name, (total * share) / 100]))

/** Every second one is a change, and has a partner. `own` adds what the kind calls by names of its own. */
const bills =
  (prefix: string, own: (like: Fields, isChange: boolean, samples: Samples) => Fields) => (samples: Samples) =>
    samples.bills(subjects.length, prefix).map(({ billNo, head }, index) => {
      const isChange = index % 2 === 1
      const project = samples.establishedProject()
      const team = samples.of('erpOmcTeamManager', row => row.tdlx === '2')
      // A whole multiple of 10,000, from 200,000 to 900,000.
      const total = samples.whole(20, 90) * 10_000
      const projectName = project.projectName + subjects[index]
      // Raw material for the callback: a field of `like` reaches the row only if the callback
      // spreads or copies it. `supplierId` is the partner and stays empty for a bill that is no
      // change.
      const like = {
        projectName,
        year: project.year,
        undertaker: project.undertaker,
        teamName: project.teamName,
        signUnit: project.signUnit,
        supplierId: isChange ? project.ownerUnit : '',
        finalId: project.id,
        tasks: ['方案设计与小试', '现场验证'].map(taskDescription => ({
          categoryCode: 'B0201',
          categoryName: '可行性研究',
          productTeam: team.id,
          projectLeading: team.tdfzr,
          taskDescription,
        })),
      }
      // The four bills get the stages 0, 0, 1 and 2, so both a new bill and a change stand at the
      // first stage. The fees are split from the same total that is written out in capitals.
      return {
        ...head,
        stage: index < 2 ? 0 : index - 1,
        billNo,
        bpmBizTitle: projectName,
        applyType: isChange ? '2' : '1',
        isChangeName: isChange ? '1' : '',
        developmentType: isChange ? 'joint' : 'self',
        projectStartTime: samples.date(-60, -30),
        projectExpectEndTime: samples.date(200, 300),
        estimatedContractAmount: total,
        estimatedContractcapitalChineseAmount: convertCurrency(total),
        ...costs('estimated', total),
        ...own(
          { ...like, billNo, total, proposer: head.proposer, proposerDeptId: head.proposerDeptId },
          isChange,
          samples,
        ),
      }
    })

const reason = '现有工艺成本偏高，拟形成可推广的成套技术。'
const changeReason = '引入合作单位，研发周期相应延长。'

/**
 * Used by all three kinds, so `coded` also lists fields that just one of them has, such as
 * `yjgsnd` of the preliminary project or `projectChangeStatus` of the project.
 */
const shared = {
  title: 'billNo',
  numeric: ['applyType'],
  coded: {
    developmentType: 'development_type',
    isChangeName: 'YES_OR_NO',
    isPrepareEstablish: 'omc_project_type',
    changeType: 'project_change_status',
    projectChangeStatus: 'project_change_status',
    yjgsnd: 'yjgsnd',
  },
}
const bill = (name: string, flow: string, page: string) => ({
  name,
  type: 'project',
  flow,
  detail: `/pages/synergy/${page}`,
})

/**
 * The preliminary kind renames the common fields one by one, while the other two spread them
 * whole. A conclusion spends 8,000 less than its total, so a budget of 500,000 gives actual fees
 * that add up to 492,000. It also moves the project's dates into the past: tasks complete at
 * offsets from -130 to -111, before the closure at -110 to -100. Its progress list holds both
 * tasks for a new bill, numbered with -1 and -2 after the bill number, but `slice(2)` leaves it
 * empty for a change.
 */
export default area({
  tables: {
    [prepared]: {
      ...shared,
      children: { tasks: { table: `${prepared}/item`, key: 'mainId', verbs: { listAll: 'page' } } },
      rows: bills('YFYLX', (like, isChange) => ({
        mc: like.projectName,
        yjgsnd: like.year,
        cjr: like.undertaker,
        ywtd: like.teamName,
        businessCompanyId: like.signUnit,
        yzdw: like.supplierId,
        lxsyjsm: reason,
        xgfj: 'temp/研发建议书.pdf',
        tasks: like.tasks.map((task: Fields) => ({ ...task, ywfl: task.categoryCode, ywmc: task.categoryName })),
        ...(isChange && {
          finalId: like.finalId,
          changeType: '1',
          lxbgsyjsm: changeReason,
          xgbgfj: 'temp/合作意向书.pdf',
        }),
      })),
      bill: bill('研发预立项申请', 'dev_erp_dev_prepare_project_001', 'ErpResearchPrepareProjectDetail'),
    },
    '/api/erp/dev/project/apply': {
      ...shared,
      children: {
        tasks: {
          table: '/api/erp/omc/project/erpRAndDOmcProjectTask',
          key: 'projectId',
          verbs: { queryByProjectId: 'list' },
        },
      },
      rows: bills('YFLX', (like, isChange) => ({
        ...like,
        projectNo: like.billNo,
        isPrepareEstablish: '0',
        finalProjectId: like.finalId,
        establishReason: reason,
        attachment: 'temp/研发任务书.pdf',
        ...(isChange && {
          projectChangeStatus: '1',
          establishChangeReason: changeReason,
          changeAttachment: 'temp/合作协议.pdf',
        }),
      })),
      bill: bill('研发立项申请', 'dev_erp_dev_project_apply_001', 'ErpResearchApprovalProjectDetail'),
    },
    [`${closing}/project/conclusion`]: {
      ...shared,
      children: {
        tasks: { table: `${closing}/task/conclusion`, key: 'mainId', verbs: { queryByMainId: 'list' } },
        progress: {
          table: `${closing}/progress/conclusion`,
          key: 'mainId',
          verbs: { queryByMainId: 'list' },
          coded: { taskStatus: 'work_status' },
        },
      },
      rows: bills('YFJX', (like, isChange, samples) => ({
        ...like,
        handlerId: like.proposer,
        handlerDeptId: like.proposerDeptId,
        actualDevelopmentFeeAmount: like.total - 8000,
        actualDevelopmentFeeChineseAmount: convertCurrency(like.total - 8000),
        ...costs('actual', like.total - 8000),
        projectStartTime: samples.date(-500, -450),
        projectExpectEndTime: samples.date(-110, -90),
        closureReason: '各项指标达到任务书要求，申请结项。',
        closureDate: samples.date(-110, -100),
        closureFile: 'temp/结项报告.pdf',
        progress: like.tasks.slice(isChange ? 2 : 0).map((task: Fields, index: number) => ({
          ...task,
          taskNo: `${like.billNo}-${index + 1}`,
          nodeName: '成果提交',
          nodeProgress: 100,
          changeStatus: 'unchanged',
          taskStatus: 'completed',
          completeTime: samples.date(-130, -111),
        })),
      })),
      bill: bill('研发结项申请', 'dev_erp_dev_project_conclusion_001', 'erpResearchFinishProjectDetail'),
    },
  },
})
