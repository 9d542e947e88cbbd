/*
 * Makes the sample rows of projects and tasks, with small helpers that other makers can use for
 * the same fields. `makeProjects` draws teams, owners, contacts and employees from tables that
 * must already have rows. `makeTasks` then reads the finished projects and splits each established
 * one into tasks, so it depends on the projects table. Amounts pass from project to task, which
 * keeps the shares in line with the estimate.
 */
import { convertCurrency } from '../../../src/utils/capitals'
import type { Fields } from '../../area'
import { picked } from '../../picked'
import type { Samples } from '../../samples'
import { businessCategories } from './categories'
import { projects } from './paths'

/**
 * Each entry pairs an area code with the name of the place. The first two characters of the name,
 * such as 合肥, are used to find an owner from the same city. Hefei must stay first, because
 * `inHefei` reads the first entry.
 */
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

/**
 * A prefix match also takes in people of the departments below the given one. The excluded code is
 * compared whole, so departments below it still count.
 */
const employeesOf = ({ db }: Samples, orgCode: string) =>
  db.table('/api/erpmng/sys/user').rows.filter(user => user.orgCode.startsWith(orgCode) && user.orgCode !== 'A01A09A01')

function roleOf(owner: string) {
  // This test comes first, so a name without 公司 gives "1" even if it contains 投资 or 集团. With 公司,
  // either of those words gives "2", and other names give "3".
  if (!owner.includes('公司')) return '1'
  return /投资|集团/.test(owner) ? '2' : '3'
}

export function makeProjects(samples: Samples) {
  const teams = samples.db.table('erpOmcTeamManager').rows.filter(row => row.tdlx === '3')
  // The consultants' teams, for whom most people here work, have most of the projects.
  const busy = teams.filter(row => row.orgCode === 'A01A06')
  // Odd indexes rotate through the busy teams and even ones through all teams, busy ones included.
  // Both lists must have an entry, or the team would be undefined.
  return samples.times(96, 700).map((createTime, index) => {
    const team = index % 2 ? busy[index % busy.length] : teams[index % teams.length]
    const [areaCode, place] = samples.pick(places)
    // The owner has to come from the city of the place: for 合肥市蜀山区 its name must begin with 合肥.
    // The contact is then looked up by the owner's id.
    const owner = samples.of(
      'erpPurchaseSupplier',
      row => row.commercialType === '1' && row.enterpriseName.startsWith(place.slice(0, 2)),
    )
    const contact = samples.of('erpOmcCustomerManagerContact', row => row.mainId === owner.id)
    const undertaker = samples.pick(employeesOf(samples, team.orgCode))
    const year = createTime.slice(0, 4)
    const projectName = `${place}${samples.pick(works)}`
    const amount = samples.money(80_000, 6_000_000)
    // The main team is the one with `tdlx` "1" in the same department; where there is none, the
    // project's own team stands in.
    const mainTeam = samples.db.table('erpOmcTeamManager').find({ tdlx: '1', orgCode: team.orgCode })[0] ?? team
    // Both numbers fall as the index rises: index 0 ends in 0960 and 0096, index 95 in 0865 and
    // 0001. More than 96 rows would take `projectNo` down to 0000 and below. Every sixth project,
    // from index 0, is only prepared and so gets no tasks.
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
      ...estimatedAt(Number(amount)),
      changeStatus: 'unchanged',
      isOldSystem: '0',
    }
  })
}

/** Place and owner for a project whose name says that it lies in Hefei. */
export const inHefei = ({ db }: Samples) =>
  picked(
    db.table(projects).find({ areaCode: places[0][0] })[0],
    'areaCode detailedAddress ownerUnit ownerRole enterpriseType contacts contactTel',
  )

/**
 * Derives all three fields from one number so that they agree: 1000000 gives "1000000.00", the
 * same sum in capitals, and a performance of "50000.00", which is 5%.
 */
export const estimatedAt = (amount: number) => ({
  estimatedContractAmount: amount.toFixed(2),
  estimatedContractcapitalChineseAmount: convertCurrency(amount),
  businessPerformance: (amount * 0.05).toFixed(2),
})

/** What ties a task to its project, at that place among its tasks. */
export const taskOf = (project: Fields, place: number) => ({
  billNo: `${project.finalNo}-${place}`,
  projectId: project.id,
  projectName: project.projectName,
})

export function makeTasks(samples: Samples) {
  const established = samples.db.table(projects).rows.filter(row => row.status === '2')
  // Only kinds with a parent are given to tasks; the top kinds merely group them.
  const leaves = businessCategories.filter(([, , above]) => above)
  return established.flatMap(project => {
    // Each set of shares adds up to 100, so the tasks together cover the project's whole estimate.
    const shares = samples.pick([[100], [60, 40], [50, 30, 20]])
    // `splice` below removes the kind it takes, so no two tasks of a project share one. The copy
    // is made per project to leave `leaves` whole for the next.
    const left = [...leaves]
    return shares.map((contractRate, index) => {
      const [[categoryCode, categoryName]] = left.splice(samples.whole(0, left.length - 1), 1)
      const team = samples.of('erpOmcTeamManager', row => row.tdlx === '2')
      // The second person may be missing, and `helper` allows for that. The first is read without
      // a check, so the team's department needs at least one employee.
      const [lead, second] = samples.some(employeesOf(samples, team.orgCode), 2)
      // An estimate of "1000000.00" at a share of 30 gives 300000, stored as "300000.00", with
      // "180000.00" as the cut amount.
      const amount = Number(project.estimatedContractAmount) * (contractRate / 100)
      return {
        createTime: project.createTime,
        ...taskOf(project, index + 1),
        taskNo: `${project.finalNo}-${index + 1}`,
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
