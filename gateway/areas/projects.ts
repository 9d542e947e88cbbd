import { convertCurrency } from '../../src/utils/capitals'
import { area, type Call, type Row } from '../area'
import { paged, type Db } from '../db'
import type { Samples } from '../samples'
import { teamsAround } from './organisation'

const projects = '/api/erp/omc/project/erpOmcProject'
const tasks = '/api/erp/omc/project/erpOmcProjectTask'
const categories = '/api/erp/files/category/filesBusinessCategory'

const places: [string, string][] = [
  ['34,3401,340104', '合肥市蜀山区'],
  ['34,3402,340207', '芜湖市鸠江区'],
  ['32,3201,320115', '南京市江宁区'],
  ['33,3301,330110', '杭州市余杭区'],
  ['42,4201,420111', '武汉市洪山区'],
  ['41,4101,410105', '郑州市金水区'],
]

const works = [
  '污水处理厂提标改造工程环境影响评价',
  '工业园区规划环境影响跟踪评价',
  '黑臭水体综合治理工程设计',
  '生活垃圾焚烧发电项目竣工环保验收',
  '化工园区土壤污染状况调查',
  '河道生态修复工程可行性研究',
  '新能源汽车产业园排污许可申报',
  '饮用水水源地保护区划分',
  '危险废物处置中心扩建工程设计',
  '智慧环保监测平台建设',
]

/** Kinds of work that a project is divided into: code, name, the kind above. */
const businessCategories: [string, string, string][] = [
  ['B01', '环境咨询', ''],
  ['B0101', '环境影响评价', 'B01'],
  ['B0102', '排污许可', 'B01'],
  ['B0103', '竣工环保验收', 'B01'],
  ['B02', '工程设计', ''],
  ['B0201', '可行性研究', 'B02'],
  ['B0202', '初步设计', 'B02'],
  ['B0203', '施工图设计', 'B02'],
  ['B03', '环境监测', ''],
  ['B0301', '现状监测', 'B03'],
  ['B0302', '验收监测', 'B03'],
]

/** A kind of work with what it asks of its tasks. Its standard hours count in days. */
export function categoryOf(code: string) {
  const found = businessCategories.find(([own]) => own === code)
  if (!found) return
  const [categoryCode, categoryName, above] = found
  return {
    id: categoryCode,
    categoryCode,
    categoryName,
    standardHours: above === 'B03' ? null : 12.5,
    consulting: code === 'B0101' ? '1' : '0',
    reportApprovalLevel: code === 'B0101' ? '3' : above === 'B02' ? '2' : '1',
    environmentalConsulting: above === 'B01' ? '1' : '0',
    testingAndInspection: above === 'B03' ? '1' : '0',
    enableApprovalLevel: ['B0101', 'B0102'].includes(code),
    enableComplexity: ['B0101', 'B0201'].includes(code),
    approvalLevelList: ['国家级', '省级', '市级'].map((approvalLevelText, at) => ({
      approvalLevel: String(at + 1),
      approvalLevelText,
    })),
    complexityList: [
      { complexity: '1', complexityText: '简单' },
      { complexity: '1.5', complexityText: '复杂' },
    ],
  }
}

const employeesOf = ({ db }: Samples, orgCode: string) =>
  db.table('/api/erpmng/sys/user').rows.filter(user => user.orgCode.startsWith(orgCode) && user.orgCode !== 'A01A09A01')

function roleOf(owner: string) {
  if (!owner.includes('公司')) return '1'
  return /投资|集团/.test(owner) ? '2' : '3'
}

function makeProjects(samples: Samples) {
  const teams = samples.db.table('erpOmcTeamManager').rows.filter(row => row.tdlx === '3')
  // The consultants' teams, for whom most people here work, have most of the projects.
  const busy = teams.filter(row => row.orgCode === 'A01A06')
  return samples.times(96, 700).map((createTime, index) => {
    const team = index % 2 ? busy[index % busy.length] : teams[index % teams.length]
    const [areaCode, place] = samples.pick(places)
    const owner = samples.of('erpPurchaseSupplier', row => row.commercialType === '1')
    const contact = samples.of('erpOmcCustomerManagerContact', row => row.mainId === owner.id)
    const undertaker = samples.pick(employeesOf(samples, team.orgCode))
    const year = createTime.slice(0, 4)
    const projectName = `${place}${samples.pick(works)}`
    const amount = samples.money(80_000, 6_000_000)
    const mainTeam = samples.db.table('erpOmcTeamManager').find({ tdlx: '1', orgCode: team.orgCode })[0] ?? team
    return {
      createTime,
      finalNo: `XM${year}${String(960 - index).padStart(4, '0')}`,
      projectNo: `LX${createTime.slice(0, 10).replace(/-/g, '')}${String(96 - index).padStart(4, '0')}`,
      projectName,
      status: index % 6 === 0 ? '1' : '2',
      teamName: team.id,
      year,
      signUnit: team.belongCompanyId.split(',')[0],
      ownerUnit: owner.id,
      contacts: contact.id,
      contactTel: contact.lxfs,
      undertaker: undertaker.empId,
      areaCode,
      detailedAddress: place,
      projectAddress: `环城路${index + 8}号`,
      projectEstablishDate: createTime,
      projectSource: String((index % 4) + 1),
      isPrepareEstablish: '0',
      businessCompanyId: team.belongCompanyId.split(',')[0],
      proposer: undertaker.empId,
      proposerDeptId: undertaker.deptId,
      ownerRole: roleOf(owner.enterpriseName),
      enterpriseType: owner.enterpriseType,
      mainProductionTeam: mainTeam.id,
      productMinister: mainTeam.tdfzr,
      pricingMode: 'total',
      estimatedContractAmount: amount,
      estimatedContractcapitalChineseAmount: convertCurrency(amount),
      businessPerformance: (Number(amount) * 0.05).toFixed(2),
      changeStatus: 'unchanged',
      isOldSystem: '0',
    }
  })
}

function makeTasks(samples: Samples) {
  const established = samples.db.table(projects).rows.filter(row => row.status === '2')
  const leaves = businessCategories.filter(([, , above]) => above)
  return established.flatMap(project => {
    const shares = samples.pick([[100], [60, 40], [50, 30, 20]])
    return shares.map((contractRate, index) => {
      const [categoryCode, categoryName] = samples.pick(leaves)
      const team = samples.of('erpOmcTeamManager', row => row.tdlx === '2')
      const [lead, second] = samples.some(employeesOf(samples, team.orgCode), 2)
      const amount = Number(project.estimatedContractAmount) * (contractRate / 100)
      return {
        createTime: project.createTime,
        billNo: `${project.finalNo}-${index + 1}`,
        taskNo: `${project.finalNo}-${index + 1}`,
        projectId: project.id,
        projectName: project.projectName,
        categoryCode,
        categoryName,
        taskDescription: `${categoryName}报告编制`,
        contractRate,
        contractAmount: amount.toFixed(2),
        cutContractAmount: (amount * 0.6).toFixed(2),
        taskProgress: samples.pick([0, 20, 45, 60, 80, 100]),
        productTeam: team.id,
        teamLeader: team.tdfzr,
        executeDepart: lead.deptId,
        minister: team.tdfzr,
        projectLeading: lead.empId,
        helper: second?.empId ?? '',
        distributionType: samples.pick(['producting', 'producting', 'waiting']),
        pricingMode: 'total',
        version: 1,
      }
    })
  })
}

/** The names that lists show of a task, or of a bill about one. */
export function namesAround({ projectId, minister, projectLeading }: Row, db: Db) {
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

const categoryNodes = (above: string): Row[] =>
  businessCategories
    .filter(([, , parent]) => parent === above)
    .map(([categoryCode, categoryName]) => {
      const children = categoryNodes(categoryCode)
      return {
        id: categoryCode,
        key: categoryCode,
        value: categoryCode,
        title: categoryName,
        categoryCode,
        categoryName,
        ...(children.length && { children }),
      }
    })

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
      rows: samples =>
        [
          '环评报告书',
          '环评报告表',
          '排污许可证',
          '竣工验收',
          '可行性研究',
          '初步设计',
          '施工图设计',
          '土壤调查',
          '现状监测',
          '规划环评',
          '生态修复方案',
          '研发课题',
        ].map((name, index) => ({
          templateNo: `MB${String(index + 1).padStart(4, '0')}`,
          templateName: `${name}进度模板`,
          templateType: name === '研发课题' ? '2' : '1',
          bussinessType: samples.pick(['B01', 'B02', 'B03']),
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
    [`GET ${projects}/queryOmcPrepareProjectList`]: call =>
      // Any prepared project may be bid for.
      listOf('1')({ ...call, query: { ...call.query, isBidding: '' } }),
    /** The check for duplicates matches the names of the owners too. */
    [`GET ${projects}/queryProjectByNameAndOwnerUnit`]: ({ db, query }) => {
      const { ownerUnit = '', ...rest } = query
      const found = db
        .table(projects)
        .page({ ...rest, pageSize: '-1' })
        .records.map(row => ({ ...row, ownerUnit: db.titleOf(row.ownerUnit) ?? row.ownerUnit }))
      const fits = found.filter(row => row.ownerUnit.includes(ownerUnit))
      return paged(fits, query)
    },
    [`GET ${categories}/queryTreeList`]: () => categoryNodes(''),
    [`GET ${categories}/queryByCategoryCode`]: ({ query }) => categoryOf(query.categoryCode) ?? null,
    [`GET ${categories}/list`]: ({ query }) => paged([categoryOf(query.categoryCode)].filter(Boolean), query),
  },
})
