/*
 * Answers calls about projects, their tasks, the templates of progress and the kinds of work. One
 * description goes to `area`: tables keyed by path, dictionaries that give coded values their
 * titles, and routes for lists that need more than a plain table call. The lists of projects go
 * through `listOf`, which fills in a status before it asks the table for a page. Tasks hold the id
 * of their project, and their names and contract are looked up from that id.
 */
import { area, type Call, type Row } from '../area'
import type { Db } from '../db'
import { paged } from '../paging'
import { teamsAround } from './organisation'
import { businessCategories, categoryNodes, categoryOf } from './projects/categories'
import { categories, projects, tasks } from './projects/paths'
import { makeProjects, makeTasks } from './projects/samples'

/** The names that lists show of a task, or of a bill about one. */
export function namesAround({ projectId, minister, projectLeading }: Row, db: Db) {
  // The first three names below come from the project and the last two from the row itself. A row
  // whose project is not found still goes through, because the optional chaining then passes
  // undefined ids on to `titleOf`.
  const project = db.record(projectId)
  return {
    signteamName: db.titleOf(project?.teamName),
    undertakerName: db.titleOf(project?.undertaker),
    enterpriseName: db.titleOf(project?.ownerUnit),
    deptLeadName: db.titleOf(minister),
    projLeadName: db.titleOf(projectLeading),
  }
}

/** Prepared projects have the status "1", established ones "2"; a caller who asks for one of them says so. */
const listOf =
  (status: string) =>
  ({ db, query }: Call) =>
    db.table(projects).page({ ...query, status: query.status || status, teamName2: teamsAround(db, query.teamName2) })

/** What there is a template of progress for, with its kind of work. */
const templates = {
  环评报告书: 'B01',
  环评报告表: 'B01',
  排污许可证: 'B01',
  竣工验收: 'B01',
  可行性研究: 'B02',
  初步设计: 'B02',
  施工图设计: 'B02',
  土壤调查: 'B03',
  现状监测: 'B03',
  规划环评: 'B01',
  生态修复方案: 'B02',
  研发课题: 'B01',
}

/**
 * The path constants serve as table keys here, as prefixes of the routes below and as table names
 * in the makers of rows. Using the constant in all these places keeps a table, its routes and its
 * lookups on one path.
 */
export default area({
  tables: {
    [projects]: {
      verbs: { queryById: 'record', queryByIds: 'records' },
      title: 'projectName',
      coded: {
        status: 'project_status',
        isBidding: 'YES_OR_NO',
        isPrepareEstablish: 'omc_project_type',
        isEnvironmentalAssessmentProject: 'YES_OR_NO',
      },
      search: ['projectName', 'ownerUnit'],
      renamed: { teamName2: 'teamName', companyId: 'signUnit' },
      rows: makeProjects,
    },
    [tasks]: {
      verbs: {
        list: 'page',
        queryAllList: 'page',
        queryById: 'record',
        listContractFinalTaskByProjectId: 'bare',
        listByProjectId: 'list',
      },
      title: 'categoryName',
      rows: makeTasks,
      // A task holds no id of a contract. The link runs from the other side: a contract names its
      // project in `xmmc`, and the first one with that project and `htlx` "1" gives its `htmc`.
      // Without a match the name is undefined.
      derive: (task, db) => ({
        ...namesAround(task, db),
        contractName: db
          .table('erpOmcContractManagerFinal')
          .rows.find(row => row.xmmc === task.projectId && row.htlx === '1')?.htmc,
      }),
    },
    // The archive of tasks shows the same tasks, under the same ids.
    [`${tasks}Final`]: {
      sameAs: tasks,
      verbs: { queryPageList: 'page', queryAllPageList: 'page', queryPageListForProjectArchiveInput: 'page' },
    },
    '/api/erp/progress/erpProgressTemplate': {
      verbs: { list: 'page', queryById: 'record' },
      title: 'templateName',
      children: {
        nodes: { table: '/api/erp/progress/erpProgressTemplateDt', key: 'mainId', verbs: { queryByMainId: 'list' } },
      },
      // The position of a name in `templates` decides its number and flags, so inserting a name
      // shifts all that follow. 环评报告书 at index 0 gets MB0001, method "1" and child nodes allowed;
      // 研发课题 at index 11 gets MB0012, method "3" and none. Index 5, 初步设计, has no nodes at all. In
      // the others, the nodes at 45 and 100 confirm income.
      rows: samples =>
        Object.entries(templates).map(([name, bussinessType], index) => ({
          templateNo: `MB${String(index + 1).padStart(4, '0')}`,
          templateName: `${name}进度模板`,
          templateType: name === '研发课题' ? '2' : '1',
          bussinessType,
          confirmIncomeMethod: String((index % 3) + 1),
          isAddChildNode: index % 2 ? '0' : '1',
          disableFlag: '0',
          createTime: samples.date(-300 - index, -300),
          nodes:
            index === 5
              ? []
              : ['资料收集', '现场踏勘', '初稿编制', '内部审核', '专家评审', '成果提交'].map((nodeName, at) => ({
                  nodeName,
                  nodeProgress: [10, 20, 45, 60, 85, 100][at],
                  isConfirmIncomeNode: at === 2 || at === 5 ? '1' : '0',
                  sort: at,
                })),
        })),
    },
  },

  dictionaries: {
    project_status: ['预立项', '已立项', '已结项'],
    business_category: Object.fromEntries(businessCategories.map(([code, name]) => [code, name])),
    distribution_type: { producting: '生产中', waiting: '待委托', cancel: '已取消' },
    pricing_mode: { total: '总价', unit: '单价' },
    change_status: { unchanged: '未变更', changing: '变更中', changed: '已变更' },
  },
  coded: {
    bussinessType: 'business_category',
    distributionType: 'distribution_type',
    changeStatus: 'change_status',
    year: 'yjgsnd',
    pricingMode: 'pricing_mode',
    isConfirmIncomeNode: 'yes_no',
  },

  routes: {
    [`GET ${projects}/queryOmcProjectList`]: listOf('2'),
    [`GET ${projects}/queryDistributionProjectList`]: listOf('2'),
    // `isBidding` is written after the caller's query is spread, so it replaces whatever was sent.
    // The status is left alone here, and `listOf` fills in "1" only if the caller named none.
    [`GET ${projects}/queryOmcPrepareProjectList`]: call =>
      // Any prepared project may be bid for.
      listOf('1')({ ...call, query: { ...call.query, isBidding: '' } }),
    /** The check for duplicates matches the names of the owners too. */
    [`GET ${projects}/queryProjectByNameAndOwnerUnit`]: ({ db, query }) => {
      // The owner is taken out of the query because the rows store an id there, while the caller
      // sends part of a name. The table matches the rest.
      const { ownerUnit = '', ...rest } = query
      // The caller's page size is replaced, since a page cut before the owners are compared would
      // miss matches further on. Each row is copied with the title of its owner in place of the
      // id, or with the stored value if there is no title.
      const found = db
        .table(projects)
        .page({ ...rest, pageSize: '-1' })
        .records.map(row => ({ ...row, ownerUnit: db.titleOf(row.ownerUnit) ?? row.ownerUnit }))
      // Part of a name is enough: 合肥 fits any owner with 合肥 in its title. Paging comes after this
      // filter, so that it works on the rows that fit.
      const fits = found.filter(row => row.ownerUnit.includes(ownerUnit))
      return paged(fits, query)
    },
    // The walk starts from the mark that the top kinds carry as their parent, and so returns the
    // whole tree.
    [`GET ${categories}/queryTreeList`]: () => categoryNodes(''),
    // An unknown code answers null, because undefined has no form in JSON.
    [`GET ${categories}/queryByCategoryCode`]: ({ query }) => categoryOf(query.categoryCode) ?? null,
    // This list holds one record at most, as the code must match exactly. An unknown code leaves
    // undefined in the array, which the filter drops to give an empty page.
    [`GET ${categories}/list`]: ({ query }) => paged([categoryOf(query.categoryCode)].filter(Boolean), query),
  },
})
