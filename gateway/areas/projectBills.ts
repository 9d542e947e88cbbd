/*
 * Runs the bills that establish a project or change it, and the checks their forms ask for.
 * makeApplied and addChanges build the samples, with likeProject turning a register row into bill
 * fields. On approval registerProject writes the bill back to the register and its category rows
 * to the project's tasks. rowsOf reads the same categories from wherever they currently live: the
 * bill, the tasks, or the preparing bill. Contracts are consulted throughout, because a receipt
 * contract restricts what may still be changed.
 */
import { bare, refuse } from '../answers'
import { area, type Bill, type Call, type Fields, type Node, type Row } from '../area'
import type { Db } from '../db'
import { head, informed } from '../nodes'
import { paged } from '../paging'
import type { Samples } from '../samples'

const omc = '/api/erp/omc'
const prepared = `${omc}/prepareproject/erpOmcPrepareProject`
const applied = `${omc}/project/erpOmcProjectApply`
const projects = `${omc}/project/erpOmcProject`
const tasks = `${omc}/project/erpOmcProjectTask`

const categories = [
  ['B0101', '环境咨询/环境影响评价'],
  ['B0301', '环境监测/现状监测'],
]

/**
 * The order of this list matters: hasHead treats the last team as the one with the vacancy, while
 * likeProject takes the first two. At least two teams are needed, and with a third the sample
 * bills stay clear of the vacant one.
 */
const productionTeams = (db: Db) => db.table('erpOmcTeamManager').rows.filter(team => team.tdlx === '2')
/** In one production team that post is vacant. */
const hasHead = (db: Db, teamId: string) => teamId !== productionTeams(db).at(-1)!.id
const noHead = (team: string) => refuse(`${team}未设置生产负责人岗位！`)

const hasReceiptContract = (db: Db, projectId: string) =>
  db.table('erpOmcContractManagerFinal').rows.some(row => row.xmmc === projectId && row.htlx === '1')

/** The rows of a bill or of a project. A prepared project has only the categories of its bill. */
function rowsOf(db: Db, id: string) {
  // The id may belong to a bill or to a project, and bills are tried first.
  if (db.table(applied).get(id)) return db.table(`${applied}Task`).find({ mainId: id })
  const project = db.table(projects).get(id)
  // An unknown id also takes this branch, because the optional chaining yields undefined; it ends
  // in an empty list. Below it the project is therefore known to exist and to be a prepared one.
  if (project?.status !== '1')
    return db
      .table(tasks)
      .rows.filter(task => task.projectId === id)
      .map(task => ({ ...task, projectTaskId: task.id }))
  // The items are reached through the project's prepareProjectId, and their two fields are renamed
  // to those of a task. Team, amounts and numbers are absent, as nothing has been assigned yet.
  return db
    .table(`${prepared}Item`)
    .rows.filter(item => item.mainId === project.prepareProjectId)
    .map(item => ({ id: item.id, categoryCode: item.ywfl, categoryName: item.ywmc }))
}

/**
 * Starting values for a task that is new to the register. A stored task does not get them, so a
 * change leaves its distribution and progress alone.
 */
const untouched = { distributionType: 'waiting', changeStatus: 'unchanged', taskProgress: 0 }

/**
 * Serves applications and changes alike. The data make the difference: a change finds its project
 * and tasks and updates them, an application creates tasks under a new number. The bill must bring
 * a categoryList.
 */
function registerProject(bill: Row, db: Db) {
  // A change keeps the project's number. An application finds none through projectId and derives
  // it from its own, so LX20250301 becomes XM20250301. This also replaces the provisional number
  // of a prepared project.
  const finalNo = db.record(bill.projectId)?.finalNo ?? bill.projectNo.replace('LX', 'XM')
  const state = { status: '2', changeStatus: 'unchanged', currentProjectStatus: bill.projectChangeStatus ?? '1' }
  // The bill names its tender by id, the project by its number. A change names none.
  const tenderFinalCode = db.titleOf(bill.tenderFinalCode) ?? db.record(bill.finalProjectId)?.tenderFinalCode
  // finalProjectId wins, and || lets an empty one fall through to projectId. An approved
  // application thereby turns the prepared project itself into one with status '2' instead of
  // leaving both.
  const project = db
    .table(projects)
    .enter({ ...bill, ...state, finalNo, tenderFinalCode }, bill.finalProjectId || bill.projectId)
  // The positions are taken before the reversal, so the rows are written last to first while the
  // numbers still count from the top. The row's id and mainId are left out because they belong to
  // the bill, not to the task.
  for (const [index, { id: _id, mainId: _mainId, ...row }] of [...(bill.categoryList as Row[]).entries()].reverse()) {
    const taskNo = row.taskNo ?? `${finalNo}-${index + 1}`
    // Project and task number together identify a task. Whether a match is found decides between
    // updating it and adding one.
    const stored = db.table(tasks).rows.find(task => task.projectId === project.id && task.taskNo === taskNo)
    // The order of the spreads counts: defaults first, then the bill's row, then the fixed fields.
    // The version rises by one with each approval, from nothing to 1 and from 1 to 2.
    const task = { ...(!stored && untouched), ...row, taskNo, billNo: taskNo, version: (row.version ?? 0) + 1 }
    db.table(tasks).enter({ ...task, projectId: project.id, projectName: project.projectName }, stored?.id)
  }
}

/** A project of the register under the names of the bills that make and change one. */
function likeProject(samples: Samples, project: Row): Fields {
  // The removed fields, together with the two on the next line, would otherwise overwrite those of
  // the bill, since callers spread this result after head.
  const { id: _id, createTime: _time, finalNo: _number, status: _status, ...stored } = project
  const { proposer: _proposer, proposerDeptId: _department, ...entries } = stored
  const amount = Number(project.estimatedContractAmount)
  const teams = productionTeams(samples.db).slice(0, 2)
  // Splits the estimated amount 60 to 40 between two teams. For 500,000 the contract amounts are
  // 300,000 and 200,000, and cutContractAmount is half of each, 150,000 and 100,000.
  return {
    ...entries,
    finalProjectId: project.id,
    bpmBizTitle: project.projectName,
    categoryList: [60, 40].map((contractRate, index) => ({
      categoryCode: categories[index][0],
      categoryName: categories[index][1],
      pricingMode: project.pricingMode,
      contractRate,
      contractAmount: (amount * contractRate) / 100,
      cutContractAmount: (amount * contractRate) / 200,
      productTeam: teams[index].id,
      teamLeader: teams[index].tdfzr,
      taskFile: index ? '' : 'temp/任务书.pdf',
      taskDescription: index ? '' : '含现场踏勘与报告编制',
    })),
  }
}

/** None of them is through: the register's samples stay as they are. */
const stages = [0, 1, undefined, 2, 'returned', 0] as const

function makeApplied(samples: Samples) {
  // Applications start from prepared projects, and at least six of them are needed because each
  // bill takes the one at its own position.
  const waiting = samples.db.table(projects).rows.filter(row => row.status === '1')
  const applications = samples.bills(6, 'LX').map(({ billNo, head }, index) => {
    // The four characters after the LX prefix serve as the year in the name, which also sets it
    // apart from the prepared project's name.
    const projectName = `${waiting[index].projectName}（${billNo.slice(2, 6)}年度）`
    return {
      ...head,
      ...likeProject(samples, waiting[index]),
      stage: stages[index],
      projectNo: billNo,
      projectName,
      bpmBizTitle: projectName,
      applyType: '1',
      lx: '1',
      isPrepareEstablish: '0',
      attachment: index % 2 ? '' : 'temp/委托函.pdf',
    }
  })
  // Old-system bills are copies of the first two, with numbers of their own: LX becomes LXL for
  // the application and DA for the archive. The project link is emptied so that they do not claim
  // the same prepared project.
  const old = applications.slice(0, 2).map(bill => ({
    ...bill,
    projectNo: bill.projectNo.replace('LX', 'LXL'),
    finalNo: bill.projectNo.replace('LX', 'DA'),
    finalProjectId: '',
    isPrepareEstablish: '1',
    isOldSystem: '1',
    isEnvironmentalAssessmentProject: '1',
    distributionMethod: '1',
    stage: 0,
  }))
  return [...applications, ...old]
}

/** The register's own samples all have a receipt contract. */
function withoutContract(samples: Samples, like: Row) {
  const [projectName, finalNo] = [`${like.projectName}（补充工作）`, `${like.finalNo}B`]
  // The B at the end keeps name and number distinct from the original. Its id is cleared so the
  // copy counts as another project, to which no contract refers.
  const project = samples.add(projects, {
    ...like,
    id: undefined,
    projectName,
    finalNo,
    projectNo: `${like.projectNo}B`,
  })
  // The tasks are copied as well, numbered under the new project; registerProject later finds them
  // by exactly this pair of project and number.
  for (const [place, task] of samples.db.table(tasks).find({ projectId: like.id }).entries()) {
    const taskNo = `${finalNo}-${place + 1}`
    samples.add(tasks, { ...task, id: undefined, projectId: project.id, projectName, taskNo, billNo: taskNo })
  }
  return project
}

function addChanges(samples: Samples) {
  // The filtered list is fixed before any copy is added, so the positions used below do not shift.
  // At least six projects have to qualify.
  const established = samples.db
    .table(projects)
    .rows.filter(row => row.status === '2' && hasReceiptContract(samples.db, row.id))
  const changes = samples.bills(6, 'BG', 12).map(({ head }, index) => {
    // Five changes work on copies without a receipt contract, where the pricing mode can still be
    // altered. The last one uses an original, which has such a contract, and so shows the locked
    // case.
    const project = index === 5 ? established[index] : withoutContract(samples, established[index])
    const isRenamed = index % 2 === 1
    // The project's real tasks replace the two rows from likeProject. They carry their numbers, so
    // approval updates them rather than adding more. Bills at odd positions also rename the
    // project.
    return {
      ...head,
      ...likeProject(samples, project),
      stage: stages[index],
      applyType: '2',
      lx: '2',
      categoryList: samples.db.table(tasks).find({ projectId: project.id }),
      projectId: project.id,
      projectChangeStatus: '1',
      isChangeName: isRenamed ? '1' : '0',
      projectName: isRenamed ? `${project.projectName}（一标段）` : project.projectName,
      establishChangeReason: '业主调整了工作范围，重新分配任务金额。',
      changeAttachment: 'temp/变更联系单.pdf',
    }
  })
  // Stored only after all six are built.
  for (const change of changes) samples.add(applied, change)
}

const detail = '/pages/synergy/erpOmcProjectApplyList'

/**
 * The two keys are read by position: the first belongs to the head's step, the second to the
 * general manager's. Both steps open the same page.
 */
function completing(page: string, [editing, withApprovers]: string[]): Node[] {
  return [
    { ...head, key: editing, page },
    { name: '总工办审核', role: 'generalManager', key: withApprovers, page },
  ]
}
const applicationPage = '/pages/synergy/ErpOmcProjectApplyFormBack'
const changePage = '/pages/synergy/ErpOmcProjectChangeFormBack'
const business: Node = { name: '经管中心审批', role: 'business' }

const kinds: Bill[] = [
  {
    name: '立项申请',
    type: 'project',
    flow: 'dev_erp_omc_project_apply_001',
    form: '/pages/project/ErpOmcProjectApplyForm',
    detail,
    nodes: [
      ...completing(applicationPage, ['task1740660858196', 'task1744342861475']),
      { ...business, page: applicationPage },
      informed,
    ],
    approved: registerProject,
  },
  {
    name: '立项变更申请',
    type: 'project',
    flow: 'dev_erp_omc_project_apply_002',
    form: '/pages/project/ErpOmcProjectChangeForm',
    detail,
    fits: { lx: '2' },
    nodes: [
      ...completing(changePage, ['task1741086370685', 'task1744358759745']),
      {
        ...business,
        key: 'task1656474893706',
        page: changePage,
        formUrl: 'erp/omc/project/modules/ErpOmcProjectChangeForm',
      },
      informed,
    ],
    approved: registerProject,
  },
  {
    name: '老系统立项申请',
    type: 'project',
    flow: 'dev_erp_omc_project_apply_old',
    detail: '/pages/synergy/erpOmcOldProjectApplyList',
    fits: { isOldSystem: '1' },
  },
]

/** A project may keep its name, although the samples have namesakes. */
function checkName({ db, query }: Call) {
  const namesakes = db.table(projects).rows.filter(row => row.projectName === query.projectName)
  // A name is taken when other projects have it and the asking project is not among them. A new
  // project, which has no id to match, is refused on any namesake.
  const isTaken = namesakes.length > 0 && !namesakes.some(row => row.id === query.projectId)
  return isTaken ? refuse('项目名称已存在，请重新输入！') : true
}

export default area({
  tables: {
    [applied]: {
      verbs: { edit: false, editProject: 'edit', valdateApprovalUserExist: 'yes' },
      numeric: ['applyType', 'lx', 'isChangeName', 'estimatedContractAmount', 'businessPerformance'],
      coded: {
        isPrepareEstablish: 'omc_project_type',
        isChangeName: 'YES_OR_NO',
        projectChangeStatus: 'project_change_status',
        ownerRole: 'owner_role',
        projectSource: 'xmly_type',
        isEnvironmentalAssessmentProject: 'YES_OR_NO',
        distributionMethod: 'distribution_method',
      },
      title: 'projectName',
      number: 'LX',
      children: { categoryList: { table: `${applied}Task`, key: 'mainId' } },
      rows: makeApplied,
      bill: kinds,
    },
  },

  samples: addChanges,

  routes: {
    [`GET ${tasks}/listById`]: ({ db, query }) => bare(rowsOf(db, query.id)),
    // Accepts either parameter, and projectId wins when both are sent.
    [`GET ${tasks}/getResultlistById`]: ({ db, query }) => rowsOf(db, query.projectId ?? query.id),
    [`GET ${tasks}/queryByProjectId`]: ({ db, query }) => paged(rowsOf(db, query.projectId), query),

    [`GET ${projects}/checkProjectDuplicate`]: checkName,
    [`GET ${projects}/checkProjectTenderEnd`]: 'yes',
    // The pricing mode may change as long as no receipt contract exists for the project.
    [`GET ${projects}/verifyProjectCanUpdatePricingMode`]: ({ db, query }) => ({
      flag: !hasReceiptContract(db, query.id),
    }),
    // Refuses type '2' when a receipt contract exists; any other type passes without looking at
    // contracts.
    [`GET ${projects}/verifyProjectAbnormalTermination`]: ({ db, query }) =>
      query.type === '2' && hasReceiptContract(db, query.id) ? refuse('该项目已签收款合同，请先终止合同！') : true,
    // The answer is a number, 1 or 0, and not a boolean.
    [`GET ${omc}/contractmanager/erpOmcContractManagerFinal/queryContractByProjectId`]: ({ db, query }) =>
      Number(hasReceiptContract(db, query.projectId)),

    // Returns the leader stored with the team, and refuses when the team is unknown or has none.
    [`GET ${applied}/getProductTeamScfzr`]: ({ db, query }) => db.record(query.teamId)?.tdfzr ?? noHead('该团队'),
    [`GET ${applied}/valdateProductTeamLeader`]: ({ db, query }) => hasHead(db, query.teamId) || noHead('该团队'),
    [`POST ${applied}/valdateEachProductTeamLeader`]: ({ db, body }) => {
      // Stops at the first vacant team and names it in the refusal, using the productTeam text
      // sent along in the body. An empty list passes.
      const vacant = (body as Fields[]).find(({ teamId }) => !hasHead(db, teamId))
      return vacant ? noHead(vacant.productTeam) : true
    },
  },
})
